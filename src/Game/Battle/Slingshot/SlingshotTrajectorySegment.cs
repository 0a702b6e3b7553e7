/*
 * Holds one stretch of a slingshot flight: its two ends, the distances it covers, its delays, its
 * look, and its speed and altitude, given either by functions of distance or by loop values. A
 * segment is built by the factory or read from the network, then adapted through methods that
 * change it in place and return it, so calls can be chained. Play hands out a Player that keeps
 * its own progress and reads the segment as it goes. Clone first when the segment to adapt is
 * still in use elsewhere.
 */
using static Game.Battle.SlingshotDef;

namespace Game.Battle;

/// A stretch of a slingshot flight, by the distance flown since the shot: server and client find the same place at the same distance.
public sealed partial class SlingshotTrajectorySegment
{
    public enum TrajectoryType { SpeedAltitudeFunctions, LoopTheLoop }

    private const float PROGRESS_TO_START_GOING_BACK_TO_HORIZONTAL = 0.9f;

    private Node _start, _end;
    /// <summary>
    /// Both count from the shot, not from the start of this segment: a second segment may run from
    /// 10 to 25 and is then 15 long.
    /// </summary>
    private float _startDistance, _endDistance;                 // world units
    private float _initialTimeDelay, _finalTimeDelay;           // seconds
    private bool _levelEdgeCollisionsEnabled, _characterCollisionsEnabled;      // the server's
    private bool _expectedFinalSegment;
    private AnimationId _pose = AnimationId.PickUp;
    private bool _showCharacter;
    private VfxSetupDef? _effect;
    private bool _showElevationAngle;
    private TrajectoryType _trajectoryType;
    /// <summary>
    /// Set for SpeedAltitudeFunctions, and null in a segment read as a loop; the methods that use
    /// them check the type first.
    /// </summary>
    private SingleVariableFunctionBase? _speedFunction, _altitudeFunction;      // by distance
    private Vector2 _loopDistance;
    private float _loopHeight, _speedAtLoopBottom, _speedAtLoopTop;
    private float _speedMultiplier = 1;
    private TrajectoryTags _tags;

    private SlingshotTrajectorySegment() { }

    public bool LevelEdgeCollisionsEnabled => _levelEdgeCollisionsEnabled;
    public bool CharacterCollisionsEnabled => _characterCollisionsEnabled;
    public float StartDistance => _startDistance;
    public bool ExpectedFinalSegment => _expectedFinalSegment;
    public AnimationId Pose => _pose;
    public bool ShowCharacter => _showCharacter;
    public VfxSetupDef? Effect => _effect;
    public TrajectoryTags Tags => _tags;

    public Player Play(float distanceTravelled) => new(this, distanceTravelled);

    /// <summary>
    /// The functions are kept by reference, and SetNewStartAndEnd and ScaleSpeed alter them, so two
    /// segments must not be given the same instance. The speed multiplier stays at 1.
    /// </summary>
    public static SlingshotTrajectorySegment CreateWithSpeedAltitudeFunctions(Node start, Node end, float startDistance, float endDistance, TrajectoryDef def,
        bool expectedFinalSegment, SingleVariableFunctionBase speedFunction, SingleVariableFunctionBase altitudeFunction,
        TrajectoryTags additionalTags) => new()
    {
        _start = start,
        _end = end,
        _startDistance = startDistance,
        _endDistance = endDistance,
        _initialTimeDelay = def.InitialTimeDelay,
        _finalTimeDelay = def.FinalTimeDelay,
        _levelEdgeCollisionsEnabled = def.LevelEdgeCollisionsEnabled,
        _characterCollisionsEnabled = def.CharacterCollisionsEnabled,
        _expectedFinalSegment = expectedFinalSegment,
        _pose = PoseOf(def.Pose),
        _showCharacter = def.ShowCharacter,
        _effect = def.Effect,
        _showElevationAngle = def.ShowElevationAngle,
        _trajectoryType = TrajectoryType.SpeedAltitudeFunctions,
        _speedFunction = speedFunction,
        _altitudeFunction = altitudeFunction,
        _tags = additionalTags | TrajectoryTags.DefinedBySpeedAndAltitude | AllOf(def.AdditionalTags),
    };

    /// <summary>
    /// Joins the tags into one mask. Null or an empty array gives None, and a repeated tag changes
    /// nothing.
    /// </summary>
    public static TrajectoryTags AllOf(TrajectoryTags[]? tags)
    {
        var all = TrajectoryTags.None;
        foreach (var tag in tags ?? []) all |= tag;
        return all;
    }

    private static AnimationId PoseOf(AnimationId pose) => pose.IsValid() ? pose : AnimationId.PickUp;

    public SlingshotTrajectorySegment Clone()
    {
        // A memberwise copy shares what its references point to. The functions are changed in
        // place later, so they get copies of their own; without that, scaling the clone would
        // scale the source too.
        var copy = (SlingshotTrajectorySegment)MemberwiseClone();
        (copy._speedFunction, copy._altitudeFunction) = (_speedFunction?.Clone(), _altitudeFunction?.Clone());
        return copy;
    }

    /// What is left of the old profiles is spread over the new stretch.
    public SlingshotTrajectorySegment SetNewStartAndEnd(Node newStart, Node newEnd, float newStartDistance, float newEndDistance)
    {
        if (_trajectoryType == TrajectoryType.SpeedAltitudeFunctions)
        {
            // Has to run before the distances are replaced, as it needs the old end. With an old
            // end of 10, a new start of 4 and a new end of 16, the remaining 6 must cover 12, so
            // the factor is 2. If the new start is at or past the old end, nothing remains to
            // stretch, and 1 avoids a division by zero or a negative factor.
            float scale = newStartDistance < _endDistance ? (newEndDistance - newStartDistance) / (_endDistance - newStartDistance) : 1;
            _speedFunction!.ScaleInputDimension(scale, newStartDistance);
            _altitudeFunction!.ScaleInputDimension(scale, newStartDistance);
        }
        (_start, _end, _startDistance, _endDistance) = (newStart, newEnd, newStartDistance, newEndDistance);
        return this;
    }

    /// <summary>
    /// Works on the profile itself and adds up over calls: scaling by 0.5 twice leaves a quarter of
    /// the speed. SetSpeedMultiplier, in contrast, replaces a separate factor.
    /// </summary>
    public SlingshotTrajectorySegment ScaleSpeed(float scale)
    {
        if (_trajectoryType == TrajectoryType.LoopTheLoop) (_speedAtLoopBottom, _speedAtLoopTop) = (_speedAtLoopBottom * scale, _speedAtLoopTop * scale);
        else _speedFunction!.ScaleOutputDimension(scale);
        return this;
    }

    public SlingshotTrajectorySegment SetInitialTimeDelay(float value)
    {
        _initialTimeDelay = value;
        return this;
    }

    public SlingshotTrajectorySegment SetSpeedMultiplier(float value)
    {
        _speedMultiplier = value;
        return this;
    }

    /// <summary>
    /// Replaces the whole mask, including the DefinedBySpeedAndAltitude tag set by the factory;
    /// pass the old tags along to keep them.
    /// </summary>
    public SlingshotTrajectorySegment SetTags(TrajectoryTags tags)
    {
        _tags = tags;
        return this;
    }
}
