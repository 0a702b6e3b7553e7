/*
 * Declares the state that the rest of the class works on: the deck and mana, the displayed
 * identity, mirrored drags, the tutorial and the bot helpers. Fields marked null! are filled by
 * OnNetworkSetup and mustn't be read before it. Some data has one side only: the inventory getter
 * asserts the server, and Autoplay is created just on clients. Most optional parts are nullable,
 * and the step and frame code skips them when they are absent.
 */
using Game.Client;
using Proto;
using Proto.Config;
using Proto.Level.Battle;
using Proto.Orrish;
using Proto.Player;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// One participant of a battle: the player here, one far away, or a bot. Every client has a copy of everybody.
public sealed partial class PlayerGo : NetworkBehaviour, ITickable
{
    public enum DragState { Normal, InvalidTargetingOrCost, InvalidPos }

    /// <summary>
    /// Enforced in Tick, not by the ManaCharge setter, so a higher value can stand until the next
    /// step.
    /// </summary>
    public const float MANA_CHARGE_MAX = 10;
    /// <summary>
    /// Also the border in the bots' spell choices: places 0 to 2 are the hand, and place 5 is entry
    /// 2 of the spells brought along.
    /// </summary>
    public const int SPELL_SLOTS = 3;

    /// <summary>
    /// Sender and receiver tell commands apart by these numbers alone, so each must stay unique and
    /// mean the same on both sides. 8 and 13 are not taken here.
    /// </summary>
    public const int CmdSpecialAbility = 3, CmdCancelSquadAttack = 4, CmdSquadAttack = 5, CmdCastSpell = 6, CmdSpecialTargetAbility = 7,
        CmdSpecialAbilityCone = 9,
        CmdReviveHero = 10, CmdConcedeDefeat = 11, CmdRecallSquad = 12, CmdKillCharacter = 14, CmdStopTutorialStep = 15,
        CmdSpellCardDragStart = 16, CmdSpellCardDragMove = 17, CmdSpellCardDragEnd = 18,
        CmdHeroAbilityDragStart = 19, CmdHeroAbilityDragMove = 20, CmdHeroAbilityDragEnd = 21,
        CmdShowEmoteIcon = 22, CmdSetAutoPlayMode = 23, CmdInactivityForfeit = 24, CmdSetGamePlaySpeedMode = 25,
        CmdInteractivePhaseStart = 26, CmdInteractivePhaseEnd = 27, CmdDragHero = 28, CmdSelectBoost = 29, CmdCastPlayerSpell = 30,
        CmdPickUpHero = 31, CmdSlingshotHero = 32, CmdDeductCurrency = 33, CmdBattleTouchEvent = 34, CmdTeamSelectionPhaseStart = 35,
        CmdTeamSelectionPhaseEnd = 36, CmdReportAssetLoadingComplete = 37, CmdSetLoadout = 38;

    // Configuration, on the server
    private Inventory? _inventory;
    private AppConfiguration.Types.Game? _appGameConfiguration;
    private AppConfiguration.Types.Game.Types.FogOfWar? _fogOfWarConfig;

    // What belongs to the player
    private LevelGo? _levelGo;
    private CharacterControlGroup _controlledCharacters = new();
    private CameraOperatorGo? _cameraOperator;
    /// <summary>
    /// The initial loadout is the fallback that EnsureLoadoutIsSet uses while the other is null.
    /// </summary>
    private Loadout? _initialLoadout, _loadout;
    /// <summary>
    /// What RemoveTempPassives has to take back; it may hold the same passive more than once.
    /// </summary>
    private readonly List<PassiveDef> _assignedPassives = [];

    // Mana and the spells that it pays for: an empty slot only ever trails the filled ones
    private float _manaCharge, _manaChargeModifier = 1;
    /// <summary>
    /// The ids as first given, in their order before the shuffle.
    /// </summary>
    private List<SpellTypeId>? _initialSpells;
    private Queue<NewSpellAsset> _spellQueue = [];
    private readonly NewSpellAsset?[] _assignedSpells = new NewSpellAsset?[SPELL_SLOTS];
    /// <summary>
    /// Belongs to neither hand nor queue, so code that walks the whole deck must visit all three.
    /// </summary>
    private NewSpellAsset? _nextSpell;
    private bool _assignedSpellsChanged;

    // Who it is, as others read it
    private string _displayName = "Not set", _displayLocName = "", _displayClanName = "", _displayClanBanner = "";
    /// <summary>
    /// Stays at -1 until a level is set.
    /// </summary>
    private int _displayLevel = -1;
    private bool _hideClan;
    private PlayerIconEnum _playerIconId;
    private PlayerIconFrameEnum _playerFrameIconId;

    // A drag that others watch
    private SpellTypeId _syncDraggingSpellId;
    /// <summary>
    /// Zero means no ability drag. When the spell id is zero too, UpdateMirroredDrags has nothing
    /// to move.
    /// </summary>
    private CharacterTypeId _syncDraggingHeroSpecialId;
    private bool _syncDraggingHeroSpecialValidAim, _syncDraggingHeroSpecialIsVisible, _syncDraggingSpellCostMet, _syncDraggingSpellFlipY,
        _syncDraggingSpellIsVisible;
    /// <summary>
    /// The render position chases the target position a little each frame, which smooths the gaps
    /// between drag commands.
    /// </summary>
    private Vector2 _syncDraggingSpellRenderPos, _syncDraggingSpellTargetPos;
    private float _syncDragSpellSendCmdTimeout, _syncDragAbilitySendCmdTimeout;         // seconds

    // The run and the tutorial
    private GameSpeedMode _gameSpeedMode;
    /// <summary>
    /// _hasStarted holds back Tick until the first frame has passed;
    /// _hasReportedAssetLoadingComplete keeps the loading report from being sent twice.
    /// </summary>
    private bool _heroesAlwaysRun, _hasStarted, _executedInactivityForfeit, _hasReportedAssetLoadingComplete;
    private TutorialState _tutorial = null!;
    /// <summary>
    /// Set by lifting, moving or putting down during placement, and made invalid by a cancel.
    /// </summary>
    private SyncedObjectId _lastPlacementPickedUpHero;
    /// <summary>
    /// The placement state that the server saw last, compared in each step to notice a change.
    /// </summary>
    private IPlacementStateHandler.State _prevState;

    // Bots
    private BotData? _botData;
    private BotActionPicker? _botActionPicker;
    private BotActionRunner? _botActionRunner;
    private BotSlingshot? _botSlingshot;
    private BotEmoter? _botEmoter;
    private BotCalibration? _botCalibration;
    private string _botTemplateId = "";

    // What the user does
    private readonly UserActivityCounter _userActivityCounter = new();
    private UserActivityTimer? _userActivityTimer;
    private CharacterPlacementStates _characterPlacementStates = null!;
    private InactivityForfeitTrigger? _inactivityForfeit;

    [NotAuthored] public MatchServer.StartArgs.Types.Player? StartArgs { get; set; }
    [NotAuthored] public bool IsBot { get; set; }
    [NotAuthored] public BotGameplayPersonalityTemplates.Types.TemplateRefDef? BotTemplate { get; set; }
    [NotAuthored] public TeamId Team { get; set; } = TeamId.Enemies;
    [NotAuthored] public int MainPathfinderIsland { get; set; } = -1;
    [NotAuthored] public Rect ClientsLastVisibleCameraRect { get; set; }
    /// <summary>
    /// Refreshed each frame on the server, and 0 there while no recorder exists.
    /// </summary>
    [NotAuthored] public float TotalDamageDealt { get; private set; }

    [NotAuthored] public PlayerSpells PlayerSpells { get; private set; } = null!;
    [NotAuthored] public Pickups Pickups { get; private set; } = null!;
    [NotAuthored] public Slingshot Slingshot { get; private set; } = null!;
    [NotAuthored] public AutoplayComponent? Autoplay { get; private set; }
    [NotAuthored] public PlayerVirtualInventoryComponent VirtualInventory { get; private set; } = null!;
    public CharacterPlacementStates CharacterPlacementStates => _characterPlacementStates;

    public LevelGo? LevelGo => _levelGo;
    /// <summary>
    /// Null in every other game mode, which is how Tick knows to skip the placement phases.
    /// </summary>
    public GameModePlacementRpg? PlacementRpg => _levelGo?.GameMode as GameModePlacementRpg;
    public ClientLevelScene? ClientLevelScene => LevelScene as ClientLevelScene;
    public CharacterControlGroup ControlledCharacters => _controlledCharacters;
    public CameraOperatorGo? CameraOperator => _cameraOperator;
    public TutorialState Tutorial => _tutorial;

    /// <summary>
    /// Empty without start arguments, so an empty key doesn't identify anybody.
    /// </summary>
    public string PlayerKey => StartArgs?.PlayerId ?? "";
    public bool Developer => StartArgs?.Developer ?? false;
    public bool WasUserActive => _userActivityCounter.WasUserActive();
    public UserActivityTimer? UserActivityTimer => _userActivityTimer;
    public bool ExecutedInactivityForfeit => _executedInactivityForfeit;
    public GameSpeedMode CurrentGameSpeedMode => _gameSpeedMode;
    public bool HeroesAlwaysRun => _heroesAlwaysRun;
    public AppConfiguration.Types.Game.Types.FogOfWar? FogOfWarConfiguration => _fogOfWarConfig;
    /// <summary>
    /// A missing configuration counts as fog switched off.
    /// </summary>
    public bool FowIsEnabled => _fogOfWarConfig is { Enabled: true };

    public Inventory? Inventory
    {
        get
        {
            AssertIsServer();
            return _inventory;
        }
    }

    /// <summary>
    /// Like the other bot helpers below, null until one is made, so callers need a null check.
    /// </summary>
    public BotActionPicker? BotActionPicker => _botActionPicker;
    public BotActionRunner? BotActionRunner => _botActionRunner;
    public BotEmoter? BotEmoter => _botEmoter;
    public BotCalibration? BotCalibration => _botCalibration;
}
