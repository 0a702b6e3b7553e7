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
    public static void PerpCw(ref Vector2 a) => a = new Vector2(a.Y, -a.X);
    public static void PerpCcw(ref Vector2 a) => a = new Vector2(-a.Y, a.X);

    public static Vector2 Multiply(Vector2 a, Vector2 b) => new(a.X * b.X, a.Y * b.Y);
    public static Vector3 Multiply(Vector3 a, Vector3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);

    public static Vector2 Clamp(Vector2 value, Vector2 min, Vector2 max) => new(Clamp(value.X, min.X, max.X), Clamp(value.Y, min.Y, max.Y));
    public static Vector2Int Clamp(Vector2Int value, Vector2Int min, Vector2Int max) => new(Clamp(value.X, min.X, max.X), Clamp(value.Y, min.Y, max.Y));

    /// Turns the direction and moves the length, each by the share `t`.
    public static Vector2 Slerp(Vector2 from, Vector2 to, float t)
    {
        t = Maths.Clamp01(t);
        float start = from.Length, end = to.Length;
        if (start <= 1e-5f || end <= 1e-5f) return Vector2.LerpUnclamped(from, to, t);

        float turn = Vector2.SignedAngle(from, to) * Maths.Deg2Rad;
        return Rotate2D(from, turn * t) * ((start + (end - start) * t) / start);
    }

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
    public static Vector3[] ToVector3(Vector2[] vec2, float z = 0) => Array.ConvertAll(vec2, v => new Vector3(v.X, v.Y, z));
    public static Vector2 ToVector2(Vector3 vec3) => new(vec3.X, vec3.Y);

    public static void Scale(Vector2[] vectors, Vector2 scaler)
    {
        for (int i = 0; i < vectors.Length; i++) vectors[i] *= scaler;
    }

    /// Scales the part of `v` along the unit vector `dir` and keeps the part across it.
    public static Vector2 ScaleVectorInDirection(Vector2 v, Vector2 dir, float scale)
    {
        var across = PerpCw(dir);
        return dir * (Vector2.Dot(v, dir) * scale) + across * Vector2.Dot(v, across);
    }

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

    public static Vector2 CalculateQuadraticBezierPoint(float t, Vector2 sp, Vector2 cp, Vector2 ep)
    {
        float u = 1 - t;
        return u * u * sp + 2 * u * t * cp + t * t * ep;
    }

    public static Vector3 CalculateQuadraticBezierPoint(float t, Vector3 sp, Vector3 cp, Vector3 ep)
    {
        float u = 1 - t;
        return u * u * sp + 2 * u * t * cp + t * t * ep;
    }

    /// The part from p1 to p2 of a centripetal Catmull-Rom spline, without p2 itself.
    public static List<Vector2> CatmulRom(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float amountOfPoints)
    {
        const float t0 = 0;
        float t1 = GetT(t0, p0, p1), t2 = GetT(t1, p1, p2), t3 = GetT(t2, p2, p3);
        float step = (t2 - t1) / amountOfPoints;

        var points = new List<Vector2>();
        for (float t = t1; t < t2; t += step)
        {
            var a1 = Between(p0, p1, t0, t1, t);
            var a2 = Between(p1, p2, t1, t2, t);
            var a3 = Between(p2, p3, t2, t3, t);
            var b1 = Between(a1, a2, t0, t2, t);
            var b2 = Between(a2, a3, t1, t3, t);
            points.Add(Between(b1, b2, t1, t2, t));
        }
        return points;

        static Vector2 Between(Vector2 a, Vector2 b, float from, float to, float t) => (to - t) / (to - from) * a + (t - from) / (to - from) * b;
    }

    /// The next knot of a centripetal spline.
    public static float GetT(float t, Vector2 p0, Vector2 p1) => t + MathF.Sqrt(Distance(p0, p1));
}
