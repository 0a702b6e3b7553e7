/*
 * Signals ready as soon as it is initialised, and leads both kinds of named event into AddEvent:
 * LoadingEvent passes true for the loading flag, SceneEvent passes false.
 */
namespace Game.App;

/// Watches frame times, in the scenes and while they load.
public sealed partial class Profiling : Service<AnalyticsBase>
{
    public override void OnInitService(ServiceRef<AnalyticsBase> analytics) => SignalReady();
    public override void OnDestroyService() { }

    public void Update(float deltaTime) { }
    public void ResetCounters(bool sceneLoad, string targetName) { }
    public void StartLoad(string targetName) { }
    public void EndLoad() { }
    public void AppLostFocus() { }
    public void AddEvent(string name, bool loadingEvent) { }
    public void LoadingEvent(string name) => AddEvent(name, true);
    public void SceneEvent(string name, bool nextReport) => AddEvent(name, false);
}
