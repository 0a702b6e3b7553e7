using System.Runtime.InteropServices;
using Engine;

namespace Core;

public static partial class GeomTools
{
    // Reused by every call; a thread has its own.
    [ThreadStatic] private static List<Vector2>? ClipTemp1, ClipTemp2;

    /// The point at x on the line through both.
    public static Vector2 ClipX(Vector2 left, Vector2 right, float x) =>
        new(x, left.Y + (right.Y - left.Y) * ((left.X - x) / (left.X - right.X)));

    /// The point at y on the line through both.
    public static Vector2 ClipY(Vector2 below, Vector2 above, float y) =>
        new(below.X + (above.X - below.X) * ((below.Y - y) / (below.Y - above.Y)), y);

    /// Writes the part of the polygon within the rectangle and returns how many corners it has.
    public static int Clip(Rect clipper, ReadOnlySpan<Vector2> poly, int polyVertices, Span<Vector2> clippedPoly)
    {
        if (polyVertices < 2) return 0;

        List<Vector2> one = ClipTemp1 ??= new(32), other = ClipTemp2 ??= new(32);
        bool isLeft = Cut(poly, one, 0, 1, clipper.XMin)
            && Cut(CollectionsMarshal.AsSpan(one), other, 0, -1, clipper.XMax)
            && Cut(CollectionsMarshal.AsSpan(other), one, 1, 1, clipper.YMin)
            && Cut(CollectionsMarshal.AsSpan(one), other, 1, -1, clipper.YMax);
        if (!isLeft) return 0;

        other.CopyTo(clippedPoly);
        return other.Count;
    }

    /// Keeps what lies beyond the limit on that axis, in the direction of `sign`, and returns whether there is any.
    private static bool Cut(ReadOnlySpan<Vector2> from, List<Vector2> to, int axis, int sign, float limit)
    {
        to.Clear();
        var previous = from[^1];
        foreach (var current in from)
        {
            float before = (previous[axis] - limit) * sign, now = (current[axis] - limit) * sign;
            if ((now >= 0 && before < 0) || (now < 0 && before > 0))
                to.Add(axis == 0 ? ClipX(previous, current, limit) : ClipY(previous, current, limit));
            if (now >= 0) to.Add(current);
            previous = current;
        }
        return to.Count > 0;
    }
}
