/*
 * Changes how loose parts of figures fall, at two scopes. The first component swaps five settings
 * shared through the host while it is enabled and puts the old ones back afterwards; the second
 * only tells its own figure, on the first frame, whether its parts start asleep.
 */
using Engine.Figures;

namespace Game.Client;

/// While this is on, whatever comes off a figure falls as its scene wants it.
public sealed class OverrideGlobalPhysicsSettings : Component
{
    [Authored] private Vector3 _gravity = new(0, -9.8f, 0);
    [Authored] private float _bounceThreshold = 2, _defaultMaxDepenetrationVelocity = 10, _sleepThreshold = 0.005f, _defaultContactOffset = 0.01f;

    /// <summary>
    /// Holds what was in force at the moment of enabling. Changes that others make in the meantime
    /// are lost when it is put back.
    /// </summary>
    private (Vector3 Gravity, float Bounce, float Rise, float Sleep, float Contact) _before;

    private PhysicsSettings Settings => Host.Part<PhysicsSettings>();

    private (Vector3 Gravity, float Bounce, float Rise, float Sleep, float Contact) Now
    {
        get => (Settings.Gravity, Settings.BounceThreshold, Settings.MaxDepenetrationVelocity, Settings.SleepThreshold, Settings.ContactOffset);
        set => (Settings.Gravity, Settings.BounceThreshold, Settings.MaxDepenetrationVelocity, Settings.SleepThreshold, Settings.ContactOffset) = value;
    }

    /// <summary>
    /// The whole right side is read before anything is assigned, so _before gets the old settings
    /// although Now is overwritten in the same statement.
    /// </summary>
    protected override void OnEnabled() =>
        (_before, Now) = (Now, (_gravity, _bounceThreshold, _defaultMaxDepenetrationVelocity, _sleepThreshold, _defaultContactOffset));
    protected override void OnDisabled() => Now = _before;
}

/// The parts of its figure wait for a push before they fall.
public sealed class OverrideObjectPhysicsSettings : Component
{
    [Authored] private bool _startSleeping = true;
    private FigureView? _rigidBody;

    protected override void OnFirstFrame()
    {
        _rigidBody = Get<FigureView>();
        if (_rigidBody is { } figure) figure.PartsStartAsleep = _startSleeping;
    }
}
