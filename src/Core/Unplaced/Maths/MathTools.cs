/*
 * Collects helpers for angles, vectors, curves, shapes, time and numbers. Most are pure functions;
 * the exceptions change what they are given, such as Swap, Scale and the `ref` forms of PerpCw and
 * PerpCcw, or read the clock or random numbers. Y points up wherever a direction of turning
 * matters.
 */
using Engine;

namespace Core;

public static partial class MathTools
{
    /// <summary>
    /// These angles are in radians, whereas ModAngle works in degrees.
    /// </summary>
    public const float PiByTwo = 1.5707964f;
    public const float PiByFour = 0.7853982f;
    public const float ThreePiByTwo = 4.712389f;
    public static readonly Vector3 PositiveX = new(1, 0, 0), NegativeX = new(-1, 0, 0);
    public static readonly Vector3 PositiveY = new(0, 1, 0), NegativeY = new(0, -1, 0);
    public static readonly Vector3 PositiveZ = new(0, 0, 1), NegativeZ = new(0, 0, -1);
    public static readonly Vector2 NegNeg = new(-1, -1), PosNeg = new(1, -1), NegPos = new(-1, 1), PosPos = new(1, 1);
    public static readonly Vector2 Half = new(0.5f, 0.5f);

    /// Degrees from 0 up to, but not including, 360.
    public static float ModAngle(float angle)
    {
        // The remainder keeps the sign of the angle: -90 stays -90 and becomes 270 below.
        float rest = angle % 360;
        return rest < 0 ? rest + 360 : rest;
    }

    /// Most often near the middle.
    public static float RandomGauss(float min, float max) => (Rng.Range(min, max) + Rng.Range(min, max)) * 0.5f;

    /// <summary>
    /// The offset runs from 0 down to viewWidth - contentWidth. With content 1000 and view 400,
    /// centring on 700 gives -500, and 900 stops at -600. Content narrower than the view stays at
    /// 0.
    /// </summary>
    public static Vector2 GetHorizontalScrollPosition(float contentWidth, float viewWidth, Vector2 centerTo) =>
        new(Clamp(viewWidth * 0.5f - centerTo.X, MathF.Min(viewWidth - contentWidth, 0), 0), centerTo.Y);

    /// <summary>
    /// Neither half axis of an ellipse falls below Radius: Radius 2, RadiusX 5 and RadiusY 0 give 5
    /// and 2.
    /// </summary>
    public static ShapeBase CreateShapeFromShapeDef(ShapeDef shape) => shape.Type switch
    {
        ShapeDef.ShapeType.Circle => new ShapeCircle(shape.Radius),
        ShapeDef.ShapeType.Ellipse => new ShapeEllipse(MathF.Max(shape.Radius, shape.RadiusX), MathF.Max(shape.Radius, shape.RadiusY)),
        _ => throw new ArgumentOutOfRangeException(nameof(shape), shape.Type, "Unknown type of shape."),
    };

    public static long GetUnixTime() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// Minutes and seconds: 02:05.
    public static string TimeSpanToString(float seconds) => string.Format("{0:00}:{1:00}", (int)(seconds / 60), (int)(seconds % 60));

    /// <summary>
    /// (1, 0) becomes (0, -1). The vector is changed in place.
    /// </summary>
    public static void PerpCw(ref Vector2 a) => a = new Vector2(a.Y, -a.X);
    public static void PerpCcw(ref Vector2 a) => a = new Vector2(-a.Y, a.X);
    public static Vector2 Multiply(Vector2 a, Vector2 b) => new(a.X * b.X, a.Y * b.Y);
    public static Vector3 Multiply(Vector3 a, Vector3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);

    /// Turns the direction and moves the length, each by the share `t`.
    public static Vector2 Slerp(Vector2 from, Vector2 to, float t)
    {
        t = Maths.Clamp01(t);
        float start = from.Length, end = to.Length;
        // A vector this short has no usable direction, and the division by `start` below would
        // fail, so the two are blended in a straight line.
        if (start <= 1e-5f || end <= 1e-5f) return Vector2.LerpUnclamped(from, to, t);

        // The signed angle takes the shorter way round. From (1, 0) to (0, 3) at 0.5 turns by 45
        // degrees and gives length 2.
        float turn = Vector2.SignedAngle(from, to) * Maths.Deg2Rad;
        return Rotate2D(from, turn * t) * ((start + (end - start) * t) / start);
    }

    public static Vector3[] ToVector3(Vector2[] vec2, float z = 0) => Array.ConvertAll(vec2, v => new Vector3(v.X, v.Y, z));
    public static Vector2 ToVector2(Vector3 vec3) => new(vec3.X, vec3.Y);

    /// Scales the part of `v` along the unit vector `dir` and keeps the part across it.
    public static Vector2 ScaleVectorInDirection(Vector2 v, Vector2 dir, float scale)
    {
        // With v (3, 4), dir (1, 0) and scale 2 the result is (6, 4). A `dir` that isn't of length
        // 1 distorts both parts.
        var across = PerpCw(dir);
        return dir * (Vector2.Dot(v, dir) * scale) + across * Vector2.Dot(v, across);
    }

    /// <summary>
    /// Starts at `sp`, ends at `ep` and is pulled towards `cp`: at 0.5 the weights are 0.25, 0.5
    /// and 0.25. `t` isn't clamped.
    /// </summary>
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
        // Knots grow by the root of the distance between points. Neighbours must differ: p0 equal
        // to p1 makes `Between` divide by 0, and p1 equal to p2 gives an empty list.
        float t1 = GetT(t0, p0, p1), t2 = GetT(t1, p1, p2), t3 = GetT(t2, p2, p3);
        float step = (t2 - t1) / amountOfPoints;

        var points = new List<Vector2>();
        for (float t = t1; t < t2; t += step)
        {
            // Three blends between neighbouring points are narrowed to two and then to one, which
            // is the point on the curve at t.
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

    /// <summary>
    /// Floor rounds down, so negative values also give a positive share: -0.25 gives 0.75.
    /// </summary>
    public static float Frac(float v) => v - (int)MathF.Floor(v);
    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);
    public static float OctileDistance(Vector2Int a, Vector2Int b) => OctileDistance(a.X, a.Y, b.X, b.Y);

    /// Folds 16 bytes into 8.
    public static ulong U64FromByteArray16Xor(byte[] data)
    {
        ulong result = 0;
        // Byte i is combined with byte i + 8 and placed at bit 8 * i, so the first pair is the
        // lowest byte. Fewer than 16 bytes throw; later ones are ignored.
        for (int i = 0; i < 8; i++) result |= (ulong)(byte)(data[i] ^ data[i + 8]) << 8 * i;
        return result;
    }

    /// Folds 16 bytes into 2.
    public static ulong U16FromByteArray16Xor(byte[] data)
    {
        int low = 0, high = 0;
        for (int i = 0; i < 8; i++)
        {
            // The first eight bytes fold into the low byte, the next eight into the high one, so
            // the result fits in 0 to 65535.
            low ^= data[i];
            high ^= data[i + 8];
        }
        return (ulong)(high << 8 | low);
    }

    public static int Max(int v, int a) => v < a ? a : v;

    public static long Max(long v, long a) => v < a ? a : v;

    public static int Min(int v, int a) => v < a ? v : a;

    public static uint Min(uint v, uint a) => v < a ? v : a;

    public static long Min(long a, long b) => a < b ? a : b;

    /// <summary>
    /// Changes the caller's array in place, X and Y each by its own factor.
    /// </summary>
    public static void Scale(Vector2[] vectors, Vector2 scaler)
    {
        for (int i = 0; i < vectors.Length; i++) vectors[i] *= scaler;
    }
}
