using Game.Ui;

namespace Game.Meta;

/// A bar of points with rewards along it. New points fill it up to the next whole one, and what can be collected glows.
public abstract partial class CheckpointTrack : Component
{
    [Authored] private protected Template? _rewardCheckpointTemplate;
    [Authored] private protected UiRect _checkpointParent = null!;
    [Authored] private protected UIProgressBar _progressBar = null!;

    private protected readonly List<RewardCheckpoint> _rewardCheckpoints = [];
    private protected long _currentPointCount, _newPointCount, _minValue, _maxValue = 100;
    private float _rewardParentWidth;
    private TimelineAnim _progressBarFillAnim = new();
    private TimelineAnim? _glowPulseAnim;

    protected override void OnFirstFrame()
    {
        _glowPulseAnim = new TimelineAnim(loop: true);
        _glowPulseAnim.AddKey(0, 0, 1);
        _glowPulseAnim.AddKey(0, 1, 1.2f, t => Ease.OutExpo.At(t));
        _glowPulseAnim.AddKey(0, 1.5f, 1);
        _glowPulseAnim.Start();
    }

    protected override void Update()
    {
        if (_currentPointCount < _newPointCount)
        {
            float shown = _newPointCount;
            if (_progressBarFillAnim.Animating)
            {
                _progressBarFillAnim.Update();
                shown = _progressBarFillAnim.GetValue(0);
            }
            SetPoints(shown);
        }
        if (_glowPulseAnim is not { } glow) return;
        glow.Update();
        foreach (var checkpoint in _rewardCheckpoints) checkpoint.UpdateGlow(glow.GetValue(0));
    }

    private protected void SetRange(long min, long max)
    {
        (_minValue, _maxValue) = (min, max);
        _progressBar.SetRange(min, max);
    }

    /// Never fewer than there are.
    public void PoolCheckpoints(int absolutePoolSize)
    {
        while (_rewardCheckpoints.Count < absolutePoolSize)
        {
            var made = _rewardCheckpointTemplate?.Instantiate<RewardCheckpoint>(_checkpointParent) ?? RewardCheckpoint.Create(_checkpointParent);
            made.Transform.SiblingIndex = 0;      // their signs are at the right, where the next one may begin
            _rewardCheckpoints.Add(made);
        }
    }

    public void SetPosition(RewardCheckpoint checkpoint)
    {
        _rewardParentWidth = _checkpointParent.Width;
        float share = _maxValue == _minValue ? 1 : Maths.Clamp01((float)(checkpoint.Requirement - _minValue) / (_maxValue - _minValue));
        checkpoint.Transform.LocalPosition = new Vector3(share * _rewardParentWidth - _rewardParentWidth / 2, 0, 0);
    }

    /// The track has its width only once it is laid out.
    protected override void OnResized()
    {
        if (_checkpointParent is null || _checkpointParent.Width == _rewardParentWidth) return;
        foreach (var checkpoint in _rewardCheckpoints) SetPosition(checkpoint);
    }

    public void SetProgress(long newValue, float duration)
    {
        if (newValue != _currentPointCount && duration != 0)
        {
            _progressBarFillAnim = new TimelineAnim();
            _progressBarFillAnim.AddKey(0, 0, _currentPointCount);
            _progressBarFillAnim.AddKey(0, duration, newValue);
            _progressBarFillAnim.Start();
            return;
        }
        if (newValue != _currentPointCount) StopFilling();
        SetPoints(newValue);
    }

    private protected void StopFilling() => _progressBarFillAnim = new TimelineAnim();

    public virtual void SetPoints(float count)
    {
        _currentPointCount = (long)count;
        ShowPoints();
    }

    /// Points beyond the last reward bring nothing more.
    private protected void ShowPoints() => _progressBar.SetValue(Math.Min(_currentPointCount, _maxValue));
}
