namespace Engine;

public enum ParticleShapeKind
{
    /// From the object, along its y axis.
    Point,
    /// From within a circle across the z axis, outwards.
    Circle,
    /// From the circle's rim only.
    Ring,
    /// From within a circle around the y axis, spread by `Angle`.
    Cone,
    Sphere,
    /// From within `Size`, along the y axis.
    Box,
    /// From the surface of something else.
    Surface,
}

/// Where particles start, and which way they go.
[Authored]
public sealed class ParticleShape
{
    public ParticleShapeKind Kind { get; set; }
    public float Radius { get; set; } = 1;
    public float Angle { get; set; } = 25;      // degrees from the axis
    public Vector3 Size { get; set; } = Vector3.One;

    /// For `Surface`, where nothing starts without one, and for particles in its paint.
    public IParticleSurface? Surface { get; set; }

    /// In the space of the effect's object, but for `Surface`, which answers in the world.
    internal bool Pick(RandomSource random, out Vector3 place, out Vector3 way)
    {
        (place, way) = (default, Vector3.Up);
        switch (Kind)
        {
            case ParticleShapeKind.Surface:
                return Surface is { } surface && surface.Exists() && surface.Pick(random, out place, out way, out _);
            case ParticleShapeKind.Circle or ParticleShapeKind.Ring:
                var inside = random.InsideUnitCircle;
                way = (Vector3)inside.Normalized;
                place = Kind == ParticleShapeKind.Ring ? way * Radius : (Vector3)inside * Radius;
                break;
            case ParticleShapeKind.Cone:
                var foot = random.InsideUnitCircle;
                float tilt = MathF.Tan(Math.Clamp(Angle, 0, 89) * Maths.Deg2Rad);
                place = new Vector3(foot.X, 0, foot.Y) * Radius;
                way = new Vector3(foot.X * tilt, 1, foot.Y * tilt).Normalized;
                break;
            case ParticleShapeKind.Sphere:
                place = random.InsideUnitSphere * Radius;
                way = place.Normalized;
                break;
            case ParticleShapeKind.Box:
                place = new Vector3((random.Value - 0.5f) * Size.X, (random.Value - 0.5f) * Size.Y, (random.Value - 0.5f) * Size.Z);
                break;
        }
        return true;
    }
}

/// Something that particles can start from. Places are in the world; `paint` is the colour there.
public interface IParticleSurface
{
    bool Pick(RandomSource random, out Vector3 place, out Vector3 way, out Color32 paint);
}

/// So many particles at once, at a moment of the effect, perhaps again and again.
[Authored]
public sealed class ParticleBurst()
{
    public float Time { get; set; }
    public int Min { get; set; } = 1;
    public int Max { get; set; } = 1;
    public int Times { get; set; } = 1;
    public float Pause { get; set; } = 0.1f;      // between the times

    public ParticleBurst(float time, int count) : this() => (Time, Min, Max) = (time, count, count);
}
