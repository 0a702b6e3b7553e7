namespace Game.App;

/// Plays through the game by itself.
public sealed partial class SmokeTestService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
