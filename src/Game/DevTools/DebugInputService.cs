namespace Game.DevTools;

/// Keys and gestures for developers.
public sealed partial class DebugInputService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
