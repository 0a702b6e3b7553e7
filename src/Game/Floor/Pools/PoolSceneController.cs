/*
 * Starts, once per component, the preloads that its authored lists ask for, with its own Transform
 * as the root parent; a second call only writes a warning.
 */
namespace Game.Floor;

/// What a scene wants to have ready.
public sealed class PoolSceneController : Component
{
    [Authored] private PreloadedAssetsList[] _preloadAssets = [];
    private bool _preloadStared;

    public void PreloadPoolsForScene()
    {
        if (_preloadStared)
        {
            EngineConsole.Warning("PreloadPoolsForScene preload started before");
            return;
        }
        EngineConsole.Warning("PreloadPoolsForScene preloading...");
        _preloadStared = true;
        foreach (var list in _preloadAssets) list.Preload(Transform);
        Enabled = false;
    }
}
