using Engine;

namespace Core;

public static partial class MathTools
{
    public static float Distance(Vector2 a, Vector2 b) => MathF.Sqrt(DistanceSq(a, b));
    public static float Distance(Vector3 a, Vector3 b) => MathF.Sqrt(DistanceSq(a, b));
    public static float DistanceSq(Vector2 a, Vector2 b) => Sq(b.X - a.X) + Sq(b.Y - a.Y);
    public static float DistanceSq(Vector3 a, Vector3 b) => Sq(b.Z - a.Z) + (Sq(b.X - a.X) + Sq(b.Y - a.Y));

    public static Vector2 PerpCw(Vector2 a) => new(a.Y, -a.X);
    public static Vector2 PerpCcw(Vector2 a) => new(-a.Y, a.X);

    public static Vector2 Clamp(Vector2 value, Vector2 min, Vector2 max) => new(Clamp(value.X, min.X, max.X), Clamp(value.Y, min.Y, max.Y));
    public static Vector2Int Clamp(Vector2Int value, Vector2Int min, Vector2Int max) => new(Clamp(value.X, min.X, max.X), Clamp(value.Y, min.Y, max.Y));

    /// Counter-clockwise.
    public static Vector2 Rotate2D(Vector2 v, float radians)
    {
        var (sin, cos) = MathF.SinCos(radians);
        return new Vector2(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    public static Vector2 FromAngle(float angleInDeg, float mag = 1)
    {
        var (sin, cos) = MathF.SinCos(angleInDeg * Maths.Deg2Rad);
        return new Vector2(cos * mag, sin * mag);
    }

    public static Vector3 ToVector3(Vector2 vec2, float z = 0) => new(vec2.X, vec2.Y, z);

    /// Brings the target to within `minDist` and `maxDist` of the source. Without a direction, that is the source.
    public static Vector2 CapAtDistFromSource(Vector2 source, Vector2 target, float maxDist, float minDist = 0)
    {
        float distanceSq = DistanceSq(source, target);
        if (distanceSq == 0) return source;

        var way = (target - source) / MathF.Sqrt(distanceSq);
        if (distanceSq < minDist * minDist) return source + way * minDist;
        if (distanceSq > maxDist * maxDist) return source + way * maxDist;
        return target;
    }

    /// Only the distance along x and y counts; z moves in proportion.
    public static Vector3 CapAtDistFromSource(Vector3 source, Vector3 target, float maxDist) =>
        Sq(target.X - source.X) + Sq(target.Y - source.Y) > maxDist * maxDist
            ? source + ScaledDirectionAlongXYPlane(target - source, maxDist)
            : target;

    /// Makes the part along x and y `xyDist` long; z is scaled by the same factor.
    public static Vector3 ScaledDirectionAlongXYPlane(Vector3 direction, float xyDist) => direction.NormalizedInXYPlane() * xyDist;
}
