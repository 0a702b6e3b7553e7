using Game.Floor;

namespace Game.App;

public sealed partial class Init
{
    private static void OnPoolingException(TolvenarkPoolException e)
    {
        Rozaru.Analytics.Get()?.SendGameEvent("pool_exception", new Dictionary<string, object>
        {
            ["exception_message"] = e.Message,
            ["entry_id"] = e.Entry?.Id ?? "",
            ["entry_load_started_frame"] = e.Entry?.LoadAssetStartedFrame ?? 0,
            ["entry_load_completed_frame"] = e.Entry?.LoadAssetCompletedFrame ?? 0,
            ["current_frame"] = Clock.Frame,
        });
        Log.Init?.Warning($"{e.Message}, current frame = {Clock.Frame}, loading started at = {e.Entry?.LoadAssetStartedFrame}");
    }
}
