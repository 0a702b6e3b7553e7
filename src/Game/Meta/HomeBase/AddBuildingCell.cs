/*
 * Draws one card of the build menu and reports when its buy button is pressed. Create makes the
 * parts once and Setup fills them, as often as the card is reused for another building. Setup
 * chooses between three looks: buildable with a price, locked with a requirement text, or locked
 * with nothing to say. The picture is loaded asynchronously, so it comes after the rest of the
 * card and is checked against the data the card holds by then. The card owns its live picture and
 * its endless suggestion pulse, and replaces or stops them itself.
 */
using Engine.Figures;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Something that can be built: its picture, how many there are, and its price or what keeps it from the player.
public sealed class AddBuildingCell : Component
{
    public const float Width = 212, Height = 286;

    /// <summary>
    /// Delay is multiplied by the place in the list, so the card at index 10 begins to grow after
    /// 0.3 seconds.
    /// </summary>
    private const float Delay = 0.03f, GrowTime = 0.25f, PulseTime = 0.6f;      // seconds
    private const float PixelsPerUnit = 3, ButtonScale = 0.7f, CountMargin = 16, PictureHeight = 122, WholeHeight = 196;

    private static readonly Color Grass = Color.Parse("#C6E7B4"), Shut = Color.Parse("#C9C3CC"), ShutRow = Color.Parse("#DFD8D3"),
        Dimmed = Color.Parse("#8E8794");

    /// What the modal knows of it.
    public readonly record struct CellData(ulong Id, HomeBaseObject Config, BuildingInfoForAddBuildingClient? BuildingInfo, bool SuggestedBuilding);

    private Image _backgroundImage = null!, _ground = null!, _previewImage = null!, _suggestionFrame = null!, _mark = null!;
    private LocalizedTextLabel _buildingNameText = null!, _lockedText = null!, _ownedCountText = null!;
    private UiRect _boxForCountText = null!;
    /// <summary>
    /// Kept because the pulse loops without end and has to be killed when the card is reused.
    /// </summary>
    private Tween? _suggestionTween;
    /// <summary>
    /// Owned by this card: destroyed when another picture replaces it and when the card goes.
    /// </summary>
    private LivePicture? _building;

    public CellData Data { get; private set; }
    public CurrencyPaymentButton BuildButton { get; private set; } = null!;

    /// <summary>
    /// The callback gets the card and not an id, so a reused card hands over whatever Data it holds
    /// at the moment of the press.
    /// </summary>
    public static AddBuildingCell Create(Transform parent, Action<AddBuildingCell> choose)
    {
        var row = Kit.Frame(parent, "row");
        return row.Object.Add<AddBuildingCell>(cell =>
        {
            cell._backgroundImage = row;
            cell._ground = row.Transform.AddRect("Ground").Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (18, false));
            cell._previewImage = cell._ground.Transform.AddRect("Picture").Fill(-30, -15, -30, -15)      // around a building there is much air
                .Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
            var box = row.Transform.AddRect("Count").Place(Vector2.One, new Vector2(-4, -4), new Vector2(60, 38));
            box.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.NightDark, 16, false));
            (cell._boxForCountText, cell._ownedCountText) = (box, GameKit.Text(box, 24));
            cell._ownedCountText.Wraps = false;
            cell._buildingNameText = GameKit.Print(row.Transform, 26);
            (cell._buildingNameText.Wraps, cell._buildingNameText.SmallestSize) = (false, 18);
            cell._mark = Kit.Picture(row.Transform, "lock");
            cell._mark.KeepsAspect = true;
            cell._mark.Rect.Place(Vector2.Zero, new Vector2(8, 40), new Vector2(34, 34));
            cell._lockedText = GameKit.Print(row.Transform, 22, isSecond: true);
            cell._lockedText.Rect.Bottom(86, 14, 3).OffsetMin = new Vector2(44, 14);
            (cell._lockedText.Align, cell._lockedText.SmallestSize) = (TextAlign.Left, 17.5f);
            var button = cell.BuildButton = CurrencyPaymentButton.Create(row.Transform, "go", 38);
            // The size is divided by the scale that follows: (212 - 12) / 0.7 is about 286, which
            // is 200 units wide again once shrunk. The height of 124 isn't divided and shows as
            // about 87.
            button.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 56), new Vector2((Width - 12) / ButtonScale, 124));
            button.Transform.LocalScale = new Vector3(ButtonScale, ButtonScale, 1);
            // The card shows only the cost on the button, so its caption is switched off.
            button.ButtonText.Object.ActiveSelf = false;
            (button.CostText.Wraps, button.CostText.LineHeight, button.CostText.SmallestSize) = (true, 0.95f, 26);
            button.OnPurchase = _ => choose(cell);
            cell._suggestionFrame = Kit.Picture(row.Transform, "select");
            cell._suggestionFrame.Kind = ImageKind.Sliced;
            cell._suggestionFrame.Rect.Fill(-8, -8, -8, -8);
        });
    }

    public void Setup(CellData data, int orderInList)
    {
        Data = data;
        // Without building info the card is hidden and the rest of it keeps its former contents.
        Object.ActiveSelf = data.BuildingInfo is not null;
        if (data.BuildingInfo is not { } info) return;
        string name = HomeBaseBuilding.NameOf(data.Config);
        (Object.Name, BuildButton.Object.Name) = ($"build-{name}", $"buy-{name}");
        _buildingNameText.SetLocalizationReference(LocalizedKey.FromTextRef(data.Config.Name));
        ShowBuilding(data.Config);
        ShowSuggestion(data.SuggestedBuilding);
        // A maximum of 0 hides the count; otherwise it reads like "1/3".
        _boxForCountText.Object.ActiveSelf = info.MaxOwned > 0;
        _ownedCountText.SetNonLocalizedText($"{info.Owned}/{info.MaxOwned}");
        // Measured after the text is set, so that the dark box fits longer counts, with 16 units
        // to spare on each side.
        _boxForCountText.SizeDelta = _boxForCountText.SizeDelta.WithX(_ownedCountText.PreferredSize.X + CountMargin * 2);

        BuildButton.Object.ActiveSelf = BuildButton.Button.Interactable = info.CanBuild;
        // The short picture of 122 leaves room for a price or a requirement; the tall one of 196
        // takes that room when there is neither. The name follows 16 below, at 138 or at 212.
        float height = info.CanBuild || info.RequirementId != 0 ? PictureHeight : WholeHeight;      // there may be nothing to say below
        _ground.Rect.Top(height, 10, 10);
        _buildingNameText.Rect.Top(40, height + 16, 8);
        _lockedText.Object.ActiveSelf = !info.CanBuild;
        // The lock needs a requirement to go with it, while the text beside it is active for
        // whatever can't be built.
        _mark.Object.ActiveSelf = !info.CanBuild && info.RequirementId != 0;
        (_backgroundImage.Color, _ground.Color, _previewImage.Color) = info.CanBuild ? (Color.White, Grass, Color.White) : (ShutRow, Shut, Dimmed);
        // The price is worked out only for what can be built; the button is hidden otherwise.
        if (info.CanBuild) BuildButton.Setup(PriceOf(data.Config), false);
        else _lockedText.SetLocalizationReference(info.RequirementId != 0 ? LocalizationGlobals.GetRequirementText(info.RequirementId)
            : LocalizationEntries.EMPTY);
        // Starting from zero replays the growth at each Setup, so also when a tab is switched.
        // Unscaled time keeps it running while the game clock is slowed or stopped.
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(1, GrowTime).SetEase(Ease.OutBack).SetDelay(Delay * orderInList).SetTime(TweenTime.Unscaled);
    }

    /// As it will stand in the town.
    private void ShowBuilding(HomeBaseObject config)
    {
        // Hidden until the new figure is there, or a reused card would show the former building
        // under the new name.
        _previewImage.Enabled = false;
        var loading = Engine.Assets.Load<Figure>(HomeBaseBuilding.ModelOf(config, 0));
        loading.Completed += _ =>
        {
            // By the time loading ends the card may be destroyed or filled with another building,
            // or the figure may have failed to load. In each case the late result is dropped and
            // the picture is left as it is.
            if (!this.Exists() || Data.Config != config || loading.Result is not { } figure) return;
            // The former picture goes only now, when its successor is certain.
            _building?.Destroy();
            _building = new LivePicture(figure, PixelsPerUnit);
            _building.Show("Stand", 0);
            (_previewImage.Sprite, _previewImage.Enabled) = (_building.Sprite, true);
        };
    }

    protected override void OnDestroyed() => _building?.Destroy();

    /// Who edits the map for everybody doesn't pay.
    private static Proto.Prize? PriceOf(HomeBaseObject config)
    {
        // A null price is what the button gets while the developer map editor is on.
        if (Rozaru.SaveGame.Get()?.Load().Dev?.EnableHomeBaseDeveloperMapEditor == true) return null;
        // The first entry of the upgrades holds the price of building it. Its cost and its input
        // resources are added into one prize, so the button shows both together.
        var work = config.Upgrades.FirstOrDefault()?.CostAndTime;
        return work?.Cost + work?.InputResources;
    }

    private void ShowSuggestion(bool isSuggested)
    {
        // Stop the old pulse before touching the frame, or it would go on changing the alpha. It
        // may have stopped anywhere between 0.45 and 1, hence the reset to 1 below.
        _suggestionTween?.Kill();
        _suggestionFrame.Object.ActiveSelf = isSuggested;
        _suggestionFrame.Alpha = 1;
        _suggestionTween = isSuggested ? _suggestionFrame.FadeTo(0.45f, PulseTime).SetLoops(-1, TweenLoop.BackAndForth) : null;
    }
}
