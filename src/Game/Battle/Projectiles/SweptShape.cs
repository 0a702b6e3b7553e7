namespace Game.Battle;

/// What a disc touches on its way from one place to another.
public static class SweptShape
{
    public static bool Touches(CharacterGo character, Vector2 from, Vector2 to, float radius)
    {
        var shape = CharacterShape.Of(character);
        if (shape.IntersectsCircle(to, radius)) return true;
        if (from == to) return false;

        var way = to - from;
        return shape.IntersectsCircle(from, radius) || shape.IntersectsLineSegment(from, way.Normalized, radius * 2, way.Length);
    }
}
