/*
 * Tests balls against four planes taken from a camera's matrix; near and far limits aren't
 * checked.
 */
namespace Engine;

/// What a camera can see, as the four planes at the edges of its picture.
internal readonly struct ViewCone
{
    private readonly Vector4 _left, _right, _bottom, _top;

    public ViewCone(in Matrix toClip)
    {
        _left = Edge(toClip, 0, 1);
        _right = Edge(toClip, 0, -1);
        _bottom = Edge(toClip, 1, 1);
        _top = Edge(toClip, 1, -1);
    }

    public bool Sees(in Sphere ball) =>
        Inside(_left, ball) && Inside(_right, ball) && Inside(_bottom, ball) && Inside(_top, ball);

    /// <summary>
    /// Normals point inwards, so a ball is out only when its center lies more than a radius behind.
    /// An infinite radius passes.
    /// </summary>
    private static bool Inside(in Vector4 plane, in Sphere ball) =>
        plane.X * ball.Center.X + plane.Y * ball.Center.Y + plane.Z * ball.Center.Z + plane.W >= -ball.Radius;

    private static Vector4 Edge(in Matrix m, int row, float sign)
    {
        float x = m[3, 0] + sign * m[row, 0], y = m[3, 1] + sign * m[row, 1], z = m[3, 2] + sign * m[row, 2], w = m[3, 3] + sign * m[row, 3];
        // Unit normals make the result a distance that can be compared with a radius.
        float length = MathF.Sqrt(x * x + y * y + z * z);
        return new Vector4(x / length, y / length, z / length, w / length);
    }
}
