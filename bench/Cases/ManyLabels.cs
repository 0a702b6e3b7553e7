/*
 * Times a grid of text labels of which a tenth get a new number in every frame. Open builds them
 * on a canvas and registers the change; Direct draws the same grid with Raylib's default font and
 * a constant text.
 */
using Engine;
using Engine.Desktop;
using Engine.Ui;
using Raylib_cs;

namespace Bench;

public sealed class ManyLabels : Benchmark
{
    private const int Count = 300, Changing = 30, Columns = 6, Width = 128, Height = 27;

    public override string What => "300 labels of which 30 change";

    public override void Open(Host host)
    {
        new SceneObject("Camera").Add<Engine.Camera>();
        var canvas = Canvas.Create("Labels").Rect;
        var numbers = new List<Label>();
        for (int i = 0; i < Count; i++)
        {
            var rect = canvas.AddRect("Label").Place(Vector2.Zero, new Vector2(i % Columns * Width, i / Columns * Height), new Vector2(Width, Height));
            var label = rect.Object.Add<Label>(made => (made.Size, made.Text) = (20, "Gold 1234567"));
            // 300 / 30 = 10, so labels 0, 10, … 290 are kept, which makes 30.
            if (i % (Count / Changing) == 0) numbers.Add(label);
        }
        host.At(FramePhase.AfterUpdate, () =>
        {
            // The frame count makes each number differ from the last frame's, so no label can keep
            // its old text.
            for (int i = 0; i < numbers.Count; i++) numbers[i].SetNumber(100_000_000_000 + Clock.Frame * 1000 + i);
        });
    }

    public override Action Direct(Window window)
    {
        var font = Raylib.GetFontDefault();
        return () =>
        {
            for (int i = 0; i < Count; i++)
                Raylib.DrawTextEx(font, "Gold 1234567", new System.Numerics.Vector2(i % Columns * Width, i / Columns * Height), 20, 1, Raylib_cs.Color.White);
        };
    }
}
