/*
 * Picks places inside an area, on its edge or along its middle, and measures how far along it a
 * place lies. ResolveToPosition chooses the method from a definition. The random methods for edge
 * and middle roll a fraction and leave the geometry to the fractional ones. A known shape that a
 * position method has no rule for gives back the origin, while GetArealFractionForPosition throws.
 */
using static Game.Battle.CatchAreaPositionDef;

namespace Game.Battle;

/// Places within the area, where a spell drops things.
public partial struct CatchArea
{
    public readonly Vector2 ResolveToPosition(CatchAreaPositionDef positionDef, Vector2 pos, Vector2 dir) => positionDef.Position switch
    {
        PositionType.RandomInArea => GetRandomPositionInArea(pos, dir),
        PositionType.RandomOnPerimeter => GetRandomPositionOnPerimeter(pos, dir),
        PositionType.RandomOnCenterline => GetRandomPositionOnCenterLine(pos, dir),
        _ => pos,
    };

    public readonly Vector2 GetRandomPositionInArea(Vector2 origin, Vector2 direction)
    {
        if (AreaShape == Shape.Circle) return origin + Dice.InsideUnitCircle * CircleRadius;
        if (AreaShape != Shape.Line) return origin;

        var ahead = direction.Normalized;
        // The line starts at the origin but is centred across it, so only the second roll is
        // shifted by a half. With a width of 4, a roll of 0.75 lands 1 to the counter-clockwise
        // side.
        float along = Dice.Value * LineLength, across = (Dice.Value - 0.5f) * LineWidth;
        return origin + ahead * along + MathTools.PerpCcw(ahead) * across;
    }

    public readonly Vector2 GetRandomPositionOnPerimeter(Vector2 origin, Vector2 direction) => GetFractionalPositionOnPerimeter(Dice.Value, origin, direction);
    public readonly Vector2 GetRandomPositionOnCenterLine(Vector2 origin, Vector2 direction) =>
        GetFractionalPositionOnCenterLine(Dice.Value, origin, direction);

    /// Counter-clockwise from straight ahead for a circle, clockwise from the origin for a line.
    public readonly Vector2 GetFractionalPositionOnPerimeter(float fraction, Vector2 origin, Vector2 direction)
    {
        var ahead = direction.Normalized;
        if (AreaShape == Shape.Circle) return origin + MathTools.Rotate2D(ahead * CircleRadius, fraction * MathF.Tau);
        if (AreaShape != Shape.Line) return origin;

        float half = LineWidth / 2, perimeter = 2 * (LineLength + LineWidth);
        Vector2 side = MathTools.PerpCcw(ahead) * half, end = origin + ahead * LineLength;
        // The round begins in the middle of the near side, so that side is split into a first and
        // a last leg of half the width. Leg i runs from corner i to corner i + 1, which takes one
        // corner more than there are lengths.
        ReadOnlySpan<Vector2> corners = [origin, origin + side, end + side, end - side, origin - side, origin];
        ReadOnlySpan<float> lengths = [half, LineLength, LineWidth, LineLength, half];

        // For length 10 and width 4 the perimeter is 28. A fraction of 0.5 walks 14: the first
        // legs take 2 and 10, and the 2 left are half of the far side, so the result is the middle
        // of the far end.
        float walked = fraction * perimeter;
        for (int leg = 0; leg < lengths.Length; leg++)
        {
            if (walked <= lengths[leg]) return Vector2.Lerp(corners[leg], corners[leg + 1], MathTools.GetLerp(walked, 0, lengths[leg]));
            walked -= lengths[leg];
        }
        // Reached when the legs are used up, as by a fraction above 1 or by rounding. The round
        // ends where it began.
        return origin;
    }

    public readonly Vector2 GetFractionalPositionOnCenterLine(float fraction, Vector2 origin, Vector2 direction)
    {
        // Paths count as a straight line of the length PathScale, whatever their points are. A
        // circle lies around the origin, so its line starts behind it: radius 6 and fraction 0.25
        // give a place 3 behind.
        var reach = direction.Normalized * GetMaxSize();
        return AreaShape switch
        {
            Shape.Line or Shape.Cone or Shape.Path or Shape.MultiplePaths => Vector2.Lerp(origin, origin + reach, fraction),
            Shape.Circle => Vector2.Lerp(origin - reach, origin + reach, fraction),
            _ => origin,
        };
    }

    /// How far along the area a position lies, from 0 to 1. The direction has the length 1.
    public readonly float GetArealFractionForPosition(Vector2 pos, Vector2 origin, Vector2 direction) => AreaShape switch
    {
        Shape.Cone => Maths.Clamp01(Vector2.Dot(pos - origin, direction) / ConeLength),
        Shape.Line => Maths.Clamp01(Vector2.Dot(pos - origin, direction) / LineLength),
        _ => throw new NotImplementedException($"Can't get areal fraction for catch area shape '{AreaShape}'"),
    };
}
