/*
 * Holds the state of a run's boosts and sets it up at construction. On the server the constructor
 * filters the pool, builds the pity timers, takes in the forced boosts and picks the junk; on a
 * client it stops early, and the state arrives through the unpack methods. Phases and picks on the
 * server change the fields and set the sync flags, and the next update sends what changed.
 */
using Game.Client;
using Game.Floor;
using Proto;
using Proto.GameData.Boosts;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// The boosts of a dungeon run: offers them between rooms, keeps what was picked, and applies it room by room.
public sealed partial class PlacementRpgBoosts : GameModeComponent
{
    private const int RANDOM_JUNK_POOL_SIZE = 16;
    private const float VISUAL_RUNNER_TRIM_TIME = 3;        // seconds

    private readonly BoostSetup? _dungeonBoostSetup;

    // Only on the server
    private readonly List<BoostInstance> _remainingPool = [];
    private readonly List<(BoostSelection Selection, int RoomsCompleted)> _boostSelections = [];        // due in this phase
    private readonly Dictionary<(BoostSelection, int), int> _boostSelectionTriggerCounts = [];
    /// <summary>
    /// Pairs a selection with the room at which it was due, so a recurring selection is fulfilled
    /// for each room on its own.
    /// </summary>
    private readonly HashSet<(BoostSelection, int)> _boostSelectionsFulfilled = [];
    private readonly BoostPoolDrawHelper _drawHelper;
    /// <summary>
    /// Keyed by object identity, not by content: two boosts with equal fields are counted apart,
    /// and a count grows only if the lookup returns the same object again.
    /// </summary>
    private readonly Dictionary<Boost, int> _boostActivationCounts = new(ReferenceEqualityComparer.Instance);
    private readonly List<BoostPityTimer> _pityTimers = [];
    private readonly List<ForcedBoost> _forcedBoosts = [];
    private readonly List<BoostInstance> _currentBoostDraw = [], _currentBoostsChosen = [];
    private readonly Dictionary<BoostInstance, BoostSelectionContext> _contextsOfBoostsForSelection = [];
    private EnemyLayout? _enemyLayout;                      // of the room ahead
    private int _currentRoomsCompletedOnBoostSelection;
    /// <summary>
    /// Set on a change, and reset by PackUpdate once the values are written.
    /// </summary>
    private bool _syncActivatedBoosts, _syncCurrentBoostsForSelection;

    // Clients have copies
    private readonly List<ActivatedBoostInstance> _activatedBoosts = [];
    private readonly List<BoostInstance> _currentBoostsForSelection = [];
    private readonly List<BoostInstance> _randomJunkFromPool = [];
    private BoostSelectionKey? _currentBoostSelectionKey;
    /// <summary>
    /// The version goes up with each opened selection, while the index starts at 0 in each phase.
    /// </summary>
    private int _boostsToChooseFromCurrentSelection, _boostsChosenFromCurrentSelection, _currentBoostSelectionVersion, _boostSelectionsCount,
        _currentBoostSelectionIdx;
    private bool _showBoostVisuals;

    // Only on a client
    private readonly List<BoostInstance> _receivedBoostsForSelection = [];
    private readonly List<BoostVisualsRunner> _visualsRunners = [];
    private float _visualRunnerTrimTimer = VISUAL_RUNNER_TRIM_TIME;

    /// <summary>
    /// Scratch lists for lookups. Their content is of use only until the next call that fills them.
    /// </summary>
    private readonly List<Boost> _reusableBoosts = [];
    private readonly List<BoostDef> _reusableBoostDefs = [];

    public PlacementRpgBoosts(GameModeBase gameMode, BoostSetup? dungeonBoostSetup, BoostPool? boostPool, IEnumerable<Proto.BoostPityTimer>? pityTimers,
        IEnumerable<ForcedBoost> forcedBoosts)
        : base(gameMode)
    {
        _dungeonBoostSetup = dungeonBoostSetup;
        _drawHelper = new BoostPoolDrawHelper(_remainingPool);
        // The draw helper is set on both sides, as the field is readonly; what follows is for the
        // server alone.
        if (_levelGo.IsClient) return;
        foreach (var instance in boostPool?.Entries ?? [])
            if (BoostTools.BoostInstanceIsValidAndPassesFilter(instance, dungeonBoostSetup?.BoostFilter, Records)) _remainingPool.Add(instance);
        foreach (var rule in pityTimers ?? []) _pityTimers.Add(new BoostPityTimer(rule));
        _forcedBoosts.AddRange(forcedBoosts);
        // Must come after the pool is filled, since it picks from it.
        GetRandomJunkFromPool(_remainingPool, _randomJunkFromPool);
    }

    private static Game.Floor.BoostTools Records => Rozaru.GameData.Get()!.BoostTools;

    /// <summary>
    /// While this is true, no selection phase starts and PackActivated writes an empty list.
    /// </summary>
    public bool BoostsTemporarilyDisabled { get; private set; }
    public bool ShowBoostVisuals => _showBoostVisuals;
    /// <summary>
    /// Returns the list itself, not a copy, so a caller that changes it changes the pool.
    /// </summary>
    public List<BoostInstance> GetBoostsInPool() => _remainingPool;

    public override void Tick()
    {
        if (_levelGo.IsClient) TickVisuals();
    }
}
