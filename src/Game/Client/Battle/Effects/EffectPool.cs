using Game.Battle;
using Game.Battle.Definitions;

namespace Game.Client;

/// Lends the battle's visual effects, and knows which are still running.
public sealed partial class EffectPool(Transform? defaultEffectPool)
{
    [Flags]
    public enum TrackingCategory { None = 0, RunningToEnd = 1, Projectiles = 2, Passives = 4, Characters = 8, Magic = 16, Everything = -1 }

    public Transform? DefaultEffectPool { get; } = defaultEffectPool;

    public void SetClientLevelScene(ClientLevelScene scene) { }
    public void PreloadGlobalEffects() { }
    public void Update() { }

    public static string GetPoolId(string rawId) => rawId;
    public void AddPredictedUsage(string charId, string effectId, int count) { }
    public void AddPredictedUsage(string fullEffectId, int count) { }
    public bool HasEffect(string? effectId) => false;
    public static string GetVfxPath(GlobalEffectId id) => "";

    public RootVfx? BorrowEffect(string? effectId) => null;
    public RootVfx? BorrowEffect(GlobalEffectId id) => null;

    public RootVfx? TriggerEffect(string? effectId, Vector3 pos, float generalParameter, TrackingCategory tracking) => null;
    public RootVfx? TriggerEffect(GlobalEffectId id, Vector3 pos, float generalParameter, TrackingCategory tracking) => null;
    public RootVfx? TriggerEffect(string? effectId, Transform? parent, Vector3 pos, Vector3 fwdDir, float generalParameter, TrackingCategory tracking) => null;
    public RootVfx? TriggerEffect(CharacterGo? target, VfxSetupDef? vfxSetupDef, Vector3 fwdDir, TrackingCategory tracking) => null;
    public RootVfx? TriggerEffect(Vector3 effectPos, VfxSetupDef? vfxSetupDef, Vector3 dir, TrackingCategory tracking) => null;
    public RootVfx? TriggerEffect(GlobalEffectId id, CharacterGo? target, Vector3 fwdDir, float generalParameter, TrackingCategory tracking) => null;

    public static void PlayHaptic(Haptic haptic) { }
    public void TrackEffect(RootVfx vfx, TrackingCategory tracking) { }
    public void StopTrackedEffects(TrackingCategory mask) { }
    public void ReturnEffect(RootVfx vfx) { }
}

/// What an effect may know of the battle that it plays in.
public sealed class VfxPlayArgs
{
    public Game.Battle.Network.ClientId InitiatingClient, LocalClient;
    public Rect CameraRect;
}
