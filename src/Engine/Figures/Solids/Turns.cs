namespace Engine.Figures;

using System.Numerics;

/// Turns, by the right-hand rule.
internal static class Turns
{
    /// Degrees: spread (z) first, then nod (x), then look (y).
    public static Matrix4x4 From(Vector3 degrees) =>
        Matrix4x4.CreateRotationZ(float.DegreesToRadians(degrees.Z))
        * Matrix4x4.CreateRotationX(float.DegreesToRadians(degrees.X))
        * Matrix4x4.CreateRotationY(float.DegreesToRadians(degrees.Y));

    public static Quaternion Quaternion(Vector3 degrees)
    {
        var (x, y, z) = (float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.Z));
        return System.Numerics.Quaternion.CreateFromYawPitchRoll(y, x, z);
    }

    /// The same turn on the other side of a mirror.
    public static Vector3 Mirrored(Vector3 degrees) => new(degrees.X, -degrees.Y, -degrees.Z);

    /// The shortest turn of one direction into another, or as far as allowed.
    public static Matrix4x4 Between(Vector3 from, Vector3 to, float most = 180)
    {
        var axis = Vector3.Cross(from, to);
        float angle = MathF.Atan2(axis.Length(), Vector3.Dot(from, to));
        if (axis.Length() < 1e-4f) axis = Vector3.UnitX;      // straight on or straight back
        return Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Min(angle, float.DegreesToRadians(most)));
    }
}
