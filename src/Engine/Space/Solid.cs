namespace Engine;

/// A simple body that rays hit: for picking things in the world.
public abstract class Solid : Component
{
    /// In the space of the object.
    protected abstract bool Hits(Ray local, out float distance);

    internal bool HitsWorld(Ray ray, out float distance)
    {
        ref readonly var toLocal = ref Transform.ToLocal;
        var direction = toLocal.MultiplyVector(ray.Direction);
        float stretch = direction.Length;
        distance = 0;
        if (stretch == 0 || !Hits(new Ray(toLocal.MultiplyPoint(ray.Origin), direction / stretch), out distance)) return false;
        distance /= stretch;
        return true;
    }
}

public sealed class BoxSolid : Solid
{
    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    protected override bool Hits(Ray local, out float distance) => new Bounds(Center, Size).Hits(local, out distance);
}

public sealed class BallSolid : Solid
{
    public Vector3 Center { get; set; }
    public float Radius { get; set; } = 0.5f;

    protected override bool Hits(Ray local, out float distance)
    {
        var to = Center - local.Origin;
        float along = Vector3.Dot(to, local.Direction), beside = to.SqrLength - along * along, half = Radius * Radius - beside;
        distance = 0;
        if (half < 0) return false;
        half = MathF.Sqrt(half);
        if (along + half < 0) return false;
        distance = MathF.Max(0, along - half);
        return true;
    }
}

public record struct RayHit(Solid Solid, Vector3 Point, float Distance);

public static class Solids
{
    /// The nearest solid on the layers of `mask`.
    public static bool Cast(Ray ray, out RayHit hit, float farthest = float.PositiveInfinity, int mask = -1)
    {
        hit = default;
        float nearest = farthest;
        foreach (var solid in Host.Current.Running<Solid>())
        {
            if ((mask & 1 << solid.Object.Layer) == 0 || !solid.HitsWorld(ray, out float distance) || distance > nearest) continue;
            nearest = distance;
            hit = new RayHit(solid, ray.At(distance), distance);
        }
        return hit.Solid is not null;
    }
}
