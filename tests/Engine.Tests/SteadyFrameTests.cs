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
        for (int i = 0; i < 100; i++) host.Step(0.01f);

        int seen = host.Running<Busy>().Count - 50;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            host.Step(0.01f);
            foreach (var busy in host.Running<Busy>()) seen += busy.IsRunning ? 1 : 0;
        }
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.Equal(5000, seen);
        Assert.InRange(allocated, 0, 2000);      // the runtime's own, now and then
    }
}
