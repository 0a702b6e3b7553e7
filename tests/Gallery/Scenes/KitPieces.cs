/*
 * Looks up the files under Kit/ in the asset index and shows each as a labelled cell of a
 * scrolling grid, so a new piece turns up without a change here. Visit checks the number of cells,
 * their colours and the wheel.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// Every piece of the kit by name.
public sealed class KitPieces : IGalleryScene
{
    private ScrollView _view = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        var sheet = Canvas.Create("Kit").Transform;
        _view = Kit.Scroll(sheet);
        // The scroll view brings a Column along. It has to go, or two layouts would place the same
        // children.
        _view.Content!.Object.Get<Column>()!.Destroy();
        // Five cells fit across: 5 * 140 + 4 * 8 + 2 * 12 = 756 of 768.
        var grid = _view.Content.Object.Add<Grid>(g =>
            (g.Cell, g.Spacing, g.Padding, g.FitsHeight) = (new Vector2(140, 150), new Vector2(8, 8), new Vector4(12, 12, 12, 12), true));
        foreach (var file in host.Part<AssetStore>().Index.Files.Where(file => file.StartsWith("Kit/")).Order())
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var cell = grid.Transform.AddRect(name);
            var picture = Kit.Picture(cell, name);
            // Brings the longer side down to 110 but enlarges nothing: 220 by 55 becomes 110 by
            // 27.5, and 80 by 40 stays.
            picture.Rect.SizeDelta *= MathF.Min(1, 110 / MathF.Max(picture.Rect.Width, picture.Rect.Height));
            picture.Rect.AnchoredPosition = new Vector2(0, 12);
            picture.Kind = ImageKind.Simple;
            var label = Kit.Print(cell, name, 15);
            label.Color = Color.White;
            label.Anchor = TextAnchor.Bottom;
        }
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(2);
        visitor.Expect(_view.Content!.Children.Count > 90, "all pieces are there");
        var picture = visitor.Look();
        visitor.Expect(picture.Colors(new Rect(0, 0, 768, 1365)) > 1000, "the pieces are colourful");
        visitor.Scroll(new Vector2(384, 600), -5);
        visitor.Wait(40);
        visitor.Expect(_view.Offset.Y > 300, "the wheel scrolls");
    }
}
