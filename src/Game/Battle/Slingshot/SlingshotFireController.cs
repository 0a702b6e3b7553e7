/*
 * Answers the shot with the straight distance to the target and the first segment of the flight.
 * SlingshotControllerComponent calls OnTrigger after the triggers have run, so a segment that one
 * of them made is kept. Without a trajectory in the def, only the distance is set.
 */
namespace Game.Battle;

/// Starts the flight towards the place that the player aimed at.
public sealed class SlingshotFireController(CharacterGo character, SlingshotActV2 slingshotAct, SlingshotDef def)
    : SlingshotSubControllerBase(character, slingshotAct)
{
    private readonly SlingshotDef _def = def;

    public override SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar)
    {
        var target = LevelGo.FromGridSpaceTile(triggerParams.FireParams.GridSpaceTarget);
        resultsSoFar.CalculatedDistanceToTravel = Vector2.Distance(_character.Position, target);
        if (_def.Trajectory is { } trajectory)
            resultsSoFar.NewTrajectorySegment ??= CreateTrajectorySegment(CreateTrajectoryStartNode(triggerParams),
                new SlingshotTrajectorySegment.Node(target, 0), trajectory, 0, !MayGoOnAfterIt(), triggerParams.FireParams.Magnitude);
        return resultsSoFar;
    }

    /// <summary>
    /// Decides whether the first segment is marked as the expected last one. One trigger must have
    /// both an End condition and a kind that can make segments; counts and tags are not weighed, so
    /// the answer is what may happen, not what will.
    /// </summary>
    private bool MayGoOnAfterIt()
    {
        foreach (var trigger in _def.Triggers ?? [])
            if (Array.Exists(trigger.Conditions ?? [], static condition => condition.TriggerOn == SlingshotTriggerDef.SlingshotTriggerType.End)
                && trigger.GetAllSpecializations().Any(static kind => kind.CanTriggerNewTrajectorySegments()))
                return true;
        return false;
    }
}
