using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.HomeBase;
using Proto.GameData.Perks;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// A building close up: its name, its level, what it is good for, and the way to its next level.
public abstract partial class BuildingDetailModal : Modal
{
    private protected HomeBaseServerRepository _repository = null!;
    private protected HomeBaseBuilding _homeBaseObject = null!;
    private protected CityElement _cityElement = new();
    private protected CityElementMetaData? _cityElementMeta;
    private protected HomeBaseObjectUpgrade? _currentUpgrade;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Rozaru.Player.Get() is not { } player) return;
        player.InventoryChangedEvent += OnChanged;
        player.HomeBaseChangedEvent += OnChanged;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player)
        {
            player.InventoryChangedEvent -= OnChanged;
            player.HomeBaseChangedEvent -= OnChanged;
        }
        base.OnDestroyed();
    }

    public virtual void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        (_repository, _homeBaseObject) = (repository, homeBaseObject);
        UpdateAfterSnapshotRefresh();
        _stage.Show(homeBaseObject.Config, _cityElement.UpgradeLevel, _cityElement.State == CityElementState.Producing);
        UpdateBuildingText();
        UpdateLevelText();
        UpdateLevelUpModalButton();
    }

    protected override void Update()
    {
        base.Update();
        Appear();
        Fit();
    }

    private void OnChanged() { if (_homeBaseObject.Exists() && !IsClosing) Refresh(); }

    /// Time goes on while it is open, and in a dialog above goods may be bought, or a level gained.
    private protected virtual void Refresh()
    {
        UpdateAfterSnapshotRefresh();
        _stage.IsWorking = _cityElement.State == CityElementState.Producing;
        UpdateLevelUpModalButton();
    }

    protected HomeBaseObjectUpgrade? GetUpgradeConfig(int level) => _homeBaseObject.Config?.Upgrades.ElementAtOrDefault(level);
    protected HomeBaseObjectUpgrade? NextUpgrade => GetUpgradeConfig(_cityElement.UpgradeLevel + 1);

    protected void UpdateAfterSnapshotRefresh()
    {
        _cityElement = _repository.GetCityElement(_homeBaseObject) ?? _cityElement;
        _cityElementMeta = _repository.GetCityElementMeta(_homeBaseObject);
        _currentUpgrade = GetUpgradeConfig(_cityElement.UpgradeLevel);
        if (_currentUpgrade is null) Log.GameData?.Warning($"Missing upgrades in home base object {_homeBaseObject.ObjectId}");
    }

    protected virtual void UpdateBuildingText() => _buildingName.SetLocalizationReference(LocalizedKey.FromTextRef(_homeBaseObject.Config?.Name));

    protected virtual void UpdateLevelText() =>
        _levelText.SetLocalizationReference(LocalizationEntries.UI_LEVEL_X_FROM, _cityElement.UpgradeLevel + 1, _homeBaseObject.Config?.Upgrades.Count ?? 1);

    protected virtual void UpdateLevelUpModalButton()
    {
        var next = NextUpgrade;
        _levelUpButton.Transform.Parent!.Object.ActiveSelf = next?.CostAndTime is not null;
        if (next is null) return;
        _levelUpButton.SetDimmed(_cityElementMeta?.CanLevelUp != true);
        _levelUpButton.OnClick.RemoveAllListeners();
        _levelUpButton.OnClick.AddListener(() =>
        {
            if (_cityElementMeta?.CanLevelUp == true)
            {
                var upgrade = UpgradeBuildingModal.Open();
                upgrade.OnUpgradeStarted = Close;
                upgrade.Setup(_repository, _homeBaseObject, next);
            }
            else if (FirstToDo(next) is { } first) TolvenarkFloatingTextManager.ShowToastText("requirement", first);
        });
    }

    /// What the player still has to do for it; if the backend names none, the first of all.
    private LocalizedKey? FirstToDo(HomeBaseObjectUpgrade next)
    {
        var open = next.RequirementIds.Where(id => _cityElementMeta?.LevelUpRequirementsProgress.GetValueOrDefault(id)?.Fulfilled != true).ToList();
        return LocalizationGlobals.GetRequirementsTexts(open.Count > 0 ? open : next.RequirementIds).FirstOrDefault();
    }

    internal static List<Perk> PerksOf(HomeBaseObjectUpgrade? upgrade)
    {
        var found = new List<Perk>();
        foreach (ulong id in upgrade?.PerkAssetIds ?? Enumerable.Empty<ulong>())
            if (Rozaru.GameData.Get() is { } data && data.GetAssetRaw<Perk>(id, out var perk)) found.Add(perk);
            else Log.GameData?.Warning($"Missing perk definition asset id '{id}'");
        return found;
    }

    private protected static string TimeText(long seconds) => HomeBaseTexts.TimeOf(seconds);
}
