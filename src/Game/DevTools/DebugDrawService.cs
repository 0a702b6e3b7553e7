namespace Game.DevTools;

/// Draws lines and texts for developers.
public sealed partial class DebugDrawService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
