/*
 * Checks which object hears which pointer event, and in what order, when fingers, the mouse or the
 * Escape key act on overlapping boxes. Box places an image with an Ear on the canvas, and all ears
 * write into the one list _heard, so the list also shows the order between objects. Finger steps
 * the host with each touch; Heard then compares the list and empties it for the next gesture.
 * Tests of Button take the Ear off again and count Clicked instead.
 */
using Engine;
using Engine.Ui;

public sealed class PointerTests : IDisposable
{
    private readonly Host _host = new();
    private readonly List<string> _heard = [];
    private readonly Transform _canvas;
    private readonly Finger _finger;

    public PointerTests()
    {
        _canvas = Canvas.Create("Canvas").Transform;
        _finger = new Finger(_host);
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Notes each event under the name of its object. With PassesClicks or PassesDrags it notes the
    /// event first and then passes it up, so the line of the inner object comes before that of the
    /// outer one.
    /// </summary>
    private sealed class Ear : Component, IPressed, IReleased, IEntered, IExited, IClicked, IDragged
    {
        public List<string> Heard = null!;
        public bool PassesClicks, PassesDrags;
        public Action<PointerEvent>? Dragged;

        public void OnPress(PointerEvent p) => Heard.Add($"{Name} press");
        public void OnRelease(PointerEvent p) => Heard.Add($"{Name} release");
        public void OnEnter(PointerEvent p) => Heard.Add($"{Name} enter");
        public void OnExit(PointerEvent p) => Heard.Add($"{Name} exit");
        public void OnDragStart(PointerEvent p) { Heard.Add($"{Name} drag start"); if (PassesDrags) p.PassUp(); }
        public void OnDrag(PointerEvent p) { Heard.Add($"{Name} drag"); Dragged?.Invoke(p); }
        public void OnDragEnd(PointerEvent p) => Heard.Add($"{Name} drag end");
        public void OnClick(PointerEvent p) { Heard.Add($"{Name} click"); if (PassesClicks) p.PassUp(); }
    }

    /// <summary>
    /// Makes a square with its corner at (x, y), under the canvas unless a parent is given. Boxes
    /// under one parent lie in front of those made before them.
    /// </summary>
    private Ear Box(string name, float x, float y, float size, Transform? parent = null)
    {
        var rect = (parent ?? _canvas).AddRect(name).Place(Vector2.Zero, new Vector2(x, y), new Vector2(size, size));
        rect.Object.Add<Image>();
        return rect.Object.Add<Ear>(ear => ear.Heard = _heard);
    }

    /// <summary>
    /// Leaves out enter and exit, which come with the pointer's way and not with the gesture under
    /// test. Clearing the list makes each call cover only what happened since the last; without
    /// arguments it asserts silence.
    /// </summary>
    private void Heard(params string[] expected)
    {
        Assert.Equal(expected, _heard.Where(line => !line.EndsWith("enter") && !line.EndsWith("exit")));
        _heard.Clear();
    }

    [Fact]
    public void A_click_is_press_and_release_on_one_object()
    {
        Box("a", 0, 0, 100);
        Box("b", 100, 0, 100);
        _finger.Click(50, 50);
        Heard("a press", "a release", "a click");

        // Press on a, release over b: both release and drag end go to a, where the press began, b
        // hears nothing, and nobody is clicked.
        _finger.Down(50, 50);
        _finger.Down(150, 50);
        _finger.Up(150, 50);
        Heard("a press", "a drag start", "a drag", "a release", "a drag end");
    }

    [Fact]
    public void The_foremost_object_is_touched()
    {
        Box("behind", 0, 0, 100);
        Box("before", 0, 0, 100);
        _finger.Click(50, 50);
        Heard("before press", "before release", "before click");

        // Order 5 puts this canvas in front of the first one, whatever lies there. Rest gives the
        // new box time to be seen, since a click on something that has only just appeared does not
        // count.
        var high = Canvas.Create("High", 5);
        Box("high", 0, 0, 100, high.Transform);
        Rest();
        _finger.Click(50, 50);
        Heard("high press", "high release", "high click");

        // The canvas remains, but the pointer now goes through it to the box behind.
        high.TakesHits = false;
        Rest();
        _finger.Click(50, 50);
        Heard("before press", "before release", "before click");
    }

    /// Longer than between the halves of a double tap.
    private void Rest() { for (int i = 0; i < 5; i++) _host.Step(0.1f); }

    /// <summary>
    /// Time alone is not enough: one frame of 0.5 seconds and five of 0.1 last equally long, but
    /// only after the five does a tap on the new dialog count.
    /// </summary>
    [Theory]
    [InlineData(0.02f, 1, false)]
    [InlineData(0.5f, 1, false)]      // the frame that made the dialog was long: nobody has seen it
    [InlineData(0.1f, 5, true)]
    public void The_second_half_of_a_double_tap_clicks_nothing_that_has_just_come(float seconds, int frames, bool isMeant)
    {
        Box("Play", 0, 0, 100);
        _finger.Click(50, 50);
        Box("Pay", 0, 0, 100, Canvas.Create("Dialog", 5).Transform);
        for (int i = 0; i < frames; i++) _host.Step(seconds);
        _finger.Click(55, 50);
        Assert.Equal(isMeant, _heard.Contains("Pay click"));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]      // a new page lies there: nobody has tapped that
    public void What_is_tapped_while_nothing_answers_counts_afterwards(bool isPageNew, int clicks)
    {
        Box("a", 0, 0, 100);
        var pointers = Interface.Current.Pointers;
        pointers.IsOnHold = true;
        _finger.Click(50, 50);
        Rest();
        _finger.Click(50, 50);
        // Nothing may be heard during the hold. The call also empties the list, so the count below
        // holds only what is delivered afterwards: both taps, or none if they were forgotten.
        Heard();
        if (isPageNew) pointers.ForgetHeldBack();
        pointers.IsOnHold = false;
        Rest();
        Assert.Equal(clicks, _heard.Count(line => line == "a click"));
    }

    [Fact]
    public void A_page_that_comes_before_the_finger_has_left_is_not_clicked_and_the_next_tap_counts()
    {
        Box("a", 0, 0, 100);
        var pointers = Interface.Current.Pointers;
        // The press arrives before the hold, the lifting during it. After ForgetHeldBack the box
        // must still hear its release, or it would stay pressed, but no click. The next tap then
        // works in full.
        _finger.Down(50, 50);
        pointers.IsOnHold = true;
        _finger.Up(50, 50);
        pointers.ForgetHeldBack();
        pointers.IsOnHold = false;
        Heard("a press", "a release");
        _finger.Click(50, 50);
        Heard("a press", "a release", "a click");
    }

    [Fact]
    public void A_handler_may_pass_an_event_up()
    {
        var outer = Box("outer", 0, 0, 200);
        var inner = Box("inner", 0, 0, 100, outer.Transform);
        inner.PassesClicks = inner.PassesDrags = true;
        // Only the click is passed up; press and release stay with the inner box.
        _finger.Click(50, 50);
        Heard("inner press", "inner release", "inner click", "outer click");
        // The inner box passes the start of the drag up, so the outer one owns the drag and hears
        // its moves and its end. The inner box has not dragged anything itself and therefore still
        // gets its click, which it passes up as before.
        _finger.Drag(50, 50, 20, 0, frames: 1);
        Heard("inner press", "inner drag start", "outer drag start", "outer drag", "inner release", "outer drag end", "inner click", "outer click");
    }

    [Fact]
    public void A_finger_may_tremble_before_it_drags()
    {
        var (ways, movements) = (new List<Vector2>(), new List<Vector2>());
        Box("a", 0, 0, 200).Dragged = pointer => { ways.Add(pointer.Way); movements.Add(pointer.Movement); };
        _finger.Down(50, 50);
        // Three pixels are too few for a drag. At (53, 62) it begins, and its first Movement
        // includes the three held back: (3, 12). Way counts from the press, Movement from the last
        // report, so one more pixel up gives (3, 13) and (0, 1).
        _finger.Down(53, 50);
        Assert.Empty(ways);
        _finger.Down(53, 62);
        _finger.Down(53, 63);
        Assert.Equal([new Vector2(3, 12), new Vector2(3, 13)], ways);
        Assert.Equal([new Vector2(3, 12), new Vector2(0, 1)], movements);
    }

    [Fact]
    public void Two_fingers_press_two_buttons()
    {
        Box("a", 0, 0, 100);
        Box("b", 100, 0, 100);
        // A second finger with its own number. The presses overlap in time, and each release must
        // find the object that its own finger pressed.
        var other = new Finger(_host, 1);
        _finger.Down(50, 50);
        other.Down(150, 50);
        _finger.Up(50, 50);
        other.Up(150, 50);
        Heard("a press", "b press", "a release", "a click", "b release", "b click");
    }

    [Fact]
    public void The_mouse_enters_and_leaves()
    {
        Box("a", 0, 0, 100);
        // The move from 50 to 60 stays inside the box and must not cause a second enter; 300 lies
        // outside. The list is compared directly because Heard would leave out exactly these
        // lines.
        foreach (var x in new[] { 50, 60, 300 })
        {
            _host.Input.Move(new Vector2(x, 50));
            _host.Step(0.01f);
        }
        Assert.Equal(["a enter", "a exit"], _heard);
    }

    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(false, true, 0)]      // the group is switched off
    [InlineData(true, false, 0)]      // the button is
    public void A_button_answers_only_within_reach(bool group, bool button, int clicks)
    {
        var rect = _canvas.AddRect("Group").Place(Vector2.Zero, Vector2.Zero, new Vector2(100, 100));
        rect.Object.Add<CanvasGroup>().IsInteractable = group;
        var box = Box("a", 0, 0, 100, rect);
        // Destroys only the Ear component. Its object and the image stay, and the Button is put on
        // them.
        box.Destroy();
        int heard = 0;
        var made = box.Object.Add<Button>(b => b.IsInteractable = button);
        made.Clicked += () => heard++;
        _finger.Click(50, 50);
        Assert.Equal(clicks, heard);
    }

    [Fact]
    public void A_pressed_button_shrinks_and_comes_back()
    {
        var box = Box("a", 0, 0, 100);
        box.Destroy();
        var button = box.Object.Add<Button>();
        _finger.Down(50, 50);
        // Six frames, about a tenth of a second, are enough to shrink to 0.94; fifteen, about a
        // quarter, bring the button back to full size.
        for (int i = 0; i < 6; i++) _host.Step(0.016f);
        Assert.Equal(0.94f, button.Transform.LocalScale.X, 0.001f);
        _finger.Up(50, 50);
        for (int i = 0; i < 15; i++) _host.Step(0.016f);
        Assert.Equal(1, button.Transform.LocalScale.X, 0.001f);
    }

    [Fact]
    public void What_throws_ends_only_its_own_handler()
    {
        var box = Box("a", 0, 0, 100);
        box.Destroy();
        int clicks = 0;
        var button = box.Object.Add<Button>();
        // Each click adds 1 before the throw and 10 in the second handler. Two clicks make 22 only
        // if the exception stops neither the other handler nor the next click.
        button.Clicked += () => { clicks++; throw new InvalidOperationException("on purpose"); };
        button.Clicked += () => clicks += 10;
        _finger.Click(50, 50);
        _finger.Click(50, 50);
        Assert.Equal(22, clicks);
    }

    [Fact]
    public void Escape_goes_to_the_last_who_asked_for_it()
    {
        var answered = new List<string>();
        void First() => answered.Add("first");
        void Second() => answered.Add("second");
        // Second asks last and so gets the first Escape. Once it has withdrawn, the key goes to
        // First, who has been waiting behind it.
        Interface.Current.AnswerBack(First);
        Interface.Current.AnswerBack(Second);
        Escape();
        Interface.Current.NoLongerAnswerBack(Second);
        Escape();
        Assert.Equal(["second", "first"], answered);

        // The key is released after the frame so that the next call counts as a new press.
        void Escape()
        {
            _host.Input.Press(Key.Escape);
            _host.Step(0.01f);
            _host.Input.Release(Key.Escape);
        }
    }
}
