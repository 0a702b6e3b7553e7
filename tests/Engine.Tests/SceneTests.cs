/*
 * Loads scenes from texts in a ContentFolder and checks which objects stand, which are awake and
 * what was told. A load is not done when the call returns: the host has to be stepped until
 * IsDone, which may also mean that it failed with an Error. Door and Curtain are named in the
 * scene texts and act when they are created.
 */
using Engine;

public class SceneTests
{
    public sealed class Door : Component
    {
        public Door? Other;
        public bool SawOther, WasAwake;
        /// <summary>
        /// Notes whether Other was already set. Left and Right point at each other, so this holds
        /// for both only if all references are set before the first object wakes.
        /// </summary>
        protected override void OnCreated() => (SawOther, WasAwake) = (Other?.Object is not null, true);
    }

    /// Switches all roots off, as the backdrop of a room does until its turn comes.
    public sealed class Curtain : Component
    {
        protected override void OnCreated()
        {
            foreach (var root in Scene.Roots) root.ActiveSelf = false;
        }
    }

    private readonly List<string> _events = [];

    [Fact]
    public void Who_wakes_first_may_keep_the_other_roots_asleep()
    {
        using var content = new ContentFolder(("rooms/hall.scene", "/Curtain\n  Curtain\n/Stage\n  Door"));
        var load = Scenes.Load("rooms/hall");
        Assert.True(content.Host.RunUntil(() => load.IsDone));
        Assert.All(load.Scene!.Roots, static root => Assert.False(root.ActiveSelf));
        // The door stands on the last root. The curtain came first and switched that root off, so
        // the door was never created.
        Assert.False(load.Scene.Roots.Last().Get<Door>()!.WasAwake);
    }

    [Fact]
    public void A_scene_loads_alone_or_beside_others()
    {
        using var content = new ContentFolder(
            ("rooms/hall.scene", "/Left\n  Door Other = /Right\n/Right\n  Door Other = /Left\n/Off\n  Active = false"),
            ("rooms/crypt.scene", "/Crypt"), ("rooms/bad.scene", "/A\n  Dor"));
        var host = content.Host;
        host.Scenes.Loaded += scene => _events.Add("loaded " + scene);
        host.Scenes.Unloaded += scene => _events.Add("unloaded " + scene);
        // Its exception must not stop the load; all that follows depends on that.
        host.Scenes.ActiveChanged += (_, _) => throw new InvalidOperationException("a bad listener");
        var old = new SceneObject("old");
        var kept = new SceneObject("kept");
        host.Scenes.KeepThroughLoads(kept);
        // Lets the clock run to 0.4, so that a time below 0.1 after the load shows that it began
        // anew.
        host.Step(0.4f);

        var hall = Finish(Scenes.Load("rooms/hall"));
        Assert.Equal(["unloaded Start", "loaded hall"], _events);
        Assert.Equal((false, true), (old.Exists(), kept.Exists()));
        Assert.True(Clock.SinceSceneLoad < 0.1f);
        Assert.Equal(["Left", "Right", "Off"], hall.Scene!.Roots.Select(root => root.Name));
        Assert.All(host.Scenes.FindAll<Door>(), door => Assert.True(door.SawOther));

        var crypt = Finish(Scenes.Load("rooms/crypt", SceneMode.Beside));
        Assert.Same(hall.Scene, Scenes.Active);
        Assert.Equal([hall.Scene!, crypt.Scene!], Scenes.All);

        Assert.Contains("content/rooms/bad.scene:2:", Finish(Scenes.Load("rooms/bad")).Error!.Message);
        Assert.Equal(2, Scenes.All.Count);

        // A load can't be called off, but what began for scenes that are gone stays away.
        var (next, late) = (Scenes.Load("rooms/hall"), Scenes.Load("rooms/crypt", SceneMode.Beside));
        Assert.True(host.RunUntil(() => next.IsDone && late.IsDone));
        Assert.Equal([next.Scene!], Scenes.All);

        // Claims that the load takes at least one step, and hands it back so that calls can be
        // chained.
        SceneLoad Finish(SceneLoad load)
        {
            Assert.False(load.IsDone);
            Assert.True(host.RunUntil(() => load.IsDone));
            return load;
        }
    }
}
