namespace Engine.Figures;

/// From where the island is seen: degrees that the eye looks down, and has gone round it.
public readonly record struct Eye(float LookDown, float Yaw = 0)
{
    public static readonly Eye Plain = new(45);
}

/// How far the eye may tilt, in degrees that it looks down.
public readonly record struct EyeRange(float Lowest, float Highest);

/// How far a thing reaches from the middle of its ground, down and up.
public readonly record struct ThingSize(float Reach, float Lowest, float Height)
{
    public ThingSize Including(Vector3 place) => new(
        MathF.Max(Reach, new Vector2(place.X, place.Z).Length), MathF.Min(Lowest, place.Y), MathF.Max(Height, place.Y));
}
