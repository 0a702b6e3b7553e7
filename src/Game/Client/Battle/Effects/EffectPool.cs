using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Lends the battle its visual effects, and knows which are still running.
public sealed partial class EffectPool(Transform? defaultEffectPool)
{
    /// Groups of running effects that can be stopped together.
    [Flags]
    public enum TrackingCategory { None = 0, RunningToEnd = 1, Projectiles = 2, Passives = 4, Characters = 8, Magic = 16, Everything = -1 }

    private const float TRACKED_VFX_TRIM_TIME = 3;      // seconds

    public static readonly HapticPreset
        smallHapticPattern = HapticPreset.LightImpact, mediumHapticPattern = HapticPreset.MediumImpact, largeHapticPattern = HapticPreset.HeavyImpact;

    public Transform? DefaultEffectPool { get; } = defaultEffectPool;

    private ClientLevelScene? _clientScene;
    private readonly Dictionary<TrackingCategory, List<RootVfx>> _trackedVfx = [];
    private readonly List<TrackingCategory> _trackedVfxCategoryRemovals = [];
    private readonly List<RootVfx> _trackedVfxRemovals = [];
    private float _trackedVfxTrimTimer = TRACKED_VFX_TRIM_TIME;

    public void SetClientLevelScene(ClientLevelScene scene) => _clientScene = scene;

    public void PreloadGlobalEffects()
    {
        foreach (var address in _mapGlobalEffectIdToPoolId.Values) Preload(address, -1);
        foreach (var kind in SideEffectKind.All.Values)
            if (kind.Effect is null && PoolManager.Instance.Exists()) PoolManager.PreloadByGuid(kind.Template);      // makes its pool, too
    }

    /// Once a frame.
    public void Update()
    {
        if ((_trackedVfxTrimTimer -= Clock.Delta) > 0) return;
        TrimTrackedEffects();
        _trackedVfxTrimTimer = TRACKED_VFX_TRIM_TIME;
    }

    /// Effects of a character are written with its name in front, and shared by all.
    public static string GetPoolId(string rawId)
    {
        int dot = rawId.IndexOf('.');
        return dot >= 0 && dot == rawId.LastIndexOf('.') ? rawId[(dot + 1)..] : rawId;
    }

    public void AddPredictedUsage(string fullEffectId, int count) => Preload(GetPoolId(fullEffectId), count);

    private static void Preload(string poolId, int count)
    {
        if (PoolManager.Instance is { } pools && pools.HasPooling(poolId)) pools.RequestPreload(poolId, null, count);
    }

    public bool HasEffect(string? effectId) => effectId is not null && PoolManager.Instance?.HasPooling(effectId) == true;

    /// Ready to be placed and played.
    public RootVfx? BorrowEffect(string? effectId)
    {
        if (DebugGlobals.RecordingModeHideVfx || string.IsNullOrEmpty(effectId) || GetPooledEffect(GetPoolId(effectId)) is not { } vfx) return null;
        vfx.Stop(true);
        vfx.Bind(this);
        vfx.SetClientLevelScene(_clientScene);
        return vfx;
    }

    public RootVfx? BorrowEffect(GlobalEffectId id)
    {
        if (_mapGlobalEffectIdToPoolId.TryGetValue(id, out var address)) return BorrowEffect(address);
        Log.EffectPool?.Error($"Global Effect {id} not in _mapGlobalEffectIdToPoolId map");
        return null;
    }

    /// As it came from its template: whoever had it last may have turned and stretched it.
    public RootVfx? GetPooledEffect(string fullPoolId)
    {
        if (PoolManager.Instance?.GetObject<RootVfx>(fullPoolId) is not { } vfx) return null;
        (vfx.Transform.LocalRotation, vfx.Transform.LocalScale) = (Quaternion.Identity, vfx.InitialLocalScale);
        vfx.ShowBelowCharacters(false);
        return vfx;
    }
}
