namespace Game.App;

/// Keeps the device's clock for a frame.
public sealed partial class TimeService : Service
{
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService() { }
}
