/*
 * Loads sprites by addresses that end in a part name in brackets. Open lays out one head per name,
 * four to a row, with whole and plinth pictures of some below; Visit finds the heads again by the
 * same arithmetic.
 */
using Engine;

namespace Gallery;

/// Every figure as cards and lists show it.
public sealed class Portraits : IGalleryScene
{
    private static readonly string[] Names = ["odo", "hulda", "tansy", "ambrose", "nix", "grubbin", "mossback", "sporrel", "knitwick", "hushlet", "tollgrim"];

    public void Open(Host host)
    {
        Stage.FlatCamera(host, new Color(0.59f, 0.65f, 0.75f));
        for (int i = 0; i < Names.Length; i++)
        {
            Show($"figures/cast/{Names[i]}[head]", 100 + i % 4 * 190, 1260 - i / 4 * 175);
            // Indices 0, 4 and 8 are shown whole, 1, 5 and 9 on the plinth, at x 140, 385 and 630.
            if (i % 4 == 0) Show($"figures/cast/{Names[i]}[whole]", 140 + i / 4 * 245, 640);
            if (i % 4 == 1) Show($"figures/cast/{Names[i]}[plinth]", 140 + i / 4 * 245, 300);
        }
    }

    private static void Show(string address, float x, float y) => Assets.LoadNow<Sprite>(address).Result!.Show(x, y);

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        // The square of 120 is centred on the head: 40 + 60 = 100 and 1200 + 60 = 1260.
        for (int i = 0; i < Names.Length; i++)
            visitor.Expect(picture.Colors(new Rect(40 + i % 4 * 190, 1200 - i / 4 * 175, 120, 120)) > 100, $"{Names[i]} has a face");
    }
}
