/*
 * Turns a drag of the pointer into a probe and tests it each frame against a fixed set of shapes.
 * Update keeps the drag's two points, has DrawProbe show what CurrentMode makes of them, then lays
 * the shapes out in a grid and colours them by the answer of Meets, green for a hit and grey for a
 * miss. The points stay as they are while the pointer gives no place, so the last probe remains on
 * screen.
 */
namespace Game.DevTools;

/// Circles and ellipses that show whether a probe, drawn with the mouse, meets them.
public sealed class ShapeTest : Component
{
    public enum Mode { None, Line, LineSegment, Circle, Rim, Cone }

    private const float LineWidth = 28, ConeMinWidth = 80, ConeAngle = 30, Apart = 400;      // world units, degrees
    private const int Rows = 3;

    private readonly List<ShapeBase> _shapes =
    [
        new ShapeCircle(50), new ShapeCircle(100), new ShapeCircle(37), new ShapeEllipse(100, 100), new ShapeEllipse(50, 100), new ShapeEllipse(34, 163),
    ];
    private Vector2 _firstPoint, _lastPoint;
    private bool _down;

    public Mode CurrentMode;
    public float RimOffset;

    protected override void Update()
    {
        var place = PlaygroundPointer.Place(this);
        // The first frame of a drag sets both points, later ones move the last alone: from (100,
        // 100) to (400, 500) the way is (300, 400) and its length 500. _down must still tell of
        // the frame before, so it is set afterwards.
        if (place is { } at) (_firstPoint, _lastPoint) = (_down ? _firstPoint : at, at);
        _down = place is not null;

        Vector2 way = _lastPoint - _firstPoint, direction = way.Normalized;
        DrawProbe(way, direction);
        for (int i = 0; i < _shapes.Count; i++)
        {
            // Columns of three: shape 4 has column 4 / 3 = 1 and row 4 % 3 = 1, so it stands at
            // (500, 500).
            var self = new Vector2(100 + i / Rows * Apart, 100 + i % Rows * Apart);
            _shapes[i].DebugDraw(self, Meets(_shapes[i], self, way, direction) ? DebugTools.neonGreen : DebugTools.grey70);
            if (CurrentMode is not (Mode.Rim or Mode.Circle)) continue;
            DebugTools.DrawLine(_shapes[i].GetClosestPointOnRim(self, _lastPoint, RimOffset), _lastPoint, DebugTools.brightBlue);
            if (CurrentMode == Mode.Rim) DebugTools.Draw2DCross(_shapes[i].GetFurthestPointOnRim(self, _lastPoint), 10, DebugTools.orange);
        }
    }

    /// <summary>
    /// The line ignores how far the drag went, the circle takes that length as its radius, and the
    /// rim asks about the last point alone.
    /// </summary>
    private bool Meets(ShapeBase shape, Vector2 self, Vector2 way, Vector2 direction) => CurrentMode switch
    {
        Mode.Line => shape.IntersectsLine(self, _firstPoint, direction),
        Mode.LineSegment => shape.IntersectsLineSegment(self, _firstPoint, direction, LineWidth, way.Length),
        Mode.Circle => shape.IntersectsCircle(self, _firstPoint, way.Length),
        Mode.Rim => shape.ContainsPoint(self, _lastPoint),
        Mode.Cone => shape.IntersectsCone(self, _firstPoint, direction, ConeAngle, ConeMinWidth, way.Length),
        _ => false,
    };

    private void DrawProbe(Vector2 way, Vector2 direction)
    {
        switch (CurrentMode)
        {
            case Mode.Line: DebugTools.DrawLine(_firstPoint - direction * 5000, _firstPoint + direction * 5000, DebugTools.white); break;
            case Mode.LineSegment:
                // Edges 14 to either side of the middle, which makes the band as wide as the
                // LineWidth tested.
                foreach (float side in new[] { -LineWidth / 2, LineWidth / 2 }) DebugTools.DrawLineOffset(_firstPoint, _lastPoint, side, DebugTools.white);
                break;
            case Mode.Circle: DebugTools.DrawCircle(_firstPoint, way.Length, DebugTools.white); break;
            case Mode.Rim: DebugTools.Draw2DCross(_lastPoint, 10, DebugTools.white); break;
            case Mode.Cone:
                float angle = MathTools.AngleTowardsX(direction) * Maths.Rad2Deg;
                DebugTools.DrawPie(_firstPoint, way.Length, angle - ConeAngle / 2, angle + ConeAngle / 2, DebugTools.white);
                break;
        }
    }
}
