/*
 * Draws sprites in many ways and tests the result by the colours of single points. Open calls
 * Ways, Blends, Order and Shader, each of which fills its own part of the screen, and then adds
 * three cards that can be dragged. Visit looks once for the fixed sprites, drags the first card,
 * and looks again. Its points are tied to the positions and colours used while drawing, so both
 * have to change together. The cards agree among themselves on who takes a press, by way of their
 * sorting order.
 */
using Engine;
using Engine.Desktop;

namespace Gallery;

/// Ways to fill an area, ways to blend, and who is in front of whom. Cards follow the pointer and come to the front.
public sealed class Sprites : IGalleryScene
{
    private static readonly Color Night = new(0.13f, 0.15f, 0.25f), Gold = new(1, 0.78f, 0.25f), Red = new(0.90f, 0.25f, 0.22f),
        Blue = new(0.25f, 0.55f, 0.95f);

    private readonly List<Card> _cards = [];

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Night);
        Ways();
        Blends();
        Order();
        Shader(host);

        var frame = Art.Frame();
        Color[] colors = [Gold, Red, Blue];
        for (int i = 0; i < 3; i++)
        {
            // Neighbours are 110 apart but 170 wide, so they overlap, and the later card lies on
            // top with orders 100, 101 and 102.
            var card = frame.Show(200 + i * 110, 190 - i * 20, colors[i], order: 100 + i);
            (card.Mode, card.Size) = (SpriteMode.Stretched, new Vector2(170, 230));
            _cards.Add(card.Object.Add<Card>());
        }
    }

    private static void Ways()
    {
        var (arrow, frame, disc) = (Art.Arrow(), Art.Frame(), Art.Disc());
        for (int i = 0; i < 4; i++)
        {
            var turned = arrow.Show(90 + i * 110, 1270, Gold);
            (turned.FlipX, turned.FlipY) = (i % 2 == 1, i > 1);
        }

        var wide = frame.Show(190, 1120);
        (wide.Mode, wide.Size) = (SpriteMode.Stretched, new Vector2(300, 120));
        // Only 30 wide, to show what a frame does when there is little room between its borders.
        var tiny = frame.Show(380, 1120);
        (tiny.Mode, tiny.Size) = (SpriteMode.Stretched, new Vector2(30, 120));
        var tiled = arrow.Show(580, 1120, Blue);
        (tiled.Mode, tiled.Size) = (SpriteMode.Tiled, new Vector2(300, 120));

        var ways = Enum.GetValues<FillWay>();
        for (int i = 0; i < ways.Length; i++)
        {
            // A full grey disc lies behind the golden one, so the 30 percent that Fill leaves out
            // shows as grey.
            disc.Show(84 + i * 120, 960, Color.Gray, order: -1).Transform.LocalScale = Vector3.One * 0.85f;
            var filled = disc.Show(84 + i * 120, 960, Gold);
            filled.Transform.LocalScale = Vector3.One * 0.85f;
            (filled.Fill, filled.FillWay) = (0.7f, ways[i]);
        }

        var grey = disc.Show(560, 1270, Red);
        grey.SharedMaterial = new Material("Grey");
        var flash = arrow.Show(680, 1270, Red);
        flash.Material = new Material("Flash");
        flash.Material.Set("color", Color.White.WithAlpha(0.8f));
    }

    private static void Blends()
    {
        var (frame, disc) = (Art.Frame(), Art.Disc());
        // A mid-grey strip behind the discs, since the blends differ only by what they are laid
        // over.
        var back = frame.Show(384, 800, new Color(0.7f, 0.7f, 0.7f), order: -1);
        (back.Mode, back.Size) = (SpriteMode.Stretched, new Vector2(720, 90));
        Blend[] blends = [Blend.Normal, Blend.Add, Blend.Multiply, Blend.Screen];
        for (int i = 0; i < blends.Length; i++) disc.Show(112 + i * 136, 800, new Color(0.2f, 0.6f, 0.9f, 0.8f)).Blend = blends[i];
    }

    /// Left: order wins over depth, depth over age. Right: the members of a group stay together.
    private static void Order()
    {
        var disc = Art.Disc();
        disc.Show(120, 600, Red, order: 2);
        disc.Show(180, 600, Gold, order: 1);
        // Nearer by its z of -5, so it covers the white disc although that one is made later; the
        // golden disc still covers it through its order of 1.
        disc.Show(240, 600, Blue).Transform.Position = new Vector3(240, 600, -5);
        disc.Show(300, 600, Color.White);

        for (int g = 0; g < 2; g++)
        {
            // The first group gets order 1 and the second 0, so the first covers the second where
            // they meet, whatever the 5 and -5 inside them. Those only sort members of the same
            // group.
            var group = new SceneObject("Group").Add<SortingGroup>(s => s.Order = 1 - g);
            group.Transform.Position = new Vector3(520 + g * 60, 600, 0);
            disc.Show(0, 30, g == 0 ? Red : Blue, order: 5, parent: group.Transform);
            disc.Show(0, -30, g == 0 ? Gold : Color.White, order: -5, parent: group.Transform);
        }
    }

    /// Two with a second picture.
    private static void Shader(Host host)
    {
        // Without graphics there is nothing to add a shader to, so both discs are left out.
        if (!host.TryPart<IGraphics>(out var graphics)) return;
        ((RaylibGraphics)graphics).AddShader("Hole",
            "uniform sampler2D hole; void main() { outColor = texture(image, at) * paint * (1.0 - texture(hole, at).a); }");
        var material = new Material("Hole");
        material.Set("hole", Art.Arrow().Texture);
        Art.Disc().Show(690, 480, Gold).SharedMaterial = material;

        var split = new Material("SplitAlpha");
        split.Switch("SPLIT_ALPHA", true);
        // Both pixels have full alpha and differ only in colour, so it is the white that keeps the
        // left half solid and the black that hides the right. The Pixels filter keeps the edge
        // between them sharp.
        split.Set("_AlphaChannel", new Texture("Left half", new Vector2Int(2, 1), [new Color32(255, 255, 255, 255), new Color32(0, 0, 0, 255)],
            TextureFilter.Pixels));
        Art.Disc().Show(560, 480, Gold).SharedMaterial = split;
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        visitor.Expect(picture.Is(90 + 20, 1270 + 20, Gold) && !picture.Is(90 - 40, 1270 + 40, Gold), "the first arrow points to the upper right");
        visitor.Expect(picture.Is(420 - 20, 1270 - 20, Gold) && !picture.Is(420 + 20, 1270 + 40, Gold), "the last arrow points to the lower left");
        // The wide frame starts at 190 - 150 = 40, so 44 is still in its dark border and 56
        // already inside, although the frame is stretched to 300.
        visitor.Expect(picture.Is(44, 1120, new Color(0.16f, 0.12f, 0.25f)) && picture.Is(56, 1120, new Color(0.95f, 0.90f, 0.78f)),
            "a stretched frame keeps the width of its border");
        visitor.Expect(picture.Share(new Rect(430, 1060, 300, 120), Blue) is > 0.2f and < 0.6f, "arrows tile their area");
        // 204 is the second disc and 564 the fifth, so these two checks depend on the order of the
        // values in FillWay.
        visitor.Expect(picture.Is(204 + 40, 960, Gold) && picture.Is(204 - 45, 960, Color.Gray), "a picture fills from the right");
        visitor.Expect(picture.Is(564 + 20, 960, Gold) && picture.Is(564 - 30, 960 + 20, Color.Gray), "a picture fills clockwise");
        visitor.Expect(picture.At(560, 1270) is var grey && grey.R == grey.G && grey.G == grey.B, "a material takes the colour away");
        visitor.Expect(picture.Is(150, 600, Red) && picture.Is(210, 600, Gold) && picture.Is(270, 600, Blue), "order, then depth decides who is in front");
        visitor.Expect(picture.Is(550, 635, Red) && picture.Is(550, 565, Gold), "groups are drawn one after the other");

        visitor.Expect(picture.Is(560 - 25, 480, Gold) && picture.Is(560 + 25, 480, Night), "a second picture says what is solid");
        visitor.Expect(picture.Is(690, 480, Night) && picture.Is(690 - 35, 480 + 35, Gold), "a second picture makes a hole");

        // 265, 180 lies on both the golden and the red card. The inside of the frame is tinted, so
        // the expected colour is the product of the two.
        visitor.Expect(picture.Is(265, 180, Red * new Color(0.95f, 0.90f, 0.78f)), "the red card covers the golden one");
        // 150, 200 lies on the golden card alone. The drag moves it by 100, 100, from 200, 190 to
        // 300, 290, where it still overlaps the red one.
        visitor.Drag(new Vector2(150, 200), new Vector2(250, 300));
        picture = visitor.Look();
        visitor.Expect(picture.Is(265, 250, Gold * new Color(0.95f, 0.90f, 0.78f)), "a card that was dragged lies on top");
        visitor.Expect(Vector2.Distance(_cards[0].Transform.Position, new Vector2(300, 290)) < 2, "the card went along with the pointer");
    }

    /// Follows the pointer while it is pressed on it.
    private sealed class Card : Component
    {
        /// <summary>
        /// Shared by the cards, so whichever is grabbed last gets the highest order. It starts
        /// above the 100 to 102 given in Open and must stay above them.
        /// </summary>
        private static int _top = 200;

        private Vector3 _grip;
        private bool _isHeld;

        protected override void Update()
        {
            if (Host.Input.Pointers is not [var pointer, ..]) return;
            // Pointer positions are in screen pixels; dividing by the scale gives the units the
            // cards are placed in.
            var at = (Vector3)(pointer.Position / Host.Screen.Scale);
            var renderer = Get<SpriteRenderer>()!;
            // Every card asks this in its own Update. The one that wins was already on top and
            // stays where it is, so raising its order doesn't change the answer for cards updated
            // after it.
            if (pointer.Phase == PointerPhase.Pressed) _isHeld = IsOnTop(at);
            if (!_isHeld) return;
            // The grip keeps the card from jumping to the pointer: pressed at 150, 200 a card at
            // 200, 190 keeps the offset 50, -10 until it is let go.
            if (pointer.Phase == PointerPhase.Pressed) (_grip, renderer.Order) = (Transform.Position - at, ++_top);
            Transform.Position = at + _grip;
            // Cleared after the move, so the card still goes to the place where the pointer was
            // released.
            _isHeld = pointer.Phase != PointerPhase.Released;
        }

        /// <summary>
        /// Finds the card with the highest order under the point and compares it with this one.
        /// Where no card is hit, top stays null and the answer is false; with equal orders the
        /// first one found wins, so two cards never both take a press.
        /// </summary>
        private bool IsOnTop(Vector3 at)
        {
            Card? top = null;
            foreach (var card in Host.Running<Card>())
                if (card.Get<SpriteRenderer>()!.Area.Contains(card.Transform.PointToLocal(at))
                    && (top is null || card.Get<SpriteRenderer>()!.Order > top.Get<SpriteRenderer>()!.Order))
                    top = card;
            return top == this;
        }
    }
}
