/*
 * Checks what a frame of a scene draws, in which order and for which camera. The constructor puts
 * a RecordingGraphics and a Painter on it into the host, so a step of the host leaves its draw
 * calls in lists. Show adds sprites of one plain colour each, and Drawn runs a frame and returns
 * the colours in the order they were drawn. The colours thus tell which renderer came when.
 */
using Engine.Ui;

namespace Engine.Tests.Drawing;

public sealed class SceneDrawingTests : IDisposable
{
    private static readonly Color32 Red = new(255, 0, 0), Green = new(0, 255, 0), Blue = new(0, 0, 255), White = new(255, 255, 255);

    private readonly Host _host = new() { Screen = { Size = new Vector2Int(100, 100) } };
    private readonly RecordingGraphics _graphics = new();
    private readonly Camera _camera;
    private readonly Sprite _sprite;

    public SceneDrawingTests()
    {
        // Device and painter are replaced together, as the painter must write to the same recorder
        // that the tests read.
        _host.SetPart<IGraphics>(_graphics);
        _host.SetPart(new Painter(_graphics));
        _camera = new SceneObject("Camera").Add<Camera>(c => c.HalfHeight = 50);
        // Puts the camera in front of all sprites used here, whose depths go from -50 to 10; a
        // smaller z is nearer to it.
        _camera.Transform.Position = new Vector3(0, 0, -100);
        _sprite = new Sprite("Dot", new Texture("Dot", Vector2Int.One, [Color32.White]), new RectInt(0, 0, 1, 1));
    }

    public void Dispose() => _host.Dispose();

    private SpriteRenderer Show(Color32 color, int order = 0, int layer = 0, float x = 0, float z = 0, Transform? parent = null)
    {
        var shown = new SceneObject(color.ToString(), parent).Add<SpriteRenderer>(r =>
            (r.Sprite, r.Color, r.Order, r.SortingLayer) = (_sprite, color, order, layer));
        shown.Transform.LocalPosition = new Vector3(x, 0, z);
        return shown;
    }

    private Color32[] Drawn()
    {
        // Draws pile up from step to step, so the old ones go first. Views are not cleared here.
        _graphics.Draws.Clear();
        _host.Step(0.02f);
        return [.. _graphics.Colors];
    }

    [Fact]
    public void The_sorting_layer_goes_before_order_and_order_before_depth_and_depth_before_age()
    {
        Show(White, layer: 1, order: int.MinValue);
        Show(Blue, order: int.MaxValue, z: 10);
        Show(Green, z: -1);
        Show(Red);
        Show(Red, order: -1, z: -50);
        Show(Green);

        // White comes last by its layer in spite of the lowest order, and Blue by its order in
        // spite of being farthest away. Among those of order 0, Red and the younger Green at depth
        // 0 come before the nearer Green at -1.
        Assert.Equal([Red, Red, Green, Green, Blue, White], Drawn());
        Assert.Single(_graphics.Draws);      // and all in one call
    }

    [Fact]
    public void Groups_are_drawn_as_one_also_within_groups()
    {
        var outer = new SceneObject("Outer").Add<SortingGroup>(g => g.Order = 1);
        var inner = new SceneObject("Inner", outer.Transform).Add<SortingGroup>(g => g.Order = -1);
        Show(Red, order: 2);
        Show(Green, order: 100, parent: inner.Transform);
        Show(Blue, order: 0, parent: outer.Transform);
        Show(White, order: 0);

        // The order of 100 counts only within the inner group, and that group's -1 only within the
        // outer one. Seen from outside, Green and Blue together have the order 1, between White
        // with 0 and Red with 2.
        Assert.Equal([White, Green, Blue, Red], Drawn());

        outer.Enabled = false;
        // Without the outer group the inner one stands in the scene with its own -1 and goes
        // before White. Blue now has the same order as White and is left out of the comparison.
        Assert.Equal([Green, White, Red], Drawn().Where(color => color != Blue));
    }

    [Fact]
    public void A_camera_leaves_out_what_it_can_not_see()
    {
        // Half a height of 50 on a square screen lets the camera see as far as x = 50, so 49 is
        // inside and 52 is outside.
        Show(Red, x: 49);
        Show(Green, x: 52);
        Show(Blue).Object.Layer = 3;
        Show(White).IsVisible = false;
        _camera.LayerMask = ~(1 << 3);

        Assert.Equal([Red], Drawn());
    }

    [Fact]
    public void Cameras_that_fill_textures_come_first_and_canvases_follow_their_camera()
    {
        var film = new TargetTexture("Film", new Vector2Int(10, 10));
        new SceneObject("Late").Add<Camera>(c => c.Order = 5);
        new SceneObject("Filming").Add<Camera>(c => (c.Order, c.Target) = (9, film));
        Show(Red);
        _camera.Drawn += (painter, _) => painter.Quad(default, Matrix.Identity, new Rect(0, 0, 1, 1), default, Blue);

        _host.Step(0.02f);

        // The film camera is first although its order of 9 is the highest. The other two draw to
        // the screen, which is target 0.
        Assert.Equal([film.DeviceId, 0, 0], _graphics.Views.Select(view => view.Target));
        // One blue quad means that Drawn was raised for its own camera only. How many cameras see
        // the red sprite does not matter here.
        Assert.Equal([Blue], _graphics.Colors.Where(color => color != Red));
    }

    [Fact]
    public void A_renderer_that_fails_is_told_once_and_leaves_nothing_half_drawn()
    {
        int told = 0;
        void Count(string text, string stack, ConsoleKind kind) => told += text.Contains("Broken") ? 1 : 0;
        EngineConsole.Written += Count;
        Show(Red);
        new SceneObject("Broken").Add<Broken>();
        Show(Green);

        Assert.Equal([Red, Green], Drawn());
        // The second frame fails in the same way, yet the message may not be written again.
        Assert.Equal([Red, Green], Drawn());

        EngineConsole.Written -= Count;
        Assert.Equal(1, told);
    }

    [Fact]
    public void What_fails_on_a_canvas_hides_nothing_else_of_it()
    {
        var canvas = Canvas.Create("Canvas").Transform;
        canvas.AddRect("Broken").Object.Add<Broken>();
        canvas.AddRect("Image").Object.Add<Image>(image => image.Color = Green);
        // The camera itself now sees no layer, so whatever is drawn comes from the canvas.
        _camera.LayerMask = 0;

        Assert.Equal([Green], Drawn());
    }

    [Fact]
    public void What_is_put_onto_a_canvas_later_is_drawn()
    {
        var place = Canvas.Create("Canvas").Transform.AddRect("Place").Object;
        _camera.LayerMask = 0;
        // A frame with the empty canvas runs first, so the effect has to be noticed on a canvas
        // that was already drawn.
        Assert.Empty(Drawn());

        place.Add<ParticleSystem>(effect => effect.Bursts = [new ParticleBurst(0, 1)]);
        Assert.NotEmpty(Drawn());
    }

    [Fact]
    public void A_material_is_shared_until_somebody_asks_for_a_copy()
    {
        var shared = new Material("Grey");
        var (a, b) = (Show(Red), Show(Green));
        a.SharedMaterial = b.SharedMaterial = shared;

        // The first use of Material gives this renderer a copy of its own; later uses return that
        // same copy.
        a.Material!.Set("amount", 0.5f);

        Assert.Equal(0, shared["amount"].X);
        Assert.Same(shared, b.SharedMaterial);
        Assert.Same(a.Material, a.Material);
        int version = a.Material.Version;
        a.Material.Set("amount", 0.5f);
        // Setting the value it already has must not count as a change.
        Assert.Equal(version, a.Material.Version);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        for (int i = 0; i < 50; i++) Show(i % 2 == 0 ? Red : Green, order: i % 7, x: i - 25);
        new SceneObject("Line").Add<LineRenderer>(line => line.SetPoints(Vector3.Zero, Vector3.Up, Vector3.One));
        new SceneObject("Trail").Add<TrailRenderer>();
        new SceneObject("Group").Add<SortingGroup>();
        new SceneObject("Effect").Add<ParticleSystem>(effect => (effect.Sprites, effect.Rate, effect.Life) = ([_sprite], 200, 0.5f));
        // The recorder would allocate itself when it copies vertices, and that would be counted
        // too.
        _graphics.IsRecording = false;
        Assert.Equal(0, Garbage.Of(() => _host.Step(0.02f), times: 200));
    }

    private sealed class Broken : Renderer
    {
        public override void Draw(Painter painter, Camera camera)
        {
            // Asks for room for four corners and six indices before it throws. If the painter kept
            // them, a fourth of the drawn colours would be one that no sprite has.
            painter.Add(default, 4, 6, out _, out _, out _);
            throw new InvalidOperationException("a callback that throws");
        }
    }
}
