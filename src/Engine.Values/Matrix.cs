using System.Runtime.CompilerServices;
using Native = System.Numerics.Matrix4x4;

namespace Engine;

/// Four by four numbers, addressed by row and column, with the translation in the last column. `a * b` applies b first.
/// In memory the columns follow one another: that is how graphics devices take it, and how System.Numerics lays out its transposed kind.
public struct Matrix : IEquatable<Matrix>
{
    private Native _columns;      // its rows are our columns

    public static Matrix Identity => Native.Identity;

    public Matrix(
        float m00, float m01, float m02, float m03, float m10, float m11, float m12, float m13,
        float m20, float m21, float m22, float m23, float m30, float m31, float m32, float m33) =>
        _columns = new Native(m00, m10, m20, m30, m01, m11, m21, m31, m02, m12, m22, m32, m03, m13, m23, m33);

    public float this[int row, int column]
    {
        readonly get => _columns[column, row];
        set => _columns[column, row] = value;
    }

    public readonly Vector3 Position => _columns.Translation;

    /// The zero matrix where there is none.
    public readonly Matrix Inverse => Native.Invert(_columns, out var inverse) ? inverse : default;

    public static Matrix Translate(Vector3 by) => Native.CreateTranslation(by);
    public static Matrix Scale(Vector3 by) => Native.CreateScale(by);
    public static Matrix Rotate(Quaternion by) => Native.CreateFromQuaternion(by);

    public static Matrix TRS(Vector3 position, Quaternion turn, Vector3 scale)
    {
        var made = Native.CreateFromQuaternion(turn);
        (made.M11, made.M12, made.M13) = (made.M11 * scale.X, made.M12 * scale.X, made.M13 * scale.X);
        (made.M21, made.M22, made.M23) = (made.M21 * scale.Y, made.M22 * scale.Y, made.M23 * scale.Y);
        (made.M31, made.M32, made.M33) = (made.M31 * scale.Z, made.M32 * scale.Z, made.M33 * scale.Z);
        made.Translation = position;
        return made;
    }

    /// Depth from -1 (near) to 1 (far), looking along negative z.
    public static Matrix Ortho(float left, float right, float bottom, float top, float near, float far) => new(
        2 / (right - left), 0, 0, -(right + left) / (right - left),
        0, 2 / (top - bottom), 0, -(top + bottom) / (top - bottom),
        0, 0, -2 / (far - near), -(far + near) / (far - near),
        0, 0, 0, 1);

    /// `fieldOfView` is in degrees from top to bottom.
    public static Matrix Perspective(float fieldOfView, float aspect, float near, float far)
    {
        float scale = 1 / MathF.Tan(fieldOfView * Maths.Deg2Rad / 2);
        return new Matrix(
            scale / aspect, 0, 0, 0,
            0, scale, 0, 0,
            0, 0, -(far + near) / (far - near), -2 * far * near / (far - near),
            0, 0, -1, 0);
    }

    /// From the world to an eye that looks along its negative z.
    public static Matrix LookAt(Vector3 eye, Vector3 target, Vector3 up) => Native.CreateLookAt(eye, target, up);

    /// With perspective.
    public readonly Vector3 MultiplyPoint(Vector3 point)
    {
        var result = System.Numerics.Vector4.Transform(new System.Numerics.Vector4(point.X, point.Y, point.Z, 1), _columns);
        return result.W is 1 or 0 ? new Vector3(result.X, result.Y, result.Z) : new Vector3(result.X / result.W, result.Y / result.W, result.Z / result.W);
    }

    /// For matrices without perspective.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly Vector3 MultiplyPoint3x4(Vector3 point) => System.Numerics.Vector3.Transform(point, _columns);

    public readonly Vector3 MultiplyVector(Vector3 vector) => System.Numerics.Vector3.TransformNormal(vector, _columns);

    public static Matrix operator *(in Matrix a, in Matrix b) => b._columns * a._columns;
    public static Vector4 operator *(in Matrix a, Vector4 b) => System.Numerics.Vector4.Transform(b, a._columns);
    public static bool operator ==(in Matrix a, in Matrix b) => a._columns == b._columns;
    public static bool operator !=(in Matrix a, in Matrix b) => a._columns != b._columns;

    /// The same numbers in memory: what the one kind does to column vectors, the other does to row vectors.
    public static implicit operator Native(in Matrix a) => a._columns;
    public static implicit operator Matrix(in Native a) => new() { _columns = a };

    public readonly bool Equals(Matrix other) => _columns.Equals(other._columns);
    public override readonly bool Equals(object? other) => other is Matrix matrix && Equals(matrix);
    public override readonly int GetHashCode() => _columns.GetHashCode();
    public override readonly string ToString() => _columns.ToString();
}
