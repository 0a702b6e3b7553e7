/*
 * Drives a ScrollView, and a RecyclingList put on it, with simulated finger and wheel input, and
 * checks where the content comes to rest. The constructor builds a view 300 by 400 around content
 * 2000 high, so Offset.Y runs from 0 at the top to 1600 at the end. A test feeds input through
 * Finger or Turn, which step the host, then calls Rest to let swings and springs run out before it
 * reads the offset. The button at the head of the content counts clicks, which shows whether a
 * gesture was taken for a drag or a tap.
 */
using Engine;
using Engine.Ui;

public sealed class ListTests : IDisposable
{
    private readonly Host _host = new();
    private readonly ScrollView _view;
    private readonly Finger _finger;
    private int _clicks;

    public ListTests()
    {
        _finger = new Finger(_host);
        var rect = Canvas.Create("Canvas").Transform.AddRect("View").Place(Vector2.Zero, Vector2.Zero, new Vector2(300, 400));
        rect.Object.Add<HitArea>();
        rect.Object.Add<ClipArea>();
        _view = rect.Object.Add<ScrollView>(view => view.Content = rect.AddRect("Content").Top(2000));
        // The button is a child of the content and as large as the view: at offset 0 it lies under
        // every point the finger touches, and it moves away with the content.
        var button = _view.Content!.AddRect("Button").Place(new Vector2(0, 1), Vector2.Zero, new Vector2(300, 400));
        button.Object.Add<HitArea>();
        button.Object.Add<Button>().Clicked += () => _clicks++;
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Steps 300 frames of a sixtieth, five seconds in all, so that any movement has ended before
    /// an exact offset is asserted.
    /// </summary>
    private void Rest()
    {
        for (int i = 0; i < 300; i++) _host.Step(1 / 60f);
    }

    [Fact]
    public void Dragging_scrolls_swings_on_and_clicks_nothing()
    {
        // The offset grows with the finger's y: from 100 to 250 gives about 150. The tolerance is
        // wide because the release itself is not what is measured here; the swing after it is.
        _finger.Drag(100, 100, 0, 150);
        float released = _view.Offset.Y;
        Assert.Equal(150, released, 15f);
        Rest();
        Assert.True(_view.Offset.Y > released + 50);
        Assert.Equal(0, _clicks);

        // Back at offset 0 the button fills the view again, so the click that follows must reach
        // it. This shows that the count of 0 came from the drag and not from a button that is
        // deaf.
        _view.Position = default;
        _finger.Click(100, 300);
        Assert.Equal(1, _clicks);
    }

    /// It had stood still, and then flown to its end.
    [Theory]
    [InlineData(0)]
    [InlineData(5)]      // the finger moves it already
    public void A_list_is_where_the_finger_has_left_it_while_nothing_answered(int frame)
    {
        // The finger climbs from y 100 to 250 in frames 0 to 10 and then stands still to frame 19,
        // so no speed is left for a swing and the list must end at exactly 150.
        for (int i = 0; i < 20; i++)
        {
            if (i == frame) Interface.Current.Pointers.IsOnHold = true;
            _finger.Down(100, 100 + 15 * Math.Min(i, 10));
        }
        // With the hold set before the first touch the list has not moved yet. With the hold set
        // in frame 5 the drag is already under way and goes on to 150.
        Assert.Equal(frame == 0 ? 0 : 150, _view.Offset.Y, 0.1f);
        _finger.Up(100, 250);
        Interface.Current.Pointers.IsOnHold = false;
        Rest();
        // Once the hold is over, the movement that was held back is made up for, without a swing
        // beyond the place where the finger left.
        Assert.Equal(150, _view.Offset.Y, 0.1f);
    }

    /// <summary>
    /// One notch is worth 90. It has no effect during the hold and arrives when that ends, unless
    /// ForgetHeldBack has dropped it first; hence the order of the two calls below.
    /// </summary>
    [Theory]
    [InlineData(false, 90)]
    [InlineData(true, 0)]      // another page lies there now
    public void The_wheel_moves_a_list_once_something_answers(bool isPageNew, float way)
    {
        var pointers = Interface.Current.Pointers;
        pointers.IsOnHold = true;
        Turn(-1);
        Rest();
        Assert.Equal(0, _view.Offset.Y);
        if (isPageNew) pointers.ForgetHeldBack();
        pointers.IsOnHold = false;
        Rest();
        Assert.Equal(way, _view.Offset.Y, 0.1f);
    }

    /// <summary>
    /// Adds a list of 20 rows to the view. The handler is attached before Count is set and the
    /// first frame runs, so a pull raised that early would be counted too.
    /// </summary>
    private RecyclingList LongList(Action pulled)
    {
        var list = _view.Object.Add<RecyclingList>(l =>
            (l.View, l.Make, l.Fill) = (_view, static parent => parent.AddRect("Row").Object, static (_, _) => { }));
        list.PulledAtBottom += pulled;
        list.Count = 20;
        _host.Step(0.01f);
        return list;
    }

    [Fact]
    public void A_long_list_whose_next_page_never_came_asks_for_it_at_each_pull()
    {
        // Count stays at 20, as if no page had come. Forty notches reach the end and pull once;
        // one more notch down and one drag upwards each pull again, but the notch back towards the
        // top does not.
        int pulls = 0;
        LongList(() => pulls++);
        Turn(-40);
        Rest();
        Assert.Equal(1, pulls);
        Turn(-1);
        Rest();
        Assert.Equal(2, pulls);
        _finger.Drag(100, 100, 0, 150);
        Rest();
        Assert.Equal(3, pulls);
        Turn(1);
        Rest();
        Assert.Equal(3, pulls);
    }

    /// A page more each time that the last row comes into sight, and only then.
    [Fact]
    public void A_long_list_loads_more_by_the_wheel()
    {
        // Starts at 1 for the page that is there already. Twenty notches, 1800 units, do not reach
        // the last of the 20 rows; forty do.
        int pages = 1;
        var list = LongList(() => pages++);
        Turn(-20);
        Rest();
        Assert.Equal(1, pages);
        Turn(-20);
        Rest();
        Assert.Equal(2, pages);
        // The new page moves the end away, so the next notch down pulls nothing until the last of
        // the 40 rows is reached.
        list.Count = 40;
        Turn(-1);
        Rest();
        Assert.Equal(2, pages);
        Turn(-40);
        Rest();
        Assert.Equal(3, pages);
    }

    /// <summary>
    /// Puts the pointer over the view and gives the wheel for one frame only. Scroll is set back to
    /// 0 so that the frames stepped afterwards carry no further notches. Negative notches move
    /// towards the end of the list.
    /// </summary>
    private void Turn(float notches)
    {
        _host.Input.Move(new Vector2(100, 100));
        _host.Input.Scroll = notches;
        _host.Step(1 / 60f);
        _host.Input.Scroll = 0;
    }

    [Fact]
    public void The_wheel_moves_a_list_smoothly_and_no_further_than_its_end()
    {
        Turn(-1);
        // After one frame only a part of the 90 has been covered. The second notch comes while the
        // first still runs and must add to it: 2 times 90 is 180.
        Assert.InRange(_view.Offset.Y, 1, 60);
        Turn(-1);
        Rest();
        Assert.Equal(180, _view.Offset.Y, 0.1f);
        Turn(30);
        Rest();
        Assert.Equal(0, _view.Offset.Y, 0.1f);

        // It becomes shorter meanwhile, as layouts do at the end of a frame.
        Turn(-5);
        // Five notches aim at 450, but content of 410 in a view of 400 leaves a way of only 10.
        // The list must stop there and also report that it no longer moves.
        _host.At(FramePhase.Animate, () => _view.Content!.SizeDelta = new Vector2(_view.Content.SizeDelta.X, 410));
        Rest();
        Assert.Equal((10, false), (MathF.Round(_view.Offset.Y), _view.IsMoving));
    }

    [Fact]
    public void A_thumb_may_begin_in_an_arc_and_tremble_when_it_taps()
    {
        _finger.Down(100, 50);
        // This step goes 14 sideways and only 5 up, yet the list must still take the drag: in the
        // end it has followed the whole way from 50 to 300.
        _finger.Down(114, 55);
        _finger.Down(120, 300);
        Assert.Equal(250, _view.Offset.Y, 1f);
        _finger.Up(120, 300);
        Assert.Equal(0, _clicks);

        _view.Position = default;
        // Twelve across and three up is still a tap, although it is nearly as far as the beginning
        // of the arc above.
        _finger.Drag(100, 300, 12, 3);
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData(14, 5, 0, 14)]      // a strip in a list takes what begins in its own direction
    [InlineData(5, 14, 14, 0)]
    public void A_strip_leaves_the_rest_to_the_list_around_it(float byX, float byY, float list, float strip)
    {
        var rect = _view.Content!.AddRect("Strip").Place(new Vector2(0, 1), Vector2.Zero, new Vector2(300, 400));
        rect.Object.Add<HitArea>();
        var inner = rect.Object.Add<ScrollView>(view => (view.Content, view.IsHorizontal, view.IsVertical) = (rect.AddRect("Row"), true, false));
        inner.Content!.Place(new Vector2(0, 1), Vector2.Zero, new Vector2(900, 400));
        // The first real step decides who gets the drag: (14, 5) is mostly sideways and moves the
        // strip by 14, (5, 14) is mostly upright and moves the list by 14. The other one stays at
        // 0.
        _finger.Down(200, 100);
        _finger.Down(200 - byX, 100 + byY);
        Assert.Equal((list, strip), (_view.Offset.Y, inner.Offset.X));
    }

    [Fact]
    public void A_list_follows_the_finger_also_when_the_row_under_it_has_gone()
    {
        _finger.Down(100, 100);
        _finger.Down(100, 130);
        // The button is what the finger pressed. The drag must outlive it: from 100 to 180 makes
        // 80, and not just the 30 covered before it went.
        _view.Content!.Children[0].Object.Destroy();
        _finger.Down(100, 180);
        Assert.Equal(80, _view.Offset.Y, 0.1f);
    }

    [Fact]
    public void Beyond_its_edge_the_content_comes_back()
    {
        // At offset 0 a pull of 200 downwards goes beyond the top edge. The content gives way by
        // less than the finger moves, and springs back after the release.
        _finger.Drag(100, 300, 0, -200);
        Assert.InRange(_view.Offset.Y, -150, -50);
        Rest();
        Assert.Equal(0, _view.Offset.Y, 0.01f);

        // Position is a share of the way, so One is the end: 2000 less 400 is 1600. When the
        // content shrinks to 1000, the end moves to 600 and the list has to follow it.
        _view.Position = Vector2.One;
        Assert.Equal(1600, _view.Offset.Y, 0.01f);
        _view.Content!.SetHeight(1000);
        Rest();
        Assert.Equal(600, _view.Offset.Y, 0.5f);
    }

    [Fact]
    public void A_list_makes_only_the_rows_in_sight()
    {
        int made = 0;
        // Keeps the index each row object was last filled with. Rows are used again for other
        // indices, so a later Fill overwrites the earlier entry.
        var shown = new Dictionary<SceneObject, int>();
        var list = _view.Object.Add<RecyclingList>(l =>
        {
            (l.View, l.RowHeight, l.Spacing) = (_view, 90, 10);
            l.Make = parent => { made++; return parent.AddRect("Row").Object; };
            l.Fill = (row, index) => shown[row] = index;
        });
        list.Count = 5000;
        _host.Step(0.01f);
        // Rows are 100 apart, so a view of 400 shows four or five of them. With row 3000 in the
        // middle, the view begins at 299845 and row 2998 reaches from 299800 to 299890: 45 of its
        // 90 are visible.
        list.ScrollTo(3000);
        _host.Step(0.01f);
        Assert.Equal(3000, shown[list.RowAt(3000)!]);
        Assert.InRange(made, 4, 7);
        Assert.Null(list.RowAt(0));
        Assert.NotNull(list.RowAt(2998));      // half of it is in sight, at the top edge
    }
}
