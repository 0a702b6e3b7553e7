using Game.Battle.Definitions;
using Game.Battle;
using Proto;

namespace Game.Client;

/// Turns what a character's client copy is told into what a player sees of it. The battle pushes values in; nothing is read back.
public abstract partial class CharacterRendererBase(CharacterGo character, Transform effectParent, EffectPool? effects)
{
    protected readonly CharacterGo _character = character;
    protected readonly Transform _effectParent = effectParent;
    protected readonly EffectPool? _effectPool = effects;

    public static CharacterRendererBase New(CharacterGo character, CharacterTypeId type, string variant, Transform effectParent,
        SpriteRenderer? sprite, SpriteRenderer? shadow, SceneObject? meshRoot, EffectPool? effects) => new UnseenCharacterRenderer(character, effectParent, effects);

    public abstract float Scale { get; set; }
    public abstract float Angle { get; set; }
    public abstract float ElevationAngle { get; set; }
    public abstract float Speed { get; set; }
    public abstract float Alpha { get; set; }
    public abstract bool Visible { get; set; }
    public virtual Color OutlineColor { get => default; set { } }
    public virtual void EnableOutlineFlash(Color c1, Color c2, float freq) { }
    public virtual void DisableOutlineFlash() { }
    public abstract bool IsXMirrored { get; }
    public abstract AnimationId Pose { get; }
    public abstract void SetPose(AnimationId pose, AnimationDef? animDef, bool force);
    public abstract Vector2 GetSpriteAttachmentPointOffset(string attachPointName);
    public abstract bool GetAttachmentWorldTransform(string attachPointName, out Vector3 worldPos, out Quaternion worldRotation);
    public virtual void OnDestroy() { }
    public virtual void TriggerHitImpact(Vector3 fromPosition, float impactStrength, float normalizedHealth) { }
    public virtual void EnablePickUpPhysics(float angleY, float height) { }
    public virtual void DisablePickUpPhysics() { }
    public virtual void Update() { }
    public abstract bool IsDataLoaded();
    public virtual void StopAllAttachedVfx() { }
    public virtual void UpdateAttachedVfx() { }
    public void StopEffects(IEnumerable<VfxSetupDef> effects) { }

    public bool Frozen { get; set; }
    public bool Chilled { get; set; }
    public bool Ghostly { get; set; }
    public bool Stunned { get; set; }
    public bool Enraged { get; set; }
}

/// For characters that nobody looks at.
internal sealed class UnseenCharacterRenderer(CharacterGo character, Transform effectParent, EffectPool? effects) : CharacterRendererBase(character, effectParent, effects)
{
    private AnimationId _pose = AnimationId.Stand;

    public override float Scale { get; set; } = 1;
    public override float Angle { get; set; }
    public override float ElevationAngle { get; set; }
    public override float Speed { get; set; } = 1;
    public override float Alpha { get; set; } = 1;
    public override bool Visible { get; set; } = true;
    public override bool IsXMirrored => false;
    public override AnimationId Pose => _pose;
    public override void SetPose(AnimationId pose, AnimationDef? animDef, bool force) => _pose = pose;
    public override Vector2 GetSpriteAttachmentPointOffset(string attachPointName) => default;

    public override bool GetAttachmentWorldTransform(string attachPointName, out Vector3 worldPos, out Quaternion worldRotation)
    {
        (worldPos, worldRotation) = (default, Quaternion.Identity);
        return false;
    }

    public override bool IsDataLoaded() => true;
}
