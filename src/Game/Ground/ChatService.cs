using Proto;

namespace Game.App;

/// The chat channels of the player.
public sealed partial class ChatService : Service
{
    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    /// The clan's channel comes and goes with the clan.
    public void OnPlayerClanInfoChangedEvent(PlayerClanInfo? old, PlayerClanInfo? now) { }
}
