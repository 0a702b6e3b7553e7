/*
 * Collects line segments and draws them as thin quads turned towards the camera. Callers get the
 * shared instance from Current and call Add; Draw then goes through the list for the camera it is
 * given. The list is emptied at the end of the frame, so a lasting line must be added again in
 * each one.
 */
using Engine;

namespace Core;

/// Segments that every camera shows above all else, for the frame in which somebody asked for them.
public sealed partial class DebugLines : Renderer
{
    private const float Width = 2;      // pixels, however near

    public readonly record struct Segment(Vector3 From, Vector3 To, Color32 Color);

    private readonly List<Segment> _segments = [];

    /// Those of the running host, made when first asked for.
    public static DebugLines Current
    {
        get
        {
            var host = Host.Current;
            if (host.TryPart<DebugLines>(out var lines)) return lines;
            lines = new SceneObject("Debug lines", scene: host.Scenes.Lasting).Add<DebugLines>(made => made.SortingLayer = int.MaxValue);
            // Registering the part lets later calls find it, so object and clearing callback are
            // set up once for a host.
            host.SetPart(lines);
            host.At(FramePhase.End, lines._segments.Clear);
            return lines;
        }
    }

    public void Add(Vector3 from, Vector3 to, Color32 color) => _segments.Add(new Segment(from, to, color));

    public override void Draw(Painter painter, Camera camera)
    {
        if (_segments.Count == 0) return;
        var state = StateOf(null);
        var (eye, forward) = (camera.Transform.Position, camera.Transform.Forward);
        float pixels = Math.Max(1, camera.PixelArea.Height);
        // The size of a pixel in the world: for perspective at distance 1, otherwise at any
        // distance. A half height of 5 on 1000 pixels gives 0.01.
        float pixel = camera.IsPerspective ? 2 * MathF.Tan(camera.FieldOfView / 2 * Maths.Deg2Rad) / pixels : 2 * camera.HalfHeight / pixels;

        foreach (var (from, to, color) in _segments)
        {
            // At right angles to both the segment and the view, so the quad shows its breadth.
            // Half the width goes to either side.
            var side = Vector3.Cross(camera.IsPerspective ? from - eye : forward, to - from).Normalized * (Width / 2 * pixel);
            // In perspective things shrink with depth, so each end is widened by its own.
            var (atFrom, atTo) = camera.IsPerspective ? (side * Distance(from), side * Distance(to)) : (side, side);
            painter.Quad(state, from - atFrom, from + atFrom, to + atTo, to - atTo, default, color);
        }

        float Distance(Vector3 place) => Vector3.Dot(place - eye, forward);
    }
}
