using Engine;

namespace Bench;

/// A fight under a camera that shakes as hard as battles do, against the same fight under a camera at rest: both should cost the same.
public sealed class BattleShaking : Benchmark
{
    private bool _shakes = true;

    public override string What => "a battle, camera shaking or at rest";
    public override Action<bool> SwitchToCompared => compared => _shakes = !compared;

    public override void Open(Host host)
    {
        FigureScene.Open(host, 13, "");
        var eye = host.Running<Camera>()[0].Transform;
        var (place, turn) = (eye.LocalPosition, eye.LocalRotation);
        host.At(FramePhase.AfterUpdate, () =>
        {
            float time = _shakes ? (float)host.Clock.Time * 60 : 0;
            eye.LocalPosition = _shakes ? place + new Vector3(50 * MathF.Sin(time), 35 * MathF.Cos(time * 0.7f), 0) : place;
            eye.LocalRotation = turn * Quaternion.AngleAxis(4 * MathF.Sin(time * 0.9f), Vector3.Forward);
        });
    }
}
