namespace Game.App;

/// The chat channels of the player.
public sealed partial class ChatService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
