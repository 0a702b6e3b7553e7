namespace Game.Battle;

/// The area that is searched around an aim. The first of circle, line and cone that has a size counts.
public sealed partial class CatchAreaDef
{
    public bool AimTarget;                              // the aimed character alone
    public float CircleRadius;
    public float LineWidth, LineLength;
    public float ConeAngle, ConeMinWidth, ConeLength;
    public int MinRelativeAltitude = int.MinValue, MaxRelativeAltitude = int.MaxValue;
}

/// A point in a catch area.
public sealed class CatchAreaPositionDef
{
    public enum PositionType { OnOrigin, RandomInArea, RandomOnPerimeter, RandomOnCenterline }

    public PositionType Position;
}
