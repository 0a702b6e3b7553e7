/*
 * Keeps whether a banner runs and at which step, and leaves showing and hiding to its subclasses.
 * Preload must come before Play, since they draw through _animations.
 */
using Game.Floor;

namespace Game.Client;

/// A banner that a run shows in one or more steps.
public abstract partial class CanvasSequence : Component
{
    public enum State { Stopped, Running }

    protected LevelSkeletalAnimations _animations = null!;
    private State _state;
    private int _sequence;

    /// On clients it plays until somebody stops it.
    protected virtual bool DetermineIfItsPlaying() => !Defines.SERVER;
    protected abstract void SetStateRunning(int sequence);
    protected abstract void SetStateStopped();
    public virtual void Preload(LevelSkeletalAnimations animations) => _animations = animations;

    /// <summary>
    /// Begins at step 0 even if the banner is running, without stopping it first.
    /// </summary>
    public void Play()
    {
        (_state, _sequence) = (State.Running, 0);
        SetStateRunning(0);
    }

    /// <summary>
    /// The first signal after Play passes 1, the next one 2; a stopped banner ignores it.
    /// </summary>
    public void SignalNext()
    {
        if (_state == State.Running) SetStateRunning(++_sequence);
    }

    public void Stop()
    {
        if (_state == State.Stopped) return;
        _state = State.Stopped;
        SetStateStopped();
    }

    protected override void Update()
    {
        if (_state == State.Running && !DetermineIfItsPlaying()) Stop();
    }
}
