using Engine.Figures;
using Engine.Ui;
using Proto.GameData.HomeBase;
using static Proto.Player.PlayerHomeBase.CityElementState;

namespace Game.Meta;

/// Its picture, the ground that it stands on, and the signs over it.
public sealed partial class HomeBaseBuilding : ILively
{
    private const float PixelsPerUnit = 1.6f, SignAboveRoof = 14, SignBob = 6, SignTime = 0.8f;

    private static readonly Color Fits = Color.Parse("#8BE04E"), FitsNot = Color.Parse("#FF5A4E");

    private readonly List<Image> _cells = [];
    private Image _picture = null!, _sign = null!, _icon = null!;
    private UiRect _footprint = null!;
    private LocalizedTextLabel _time = null!;
    private SceneObject _clock = null!;
    private LivePicture? _live;
    private string _model = "";
    private long _shownSeconds = -1;

    public Sprite? Picture => _picture.Sprite;

    /// Where it stands on the land.
    public float Depth => Rect.AnchoredPosition.Y;

    protected override void OnCreated()
    {
        Object.Add<HitArea>();
        _footprint = Transform.AddRect("Footprint").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        _footprint.Object.ActiveSelf = false;
        _picture = Transform.AddRect("Picture").Object.Add<Image>(image => image.TakesHits = false);
        _sign = Kit.Picture(Transform, "bubble", 0.62f);
        _icon = Kit.Picture(_sign.Transform, "check", 0.5f);
        _icon.Rect.Center(new Vector2(0.5f, 0.6f), Vector2.Zero, new Vector2(42, 42));
        _icon.KeepsAspect = true;
        _sign.TakesHits = true;
        var pill = Kit.Picture(Transform, "pill");
        pill.Kind = ImageKind.Sliced;
        pill.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 46), new Vector2(160, 46));
        pill.TakesHits = true;
        _clock = pill.Object;
        _time = GameKit.Text(pill.Transform, 24);
        _time.Rect.Fill(30, 2, 6, 0);
        _time.Wraps = false;
        var hammer = Kit.Picture(pill.Transform, "hammer", 0.5f);
        hammer.KeepsAspect = true;
        hammer.Rect.Place(new Vector2(0, 0.5f), new Vector2(-16, 0), new Vector2(52, 52));
        foreach (var shown in new Graphic[] { _icon, _time, hammer }) shown.TakesHits = false;
        (_sign.Object.ActiveSelf, _clock.ActiveSelf) = (false, false);
    }

    protected override void OnFirstFrame() => _icon.Transform.ScaleTo(1.12f, SignTime).SetEase(Ease.InOutQuad).SetLoops(-1, TweenLoop.BackAndForth);

    public void SetVisualPosition(Vector2Int cell)
    {
        ShownCell = cell;
        var size = SizeOnGrid;
        Rect.Center(new Vector2(0.5f, 0.5f), HomeBase.PlaceOf(cell, size), new Vector2(size.X, size.Y * HomeBase.Flat) * HomeBase.Cell + new Vector2(0, 30));
    }

    public void SetVisualRotation(float yaw)
    {
        ShownYaw = (yaw % 360 + 360) % 360;
        Live(0);
    }

    public void SwitchToState(ESelectableState state)
    {
        _currentState = state;
        _footprint.Object.ActiveSelf = state == ESelectableState.EditMode;
        _picture.Color = Color.White;
        if (state == ESelectableState.EditMode) ShowFootprint();
        ShowSigns();
    }

    private void ShowFootprint()
    {
        var size = SizeOnGrid;
        while (_cells.Count < size.X * size.Y)
            _cells.Add(_footprint.AddRect("Cell").Object.Add<Image>(image => (image.TakesHits, image.CornerRadius) = (false, 6)));
        for (int i = 0; i < _cells.Count; i++)
        {
            var cell = new Vector2(i % size.X + 0.5f, i / size.X + 0.5f) - new Vector2(size.X, size.Y) / 2;
            _cells[i].Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(cell.X, cell.Y * HomeBase.Flat) * HomeBase.Cell, new Vector2(HomeBase.Cell - 4, HomeBase.Cell * HomeBase.Flat - 4));
        }
        UpdatePositionValidity([]);
    }

    /// Green where it may stand, red where it can't.
    public void UpdatePositionValidity(List<Vector2Int> invalidCells)
    {
        int width = SizeOnGrid.X;
        for (int i = 0; i < _cells.Count; i++) _cells[i].Color = (invalidCells.Contains(new Vector2Int(i % width, i / width)) ? FitsNot : Fits).WithAlpha(0.75f);
        _picture.Color = invalidCells.Count == 0 ? Color.White : Color.Lerp(Color.White, FitsNot, 0.6f);
    }

    public void PlayPlacementEffectOnBuilding()
    {
        _picture.Transform.LocalScale = new Vector3(1.15f, 0.8f, 1);
        _picture.Transform.ScaleTo(1, 0.5f).SetEase(Ease.OutElastic);
    }

    private void ShowModel()
    {
        if (Config is not { } config) return;
        string model = ModelOf(config);
        if (model == _model) return;
        _model = model;
        var loading = Engine.Assets.Load<Figure>("figures/city/" + model);
        loading.Completed += _ =>
        {
            if (!this.Exists() || _model != model || loading.Result is not { } figure) return;
            _live = new LivePicture(figure, PixelsPerUnit, turns: config.CanBeMoved);
            _picture.Sprite = _live.Sprite;
            var size = _live.Sprite.Size;
            _picture.Rect.Center(new Vector2(0.5f, 0.5f), size / 2 - _live.Middle, size);
            float roof = figure.Height * 0.75f + SizeOnGrid.Y * HomeBase.Cell * 0.25f;
            _sign.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, roof + SignAboveRoof), _sign.Rect.Size);
            Live(0);
        };
    }

    /// The highest of the drawn steps that it has reached.
    private string ModelOf(HomeBaseObject config)
    {
        if (LocalData.State is Constructing or Upgrading && !IsLocalObject) return $"site-{SizeOnGrid.X}x{SizeOnGrid.Y}";
        if (LocalData.State is ConstructionReady or UpgradeReady) return "parcel";
        return ModelOf(config, LocalData.UpgradeLevel);
    }

    public static string ModelOf(HomeBaseObject config, int upgradeLevel)
    {
        string name = NameOf(config);
        for (int level = upgradeLevel + 1; level > 0; level--)
            if (Host.Current.Part<AssetStore>().Index.Find($"figures/city/{name}-{level}.json") is not null) return $"{name}-{level}";
        return "missing";
    }

    /// `export/home_base/objects/WoodPile.asset` is drawn in `wood-pile`.
    public static string NameOf(HomeBaseObject config) =>
        string.Concat(Path.GetFileNameWithoutExtension(config.Header.Source).Select((letter, i) => char.IsUpper(letter) ? (i > 0 ? "-" : "") + char.ToLowerInvariant(letter) : letter.ToString()));

    public static string IconOf(HomeBaseObject config) => $"Kit[building-{NameOf(config)}]";

    /// Smoke rises, wheels turn.
    public void Live(float seconds) => _live?.Show(LocalData.State == Producing ? "Active" : "Stand", seconds, ShownYaw);

    private void ShowSigns()
    {
        bool isAtRest = _currentState != ESelectableState.EditMode && !IsLocalObject && !_homeBase.IsInEditMode;
        string? icon = !isAtRest ? null : IsReadyToOpen ? "Kit[check]" : CallsForCollecting ? PictureOf(LocalData.Storage.GameCurrencies.FirstOrDefault()?.CurrencyEnumId ?? 0)
            : MetaData?.CanBeCleared == true && Config?.Obstacle?.ShowReadyToCleanIcon == true ? _repository.HasBattleUpgradeRequirement(this) ? "Kit[page-battle]" : "Kit[hammer]" : null;
        _sign.Object.ActiveSelf = icon is not null;
        if (icon is not null) _icon.Sprite = Engine.Assets.LoadNow<Sprite>(icon).Result;
        _clock.ActiveSelf = isAtRest && IsUnderConstruction;
        ShowTime();
    }

    public void RefreshSigns() => ShowSigns();

    private static string PictureOf(ulong currency) => Rozaru.Currency.Get()?.GetGameCurrencyDef(currency)?.DisplayedSprite?.Address ?? "Kit[check]";

    protected override void Update()
    {
        if (_clock.ActiveSelf) ShowTime();
    }

    private void ShowTime()
    {
        if (!_clock.ActiveSelf) return;
        long left = HomeBaseServerRepository.SecondsLeft(MetaData?.Timer);
        if (left == _shownSeconds) return;
        _shownSeconds = left;
        _time.SetLocalizationReference(LocalizationGlobals.ToLocalizedTimeFormat(left, out var parts).CopyWithArguments(parts));
    }
}
