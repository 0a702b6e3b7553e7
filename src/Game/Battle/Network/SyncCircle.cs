namespace Game.Battle;

/// What a client takes an interest in, or from where an object can be seen.
public readonly struct SyncCircle(Vector2 center, float radius)
{
    public const float InfRadius = 1e9f;
    public static readonly SyncCircle Inf = new(Vector2.Zero, InfRadius);

    public readonly Vector2 Center = center;      // world units
    public readonly float Radius = radius;

    public bool IsInf => Radius >= InfRadius;

    public bool Overlaps(SyncCircle other)
    {
        float reach = Radius + other.Radius;
        return (Center - other.Center).SqrLength < reach * reach;
    }
}
