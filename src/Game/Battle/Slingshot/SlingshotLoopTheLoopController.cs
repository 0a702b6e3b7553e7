/*
 * Sends the hero through an upright loop that closes over its own start and ends on the ground
 * there. OnTrigger leaves the results alone if an earlier controller has already made a segment,
 * so the first one wins.
 */
namespace Game.Battle;

public sealed class SlingshotLoopTheLoopController(CharacterGo character, SlingshotActV2 slingshotAct, SlingshotLoopTheLoopDef def)
    : SlingshotSubControllerBase(character, slingshotAct)
{
    private readonly SlingshotLoopTheLoopDef _def = def;

    public override SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar)
    {
        if (resultsSoFar.NewTrajectorySegment is not null) return resultsSoFar;

        var start = CreateTrajectoryStartNode(triggerParams);
        float distance = triggerParams.DistanceTravelled;
        // The segment later divides this length into its parts by the same sums, so both calls
        // must get the same altitudes, ground distance and height.
        float length = SlingshotTrajectorySegment.CalculateLoopTheLoopDistanceTravelled(start.BestAltitude, 0, _def.LoopDistanceAlongGround, _def.LoopHeight);
        // The loop stands along the course flown so far, or along Up when there is none.
        var direction = triggerParams.CurrentTrajectory is { } current ? current.GetDirection(current.GetProgressForDistanceTravelled(distance)) : Vector2.Up;
        resultsSoFar.NewTrajectorySegment = SlingshotTrajectorySegment.CreateLoopTheLoop(start, 0, distance, distance + length,
            direction * _def.LoopDistanceAlongGround, _def.LoopHeight, _def.SpeedAtBottom, _def.SpeedAtTop, true, _def.Pose, _def.ShowCharacter, _def.Effect,
            _def.ShowElevationAngle, SlingshotTrajectorySegment.AllOf(_def.AdditionalTags));
        return resultsSoFar;
    }
}
