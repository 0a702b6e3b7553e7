/*
 * Checks when the hooks of components run and what becomes of objects that are moved, switched off
 * or destroyed in the middle of a frame. Noter writes each of its hooks into one static list and
 * can run an action from within a chosen hook. Add makes an object with such a noter, and Step
 * empties the list, runs one frame and returns it. Most tests then compare that list with the
 * expected order, so the order in which objects are added matters.
 */
using Engine;

public class FrameOrderTests
{
    /// Notes every hook, and does something in one of them.
    public class Noter : Component
    {
        /// <summary>
        /// Shared by all noters and by the tests, hence emptied for each new test by the
        /// constructor.
        /// </summary>
        public static readonly List<string> Calls = [];

        public string Id = "";
        /// <summary>
        /// The name of the hook, as Note gets it, in which Act runs; when empty, Act never runs.
        /// </summary>
        public string ActsOn = "";
        [NotAuthored] public Action<Noter> Act = _ => { };

        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnFirstFrame() => Note("first");
        protected override void FixedUpdate() => Note("fixed");
        protected override void Update() => Note("update");
        protected override void LateUpdate() => Note("late");
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");

        private void Note(string hook)
        {
            // Noted before acting, so a hook that throws or destroys its object is in the list all
            // the same.
            Calls.Add(Id + " " + hook);
            if (ActsOn == hook) Act(this);
        }
    }

    /// <summary>
    /// Updates before every plain Noter, wherever it is in the tree.
    /// </summary>
    [UpdateOrder(-1)]
    private sealed class EarlyNoter : Noter;

    private readonly Host _host = new();

    public FrameOrderTests() => Noter.Calls.Clear();

    /// <summary>
    /// The values are set inside Add because OnCreated may run during that call and already needs
    /// the Id.
    /// </summary>
    private static Noter Add(string id, Transform? parent = null, string on = "", Action<Noter>? act = null) =>
        new SceneObject(id, parent).Add<Noter>(noter => (noter.Id, noter.ActsOn, noter.Act) = (id, on, act ?? noter.Act));

    private List<string> Step(float step = 0.01f)
    {
        Noter.Calls.Clear();
        _host.Step(step);
        // This is the live list, not a copy; the next Step empties it, so a result needed for
        // longer must be copied.
        return Noter.Calls;
    }

    [Fact]
    public void Hooks_run_in_the_order_of_a_frame_and_parents_before_children()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform);
        child.Add<Noter>(n => n.Id = "child");
        parent.Add<Noter>(n => n.Id = "parent");
        child.Add<EarlyNoter>(n => n.Id = "early");
        Assert.Equal(["child created", "child enabled", "parent created", "parent enabled", "early created", "early enabled"], Noter.Calls);
        // Creation and first frame follow the order of adding. Updates go by update order first
        // and then by depth, so the parent comes before the child that was added earlier.
        Assert.Equal(["child first", "parent first", "early first", "early update", "parent update", "child update", "early late", "parent late",
            "child late"], Step());
        // Fixed updates are missing in the first step of 0.01 and come due in the second.
        Assert.Equal(["early fixed", "parent fixed", "child fixed"], Step().Where(call => call.EndsWith("fixed")));

        parent.Destroy();
        Assert.False(child.Exists());
        Assert.Equal(["parent disabled", "parent destroyed", "child disabled", "child destroyed", "early disabled", "early destroyed"], Step());
    }

    [Theory]
    [InlineData("update", "new created, new enabled, | new first, old update, new update, old late, new late")]
    [InlineData("first", "new created, new enabled, new first, old update, new update, old late, new late |")]
    public void Nothing_is_updated_before_its_first_frame_hook(string makes, string calls)
    {
        bool made = false;
        // The flag lets only one be made, as the update hook comes again in each frame.
        var old = Add("old", null, makes, me => { if (!made) Add("new", me.Transform); made = true; });
        var expected = calls.Split('|').Select(frame => frame.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)).ToArray();
        var first = Step().ToList();
        // In the update case the old noter's late hook also falls into this frame, so only the new
        // one's calls are compared.
        Assert.Equal(expected[0], first.SkipWhile(call => call != "new created").Where(call => makes == "first" || call.StartsWith("new")));
        if (expected[1].Length > 0) Assert.Equal(expected[1], Step().Where(call => !call.EndsWith("fixed")));
    }

    [Fact]
    public void A_moved_object_is_updated_after_its_new_parent_and_once_a_frame()
    {
        var mover = Add("mover");
        var deep = Add("deep", Add("middle", Add("top").Transform).Transform);
        Step();
        mover.Transform.SetParent(deep.Transform);
        // The mover was made first and would be updated first if its new depth did not count.
        Assert.Equal(["top update", "middle update", "deep update", "mover update"], Step().Where(call => call.EndsWith("update")));

        // A group of updates that appears before the running one does not run that one again.
        var flat = Add("flat", null, "update", me => me.Object.Add<EarlyNoter>(early => early.Id = "early"));
        Step();
        Assert.Single(Step(), call => call == "flat update");
    }

    [Fact]
    public void Who_goes_deeper_in_its_own_update_is_not_updated_twice()
    {
        var below = Add("below");
        // The mover goes from the top to one level deeper, a level whose turn is still to come in
        // this frame.
        Add("mover", null, "update", me => me.Transform.SetParent(below.Transform));
        Step();
        Assert.Single(Noter.Calls, call => call == "mover update");
        Assert.Equal(["below update", "mover update"], Step().Where(call => call.EndsWith("update")));
    }

    [Fact]
    public void Activity_decides_when_hooks_run()
    {
        var root = new SceneObject("root", active: false);
        var inner = Add("inner", root.Transform);
        // Under an inactive root nothing is even created; that is made up for when the root
        // becomes active.
        Assert.Empty(Noter.Calls);
        root.ActiveSelf = true;
        Assert.Equal(["inner created", "inner enabled"], Noter.Calls);
        Assert.Equal(["inner first", "inner update", "inner late"], Step());

        Noter.Calls.Clear();
        inner.Object.ActiveSelf = false;
        root.ActiveSelf = false;
        root.ActiveSelf = true;
        // Switching the root off and on adds nothing, since the inner object is itself switched
        // off.
        Assert.Equal(["inner disabled"], Noter.Calls);
        inner.Object.ActiveSelf = true;
        // The first-frame hook has already run and does not come again when the object is switched
        // back on.
        Assert.DoesNotContain("inner first", Step());

        Noter.Calls.Clear();
        Add("shy", null, "created", me => me.Enabled = false);
        // Disabled while being created, it gets neither the enabled hook nor any frame.
        Assert.Equal(["shy created"], Noter.Calls);
        Assert.DoesNotContain(Step(), call => call.StartsWith("shy"));
    }

    [Theory]
    [InlineData("goes")]
    [InlineData("moves to the end")]
    [InlineData("loses its component")]
    public void Who_leaves_his_place_while_all_wake_keeps_nobody_asleep(string how)
    {
        var root = new SceneObject("root", active: false);
        Add("first", root.Transform, "created", me =>
        {
            // Each way changes the list of children or components while the root's activation is
            // walking over it.
            if (how == "goes") me.Object.Destroy();
            else if (how == "loses its component") me.Destroy();
            else me.Transform.SiblingIndex = 9;
        });
        // Sits on the same object as the first noter, so it is lost only when that whole object
        // goes.
        root.Transform.Children[0].Object.Add<Noter>(n => n.Id = "beside");
        Add("second", root.Transform);
        root.ActiveSelf = true;
        Assert.Contains("second created", Noter.Calls);
        Assert.Equal(how != "goes", Noter.Calls.Contains("beside created"));
        // Moved to the end, the first one could be met a second time, but it must not be created
        // again.
        Assert.Single(Noter.Calls, call => call == "first created");
    }

    [Fact]
    public void Destroyed_objects_are_gone_at_once_and_hear_of_it_at_the_end_of_the_frame()
    {
        var victim = Add("victim");
        var child = Add("child", victim.Transform);
        Add("killer", null, "update", _ => victim.Object.Destroy());
        Step();
        // The filter also lets through created and enabled, which came earlier; the last four are
        // those from the end of the frame.
        Assert.Equal(["victim disabled", "victim destroyed", "child disabled", "child destroyed"],
            Noter.Calls.Where(call => call.Contains("d") && call.EndsWith("ed")).TakeLast(4));
        Assert.False(victim.Exists());
        Assert.False(child.Transform.Exists());
        // The fields of a destroyed component can still be read.
        Assert.Equal("victim", victim.Id);
        Assert.Equal(["killer update"], Step().Where(call => call.EndsWith("update")));

        // Nobody finds them any more, and they can't be saved.
        var gone = Add("gone");
        Step();
        gone.Object.Destroy();
        // No step has run since the destruction, so the search has to leave it out already.
        Assert.Equal(0, _host.Running<Noter>().Count(noter => noter.Id == "gone"));
        gone.Transform.SetParent(_host.Scenes.FindFirst<Noter>()!.Transform);
        Assert.DoesNotContain(gone.Transform, _host.Scenes.FindFirst<Noter>()!.Transform.Children);

        // What joins a dead tree dies with it.
        var late = new SceneObject("dead");
        late.Destroy();
        var orphan = Add("orphan", late.Transform);
        Step();
        Assert.False(orphan.Exists());
    }

    [Fact]
    public void Time_may_stand_still_and_stalls_are_cut()
    {
        var noter = Add("still");
        Step();
        Clock.Scale = 0;
        // With a scale of 0 updates go on, but no fixed update comes due.
        Assert.Equal(["still update", "still late"], Step());
        Assert.Equal((0, 0.01f), (Clock.Delta, Clock.UnscaledDelta));
        Clock.Scale = 2;
        Step(10);
        // A step of 10 is cut to 0.5 seconds, and the scale of 2 makes a delta of 1 from it.
        Assert.Equal((1, 0.5f), (Clock.Delta, Clock.UnscaledDelta));
        // 0.01, 0.01 and 0.5 without the scale; the time that stood still counts as well.
        Assert.Equal(0.52f, Clock.SinceSceneLoad, 1e-4f);

        Exception? error = null;
        // The clock refuses other threads. The exception is caught over there and checked here
        // after Join, since an unhandled one in a thread would end the test run.
        var thread = new Thread(() => error = Record.Exception(() => Clock.Frame));
        thread.Start();
        thread.Join();
        Assert.IsType<InvalidOperationException>(error);
    }

    [Fact]
    public void An_error_in_a_hook_ends_only_that_hook()
    {
        Add("bad", null, "update", _ => throw new InvalidOperationException("on purpose"));
        Add("good");
        // The failing noter still gets its late hook in the same frame.
        Assert.Equal(["bad update", "good update", "bad late", "good late"], Step().TakeLast(4));
    }

    [Fact]
    public void Searches_go_in_the_order_of_the_tree_and_of_the_scenes()
    {
        var other = _host.Scenes.Create("other");
        var second = new SceneObject("b", scene: other).Add<Noter>();
        var first = Add("a");
        var inner = Add("inner", first.Transform);
        var off = Add("off", first.Transform);
        off.Object.ActiveSelf = false;

        // The noter in the other scene was made first but comes last, as its scene is the later
        // one. The inactive one is left out.
        Assert.Equal([first, inner, second], _host.Scenes.FindAll<Noter>());
        Assert.Equal([first, inner, off], first.Object.GetAllInChildren<Noter>(inactiveToo: true));
        Assert.Same(inner, inner.Object.GetInParents<Noter>());
        // Compared without regard to order, unlike the searches above.
        Assert.Equivalent(new[] { first, inner, second }, _host.Running<Noter>());
        foreach (var noter in _host.Running<Noter>()) noter.Enabled = false;      // while walking over them
        Assert.Equal(0, _host.Running<Noter>().Count);
    }
}
