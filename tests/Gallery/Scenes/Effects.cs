/*
 * Sets up four particle systems and a trail, with the looks written out as settings in Open. Three
 * of the systems run by themselves; the fourth stays quiet until BurstOnClick moves it to a press
 * and plays it. Comet moves the disc that carries the trail. Visit lets everything run for a
 * while, then checks colours at fixed places and follows one burst to its end.
 */
using Engine;

namespace Gallery;

/// A fire, a fountain, rings, and a comet with its tail. Every click bursts.
public sealed class Effects : IGalleryScene
{
    private static readonly Color Night = new(0.07f, 0.06f, 0.14f), Fire = new(1, 0.45f, 0.10f);

    private ParticleSystem _burst = null!;
    private TrailRenderer _tail = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Night);
        var (glow, arrow) = (Art.Glow(), Art.Arrow(32));

        // About 80 flames live at once: 80 a second, each for one second on average. They shrink
        // to a tenth as they rise.
        Effect(200, 250, fire =>
        {
            fire.Sprites = [glow];
            fire.Blend = Blend.Add;
            fire.Shape = new ParticleShape { Kind = ParticleShapeKind.Cone, Radius = 40, Angle = 5 };
            (fire.Rate, fire.Life) = (80, ParticleValue.Between(0.7f, 1.3f));
            (fire.StartSpeed, fire.StartSize) = (ParticleValue.Between(120, 260), ParticleValue.Between(70, 130));
            fire.SizeOverLife = ParticleValue.Along(Curve.Linear(0, 1, 1, 0.1f));
            fire.ColorOverLife = new ColorGradient((0, new Color(1, 0.8f, 0.35f, 0.6f)), (0.5f, Fire.WithAlpha(0.5f)), (1, new Color(0.6f, 0.05f, 0, 0)));
        });
        // A drop that leaves straight up at 560 slows by 700 a second and is back at its starting
        // height after 1.6 seconds, just as its life ends.
        Effect(560, 250, fountain =>
        {
            fountain.Sprites = [glow];
            fountain.Shape = new ParticleShape { Kind = ParticleShapeKind.Cone, Radius = 2, Angle = 14 };
            (fountain.Rate, fountain.Life, fountain.StartSpeed, fountain.StartSize) = (150, 1.6f, ParticleValue.Between(500, 620), 16);
            fountain.Gravity = Vector3.Down * 700;
            fountain.Stretch = 0.03f;
            fountain.StartColor = new ColorGradient((0, new Color(0.35f, 0.75f, 1)), (1, Color.White));
        });
        // An arrow drifts outwards by 90 units in its 1.5 seconds while turning by 270 degrees. It
        // fades in during the first fifth and out over the rest.
        Effect(200, 900, wheel =>
        {
            wheel.Sprites = [arrow];
            wheel.Shape = new ParticleShape { Kind = ParticleShapeKind.Ring, Radius = 60 };
            (wheel.Rate, wheel.Life, wheel.StartSpeed, wheel.StartSize) = (20, 1.5f, 60, 32);
            wheel.StartTurn = ParticleValue.Between(0, 360);
            wheel.Spin = 180;
            wheel.ColorOverLife = new ColorGradient((0, Color.Green.WithAlpha(0)), (0.2f, Color.Green), (1, Color.Yellow.WithAlpha(0)));
        });

        var comet = Art.Disc(48).Show(560, 900);
        comet.Object.Add<Comet>();
        // The order of -1 puts the tail behind the disc. In its 0.7 seconds the comet covers 2.8
        // radians, so the tail spans a little less than half the round.
        _tail = comet.Object.Add<TrailRenderer>(tail =>
        {
            (tail.Seconds, tail.Width, tail.Order) = (0.7f, 44, -1);
            tail.ColorAlong = new ColorGradient((0, Color.White), (0.3f, new Color(0.5f, 0.7f, 1)), (1, new Color(0.3f, 0.2f, 1, 0)));
        });

        // With a rate of 0 and no loop, the only particles are the 60 thrown at the start of each
        // play. The position given here does not matter, as a click sets it first.
        _burst = Effect(0, 0, burst =>
        {
            burst.Sprites = [glow];
            burst.Blend = Blend.Add;
            (burst.Loops, burst.Duration, burst.Rate, burst.PlaysWhenActivated) = (false, 0.5f, 0, false);
            burst.Bursts = [new ParticleBurst(0, 60)];
            burst.Shape = new ParticleShape { Kind = ParticleShapeKind.Circle, Radius = 10 };
            (burst.StartSpeed, burst.Drag, burst.Life) = (ParticleValue.Between(200, 700), 3, ParticleValue.Between(0.4f, 0.9f));
            burst.StartSize = ParticleValue.Between(16, 50);
            burst.ColorOverLife = new ColorGradient((0, Color.White), (0.3f, Color.Yellow), (1, Fire.WithAlpha(0)));
        });
        _burst.Object.Add<BurstOnClick>();
    }

    private static ParticleSystem Effect(float x, float y, Action<ParticleSystem> set)
    {
        // The settings are made inside Build's callback, so the system is already configured when
        // Build returns; the position follows afterwards.
        var made = SceneObject.Build("Effect", null, thing => set(thing.Add<ParticleSystem>()));
        made.Transform.Position = new Vector3(x, y, 0);
        return made.Get<ParticleSystem>()!;
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(60);
        var picture = visitor.Look();
        visitor.Expect(picture.At(200, 300) is { R: > 150 } flame && flame.R > flame.B, "the fire burns red");
        visitor.Expect(picture.Colors(new Rect(500, 260, 120, 200)) > 100, "the fountain runs");
        visitor.Expect(_tail.Count > 10, "the comet has a tail");

        // This shows that the spot is empty beforehand, so what covers it after the click can only
        // come from the burst.
        visitor.Expect(picture.Share(new Rect(300, 500, 160, 160), Night) > 0.98f, "the middle is empty");
        visitor.Click(new Vector2(384, 580));
        visitor.Wait(5);
        visitor.Expect(visitor.Look().Share(new Rect(300, 500, 160, 160), Night) < 0.6f, "a click bursts");
        visitor.Until(() => !_burst.IsPlaying, "the burst ends");
    }

    private sealed class Comet : Component
    {
        protected override void Update()
        {
            // An ellipse around (560, 900), 130 wide and 90 high to each side of the middle, with
            // one round in about 1.57 seconds.
            var (sin, cos) = MathF.SinCos((float)Clock.Time * 4);
            Transform.Position = new Vector3(560 + cos * 130, 900 + sin * 90, 0);
        }
    }

    private sealed class BurstOnClick : Component
    {
        protected override void Update()
        {
            if (Host.Input.Pointers is not [{ Phase: PointerPhase.Pressed } pointer, ..]) return;
            Transform.Position = pointer.Position / Host.Screen.Scale;
            var effect = Get<ParticleSystem>()!;
            // Clearing first lets a click restart the burst while an earlier one is still running.
            effect.Stop(clear: true);
            effect.Play();
        }
    }
}
