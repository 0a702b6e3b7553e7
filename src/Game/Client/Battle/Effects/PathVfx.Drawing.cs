/*
 * Turns straight ways, curves and half circles into line sprites. Bends are cut into
 * CurvesSegments pieces, and every piece goes through DrawSegment, which takes the next free line
 * from the list that Setup reuses and copies the template only when none is left.
 */
namespace Game.Client;

/// Bends are drawn with many short lines.
public sealed partial class PathVfx
{
    private void DrawSegment(Vector2 from, Vector2 to, float width)
    {
        if (LineSegmentTemplate is null) return;
        if (_lineIndex == _lines.Count)
        {
            _lines.Add(LineSegmentTemplate.Object.Copy(Transform).Transform);
            OnInstantiateChildObject();
        }
        var line = _lines[_lineIndex++];
        // A reused line may have been switched off as surplus by an earlier Setup.
        line.Object.ActiveSelf = true;
        line.SetLocalXY((from + to) / 2);
        line.Object.Get<SpriteRenderer>()?.StretchTo(Vector2.Distance(from, to), width);
        line.SetLocalRotationAlong(to - from);
    }

    private void DrawCurve(Vector2 from, Vector2 to, float bulge, float width)
    {
        var last = from;
        for (int i = 1; i <= CurvesSegments; i++)
        {
            var next = OnCurve(from, to, bulge, i / (float)CurvesSegments);
            DrawSegment(last, next, width);
            last = next;
        }
    }

    /// To the left of the way.
    internal static Vector2 OnCurve(Vector2 from, Vector2 to, float bulge, float share)
    {
        var ahead = (to - from).Normalized;
        // The sine is 0 at both ends and 1 halfway, so the curve meets its points. From (0, 0) to
        // (0, 100) with a bulge of 30, the middle lies at (-30, 50).
        return from + (to - from) * share + new Vector2(-ahead.Y, ahead.X) * (MathF.Sin(share * MathF.PI) * bulge);
    }

    private void DrawHalfCircle(Vector2 from, Vector2 to, float radiusX, float radiusY, float width)
    {
        var middle = (from + to) / 2;
        // The angle comes without a sign, so a way that leads down gets its minus here.
        float start = Vector2.Angle(Vector2.Right, to - from) * Maths.Deg2Rad * (to.Y >= from.Y ? 1 : -1);
        // The arc starts at the far point and runs back; negative radii start it at the near one.
        var last = radiusX > 0 ? to : from;
        for (int i = 1; i <= CurvesSegments; i++)
        {
            var (sin, cos) = MathF.SinCos(start + i * MathF.PI / CurvesSegments);
            var next = middle + new Vector2(radiusX * cos, radiusY * sin);
            DrawSegment(last, next, width);
            // An arc can rise above both its ends, and the label must clear it.
            _highestY = MathF.Max(_highestY, next.Y);
            last = next;
        }
    }
}
