/*
 * Provides the four-float vector with basic arithmetic, lengths and conversions. `RandomSource`
 * draws its turns as such points before making a `Quaternion` of them. Equality follows the
 * smaller vectors: tolerant in `==`, exact in the object `Equals` and the hash code.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Native = System.Numerics.Vector4;

namespace Engine;

public struct Vector4(float x, float y, float z, float w) : IEquatable<Vector4>
{
    public float X = x, Y = y, Z = z, W = w;

    public static Vector4 Zero => default;

    public readonly float SqrLength => X * X + Y * Y + Z * Z + W * W;
    public readonly float Length => MathF.Sqrt(SqrLength);

    public static Vector4 operator +(Vector4 a, Vector4 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z, a.W + b.W);
    public static Vector4 operator -(Vector4 a, Vector4 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z, a.W - b.W);
    public static Vector4 operator *(Vector4 a, float b) => new(a.X * b, a.Y * b, a.Z * b, a.W * b);
    /// <summary>
    /// Dividing by zero does not throw but gives infinite or NaN components, so callers check the
    /// length first.
    /// </summary>
    public static Vector4 operator /(Vector4 a, float b) => new(a.X / b, a.Y / b, a.Z / b, a.W / b);
    /// <summary>
    /// Shares its limit with `Vector2`; the difference over all four components counts together.
    /// </summary>
    public static bool operator ==(Vector4 a, Vector4 b) => (a - b).SqrLength < Vector2.SameSqrDistance;
    public static bool operator !=(Vector4 a, Vector4 b) => !(a == b);

    /// <summary>
    /// W becomes 0, so a caller who needs 1 there must set it afterwards.
    /// </summary>
    public static implicit operator Vector4(Vector3 a) => new(a.X, a.Y, a.Z, 0);
    /// <summary>
    /// Reinterprets the memory, which ties the fields to four floats in the order X, Y, Z, W.
    /// </summary>
    public static implicit operator Native(Vector4 a) => Unsafe.As<Vector4, Native>(ref a);
    public static implicit operator Vector4(Native a) => Unsafe.As<Native, Vector4>(ref a);

    /// As tolerant as `==`, and true for the same numbers even where they are infinite or none.
    public readonly bool Equals(Vector4 other) => this == other || IsExactly(other);

    /// To the last bit, as the hash code is: dictionaries keep close vectors apart.
    public override readonly bool Equals(object? other) => other is Vector4 vector && IsExactly(vector);
    private readonly bool IsExactly(Vector4 other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z) && W.Equals(other.W);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, W);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X:F2}, {Y:F2}, {Z:F2}, {W:F2})");
}
