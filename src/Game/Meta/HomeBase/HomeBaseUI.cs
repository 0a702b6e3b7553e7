/*
 * Runs the screen layer over the city as a small state machine: idle, moving things about, a
 * building's dialog, or clearing an obstacle. Setup ties it to its HomeBase, and everything that
 * reads Repository depends on that. SwitchToState is the one place that changes the state, and it
 * decides which roots, signs, navigation and top bar layout are shown. Update refreshes the quest
 * buttons on request even while the city sleeps, but the signs only while it is awake. Dialogs
 * report back through close callbacks, which lead the state home to idle.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What lies over the city: its name, its buttons, those who have stories to tell. It makes room for dialogs, and while something is moved about.
public sealed partial class HomeBaseUI : Component
{
    private enum EHomeBaseUIState { Idle, EditMode, BuildingDetail, ObstacleClean }

    private readonly List<QuestLineNavigationButton> _questLineButtons = [];
    private HomeBase _homeBase = null!;
    private EHomeBaseUIState _currentState;
    /// <summary>
    /// Starts true so that the first Update fills the quest buttons. Later changes only raise it,
    /// so several in one frame cost a single refresh.
    /// </summary>
    private bool _pendingInventoryRefresh = true;
    /// <summary>
    /// Handed by reference to both push and pop, so it has to be the same field for the layout to
    /// be found again.
    /// </summary>
    private int _topBarTicket;

    private HomeBaseServerRepository Repository => _homeBase.Repository;

    /// As the player left it. A damaged file may hold no number.
    internal static float SavedYaw => Rozaru.SaveGame.Get()?.Load().HomeBase?.ViewportYaw is { } yaw && float.IsFinite(yaw) ? yaw : 0;

    public void Setup(HomeBase homeBase)
    {
        _homeBase = homeBase;
        _homeBase.UI = this;
        BuildLook();
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnInventoryChanged;
        // A yaw of 0 is the plain view and needs no turning.
        if (SavedYaw == 0) return;
        _homeBase.SetCameraYaw(SavedYaw, true);
        ViewportToggleGraphicUpdate(SavedYaw);
    }

    /// <summary>
    /// The top bar and the player can outlive this component, so the pushed layout and the event
    /// handler are taken back here, even when it goes in the middle of editing.
    /// </summary>
    protected override void OnDestroyed()
    {
        Rozaru.TopBar.Get()?.PopLayoutConfig(ref _topBarTicket);
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    private void OnInventoryChanged() => _pendingInventoryRefresh = true;

    /// <summary>
    /// Falling asleep gives up an open obstacle panel, and leaves the other states as they are.
    /// Waking up reads again what may have changed in the meantime.
    /// </summary>
    public void Sleep(bool sleep)
    {
        if (sleep)
        {
            OnCloseObstacleClean();
            return;
        }
        _pendingInventoryRefresh = true;
        _statsWidget.RefreshStats();
        _cityNotAvailable.ActiveSelf = Repository.GetCity() is null;
    }

    protected override void Update()
    {
        if (_pendingInventoryRefresh) UpdateQuestLineButtons();      // also before anybody looks: their pictures take a moment
        _pendingInventoryRefresh = false;
        if (_homeBase.IsSleeping) return;
        _devModeSign.ActiveSelf = Rozaru.SaveGame.Get()?.Load().Dev?.EnableHomeBaseDeveloperMapEditor == true;
        UpdateSigns();
    }

    /// <summary>
    /// Buttons are made when there are too few and never destroyed. When 3 lines shrink to 1,
    /// buttons 1 and 2 are only hidden, and serve again when lines are added.
    /// </summary>
    private void UpdateQuestLineButtons()
    {
        var lines = Rozaru.Player.Get()?.Inventory?.QuestLineProgress.Where(QuestLineNavigationButton.IsShown).ToList() ?? [];
        while (_questLineButtons.Count < lines.Count) _questLineButtons.Add(QuestLineNavigationButton.Create(_questLineButtonsRoot));
        for (int i = 0; i < _questLineButtons.Count; i++)
        {
            _questLineButtons[i].Object.ActiveSelf = i < lines.Count;
            if (i < lines.Count) _questLineButtons[i].Setup(lines[i].Id, _homeBase);
        }
    }

    public void ShowEditModeUi() => SwitchToState(EHomeBaseUIState.EditMode);
    public void FinishEditMode() => SwitchToState(EHomeBaseUIState.Idle);

    /// What to do next, while things are moved about.
    public void ShowEditHint(HomeBaseBuilding? held)
    {
        _question.SetLocalizationReference(held is not null ? LocalizationEntries.MENU_HOME_WHERE : LocalizationEntries.MENU_HOME_WHAT);
        _hint.SetLocalizationReference(held is not null ? LocalizationEntries.MENU_HOME_PULL : LocalizationEntries.MENU_HOME_TOUCH);
        _doneText.SetLocalizationReference(held is not null ? LocalizationEntries.UI_CANCEL : LocalizationEntries.UI_DONE);
        // What is new has to be bought or let go first.
        bool isBuying = held?.IsLocalObject == true;
        _doneButton.ActiveSelf = _buildMoreButton.ActiveSelf = !isBuying;
        _hintPill.AnchoredPosition = _hintPill.AnchoredPosition.WithY(isBuying ? 36 : 172);
    }

    public void ShowWhetherItFits(bool fits) =>
        _hint.SetLocalizationReference(fits ? LocalizationEntries.MENU_HOME_PULL : LocalizationEntries.MENU_HOME_NO_ROOM);

    /// Nothing dims the town behind this dialog: its buttons would look out beside that one's.
    public void GiveWay(Modal dialog)
    {
        // The group is picked once and kept by the callback below, so the one that was faded is
        // the one that comes back, even if the state has changed by the time the dialog closes.
        var buttons = (_currentState == EHomeBaseUIState.EditMode ? _editModeRoot : _idleRoot).GetOrAdd<CanvasGroup>();
        var fade = buttons.FadeTo(0, 0.2f).SetTime(TweenTime.Unscaled);
        buttons.TakesHits = false;
        MainMenuScene.Instance?.ShowNavigation(false);
        dialog.OnClosedCallback += () =>
        {
            // A fade still running would go on pulling the alpha to 0 after it was set to 1.
            fade.Kill();
            (buttons.Alpha, buttons.TakesHits) = (1, true);
            // Asks for the state at closing time, not at opening: while things are moved about the
            // navigation stays hidden.
            MainMenuScene.Instance?.ShowNavigation(_currentState != EHomeBaseUIState.EditMode);
        };
    }

    private void SwitchToState(EHomeBaseUIState state)
    {
        // Without this, entering the edit mode twice would push a second layout onto the top bar
        // with the same ticket.
        if (state == _currentState) return;
        _currentState = state;
        bool isEditing = state == EHomeBaseUIState.EditMode;
        _idleRoot.ActiveSelf = state == EHomeBaseUIState.Idle;
        _editModeRoot.ActiveSelf = isEditing;
        _screenVignette.ActiveSelf = state == EHomeBaseUIState.ObstacleClean;
        // Both panels go dark on every change of state, so whoever wants one has to set it up
        // after the switch.
        _obstacleCleanUi.Object.ActiveSelf = _obstacleBattleUi.Object.ActiveSelf = false;
        // The signs belong to the idle view alone; under a dialog or while editing they would be
        // in the way.
        RootObjectsUi.Object.ActiveSelf = state == EHomeBaseUIState.Idle;
        // A city that is moved about needs all of the window.
        MainMenuScene.Instance?.ShowNavigation(!isEditing);
        if (isEditing) Rozaru.TopBar.Get()?.PushLayoutConfig(false, null, ref _topBarTicket);
        else Rozaru.TopBar.Get()?.PopLayoutConfig(ref _topBarTicket);
    }

    /// The dialog that fits its kind. The clan's hall opens the clan's page over the town instead.
    public bool ShowBuildingDetailUi(HomeBaseBuilding building)
    {
        // False tells the caller that no building dialog was opened. The state stays as it was,
        // whether or not the menu let the player through to the clan's page.
        if (building.Config?.Type == HomeBaseObjectType.Clan)
        {
            if (MainMenuScene.Instance is { } menu && menu.CanGoToPanelWithToastText(MenuPanel.Clan)) menu.PushStack(MenuPanel.Clan);
            return false;
        }
        // A kind without a dialog of its own, or a building with no Config, gets the plain info
        // dialog.
        BuildingDetailModal modal = building.Config?.Type switch
        {
            HomeBaseObjectType.Base or HomeBaseObjectType.Ruins => BaseBuildingDetailModal.Open(),
            HomeBaseObjectType.Mine => MineBuildingDetailModal.Open(),
            HomeBaseObjectType.Factory => FactoryBuildingDetailModal.Open(),
            HomeBaseObjectType.OrderBoard => RequestBoardBuildingDetailModal.Open(),
            HomeBaseObjectType.Passive => PassiveBuildingDetailModal.Open(),
            _ => HomeBaseObjectInfoModal.Open(),
        };
        modal.OnClosedCallback += OnCloseBuildingDetailCallback;
        modal.Setup(Repository, building);
        SwitchToState(EHomeBaseUIState.BuildingDetail);
        return true;
    }

    /// Over the land, which stays where it is.
    public void ShowObstacleCleanUi(HomeBaseBuilding building)
    {
        // Has to come before either Setup, because the switch hides both obstacle panels.
        SwitchToState(EHomeBaseUIState.ObstacleClean);
        if (Repository.HasBattleUpgradeRequirement(building)) _obstacleBattleUi.Setup(Repository, building);
        else _obstacleCleanUi.Setup(Repository, building, OnCloseObstacleCleanCallback);
    }

    /// False: there was nothing to close.
    public bool OnCloseObstacleClean()
    {
        // Lets anyone call this without asking for the state first, as Sleep does; an edit in
        // progress is not disturbed.
        if (_currentState != EHomeBaseUIState.ObstacleClean) return false;
        _homeBase.OnBuildingInfoClose(resetCameraFocus: false);
        SwitchToState(EHomeBaseUIState.Idle);
        return true;
    }

    private void OnCloseObstacleCleanCallback() => OnCloseObstacleClean();

    private void OnCloseBuildingDetailCallback()
    {
        // The dialog may close after this component was destroyed, and then there is nothing left
        // to reset.
        if (!this.Exists()) return;
        _homeBase.OnBuildingInfoClose(resetCameraFocus: true);
        // If something else has already changed the state, to editing for example, closing the
        // dialog must not throw it back to idle.
        if (_currentState == EHomeBaseUIState.BuildingDetail) SwitchToState(EHomeBaseUIState.Idle);
    }

    /// <summary>
    /// Flips between 0 and HomeBase.TurnedYaw and saves the choice, so that Setup finds it next
    /// time. A saved yaw that is no finite number counts as 0 and so flips to TurnedYaw. Without a
    /// save service the view doesn't turn at all.
    /// </summary>
    private void OnToggleViewpointButtonClick()
    {
        if (Rozaru.SaveGame.Get() is not { } service) return;
        var saved = service.Load().HomeBase ??= new();
        saved.ViewportYaw = SavedYaw == 0 ? HomeBase.TurnedYaw : 0;
        service.Save();
        _homeBase.SetCameraYaw(saved.ViewportYaw, false);
        ViewportToggleGraphicUpdate(saved.ViewportYaw);
    }

    private void OnGameCurrencyStorageButtonClick()
    {
        // The pattern covers three cases at once: no city, no storage uid and a uid of 0 all leave
        // the button without effect.
        if (Repository.GetCity() is { GameCurrencyStorageUid: > 0 } city) GameCurrencyStorageModal.Open(city.GameCurrencyStorageUid);
    }
}
