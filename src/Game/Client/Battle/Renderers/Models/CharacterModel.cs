using Engine.Figures;
using Game.Battle;

namespace Game.Client;

/// The model of a character: plays its animations by id, and knows its places for effects and items.
public sealed partial class CharacterModel : Component
{
    private const string Template = "Levels/Models/Character";

    [Authored] private Attachment[] _attachmentItems = [];
    [Authored] private TextureRemap[] _textureRemaps = [];
    [Authored] private AttachmentPoint[] _attachmentPoints = [];
    [Authored] private float _walkStrideLength = 1, _combatRunStrideLength = 1;      // world units, for one round of the animation
    [Authored] private float _dropShadowSize = 1, _collisionHeight = 50;

    private readonly Dictionary<string, Transform?> _attachmentPointsTransforms = [];
    private readonly Dictionary<Renderer, Remapped> _remapped = [];
    private readonly List<Material> _remappedMaterials = [];
    private readonly List<FigurePlayer> _animators = [];
    private bool _allMaterialsCloned;
    public float CollisionHeight => _collisionHeight;
    public List<FigurePlayer> Animators => _animators;
    public FigureView? Figure { get; private set; }

    /// A figure brings its shape and motions; all else is the same for everyone.
    public static CharacterModel Create(Figure figure, Transform? parent = null) =>
        Engine.Assets.LoadNow<Template>(Template).Result!.Instantiate<CharacterModel>(parent, model =>
        {
            model.Object.Name = figure.Name;
            model.Get<FigureView>()!.Figure = figure;
        });

    protected override void OnCreated()
    {
        Figure = Get<FigureView>();
        foreach (var view in Object.GetAllInChildren<FigureView>())
            if (view.Player is { } player) _animators.Add(player);
        if (_animators.Count == 0) EngineConsole.Error($"CharacterModel {Name} is missing animator");

        if (Figure?.Figure is not { } figure) return;
        _walkStrideLength = figure.Find(AnimationId.Walk!)?.Stride ?? 0;
        _combatRunStrideLength = figure.Find(AnimationId.CombatRun!)?.Stride ?? 0;
        _dropShadowSize = figure.ShadowRadius;
        _collisionHeight = figure.Height;
    }

    /// A trigger of this name goes before a state. Forced, the state begins anew at once.
    public void PlayAnimation(AnimationId id, bool force)
    {
        if (!id.IsValid()) return;
        foreach (var animator in _animators)
        {
            if (animator.Trigger(id!)) return;
            animator.Play(id!, force ? 0 : null, restart: true);
        }
    }

    public float GetStrideLength(AnimationId id) => GetStrideLength(id.AnimatorStateHash);

    public float GetStrideLength(int hash) =>
        hash == AnimationId.Walk.AnimatorStateHash ? _walkStrideLength : hash == AnimationId.CombatRun.AnimatorStateHash ? _combatRunStrideLength : 0;

    protected override void OnDestroyed() => DisableAllRemapTextures();
}
