/*
 * Writes templates as text into a ContentFolder, loads them, makes objects of them and compares
 * fields, references and events. Part has fields of many kinds and the text in Frame fills them;
 * Dialog receives events. Other tests build on Frame, copy live objects, or load faulty texts and
 * compare the whole message. The component classes here are named in the texts, so a new name for
 * one has to be changed there too.
 */
using Engine;
using Engine.Ui;

public class TemplateTests
{
    public enum Mood { Calm, Angry }

    [Authored]
    public class Step
    {
        public float After;
        public Part? Target;
    }

    /// <summary>
    /// Named in a list of Step, to show that an item may be of a derived class.
    /// </summary>
    [Authored]
    public sealed class LoudStep : Step
    {
        public string Cry = "";
    }

    public class Part : Component
    {
        public string Text = "";
        public Color Tint { get; set; } = Color.White;
        public Mood Mood;
        public Vector2 Reach;
        public int? Most;
        public Transform? Anchor;
        public Part? Other;
        public Template? Row;
        public List<Step> Steps = [];
        public List<string> Words = [];
        public Curve? Rise;
        public Action? Clicked;
        /// <summary>
        /// Left out of what is authored, so a copy does not take it over.
        /// </summary>
        [NotAuthored] public int Hits;
        /// <summary>
        /// The attribute opens a private field to the text, where it is called Secret, without the
        /// underscore.
        /// </summary>
        [Authored] private float _secret = 0;
        public float Secret => _secret;
        public string? SeenAtWake;
        /// <summary>
        /// Keeps what was there at the moment of waking: the text shows whether the fields were
        /// set, the count whether the children stood.
        /// </summary>
        protected override void OnCreated() => SeenAtWake = $"{Text} {Object.Transform.Children.Count}";
    }

    public sealed class Dialog : Component
    {
        public int Quits;
        public float Volume;
        /// <summary>
        /// Private, and still found by the name in the text.
        /// </summary>
        private void OnQuit() => Quits++;
        public void OnVolume(float volume) => Volume = volume;
    }

    /// <summary>
    /// Indents decide what belongs to what: the "Active = true" after /Title is level with it and
    /// so belongs to /Header. Paths begin at the object itself, or with a slash at the top. Quotes
    /// keep a comma or a quote within one text.
    /// </summary>
    private const string Frame = """
        // A frame with a title.
        /Frame
            Layer = 5
            UiRect SizeDelta = 400 200, Pivot = 0 1
            Part Text = "Hello, \"you\"", Tint = #FF0000, Mood = Angry
                Reach = 1.5 -2
                Most = 3
                Secret = 0.25
                Anchor = Header/Title
                Other = /Frame/Header
                Words = [one, two words, "three, four"]
                Rise = [0 0, 1 2]
                Steps =
                    - After = 1, Target = Header
                    - LoudStep Cry = Hey
                        After = 2
            /Header
                Part Text = header
                /Title
                Active = true
            /Footer
                Active = false
        """;

    [Fact]
    public void A_template_becomes_objects_that_wake_with_all_fields_set()
    {
        using var content = new ContentFolder(("ui/Frame.template", Frame));
        var template = Assets.LoadNow<Template>("ui/Frame").Result!;
        var made = template.Instantiate<Part>();

        // The 2 are Header and Footer, already there when the part woke.
        Assert.Equal("Hello, \"you\" 2", made.SeenAtWake);
        Assert.Equal((Mood.Angry, Color.Red, 3, 0.25f, 5), (made.Mood, made.Tint, made.Most, made.Secret, made.Object.Layer));
        Assert.Equal(new Vector2(1.5f, -2), made.Reach);
        Assert.Equal(new Vector2(400, 200), made.Rect.SizeDelta);
        Assert.Equal(["one", "two words", "three, four"], made.Words);
        Assert.Same(made.Transform.Find("Header/Title"), made.Anchor);
        // The text names an object, but the field is a Part, so the reference goes to the
        // component on that object.
        Assert.Same(made.Transform.Find("Header")!.Object.Get<Part>(), made.Other);
        Assert.Same(made.Other, made.Steps[0].Target);
        Assert.Equal(("Hey", 2), (Assert.IsType<LoudStep>(made.Steps[1]).Cry, made.Steps[1].After));
        Assert.Equal(2, made.Rise!.Evaluate(1));
        Assert.False(made.Transform.Find("Footer")!.Object.IsActive);
        // The text says nothing of a rect for Title; it gets one below a top that has one.
        Assert.IsType<UiRect>(made.Transform.Find("Header/Title"));

        // Instances share nothing that one of them could change for the others.
        made.Steps[0].After = 99;
        made.Words.Clear();
        var other = template.Instantiate<Part>();
        // The first instance now has 99 and no words, the second still what the text says.
        Assert.Equal((1, 3), (other.Steps[0].After, other.Words.Count));
        Assert.NotSame(made.Other, other.Other);
    }

    [Fact]
    public void A_template_builds_on_another_and_says_only_what_differs()
    {
        // A child written plainly changes the one that Frame has; with a + it is new. What is not
        // mentioned stays as in Frame.
        using var content = new ContentFolder(("ui/Frame.template", Frame), ("Reward.template", """
            /Reward from ui/Frame
                Part Text = Reward, Row = ui/Frame
                /Header/Title
                    Part Text = title
                + /Badge from ui/Frame
                    Part Text = badge
            """));
        var reward = Assets.LoadNow<Template>("Reward").Result!.Instantiate<Part>();
        Assert.Equal(("Reward", "Reward", Mood.Angry), (reward.Object.Name, reward.Text, reward.Mood));
        // Anchor was set in Frame, yet it leads to the Title of this object, which got its Part
        // only here.
        Assert.Equal("title", reward.Anchor!.Object.Get<Part>()!.Text);
        Assert.Equal("badge", reward.Transform.Find("Badge")!.Object.Get<Part>()!.Text);
        // Row holds the template, not an object; it makes one only when asked.
        Assert.Equal("Frame", reward.Row!.Instantiate().Name);
    }

    [Fact]
    public void Events_are_bound_to_methods_above_and_copies_have_their_own()
    {
        // Dialog stands on the top object and the senders are below it; the binding looks for it
        // upwards.
        using var content = new ContentFolder(("Quit.template", """
            /Quit
                UiRect Margin = 10 20 30 40
                Dialog
                /No
                    Button Clicked = Dialog.OnQuit
                /Volume
                    Slider Changed = Dialog.OnVolume
                /Mute
                    Slider Changed = Dialog.OnQuit
                /Sparks
                    ParticleSystem Rate = 5, StartSize = { Mode = TwoConstants, Min = 1, Max = 3 }, StartColor = [0 Red, 1 #FF000000]
                        Bursts = [{ Time = 1, Min = 3, Max = 4 }]
            """));
        var template = Assets.LoadNow<Template>("Quit").Result!;
        var first = template.Instantiate<Dialog>();
        // Copied before anything is clicked. All that follows happens on the copy, so a binding
        // still tied to the first dialog would show there.
        var second = first.Object.Copy().Get<Dialog>()!;
        second.Transform.Find("No")!.Object.Get<Button>()!.Click();
        // OnQuit takes nothing although the slider tells a number; that is allowed, and makes the
        // second quit.
        second.Transform.Find("Mute")!.Object.Get<Slider>()!.Value = 0.5f;
        second.Transform.Find("Volume")!.Object.Get<Slider>()!.Value = 0.25f;
        Assert.Equal((0, 0), (first.Quits, first.Volume));
        Assert.Equal((2, 0.25f), (second.Quits, second.Volume));

        var sparks = second.Object.GetInChildren<ParticleSystem>()!;
        Assert.Equal((5, 3, 4), (sparks.Rate.Evaluate(0), sparks.StartSize.Evaluate(0), sparks.Bursts[0].Max));
        // The last two numbers of Margin, 30 and 40, count inwards from the far corner and so turn
        // negative.
        Assert.Equal(new Vector2(-30, -40), second.Rect.OffsetMax);
    }

    /// <summary>
    /// Each row has a text and what must follow the path in the message, starting with the line. An
    /// empty fault means that the text has to load.
    /// </summary>
    [Theory]
    [InlineData("/A\n  Dialog\n  Button Clicked = Dialog.OnQit", ":3: Dialog has no method \"OnQit\"; did you mean \"OnQuit\"?")]
    [InlineData("/A\n  Dialog\n  Button Clicked = Dialog.OnVolume", ":3: Dialog.OnVolume does not take what Clicked tells.")]
    [InlineData("/A\n  Button Clicked = Dialog.OnQuit", ":2: there is no Dialog on A or above.")]
    [InlineData("/A\n  Prt Text = x", ":2: there is no Component \"Prt\"; did you mean \"Part\"?")]
    [InlineData("/A\n  Part Txt = x", ":2: Part has no field \"Txt\"; did you mean \"Text\"?")]
    [InlineData("/A\n  Part\n    Most = many", ":3: Most is \"many\"; expected a whole number.")]
    [InlineData("/A\n  Part Mood = Angri", ":2: Mood is \"Angri\"; expected one of Calm, Angry.")]
    [InlineData("/A\n  Part Tint = reddish", ":2: Tint is \"reddish\"; expected a colour such as #FF8800 or White.")]
    [InlineData("/A\n  Part Anchor = Hedaer\n  /Header", ":2: A has no object \"Hedaer\"; did you mean \"Header\"?")]
    [InlineData("/A\n  Part Other = Header\n  /Header", ":2: Header has no Part, only Transform.")]
    [InlineData("/A from ui/Frane", ":1: A builds on \"ui/Frane\", which failed: No asset is called \"ui/Frane\"; did you mean \"ui/Frame\"?")]
    [InlineData("/A from ui/Frame\n  /Heder", ":2: A has no object \"Heder\"; did you mean \"Header\"? A new object is written \"+ /Heder\".")]
    [InlineData("/A\n  Part Text = \"x", ":2: a text has no quote at its end.")]
    [InlineData("/A\n  Part\n    Text = x\n   Most = 3", ":4: \"Most = 3\" is indented by 3 blanks; its neighbour on line 3 by 4.")]
    [InlineData("/A\n  Part Text = x Most = 3, Mood = Calm", "")]      // one text: "x Most = 3"
    [InlineData("/A\n/B", ": a template has one object at the top, not 2.")]
    public void A_fault_is_named_with_its_line_and_what_was_expected(string text, string fault)
    {
        using var content = new ContentFolder(("ui/Frame.template", Frame), ("Bad.template", text));
        var handle = Assets.LoadNow<Template>("Bad");
        if (fault.Length == 0) Assert.True(handle.Succeeded);
        else Assert.Equal("content/Bad.template" + fault, handle.Error!.Message);
    }

    /// <summary>
    /// Gathered from the engine's assembly, so a new component is tested without being listed here.
    /// Abstract classes and those without a public constructor that takes nothing are left out.
    /// </summary>
    public static TheoryData<Type> ComponentClasses =>
        [.. typeof(Component).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && type.GetConstructor([]) is not null)];

    /// Setters run on sleeping objects, before the component was ever created.
    [Theory, MemberData(nameof(ComponentClasses))]
    public void Every_component_of_the_engine_can_be_authored_and_copied(Type type)
    {
        var faults = new List<string>();
        // Exceptions that reach the console rather than the test are caught here, with their
        // stack.
        void Note(string text, string stack, ConsoleKind kind) { if (kind == ConsoleKind.Exception) faults.Add(text + stack); }
        EngineConsole.Written += Note;
        using var content = new ContentFolder(("A.template", $"/A\n  UiRect SizeDelta = 100 50\n  {type.Name} Enabled = false"));
        var handle = Assets.LoadNow<Template>("A");
        var made = handle.Result?.Instantiate().Copy();
        content.Host.Step(0.1f);
        // The event is static and would hold on to the list beyond this test.
        EngineConsole.Written -= Note;
        Nothing.IsWrong(faults);
        Assert.Contains(made!.Components, component => component.GetType() == type);
    }

    [Fact]
    public void A_copy_of_a_live_object_takes_its_authored_state_and_not_its_life()
    {
        using var content = new ContentFolder(("ui/Frame.template", Frame));
        // Made below a parent, to show that a copy comes to stand beside its model.
        var row = Assets.LoadNow<Template>("ui/Frame").Result!.Instantiate<Part>(new SceneObject("list", isRect: true).Transform);
        (row.Text, row.Hits, row.Clicked) = ("changed", 7, () => { });
        row.Rect.AnchoredPosition = new Vector2(0, -40);
        var copy = row.Object.Copy().Get<Part>()!;
        // Text was changed by code, not by the template, and is copied as it is now. Hits is not
        // authored and starts at 0.
        Assert.Equal(("changed", 0), (copy.Text, copy.Hits));
        // A handler set by code is not copied, unlike one bound in the text.
        Assert.Null(copy.Clicked);
        Assert.Same(row.Transform.Parent, copy.Transform.Parent);
        Assert.Equal(new Vector2(0, -40), copy.Rect.AnchoredPosition);
        // A reference into the copied tree leads to the copy's own Title, not to that of the
        // model.
        Assert.Same(copy.Transform.Find("Header/Title"), copy.Anchor);
    }
}
