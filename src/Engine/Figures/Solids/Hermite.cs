namespace Engine.Figures;

using System.Numerics;

internal static class Hermite
{
    /// A place on the way from one point to another, for t from 0 to 1, given the speed at both ends.
    public static Vector3 At(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float t) =>
        ((2 * t - 3) * t * t + 1) * from
        + ((t - 2) * t + 1) * t * leaving
        + (3 - 2 * t) * t * t * to
        + (t - 1) * t * t * arriving;
}
