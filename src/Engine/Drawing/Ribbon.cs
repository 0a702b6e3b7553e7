namespace Engine;

internal record struct RibbonPoint(Vector3 Position, float Width, Color32 Color, float Along);

/// Bands through points, for lines and trails.
internal static class Ribbon
{
    private const float SharpestJoint = 0.35f;      // beyond it a corner would grow a spike

    /// `along` of the points is the texture's x. Turned to the camera, or flat across `normal` if there is one.
    public static void Draw(Painter painter, in DrawState state, Camera camera, ReadOnlySpan<RibbonPoint> points, bool isClosed = false, Vector3? normal = null)
    {
        int count = points.Length, segments = isClosed ? count : count - 1;
        if (count < 2) return;
        painter.Add(state, count * 2, segments * 6, out var vertices, out var indices, out int offset);
        var (eye, forward) = (camera.Transform.Position, camera.Transform.Forward);

        for (int i = 0; i < count; i++)
        {
            ref readonly var point = ref points[i];
            var facing = normal ?? (camera.IsPerspective ? point.Position - eye : forward);
            var before = i > 0 ? Side(points[i - 1], point, facing) : isClosed ? Side(points[^1], point, facing) : default;
            var after = i < count - 1 ? Side(point, points[i + 1], facing) : isClosed ? Side(point, points[0], facing) : default;
            if (before.SqrLength == 0) before = after;
            if (after.SqrLength == 0) after = before;
            var side = (before + after).Normalized;
            side *= point.Width / 2 / MathF.Max(SharpestJoint, Vector3.Dot(side, after));
            vertices[i * 2] = new DrawVertex(point.Position + side, new Vector2(point.Along, 0), point.Color);
            vertices[i * 2 + 1] = new DrawVertex(point.Position - side, new Vector2(point.Along, 1), point.Color);
        }
        for (int i = 0; i < segments; i++)
        {
            int a = offset + i * 2, b = offset + (i + 1) % count * 2, at = i * 6;
            (indices[at], indices[at + 1], indices[at + 2], indices[at + 3], indices[at + 4], indices[at + 5]) = (a, a + 1, b + 1, a, b + 1, b);
        }
    }

    /// To the left of the way from a to b, as the viewer sees it.
    private static Vector3 Side(in RibbonPoint a, in RibbonPoint b, Vector3 facing) => Vector3.Cross(facing, b.Position - a.Position).Normalized;
}
