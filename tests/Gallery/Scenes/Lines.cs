/*
 * Draws sample lines once in Open and leaves a Pen behind that draws further ones from the
 * pointer. A sample goes through Line, which makes the object and hands its renderer to a lambda
 * for points, width and colour. Visit looks at single spots and areas, so its coordinates are tied
 * to the points given here.
 */
using Engine;

namespace Gallery;

/// Lines of every kind. The pointer draws one.
public sealed class Lines : IGalleryScene
{
    private static readonly Color Ink = new(0.10f, 0.12f, 0.20f), Gold = new(1, 0.78f, 0.25f), Sky = new(0.31f, 0.85f, 1);

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Ink);

        Line(line =>
        {
            line.SetPoints(new(100, 1250, 0), new(250, 1100, 0), new(400, 1250, 0), new(550, 1100, 0), new(680, 1250, 0));
            (line.Width, line.Color) = (30, Gold);
        });
        Line(line =>
        {
            var star = new Vector3[10];
            // Ten points, 36 degrees apart, lie by turns 130 and 65 from (200, 880): i = 0 is the
            // upper tip at (200, 1010), i = 5 the inner corner at (200, 815). IsClosed joins the
            // last to the first.
            for (int i = 0; i < 10; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                star[i] = new Vector3(200 + sin * (i % 2 == 0 ? 130 : 65), 880 + cos * (i % 2 == 0 ? 130 : 65), 0);
            }
            line.SetPoints(star);
            (line.Width, line.IsClosed, line.Color) = (12, true, Sky);
        });
        Line(line =>
        {
            var wave = new Vector3[60];
            for (int i = 0; i < wave.Length; i++) wave[i] = new Vector3(400 + i * 5, 950 + MathF.Sin(i * 0.25f) * 50, 0);
            line.SetPoints(wave);
            line.Width = 60;
            // Rises from 0 to 1 at the middle and falls back to 0, so the wave has its 60 there
            // and runs out thin at both ends.
            line.WidthAlong = new Curve(new Keyframe(0, 0, 2, 2), new Keyframe(0.5f, 1), new Keyframe(1, 0, -2, -2));
            line.ColorAlong = new ColorGradient((0, Color.Red), (0.5f, Gold), (1, Sky));
        });
        // White up to 0.5 on either side along x, clear beyond, which gives a dash and a gap.
        // Repeating lets the picture go on along the line.
        var dash = Art.Paint("Dash", 32, (x, y) => Color.White.WithAlpha(MathF.Abs(x) < 0.5f && MathF.Abs(y) < 0.8f ? 1 : 0), filter: TextureFilter.Repeating);
        Line(line =>
        {
            // 290 long at 29 per repeat makes ten whole repeats, so no cut dash upsets the share
            // of white that Visit measures.
            line.SetPoints(new(400, 800, 0), new(690, 800, 0));
            (line.Width, line.Texture, line.TextureLength) = (16, dash.Texture, 29);
        });
        new SceneObject("Pen").Add<Pen>();
    }

    private static void Line(Action<LineRenderer> set) => set(new SceneObject("Line").Add<LineRenderer>());

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        // (325, 1175) is halfway from (250, 1100) to (400, 1250), and (250, 1100) is a corner.
        visitor.Expect(picture.Is(325, 1175, Gold) && picture.Is(250, 1100, Gold), "the zigzag is whole at its corners");
        visitor.Expect(picture.Is(200, 1010, Sky, 60) && picture.Is(200, 880, Ink), "the star is closed and hollow");
        visitor.Expect(picture.Share(new Rect(400, 793, 290, 14), Color.White, 60) is > 0.4f and < 0.6f, "half of a dashed line is white");

        // The way passes (350, 400) at its half, which is where the next check looks.
        visitor.Drag(new Vector2(100, 300), new Vector2(600, 500), frames: 20);
        visitor.Expect(visitor.Look().Is(350, 400, Sky), "the pointer draws a line");
    }

    private sealed class Pen : Component
    {
        /// <summary>
        /// The points of the current stroke; the list is emptied and used again for the next.
        /// </summary>
        private readonly List<Vector3> _way = [];
        private LineRenderer? _line;

        protected override void Update()
        {
            if (Host.Input.Pointers is not [var pointer, ..]) return;
            // A press starts a new object, so earlier strokes stay on the screen. The null check
            // covers a first pointer that is met in another phase.
            if (pointer.Phase == PointerPhase.Pressed || _line is null)
            {
                _way.Clear();
                _line = new SceneObject("Drawn").Add<LineRenderer>(line => (line.Width, line.Color) = (20, Sky));
            }
            _way.Add(pointer.Position / Host.Screen.Scale);
            // The span looks into the list's own storage, so it must not be used after _way has
            // grown or been cleared.
            _line.SetPoints(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_way));
        }
    }
}
