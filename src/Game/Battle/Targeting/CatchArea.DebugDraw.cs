/*
 * Draws an area in white for debugging, with the drawing chosen by its shape. The direction is
 * normalized once, so that its length doesn't stretch the line or the offsets. A shape outside the
 * enum throws.
 */
namespace Game.Battle;

public partial struct CatchArea
{
    public readonly void DebugDraw(Vector2 origin, Vector2 direction)
    {
        var ahead = direction.Normalized;
        switch (AreaShape)
        {
            case Shape.None:
                DebugTools.Draw2DCross(origin, 5, Color.White);
                DebugTools.Draw2DCross(origin, 10, Color.White);
                break;
            case Shape.AimTarget:
                DebugTools.Draw2DCross(origin, 30, Color.White);
                DebugTools.DrawCircle(origin, 30, Color.White);
                break;
            case Shape.Circle:
                DebugTools.DrawCircle(origin, CircleRadius, Color.White);
                break;
            case Shape.Line:
                // The point passed lies half the length ahead, in the middle of the line: with a
                // LineLength of 10 it is 5 ahead of the origin.
                DebugTools.DrawRect(origin + ahead * (LineLength / 2), new Vector2(LineWidth, LineLength), ahead, Color.White);
                break;
            case Shape.Cone:
                DebugTools.DrawCone(origin, ahead, ConeAngle, ConeMinWidth, ConeLength, Color.White);
                break;
            case Shape.Path or Shape.MultiplePaths:
                // One loop serves both shapes. The list wins if there is one, else a single
                // SourcePath becomes a list of one, and with neither nothing is drawn.
                foreach (var path in SourcePathList ?? (SourcePath is { } only ? [only] : []))
                    new FlightData(path, origin, PathScale, ahead, null).DebugDraw(Color.White);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(AreaShape), AreaShape, null);
        }
    }
}
