/*
 * Checks the components that fit the game to a screen or scene: drag threshold, canvas scale,
 * gravity, physics of loosened parts and the background gradient. Each test sets a value on the
 * host's screen or physics settings, or on a component, adds what reacts to it, and reads the
 * effect. The physics tests loosen a figure's head and step the host by hand.
 */
using Engine;
using Engine.Figures;
using Engine.Ui;
using Game.Client;
using Game.Meta;
using Game.Ui;

public sealed class ScreenAdaptationTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(480, 30)]
    [InlineData(120, 10)]
    public void A_finger_may_tremble_further_where_pixels_are_small(float density, int threshold)
    {
        // The density must stand before the corrector is added. A quarter of the density does not
        // give a quarter of the threshold: 480 gives 30 but 120 gives 10.
        _host.Screen.Density = density;
        // Two correctors start one after the other, which shows that the second does not enlarge
        // the threshold again.
        for (int start = 0; start < 2; start++) new SceneObject("Start").Add<DragThresholdCorrector>();
        Assert.Equal(threshold, Interface.Current.Pointers.DragThreshold);
    }

    [Fact]
    public void A_canvas_may_go_by_its_cameras_picture()
    {
        var canvas = Canvas.Create("Canvas");
        canvas.Object.Add<UiScalerByCamera>();
        _host.Screen.Size = new Vector2Int(1536, 1365);
        _host.Step(0.01f);
        // At scale 2 the canvas measures 1536 / 2 = 768 by 1365 / 2 = 682.5 units.
        Assert.Equal((2f, 768f, 682.5f), (canvas.Transform.LocalScale.X, canvas.Rect.Width, canvas.Rect.Height));
    }

    [Fact]
    public void A_scene_has_its_own_gravity_as_long_as_it_is_there()
    {
        var physics = _host.Part<PhysicsSettings>();
        // A value unlike the scene's -9.8 shows later that the earlier gravity comes back, and not
        // some default.
        physics.Gravity = new Vector3(0, -5, 0);
        var scene = new SceneObject("Moon");
        scene.Add<OverrideGlobalPhysicsSettings>();
        Assert.Equal(-9.8f, physics.Gravity.Y);
        // Deactivating the object is enough to give the old gravity back; it need not be
        // destroyed.
        scene.ActiveSelf = false;
        Assert.Equal(-5, physics.Gravity.Y);
    }

    /// What has grown into the floor comes out of it at the pace that the scene sets.
    [Theory]
    [InlineData(10, 30, 200)]
    [InlineData(0.1f, -5, 5)]
    public void The_floor_pushes_out_what_has_sunk_in(float metresASecond, float least, float most)
    {
        _host.Part<PhysicsSettings>().MaxDepenetrationVelocity = metresASecond;
        var figure = new SceneObject("Chest").Add<FigureView>(view => view.Figure = Assets.LoadNow<Figure>("figures/cast/odo").Result);
        figure.Player!.Play("CombatStand");
        _host.Step(0.01f);
        var head = figure.Loosen("head")!;
        // The head has to lie still first, or its own fall would count as being pushed out; the
        // wait ends after 300 steps, or 6 seconds.
        for (int i = 0; i < 300 && !head.IsAtRest; i++) Step();
        float rest = head.Position.Y;
        // Growing where it lies makes the head reach into the floor.
        head.Size = 3;
        head.Velocity = default;      // wakes it
        // Five steps are 0.1 seconds, so a limit of 10 metres a second allows about a metre of
        // rise and 0.1 about a centimetre. The ranges are wide because only the pace matters.
        for (int i = 0; i < 5; i++) Step();
        Assert.InRange(head.Position.Y - rest, least, most);

        void Step()
        {
            _host.Step(0.02f);
            figure.Player!.Place(Matrix.Identity);
        }
    }

    [Fact]
    public void What_starts_asleep_falls_when_it_is_pushed()
    {
        var figure = new SceneObject("Chest").Add<FigureView>(view => view.Figure = Assets.LoadNow<Figure>("figures/cast/odo").Result);
        // The settings go on before the head comes loose, so that they hold from its first moment.
        figure.Object.Add<OverrideObjectPhysicsSettings>();
        figure.Player!.Play("CombatStand");
        _host.Step(0.01f);
        var head = figure.Loosen("head")!;
        float height = head.Position.Y;
        Wait();
        // Exact equality is meant: asleep, the head does not sink at all in ten steps.
        Assert.Equal(height, head.Position.Y);
        // The push is purely sideways, so any loss of height afterwards comes from falling.
        head.Velocity = new Vector3(1, 0, 0);
        Wait();
        Assert.True(head.Position.Y < height);

        void Wait()
        {
            for (int i = 0; i < 10; i++)
            {
                _host.Step(0.02f);
                figure.Player!.Place(Matrix.Identity);
            }
        }
    }

    /// What the shader makes out of a place in the texture.
    [Fact]
    public void A_background_has_one_gradient_over_the_whole_of_it()
    {
        var ground = Canvas.Create("Canvas").Transform.AddRect("Ground").Place(Vector2.Zero, Vector2.Zero, new Vector2(200, 100));
        var background = ground.Object.Add<BackgroundImage>(made =>
        {
            (made.rotationDegrees, made.tiling, made.rotationPivot) = (30, 2, new Vector2(0.5f, 0.5f));
            (made.gradientScale, made.gradientScalePivot) = (2, new Vector2(0.5f, 0.5f));
        });
        var corners = background.Corners();
        // Each line holds three factors that turn a texture place into a gradient place: first * u
        // + second * v + third. They must fit all corners even though the texture is turned and
        // tiled.
        var (x, y) = BackgroundImage.GradientLines(corners);
        foreach (var corner in corners)
        {
            Assert.Equal(corner.Gradient.X, x.X * corner.Uv.X + x.Y * corner.Uv.Y + x.Z, 0.001f);
            Assert.Equal(corner.Gradient.Y, y.X * corner.Uv.X + y.Y * corner.Uv.Y + y.Z, 0.001f);
        }
        // Scale 2 about the middle halves the distance from 0.5: 0 becomes 0.5 - 0.25 = 0.25 and 1
        // becomes 0.75.
        Assert.Equal((0.25f, 0.75f), (corners[0].Gradient.X, corners[2].Gradient.Y));
    }
}
