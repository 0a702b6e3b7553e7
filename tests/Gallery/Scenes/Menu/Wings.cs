using Engine;
using Engine.Figures;

namespace Gallery;

/// The land beside the game, as wide windows show it in the evening: the left side above the right one.
/// MossWings --size 2112x4800 --shot wings.png, and then kept as content/Menu/Lands/Moss-wings.webp.
public abstract class Wings : Land
{
    private const float Side = 1056, Shown = 1200;      // logical units
    private const float Dusk = 0.5f, Darkest = 0.84f;   // of the night's colour, beside the game and far from it
    private const int Grain = 2;                        // logical units

    protected abstract Color Night { get; }

    /// What stands before the post that holds the game's frame.
    protected abstract IReadOnlyList<Piece> Front { get; }

    public override void Open(Host host)
    {
        var (air, post) = (MakeAir(), Assets.LoadNow<Sprite>("Menu/Lands/post").Result!);
        foreach (int side in (int[])[-1, 1])
        {
            var part = new Rect(side * (Width + Side) / 2 - Side / 2, 0, Side, Shown);
            var camera = Show(host, part, new Rect(0, side < 0 ? 0.5f : 0, 1, 0.5f));
            Flat(camera, air, 5).LocalScale = new Vector3(side, 1, 1);
            var frame = Flat(camera, post, 6);
            (frame.LocalPosition, frame.LocalScale) = (new Vector3(side * (post.Size.X - Side) / 2, 0, 5500), new Vector3(-side, 1, 1));
            foreach (var piece in Front)
                if (piece.X * side > 0) Place(camera.Transform.Parent!, piece, new Vector4(Night.R, Night.G, Night.B, Dusk * 0.8f)).Order = 7;
        }
    }

    /// The game shines from the left on what is near it, past its own frame. Corners are darkest. A little noise keeps the colours from showing as stripes.
    private Sprite MakeAir()
    {
        var (size, random) = (new Vector2Int((int)Side / Grain, (int)Shown / Grain), new Random(1));
        var pixels = new Color32[size.X * size.Y];
        for (int i = 0; i < pixels.Length; i++)
        {
            float away = (i % size.X + 0.5f) / size.X, up = (i / size.X + 0.5f) / size.Y * 2 - 1;
            float dark = Maths.Clamp01((1 - MathF.Exp(-2.4f * away)) / 0.909f + 0.18f * up * up), behindPost = Maths.Clamp01(1 - away / 0.11f);
            pixels[i] = Night.WithAlpha(Dusk + (Darkest - Dusk) * MathF.Max(dark, behindPost * behindPost) + random.NextSingle() * 0.024f);
        }
        return new Sprite("Air", new Texture("Air", size, pixels), new RectInt(Vector2Int.Zero, size)) { Size = new Vector2(Side, Shown) };
    }
}
