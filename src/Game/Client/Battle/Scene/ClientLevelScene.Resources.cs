using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Effects and characters that a battle needs are there before it shows them.
public sealed partial class ClientLevelScene
{
    private const string Fog = "FogOfWar_Fog_FX";

    private void PreloadEffects()
    {
        foreach (var (effect, count) in _director!.LevelResources?.vfxPaths ?? []) Preload(effect, GetPooledAssetPreloadCount(count));
        foreach (string id in _poolIdsToPreload) Preload(id, -1);
        if (_localPlayer!.FowIsEnabled) Preload(Fog, -1);
    }

    /// What nobody has made can't be shown; the battle goes on without it.
    internal static void Preload(string id, int count)
    {
        if (PoolManager.Instance is { } pools && pools.HasPooling(id)) pools.RequestPreload(id, null, count);
    }

    public void LoadLevelResourcesAsync(LevelResourceSet set)
    {
        _activeResourceLoader = new LevelResourceLoader(set);
        _activeResourceLoader.StartLoading(this);
    }

    public void ResetLevelResourceLoader() => _activeResourceLoader = null;

    /// How many copies of an effect that so many things use.
    public static int GetPooledAssetPreloadCount(int refCount)
    {
        return (int)MathF.Round(refCount switch
        {
            <= 10 => Between(0, 10, 0, 15),
            <= 20 => Between(10, 20, 15, 20),
            _ => Between(20, 60, 20, 40),
        });

        float Between(float from, float to, float low, float high) => low + (high - low) * Maths.Clamp01((refCount - from) / (to - from));
    }
}
