namespace Game.Battle;

/// The area around an aim that a hit covers. Altitudes are relative to the aim's.
public partial struct CatchArea
{
    public enum Shape { None, AimTarget, Circle, Line, Cone, Path, MultiplePaths }

    public Shape AreaShape;
    public PathDef? SourcePath;
    public PathDef[]? SourcePathList;
    public float CircleRadius, LineWidth, LineLength, ConeAngle, ConeMinWidth, ConeLength, PathScale, PathWidth;
    public int MinRelativeAltitude, MaxRelativeAltitude;

    public static readonly CatchArea None = default, AimTarget = new() { AreaShape = Shape.AimTarget };

    public readonly bool IsNone() => AreaShape == Shape.None;
}
