/*
 * Holds the blackboard's formation values and the texts with which brains describe themselves to
 * developers. A squad reports its formation error through SetCurrentFormationDeviance, and
 * FormationBehaviour then prefers that report over the default. Most of the debug texts pair a
 * brain's id with its present state or timer.
 */
using System.Globalization;

namespace Game.Battle;

public sealed partial class Blackboard
{
    /// <summary>
    /// None means that the squad has no say, and the default behaviour applies.
    /// </summary>
    private FormationBehaviourMode _formationBehaviourFromSquadFormationError;

    // Formations
    public float FormationCatchupFactor { get; set; }

    public Vector2 DesiredFormationOffsetNormalized { get; set; }

    public FormationBehaviourMode FormationBehaviour =>
        _formationBehaviourFromSquadFormationError != FormationBehaviourMode.None ? _formationBehaviourFromSquadFormationError : DefaultFormationBehaviour;

    /// <summary>
    /// Sets both values together, so that factor and behaviour come from the same report. The
    /// distance is stored unscaled. Pass None to return to the default behaviour.
    /// </summary>
    public void SetCurrentFormationDeviance(float lagDist, FormationBehaviourMode behaviourMode) =>
        (_formationBehaviourFromSquadFormationError, FormationCatchupFactor) = (behaviourMode, lagDist);
}

public sealed partial class BrainArrival
{
    public override string GetDebugString() => string.Create(CultureInfo.InvariantCulture, $"{Id} ({_timer}s)");
}

public abstract partial class BrainBase
{
    public virtual string GetDebugString() => Id.ToString();
}

public sealed partial class BrainChaseDanglingEnemy
{
    public override string GetDebugString() => $"{Id} ({_state})";
}

public sealed partial class BrainDebug
{
    public string SetData(string actionId)
    {
        // Stored first, because CheckTriggerAttack takes no argument and so cannot be handed the
        // id.
        _nextActionId = actionId;
        return CheckTriggerAttack();
    }
}

public abstract partial class BrainDefensiveStanceBase
{
    public override string GetDebugString() => $"{Id} ({_state})";
}

public sealed partial class BrainGridBasedFighting
{
    public override string GetDebugString() => $"{Id} ({_state})";
}

public sealed partial class BrainLookForFight
{
    /// <summary>
    /// The idle time appears only while idling, with one decimal, as in "2.5s".
    /// </summary>
    public override string GetDebugString() =>
        _state == State.Idling ? string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{Id} ({_state} - {_timeIdling:0.0}s)") : $"{Id} ({_state})";
}

public sealed partial class BrainPassiveAbility
{
    public override string GetDebugString() => $"{Id} ({_state})";
    /// <summary>
    /// Only marks the state, whatever it was before; nothing is wound down within this call.
    /// </summary>
    public void Cancel() => _state = State.Cancelling;
}

public sealed partial class BrainSpecialAbility
{
    public override string GetDebugString() => $"{Id} ({_state})";
}

public sealed partial class StagedFightActor
{
    public bool IsExecuting => _state == QueueState.Executing;
    public int DebugActionIndex => _currentActionIndex;
    /// <summary>
    /// The list itself, not a copy, so later changes to it show through.
    /// </summary>
    public IReadOnlyList<ActionRef> DebugActionsForStage => _actionsForStage;
}
