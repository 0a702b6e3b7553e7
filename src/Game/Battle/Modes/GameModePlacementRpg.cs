/*
 * Sets up a dungeon run from the battle's configuration and holds the state that its helpers
 * share. The constructor loads and checks the dungeon, applies its modifiers, then creates the
 * states, room enumerator, tracker, boosts, loot and analytics, handing this object to each. The
 * server also picks the first room and owns the records of spawned and carried-over enemies, while
 * a client gets a smoothed state timer and signposting instead. Most of the read-only properties
 * forward to the states object, and the partial Present methods are the hooks through which a
 * client shows the run.
 */
using Game.Client;
using Game.Floor;
using Proto;
using Proto.GameData.Dungeons;
using Proto.Ui;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// A run through the rooms of a dungeon: place the heroes, fight, go on. The server decides on each state; clients follow.
public sealed partial class GameModePlacementRpg : GameModeBase, IPlacementStateHandler
{
    // Seconds in a state
    private const float BOOST_VISUALS_TIME = 1, _fadeOutTime = 0.9f, _fadeInTime = 0.9f;
    private const float TimeAfterWin = 1.2f;
    private const float TimeAfterLoss = 1.1f, TimeAfterLossWithAnimation = 5.85f, TimeBeforeDefeat = 1.25f, TimeBeforeDefeatWithAnimation = 6;

    private readonly PlacementRpgStates _states;
    private readonly RoomEnumerator _roomEnumerator;
    private readonly PlacementRpgBoosts _boosts;
    private readonly PlacementRpgLoot _loot;
    private readonly DungeonRoomTracker _tracker;
    private readonly PlacementRpgAnalytics _analytics;
    private readonly DungeonWrapper _dungeonWrapper;
    private readonly Proto.GameData.GameMode.GameMode? _gameModeAsset;
    private readonly EnemyTypeResolver _enemyTypeResolver = new();

    // Only on the server
    private readonly EnemyStateCarryOverHelper? _enemyStateCarryOverHelper;
    private readonly Dictionary<EnemyLayout.Types.Entry, CharacterGo>? _enemiesSpawnedFromEntries;
    private float _reviveHealthFraction = -1;       // of the heroes at the next attempt, after a continue; negative: none
    private bool _delayBattleTransitionForBoostVisuals, _playingRoomTransitionMiniCut, _syncCurrentRoom;

    // Clients have copies
    private float _stateTimer;                      // seconds in this state
    /// <summary>
    /// The two boost flags are read together in IsSelectingBoost: an offer keeps the selection open
    /// until the second flag says that a choice was made in this room.
    /// </summary>
    private bool _hasReachedTransitionTurningPoint, _hasSelectedToStartRoom, _boostsAreOfferedInThisCycle, _boostsHaveBeenSelectedInThisRoom;
    private GameOverProperties.ReasonType _gameOverReason = GameOverProperties.ReasonType.Unknown;
    private RoomPointer _currentRoom = RoomPointer.Invalid;

    /// <summary>
    /// Stays null on the server, because the constructor creates it in the client branch alone.
    /// Code that both sides run has to check for null first.
    /// </summary>
    private readonly ReplicatedTimer? _clientStateTimer;       // a client's smooth copy of the time
    private readonly IngameUIConfig? _ingameUi;
    private readonly bool _showLifeLostAnimations;
    private bool _hasCreatedHeroes;

    public GameModePlacementRpg(LevelGo levelGo, GameplayConfig gameplayConfig, bool coop) : base(levelGo, gameplayConfig)
    {
        var data = Rozaru.GameData.Get() ?? throw new InvalidOperationException("A dungeon run needs the game's data.");
        var run = gameplayConfig.ParamsPlacementRpg ?? throw new InvalidDataException("The battle's configuration names no dungeon to run.");
        // The result of the lookup is ignored on purpose of the flow below: without an asset the
        // field stays null, and the choice of the in-game UI simply moves on to its next
        // candidate.
        data.GameModeAssets.GetRaw((RawAssetId)gameplayConfig.GameModeId, out _gameModeAsset);

        // The lookup is tested first, so IsPlayable only sees a dungeon that was found. Inside the
        // branch the dungeon can still be null, which is why the log falls back to the id in
        // hexadecimal.
        if (!data.DungeonAssets.GetWrapper((RawAssetId)run.DungeonId2, out var dungeon) || !IsPlayable(dungeon.Data))
        {
            Log.GameMode?.Error($"Unable to load dungeon {dungeon?.PrintableName ?? run.DungeonId2.ToString("X")}");
            throw new InvalidDataException($"The battle cannot start: there is no dungeon {run.DungeonId2:X} with rooms and a room layout.");
        }
        _dungeonWrapper = dungeon;
        Log.GameMode?.Log($"Starting dungeon {dungeon.PrintableName}");
        _battleRules.ApplyGameplayParams(Dungeon.GameplayModifiers, "");
        ReadScripts(data);

        // Without a configured flow the run is a single room, taken in sequence. The states and
        // the enumerator both get this same flow, so their idea of the run's length agrees.
        var flow = run.RoomFlow ?? new RoomFlowInstance { RequiredNumberOfRooms = 1, NextRoom = InstanceNextRoomSelection.InSequence };
        _states = new PlacementRpgStates(this, this, flow.RequiredNumberOfRooms);
        _roomEnumerator = new RoomEnumerator(this, flow, Dungeon);
        // Takes the enumerator as an argument, so it has to be created after it.
        _tracker = new DungeonRoomTracker(this, dungeon, _roomEnumerator);
        if (levelGo.IsServer)
        {
            // The room must be set before the tracker hears of it, since _currentRoom starts out
            // as Invalid and would be reported as such. A client leaves the constructor's branch
            // without choosing a room.
            SetCurrentRoom(_roomEnumerator.GetFirstRoom());
            _tracker.OnVisitRoom(0, _currentRoom);
            _enemyStateCarryOverHelper = new EnemyStateCarryOverHelper();
            _enemiesSpawnedFromEntries = [];
            _timers.PauseServerTimer("Placement game mode start");
        }
        else
        {
            _clientStateTimer = new ReplicatedTimer(0.05f, 0, float.PositiveInfinity);
            _signposting = new SignpostingManager((levelGo.LevelScene as ClientLevelScene)?.SkeletalAnimations);
        }
        CreateSinglePlayerTeamAffiliations(out _teamAllies, out _teamOpponents, out _aiCrewTranslator);
        _levelPhase.SetPreparePhaseTime(0);
        _levelPhase.SetCompletedPhaseTime(2);

        var metaGame = levelGo.LevelScene.GameConfiguration?.DynamicMetaGameSetup;
        _boosts = new PlacementRpgBoosts(this, Dungeon.Boosts, run.BoostPool, metaGame?.PlacementRpgGameplay?.BoostPityTimers, run.ForcedBoosts);
        _loot = new PlacementRpgLoot(this, run.GeneratedLoot, Dungeon);
        _analytics = new PlacementRpgAnalytics(this);

        // The first candidate that is not null wins: the run's own UI, then that of the game mode
        // asset, then the campaign's. GetDefaultUiConfig, with its warning in the log, is called
        // only if the first two are missing.
        _ingameUi = run.IngameUi ?? _gameModeAsset?.IngameUi ?? GetDefaultUiConfig();
        var lives = _ingameUi?.Indicators.FirstOrDefault(indicator => indicator.Type == IngameIndicatorType.Lives);
        // No UI, no lives indicator or an indicator without configuration all end in false.
        _showLifeLostAnimations = lives?.LivesIndicatorConfig?.ShowLoseLifeAnimation ?? false;
        // Has to stay below the creation of the helpers. Moved further up, GoOn would run while
        // fields such as _loot or _analytics are still null.
        if (levelGo.IsServer && levelGo.ServerLevelScene!.KeptRun is { } kept) GoOn(kept);
        PresentStart();
    }

    /// <summary>
    /// All is true for an empty list, so the number of chains is checked separately. Two chains
    /// with 3 and 0 rooms fail, because each chain must offer at least one room.
    /// </summary>
    private static bool IsPlayable(Dungeon dungeon) =>
        dungeon.RoomLayout is not null && dungeon.RoomChains.Count > 0 && dungeon.RoomChains.All(chain => chain.Rooms.Count > 0);

    /// <summary>
    /// Gives null without a word in the log if the campaign's asset is not there; the warning
    /// appears only when the fallback is really taken.
    /// </summary>
    public static IngameUIConfig? GetDefaultUiConfig()
    {
        if (Rozaru.GameModes.Get()?.GetGameModeAsset(Globals.CampaignGameModeSlotId) is not { } campaign) return null;
        Log.GameMode?.Warning("Falling back to Campaign in-game UI - because otherwise none was defined");
        return campaign.IngameUi;
    }

    public Dungeon Dungeon => _dungeonWrapper.Data;
    public PlacementRpgStates States => _states;
    public PlacementRpgBoosts Boosts => _boosts;
    public PlacementRpgLoot Loot => _loot;
    public State CurrentState => _states.State;

    public int CurrentRoomIndex => _states.CurrentRoom;
    public int NumRooms => _states.NumRooms;
    /// <summary>
    /// The current index is subtracted as it is: index 2 of 5 rooms gives 3, which includes the
    /// room being played when indices start at 0.
    /// </summary>
    public int NumRoomsRemaining => NumRooms - CurrentRoomIndex;
    public int CurrentRoomAttemptIndex => _states.CurrentRoomAttemptIndex;
    public int LivesLeft => _states.Lives;
    public int LivesLost => _states.MaxLives - _states.Lives;
    public bool OutOfLives => _states.OutOfLives;
    /// <summary>
    /// Shifts the run's own index by the configured start: room 3 of a run that starts at 10 gives
    /// 13. Without a flow the shift is 0.
    /// </summary>
    public int LastRoomReached => CurrentRoomIndex + (_gameplayConfig.ParamsPlacementRpg.RoomFlow?.StartRoomIndex ?? 0);
    public bool IsSelectingBoost() => _boostsAreOfferedInThisCycle && !_boostsHaveBeenSelectedInThisRoom;
    public bool HasSelectedToStartRoom() => _hasSelectedToStartRoom;

    private static readonly TeamId[] RunTeams = [TeamId.Enemies, TeamId.HeroesA, TeamId.EnemiesA, TeamId.SpellsA];
    public override IEnumerable<TeamId> GetAllTeams() => RunTeams;

    /// Without the opponent of a match, whose heroes are the room's foes.
    private IEnumerable<PlayerGo> Players => _levelGo.LevelScene.Registry.AllPlayers.Where(static player => player.Team != TeamId.Enemies);

    // The showing half, on clients
    partial void PresentStart();
    /// <summary>
    /// Where such a partial method has no body, its calls vanish together with their arguments, so
    /// an argument must not have a side effect that the server relies on.
    /// </summary>
    partial void PresentEntry(State state);
    partial void PresentExit(State state);
    partial void PresentStep();
    partial void PresentFrame();
    partial void OnClientRoomChanged();
    partial void PresentRefresh(string reason);
}
