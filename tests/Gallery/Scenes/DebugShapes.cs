/*
 * Draws one of each debug shape from a component's Update and checks them twice: in the window,
 * and in a JPG screenshot taken during the frame. The screenshot covers the lower 400 units of the
 * scene, where the tilted rectangle is the landmark.
 */
using Core;
using Engine;
using Engine.Desktop;

namespace Gallery;

/// The shapes that battle code shows while it is worked on.
public sealed class DebugShapes : IGalleryScene
{
    public void Open(Host host)
    {
        Stage.FlatCamera(host, DebugTools.darkBlue);
        new SceneObject("Shapes").Add<Shapes>();
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        visitor.Expect(picture.Is(200, 1200, DebugTools.orange), "the line is there");
        // (300, 900) lies on the rim, 100 from the centre at (200, 900), and the centre must still
        // show the background.
        visitor.Expect(picture.Is(300, 900, DebugTools.neonGreen) && picture.Is(200, 900, DebugTools.darkBlue), "the circle is hollow");

        byte[] shot = [];
        void Shoot() => shot = TextureTools.CompressSceneScreenshotAsJPG(768, 400, 768, 400);
        // The shot is taken from inside the Layout phase, so it needs a frame to pass before there
        // are bytes to decode. Shoot is taken off again afterwards, or it would run in later
        // frames too.
        visitor.Host.At(FramePhase.Layout, Shoot);
        visitor.Wait();
        visitor.Host.NoLongerAt(FramePhase.Layout, Shoot);
        var (size, pixels) = PictureFile.Decode(shot, "the screenshot");
        var part = new Picture(size, pixels);
        visitor.Expect(size == new Vector2Int(768, 400) && part.Is(100, 100, Color.Magenta), "a screenshot has the asked size and shows what is open");
        // No shape reaches below y 200, so the lower half must be plain while the rectangle around
        // (200, 350) shows above it. Upside down, the rectangle would fall into the plain half.
        visitor.Expect(part.Colors(new Rect(80, 250, 240, 150)) > 10 && part.Share(new Rect(0, 0, 768, 200), Color.Magenta) == 1,
            "a screenshot stands upright");
    }

    private sealed class Shapes : Component
    {
        protected override void Update()
        {
            DebugTools.DrawLine(new(100, 1200), new(300, 1200), DebugTools.orange);
            DebugTools.DrawArrow(new(400, 1150), new(650, 1250), 30, DebugTools.brightOrange);
            DebugTools.DrawCircle(new(200, 900), 100, DebugTools.neonGreen);
            DebugTools.DrawEllipse(new(550, 900), 150, 80, DebugTools.brightGreen);
            DebugTools.DrawPie(new(200, 600), 100, 30, 150, DebugTools.purple);
            DebugTools.DrawCone(new(450, 550), Vector2.Right, 40, 30, 200, DebugTools.neonYellow);
            DebugTools.DrawTrs(RectangleTrs.FromRaw(new(200, 350), new Vector2(1, 2).Normalized, new(200, 100)), DebugTools.white);
            DebugTools.Draw2DCross(new(550, 350), 40, DebugTools.brightRed);
        }
    }
}
