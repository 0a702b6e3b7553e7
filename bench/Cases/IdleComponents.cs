using Engine;

namespace Bench;

public sealed class IdleComponents : Benchmark
{
    public override string What => "10,000 idle components";

    public override void Open(Host host)
    {
        for (int i = 0; i < 10_000; i++) new SceneObject("Idle").Add<Idle>();
    }

    private sealed class Idle : Component;
}

/// What a frame costs in any case: the idle components should add nothing to it.
public sealed class EmptyScene : Benchmark
{
    public override string What => "an empty scene";
    public override void Open(Host host) { }
}
