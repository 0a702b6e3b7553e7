/*
 * Emits a random number of particles again and again, drawing a new random delay after each burst.
 */
namespace Game.Client;

/// Lets a few particles go now and then.
public sealed class RandomParticleEmitter : Component
{
    [Authored] private float _minDelay = 1, _maxDelay = 10;      // seconds
    [Authored] private int _minEmitted = 1, _maxEmitted = 1;     // both can happen
    [Authored] private ParticleSystem? _particleSystem;
    private double _nextEmitAt;

    protected override void OnFirstFrame()
    {
        // A system set by the author wins; otherwise the one on the same object is used.
        _particleSystem ??= Get<ParticleSystem>();
        SetNextEmitAt();
    }

    protected override void Update()
    {
        if (Clock.Time < _nextEmitAt || !_particleSystem.Exists()) return;
        // The upper bound is exclusive for whole numbers, hence the + 1: limits of 1 and 3 give 1,
        // 2 or 3.
        _particleSystem.Emit(Rng.Range(_minEmitted, _maxEmitted + 1));
        SetNextEmitAt();
    }

    public void SetNextEmitAt() => _nextEmitAt = Clock.Time + Rng.Range(_minDelay, _maxDelay);
}
