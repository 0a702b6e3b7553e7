namespace Game.Battle;

/// Where a character stands, and how much room it takes. World units.
public sealed class CollisionCircle
{
    public CombatMaths.TeamId Team = (CombatMaths.TeamId)uint.MaxValue;
    public Vector2 Position;
    public float Radius = 1, FriendlyRadius = -1;      // against others, and against its own team
    public CollisionCategory CollisionSort = CollisionCategory.Normal;

    /// While anybody holds it open, nothing collides with the circle.
    public readonly FaucetStr Disabler = new();
}

/// A wall that holds back what lies to the left of its way.
public sealed class CollisionLine(Vector2 start, Vector2 end)
{
    public readonly float X1 = start.X, Y1 = start.Y, Dx = end.X - start.X, Dy = end.Y - start.Y, MagSq = (end - start).SqrLength;
}
