/*
 * Fills the building modal for buildings that are upgraded on the spot, without a second modal.
 * BuildBody makes two parts: what the present level gives, and a panel with the gains,
 * requirements, materials and pay button of the next. Setup fills both, while Refresh redoes only
 * the second, as progress and stock may change while the modal is open. A successful purchase
 * closes it.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Requirement;

namespace Game.Meta;

/// The workshop, or ruins that become something again: what the next step brings and asks for, in place.
[Dialog("HomeBase/BaseBuildingDetailModal", TapOutsideToClose = true)]
public sealed class BaseBuildingDetailModal : BuildingDetailModal
{
    private UiRect _perks = null!, _requirements = null!, _levelUpPanelRoot = null!, _next = null!;
    private SceneObject _nextTitle = null!;
    private NeedsRow _needs = null!;
    private CurrencyPaymentButton _upgradeButton = null!;

    public static BaseBuildingDetailModal Open() => UIModalService.Open<BaseBuildingDetailModal>();

    /// <summary>
    /// False as long as no building has been set.
    /// </summary>
    public bool IsRuinsTypeOfBuilding => _homeBaseObject?.Config?.Type == Proto.GameData.HomeBase.HomeBaseObjectType.Ruins;

    private protected override float StageHeight => 440;

    private protected override void BuildBody()
    {
        _perks = AddColumn(_body, "Perks");
        _levelUpPanelRoot = AddColumn(_body, "NextLevel");
        // Heading returns the label, so its parent is kept: hiding that hides the whole heading
        // line and not just the words.
        _nextTitle = Heading(_levelUpPanelRoot, LocalizationEntries.MENU_HOME_NEXT_LEVEL).Transform.Parent!.Object;
        _next = AddColumn(_levelUpPanelRoot, "Brings");
        // The parts of the panel are made in the order in which they stand in the column, from top
        // to bottom.
        _requirements = AddColumn(_levelUpPanelRoot, "Requirements");
        Heading(_levelUpPanelRoot, LocalizationEntries.MENU_HOME_YOU_NEED);
        _needs = NeedsRow.Create(Room(_levelUpPanelRoot, "Needs", NeedsRow.Height));
        _upgradeButton = CurrencyPaymentButton.Create(Room(_levelUpPanelRoot, "Pay", 130), "go", 46);
        _upgradeButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(540, 130));
        _upgradeButton.OnPurchase = OnPurchase;
    }

    private static UiRect AddColumn(Transform parent, string name)
    {
        var column = parent.AddRect(name);
        column.Object.Add<Column>(made => made.Spacing = new Vector2(0, 8));
        return column;
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        // Comes first, because everything below reads the building and its upgrades.
        base.Setup(repository, homeBaseObject);
        // Compared with nothing, the current upgrade yields all that it gives, not just what it
        // added.
        var given = BuildingBenefits.Of(null, _currentUpgrade).ToList();
        _perks.Object.ActiveSelf = given.Count > 0;
        _nextTitle.ActiveSelf = given.Count > 0;
        // If the present level gives something, the top heading speaks of that and the next level
        // has its own title below. If not, that title is hidden and the top heading takes its
        // words, so they don't appear twice. With no next level either, the heading gets null.
        _heading.SetLocalizationReference(given.Count > 0
            ? LocalizationEntries.MENU_HOME_GIVES : NextUpgrade is not null ? LocalizationEntries.MENU_HOME_NEXT_LEVEL : null);
        BenefitRows.Fill(_perks, given);
        ShowNextLevel();
    }

    private protected override void Refresh()
    {
        base.Refresh();
        ShowNextLevel();
    }

    private void ShowNextLevel()
    {
        var next = NextUpgrade;
        // Hidden at the highest level, and also when the next upgrade has no cost and time. The
        // rows inside are then left as they were.
        _levelUpPanelRoot.Object.ActiveSelf = next?.CostAndTime is not null;
        if (next?.CostAndTime is not { } work) return;
        BenefitRows.Fill(_next, BuildingBenefits.Of(_currentUpgrade, next));
        // The copy lets children be destroyed without disturbing the loop over them.
        foreach (var old in _requirements.Children.ToList()) old.Object.Destroy();
        // A requirement whose asset can't be found is skipped. Progress is looked up by its id and
        // may be absent.
        foreach (ulong id in next.RequirementIds)
            if (Rozaru.GameData.Get()!.GetAssetRaw<Requirement>(id, out var requirement))
                RequirementSlotUI.Create(_requirements, requirement, _cityElementMeta?.LevelUpRequirementsProgress.GetValueOrDefault(id));
        _needs.Show(work);
        _upgradeButton.ButtonText.SetLocalizationReference(IsRuinsTypeOfBuilding ? LocalizationEntries.UI_REPAIR : LocalizationEntries.UI_LEVEL_UP);
        _upgradeButton.Setup(work.Cost, work.InputResources, false);
        // Comparing with true also disables the button when there is no meta for the building yet.
        _upgradeButton.Button.Interactable = _cityElementMeta?.CanLevelUp == true;
    }

    private void OnPurchase(CurrencyPaymentButton button)
    {
        // If the repository refuses the upgrade, the modal stays open.
        if (_repository.UpgradeCityElement(_homeBaseObject)) Close();
    }

    /// <summary>
    /// Ruins count repairs instead of levels. The first upgrade entry is the unrepaired state, so 4
    /// entries make 3 repairs, and level 1 reads as 1 from 3.
    /// </summary>
    protected override void UpdateLevelText()
    {
        if (IsRuinsTypeOfBuilding)
            _levelText.SetLocalizationReference(LocalizationEntries.UI_REPARED_X_FROM, _cityElement.UpgradeLevel, _homeBaseObject.Config!.Upgrades.Count - 1);
        else base.UpdateLevelText();
    }

    /// <summary>
    /// The upgrade is paid for in this modal, so the button that would lead to another is hidden
    /// with its holder.
    /// </summary>
    protected override void UpdateLevelUpModalButton() => _levelUpButton.Transform.Parent!.Object.ActiveSelf = false;
}
