/*
 * Sets a list of ten thousand rows above a page of five shelves that scroll sideways.
 * RecyclingList makes a few rows through Make and writes them through Fill for the index they
 * stand for, and _made counts the calls of Make. Visit drags and jumps, then reads the offsets, a
 * row's text and _made.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// Ten thousand rows that are made only in sight, with a list across inside a list down.
public sealed class Lists : IGalleryScene
{
    private const int Rows = 10_000;

    private RecyclingList _list = null!;
    private ScrollView _page = null!, _across = null!;
    private int _made;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        var sheet = Canvas.Create("Lists").Transform;

        var well = Kit.Frame(sheet, "well");
        well.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -20), new Vector2(744, 640));
        var view = Kit.Scroll(well.Transform.AddRect("Window").Fill(16, 16, 16, 16));
        // RecyclingList places the rows itself, so the view's own Column has to go.
        view.Content!.Object.Get<Column>()!.Destroy();
        _list = view.Object.Add<RecyclingList>(list =>
        {
            (list.View, list.RowHeight) = (view, 96);
            // Rows 0, 10, 20 and so on are 150 high, the others 96 like RowHeight.
            list.HeightOf = index => index % 10 == 0 ? 150 : 96;
            list.Make = parent =>
            {
                _made++;
                var row = Kit.Frame(parent, "row");
                Kit.Print(row.Transform, "", 32);
                return row.Object;
            };
            // A row object serves many indices, so its text must be written anew here. It relies
            // on the label that Make has put in.
            list.Fill = (row, index) => row.GetInChildren<Label>()!.Text = $"Rank {index + 1}";
        });
        // Set last, when Make, Fill and HeightOf are there for the rows to come.
        _list.Count = Rows;

        var panel = Kit.Frame(sheet, "panel");
        panel.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -680), new Vector2(744, 640));
        _page = Kit.Scroll(panel.Transform.AddRect("Window").Fill(28, 32, 28, 28));
        for (int shelf = 0; shelf < 5; shelf++)
        {
            Kit.Print(_page.Content!, $"Shelf {shelf + 1}", 32).Align = TextAlign.Left;
            var strip = _page.Content!.AddRect("Strip");
            // Five strips of 200 are higher than the panel's 640, so the page has something to
            // scroll.
            strip.Object.Add<LayoutElement>(e => e.Preferred = new Vector2(-1, 200));
            var scroll = Kit.Strip(strip);
            // Visit drags sideways at y 540, which is on the first shelf, so that one is kept.
            if (shelf == 0) _across = scroll;
            // Nine cards of 150 take at least 1350, more than the panel's width of 744.
            for (int i = 0; i < 9; i++)
            {
                var card = Kit.Frame(scroll.Content!, i % 3 == 0 ? "card-epic" : i % 3 == 1 ? "card-rare" : "card-common");
                card.Object.Add<LayoutElement>(e => e.Preferred = new Vector2(150, 200));
                Kit.Text(card.Transform, $"{i + 1}", 44);
            }
        }
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(2);
        // Pulls the list down beyond its start, from where it must come back to offset 0 by
        // itself.
        visitor.Drag(new Vector2(384, 1250), new Vector2(384, 800), 8);
        visitor.Until(() => !_list.View.IsMoving && _list.View.Offset.Y < 0.5f, "the list swings back to its start");
        // The window is 640 - 2 * 16 = 608 high, room for about seven rows of 96. With fewer than
        // 12 made after the jump, the rows on the way were left out and the first ones used again.
        _list.ScrollTo(7000);
        visitor.Wait(2);
        visitor.Expect(_list.RowAt(7000)?.GetInChildren<Label>()?.Text == "Rank 7001" && _made < 12, "only rows in sight are made");

        visitor.Drag(new Vector2(500, 540), new Vector2(200, 540));
        visitor.Expect(_across.Offset.X > 200 && _page.Offset.Y < 1, "a drag sideways moves the inner list");
        visitor.Drag(new Vector2(500, 300), new Vector2(500, 600));
        visitor.Drag(new Vector2(500, 300), new Vector2(500, 550));
        visitor.Expect(_page.Offset.Y > 200, "a drag upwards moves the outer list");
    }
}
