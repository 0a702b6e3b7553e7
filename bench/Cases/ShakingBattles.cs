using Engine;
using Engine.Figures;

namespace Bench;

/// The same fight under a camera at rest and under one that shakes as hard as battles do: both should cost the same.
public sealed class BattleAtRest : Benchmark
{
    public override string What => "a battle, camera at rest";
    public override void Open(Host host) => FigureScene.Open(host, 13, "");
}

public sealed class BattleShaking : Benchmark
{
    public override string What => "a battle, camera shaking";

    public override void Open(Host host)
    {
        FigureScene.Open(host, 13, "");
        var eye = host.Running<Camera>()[0].Transform;
        var (place, turn) = (eye.LocalPosition, eye.LocalRotation);
        host.At(FramePhase.AfterUpdate, () =>
        {
            if (host.Clock.Frame < 20) return;      // as in battles, there was a calm before
            float time = (float)host.Clock.Time * 60;
            eye.LocalPosition = place + new Vector3(50 * MathF.Sin(time), 35 * MathF.Cos(time * 0.7f), 0);
            eye.LocalRotation = turn * Quaternion.AngleAxis(4 * MathF.Sin(time * 0.9f), Vector3.Forward);
        });
    }
}
