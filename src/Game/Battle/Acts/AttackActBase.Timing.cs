namespace Game.Battle;

/// The power comes at its time in the main pose. Where players must be warned longer, the character first waits in another pose.
public abstract partial class AttackActBase
{
    private readonly AnimationId _pose, _initialDelayPose;

    /// Since the start of the main pose.
    protected float TimeInPose => _timer - _initialDelayTime;

    protected void StartPoses(float minTimeBeforePower)
    {
        _powerTime = _ability.PowerTime;
        _initialDelayTime = MathF.Max(0, minTimeBeforePower - _powerTime);
        _startedMainAnim = false;
        _animTime = 0;
        if (_initialDelayTime > 0) _character.SetAnimation(_initialDelayPose, 1, true);
        else StartMainPose();
    }

    protected virtual void StartMainPose()
    {
        _animTime = _character.SetAnimation(_pose, 1, true);
        _startedMainAnim = true;
    }

    /// Gives its length in seconds; attacks may leave out some of their motions.
    protected float Play(string? pose) => string.IsNullOrEmpty(pose) ? 0 : _character.SetAnimation(pose, 1, true);

    protected void StartMainPoseWhenDue()
    {
        if (!_startedMainAnim && _timer >= _initialDelayTime) StartMainPose();
    }

    protected void BookSignpost(in AimResult aim, in CatchArea area)
    {
        if (IsServer && _ability.Signposting is not null)
            _character.LevelGo?.AbilitySignposting?.BookSignposting(_character, this, aim.CopyWithCustomCatchArea(area), _initialDelayTime + _powerTime,
                _actParameters.RoundTripTime);
    }

    protected void ClearSignpost()
    {
        if (IsServer) _character.LevelGo?.AbilitySignposting?.ClearSignposting(_character);
    }
}
