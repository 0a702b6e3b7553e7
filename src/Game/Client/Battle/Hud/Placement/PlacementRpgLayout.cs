/*
 * Runs the player's controls in a room from two entry points: Update looks after the mana counter,
 * the death flash and the dimming of the lower part, while UpdateUi reads the finger and passes it
 * to the code for heroes and spells. SetState changes _currentState and refreshes the buttons,
 * portraits, spells and heroes that depend on it. The player has to be assigned before UpdateUi
 * handles touches, since much of that code takes _assignedPlayer for granted, and SetCanvasInfo
 * gives the conversion from screen to room that FingerInRoom uses.
 */
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Client;

/// What a player acts on a run with: places, lifts and flings heroes, and casts spells. The run says what it is the time for.
public sealed partial class PlacementRpgLayout : Component
{
    private enum State { NotSet, Idle, SelectingBoosts, PlacingPortraits, ReadyToStart, Battling }

    [Authored] private ButtonBase _startButton = null!;
    [Authored] private PlacementPortrait _portraitTemplate = null!;
    [Authored] private UiRect _spellsRoot = null!, _slingshotToStartHintRoot = null!;
    [Authored] private PlayerSpellUi _spellTemplate = null!;
    [Authored] private List<UiRect> _mapClickAreas = [];
    [Authored] private CanvasGroup _deathOverlay = null!, _lowerPart = null!;
    [Authored] private ScalingButton _switchTeamButton = null!;
    [Authored] private UIGameCurrency _manaCounter = null!;
    [Authored] private SceneObject _letGoHint = null!;      // while a spell is dragged

    private const float FadeSpeed = 6, FadedAlpha = 0.08f;      // a second

    // Given by the scene and the run
    private PlayerGo? _assignedPlayer;
    private GameplayConfig? _gameplayConfig;
    private RoomLayout? _roomLayout;
    private LevelUiMaster? _levelUi;
    private GridOverlayBase? _gridOverlay;
    /// <summary>
    /// Until SetCanvasInfo is called, a point of the screen is taken for a point of the room as it
    /// is.
    /// </summary>
    private Func<Vector2, Vector2> _screenToRootPointConverter = static point => point;

    private readonly Finger _finger = new();
    private State _currentState;
    private bool _placementUiRefreshRequested, _uiVisibilityRefreshRequested, _hasPressedStart, _isManaCounterSetUp;
    private int _currentManaAmount;
    private float _deathFlashTimer = -1;      // below 0: no flash

    // Heroes
    private readonly List<PlacementPortrait> _portraits = [];
    private bool _haveHeroesBeenSetup;
    private SyncedObjectId _dragHeroSid;      // also after the drop, until the next cancel
    private RectInt _landing;                 // cells marked under the held hero
    private CharacterGo? _touchedHero;        // lifted when the finger moves, or else the target of a spell
    private Vector2 _touchStart;
    private bool _isTap;                      // beside the interface, and has not moved

    // Spells
    private readonly List<PlayerSpellUi> _spells = [];
    private bool _haveSpellsBeenSetup;
    /// <summary>
    /// -1 stands for no spell, here and in the two indexes below; check for it before indexing
    /// PlayerSpells.
    /// </summary>
    private int _selectedSpellIndex = -1;
    private int _touchedSpell = -1;           // under a finger that may still tap or drag
    private int _draggedSpell = -1;
    private bool _wasSpellChosen;             // before it was touched
    /// <summary>
    /// Grows only while spells are allowed; a touched card that answers, a tap on the room with a
    /// spell chosen, or a drag sets it back to 0.
    /// </summary>
    private float _unscaledTimeSinceLastSpellInteraction;
    private double _cardsAnswerFrom;          // seconds

    // Grid
    private readonly List<uint> _zoneOverlays = [], _blockerOverlays = [];

    public UIGameCurrency ManaCounter => _manaCounter;

    /// What still flies to the counter is missing.
    public int ShownMana => _levelUi?.PlacementRpgUi?.GetShownLootAmount(InventoryExtension.GameCurrencyEnumIdMana) ?? 0;

    /// <summary>
    /// Concerns placement only: PickUp leaves the id alone when a hero is lifted in battle.
    /// </summary>
    public bool IsDraggingHero => _dragHeroSid != SyncedObjectId.Invalid;
    public float UnscaledTimeSinceLastSpellInteraction => _unscaledTimeSinceLastSpellInteraction;

    public void SetCanvasInfo(Func<Vector2, Vector2> screenToRootPointConverter, LevelUiMaster? levelUi, GridOverlayBase? gridOverlay, Canvas canvas) =>
        (_screenToRootPointConverter, _levelUi, _gridOverlay) = (screenToRootPointConverter, levelUi, gridOverlay);

    public void AssignPlayer(PlayerGo player) => _assignedPlayer = player;
    public void SetGameplayConfig(GameplayConfig gameplayConfig) => _gameplayConfig = gameplayConfig;
    public void SetRoomLayout(RoomLayout? roomLayout) => _roomLayout = roomLayout;

    protected override void OnCreated()
    {
        MakePortraits();
        _startButton.OnClick.RemoveAllListeners();
        _startButton.OnClick.AddListener(OnPressStart);
        _switchTeamButton.OnClick.RemoveAllListeners();
        _switchTeamButton.OnClick.AddListener(OnPressSwitchTeam);
        _spellsRoot.Parent!.Object.ActiveSelf =
            _manaCounter.Object.ActiveSelf = _startButton.Object.ActiveSelf = _slingshotToStartHintRoot.Object.ActiveSelf =
            _switchTeamButton.Object.ActiveSelf = _deathOverlay.Object.ActiveSelf = false;
    }

    /// The counter has to be awake for it.
    private void SetUpManaCounter()
    {
        var mana = InventoryExtension.GameCurrencyEnumIdMana;
        // Update comes here each time until both the counter and the config are ready; after that
        // the flag ends it.
        if (_isManaCounterSetUp || !_manaCounter.IsRunning || Rozaru.TopBar.Get()?.GetDefaultCurrencyConfig(mana) is not { } config) return;
        _isManaCounterSetUp = true;
        _manaCounter.Setup(mana, config, UIGameCurrency.ValueSource.ManualControl);
        _manaCounter.SetManualValue(_currentManaAmount, 0, false);
    }

    protected override void Update()
    {
        if (_assignedPlayer is null) return;
        SetUpManaCounter();
        // Runs right after the set-up, so the amount that the counter begins with gives way to the
        // shown one in the same frame.
        if (ShownMana != _currentManaAmount && _isManaCounterSetUp) _manaCounter.SetManualValue(_currentManaAmount = ShownMana, 0, false);
        FadeDeathFlash();
        FitSpells();
        bool isFlinging = _assignedPlayer.Pickups.SlingshotIsBeingLoaded()
            || ClientLevelScene.FindCurrentClientScene()?.Slingshot?.CurrentState == LevelSlingshot.State.Firing || BattleLessons.Shown == BattleLesson.Fling;
        // Unscaled, so that the cards also fade while time is stopped. From 1 to 0.08 takes 0.92 /
        // 6, about 0.15 s, and on the way, below 0.5, DoCardsAnswer turns false.
        _lowerPart.Alpha = Maths.MoveTowards(_lowerPart.Alpha, isFlinging ? FadedAlpha : 1, FadeSpeed * Clock.UnscaledDelta);
    }

    /// Once a frame, with what the player may do now.
    public void UpdateUi(bool allowPlacement, bool selectingBoosts, bool allowSpells, bool allowPickUpHeroes, bool allowTouchKillHeroes)
    {
        // Has to come first: the steps below read this frame's position and presses from it.
        _finger.Follow(Host.Input);
        if (_finger.WasPressed) _touchStart = _finger.Position;
        if (!_haveHeroesBeenSetup) SetUpHeroes();
        if (allowPlacement)
        {
            // A request made while placement isn't allowed stays until a call that allows it.
            if (_placementUiRefreshRequested)
            {
                _placementUiRefreshRequested = false;
                SetForPlacementPhase(selectingBoosts);
                // SetState does nothing when the phase is the same, yet the placements may have
                // changed, so this refresh is needed besides.
                RefreshHeroes();
            }
            UpdatePickingUpHeroes(true);
        }
        // Before the spells, so that they know of a hero lifted in this frame and the touch no
        // longer counts as a tap.
        if (allowPickUpHeroes) UpdatePickingUpInBattle(allowSpells && CanCastNow);
        if (allowSpells) UpdateSpellTriggerInteractions(_assignedPlayer!.Pickups.IsPickingUpHero);
        else DropSpell();
        if (_uiVisibilityRefreshRequested) RefreshVisibility();
        _uiVisibilityRefreshRequested = false;
        MarkLanding();
    }

    // States

    public void SetIdle() => SetState(State.Idle);
    public void SetBattling() => SetState(State.Battling);

    /// <summary>
    /// Boosts come before the placements. The comparison with true is there because the answer is
    /// null without a player, which leads to PlacingPortraits.
    /// </summary>
    private void SetForPlacementPhase(bool selectingBoosts) => SetState(
        selectingBoosts ? State.SelectingBoosts
        : _assignedPlayer?.CharacterPlacementStates.AllCharactersArePlaced() == true ? State.ReadyToStart
        : State.PlacingPortraits);

    private void SetState(State newState)
    {
        // A repeated state keeps _hasPressedStart, so a second press is still ignored; only a real
        // change clears it, and with it a touched hero and a begun tap.
        if (_currentState == newState) return;
        (_currentState, _hasPressedStart, _touchedHero, _isTap) = (newState, false, null, false);
        // Before ChooseSpellForRoom, which needs the cards and the first choice. Without a player
        // SetUpSpells leaves its flag unset, and the next change of state tries again.
        if (!_haveSpellsBeenSetup) SetUpSpells();
        if (newState == State.Battling) ChooseSpellForRoom();
        RefreshHeroes();
    }

    private void RefreshHeroes()
    {
        RefreshVisibility();
        RefreshCharacterVisibility();
        RefreshCharacterPositions();
    }

    private void RefreshVisibility()
    {
        _switchTeamButton.Object.ActiveSelf = false;
        // False without a player, which is why the next line may use _assignedPlayer unchecked.
        bool canStart = _currentState == State.ReadyToStart && _assignedPlayer?.PlacementRpg is { } run && !run.HasSelectedToStartRoom();
        bool bySlingshot = canStart && _assignedPlayer!.Slingshot.SlingshotIsUsedForRoomStart();
        _startButton.Object.ActiveSelf = canStart && !bySlingshot;
        _slingshotToStartHintRoot.Object.ActiveSelf = bySlingshot;
        RefreshPortraits();
        RefreshSpells();
    }

    public void RequestPlacementUiRefresh(string debugReason)
    {
        Log.GameMode?.Log($"Requested a placement UI refresh because '{debugReason}'");
        _placementUiRefreshRequested = true;
    }

    // Buttons

    public void OnPressStart()
    {
        // A press is dropped while placements await the server, and can be repeated afterwards; an
        // accepted one blocks others until the state changes.
        if (_hasPressedStart || _assignedPlayer is not { CharacterPlacementStates.AwaitingSyncFromServer: false } player) return;
        _hasPressedStart = true;
        _cardsAnswerFrom = Clock.UnscaledTime + Doze;
        HeroDragCancel();
        player.HandlePlacementStartButton();
    }

    public void OnPressSwitchTeam() => HeroDragCancel();

    public void OnOpenSettingsModal()
    {
        HeroDragCancel();
        DropSpell();
        // A hero lifted in battle isn't recorded in _dragHeroSid, so HeroDragCancel alone may
        // leave him in hand.
        _assignedPlayer?.Pickups.CancelPickUp();
    }

    // Death flash

    public void FlashDeathOverlay()
    {
        // Also starts a flash over that is still running.
        _deathFlashTimer = 0;
        _deathOverlay.Object.ActiveSelf = true;
        _deathOverlay.Alpha = 1;
    }

    private void FadeDeathFlash()
    {
        if (_deathFlashTimer < 0) return;
        _deathFlashTimer += Clock.Delta;
        // Stays bright at first and falls faster later: 0.75 after half a second, 0 after a whole
        // one.
        _deathOverlay.Alpha = 1 - _deathFlashTimer * _deathFlashTimer;
        if (_deathFlashTimer < 1) return;
        _deathFlashTimer = -1;
        _deathOverlay.Object.ActiveSelf = false;
    }

    // Places of the screen

    /// In pixels from below: what lies higher covers no card.
    public float LowestWorldYForTutorialMsgBox => _spellsRoot.GetWorldAABox().YMax;

    private Vector2 FingerInRoom => _screenToRootPointConverter(_finger.Position);

    /// Without areas of its own, all of the screen that no part of the interface covers.
    public bool IsScreenPointInMapArea(Vector2 screenPoint)
    {
        foreach (var area in _mapClickAreas)
            if (IsScreenPointInArea(screenPoint, area)) return true;
        // The count matters: with areas authored, a point outside them is refused even where no
        // interface lies.
        return _mapClickAreas.Count == 0 && !Interface.Current.Pointers.IsOverInterface(screenPoint);
    }

    /// <summary>
    /// The point is brought into the area's own space first, since Area is compared there.
    /// </summary>
    public static bool IsScreenPointInArea(Vector2 screenPoint, UiRect area) => area.Area.Contains((Vector2)area.PointToLocal(screenPoint));
}
