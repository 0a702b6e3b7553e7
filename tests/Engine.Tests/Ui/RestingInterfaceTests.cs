/*
 * Checks that layers which do not change are merged into one kept picture, by looking at the
 * colours of the draws that a frame sends to RecordingGraphics. Three full-size images lie on one
 * canvas, and the last is moved in every frame so that it never rests. Frames steps the host and
 * returns the colours of the last frame only.
 */
using Engine.Tests.Drawing;
using Engine.Ui;

namespace Engine.Tests.Ui;

public sealed class RestingInterfaceTests : IDisposable
{
    /// <summary>
    /// The kept picture is drawn in white, a colour that no layer has, and so can be told from the
    /// layers.
    /// </summary>
    private static readonly Color32 Picture = Color32.White, Red = Color.Red, Green = Color.Green, Blue = Color.Blue;

    private readonly RecordingGraphics _graphics = new() { SmoothsEdges = false };
    private readonly Host _host = new();

    public RestingInterfaceTests()
    {
        _host.SetPart<IGraphics>(_graphics);
        _host.SetPart(new Painter(_graphics));
        _host.Screen.Size = _graphics.Size;
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void What_rests_at_the_bottom_is_drawn_once_until_it_changes()
    {
        var canvas = Canvas.Create("Page");
        var ground = Add(Color.Red);
        Add(Color.Green);
        var moving = Add(Color.Blue);

        // The first frame draws each layer by itself. After thirty, the two still ones have become
        // one picture, and the moving one is drawn over it.
        Assert.Equal([Red, Green, Blue], Frames(1));
        Assert.Equal([Picture, Blue], Frames(30));
        // A new colour makes the picture out of date: the next frame draws all three layers again,
        // and after more rest there is a picture once more.
        ground.Color = Color.Green;
        Assert.Equal([Green, Green, Blue], Frames(1));
        Assert.Equal([Picture, Blue], Frames(30));

        // It would hide what lies below the interface.
        new SceneObject("Eye").Add<Camera>();
        new SceneObject("Thing").Add<SpriteRenderer>(thing =>
            (thing.Sprite, thing.Color) =
                (new Sprite("Thing", new Texture("Thing", Vector2Int.One, [Color32.White]), new RectInt(0, 0, 1, 1)),
                    Color.Red)).Transform.Position = new Vector3(0, 0, 5);
        // With something drawn by a camera underneath, the layers stay separate even after thirty
        // frames, and the red thing comes before them.
        Assert.Equal([Red, Green, Green, Blue], Frames(30));

        Image Add(Color color) => canvas.Transform.AddRect("Layer").Fill().Object.Add<Image>(image => image.Color = color);

        // What the last one draws.
        IEnumerable<Color32> Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                // Emptied before each step, so that only the draws of the last frame are left.
                _graphics.Draws.Clear();
                moving.Rect.AnchoredPosition += Vector2.One;
                _host.Step(1 / 60f);
            }
            return _graphics.Colors;
        }
    }
}
