using Engine.Ui;
using Proto.GameData.HomeBase;
using Proto.GameData.Requirement;

namespace Game.Meta;

/// The workshop, or ruins that become something again: what the next step asks for, in place.
public sealed class BaseBuildingDetailModal : BuildingDetailModal
{
    private ProductContentArea _perksContentArea = null!;
    private UiRect _requirements = null!, _levelUpPanelRoot = null!;
    private CurrencyPaymentButton _upgradeButton = null!;
    private LocalizedTextLabel _durationText = null!;

    public static BaseBuildingDetailModal Open() => UIModalService.Open<BaseBuildingDetailModal>("HomeBase/BaseBuildingDetailModal");

    public bool IsRuinsTypeOfBuilding => _homeBaseObject?.Config?.Type == HomeBaseObjectType.Ruins;

    private protected override float BodyHeight => 460;

    private protected override void BuildBody()
    {
        _perksContentArea = ProductContentArea.Create(Room("Perks", 150));
        _requirements = Room("Requirements", 110);
        _requirements.Object.Add<Column>(column => column.Spacing = new Vector2(0, 6));
        _levelUpPanelRoot = Room("Next", 176);
        _durationText = GameKit.Print(_levelUpPanelRoot, 28, isSecond: true);
        _durationText.Rect.Top(40);
        _upgradeButton = CurrencyPaymentButton.Create(_levelUpPanelRoot, "go", 38);
        _upgradeButton.Rect.Bottom(126, 0, 10);
        _upgradeButton.OnPurchase = _ => { if (_repository.UpgradeCityElement(_homeBaseObject)) Close(); };
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        var perks = PerksOf(_currentUpgrade);
        if (perks.Count > 0)
        {
            _heading.SetLocalizationReference(HomeBaseTexts.Gives);
            _perksContentArea.Fill(perks, CardCollection.CardSettings);
        }
        else _perksContentArea.Object.ActiveSelf = false;

        var next = GetUpgradeConfig(_cityElement.UpgradeLevel + 1);
        _levelUpPanelRoot.Object.ActiveSelf = _requirements.Object.ActiveSelf = next?.CostAndTime is not null;
        if (next?.CostAndTime is not { } work) return;
        foreach (ulong id in next.RequirementIds)
            if (Rozaru.GameData.Get()!.GetAssetRaw<Requirement>(id, out var requirement)) RequirementSlotUI.Create(_requirements, requirement, _cityElementMeta?.LevelUpRequirementsProgress.GetValueOrDefault(id));
        _durationText.SetNonLocalizedText(TimeText(work.Duration));
        _upgradeButton.ButtonText.SetLocalizationReference(IsRuinsTypeOfBuilding ? LocalizationEntries.UI_REPAIR : LocalizationEntries.UI_LEVEL_UP);
        _upgradeButton.Setup(work.Cost + work.InputResources, false);
        _upgradeButton.Button.Interactable = _cityElementMeta?.CanLevelUp == true;
    }

    protected override void UpdateLevelText()
    {
        if (IsRuinsTypeOfBuilding) _levelText.SetLocalizationReference(LocalizationEntries.UI_REPARED_X_FROM, _cityElement.UpgradeLevel, _homeBaseObject.Config!.Upgrades.Count - 1);
        else base.UpdateLevelText();
    }

    protected override void UpdateLevelUpModalButton() => _levelUpButton.Transform.Parent!.Object.ActiveSelf = false;
}
