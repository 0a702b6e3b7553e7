/*
 * Holds the state of one character's search for targets and the questions others may ask about it.
 * Sweeps fill _targetHierarchy and BestFoundTarget, while CurrentTarget changes separately, by
 * selection on the server or by UpdateClientTargetFromServer on the client. Attackers, taunts and
 * prioritization entries are remembered between sweeps and weighed in the next one. The shape
 * given at construction fixes how distances are measured.
 */
namespace Game.Battle;

/// Decides on the server whom a character should fight. The brain decides when it does.
public sealed partial class TargetFinder : CharacterComponentBase
{
    public enum Shape { Circular, Elliptical }
    public enum TargetPrioritizationCondition { None, MustBeInAttackRange }

    /// A candidate of the last sweep.
    public readonly record struct TargetHierarchyEntry(CharacterGo Character, float Distance, CharacterDef.PriorityType PerceivedPriority, bool BookedToDie);

    /// Raises a target's priority for some seconds.
    public struct TargetPrioritizationEntry
    {
        public CharacterGo Target;
        public TargetPrioritizationCondition Condition;
        /// <summary>
        /// Seconds left; Tick counts them down.
        /// </summary>
        public float Timer;

        /// <summary>
        /// A target that is dead, inactive or gone ends the entry before its time runs out.
        /// </summary>
        public readonly bool ShouldRemove => Timer <= 0 || !Target.Exists() || !Target.IsActiveAndNotDead();
    }

    // Across counts more than up and down, most of all right after the start.
    private const float DISTANCE_MEASUREMENT_X_SCALE_AT_START = 10, DISTANCE_MEASUREMENT_X_SCALE_AT_T = 2, DISTANCE_MEASUREMENT_T_SECONDS = 5;
    private const float SweepInterval = 0.25f, SweepAtNextTick = 1_000_000, RememberAttackerFor = 2;      // seconds

    /// <summary>
    /// Scratch space for a sweep, shared by all finders and meaningless between sweeps.
    /// </summary>
    private static readonly List<CharacterGo> _reusablePossibleTargetList = [], _sweepMatches = [];

    private readonly Shape _shape;
    private float _nextTargetSweep = Dice.Value;
    private CharacterGo? _lastAttacker;
    /// <summary>
    /// Measured on the clock of Now, so it may be compared with that alone.
    /// </summary>
    private float _lastAttackerAtTime;
    /// <summary>
    /// May outlast the taunt; a sweep heeds it only while the Taunted side effect is present.
    /// </summary>
    private CharacterGo? _tauntTarget;
    private string _bestFoundTargetReason = "";
    private CharacterGo? _committedTarget;
    /// <summary>
    /// After a ranking the best stands at index 0.
    /// </summary>
    private readonly List<TargetHierarchyEntry> _targetHierarchy = [];
    private readonly List<TargetPrioritizationEntry> _targetPrioritizationEntries = [];
    private readonly ICharacterDistanceMeasurer _distanceMeasurer;

    public TargetFinder(CharacterGo character, Shape shape) : base(character)
    {
        _shape = shape;
        // The measurer must exist before the update below, which sets its first scales.
        _distanceMeasurer = shape == Shape.Elliptical ? new ScaledEuclideanCharacterMeasurer() : new EuclideanCharacterMeasurer();
        UpdateDistanceMeasurer();
    }

    public CharacterGo? CurrentTarget { get; private set; }
    public CharacterGo? BestFoundTarget { get; private set; }
    public string CurrentTargetReason { get; private set; } = "";
    public CharacterGo? CommittedTarget => _committedTarget;
    public Shape TargetFinderShape => _shape;

    public bool HasTarget() => BestFoundTarget is not null;
    /// <summary>
    /// False when nothing was found, even if there is still a current target.
    /// </summary>
    public bool HasNewTarget() => BestFoundTarget is not null && BestFoundTarget != CurrentTarget;
    public bool HasAnyTargetsInHierarchy() => _targetHierarchy.Count > 0;

    /// The same without using memory.
    public int NumTargets => _targetHierarchy.Count;
    /// <summary>
    /// Rank runs from 0, the best, to NumTargets - 1; anything else throws.
    /// </summary>
    public CharacterGo GetTarget(int rank) => _targetHierarchy[rank].Character;

    /// <summary>
    /// Writes the property directly, so the squad is not told on the client.
    /// </summary>
    public void UpdateClientTargetFromServer(CharacterGo? target)
    {
        _character.AssertIsClient();
        CurrentTarget = target;
    }

    /// <summary>
    /// Accepts null and answers false, so callers may use the character without another null check
    /// after true.
    /// </summary>
    private static bool IsFit([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] CharacterGo? character) =>
        character.Exists() && character.IsActiveAndNotDead();
}
