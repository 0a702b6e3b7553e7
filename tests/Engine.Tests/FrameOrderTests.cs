using System.Collections;
using Engine;

public class FrameOrderTests
{
    private static readonly List<string> Calls = [];

    private sealed class Noter : Component
    {
        public string Id = "";
        protected override void OnCreated() => Calls.Add(Id + " created");
        protected override void OnEnabled() => Calls.Add(Id + " enabled");
        protected override void OnFirstFrame() => Calls.Add(Id + " first");
        protected override void Update() => Calls.Add(Id + " update");
        protected override void LateUpdate() => Calls.Add(Id + " late");
        protected override void OnDisabled() => Calls.Add(Id + " disabled");
        protected override void OnDestroyed() => Calls.Add(Id + " destroyed");
    }

    [Fact]
    public void Hooks_run_in_the_order_of_a_frame_and_parents_before_children()
    {
        Calls.Clear();
        using var host = new Host();
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform);
        child.Add<Noter>(n => n.Id = "child");
        parent.Add<Noter>(n => n.Id = "parent");
        Assert.Equal(["child created", "child enabled", "parent created", "parent enabled"], Calls);

        Calls.Clear();
        host.Step(0.1f);
        Assert.Equal(["child first", "parent first", "parent update", "child update", "parent late", "child late"], Calls);

        Calls.Clear();
        parent.Destroy();
        Assert.False(child.Exists());
        Assert.Empty(Calls);
        host.Step(0.1f);
        Assert.Equal(["parent disabled", "parent destroyed", "child disabled", "child destroyed"], Calls);
    }

    [Fact]
    public void A_nested_routine_hands_back_in_the_same_frame()
    {
        using var host = new Host();
        var owner = new SceneObject("owner").Add<Noter>();
        var steps = new List<string>();
        owner.StartRoutine(Outer());
        Assert.Equal(["outer", "inner"], steps);
        host.Step(0.1f);
        Assert.Equal(["outer", "inner", "inner end", "outer end"], steps);

        IEnumerator Outer() { steps.Add("outer"); yield return Inner(); steps.Add("outer end"); }
        IEnumerator Inner() { steps.Add("inner"); yield return null; steps.Add("inner end"); }
    }
}
