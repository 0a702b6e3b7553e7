using Engine.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What a building's next level brings, costs and takes.
public sealed class UpgradeBuildingModal : Modal
{
    private LocalizedTextLabel _buildingName = null!, _levelText = null!, _time = null!;
    private ProductContentArea _perksContentArea = null!;
    private CurrencyPaymentButton _upgradeButton = null!;
    private Image _picture = null!;

    public Action? OnUpgradeStarted { get; set; }

    public static UpgradeBuildingModal Open() => UIModalService.Open<UpgradeBuildingModal>("HomeBase/UpgradeBuildingModal");

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        _buildingName = frame.Title;
        _picture = frame.AddRoom("Building", 220).AddRect("Picture").Fill().Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _levelText = frame.AddText(38);
        _perksContentArea = ProductContentArea.Create(frame.AddRoom("Perks", 150));
        _time = frame.AddText(30, isSecond: true);
        _upgradeButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 38);
        _upgradeButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
    }

    public void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject, HomeBaseObjectUpgrade upgrade)
    {
        int level = repository.GetCityElement(homeBaseObject)?.UpgradeLevel ?? 0;
        _buildingName.SetLocalizationReference(LocalizedKey.FromTextRef(homeBaseObject.Config?.Name));
        _picture.Sprite = homeBaseObject.Picture;
        _levelText.SetNonLocalizedText($"{LevelText(level + 1)} <sprite=next> <color=#2E8B2E>{LevelText(level + 2)}</color>");
        var perks = BuildingDetailModal.PerksOf(upgrade);
        _perksContentArea.Object.ActiveSelf = perks.Count > 0;
        if (perks.Count > 0) _perksContentArea.Fill(perks, CardCollection.CardSettings);
        if (upgrade.CostAndTime is not { } work) return;
        _time.SetLocalizationReference(LocalizationGlobals.ToLocalizedTimeFormat(work.Duration, out var parts), parts);
        _upgradeButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_LEVEL_UP);
        _upgradeButton.Setup(work.Cost, false);
        _upgradeButton.OnPurchase = _ =>
        {
            if (Rozaru.Currency.Get()?.CanAfford(work.InputResources) != true)
            {
                TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
                return;
            }
            if (!repository.UpgradeCityElement(homeBaseObject)) return;
            OnUpgradeStarted?.Invoke();
            Close();
        };
    }

    private static string LevelText(int level) => LocalizationEntries.UI_LEVEL_NUMBER.CopyWithArguments(level).GetLocalizedString();
}
