/*
 * Counts a delay down once played, then sends one shock to the level scene's camera shake and
 * stops itself.
 */
namespace Game.Client;

/// Shakes the camera, a moment after the effect has begun.
public sealed class HapticShockVfx : ScriptedVfx
{
    [Authored] private Shock.Magnitude _shockMagnitude;
    [Authored] private float _delay;      // seconds

    private float _timer;
    private bool _isWaiting;

    /// <summary>
    /// Counts as playing until the shock is sent, so a root that waits for its children does not
    /// end during the delay.
    /// </summary>
    public override bool IsPlaying() => _isWaiting;

    public override void Play()
    {
        base.Play();
        (_isWaiting, _timer) = (true, _delay);
    }

    public override void Stop()
    {
        base.Stop();
        _isWaiting = false;
    }

    protected override void Update()
    {
        base.Update();
        if (!_isWaiting) return;
        _timer -= Clock.Delta;
        // A delay of 0 still waits for the first update after Play.
        if (_timer > 0) return;
        _clientLevelScene ??= Object.GetInParents<ClientLevelScene>();
        // Without a scene or its shock the shake is dropped, and the effect stops all the same.
        _clientLevelScene?.Shock?.AddShock(_shockMagnitude);
        Stop();
    }
}
