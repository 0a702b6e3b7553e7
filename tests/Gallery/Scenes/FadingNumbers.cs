/*
 * Stacks eight copies of the same outlined number, each with less alpha, and compares the colours
 * of three samples. Place repeats the layout of Open in picture coordinates, so the two must
 * change together.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// Numbers as they rise over a battle, each further gone than the one before: the outline never shows through.
public sealed class FadingNumbers : IGalleryScene
{
    private const int Steps = 8;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Color.Parse("#8FA36B"));
        var screen = Canvas.Create("Numbers").Transform;
        for (int i = 0; i < Steps; i++)
        {
            var number = Kit.Text(screen, "-1250", 96);
            // The alphas run from 1 down to 0.125 in steps of an eighth; number 4 has exactly 0.5.
            number.Alpha = 1 - i / (float)Steps;
            number.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -40 - i * 150), new Vector2(400, 130));
        }
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        visitor.Expect(picture.Share(Place(0), Color.White, 6) > 0.1f, "the first number is there");
        visitor.Expect(picture.Share(Place(0), Palette.Ink, 40) > 0.1f, "it has an outline");
        // C7D1B5 is the middle between white and the background 8FA36B, for example (255 + 143) /
        // 2 = 199 = C7. A dark outline beneath the letters would pull it down.
        visitor.Expect(picture.Share(Place(4), Color.Parse("#C7D1B5"), 24) > 0.1f, "half gone, its letters are half white");
    }

    private static Rect Place(int number) => new(184, 1365 - 170 - number * 150, 400, 130);
}
