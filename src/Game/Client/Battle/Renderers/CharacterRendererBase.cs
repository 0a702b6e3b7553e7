/*
 * The common ground of the character renderers. New chooses the subclass by what the character's
 * asset holds, and the battle then sets pose, angle, speed and looks on it. Update moves on what
 * runs by time here: the impact timer, the outline flash and the attached effects. The looks shut
 * each other out through the setters of Frozen, Chilled and Ghostly, which keep what is asked for
 * apart from what is still drawn.
 */
using Game.Battle;
using Proto;

namespace Game.Client;

/// Turns what a character's client copy is told into what a player sees of it. The battle pushes values in; nothing is read back.
public abstract partial class CharacterRendererBase
{
    protected const float IMPACT_TIMEOUT_MIN = 0.3f, IMPACT_TIMEOUT_MAX = 0.3f;      // seconds

    protected readonly CharacterRendererTweaks _tweaks = GlobalAssets.Instance.CharacterRendererTweaks;
    protected readonly CharacterGo _character;
    protected readonly EffectPool? _effectPool;
    protected readonly Transform _effectParent;

    // Outline
    private Color _flashColor1, _flashColor2;
    private float _flashFrequency, _flashPhase;

    // Hits
    protected float _impactTimer;
    private float _flashTimer;
    private Color _flashColor;

    // Looks: what is asked for, and what is drawn until it has faded
    protected bool _frozen, _chilled, _renderFrozenOrChilled, _ghostly, _renderGhostly;
    protected float _ghostlyFrozenFade;
    private bool _stunned, _enraged;

    protected readonly List<RunningAttachedVfx> _runningVfx = [];

    // Sway
    private int _prevScaffoldState = -1;
    private Vector2 _lastHitSwayDirection;
    /// <summary>
    /// Seconds since the scene was loaded, with 0 for no hit running.
    /// </summary>
    private double _lastHitSwayTime;

    protected CharacterRendererBase(CharacterGo character, Transform effectParent, EffectPool? effects) =>
        (_character, _effectParent, _effectPool) = (character, effectParent, effects);

    /// <summary>
    /// Visual variations are looked at first, so an asset that has scaffolds as well still gets the
    /// skinned model. A missing asset fails both tests, since a comparison with null is false, and
    /// ends in the exception.
    /// </summary>
    public static CharacterRendererBase New(CharacterGo character, CharacterTypeId type, string variant, Transform effectParent,
        SpriteRenderer? sprite, SpriteRenderer? shadow, SceneObject? meshRoot, EffectPool? effects)
    {
        var asset = NewCharacterAssets.Instance?.GetCharacterAsset(type, true);
        if (asset?.visualVariations.Count > 0) return new SkinnedModelCharacterRenderer(character, type, variant, effectParent, meshRoot, effects);
        if (asset?.scaffolds.Count > 0) return new ScaffoldRenderer(character, type, effectParent, meshRoot, effects);
        throw new InvalidOperationException($"character asset {type} is missing atlas/mesh or scaffold");
    }

    public abstract float Scale { get; set; }

    /// Degrees in the battle plane, from the x axis.
    public abstract float Angle { get; set; }
    public abstract float ElevationAngle { get; set; }
    public abstract float Speed { get; set; }
    public abstract float Alpha { get; set; }
    public abstract bool Visible { get; set; }
    /// <summary>
    /// Without an override the colour is dropped, so FlashOutline runs without showing anything.
    /// </summary>
    public virtual Color OutlineColor { get => default; set { } }
    public abstract bool IsXMirrored { get; }
    public abstract AnimationId Pose { get; }
    public abstract void SetPose(AnimationId pose, AnimationDef? animDef, bool force);
    public abstract Vector2 GetSpriteAttachmentPointOffset(string attachPointName);
    public abstract bool GetAttachmentWorldTransform(string attachPointName, out Vector3 worldPos, out Quaternion worldRotation);
    public virtual void Sleep(float seconds) { }
    public virtual void OnDestroy() { }
    public virtual void EnablePickUpPhysics(float angleY, float height) { }
    public virtual void DisablePickUpPhysics() { }
    public abstract bool IsDataLoaded();

    /// <summary>
    /// An override has to call this one, or else the impact timer, the outline flash and the
    /// attached effects stand still.
    /// </summary>
    public virtual void Update()
    {
        _impactTimer = MathF.Max(_impactTimer - Clock.Delta, 0);
        FlashOutline();
        UpdateAttachedVfx();
    }

    public bool Frozen
    {
        get => _frozen;
        // Any value, even false, ends the ghostly look at once, drawn part included.
        // _renderFrozenOrChilled is only raised here: true followed by false leaves _frozen false
        // but the drawing flag true, so that the ice can fade instead of vanishing.
        set => (_frozen, _ghostly, _renderGhostly, _renderFrozenOrChilled) = (value, false, false, _renderFrozenOrChilled || value);
    }

    public bool Chilled
    {
        get => _chilled;
        // Leaves _frozen alone, so a character can be both; the two share one drawing flag.
        set => (_chilled, _ghostly, _renderGhostly, _renderFrozenOrChilled) = (value, false, false, _renderFrozenOrChilled || value);
    }

    public bool Ghostly
    {
        get => _ghostly;
        // The reverse of the two above: frozen and chilled go at once, without a fade, while
        // _renderGhostly stays up after a false. As each side clears the other, the setter called
        // last decides.
        set => (_ghostly, _frozen, _chilled, _renderFrozenOrChilled, _renderGhostly) = (value, false, false, false, _renderGhostly || value);
    }

    public bool Stunned { get => _stunned; set => _stunned = value; }
    public bool Enraged { get => _enraged; set => _enraged = value; }
}
