/*
 * Ties the battle's interface together: it exposes the authored widgets, wires the settings and
 * speed buttons, and holds the templates and parents from which other widgets are made. The
 * authored widgets exist from the start and are reached directly, while those of the Element kinds
 * go through _elements and are made on first use. The fade's overlay and interpolator are also
 * kept here, for BeginFade and UpdateFadeOverlay to share.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

namespace Game.Client;

/// The root of the battle's interface: has what is always there, and makes the rest when it is first asked for.
public sealed partial class LevelUiMaster : Component
{
    // What is always there
    [Authored] private SmartButton _settingsButton = null!;
    [Authored] private StateButtonSpeed _gameSpeedButton = null!;
    [Authored] private ScalingButton _skipTutorialButton = null!;
    [Authored] private FogOfWarUi _fogOfWarUi = null!;
    [Authored] private PlacementRpgLayout _placementLayout = null!;
    /// <summary>
    /// Not one of the Element kinds, so SetVisible does not reach it; it is switched by the two
    /// methods for staged fights.
    /// </summary>
    [Authored] private StagedFightUi _stagedFightUi = null!;
    [Authored] private UiRect _cameraArea = null!;

    // Elements
    [Authored] private UiRect _fullScreenParent = null!, _safeAreaParent = null!;
    /// <summary>
    /// Most of these serve one Element kind each. The player info template is the exception, as it
    /// is instantiated directly for a player.
    /// </summary>
    [Authored]
    private Template _encounterUiTemplate = null!, _castleConquestUiTemplate = null!, _raceModeUiTemplate = null!, _levelTimerUi = null!,
        _inGamePlayerInfoTemplate = null!, _interactionAreas = null!,
        _raceIntroPlayerUiTemplate = null!, _levelInfoPanelTemplate = null!, _playbackSpeedButtonTemplate = null!, _speechBubble = null!,
        _connectionQuality = null!,
        _placementRpgLives = null!, _boostSelect = null!, _gameplayFadeOverlay = null!, _slingshotUiTemplate = null!, _autoPlayUiTemplate = null!,
        _roomHealthBarUi = null!,
        _teamSelectorUi = null!;
    /// <summary>
    /// An entry appears with the first request for a kind, whether to get a widget or to set its
    /// visibility.
    /// </summary>
    private readonly Dictionary<Element, ElementEntry> _elements = [];

    // Fade
    [Authored] private Image _fadeOverlay = null!;
    private readonly TimedInterpolator _fadeInterpolator = new();

    public SceneObject StagedFightUiGo => _stagedFightUi.Object;
    public SceneObject? SettingsButtonGo => _settingsButton.ScaledRoot;
    public StateButtonSpeed GameSpeedButton => _gameSpeedButton;
    public ScalingButton SkipTutorialButton => _skipTutorialButton;
    public FogOfWarUi FogOfWarUi => _fogOfWarUi;

    /// The part of the screen that the room fills.
    public UiRect CameraArea => _cameraArea;

    public PlacementRpgLayout PlacementLayout => _placementLayout;

    protected override void OnCreated()
    {
        // The scene is looked up at the click, not now, so the listener holds on to no scene.
        // Without a current one the click does nothing.
        _settingsButton.OnClick.AddListener(static () => ClientLevelScene.FindCurrentClientScene()?.OnPauseButton());
        // Each state ties a speed to its sprite and its label, so the three must be changed
        // together.
        _gameSpeedButton.SetStates(
        [
            new() { index = GameSpeedMode.Speed1X, spriteIndex = 0, text = LocalizationGlobals.General("raw:1x") },
            new() { index = GameSpeedMode.Speed2X, spriteIndex = 1, text = LocalizationGlobals.General("raw:2x") },
        ]);
    }

    public StagedFightUi EnableStagedFightUi() => ShowStagedFight(true);
    public StagedFightUi DisableStagedFightUi() => ShowStagedFight(false);

    /// <summary>
    /// Returns the widget in both cases, so a caller can go on to fill it in the same expression.
    /// </summary>
    private StagedFightUi ShowStagedFight(bool isShown)
    {
        _stagedFightUi.Object.ActiveSelf = isShown;
        return _stagedFightUi;
    }

    /// <summary>
    /// The first call also makes the bubble, through the property.
    /// </summary>
    public void DisplaySpeechBubble(string text, float duration, CharacterGo speaker) => CharacterSpeechBubble?.Display(text, duration, speaker);

    /// <summary>
    /// Each call makes another widget under the anchor and does not record it in _elements. Calling
    /// twice for one player gives two, and hiding an element leaves them alone.
    /// </summary>
    public void AddInGamePlayerInfo(PlayerGo player, Transform anchor) => _inGamePlayerInfoTemplate.Instantiate<InGamePlayerInfo>(anchor).AssignPlayer(player);
}
