/*
 * Holds a turn as four floats and builds it from angles, an axis or directions. `Euler` multiplies
 * three `AngleAxis` turns, `LookRotation` falls back on `FromTo`, and `FromTo` on `AngleAxis` for
 * opposite directions. Inverting, blending and multiplying go to System.Numerics through the
 * implicit conversions at the end. Turning a vector is worked out here and expects a turn of
 * length one.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Native = System.Numerics.Quaternion;

namespace Engine;

/// A turn in space. `a * b` turns by b first.
public struct Quaternion(float x, float y, float z, float w) : IEquatable<Quaternion>
{
    public float X = x, Y = y, Z = z, W = w;

    public static Quaternion Identity => new(0, 0, 0, 1);

    /// Degrees; about z first, then x, then y.
    public static Quaternion Euler(float x, float y, float z) =>
        AngleAxis(y, Vector3.Up) * AngleAxis(x, Vector3.Right) * AngleAxis(z, Vector3.Forward);

    public static Quaternion Euler(Vector3 angles) => Euler(angles.X, angles.Y, angles.Z);

    /// Degrees by the right-hand rule; no turn without an axis.
    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        // The parameter is a copy, so the caller's axis stays as it was. An axis too short to
        // normalize becomes zero and is caught next.
        axis.Normalize();
        if (axis.SqrLength == 0) return Identity;
        // Half the angle goes in, because turning a point applies the quaternion twice: 90 degrees
        // about y gives (0, 0.707, 0, 0.707).
        float half = degrees * Maths.Deg2Rad / 2;
        var along = axis * MathF.Sin(half);
        return new Quaternion(along.X, along.Y, along.Z, MathF.Cos(half));
    }

    /// Turns z to `forward` and y as near to `up` as can be.
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = forward.Normalized;
        if (z.SqrLength == 0) return Identity;
        var x = Vector3.Cross(up, z).Normalized;
        // No sideways axis is left when `up` is zero or parallel to `forward`, so the roll is left
        // to the shortest turn.
        if (x.SqrLength == 0) return FromTo(Vector3.Forward, z);
        var y = Vector3.Cross(z, x);
        // The rows are where x, y and z end up, since System.Numerics multiplies row vectors from
        // the left.
        return Native.CreateFromRotationMatrix(new System.Numerics.Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.Up);

    /// The shortest turn from one direction to another.
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        (from, to) = (from.Normalized, to.Normalized);
        float cos = Vector3.Dot(from, to);
        // For opposite directions the cross product and 1 + cos both vanish, leaving nothing to
        // normalize. Any axis at right angles to `from` will do for the half turn.
        if (cos < -0.999999f)
        {
            var axis = Vector3.Cross(Vector3.Right, from);
            // `from` lies along x here, so y is sure to stand across it.
            if (axis.SqrLength < 1e-6f) axis = Vector3.Cross(Vector3.Up, from);
            return AngleAxis(180, axis);
        }
        var cross = Vector3.Cross(from, to);
        // Adding 1 to the cosine halves the angle without a sine: at 90 degrees the parts are 1
        // and 1, normalized to 0.707 each. A zero direction gives no turn.
        return Native.Normalize(new Native(cross.X, cross.Y, cross.Z, 1 + cos));
    }

    public static Quaternion Inverse(Quaternion a) => Native.Inverse(a);
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => Native.Slerp(a, b, Maths.Clamp01(t));
    public static float Dot(Quaternion a, Quaternion b) => Native.Dot(a, b);

    /// Degrees from 0 to 360, as `Euler` takes them.
    public readonly Vector3 EulerAngles
    {
        get
        {
            // Where z points after the turn.
            float x = 2 * (X * Z + W * Y), y = 2 * (Y * Z - W * X), z = 1 - 2 * (X * X + Y * Y);
            float level = MathF.Sqrt(x * x + z * z);
            var angles = level < 1e-3f
                ? new Vector3(MathF.CopySign(MathF.PI / 2, -y), 2 * MathF.Atan2(Y, W), 0)      // straight up or down, y and z turn alike
                : new Vector3(MathF.Atan2(-y, level), MathF.Atan2(x, z), MathF.Atan2(2 * (X * Y + W * Z), 1 - 2 * (X * X + Z * Z)));
            angles *= Maths.Rad2Deg;
            return new Vector3(Maths.Repeat(angles.X, 360), Maths.Repeat(angles.Y, 360), Maths.Repeat(angles.Z, 360));
        }
    }

    public static Quaternion operator *(Quaternion a, Quaternion b) => (Native)a * (Native)b;

    public static Vector3 operator *(Quaternion turn, Vector3 point)
    {
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        // A quarter turn about y takes (0, 0, 1) to (1, 0, 0): `aside` is (1.414, 0, 0), and the
        // two last terms add (1, 0, 0) and (0, 0, -1).
        var aside = 2 * Vector3.Cross(axis, point);
        return point + turn.W * aside + Vector3.Cross(axis, aside);
    }

    /// <summary>
    /// Tolerant, unlike `Equals`, which compares each component exactly to agree with the hash
    /// code.
    /// </summary>
    public static bool operator ==(Quaternion a, Quaternion b) => Dot(a, b) > 0.999999f;
    public static bool operator !=(Quaternion a, Quaternion b) => !(a == b);

    /// <summary>
    /// Reads the same memory as the other type, so the fields must stay four floats in the order X,
    /// Y, Z, W.
    /// </summary>
    public static implicit operator Native(Quaternion a) => Unsafe.As<Quaternion, Native>(ref a);
    public static implicit operator Quaternion(Native a) => Unsafe.As<Native, Quaternion>(ref a);

    public readonly bool Equals(Quaternion other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z) && W.Equals(other.W);
    public override readonly bool Equals(object? other) => other is Quaternion turn && Equals(turn);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, W);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X:F3}, {Y:F3}, {Z:F3}, {W:F3})");
}
