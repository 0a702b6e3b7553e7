/*
 * Builds a tree of resting and working objects and checks that stepping it leaves no garbage.
 * Garbage.Of runs all its steps once before it measures, so first frames and the start of the
 * routines do not count.
 */
using System.Collections;
using Engine;

public class SteadyFrameTests
{
    private sealed class Idle : Component;

    private sealed class Busy : Component
    {
        protected override void Update() => Transform.LocalPosition += new Vector3(1, 0, 0);
        protected override void OnFirstFrame() => StartRoutine(Steps());
        private static IEnumerator Steps() { while (true) yield return null; }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing_and_idle_objects_cost_nothing()
    {
        using var host = new Host();
        for (int i = 0; i < 1000; i++) new SceneObject("idle", isRect: i % 2 == 0).Add<Idle>();
        for (int i = 0; i < 50; i++) new SceneObject("busy").Add<Busy>();
        int seen = 0;
        Assert.Equal(0, Garbage.Of(Step, times: 100));
        Assert.Equal((50, 50), (seen, host.Running<Busy>().Count));

        void Step()
        {
            host.Step(0.01f);
            seen = 0;
            // The loop over the running components is measured too; seen shows that it really met
            // all 50.
            foreach (var busy in host.Running<Busy>()) seen += busy.IsRunning ? 1 : 0;
        }
    }
}
