using Engine;
using Engine.Ui;
using Game.Meta;
using Game.Ui;
using Game.Unplaced;

public sealed class ScreenAdaptationTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(480, 30)]
    [InlineData(120, 10)]
    public void A_finger_may_tremble_further_where_pixels_are_small(float density, int threshold)
    {
        _host.Screen.Density = density;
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
        Assert.Equal((2f, 768f, 682.5f), (canvas.Transform.LocalScale.X, canvas.Rect.Width, canvas.Rect.Height));
    }

    /// What the shader makes out of a place in the texture.
    [Fact]
    public void A_background_has_one_gradient_over_the_whole_of_it()
    {
        var background = Canvas.Create("Canvas").Transform.AddRect("Ground").Place(Vector2.Zero, Vector2.Zero, new Vector2(200, 100)).Object.Add<BackgroundImage>(made =>
        {
            (made.rotationDegrees, made.tiling, made.rotationPivot) = (30, 2, new Vector2(0.5f, 0.5f));
            (made.gradientScale, made.gradientScalePivot) = (2, new Vector2(0.5f, 0.5f));
        });
        var corners = background.Corners();
        var (x, y) = BackgroundImage.GradientLines(corners);
        foreach (var corner in corners)
        {
            Assert.Equal(corner.Gradient.X, x.X * corner.Uv.X + x.Y * corner.Uv.Y + x.Z, 0.001f);
            Assert.Equal(corner.Gradient.Y, y.X * corner.Uv.X + y.Y * corner.Uv.Y + y.Z, 0.001f);
        }
        Assert.Equal((0.25f, 0.75f), (corners[0].Gradient.X, corners[2].Gradient.Y));
    }
}
