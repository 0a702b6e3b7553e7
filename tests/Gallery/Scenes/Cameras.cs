/*
 * Views one scene through three cameras: a tilted one for the window, one from above in a corner
 * of it, and one that films into a texture shown as a sprite. Solid builds the board and towers as
 * meshes, and layers decide what the filming camera sees. The Ground component turns presses into
 * marker positions by way of the tilted camera. Visit finds its test points by projecting scene
 * positions through that camera.
 */
using Engine;

namespace Gallery;

/// A board of solid towers seen by a tilted camera, from above in a corner, and in a picture that hangs in the scene. Clicks move the marker.
public sealed class Cameras : IGalleryScene
{
    private static readonly Color Sky = new(0.45f, 0.62f, 0.80f), Grass = new(0.42f, 0.66f, 0.33f), Roof = new(0.85f, 0.35f, 0.25f);
    private const int Towers = 1;      // the layer that the picture leaves out

    private Camera _tilted = null!;
    private SpriteRenderer _marker = null!;

    public void Open(Host host)
    {
        _tilted = new SceneObject("Tilted").Add<Camera>(c => (c.IsPerspective, c.FieldOfView, c.Near, c.Far, c.Clear) = (true, 25, 100, 10000, Sky));
        _tilted.Transform.Rotation = Quaternion.Euler(-45, 0, 0);
        // Stepping back along its own view direction keeps the origin in the middle of the view.
        _tilted.Transform.Position = _tilted.Transform.Forward * -3500;

        var above = new SceneObject("Above").Add<Camera>(c => (c.HalfHeight, c.Far, c.Order, c.Clear) = (520, 3000, 1, Sky));
        above.Transform.Position = new Vector3(0, 0, -1000);
        above.Viewport = new Rect(0.68f, 0.02f, 0.3f, 0.2f);

        var film = new TargetTexture("Film", new Vector2Int(256, 256));
        // The mask has all bits set but the one for Towers, so board and marker are filmed and the
        // towers are not.
        var filming = new SceneObject("Filming").Add<Camera>(c =>
            (c.HalfHeight, c.Far, c.Clear, c.Target, c.LayerMask) = (520, 3000, Color.Clear, film, ~(1 << Towers)));
        filming.Transform.Position = new Vector3(0, 0, -1000);
        var screen = new Sprite("Film", film, new RectInt(0, 0, 256, 256)).Show(0, 760);
        screen.Transform.LocalScale = Vector3.One * 1.4f;
        // On the towers' layer the hanging picture is kept out of its own film too.
        screen.Object.Layer = Towers;

        // Centred at z 10 with a depth of 20, the board has its upper face at z 0, the plane that
        // clicks are measured against.
        var board = Solid("Board", new Vector3(900, 900, 20), Grass, new Vector3(0, 0, 10));
        board.Layer = 0;
        // Eight towers around a free middle, taller to the right: 120, 200 and 280. Each centre
        // lies at minus half the height, so they all stand on z 0 and rise towards negative z.
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++)
                if (x != 0 || y != 0)
                    Solid("Tower", new Vector3(110, 110, 120 + (x + 1) * 80), Roof, new Vector3(x * 280, y * 280, -60 - (x + 1) * 40)).Layer = Towers;

        // With the depth test on, a tower in front can cover the marker.
        _marker = Art.Disc().Show(0, 0, Color.Yellow);
        (_marker.TestsDepth, _marker.Order) = (true, 1);
        new SceneObject("Ground").Add<Ground>(ground => (ground.Eye, ground.Marker) = (_tilted, _marker.Transform));
    }

    /// A box whose sides are shaded by hand.
    private static SceneObject Solid(string name, Vector3 size, Color color, Vector3 at)
    {
        var (places, colors, triangles) = (new List<Vector3>(), new List<Color32>(), new List<int>());
        // The side turned away from the viewer, Vector3.Forward, is not built.
        Side(Vector3.Back, Vector3.Right, Vector3.Up, 1);
        Side(Vector3.Down, Vector3.Right, Vector3.Forward, 0.8f);
        Side(Vector3.Left, Vector3.Forward, Vector3.Up, 0.65f);
        Side(Vector3.Right, Vector3.Forward, Vector3.Up, 0.65f);
        Side(Vector3.Up, Vector3.Right, Vector3.Forward, 0.5f);

        void Side(Vector3 outwards, Vector3 x, Vector3 y, float light)
        {
            // Each side gets four corners of its own, since neighbouring sides need different
            // colours at the same spot.
            int first = places.Count;
            // For a 110 by 110 by 120 box, the Back side's corner (-1, -1) lands at (-55, -55,
            // -60).
            foreach (var (u, v) in new[] { (-1, -1), (-1, 1), (1, 1), (1, -1) }) places.Add(Vector3.Scale(outwards + x * u + y * v, size / 2));
            for (int i = 0; i < 4; i++) colors.Add((color * light).WithAlpha(1));
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        var mesh = new Mesh(name);
        mesh.Set(places.ToArray(), colors.ToArray(), [], triangles.ToArray());
        var solid = new SceneObject(name);
        solid.Add<MeshRenderer>(r => (r.Mesh, r.TestsDepth, r.WritesDepth) = (mesh, true, true));
        solid.Transform.Position = at;
        return solid;
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        var scale = visitor.Host.Screen.Scale;
        // WorldToScreen answers in screen pixels, while pictures and clicks are measured in units
        // of the unscaled window.
        Vector2 Seen(float x, float y, float z) => (Vector2)_tilted.WorldToScreen(new Vector3(x, y, z)) / scale;

        // The left middle tower is 120 high and 110 wide, so its roof lies at z -120 and its front
        // at y -55, here hit at half height.
        var (roof, side) = (Seen(-280, 0, -120), Seen(-280, -55, -60));
        visitor.Expect(picture.Is(roof.X, roof.Y, Roof), "a tower shows its roof");
        visitor.Expect(picture.Is(side.X, side.Y, Roof * 0.8f), "a tower shows its shaded front");
        // The corner view's middle is at about (637, 164) in a window of 768 by 1365, so this
        // point lies close to it.
        visitor.Expect(picture.Is(645, 150, Color.Yellow), "the view from above has the marker in its middle");
        var film = Seen(0, 760, 0);
        visitor.Expect(picture.Is(film.X, film.Y, Color.Yellow) && picture.Is(film.X - 60, film.Y, Grass), "the filmed picture leaves the towers out");

        visitor.Click(Seen(0, -140, 0));
        visitor.Expect(Vector2.Distance(_marker.Transform.Position, new Vector2(0, -140)) < 3, "the marker goes where the ground was clicked");
    }

    private sealed class Ground : Component
    {
        public Camera Eye = null!;
        public Transform Marker = null!;

        protected override void Update()
        {
            // Only the first pointer counts, and only in its Pressed phase, so holding or dragging
            // does not move the marker.
            if (Host.Input.Pointers is not [{ Phase: PointerPhase.Pressed } pointer, ..]) return;
            var ray = Eye.ScreenToRay(pointer.Position);
            // The ray is tested against the plane alone, so towers do not stop a click. If it
            // misses the plane, the marker stays put.
            if (Plane.Through(Vector3.Zero, Vector3.Back).Hits(ray, out float distance)) Marker.Position = ray.At(distance);
        }
    }
}
