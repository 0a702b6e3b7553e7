/*
 * Holds the state that the rules of one battle share and builds the components that enforce them.
 * The constructor first finds the battle rules, lays the generic parameters over them, and then
 * hands each component the mode itself and, where needed, its own section of the rules. Derived
 * modes work on the protected fields, while everyone else goes through the properties. The result
 * recorder, the escalations and the victory checker are built on the server alone, so code that
 * also runs on clients must expect null there.
 */
using Game.Client;
using Game.Floor;
using Proto;
using Proto.GameData.GameMode;
using Proto.GameData.Perks;
using Proto.Level.GameResult;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The rule book of one battle: who fights whom, which rules are in force, and when it is over. The server's copy decides.
public partial class GameModeBase
{
    public enum EndLevelSequenceVariation { DungeonVictory, Victory, Defeat, TutorialComplete, TimesUp, Multiplayer, MultiplayerForfeit, ChallengeOver }

    /// Which side a crew of the map belongs to, and on which team its characters fight.
    public readonly record struct AiCrewLookup(TeamId PlayerLogic, TeamId EnemyTeam);

    public const string LevelStartedFlag = "code:LevelStarted", LevelEndedFlag = "code:LevelEnded";
    public static readonly uint gameModeSpawnTag = TypedBinary.Tag('g', 'm', 'd', 's');
    protected static readonly Color[] TeamDebugColors = [Color.Cyan, Color.Yellow];
    /// <summary>
    /// By the layout, 0xFF7F7FFF is alpha FF, red 7F, green 7F and blue FF: an opaque light blue.
    /// </summary>
    protected static readonly uint[] TeamColors = [0xFFFF00FF, 0xFF7F7FFF, 0xFFFFFF00, 0xFF00FF00];      // 0xAARRGGBB

    protected readonly Dictionary<TeamId, Team> _teams = [];
    protected GameOverProperties? _gameOverProperties;
    protected readonly GameOverContinues _gameOverContinues;
    protected readonly LevelGo _levelGo;
    protected readonly GameplayConfig _gameplayConfig;
    protected readonly RuntimeBattleRules _battleRules;
    protected Vector2 _centerTopDestFallback, _centerBottomDestFallback, _centerTopSpawnFallback, _centerBottomSpawnFallback;
    protected Vector2 _defaultEnemyLevelTarget;
    protected readonly GameTimers _timers;
    protected readonly Resurrections _resurrections;
    protected readonly KillCounter _killCounter;
    protected bool _isClearing;      // whoever goes now was killed by nobody
    protected readonly GameMiniCuts _miniCuts;
    protected readonly LevelPhase _levelPhase;
    protected bool _allowLevelEnds = true;
    protected Dictionary<TeamId, TeamId> _teamAllies = [], _teamOpponents = [];      // masks
    protected Dictionary<AiCrew, AiCrewLookup> _aiCrewTranslator = [];
    private readonly List<Perk> _activePerks = [];
    private bool _useDebugInfo;

    // On the server only
    protected GameplayResultRecorder? _gameplayResultRecorder;
    protected readonly Escalations? _escalations;
    protected readonly VictoryConditionChecker? _victoryConditions;

    // On clients only
    protected SignpostingManager? _signposting;
    private readonly Dictionary<TeamId, GameplayResult> _gameplayResultCache = [];

    protected RaceIntro? _raceIntro;      // of matches between players

    // Of scripted rooms
    protected List<StagedFightDirector>? _stagedFights;
    private List<StagedFightDirector.StagedFightResult>? _stagedFightResults;
    protected EnemyLevelModificationHandler? _enemyLevelModificationHandler;
    protected EnemyStatsModificationHandler? _enemyStatsModificationHandler;

    /// <summary>
    /// The order matters, because components receive a mode that is still being built. A
    /// GameModeComponent reads LevelGo from it at once, so _levelGo is assigned before the first of
    /// them, and _battleRules must be ready before the timers, the resurrections and the victory
    /// checker are given their sections. A component's constructor can't count on the ones created
    /// after it.
    /// </summary>
    public GameModeBase(LevelGo levelGo, GameplayConfig gameplayConfig)
    {
        (_levelGo, _gameplayConfig) = (levelGo, gameplayConfig);
        _levelPhase = new LevelPhase(levelGo);
        // When no rules can be found this throws, so no game mode ever exists without them.
        _battleRules = new RuntimeBattleRules(FindBattleRules(gameplayConfig));
        _battleRules.ApplyGameplayParams(gameplayConfig.ParamsGeneric, "");
        // Without placement parameters there are no perks. An id that has no record is passed over
        // silently, so ActivePerks may be shorter than the configured list.
        foreach (ulong id in gameplayConfig.ParamsPlacementRpg?.PerkAssetIds ?? [])
            if (Rozaru.GameData.Get() is { } data && data.PerkAssets.GetRaw((RawAssetId)id, out var perk)) _activePerks.Add(perk);

        _gameOverContinues = new GameOverContinues(this);
        _killCounter = new KillCounter(this);
        if (levelGo.IsServer) _gameplayResultRecorder = new GameplayResultRecorder(this);
        _timers = new GameTimers(this, _battleRules.TimerRules);
        _resurrections = new Resurrections(this, _battleRules.Resurrections);
        if (levelGo.IsServer)
        {
            _escalations = new Escalations(this);
            _victoryConditions = new VictoryConditionChecker(this, _battleRules.VictoryConditions);
        }
        _miniCuts = new GameMiniCuts(this);
        if (levelGo.IsClient) _miniCuts.PreloadMiniCuts();
    }

    public LevelGo LevelGo => _levelGo;
    public GameplayConfig GameplayConfig => _gameplayConfig;
    public LevelPhase LevelPhase => _levelPhase;
    public RuntimeBattleRules BattleRules => _battleRules;
    /// <summary>
    /// This is the list itself behind a read-only interface, not a copy.
    /// </summary>
    public IReadOnlyList<Perk> ActivePerks => _activePerks;
    public GameTimers Timers => _timers;
    public Resurrections Resurrections => _resurrections;
    public KillCounter KillCounter => _killCounter;
    public GameMiniCuts MiniCuts => _miniCuts;
    public GameOverContinues GameOverContinues => _gameOverContinues;
    public GameplayResultRecorder? GameplayResultRecorder { get => _gameplayResultRecorder; set => _gameplayResultRecorder = value; }
    public bool AllowLevelEnds => _allowLevelEnds;
    /// <summary>
    /// The pattern also covers rules that have no autoplay section: null doesn't match, so the
    /// answer is false. The game speed below works the same way.
    /// </summary>
    public bool IsAutoPlayEnabled => _battleRules.Autoplay is { Enabled: true };
    public bool AllowChangingGameSpeed => _battleRules.GameSpeed is { TwoXSpeedEnabled: true };
    /// <summary>
    /// GameModePlacementRpg overrides this and answers by whether _teams has an entry for Enemies.
    /// </summary>
    public virtual bool IsMultiplayerMode() => false;
    public virtual bool UsesInactivityForfeit() => false;
    public virtual TeamId DamageBookingTeamMask => TeamId.AllEnemies;

    /// Without rules of its own, a battle follows those of the campaign.
    private static BattleRules FindBattleRules(GameplayConfig config)
    {
        // Three steps: the battle's own id, then the campaign's, then an exception. A battle
        // without placement parameters asks for id 0 and goes on to the campaign if no record
        // answers to that.
        var records = Rozaru.GameData.Get()?.BattleRulesAssets;
        ulong id = config.ParamsPlacementRpg?.BattleRulesId ?? 0;
        if (records is not null && records.GetRaw((RawAssetId)id, out var rules)) return rules;
        // A campaign whose own id is 0 counts as having no rules, which leads straight to the
        // exception without a warning.
        if (Rozaru.GameModes.Get()?.GetGameModeAsset(Globals.CampaignGameModeSlotId) is { BattleRulesId: not 0 } campaign)
        {
            // Logged before the campaign's record is looked up, so the warning may be followed by
            // the exception if that record is missing too.
            Log.GameMode?.Warning("No valid battle rules defined! Falling back to Campaign game mode BattleRules");
            if (records is not null && records.GetRaw((RawAssetId)campaign.BattleRulesId, out rules)) return rules;
        }
        // The id is printed in hexadecimal, 255 as FF, and it is the battle's own one, not the
        // campaign's.
        throw new InvalidDataException($"The battle cannot start: there are no battle rules {id:X}, and the campaign has none to follow instead.");
    }
}
