/*
 * Moves the effect through its states by a timer and tells the children at each change. Play sets
 * the timer to minus the initial delay, and Advance carries it on: at 0 the start state begins,
 * and after the start duration the normal one. FollowPlayback then decides by playback type when
 * to loop, wind down or stop. PropagateState plays children whose states include the new one and
 * winds the others down; once none plays any more, StopAllIfDone ends the effect.
 */
namespace Game.Client;

/// Stopped, initial delay, start, normal, end, stopped: children play in the states that are theirs.
public partial class RootVfx
{
    private List<ScriptedVfx> Children
    {
        get
        {
            if (!_hasSetVfxChildren) UpdateChildrenList();
            return _vfxChildren;
        }
    }

    /// <summary>
    /// Children added after the first use of the list are not in it until this is called again.
    /// </summary>
    public void UpdateChildrenList()
    {
        _hasSetVfxChildren = true;
        _vfxChildren.Clear();
        Object.GetAllInChildren(_vfxChildren, inactiveToo: true);
        foreach (var child in _vfxChildren)
        {
            child.SetRootVfx(this);
            child.SetFunctionalRadius(_functionalRadius);
            child.SetClientLevelScene(_clientLevelScene);
        }
    }

    public void Advance(float deltaTime)
    {
        if (_state == State.Stopped) return;
        _timer += deltaTime;
        // Below 0 the initial delay is still running: a delay of 0.5 starts at -0.5.
        if (_timer >= 0)
        {
            if (_state == State.InitialDelay) Enter(State.Start);
            // Not an else: with no start duration, the effect passes from delay through start to
            // normal in one call.
            if (_state == State.Start && _timer >= _startStateDuration) Enter(State.Normal);
            FollowPlayback();
        }
        if (_state == State.End) StopAllIfDone();
    }

    private void Enter(State state)
    {
        _state = state;
        MatchState(state);
    }

    private void FollowPlayback()
    {
        switch (_playback)
        {
            case PlaybackType.Timed:
                if (_timer > _duration) RunToEnd();
                break;
            case PlaybackType.Endless:
                // Subtracting keeps the overshoot: with a duration of 2, a timer of 2.1 goes on
                // from 0.1.
                if (_timer > _duration) _timer -= _duration;
                break;
            case PlaybackType.Once:
                StopAllIfDone();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(Playback), _playback, null);
        }
    }

    public void MatchState(State toState)
    {
        switch (toState)
        {
            case State.Stopped:
                foreach (var child in Children) child.Stop();
                break;
            case State.InitialDelay: break;
            case State.Start: PropagateState(ScriptedVfx.ValidRootStates.Start); break;
            case State.Normal: PropagateState(ScriptedVfx.ValidRootStates.Loop); break;
            case State.End: PropagateState(ScriptedVfx.ValidRootStates.End); break;
            default: throw new ArgumentOutOfRangeException(nameof(toState), toState, null);
        }
    }

    public void PropagateState(ScriptedVfx.ValidRootStates stateToTrigger)
    {
        foreach (var child in Children)
        {
            // A child may have been destroyed since the list was made.
            if (!child.Exists()) continue;
            bool isValid = (child.ValidState & stateToTrigger) != 0;
            // Children already winding down are left alone, since a timed effect past its duration
            // propagates the end again on each update. One valid only at the start winds down when
            // normal begins; one valid in both just plays on.
            if (child.IsRunning() && !child.IsRunningToEnd() && !isValid) child.RunToEnd(_runToEndMode, _waitTime);
            else if (!child.IsRunning() && isValid) child.Play();
        }
    }

    public void StopAllIfDone()
    {
        foreach (var child in Children)
            if (child.Exists() && child.IsPlaying()) return;
        Stop(true);
    }
}
