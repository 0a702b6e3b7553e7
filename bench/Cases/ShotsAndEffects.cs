/*
 * Times flying shots and recurring effects without a battle behind them. Open sets up the camera,
 * the pools and the shots, then registers Step. Step waits for the pools, moves each shot along
 * its own curve, gives some of them a trail and restarts effects that have ended. _effects is
 * updated last, after the frame's new effects have been triggered.
 */
using Engine;
using Game.Battle;
using Game.Client;
using Game.Floor;

namespace Bench;

/// What flies, burns and splinters in a full fight: forty shots, a third of them with trails, and a dozen effects that begin anew when they end.
public class ShotsAndEffects : Benchmark
{
    private const int Shots = 40, Effects = 12;

    private static readonly string[] Bursts = ["effects/hit", "effects/fire", "effects/slam", "effects/heal"],
        Pictures = ["arrow", "fire_bolt", "ice_arrow", "cog"];

    private readonly List<(SceneObject Object, float Phase)> _shots = [];
    private readonly RootVfx?[] _running = new RootVfx?[Effects];
    private EffectPool _effects = null!;
    private PoolManager _pools = null!;

    public override string What => $"{Shots} shots, {Effects} effects";

    public override void Open(Host host)
    {
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.IsPerspective, c.FieldOfView, c.Near, c.Far) = (true, 15, 1000, 12000));
        camera.Transform.Rotation = Quaternion.Euler(BattleView.CameraAngle, 0, 0);
        // Stepping back 5200 along the view direction puts (450, 780, 0) in the middle of the
        // picture, whatever the camera's angle.
        camera.Transform.Position = new Vector3(450, 780, 0) - camera.Transform.Forward * 5200;

        _pools = Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate<PoolManager>();
        foreach (var name in Bursts.Append("effects/trails/embers")) _pools.RequestPreload(name, null, 14);
        _effects = new EffectPool(null);
        for (int i = 0; i < Shots; i++)
        {
            var shot = Projectiles.CreateProjectileSprite(new SceneObject("Shots").Transform);
            shot.Get<SpriteRenderer>()!.Sprite = Assets.LoadNow<Sprite>("ProjectileAtlas/" + Pictures[i % Pictures.Length]).Result;
            shot.ActiveSelf = true;
            _shots.Add((shot, i * 0.7f));
        }
        host.At(FramePhase.AfterUpdate, Step);
    }

    private void Step()
    {
        // Nothing moves or starts before the preloading is done, so frames until then say little
        // about the cost.
        if (!_pools.IsPreloadingDone()) return;
        foreach (var (shot, phase) in _shots)
        {
            // The phase decides which shots get a trail: shot 0 (0) and shot 3 (2.1 % 2 ≈ 0.1) do,
            // shot 1 (0.7) and shot 2 (1.4) don't. The check for children keeps a shot from
            // getting a second trail while it has one.
            if (shot.Transform.Children.Count == 0 && phase % 2 < 0.7f)
                _effects.TriggerEffect("effects/trails/embers", shot.Transform, Vector3.Zero, Vector3.Zero, -1, EffectPool.TrackingCategory.Projectiles);
            var (sin, cos) = MathF.SinCos((float)Clock.Time * 2 + phase);
            shot.Transform.LocalPosition = new Vector3(450 + cos * 380, 780 + sin * 500 * MathF.Cos(phase), -50);
        }
        // An empty slot and a finished effect are treated alike. The slots form 4 columns and 3
        // rows: effect 5 appears at x = 150 + 200 and y = 400 + 300.
        for (int i = 0; i < Effects; i++)
            if (_running[i] is not { } running || !running.IsPlaying())
                _running[i] = _effects.TriggerEffect(Bursts[i % Bursts.Length], new Vector3(150 + i % 4 * 200, 400 + i / 4 * 300, 0), -1,
                    EffectPool.TrackingCategory.None);
        _effects.Update();
    }
}
