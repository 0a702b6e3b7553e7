/*
 * Provides the two-float vector with its arithmetic, measures and conversions. Lengths feed
 * normalizing, distances, angles and stepping, while `Dot` and `Cross` give an angle its size and
 * its sign. Equality comes in two kinds: `==` and the typed `Equals` accept close vectors, while
 * the object `Equals` and the hash code go by exact components. The two limits at the top are
 * shared with the larger vectors.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Native = System.Numerics.Vector2;

namespace Engine;

public struct Vector2(float x, float y) : IEquatable<Vector2>
{
    /// Vectors closer than the root of this are equal.
    internal const float SameSqrDistance = 9.9999994e-11f;
    /// <summary>
    /// Vectors of this length or less have no usable direction and normalize to zero, so callers
    /// can test the result for zero instead of meeting a division by zero.
    /// </summary>
    internal const float ShortestNormal = 1e-5f;

    /// <summary>
    /// The order of these fields matters, since the conversions to and from System.Numerics
    /// reinterpret the memory.
    /// </summary>
    public float X = x, Y = y;

    public static Vector2 Zero => default;
    public static Vector2 One => new(1, 1);
    public static Vector2 Up => new(0, 1);
    public static Vector2 Down => new(0, -1);
    public static Vector2 Left => new(-1, 0);
    public static Vector2 Right => new(1, 0);

    public readonly float SqrLength => X * X + Y * Y;
    public readonly float Length => MathF.Sqrt(X * X + Y * Y);

    public readonly Vector2 Normalized
    {
        get
        {
            float length = Length;
            return length > ShortestNormal ? new Vector2(X / length, Y / length) : default;
        }
    }

    public float this[int index]
    {
        readonly get => index switch { 0 => X, 1 => Y, _ => throw new IndexOutOfRangeException($"A Vector2 has no component {index}.") };
        set
        {
            if (index == 0) X = value;
            else if (index == 1) Y = value;
            else throw new IndexOutOfRangeException($"A Vector2 has no component {index}.");
        }
    }

    public static float Dot(Vector2 a, Vector2 b) => a.X * b.X + a.Y * b.Y;
    /// <summary>
    /// Positive where b lies counter-clockwise of a, zero where they are parallel: (1, 0) and (0,
    /// 1) give 1.
    /// </summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    public static float Distance(Vector2 a, Vector2 b) => (a - b).Length;
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => LerpUnclamped(a, b, Maths.Clamp01(t));
    /// <summary>
    /// A `t` outside 0 to 1 carries on along the line: from 0 to 10, 1.5 gives 15.
    /// </summary>
    public static Vector2 LerpUnclamped(Vector2 a, Vector2 b, float t) => new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t);
    public static Vector2 Min(Vector2 a, Vector2 b) => new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y));
    public static Vector2 Max(Vector2 a, Vector2 b) => new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));

    /// A quarter turn counter-clockwise.
    public static Vector2 Perpendicular(Vector2 a) => new(-a.Y, a.X);

    /// Degrees without a sign.
    public static float Angle(Vector2 a, Vector2 b)
    {
        // One root of the product stands for both lengths multiplied.
        float lengths = MathF.Sqrt(a.SqrLength * b.SqrLength);
        // Rounding can push the quotient just past 1, where Acos would give NaN, hence the clamp.
        // Vectors with next to no length count as having no angle between them.
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Dot(a, b) / lengths, -1, 1)) * Maths.Rad2Deg;
    }

    /// Degrees from a to b, positive counter-clockwise.
    public static float SignedAngle(Vector2 a, Vector2 b) => Angle(a, b) * (Cross(a, b) < 0 ? -1 : 1);

    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float most)
    {
        var way = to - from;
        float length = way.Length;
        // Lands exactly on `to` once it is within reach, so repeated steps do not overshoot. A
        // zero length must return early, or the division would fail. From (0, 0) to (10, 0), a
        // `most` of 3 gives (3, 0) and -3 backs away to (-3, 0).
        return length == 0 || (most >= 0 && length <= most) ? to : from + way * (most / length);
    }

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.X + b.X, a.Y + b.Y);
    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.X - b.X, a.Y - b.Y);
    public static Vector2 operator -(Vector2 a) => new(-a.X, -a.Y);
    public static Vector2 operator *(Vector2 a, Vector2 b) => new(a.X * b.X, a.Y * b.Y);
    public static Vector2 operator /(Vector2 a, Vector2 b) => new(a.X / b.X, a.Y / b.Y);
    public static Vector2 operator *(Vector2 a, float b) => new(a.X * b, a.Y * b);
    public static Vector2 operator *(float a, Vector2 b) => new(a * b.X, a * b.Y);
    public static Vector2 operator /(Vector2 a, float b) => new(a.X / b, a.Y / b);
    /// <summary>
    /// Infinite components subtract to NaN, and that comparison is false; this is why `Equals` also
    /// asks `IsExactly`.
    /// </summary>
    public static bool operator ==(Vector2 a, Vector2 b) => (a - b).SqrLength < SameSqrDistance;
    public static bool operator !=(Vector2 a, Vector2 b) => !(a == b);

    public static implicit operator Vector3(Vector2 a) => new(a.X, a.Y, 0);
    /// <summary>
    /// Drops z without a cast, so a Vector3 can be passed wherever a Vector2 is taken.
    /// </summary>
    public static implicit operator Vector2(Vector3 a) => new(a.X, a.Y);
    public static implicit operator Native(Vector2 a) => Unsafe.As<Vector2, Native>(ref a);
    public static implicit operator Vector2(Native a) => Unsafe.As<Native, Vector2>(ref a);

    /// As tolerant as `==`, and true for the same numbers even where they are infinite or none.
    public readonly bool Equals(Vector2 other) => this == other || IsExactly(other);

    /// To the last bit, as the hash code is: dictionaries keep close vectors apart.
    public override readonly bool Equals(object? other) => other is Vector2 vector && IsExactly(vector);
    /// <summary>
    /// `float.Equals` takes NaN as equal to NaN, which the `==` of floats does not.
    /// </summary>
    private readonly bool IsExactly(Vector2 other) => X.Equals(other.X) && Y.Equals(other.Y);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X:F2}, {Y:F2})");
}
