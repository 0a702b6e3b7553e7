/*
 * Provides the three-float vector that planes, rays and turns are worked out with. `Length` rests
 * on `SqrLength`, and normalizing, distances, angles and stepping rest on `Length`. The limits for
 * equality and for the shortest direction come from `Vector2`, so both types agree on them. As
 * there, `==` is tolerant while the object `Equals` and the hash code are exact.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Native = System.Numerics.Vector3;

namespace Engine;

/// x to the right, y up, z away from a viewer who is not turned.
public struct Vector3(float x, float y, float z) : IEquatable<Vector3>
{
    public float X = x, Y = y, Z = z;

    public static Vector3 Zero => default;
    public static Vector3 One => new(1, 1, 1);
    public static Vector3 Up => new(0, 1, 0);
    public static Vector3 Down => new(0, -1, 0);
    public static Vector3 Left => new(-1, 0, 0);
    public static Vector3 Right => new(1, 0, 0);
    public static Vector3 Forward => new(0, 0, 1);
    public static Vector3 Back => new(0, 0, -1);

    public readonly float SqrLength => X * X + Y * Y + Z * Z;
    public readonly float Length => MathF.Sqrt(SqrLength);

    public readonly Vector3 Normalized
    {
        get
        {
            float length = Length;
            // Too short a vector becomes zero rather than being divided by almost nothing.
            // `Quaternion` relies on this when it tests a normalized axis for zero.
            return length > Vector2.ShortestNormal ? new Vector3(X / length, Y / length, Z / length) : default;
        }
    }

    /// <summary>
    /// Changes the vector in place, so on a copy the result stays with the copy; `Normalized`
    /// leaves its source alone.
    /// </summary>
    public void Normalize() => this = Normalized;

    public float this[int index]
    {
        readonly get => index switch { 0 => X, 1 => Y, 2 => Z, _ => throw new IndexOutOfRangeException($"A Vector3 has no component {index}.") };
        set
        {
            // The checks come before any write, so a bad index throws and leaves the vector
            // unchanged.
            if (index == 0) X = value;
            else if (index == 1) Y = value;
            else if (index == 2) Z = value;
            else throw new IndexOutOfRangeException($"A Vector3 has no component {index}.");
        }
    }

    public static float Dot(Vector3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
    /// <summary>
    /// Stands at right angles to both, and swapping them flips it: Right and Up give Forward, Up
    /// and Right give Back. Parallel vectors give zero.
    /// </summary>
    public static Vector3 Cross(Vector3 a, Vector3 b) => new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);
    public static float Distance(Vector3 a, Vector3 b) => (a - b).Length;
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => LerpUnclamped(a, b, Maths.Clamp01(t));
    public static Vector3 LerpUnclamped(Vector3 a, Vector3 b, float t) => a + (b - a) * t;
    /// <summary>
    /// Multiplies component by component; the `*` operators here take only a number on one side.
    /// </summary>
    public static Vector3 Scale(Vector3 a, Vector3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);
    public static Vector3 Min(Vector3 a, Vector3 b) => new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Min(a.Z, b.Z));
    public static Vector3 Max(Vector3 a, Vector3 b) => new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y), MathF.Max(a.Z, b.Z));

    /// Degrees without a sign.
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.SqrLength * b.SqrLength);
        // The clamp keeps a rounded quotient such as 1.0000001 from turning into NaN in Acos.
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Dot(a, b) / lengths, -1, 1)) * Maths.Rad2Deg;
    }

    /// <summary>
    /// The axis picks the side from which the turn is seen: Right to Up is 90 about Forward and -90
    /// about Back. An axis square to the cross product gives the positive angle.
    /// </summary>
    public static float SignedAngle(Vector3 a, Vector3 b, Vector3 axis) => Angle(a, b) * (Dot(axis, Cross(a, b)) < 0 ? -1 : 1);

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        float length = way.Length;
        // Within `most` it returns `to` itself, so a loop can end on equality. A negative `most`
        // steps away from the target and must not take the early return by distance.
        return length == 0 || (most >= 0 && length <= most) ? to : from + way * (most / length);
    }

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3 operator -(Vector3 a) => new(-a.X, -a.Y, -a.Z);
    public static Vector3 operator *(Vector3 a, float b) => new(a.X * b, a.Y * b, a.Z * b);
    public static Vector3 operator *(float a, Vector3 b) => new(a * b.X, a * b.Y, a * b.Z);
    public static Vector3 operator /(Vector3 a, float b) => new(a.X / b, a.Y / b, a.Z / b);
    /// <summary>
    /// Compares squares to spare the root: 0.000005 apart gives 2.5e-11 and is equal, 0.00002 apart
    /// gives 4e-10 and is not.
    /// </summary>
    public static bool operator ==(Vector3 a, Vector3 b) => (a - b).SqrLength < Vector2.SameSqrDistance;
    public static bool operator !=(Vector3 a, Vector3 b) => !(a == b);

    /// <summary>
    /// Works only while both types are three floats in the same order; a field added or moved here
    /// would break it.
    /// </summary>
    public static implicit operator Native(Vector3 a) => Unsafe.As<Vector3, Native>(ref a);
    public static implicit operator Vector3(Native a) => Unsafe.As<Native, Vector3>(ref a);

    /// As tolerant as `==`, and true for the same numbers even where they are infinite or none.
    public readonly bool Equals(Vector3 other) => this == other || IsExactly(other);

    /// To the last bit, as the hash code is: dictionaries keep close vectors apart.
    public override readonly bool Equals(object? other) => other is Vector3 vector && IsExactly(vector);
    /// <summary>
    /// Lets a vector with NaN or infinite components equal itself, which the subtraction in `==`
    /// cannot.
    /// </summary>
    private readonly bool IsExactly(Vector3 other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X:F2}, {Y:F2}, {Z:F2})");
}
