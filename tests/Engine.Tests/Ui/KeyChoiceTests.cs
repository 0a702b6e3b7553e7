/*
 * Checks how the keyboard moves a choice, shown as a ring, between interface elements and presses
 * them. Each test starts with a 3 by 3 grid of buttons on a canvas and may add dialogs, fields,
 * lists or tills. Keys go through the host's input and take effect as frames are stepped; results
 * are read from Chosen, from the names in _clicked and from a till's own count. Rule behind many
 * tests: the first key only rings something, and elements that may not come first are reached by
 * an arrow or from a filled field, never by a first Enter.
 */
using Engine;
using Engine.Ui;

/// A grid of three by three buttons, and what keys do there.
public sealed class KeyChoiceTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the host exists when the canvas is
    /// made.
    /// </summary>
    private readonly Host _host = new();
    private readonly List<string> _clicked = [];
    private readonly Transform _canvas;

    public KeyChoiceTests()
    {
        _canvas = Canvas.Create("Canvas").Transform;
        // Names are column first, then row: "20" is the top right at (400, 700) and "02" the
        // bottom left at (100, 400). y grows upwards, so row 0 is the highest.
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++) Button($"{column}{row}", _canvas, 100 + 150 * column, 700 - 150 * row);
    }

    public void Dispose() => _host.Dispose();

    private Button Button(string name, Transform parent, float x, float y)
    {
        var rect = parent.AddRect(name).Place(Vector2.Zero, new Vector2(x, y), new Vector2(100, 100));
        rect.Object.Add<Image>();
        var button = rect.Object.Add<Button>();
        button.Clicked += () => _clicked.Add(name);
        return button;
    }

    /// <summary>
    /// Each key gets one frame down and one frame up, so several keys are separate strokes and
    /// never held together.
    /// </summary>
    private void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            _host.Input.Press(key);
            _host.Step(1 / 60f);
            _host.Input.Release(key);
            _host.Step(1 / 60f);
        }
    }

    /// <summary>
    /// Null while nothing is chosen.
    /// </summary>
    private string? Chosen => Interface.Current.Keys.Chosen?.Name;

    [Fact]
    public void Arrows_carry_the_choice_and_enter_presses_it()
    {
        Press(Key.Enter);      // nothing is chosen yet: this only shows where the player is
        Assert.Empty(_clicked);
        string first = Chosen!;

        // Two steps up and two left reach the corner from anywhere in the grid, so the test need
        // not know which button came first; at the edge the choice stays.
        Press(Key.Up, Key.Up, Key.Left, Key.Left);
        Assert.Equal("00", Chosen);
        Press(Key.Right, Key.Down, Key.Enter);
        Assert.Equal(["11"], _clicked);
        Assert.NotNull(first);
    }

    /// <summary>
    /// Stands for something that costs: unless IsFree is set, it refuses to be the first choice. It
    /// counts its own clicks, so they don't mix with those in _clicked.
    /// </summary>
    private sealed class Till : Component, IChoosable, IClicked
    {
        public bool IsFree;
        public int Clicks;

        bool IChoosable.MayComeFirst => IsFree;
        void IClicked.OnClick(PointerEvent pointer) => Clicks++;
    }

    private static Till AddTill(Transform parent, float x, float y)
    {
        var till = parent.AddRect("till").Place(Vector2.Zero, new Vector2(x, y), new Vector2(200, 200));
        till.Object.Add<Image>();
        return till.Object.Add<Till>();
    }

    /// <summary>
    /// The higher order puts it in front of the grid's canvas, and the cover fills it. The cover is
    /// the first child, which one test relies on when it turns the whole page into a button.
    /// </summary>
    private Transform Dialog(int order = 5)
    {
        var dialog = Canvas.Create("Dialog", order).Transform;
        var cover = dialog.AddRect("Cover");
        cover.Fill();
        cover.Object.Add<Image>();
        return dialog;
    }

    [Fact]
    public void The_first_key_rings_the_largest_button_but_nothing_that_costs()
    {
        // At 130 it is larger than the grid's buttons, but the till of 200 is larger still; the
        // ring passes over the till only because it may not come first. An arrow may then go
        // there.
        Button("large", _canvas, 100, 150).Rect.SizeDelta = new Vector2(130, 130);
        AddTill(_canvas, 400, 150);
        Press(Key.Down);
        Assert.Equal("large", Chosen);
        Press(Key.Right);
        Assert.Equal("till", Chosen);
    }

    [Fact]
    public void On_a_page_that_opens_enter_alone_never_pays_and_the_ring_returns_when_it_closes()
    {
        Interface.Current.Keys.Choose(_host.Scenes.FindAll<Button>().First(button => button.Name == "11"));
        var dialog = Dialog();
        var till = AddTill(dialog, 200, 500);      // right where the ring was
        Button("away", dialog, 500, 700);
        // The first Enter only moves the ring to "away", as the till under the old place is passed
        // over; Space and the second Enter press it, hence two clicks.
        Press(Key.Enter, Key.Space, Key.Enter);
        Assert.Equal(["away", "away"], _clicked);

        Press(Key.Left, Key.Enter);      // meant
        Assert.Equal(1, till.Clicks);

        // With the dialog gone, the choice made before it opened counts again.
        dialog.Object.Destroy();
        _host.Step(1 / 60f);
        Press(Key.Enter);
        Assert.Equal("11", Chosen);
    }

    [Fact]
    public void What_comes_to_cost_something_under_the_ring_loses_it()
    {
        var till = AddTill(_canvas, 100, 100);
        till.IsFree = true;
        // While free, the till is the largest element and gets the ring with the first Enter and
        // its click with the second.
        Press(Key.Enter, Key.Enter);
        till.IsFree = false;
        // It no longer may come first, so the first Enter moves the ring to a button and the
        // second clicks that button; the till's count stays at 1.
        Press(Key.Enter, Key.Enter);
        Assert.Equal(1, till.Clicks);
        Assert.Single(_clicked);
    }

    [Fact]
    public void A_page_that_is_pressed_as_a_whole_comes_before_its_button_to_skip()
    {
        var page = Dialog();
        page.Children[0].Object.Add<Button>().Clicked += () => _clicked.Add("page");
        var skip = AddTill(page, 500, 600);
        // The first Enter rings the page, the next two press it; the till is not taken as it may
        // not come first.
        Press(Key.Enter, Key.Enter, Key.Enter);
        Assert.Equal(["page", "page"], _clicked);
        // Up leads to the till and Enter clicks it; Down returns to the page for its third click.
        Press(Key.Up, Key.Enter, Key.Down, Key.Enter);
        Assert.Equal((1, 3), (skip.Clicks, _clicked.Count));
    }

    [Fact]
    public void From_a_field_enter_goes_on_to_what_sends_it()
    {
        var dialog = Dialog();
        Button("away", dialog, 500, 700);
        var field = dialog.AddRect("Field").Place(Vector2.Zero, new Vector2(100, 400), new Vector2(300, 60));
        field.Object.Add<Image>();
        var text = field.AddRect("Text").Fill().Object.Add<Label>();
        field.Object.Add<TextField>(made => made.Label = text);
        var till = AddTill(dialog, 300, 100);
        field.Object.Get<TextField>()!.Focus();
        Press(Key.Enter);
        Assert.Null(Chosen);      // nothing was typed

        field.Object.Get<TextField>()!.Focus();
        _host.Step(1 / 60f);
        _host.Input.Type(new System.Text.Rune('O'));
        // The first Enter leaves the filled field and rings the till, though it may not come
        // first; the second clicks it.
        Press(Key.Enter, Key.Enter);
        Assert.Equal(("till", 1), (Chosen, till.Clicks));

        // A field that is still empty comes first.
        var next = dialog.AddRect("Next").Place(Vector2.Zero, new Vector2(100, 300), new Vector2(300, 60));
        next.Object.Add<Image>();
        var nextText = next.AddRect("Text").Fill().Object.Add<Label>();
        next.Object.Add<TextField>(made => made.Label = nextText);
        field.Object.Get<TextField>()!.Focus();
        _host.Step(1 / 60f);
        _host.Input.Type(new System.Text.Rune('x'));
        // Enter goes to the empty field rather than to the till, whose count therefore stays at 1.
        Press(Key.Enter);
        Assert.Equal((next.Object.Get<TextField>(), 1), (TextField.Focused, till.Clicks));
    }

    [Fact]
    public void Arrows_pass_by_what_is_beside()
    {
        // Seen from "22" at (400, 400) this one is nearer, 170 to the side and 30 down, while
        // "below" is 300 straight down. Direction must outweigh distance.
        Button("beside, a little lower", _canvas, 570, 370);
        Button("below", _canvas, 400, 100);
        Interface.Current.Keys.Choose(_host.Scenes.FindAll<Button>().First(button => button.Name == "22"));
        Press(Key.Down);
        Assert.Equal("below", Chosen);
    }

    [Fact]
    public void A_held_arrow_waits_and_then_repeats_ten_times_a_second()
    {
        Interface.Current.Keys.Choose(_host.Scenes.FindAll<Button>().First(button => button.Name == "00"));
        _host.Input.Press(Key.Right);
        // 28 frames are about 0.47 s, in which only the first move has happened. Four more make
        // about 0.53 s, and the first repeat has come.
        for (int i = 0; i < 28; i++) _host.Step(1 / 60f);
        Assert.Equal("10", Chosen);
        for (int i = 0; i < 4; i++) _host.Step(1 / 60f);
        Assert.Equal("20", Chosen);
    }

    [Fact]
    public void A_dialog_in_front_takes_the_choice_and_a_finger_ends_it()
    {
        Press(Key.Right);
        Button("ok", Dialog(), 200, 300);
        // The choice on the grid lies behind the dialog now, so this Enter only rings "ok" and
        // clicks nothing on either page.
        Press(Key.Enter);
        Assert.Empty(_clicked);
        Press(Key.Enter);
        Assert.Equal(["ok"], _clicked);

        // The point is in the corner, away from "ok", so it is the touch itself that ends the
        // choice.
        new Finger(_host).Click(5, 5);
        Assert.Null(Chosen);
    }

    [Fact]
    public void A_lesson_keeps_arrows_from_what_it_blocks_but_not_enter_from_what_is_chosen()
    {
        Interface.Current.Keys.Choose(_host.Scenes.FindAll<Button>().First(button => button.Name == "00"));
        // Only "20" passes the filter. Enter still presses the chosen "00", while Right skips the
        // blocked "10" next to it.
        Interface.Current.Pointers.Filter = touched => touched.Name is "20";
        Press(Key.Enter);
        Assert.Equal(["00"], _clicked);
        Press(Key.Right);
        Assert.Equal("20", Chosen);
    }

    [Fact]
    public void A_list_moves_along_with_the_choice()
    {
        // The window is 250 high and the rows 100 each, so most rows start outside it and can be
        // reached only if the list scrolls along.
        var list = _canvas.AddRect("List").Place(Vector2.Zero, new Vector2(100, 0), new Vector2(120, 250));
        list.Object.Add<Image>();
        list.Object.Add<ClipArea>();
        var content = list.AddRect("Content").Top(1000);
        var rows = Enumerable.Range(0, 10).Select(i => Button($"row {i}", content, 0, 900 - 100 * i)).ToList();
        list.Object.Add<ScrollView>(view => view.Content = content);
        _host.Step(1 / 60f);

        Interface.Current.Keys.Choose(rows[0]);
        for (int i = 0; i < 9; i++)
        {
            // Down and up fall into the same frame here, and the stroke must still count. The six
            // frames after it give the list time to move.
            _host.Input.Press(Key.Down);
            _host.Input.Release(Key.Down);
            for (int frame = 0; frame < 6; frame++) _host.Step(1 / 60f);
        }
        Assert.Equal("row 9", Chosen);
    }

    /// <summary>
    /// Sets the offset back in each update, so the list can't keep any scrolling that the choice
    /// asks for.
    /// </summary>
    private sealed class StaysInPlace : Component
    {
        protected override void Update() => Object.Get<ScrollView>()!.Offset = default;
    }

    [Fact]
    public void Out_of_a_list_that_puts_itself_back_arrows_lead_on()
    {
        var strip = _canvas.AddRect("Strip").Place(Vector2.Zero, new Vector2(100, 100), new Vector2(120, 100));
        strip.Object.Add<Image>();
        strip.Object.Add<ClipArea>();
        // The content is 600 wide in a window of 120, so there seems to be room to scroll to the
        // right, yet the choice must not wait there for ever but go on to "play".
        var content = strip.AddRect("Content").Place(new Vector2(0, 1), Vector2.Zero, new Vector2(600, 100));
        var chest = Button("chest", content, 0, 0);
        strip.Object.Add<ScrollView>(view => (view.Content, view.IsHorizontal, view.IsVertical) = (content, true, false));
        strip.Object.Add<StaysInPlace>();
        Button("play", _canvas, 400, 100);
        _host.Step(1 / 60f);
        Interface.Current.Keys.Choose(chest);
        Press(Key.Right);
        for (int frame = 0; frame < 6; frame++) _host.Step(1 / 60f);
        Assert.Equal("play", Chosen);
        // Arrows must also work after leaving the list; Up leads away from "play".
        Press(Key.Up);
        Assert.NotEqual("play", Chosen);
    }
}
