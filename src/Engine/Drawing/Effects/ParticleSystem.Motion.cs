/*
 * Moves the living particles on by one time step and bounds them with a sphere. Both work on the
 * first Count entries of _particles: Move ages and shifts them and packs the survivors to the
 * front, and what lies from Count on is left over.
 */
namespace Engine;

public sealed partial class ParticleSystem
{
    /// The old ones stay in front of the list, so that they stay below the new ones in the picture.
    private void Move(float delta)
    {
        // Decay by a power keeps drag independent of the step: with Drag 1, two steps of 0.5 and
        // one of 1 both keep about 0.37.
        float kept = MathF.Exp(-Drag * delta);
        var fall = Gravity * delta;
        int alive = 0;
        for (int i = 0; i < Count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life) continue;

            float share = particle.Age / particle.Life;
            particle.Speed = (particle.Speed + fall) * kept;
            particle.Place += particle.Speed * (delta * (SpeedOverLife?.Evaluate(share, particle.Random) ?? 1));
            particle.Turn += Spin.Evaluate(share, particle.Random) * delta;
            // alive never exceeds i, so this overwrites only slots already read. If the second of
            // three dies, the third moves to slot 1.
            _particles[alive++] = particle;
        }
        Count = alive;
    }

    public override Sphere Reach
    {
        get
        {
            if (Count == 0) return new Sphere(Transform.Position, 0);
            Vector3 min = _particles[0].Place, max = min;
            float size = 0;
            for (int i = 0; i < Count; i++)
            {
                ref readonly var particle = ref _particles[i];
                (min, max) = (Vector3.Min(min, particle.Place), Vector3.Max(max, particle.Place));
                size = MathF.Max(size, particle.Width + particle.Height + particle.Speed.Length * Stretch);
            }
            float grown = SizeOverLife is null ? 1 : 4, scale = Scale;
            var center = (min + max) / 2;
            return new Sphere(InWorld ? center : Transform.ToWorld.MultiplyPoint3x4(center),
                ((max - min).Length / 2 * (InWorld ? 1 : scale)) + size * grown * scale);
        }
    }

    private float Scale => Transform.ToWorld.MultiplyVector(Vector3.Right).Length;
}
