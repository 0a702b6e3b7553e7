/*
 * Checks the buttons by touching a simulated screen: shrinking, clicks, holds, prices, secret
 * knocks and stages. Most tests make a button in the corner of the window, press it with a finger
 * at 50, 50 and step frames of a sixtieth of a second. Listeners count clicks and holds in two
 * fields, which start at zero for each test because xUnit makes a new instance each time.
 */
using Engine;
using Engine.Ui;
using Game.Ui;

public sealed class ButtonTests : IDisposable
{
    private readonly Host _host = new();
    private readonly Transform _canvas = Canvas.Create("Screen").Transform;
    private readonly Finger _finger;
    private int _clicks, _holds;

    public ButtonTests() => _finger = new Finger(_host);

    public void Dispose() => _host.Dispose();

    /// Covers the first 100 pixels of the window.
    private T Make<T>(Action<T>? arrange = null) where T : ButtonBase, new()
    {
        var rect = _canvas.AddRect("Button").Place(Vector2.Zero, Vector2.Zero, new Vector2(100, 100));
        rect.Object.Add<Image>();
        // The arranging is handed to Add, so that a test can set fields before the listeners are
        // attached and the first frame runs.
        var button = rect.Object.Add<T>(made => arrange?.Invoke(made));
        button.OnClick.AddListener(() => _clicks++);
        button.OnHold.AddListener(() => _holds++);
        Step(1);
        return button;
    }

    private void Step(int frames) { for (int i = 0; i < frames; i++) _host.Step(1 / 60f); }

    [Fact]
    public void A_pressed_button_shrinks_while_the_finger_is_on_it()
    {
        var face = new SceneObject("Face", _canvas, isRect: true);
        Make<ScalingButton>(made => made.ScaledRoot = face);
        _finger.Down(50, 50);
        Step(15);
        Assert.Equal(0.9f, face.Transform.LocalScale.X, 3);
        // Outside the 100 pixels of the button, with the finger still down: the face grows back.
        // Returning and letting go is the one click counted below.
        _finger.Down(300, 50);
        Step(15);
        Assert.Equal(1, face.Transform.LocalScale.X, 3);
        _finger.Down(50, 50);
        _finger.Up(50, 50);
        Assert.Equal(1, _clicks);

        new Finger(_host, id: 1).Click(50, 50);      // only the first finger counts
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData(100, 1, true, 1, 0)]
    [InlineData(100, 0, true, 0, 1)]       // nothing is held while the game stands still
    [InlineData(100, 1, false, 0, 1)]      // nobody waits for a hold: a slow click
    public void A_long_press_is_a_hold_where_somebody_waits_for_one(int frames, float timeScale, bool isAwaited, int holds, int clicks)
    {
        var button = Make<ScalingButton>();
        // The listener from Make has to go, since its mere presence makes the button wait for a
        // hold.
        if (!isAwaited) button.OnHold.RemoveAllListeners();
        Clock.Scale = timeScale;
        _finger.Down(50, 50);
        // 100 frames are about 1.7 seconds, long enough for a hold.
        Step(frames);
        _finger.Up(50, 50);
        Assert.Equal((holds, clicks), (_holds, _clicks));
    }

    [Fact]
    public void An_unseen_button_holds_and_clicks_whatever_else_is()
    {
        Make<InvisibleButton>(made => made.Interactable = false);
        Clock.Scale = 0;
        _finger.Down(50, 50);
        Step(100);
        _finger.Up(50, 50);
        // Unlike the scaling button, this one counts the same press as both a hold and a click,
        // even when not interactable and with time stopped.
        Assert.Equal((1, 1), (_holds, _clicks));
    }

    [Fact]
    public void A_button_switched_off_while_pressed_comes_up()
    {
        var button = Make<ScalingButton>();
        _finger.Down(50, 50);
        // Switched off between down and up, so neither this release nor the click after it may
        // count.
        button.SetDimmedInactive(true);
        Assert.Equal((false, true), (button.IsDown, button.IsDimmed));
        _finger.Up(50, 50);
        _finger.Click(50, 50);
        Assert.Equal(0, _clicks);
    }

    [Theory]
    [InlineData("60 gems", 10, 1)]       // the second half of a double tap
    [InlineData("60 gems", 30, 2)]
    [InlineData("90 gems", 10, 1)]
    [InlineData(null, 10, 2)]            // nothing more to pay
    public void Nobody_pays_a_price_before_it_can_be_read(string? next, int frames, int clicks)
    {
        var button = Make<ScalingButton>();
        button.Price = "60 gems";
        // Lets the first price stand for half a second, so that the first click counts.
        Step(30);
        // Sets the next price during the click. The second click is dropped 10 frames later, even
        // if the price is the same, but counts after 30 frames or when the price is null.
        button.OnClick.AddListener(() => button.Price = next);
        _finger.Click(50, 50);
        Step(frames);
        _finger.Click(50, 50);
        Assert.Equal(clicks, _clicks);
    }

    [Fact]
    public void Developers_knock_five_times()
    {
        Make<SecretKnockButton>();
        for (int i = 1; i <= 10; i++)
        {
            _finger.Click(50, 50);
            // Whole-number division: 0 up to the fourth knock, 1 from the fifth to the ninth, 2 at
            // the tenth. The knocks are thus counted anew after each five.
            Assert.Equal(i / 5, _clicks);
        }
    }

    [Fact]
    public void Stages_take_turns()
    {
        using var content = new ContentFolder(("button.template", "/Button\n    UiRect\n    Image\n    MultiStageButton StageSprites = [null, null, null]"));
        var button = Assets.LoadNow<Template>("button").Result!.Instantiate<MultiStageButton>();
        var seen = new List<int>();
        for (int i = 0; i < 4; i++)
        {
            button.OnPointerClick(new PointerEvent());
            seen.Add(button.CurrentStageIndex);
        }
        Assert.Equal([1, 2, 0, 1], seen);
        // The stage is 1 here. 3 is out of range and 1 is already set, so both give false; 2 is a
        // change and gives true.
        Assert.Equal((false, false, true), (button.SetWithoutInvoke(3), button.SetWithoutInvoke(1), button.SetWithoutInvoke(2)));
    }
}
