namespace Game.App;

/// Decides how fast game time runs.
public sealed partial class GameTimeService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
