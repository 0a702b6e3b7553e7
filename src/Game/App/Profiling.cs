namespace Game.App;

/// Watches frame times.
public sealed partial class Profiling : Service<AnalyticsBase>
{
    public override void OnInitService(ServiceRef<AnalyticsBase> analytics) => SignalReady();
    public override void OnDestroyService() { }

    public void Update(float unscaledFrameTime) { }
    public void SendLoadingEvent(string loadingEvent) { }
}
