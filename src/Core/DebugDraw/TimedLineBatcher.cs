/*
 * Collects line strips with a time to live and turns them into thin quads. AddLineStrip and Update
 * only change the list and mark it dirty; GetMesh rebuilds the mesh if it is marked and otherwise
 * returns the old one. The mesh is shared between calls, so a caller sees it change with the next
 * rebuild.
 */
using Engine;

namespace Core.DebugDraw;

/// Every line of a drawer, in one mesh that is made anew only when a line came or went.
public sealed class TimedLineBatcher
{
    private const float HalfWidth = 0.5f;      // pixels

    private readonly List<Line> _lines = [];
    private readonly DebugMesh _mesh = new();
    private bool _dirty;

    private sealed record Line(Color32 Color, Vector3[] Points, bool Close)
    {
        public float Timeout;      // seconds left

        /// <summary>
        /// Four points make 3 segments when open and 4 when closed.
        /// </summary>
        public int Segments => Points.Length - (Close ? 0 : 1);
    }

    /// The array stays the caller's: later changes of its points are seen.
    public void AddLineStrip(float timeout, Color color, bool close, Vector3[] points)
    {
        if (points.Length < 2) return;
        // Closing two points would lay a second quad over the same segment, so the flag is dropped
        // for them.
        _lines.Add(new Line(color, points, close && points.Length > 2) { Timeout = timeout });
        _dirty = true;
    }

    public void AddLineStrip(float timeout, Color color, bool close, Vector2[] points) =>
        AddLineStrip(timeout, color, close, Array.ConvertAll(points, static point => new Vector3(point.X, point.Y, 0)));

    public void Update(float dt)
    {
        foreach (var line in _lines) line.Timeout -= dt;
        // A line with exactly 0 seconds left stays until the next update that takes time off.
        if (_lines.RemoveAll(static line => line.Timeout < 0) > 0) _dirty = true;
    }

    public DebugMesh GetMesh()
    {
        if (!_dirty) return _mesh;
        _dirty = false;
        // The mesh is sized for the whole list at once; `at` then runs on across all lines, so
        // each segment has a quad of its own.
        int segments = _lines.Sum(static line => line.Segments), at = 0;
        _mesh.Resize(segments * 4, segments * 6);
        foreach (var line in _lines)
            for (int i = 0; i < line.Segments; i++, at++)
            {
                // The remainder leads the last segment of a closed strip back to point 0.
                Vector3 from = line.Points[i], to = line.Points[(i + 1) % line.Points.Length];
                // Gives the quad its colour. Its corners are placed below, since a slanting
                // segment doesn't fit the upright rectangle taken here.
                _mesh.SetQuad(at, 0, 0, 0, 0, default, line.Color);
                // At right angles to the segment within the screen's plane; half a pixel to each
                // side makes the line one pixel wide.
                var side = Vector3.Cross(Vector3.Forward, to - from).Normalized * HalfWidth;
                var corners = _mesh.Vertices.AsSpan(at * 4, 4);
                (corners[0].Position, corners[1].Position, corners[2].Position, corners[3].Position) = (from - side, to - side, to + side, from + side);
            }
        return _mesh;
    }
}
