/*
 * Builds the area used in battle from its definition, testing circle, line and cone in that order.
 */
namespace Game.Battle;

public sealed partial class CatchAreaDef
{
    public CatchArea Convert()
    {
        // These limits survive only with a sized shape; otherwise this object is dropped for
        // AimTarget or None.
        var area = new CatchArea { MinRelativeAltitude = MinRelativeAltitude, MaxRelativeAltitude = MaxRelativeAltitude };
        if (CircleRadius > 0) (area.AreaShape, area.CircleRadius) = (CatchArea.Shape.Circle, CircleRadius);
        else if (LineWidth > 0) (area.AreaShape, area.LineWidth, area.LineLength) = (CatchArea.Shape.Line, LineWidth, LineLength);
        else if (ConeAngle > 0)
            (area.AreaShape, area.ConeAngle, area.ConeMinWidth, area.ConeLength) = (CatchArea.Shape.Cone, ConeAngle, ConeMinWidth, ConeLength);
        else return AimTarget ? CatchArea.AimTarget : CatchArea.None;
        return area;
    }
}
