namespace Game.Battle;

/// A flight path, with a power at one of its points.
public sealed partial class PathDef
{
    public PathPointDef[]? PathPoints;                  // after the start
    public VfxRefDef RunningVfx;
    public bool ShouldVfxRotateWithParent;
    public float MinSegmentLength = 1;                  // the scale of axes that don't grow with the path
    public bool OverrideLastPoint;                      // it follows a moving end
    public int PowerDefTriggerAtPoint;                  // 0 for the start, 1 for the first point
    public PowerDef? Power;
    public CatchAreaDef? PowerCatchArea;
    public float Delay;                                 // seconds
}

/// A point of a path, and how it is flown to.
public sealed partial class PathPointDef
{
    public enum SegmentTypes { Linear, Curve, HalfCircle }

    public float[]? Coordinate;                         // to the right and ahead, from the point before
    public SegmentTypes SegmentType;
    public float AmplitudeMultiplier = 1, Speed;
    public bool[]? CanScale;                            // by axis: grows with the path
    public float RotationSpeed, PreviewWidth = 20, WaitTime;
}
