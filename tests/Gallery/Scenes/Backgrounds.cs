/*
 * Shows a repeated tile under a two-colour gradient, turned by 30 degrees about the middle, and
 * checks a strip near the lower and the upper edge for the two end colours.
 */
using Engine;
using Engine.Ui;
using Game.Meta;

namespace Gallery;

/// A turned pattern in its own size, with one gradient over all of it.
public sealed class Backgrounds : IGalleryScene
{
    private static readonly Color Night = new(0.15f, 0.1f, 0.35f), Dawn = new(1, 0.75f, 0.3f);

    public void Open(Host host)
    {
        var material = new Material("Gradient");
        material.Set("start", Night);
        material.Set("end", Dawn);
        // The full diamond covers 1.62 of the tile's 4 square units, about 40 percent; the rest
        // lets some background through.
        var tile = Art.Paint("Tile", 64, (x, y) => Color.White.WithAlpha(MathF.Abs(x) + MathF.Abs(y) < 0.9f ? 1 : 0.8f), filter: TextureFilter.Repeating);
        Canvas.Create("Canvas").Transform.AddRect("Ground").Fill(84, 200, 84, 200).Object.Add<BackgroundImage>(ground =>
            (ground.Texture, ground.Material, ground.rotationDegrees, ground.rotationPivot) = (tile.Texture, material, 30, new Vector2(0.5f, 0.5f)));
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        // The ground begins at 200, so this strip lies just inside it.
        visitor.Expect(picture.Share(new Rect(100, 202, 560, 20), Night, 40) > 0.3f, "the gradient begins below");
        visitor.Expect(picture.Share(new Rect(100, 1140, 560, 20), Dawn, 40) > 0.3f, "the gradient ends above");
    }
}
