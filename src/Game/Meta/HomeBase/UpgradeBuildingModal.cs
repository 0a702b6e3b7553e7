/*
 * Shows what the next level of a building brings and needs, and starts the upgrade. Build lays out
 * the dialog, and Setup fills it for one building and keeps the upgrade for later. ShowPrice runs
 * from Setup and again whenever the dialog regains focus. A purchase goes through OnPurchase,
 * which checks the goods, asks the repository, and only then reports the start and closes.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What a building's next level brings, costs and takes.
[Dialog("HomeBase/UpgradeBuildingModal", TapOutsideToClose = true)]
public sealed class UpgradeBuildingModal : Modal
{
    private const float PictureHeight = 260;

    private LocalizedTextLabel _buildingName = null!, _levelText = null!;
    private BuildingStage _stage = null!;
    private UiRect _brings = null!;
    private NeedsRow _needs = null!;
    private CurrencyPaymentButton _upgradeButton = null!;
    private HomeBaseServerRepository _repository = null!;
    private HomeBaseBuilding _homeBaseObject = null!;
    private HomeBaseObjectUpgrade? _upgrade;
    /// <summary>
    /// Focus as it was in the last frame, kept so that Update can notice the moment it comes back.
    /// </summary>
    private bool _hasFocus;

    /// Once the request is on its way.
    public Action? OnUpgradeStarted { get; set; }

    /// <summary>
    /// Setup has to follow, because until then there is neither a repository nor a building to
    /// upgrade.
    /// </summary>
    public static UpgradeBuildingModal Open() => UIModalService.Open<UpgradeBuildingModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true, width: 712);
        frame.Body.Spacing = new Vector2(0, 12);
        _buildingName = frame.Title;
        var picture = frame.AddRoom("Building", PictureHeight);
        var light = picture.AddRect("Light").Fill(0, 26, 0, -20);
        light.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#8FDDB4"), 26, false));
        light.Object.Add<ClipArea>();
        var rays = Kit.Picture(light, "rays");
        (rays.Color, rays.Rect.SizeDelta) = (Color.White.WithAlpha(0.35f), new Vector2(760, 760));
        _stage = BuildingStage.CreatePlain(light, 74, 170, PictureHeight);
        var pill = Kit.Picture(picture, "pill");
        pill.Kind = ImageKind.Sliced;
        pill.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 34), new Vector2(310, 76));
        _levelText = GameKit.Text(pill.Transform, 38);
        _levelText.Wraps = false;

        AddHeading(frame, LocalizationEntries.MENU_HOME_NEXT_LEVEL);
        _brings = frame.AddAbove(frame.Transform.AddRect("Brings").Object.Add<Column>(column => column.Spacing = new Vector2(0, 8))).Rect;
        AddHeading(frame, LocalizationEntries.MENU_HOME_YOU_NEED);
        _needs = NeedsRow.Create(frame.AddRoom("Needs", NeedsRow.Height));
        _upgradeButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 46);
        _upgradeButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        _upgradeButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_LEVEL_UP);
        _upgradeButton.OnPurchase = OnPurchase;
    }

    private static void AddHeading(DialogFrame frame, LocalizedKey key)
    {
        var heading = frame.AddText(28);
        heading.Align = TextAlign.Left;
        heading.SetLocalizationReference(key);
    }

    public void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject, HomeBaseObjectUpgrade upgrade)
    {
        (_repository, _homeBaseObject, _upgrade) = (repository, homeBaseObject, upgrade);
        // Levels count from 0 but are shown from 1: a stored 0 reads "Lvl 1 >>> Lvl 2". An element
        // that is not found counts as 0.
        int level = repository.GetCityElement(homeBaseObject)?.UpgradeLevel ?? 0;
        _buildingName.SetLocalizationReference(LocalizedKey.FromTextRef(homeBaseObject.Config?.Name));
        _stage.Show(homeBaseObject.Config, level + 1);
        _levelText.SetNonLocalizedText($"Lvl {level + 1} >>> <color=#9BF06A>Lvl {level + 2}</color>");
        // Two loops there and back are one pulse, which ends at the size it began with.
        _levelText.Transform.ScaleTo(1.15f, 0.16f).SetLoops(2, TweenLoop.BackAndForth).SetDelay(0.35f);
        // The benefits come from comparing the present level's entry with the next one. The
        // present entry is null if the list has none at that level.
        BenefitRows.Fill(_brings, BuildingBenefits.Of(homeBaseObject.Config?.Upgrades.ElementAtOrDefault(level), upgrade));
        ShowPrice();
    }

    private void ShowPrice()
    {
        // An upgrade without cost and time leaves the needs and the button as they were.
        if (_upgrade?.CostAndTime is not { } work) return;
        _needs.Show(work);
        // The button asks for Cost alone. The goods in InputResources are not part of its price,
        // so OnPurchase has to check them itself.
        _upgradeButton.Setup(work.Cost, false);
    }

    /// Goods may have been bought in a dialog above.
    protected override void Update()
    {
        base.Update();
        bool hadFocus = _hasFocus;
        // Assigns and tests in one step, so the price is read once as focus arrives and not in
        // every frame that has it.
        if ((_hasFocus = HasUiFocus) && !hadFocus) ShowPrice();
    }

    private void OnPurchase(CurrencyPaymentButton button)
    {
        // Comparing with true also refuses when there is no currency service to ask.
        if (Rozaru.Currency.Get()?.CanAfford(_upgrade?.CostAndTime?.InputResources) != true)
        {
            TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
            return;
        }
        // If the repository declines, the dialog stays open and OnUpgradeStarted is not called.
        if (!_repository.UpgradeCityElement(_homeBaseObject)) return;
        OnUpgradeStarted?.Invoke();
        Close();
    }
}
