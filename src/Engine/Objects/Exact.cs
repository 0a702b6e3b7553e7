namespace Engine;

/// Equality to the last bit, where the tolerant one of the vectors would swallow a slow movement.
internal static class Exact
{
    public static bool Same(this Vector3 a, Vector3 b) => a.X == b.X && a.Y == b.Y && a.Z == b.Z;
    public static bool Same(this Quaternion a, Quaternion b) => a.X == b.X && a.Y == b.Y && a.Z == b.Z && a.W == b.W;
}
