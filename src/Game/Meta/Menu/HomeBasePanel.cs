using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.Player.PlayerHomeBase;
using static Proto.Player.PlayerHomeBase.CityElementState;

namespace Game.Meta;

/// The page of the player's own town. It wakes the city when it comes into sight, and puts it to sleep when it leaves.
public sealed class HomeBasePanel : MainMenuPanelBase
{
    private readonly List<AssetHandle<Engine.Figures.Figure>> _figures = [];
    private HomeBase _homeBaseController = null!;
    private HomeBaseUI _ui = null!;
    private HomeBasePanelBookMark? _bookmark;

    public override MenuPanel TutorialPanelId => MenuPanel.HomeBase;

    private HomeBaseServerRepository Repository => _homeBaseController.Repository;

    protected override void OnCreated()
    {
        base.OnCreated();
        _homeBaseController = Rect.AddRect("Town").Fill().Object.Add<HomeBase>();
        _ui = Rect.AddRect("Screen").Fill().Object.Add<HomeBaseUI>();
        _ui.Setup(_homeBaseController);
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        _bookmark = bookmark as HomeBasePanelBookMark;
        if (IsVisible) ReturnToBookmark();      // whoever comes back from a battle sees the page before it is ready
        // Loaded in the background, while the player is elsewhere.
        foreach (string model in Repository.LoadCity().Select(HomeBaseBuilding.ModelOf).Distinct())
        {
            var figure = Engine.Assets.Load<Engine.Figures.Figure>(model);
            figure.Completed += _ => { if (figure.Result is { } loaded) Engine.Figures.LivePicture.Measure(loaded); };
            _figures.Add(figure);
        }
    }

    public override MainMenuSubPanelBookmark StoreBookmark() =>
        new HomeBasePanelBookMark { ElementUid = _homeBaseController.LastInteractedObject?.Uid ?? uint.MaxValue };

    /// Whoever is led here wants something of the city at once.
    public override void OnEnter()
    {
        base.OnEnter();
        LandWings.Enter(LandWings.Town);
        if (IsRunning) _homeBaseController.Sleep(false);      // not yet while the menu is built: it comes into sight soon
    }

    public override void OnVisibilityChanged(bool isVisible)
    {
        base.OnVisibilityChanged(isVisible);
        _homeBaseController.Sleep(!isVisible);
        _ui.Sleep(!isVisible);
        if (isVisible) ReturnToBookmark();
    }

    private void ReturnToBookmark()
    {
        if (_bookmark is { } bookmark && Repository.GetCityElement(bookmark.ElementUid) is { } element) _homeBaseController.FocusOnCityElement(element, true);
        _bookmark = null;
    }

    public override bool TakeBack()
    {
        if (_ui.OnCloseObstacleClean()) return true;
        if (!_homeBaseController.IsInEditMode) return false;
        _homeBaseController.OnFinishEditMode();
        return true;
    }

    /// What time has done to the city is known to the backend only, which has said when to ask.
    protected override void Update()
    {
        if (IsVisible && !Repository.IsAsking) Rozaru.Player.Get()?.CheckScheduledSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData);
    }

    private static bool IsUnlocked => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(Proto.GameData.Features.FeatureId.HomeBase) == true;

    public override int GetBadgeNewCount() => IsUnlocked ? base.GetBadgeNewCount() : 0;
    public override int GetBadgeInfoCount() => IsUnlocked ? base.GetBadgeInfoCount() + _homeBaseController.CalculateBadgeCount() : 0;

    public override void SetupUsingQuestMetaData(QuestDefinition quest)
    {
        base.SetupUsingQuestMetaData(quest);
        ulong id = quest.MetaData?.HomeBaseObjectId ?? 0;
        switch (quest.Type)
        {
            case QuestType.BuildingBuild or QuestType.BuildingHold:
                TryToBuild(id, quest.Target);
                break;
            case QuestType.TradeCurrencySpent or QuestType.TradeCompleted:
                ulong board = Repository.GetAvailableObjectsToBuild()
                    .FirstOrDefault(entry =>
                        HomeBaseServerRepository.GetHomeBaseObjectConfig(entry.ObjectId)?.Type == HomeBaseObjectType.OrderBoard)?.ObjectId ?? 0;
                TryToSelectCityElementWithFallbacks(board, Repository.GetFirstElementByType(HomeBaseObjectType.OrderBoard));
                break;
            case QuestType.ObstacleClear:
                _homeBaseController.SelectCityElement(Repository.GetFirstClearableElement());
                break;
            case QuestType.BuildingReachLevel:
                TryToSelectCityElementWithFallbacks(id, Repository.GetFirstElementByEnumId(id));
                break;
            case QuestType.SpecificObstacleClear:
                _homeBaseController.SelectCityElement(Repository.GetFirstElementByEnumId(id));
                break;
            case QuestType.CollectRewardFromBuilding:
                if ((id == 0 ? Repository.GetFirstElementWithCurrencyInStorage() : Repository.GetFirstElementByEnumId(id)) is { } element)
                    _homeBaseController.FocusOnCityElement(element, false);
                else if (id != 0
                    || Repository.GetFirstElementByType(HomeBaseObjectType.Factory) is null
                        && Repository.GetFirstElementByType(HomeBaseObjectType.Mine) is null)
                    _homeBaseController.OpenAddBuilding(id);
                break;
        }
    }

    public void TryToSelectCityElementWithFallbacks(ulong enumId, CityElement? element)
    {
        if (element is not null)
        {
            if (!_homeBaseController.SelectCityElement(element)) _homeBaseController.FocusOnCityElement(element, false);
        }
        else if (enumId != 0) _homeBaseController.OpenAddBuilding(enumId);
    }

    private void TryToBuild(ulong enumId, int targetCount)
    {
        var owned = Repository.GetElementsByEnumId(enumId);
        if (owned.Count >= targetCount)
        {
            if ((owned.Find(element => element.State == ConstructionReady) ?? owned.Find(element => element.State == Constructing)) is { } site)
                _homeBaseController.FocusOnCityElement(site, false);
        }
        else if (owned.Count > 0 && HomeBaseServerRepository.GetHomeBaseObjectConfig(enumId)?.CanAddMultiple == true)
        {
            _homeBaseController.FocusOnCityElement(owned[0], false);
            _homeBaseController.EditCityElement(owned[0], true);
        }
        else if (Repository.GetRuinsElementsByReplacementEnumId(enumId) is [var ruins, ..])
        {
            if (ruins.State.IsUnderConstruction() || ruins.State.IsInReadyToOpenState()) _homeBaseController.FocusOnCityElement(ruins, false);
            else _homeBaseController.SelectCityElement(ruins);
        }
        else _homeBaseController.OpenAddBuilding(enumId);
    }
}

/// Where the player was in the city.
public sealed class HomeBasePanelBookMark : MainMenuSubPanelBookmark
{
    public uint ElementUid { get; init; }
}
