using Engine.Figures;

namespace Game.Client;

/// Names the visual effects that an object will play.
public interface AssetDependencies
{
    IEnumerable<string> GetVfxPoolNames();
}

/// The model of a scaffold: whole at first, then in pieces. Each joint of its figure is a piece.
public sealed partial class ScaffoldModel : Component, AssetDependencies
{
    [Flags]
    public enum AllowAngle { A0 = 1, A90 = 2, A180 = 4, A270 = 8 }

    public const int AllowAllAngle = 15;
    private const string Template = "Levels/Models/Scaffold";
    private const float HitEffectHeight = 50;      // world units

    /// How a scaffold looks from a health on, 0 to 1: like the figure `crate-cracked`, where there is one, and tinted. The tint's fourth number says how much.
    [Authored]
    public sealed class DamageLevel
    {
        public float NormalizedDamage;
        public string State = "";
        public Color Tint;
    }

    [Authored] private float _height;                             // 0: that of the figure
    [Authored] private string[] _breakEffects = [], _hitEffects = [];
    [Authored] private float _brokenPieceScale = 1;
    [Authored] private float _brokenPieceLifetimeMin = 5, _brokenPieceLifetimeMax = 7;       // seconds
    [Authored] private string[] _allowEarlyRemoval = [];          // joints; none: all
    [Authored] private AllowAngle _allowAngles = (AllowAngle)AllowAllAngle;
    [Authored] private float _randomAngle = 10;                   // degrees to either side
    [Authored] private float _breakForceMultiplier = 1;
    [Authored] private DamageLevel[] _damageLevels = [];
    [Authored] private bool _overrideBreakForce;
    [Authored] private float _overriddenBreakForceMagnitude;
    [Authored] private Vector3 _overriddenBreakForceCenterOffset;

    private readonly List<Material> _allMaterials = [];
    private readonly Dictionary<string, AssetHandle<Figure>> _damaged = [];
    private string _state = "";

    public FigureView Figure { get; private set; } = null!;
    public float Height => _height > 0 ? _height : Figure.Figure!.Height;
    public IReadOnlyList<string> BreakEffects => _breakEffects;
    public float BrokenPieceScale => _brokenPieceScale;
    public FloatRange BrokenPieceLifetime => new(_brokenPieceLifetimeMin, _brokenPieceLifetimeMax);
    public AllowAngle AllowAngles => _allowAngles;
    public float RandomAngle => _randomAngle;
    public float BreakForceMultiplier => _breakForceMultiplier;
    public bool OverrideBreakForce => _overrideBreakForce;
    public float OverriddenBreakForceMagnitude => _overriddenBreakForceMagnitude;
    public Vector3 OverriddenBreakForceCenterOffset => _overriddenBreakForceCenterOffset;

    /// All that can come off, from the bottom up.
    public IReadOnlyList<string> Pieces => Figure.Figure!.Joints;
    public IReadOnlyList<string> AllowEarlyRemoval => _allowEarlyRemoval.Length > 0 ? _allowEarlyRemoval : Pieces;

    /// Whole: no piece goes its own way yet.
    public bool RenderCombinedMesh { get; set; } = true;

    public static ScaffoldModel Create(Figure figure, Transform? parent = null) =>
        Engine.Assets.LoadNow<Template>(Template).Result!.Instantiate<ScaffoldModel>(parent, model =>
        {
            model.Object.Name = figure.Name;
            model.Get<FigureView>()!.Figure = figure;
        });

    protected override void OnCreated()
    {
        Figure = Get<FigureView>()!;
        foreach (var level in _damageLevels)
            if (Figure.Figure!.AddressWhen(level.State) is var address && Engine.Assets.Has(address))
                _damaged[level.State] = Engine.Assets.Load<Figure>(address);
    }

    protected override void OnDestroyed()
    {
        foreach (var figure in _damaged.Values) figure.Release();
    }

    public List<Material> AllMaterials()
    {
        if (_allMaterials.Count == 0 && Figure.Material is { } material) _allMaterials.Add(material);
        return _allMaterials;
    }

    public void SetShaderColor(string name, Color value) => AllMaterials().ForEach(material => material.Set(name, value));

    /// The lowest level that the health has not passed yet.
    public void SetDamageTextures(float normalizedDamage)
    {
        DamageLevel? chosen = null;
        foreach (var level in _damageLevels)
            if (level.NormalizedDamage >= normalizedDamage && (chosen is null || level.NormalizedDamage < chosen.NormalizedDamage)) chosen = level;
        if (chosen is null) return;
        SetShaderColor(FigureShading.DamageTint, chosen.Tint);
        if (!_damaged.TryGetValue(_state = chosen.State, out var figure)) return;
        figure.Completed += _ =>
        {
            if (_state == chosen.State) Figure.Worn = figure.Result;
        };
    }

    /// On the side of the attacker, at the edge of the cell.
    public void PlayHitEffect(EffectPool? effectPool, Vector3 attackerPosition)
    {
        if (_hitEffects.Length == 0 || effectPool is null) return;
        var middle = Transform.Position + new Vector3(0, 0, -HitEffectHeight);
        var way = (Vector2)(attackerPosition - middle).Normalized;
        if (way.SqrLength >= 0.5f)
        {
            var half = Game.Battle.CombatMaths.GridSpaceTileSize * 0.5f;
            way = new Vector2(way.X * half.X, way.Y * half.Y) / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        }
        if (effectPool.BorrowEffect(_hitEffects.GetRandom()) is not { } effect) return;
        effect.SetPos(middle + (Vector3)way);
        effect.Play();
    }

    public IEnumerable<string> GetVfxPoolNames() => _hitEffects.Concat(_breakEffects);
}
