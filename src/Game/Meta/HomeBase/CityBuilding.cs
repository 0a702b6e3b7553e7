using Engine.Figures;
using Engine.Ui;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using static Proto.Player.PlayerHomeBase.CityElementState;

namespace Game.Meta;

/// Something that stands on the island, with a sign over it when it waits for the player.
public sealed class CityBuilding : Component, IClicked, IApplyRewardHandler
{
    private const float PixelsPerUnit = 2;

    private static readonly Dictionary<string, (Sprite Sprite, Vector2 Middle)> Pictures = [];

    private Image _picture = null!, _sign = null!, _icon = null!;
    private LocalizedTextLabel _time = null!;
    private SceneObject _clock = null!;
    private string _model = "";
    private long _shownSeconds = -1;

    [NotAuthored] public HomeBaseRepository Repository { get; set; } = null!;
    [NotAuthored] public CityElement Element { get; private set; } = null!;
    public HomeBaseObject? Kind { get; private set; }

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);
    public void OnRewardApplyFinished() { }

    protected override void OnCreated()
    {
        Object.Add<HitArea>();
        _picture = Transform.AddRect("Picture").Object.Add<Image>(image => image.TakesHits = false);
        _sign = Kit.Picture(Transform, "bubble", 0.62f);
        _sign.TakesHits = true;
        _icon = Kit.Picture(_sign.Transform, "check", 0.5f);
        _icon.Rect.Center(new Vector2(0.5f, 0.6f), Vector2.Zero, new Vector2(42, 42));
        _icon.KeepsAspect = true;
        var pill = Kit.Picture(Transform, "pill");
        pill.Kind = ImageKind.Sliced;
        pill.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 46), new Vector2(150, 44));
        _clock = pill.Object;
        _time = GameKit.Text(pill.Transform, 24);
        _time.Wraps = false;
        foreach (var shown in new Graphic[] { _icon, pill, _time }) shown.TakesHits = false;
    }

    public void Show(CityElement element)
    {
        (Element, Kind) = (element, HomeBaseRepository.ObjectOf(element.ObjectId));
        if (Kind is null) return;
        float width = (Kind.Size?.X ?? 1) * HomeBasePanel.Cell, depth = (Kind.Size?.Y ?? 1) * HomeBasePanel.Cell * HomeBasePanel.Flat;
        Rect.Center(new Vector2(0.5f, 0.5f), HomeBasePanel.PlaceOf(element.Position, Kind.Size), new Vector2(width, depth + 30));

        string model = ModelOf(element, Kind);
        if (model != _model)
        {
            _model = model;
            var loading = Engine.Assets.Load<Figure>("figures/city/" + model);
            loading.Completed += _ =>
            {
                if (this.Exists() && _model == model && loading.Result is { } figure) ShowPicture(figure, model);
            };
        }
        string? icon = IsReady ? "Kit[check]" : element.Storage?.GameCurrencies.Count > 0 ? IconOf(element.Storage.GameCurrencies[0].CurrencyEnumId) : null;
        _sign.Object.ActiveSelf = icon is not null;
        if (icon is not null) _icon.Sprite = Engine.Assets.LoadNow<Sprite>(icon).Result;
        ShowTime();
    }

    public Sprite? Picture => _picture.Sprite;
    public bool IsReady => Element.State is ConstructionReady or UpgradeReady or ClearReady;
    private bool IsInWork => Element.State is Constructing or Upgrading or Cleaning;

    private static string IconOf(ulong currency) => Rozaru.Currency.Get()?.GetGameCurrencyDef(currency)?.DisplayedSprite?.Address ?? "Kit[check]";

    /// The highest of the drawn steps that the building has reached.
    private static string ModelOf(CityElement element, HomeBaseObject kind)
    {
        if (element.State == Constructing) return $"site-{kind.Size?.X ?? 1}x{kind.Size?.Y ?? 1}";
        string name = NameOf(kind);
        for (int level = element.UpgradeLevel + 1; level > 0; level--)
            if (Host.Current.Part<AssetStore>().Index.Find($"figures/city/{name}-{level}.json") is not null) return $"{name}-{level}";
        return "missing";
    }

    /// `export/home_base/objects/WoodPile.asset` is drawn in `wood-pile`.
    public static string NameOf(HomeBaseObject kind) =>
        string.Concat(Path.GetFileNameWithoutExtension(kind.Header.Source).Select((letter, i) => char.IsUpper(letter) ? (i > 0 ? "-" : "") + char.ToLowerInvariant(letter) : letter.ToString()));

    private void ShowPicture(Figure figure, string model)
    {
        if (!Pictures.TryGetValue(model, out var drawn) || !drawn.Sprite.Exists())
            Pictures[model] = drawn = (ScaleModel.Draw(figure, PixelsPerUnit, out var middle), middle);
        var size = drawn.Sprite.Size;
        _picture.Sprite = drawn.Sprite;
        _picture.Rect.Center(new Vector2(0.5f, 0.5f), size / 2 - drawn.Middle, size);
        _sign.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, size.Y - drawn.Middle.Y + 14), _sign.Rect.Size);
    }

    protected override void Update()
    {
        if (IsInWork) ShowTime();
    }

    private void ShowTime()
    {
        _clock.ActiveSelf = IsInWork;
        if (!IsInWork) return;
        long left = HomeBaseRepository.SecondsLeft(Repository.MetaDataOf(Element)?.Timer);
        if (left == _shownSeconds) return;
        _shownSeconds = left;
        _time.SetLocalizationReference(LocalizationGlobals.ToLocalizedTimeFormat(left, out var parts).CopyWithArguments(parts));
    }

    public void OnClick(PointerEvent pointer)
    {
        if (Repository.IsAsking || Kind is null) return;
        if (IsReady) Repository.Open(Element, this);
        else if (Element.Storage?.GameCurrencies.Count > 0) Repository.Collect(Element, this);
        else if (!IsInWork) UpgradeBuildingModal.Open().Setup(Repository, this);
    }
}
