/*
 * Starts new particles each frame, after the living ones have moved. `EmitOver` waits out the
 * delay, adds up what rate, distance and bursts demand, and moves the effect's time on until it
 * loops or ends. `StartOwed` spreads the steady ones over the frame, and `Start` places each one
 * and appends it to `_particles`.
 */
namespace Engine;

public sealed partial class ParticleSystem
{
    private float _owed;            // particles that are due, with the fraction that is not yet
    private Vector3 _before;        // where the object was in the last frame

    protected internal override void LateUpdate()
    {
        float delta = Host.Clock.Delta;
        // Moving comes first because `Start` already advances new particles by their share of the
        // frame.
        if (Count > 0) Move(delta);
        if (IsEmitting) EmitOver(delta);
    }

    private void EmitOver(float delta)
    {
        var place = Transform.Position;
        // A fresh start forgets the former place, or the jump from there would count as distance
        // travelled.
        if (_isFresh) (_before, _isFresh) = (place, false);
        if (_wait > 0)
        {
            _wait -= delta;
            _before = place;
            if (_wait > 0) return;
            // Only what is left after the delay counts: a wait of 0.04 in a frame of 0.1 leaves
            // 0.06.
            delta = -_wait;
        }

        float from = _time, to = MathF.Min(_time + delta, Duration);
        if (Emits)
        {
            float share = Duration > 0 ? from / Duration : 0;
            // A rate of 10 over 0.25 seconds owes 2.5 particles: 2 start now, and 0.5 stays for
            // later frames.
            _owed += MathF.Max(0, Rate.Evaluate(share, _random.Value)) * (to - from)
                + MathF.Max(0, RateOverDistance.Evaluate(share, _random.Value)) * Vector3.Distance(_before, place);
            StartOwed(delta, place);
            for (int i = 0; i < Bursts.Length; i++)
                for (int round = 0; round < Bursts[i].Times; round++)
                {
                    float at = Bursts[i].Time + round * Bursts[i].Pause;
                    // The frame's end is left to the next frame, so a burst on the border fires
                    // once. At `Duration` there is no next frame in this round, so the end counts.
                    if (at >= from && (at < to || at == to && to == Duration)) Emit(_random.Range(Bursts[i].Min, Bursts[i].Max + 1));
                }
        }
        _before = place;
        _time += delta;
        if (_time < Duration) return;
        if (Loops && Duration > 0) _time %= Duration;
        else IsEmitting = false;
    }

    /// Spread over the frame: along the object's way, and the earlier ones already on theirs.
    private void StartOwed(float delta, Vector3 place)
    {
        int count = Math.Min((int)_owed, MaxParticles);
        // All whole particles are taken off, even those above `MaxParticles`, so no backlog builds
        // up.
        _owed -= (int)_owed;
        var toWorld = Transform.ToWorld;
        for (int i = 0; i < count; i++)
        {
            // With two particles this is 0.25 and 0.75: the share of the frame that each has
            // lived, and how far back along the object's way it starts.
            float left = (i + 0.5f) / count;
            Start(InWorld ? Matrix.Translate((_before - place) * left) * toWorld : toWorld, delta * left);
        }
    }

    private void Start(in Matrix toWorld, float age)
    {
        if (Count >= MaxParticles || !Shape.Pick(_random, out var place, out var way)) return;
        bool isWorldPlace = Shape.Kind == ParticleShapeKind.Surface;
        // A surface answers in world space and the other shapes in the object's, so only a
        // mismatch with `InWorld` needs converting.
        if (InWorld && !isWorldPlace) (place, way) = (toWorld.MultiplyPoint3x4(place), toWorld.MultiplyVector(way).Normalized);
        if (!InWorld && isWorldPlace) (place, way) = (Transform.PointToLocal(place), Transform.VectorToLocal(way).Normalized);

        var color = StartColor.Evaluate(_random.Value);
        if (TakesPaint && Shape.Surface is { } painted && painted.Exists() && painted.Pick(_random, out _, out _, out var paint)) color = paint;

        float time = Duration > 0 ? Maths.Clamp01(_time / Duration) : 0, width = StartSize.Evaluate(time, _random.Value);
        // Without `StartHeight` the height follows the first sprite's proportions: width 2 with a
        // picture of 100 by 50 gives 1.
        var particle = new Particle
        {
            Place = place,
            Speed = way * StartSpeed.Evaluate(time, _random.Value),
            Life = Life.Evaluate(time, _random.Value),
            Width = width,
            Height = StartHeight?.Evaluate(time, _random.Value) ?? (Sprites is [{ Size: var picture }, ..] ? width * picture.Y / picture.X : width),
            Turn = StartTurn.Evaluate(time, _random.Value),
            Color = color,
            Random = _random.Value,
        };
        // One whose life would end within this frame is never added.
        if (particle.Life <= age) return;
        particle.Age = age;
        particle.Place += particle.Speed * age;
        // Doubles up to `MaxParticles`, but starts with 16 at least. The check at the top makes
        // sure that there is still room to grow.
        if (Count == _particles.Length) Array.Resize(ref _particles, Math.Max(16, Math.Min(MaxParticles, Count * 2)));
        _particles[Count++] = particle;
    }
}
