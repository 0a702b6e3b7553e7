/*
 * Shows a scaffold character from the loading of its model to its breaking up. The constructor
 * asks for the figure, and OnModelLoaded builds the model under the mesh root when it arrives;
 * until then _scaffoldRoot is null, so the other methods check it first. TriggerHitImpact records
 * the blow and lets pieces fall as health drops, and SetPose breaks up the rest at death. Update,
 * on a client, drives sway, flash color and the motion of the loose pieces.
 */
using Engine.Figures;
using Game.Battle;
using Game.Floor;
using Proto;

namespace Game.Client;

/// Draws a scaffold: it sways, loses pieces as it is hit, and breaks up in the end.
public sealed partial class ScaffoldRenderer : CharacterRendererBase
{
    private readonly SceneObject? _meshRoot;
    private ScaffoldModel? _scaffoldRoot;
    private AnimationId _currentPose = AnimationId.Stand;
    private bool _visible = true;
    private Color _lastFlashColor = Color.White;

    // Hits
    private Vector3 _lastImpactAngle;
    /// <summary>
    /// The lowest health for which pieces were knocked off, starting at full.
    /// </summary>
    private float _lastImpactStrength, _lastNormalizedHealth = 1;
    private int _colliderCount;
    private List<string>? _collidersLeft;      // pieces that may still fall off before the end

    // Pieces
    private readonly List<BreakAt> _breakAt = [];
    private readonly List<Scaling> _scaling = [];

    public ScaffoldRenderer(CharacterGo character, CharacterTypeId type, Transform effectParent, SceneObject? meshRoot, EffectPool? effectPool)
        : base(character, effectParent, effectPool)
    {
        _meshRoot = meshRoot;
        NewCharacterAssets.Instance?.GetCharacterMeshFromAddress(type, character.VisualVariant, OnModelLoaded);
    }

    public override float Scale { get; set; }
    public override float Angle { get; set; }
    public override float ElevationAngle { get; set; }
    /// <summary>
    /// Speed and alpha are fixed at 1 for a scaffold; values set here are ignored.
    /// </summary>
    public override float Speed { get => 1; set { } }
    public override float Alpha { get => 1; set { } }
    public override bool IsXMirrored => false;
    public override AnimationId Pose => _currentPose;
    public override Vector2 GetSpriteAttachmentPointOffset(string attachPointName) => default;
    public override bool IsDataLoaded() => _scaffoldRoot.Exists();

    public override bool Visible
    {
        get => _visible;
        set
        {
            _visible = value;
            if (_scaffoldRoot.Exists()) _scaffoldRoot.Object.ActiveSelf = value;
        }
    }

    public override bool GetAttachmentWorldTransform(string attachPointName, out Vector3 worldPos, out Quaternion worldRotation)
    {
        (worldPos, worldRotation) = (default, Quaternion.Identity);
        return false;
    }

    private void OnModelLoaded(Figure figure)
    {
        // The character or its root may have been destroyed while the figure was loading.
        if (!_character.Exists() || !_meshRoot.Exists()) return;
        _scaffoldRoot = ScaffoldModel.Create(figure, _meshRoot.Transform);
        // The bit's index is the number of quarter turns: A180 is bit 2, so with a random angle of
        // 10 the yaw lies between 170 and 190 degrees.
        int step = MathTools.IndexOfRandomSetBit((uint)_scaffoldRoot.AllowAngles);
        float yaw = (step < 1 ? 0 : step * 90) + Rng.Range(-_scaffoldRoot.RandomAngle, _scaffoldRoot.RandomAngle);
        _scaffoldRoot.Transform.LocalRotation = Quaternion.AngleAxis(yaw, Vector3.Up);
        // Scales the model to the height the definition asks for: 120 world units wanted from a
        // model of 60 doubles it.
        if (_character.Def.Scaffold is { } def) _scaffoldRoot.Transform.LocalScale *= def.Height * Globals.WORLD_UNITS_PER_ALTITUDE_UNIT / _scaffoldRoot.Height;
        // Looks idle but runs the setter, which applies a visibility chosen before the model
        // existed.
        Visible = _visible;
        foreach (var effect in _scaffoldRoot.BreakEffects) _effectPool?.AddPredictedUsage(effect, 3);
        SetScaffoldSway(true, _scaffoldRoot.AllMaterials());
        PlaceMeshRoot();
    }

    public override void SetPose(AnimationId pose, AnimationDef? animDef, bool force)
    {
        // Compared before _currentPose changes, so setting Death again does not break it up twice.
        if (pose != _currentPose && pose == AnimationId.Death && _character.IsClient && _scaffoldRoot.Exists()) BreakUp(_scaffoldRoot);
        _currentPose = pose;
    }

    public override void TriggerHitImpact(Vector3 fromPosition, float impactStrength, float normalizedHealth)
    {
        base.TriggerHitImpact(fromPosition, impactStrength, normalizedHealth);
        // A zero position means the origin of the blow is unknown: the last direction stays and no
        // hit effect plays.
        if (fromPosition != Vector3.Zero)
        {
            _lastImpactAngle = (_character.Position3D - fromPosition).Normalized;
            if (_scaffoldRoot.Exists()) _scaffoldRoot.PlayHitEffect(_effectPool, fromPosition);
        }
        _lastImpactStrength = impactStrength;
        // Must come after the impact fields, which the blast reads. Only a new low counts: after
        // 0.8, a hit at 0.9 drops nothing, one at 0.7 does. Hits before the model loads leave the
        // low mark alone, so the next one catches up.
        if (_scaffoldRoot.Exists() && normalizedHealth >= 0 && normalizedHealth < _lastNormalizedHealth) LosePieces(_scaffoldRoot, normalizedHealth);
    }

    public override void Update()
    {
        if (!_scaffoldRoot.Exists()) return;
        base.Update();
        if (!_character.IsClient) return;

        // Sways until BreakUp has listed the first piece; pieces lost earlier do not stop it.
        SetScaffoldSway(_breakAt.Count == 0, _scaffoldRoot.AllMaterials());
        var flash = UpdateFlashColor();
        if (flash != _lastFlashColor)
        {
            _lastFlashColor = flash;
            _scaffoldRoot.SetShaderColor(FigureShading.FlashColor, flash);
        }
        ScalePieces();
        ClearPieces(_scaffoldRoot.Figure);
        PlaceMeshRoot();
    }

    /// A scaffold never turns.
    private void PlaceMeshRoot()
    {
        // The model's random yaw sits on the child, so resetting the root each frame leaves it
        // alone.
        _meshRoot!.Transform.LocalRotation = Quaternion.AngleAxis(-90, Vector3.Right);
        _meshRoot.Transform.LocalScale = Vector3.One * Scale;
    }

    public override void UpdateAttachedVfx()
    {
        foreach (var running in _runningVfx)
            if (running.Vfx.Playing is { } effect) effect.Transform.LocalPosition = Vector3.Zero;
        RemoveStoppedAttachedVfx();
    }
}
