/*
 * Builds a reward screen out of kit pictures and tests that light and transparency change what is
 * drawn. Open lays it out from back to front: pattern, rays and glow, the hero card with its
 * badge, the row of gains, the chest and the button. At places things by their upper left corner
 * with y running down, while Lit centres a light on the card. Visit takes a picture, turns the
 * rays and fades the gains, takes another and compares the two in separate areas.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// A scene of light and large pictures: rays and patterns over a colour, cards, a turned badge, a chest as large as a hand.
public sealed class Reward : IGalleryScene
{
    private static readonly Color Light = Color.Parse("#C07CF0");

    private Transform _sheet = null!;
    private Image _rays = null!;
    private CanvasGroup _cards = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Color.Parse("#5B2E9E"));
        _sheet = Canvas.Create("Reward").Transform;
        var pattern = Kit.Picture(_sheet, "pattern");
        pattern.Kind = ImageKind.Tiled;
        pattern.Rect.Fill();
        _rays = Lit("rays", 1500);
        Lit("glow", 1100).Alpha = 0.7f;

        // Ribbon returns something inside the ribbon, so its parent is what has to be placed.
        At(Kit.Ribbon(_sheet, "Royal chest").Transform.Parent!, 88, 40, 592, 122);
        var card = Kit.Frame(_sheet, "card-epic");
        At(card, 242, 176, 284, 388);
        var portrait = Kit.Picture(_sheet, "page-battle");
        (portrait.CornerRadius, portrait.Kind) = (16, ImageKind.Simple);
        At(portrait, 266, 206, 236, 300);
        for (int i = 0; i < 5; i++)
        {
            var dot = _sheet.AddRect("Dot").Object.Add<Image>(image => (image.Color, image.CornerRadius) = (i < 2 ? Palette.Healing : Palette.NightLight, 10));
            At(dot, 324 + i * 26, 570, 20, 20);
        }
        At(Kit.Text(_sheet, "Spring Pim", 44), 242, 416, 284, 60);
        At(Kit.Picture(_sheet, "star"), 354, 462, 60, 60);
        At(Kit.Picture(_sheet, "element-dark"), 242, 178, 78, 78);
        var badge = Kit.Picture(_sheet, "badge");
        badge.Kind = ImageKind.Sliced;
        At(badge, 450, 176, 142, 60);
        // The text is added as a child of the badge, so it turns along with it.
        badge.Transform.LocalAngles = new Vector3(0, 0, -10);
        Kit.Text(badge.Transform, "NEW!", 36);

        var cards = _sheet.AddRect("Cards");
        At(cards, 42, 604, 684, 240);
        // One group around the four gains lets Visit fade them together through a single alpha.
        _cards = cards.Object.Add<CanvasGroup>();
        // Four places of 156 and three gaps of 20 make 684, exactly the width of the Cards area. A
        // fifth gain needs smaller numbers or a wider area.
        cards.Object.Add<Row>(row => row.Spacing = new Vector2(20, 0));
        (string Frame, string Picture, string Count, string Name)[] gains =
            [("common", "gold", "1500", "Gold"), ("rare", "gem", "40", "Gems"), ("rare", "energy", "×12", "Energy"), ("common", "mana", "×20", "Ice Spikes")];
        foreach (var (frame, picture, count, name) in gains)
        {
            var place = cards.AddRect(name);
            place.Object.Add<LayoutElement>(e => e.Preferred = new Vector2(156, 240));
            Kit.Frame(place, $"card-{frame}").Rect.Top(184);
            Kit.Picture(place, picture, 1.3f).Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -72), new Vector2(98, 98));
            Kit.Text(place, count, 40).Rect.Top(60, 104);
            var label = Kit.Text(place, name, 27);
            label.Color = Palette.Birch;
            label.Rect.Top(40, 188);
        }

        At(Kit.Picture(_sheet, "chest-royal-open"), 232, 850, 304, 330);
        At(Kit.Button(_sheet, "reward", "Collect", null, 60), 144, 1204, 480, 132);
    }

    private Image Lit(string piece, float size)
    {
        var image = Kit.Picture(_sheet, piece);
        // Hangs 370 below the middle of the upper edge. The card spans 176 to 564 from the top, so
        // its middle is at 370 too and the light shines out from behind it.
        image.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -370), new Vector2(size, size));
        (image.Color, image.Blend) = (Light.WithAlpha(0.6f), Blend.Screen);
        return image;
    }

    private static void At(Component what, float x, float y, float width, float height) => At(what.Transform, x, y, width, height);

    /// <summary>
    /// Turns a corner with y running down into a centre measured from the upper left of the parent:
    /// 242, 176 with size 284 by 388 gives 384, -370. The cast fails for a transform that isn't a
    /// UiRect.
    /// </summary>
    private static void At(Transform what, float x, float y, float width, float height) =>
        ((UiRect)what).Center(new Vector2(0, 1), new Vector2(x + width / 2, -y - height / 2), new Vector2(width, height));

    public void Visit(Visitor visitor)
    {
        visitor.Wait(3);
        var before = visitor.Look();
        // Areas in the picture count y from the bottom. On a screen 1365 high the chest, 850 to
        // 1180 from the top, covers 185 to 515, and this area lies within that.
        visitor.Expect(before.Colors(new Rect(232, 200, 304, 300)) > 500, "the chest is there");
        _rays.Transform.LocalAngles = new Vector3(0, 0, 15);
        _cards.Alpha = 0.5f;
        var after = visitor.Look();
        // This area lies left of the chest and below the gains, so the fading can't be mistaken
        // for the turning rays, though both happen between the two pictures.
        visitor.Expect(before.Difference(after, new Rect(20, 300, 180, 200)) > 0.2f, "the rays turn");
        visitor.Expect(before.Difference(after, new Rect(60, 600, 120, 120)) > 0.5f, "the cards fade");
    }
}
