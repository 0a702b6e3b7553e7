/*
 * Changes one aspect of a transform's local placement at a time and leaves the rest as it is.
 * Position and scale are structs, so they are read, altered as a copy and written back whole.
 */
using Engine;

namespace Core;

/// Everyday steps with places in a scene. Re-parenting keeps the local values here.
public static partial class TransformExtensions
{
    /// <summary>
    /// The opposite of the `Forward` axis used for the matrix, whose angle counts the other way
    /// round.
    /// </summary>
    private static readonly Vector3 Clockwise = Vector3.Back;

    public static void SetLocalY(this Transform transform, float y) => transform.LocalPosition = transform.LocalPosition with { Y = y };
    public static void SetLocalZ(this Transform transform, float z) => transform.LocalPosition = transform.LocalPosition with { Z = z };

    public static void SetLocalXY(this Transform transform, float x, float y) => transform.LocalPosition = transform.LocalPosition with { X = x, Y = y };
    public static void SetLocalXY(this Transform transform, Vector2 v) => transform.SetLocalXY(v.X, v.Y);

    /// From a matrix that turns and scales within the x-y plane.
    public static void SetLocalTRSMatrix2D(this Transform transform, in Matrix mat)
    {
        transform.LocalPosition = mat.Position;
        // The first column is the turned x axis: its direction gives the angle, its length the x
        // scale. With 0 in [0, 0] and 2 in [1, 0] the angle is 90 degrees and the scale 2.
        transform.LocalRotation = Quaternion.AngleAxis(MathF.Atan2(mat[1, 0], mat[0, 0]) * Maths.Rad2Deg, Vector3.Forward);
        transform.LocalScale = new Vector3(
            MathF.Sqrt(mat[0, 0] * mat[0, 0] + mat[1, 0] * mat[1, 0]),
            MathF.Sqrt(mat[0, 1] * mat[0, 1] + mat[1, 1] * mat[1, 1]), 1);
    }

    /// Degrees, clockwise.
    public static void SetLocalRotation(this Transform transform, float angleInDeg) =>
        transform.LocalRotation = Quaternion.AngleAxis(angleInDeg, Clockwise);

    /// Turns the local x axis along a direction.
    public static void SetLocalRotationAlong(this Transform transform, Vector2 ray)
    {
        // The angle has no sign, so y decides the side: (0, -1) gives 90 clockwise, (0, 1) gives
        // 360 - 90 = 270.
        float angle = Vector2.Angle(ray, Vector2.Right);
        transform.SetLocalRotation(ray.Y > 0 ? 360 - angle : angle);
    }

    /// <summary>
    /// Flips the present sign, so a second call undoes the first.
    /// </summary>
    public static void MirrorX(this Transform transform) => transform.LocalScale = transform.LocalScale with { X = -transform.LocalScale.X };
}
