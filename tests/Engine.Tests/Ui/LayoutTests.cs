/*
 * Checks how rows, columns and grids size and place their children inside a room of 300 by 200.
 * Tests build a small tree, step the host once so that the layout runs, and compare edges and
 * widths with sums worked out by hand. Later tests change a tree that is already laid out, to see
 * that the change is noticed, and one measures that steady frames allocate nothing.
 */
using Engine;
using Engine.Ui;

public sealed class LayoutTests : IDisposable
{
    private readonly Host _host = new();
    private readonly UiRect _room;

    public LayoutTests() => _room = Canvas.Create("Canvas").Transform.AddRect("Room").Place(Vector2.Zero, Vector2.Zero, new Vector2(300, 200));

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// An argument left null keeps the element's own default, so a test sets only what it is about.
    /// </summary>
    private UiRect Child(Vector2? least = null, Vector2? wish = null, Vector2? flexible = null)
    {
        var rect = _room.AddRect("Child");
        rect.Object.Add<LayoutElement>(e => (e.Minimum, e.Preferred, e.Flexible) = (least ?? e.Minimum, wish ?? e.Preferred, flexible ?? e.Flexible));
        return rect;
    }

    /// <summary>
    /// LocalPosition is where the pivot lies and Area.X the left edge as seen from it; their sum is
    /// the left edge in the parent, whatever the pivot.
    /// </summary>
    private static (float X, float Width) Across(UiRect rect) => (rect.LocalPosition.X + rect.Area.X, rect.Width);

    /// <summary>
    /// Two wishes of 100 and a gap of 10 leave 90 of 300. Centred, that is 45 on each side, and the
    /// second starts at 45 + 100 + 10 = 155; with a flexible first child it grows to 190 and the
    /// second starts at 200.
    /// </summary>
    [Theory]
    [InlineData(0, 45, 100, 155)]      // room left: in the middle
    [InlineData(1, 0, 190, 200)]       // the flexible one takes it
    public void A_row_shares_its_room(float flexible, float firstX, float firstWidth, float secondX)
    {
        _room.Object.Add<Row>(row => row.Spacing = new Vector2(10, 0));
        UiRect first = Child(wish: new Vector2(100, 50), flexible: new Vector2(flexible, 0)), second = Child(wish: new Vector2(100, 50));
        _host.Step(0.01f);
        Assert.Equal((firstX, firstWidth), Across(first));
        Assert.Equal((secondX, 100f), Across(second));
    }

    [Fact]
    public void A_row_shares_its_room_inside_a_column_too()
    {
        _room.Object.Add<Column>(column => column.FitsHeight = true);
        var row = _room.AddRect("Row");
        row.Object.Add<Row>();
        UiRect[] children = [row.AddRect("Narrow"), row.AddRect("Wide")];
        // Both wish for no width, so all 300 are shared by flexibility, 1 to 2: 100 and 200.
        for (int i = 0; i < 2; i++) children[i].Object.Add<LayoutElement>(e => (e.Preferred, e.Flexible) = (new Vector2(0, 50), new Vector2(i + 1, 0)));
        _host.Step(0.01f);
        Assert.Equal([100f, 200f], children.Select(child => child.Width));
    }

    [Fact]
    public void Too_little_room_shrinks_all_towards_their_minimum()
    {
        _room.Object.Add<Row>();
        // The wishes add up to 500, the minimums to 100. Of the 400 between them only 200 fit, so
        // each child gets half of its own span: 100 + 50 and 0 + 150.
        UiRect first = Child(least: new Vector2(100, 0), wish: new Vector2(200, 50)), second = Child(least: new Vector2(0, 0), wish: new Vector2(300, 50));
        _host.Step(0.01f);
        Assert.Equal(150, first.Width, 0.01f);
        Assert.Equal(150, second.Width, 0.01f);
    }

    [Fact]
    public void A_column_grows_with_the_text_that_wraps_in_it()
    {
        _room.Object.Add<Column>(column => (column.FitsHeight, column.Padding) = (true, new Vector4(10, 10, 10, 10)));
        var inner = _room.AddRect("Inner");
        inner.Object.Add<Column>();
        var label = inner.AddRect("Text").Object.Add<Label>(made => (made.Size, made.Text) = (20, "one two three"));
        _host.Step(0.01f);
        float line = 20 * TypeMetrics.LineHeight;
        // The 20 is the padding above and below. The label sits in an inner column, so its height
        // has to pass through two layouts to reach the room.
        Assert.Equal(line + 20, _room.Height, 0.01f);

        label.Text = string.Join(" ", Enumerable.Repeat("word", 10));      // five a line
        _host.Step(0.01f);
        Assert.Equal(2 * line + 20, _room.Height, 0.01f);

        // A hidden label takes no room, and only the padding is left.
        label.Object.ActiveSelf = false;
        _host.Step(0.01f);
        Assert.Equal(20, _room.Height, 0.01f);
    }

    /// <summary>
    /// Three cells and two gaps take 290, a fourth would not fit, so the second row holds two.
    /// Centred, it moves by half a free place with its gap: 100 / 2 = 50.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 50)]      // one place of three is free
    public void A_grid_breaks_its_rows(bool centersLastRow, float left)
    {
        _room.Object.Add<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Alignment, grid.CentersLastRow) = (new Vector2(90, 40), new Vector2(10, 10), new Vector2(0, 1), centersLastRow));
        var cells = Enumerable.Range(0, 5).Select(_ => _room.AddRect("Cell")).ToArray();
        _host.Step(0.01f);
        Assert.Equal((left, 90f), Across(cells[3]));
        Assert.Equal((left + 100, 90f), Across(cells[4]));
        // The second row's lower edge lies two cells and one gap, 40 + 10 + 40 = 90, below the top
        // of the room.
        Assert.Equal(200 - 90, cells[3].LocalPosition.Y + cells[3].Area.Y, 0.01f);
    }

    [Fact]
    public void Asked_at_once_the_sizes_are_there_within_the_frame()
    {
        var row = _room.Object.Add<Row>();
        var child = Child(wish: new Vector2(70, 50));
        // No step is made: Rebuild alone must place the child, centred at (300 - 70) / 2 = 115.
        row.Rebuild();
        Assert.Equal((115f, 70f), Across(child));
    }

    [Fact]
    public void A_list_that_moves_house_right_after_a_change_is_still_laid_out()
    {
        _room.Object.Add<Column>();
        var row = _room.AddRect("Row");
        row.Object.Add<Row>(made => made.FitsWidth = true);
        var child = row.AddRect("Child");
        var wish = child.Object.Add<LayoutElement>(e => e.Preferred = new Vector2(50, 50));
        _host.Step(0.01f);

        wish.Preferred = new Vector2(80, 50);
        // The row changes its parent while the new wish still waits to be laid out, so the pending
        // work must survive the move. The second change, to 90, shows that later ones are noticed
        // as well.
        row.SetParent(_room.Parent);
        _host.Step(0.01f);
        Assert.Equal(80, row.Width);
        wish.Preferred = new Vector2(90, 50);
        _host.Step(0.01f);
        Assert.Equal(90, row.Width);
    }

    [Fact]
    public void A_steady_interface_allocates_nothing()
    {
        // Recording is off, so the graphics used for the test don't add allocations of their own
        // by keeping what is drawn.
        _host.SetPart(new Painter(new Engine.Tests.Drawing.RecordingGraphics { IsRecording = false }));
        _room.Object.Add<Column>();
        for (int i = 0; i < 50; i++) Child().Object.Add<Label>(label => label.Text = $"Line {i}");
        var count = Child().Object.Add<Label>();
        // The pointer rests in the middle of the room, so frames are measured with a pointer over
        // the interface.
        _host.Input.Move(new Vector2(150, 100));
        int number = 0;
        Assert.Equal(0, Garbage.Of(Step, times: 200));

        void Step()
        {
            // The number differs from frame to frame, so the label really changes while measured,
            // and repeats after 200 steps. It is passed as a number because making a string of it
            // would allocate.
            count.SetNumber(++number % 200 * 7919);
            _host.Step(0.01f);
        }
    }
}
