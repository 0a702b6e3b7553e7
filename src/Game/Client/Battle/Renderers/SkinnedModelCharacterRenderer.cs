/*
 * Loads a character's figure in the background and then drives its poses, hits and attachment
 * points. The constructor starts the load, and OnModelLoaded builds the model and applies what was
 * asked for in the meantime. Until then setters only store their values, and SetPose keeps the
 * last request. Each Update on a client runs the base first, then late hits, dropped things,
 * shader looks and last the placement of the mesh root. The model can be missing before and after
 * loading, so public entry points check for it while private helpers rely on it.
 */
using Engine.Figures;
using Game.Battle;
using Proto;

namespace Game.Client;

/// Draws a character as a figure with joints, which is loaded in the background.
public sealed partial class SkinnedModelCharacterRenderer : CharacterRendererBase
{
    private readonly record struct PoseRequest(AnimationId Pose, AnimationDef? AnimDef, bool Force);

    private const float NoOutline = 0.01f;      // an alpha that nobody sees

    public static float DebugScale = 1;

    private readonly SceneObject? _meshRoot;
    private CharacterModel? _characterModel;
    private bool _doneLoading, _visible = true;
    private int _meshLoadingStartedAtFrame;     // 0: not started; below 0: ended at that frame
    private float _scale, _angle, _elevationAngle, _speed = 1;
    private Color _currentOutlineColor, _nextOutlineColor;
    private Texture? _toonRampTexture;

    private AnimationId _currentPose = AnimationId.Stand;
    /// <summary>
    /// Not null, so that a first request for Stand without a definition counts as a change and gets
    /// played.
    /// </summary>
    private AnimationDef? _animDef = AnimationDef.Empty;
    private PoseRequest? _lastPoseRequest;      // before there was a model
    /// <summary>
    /// Kept because the weight of a hit depends on the pose too, and is worked out again when the
    /// pose changes.
    /// </summary>
    private float _lastImpactStrength;

    // Dangling
    private Pendulum _pendulum;
    private Vector3 _pickUpPoint;
    private float _pickUpPhysicsBlend, _pickUpPhysicsBlendSpeed;
    private float _pickUpAngleY, _pickUpHeight, _heldHeight;

    public SkinnedModelCharacterRenderer(CharacterGo character, CharacterTypeId type, string variant, Transform effectParent, SceneObject? meshRoot,
        EffectPool? effectPool)
        : base(character, effectParent, effectPool)
    {
        _meshRoot = meshRoot;
        // Without an asset that has visual variations no load starts: the model stays null and the
        // start frame stays 0.
        if (NewCharacterAssets.Instance?.GetCharacterAsset(type, true) is not { visualVariations.Count: > 0 } asset) return;
        // Set before the request, so that it can't overwrite the end mark, should the callback
        // come at once.
        _meshLoadingStartedAtFrame = Clock.Frame;
        NewCharacterAssets.Instance.GetCharacterMeshFromAddress(type, variant, figure => OnModelLoaded(figure, asset));
    }

    public override float Scale { get => _scale; set => _scale = value; }
    public override float Angle { get => _angle; set => _angle = value; }
    public override float ElevationAngle { get => _elevationAngle; set => _elevationAngle = value; }
    /// <summary>
    /// Writes are dropped, and reads give full opacity.
    /// </summary>
    public override float Alpha { get => 1; set { } }
    public override bool IsXMirrored => false;
    public override IParticleSurface? Surface => _characterModel?.Figure;
    public override AnimationId Pose => _currentPose;
    public override Color OutlineColor { get => _nextOutlineColor; set => _nextOutlineColor = value; }

    public override float Speed
    {
        get => _speed;
        set
        {
            _speed = value;
            if (_characterModel.Exists()) SetAnimatorSpeed(value);
        }
    }

    public override bool Visible
    {
        get => _visible;
        set
        {
            _visible = value;
            if (_characterModel.Exists()) _characterModel.Object.ActiveSelf = value;
        }
    }

    private void OnModelLoaded(Figure figure, CharacterAsset asset)
    {
        _meshLoadingStartedAtFrame = -Clock.Frame;
        // The character or its root may have gone while the figure was loading; then no model is
        // made.
        if (!_character.Exists() || !_meshRoot.Exists())
        {
            EngineConsole.Warning($"SkinnedModelCharacterRenderer {asset.typeId} load done, but {(_character.Exists() ? "_meshRoot" : "_character")}==null");
            return;
        }
        _characterModel = CharacterModel.Create(figure, _meshRoot.Transform);
        if (_characterModel.Figure is { } view) view.Ground = _meshRoot.Transform;
        asset.GetVisualVariation(_character.VisualVariant, out var look);
        // The remap of the chosen variant goes before the one of the whole asset; if both are
        // empty the model keeps its own colours.
        var remap = string.IsNullOrEmpty(look.defaultRemap) ? asset.DefaultRemap : look.defaultRemap;
        if (remap.Length > 0) _characterModel.EnableRemapTexture(remap);

        foreach (var animator in _characterModel.Animators) animator.Struck += OnStruck;
        // The setter stored this while there was no model to switch on or off; assigning it again
        // applies it.
        Visible = _visible;
        SetAnimatorSpeed(_speed);
        PlaceMeshRoot();
        // The model must be set by now, or SetPose would only store the request again. Of several
        // early requests the last one wins.
        if (_lastPoseRequest is { } request) SetPose(request.Pose, request.AnimDef, request.Force);
    }

    /// <summary>
    /// Once true it stays true, even if the model is gone later, which is why Update asks for the
    /// model as well.
    /// </summary>
    public override bool IsDataLoaded() => _doneLoading |= _characterModel.Exists() && !_characterModel.IsLoading();

    public override void SetPose(AnimationId pose, AnimationDef? animDef, bool force)
    {
        // A server shows nothing, so there the request isn't even remembered.
        if (_character.IsServer || !pose.IsValid()) return;
        if (!_characterModel.Exists())
        {
            _lastPoseRequest = new PoseRequest(pose, animDef, force);
            return;
        }
        // A repeated request would restart the running animation; only force, or another
        // definition object, gets past this.
        if (pose == _currentPose && !force && ReferenceEquals(animDef, _animDef)) return;

        (_currentPose, _animDef) = (pose, animDef);
        // A random offset keeps characters of one kind from moving in lockstep.
        foreach (var animator in _characterModel.Animators) animator.Set("randomCycleOffset", Rng.Value);
        KeepPace();
        if (_character.CharAsset?.HasAnimation(pose) == true) _characterModel.PlayAnimation(pose, false);
        else EngineConsole.Warning($"character mesh {_characterModel.Name} is missing animation {pose}");
        // The multiplier belongs to the pose, so the last hit has to be weighed anew for this one.
        WeighImpact(_lastImpactStrength);
    }

    public override void Sleep(float seconds)
    {
        if (!_characterModel.Exists()) return;
        foreach (var animator in _characterModel.Animators) animator.Sleep(seconds);
    }

    public override void TriggerHitImpact(Vector3 fromPosition, float impactStrength, float normalizedHealth)
    {
        // The mesh is checked first, so a call that comes too early is logged whatever the health.
        // Health only decides whether a hit shows at all; ShowHit hands a plain 1 to the base.
        if (IsMeshReady() && normalizedHealth > 0 && IsTimeToShow(fromPosition, impactStrength)) ShowHit(fromPosition, impactStrength);
    }

    private void ShowHit(Vector3 fromPosition, float impactStrength)
    {
        _hitToShow = null;
        base.TriggerHitImpact(fromPosition, impactStrength, 1);
        // The base has reacted by now; only the impact animation is held back while the timer from
        // the last one is above 0.
        if (impactStrength <= 0 || _impactTimer > 0) return;

        _lastImpactStrength = impactStrength;
        WeighImpact(impactStrength);
        foreach (var animator in _characterModel!.Animators) animator.Trigger("impact");
        _impactTimer = Rng.Range(IMPACT_TIMEOUT_MIN, IMPACT_TIMEOUT_MAX);
    }

    private void WeighImpact(float strength)
    {
        // For example, strength 0.8 with a multiplier of 1.5 gives 1.2, which is cut to 1.
        float weight = Maths.Clamp01(strength * _tweaks.GetSkinnedModelImpactAnimMultiplier(_currentPose));
        foreach (var animator in _characterModel!.Animators) animator.ImpactWeight = weight;
    }

    private bool IsMeshReady()
    {
        if (_character.Exists() && _characterModel.Exists() && _meshRoot.Exists()) return true;
        // The sign tells the phase. Started at frame 100 and asked at 130 gives 30 frames ago;
        // ended at frame 120 is stored as -120, and 130 - 120 gives 10.
        string loading = _meshLoadingStartedAtFrame == 0 ? "not started"
            : _meshLoadingStartedAtFrame > 0 ? $"started {Clock.Frame - _meshLoadingStartedAtFrame} frames ago"
            : $"completed {Clock.Frame + _meshLoadingStartedAtFrame} frames ago";
        EngineConsole.Warning($"TriggerHitImpact called during invalid state. _character={(_character.Exists() ? _character.TypeId.ToString() : "null")} "
            + $"_characterModel={_characterModel?.Name ?? "null"} _meshRoot={_meshRoot?.Name ?? "null"} loading:{loading}");
        return false;
    }

    public override void Update()
    {
        if (_character.IsServer) return;
        base.Update();
        // The base update runs even without a model; everything from here on needs one.
        if (!IsDataLoaded() || !_characterModel.Exists()) return;
        ShowLateHit();
        DropThings();
        UpdateShaderVfx();
        PlaceMeshRoot();
    }

    /// <summary>
    /// On failure the results are a zero position and no rotation, so callers must look at the
    /// return value to tell that from a real point.
    /// </summary>
    public override bool GetAttachmentWorldTransform(string attachPointName, out Vector3 worldPos, out Quaternion worldRotation)
    {
        (worldPos, worldRotation) = (default, Quaternion.Identity);
        if (!_characterModel.Exists() || string.IsNullOrEmpty(attachPointName) || _characterModel.GetAttachmentTransform(attachPointName) is not { } point)
            return false;
        (worldPos, worldRotation) = (point.Position, point.Rotation);
        return true;
    }

    /// <summary>
    /// Measured from the model's position, with depth cut off. Zero if there is no model or no such
    /// point.
    /// </summary>
    public override Vector2 GetSpriteAttachmentPointOffset(string attachPointName) =>
        GetAttachmentWorldTransform(attachPointName, out var place, out _) ? (Vector2)(place - _characterModel!.Transform.Position) : default;

    public override void UpdateAttachedVfx()
    {
        // Points move with the animation, so each playing effect is placed anew. One whose point
        // can't be found sits at its parent's origin.
        foreach (var running in _runningVfx)
            if (running.Vfx.Playing is { } effect)
                effect.Transform.LocalPosition = GetAttachmentWorldTransform(running.ApName, out var place, out _)
                    ? place - _effectParent.Position : Vector3.Zero;
        RemoveStoppedAttachedVfx();
    }
}
