using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Totalizer;
using Proto.Totalizer;

namespace Game.Meta;

/// Points that lead from reward to reward. It only shows: whoever owns it collects what is tapped.
public sealed partial class UITotalizer : CheckpointTrack
{
    /// Which end the bar's text names.
    public enum GoalType { NextGoal, TotalProgress }

    private const int UsualPool = 10;
    private const float TimePerPoint = 0.05f;      // seconds
    private const float SmallSymbol = 0.6f, BounceTime = 0.6f, LeastBounce = 0.25f;

    [Authored] private AsyncImageLoader? _symbolImage;
    [Authored] public bool ShowNextGoal = true;
    [Authored] public GoalType HowToShowGoal;

    private Totalizer _totalizerData = new();
    private Progress _progress = new();
    private Tween? _tickleTween;
    private uint _doobersTicket = DooberService.INVALID_TICKET;

    public Vector3 FlyingPointsTarget => (_symbolImage?.Transform ?? Transform).Position;

    protected override void OnCreated() => PoolCheckpoints(UsualPool);

    /// The callback gets the marker that was tapped: it knows its points and its prize, and rewards fly from it.
    public void Setup(Totalizer config, Progress? progress, Action<RewardCheckpoint>? onCheckpointCollect)
    {
        (_totalizerData, _progress) = (config, progress ?? new Progress());
        Rozaru.Doobers.Get()?.CancelEffect(_doobersTicket, true);
        _doobersTicket = DooberService.INVALID_TICKET;

        if (_symbolImage is { } symbol)
        {
            bool isShown = ShowNextGoal && config.SymbolImage is not null;
            symbol.Object.ActiveSelf = isShown;
            if (isShown) symbol.LoadSpriteFromAddress(config.SymbolImage, true, null);
        }
        _progressBar.EnableProgressText(ShowNextGoal);

        StopFilling();
        SetRange(0L, config.Checkpoints.Count == 0 ? 0 : config.Checkpoints.Max(checkpoint => checkpoint.Points));
        _newPointCount = _progress.Points;
        PoolCheckpoints(config.Checkpoints.Count);
        var requirement = LocalizedKey.FromTextRef(config.PointsText);
        for (int i = 0; i < _rewardCheckpoints.Count; i++)
        {
            var marker = _rewardCheckpoints[i];
            marker.Object.ActiveSelf = i < config.Checkpoints.Count;
            if (i >= config.Checkpoints.Count) continue;
            var checkpoint = config.Checkpoints[i];
            marker.Setup(checkpoint.Points, requirement, checkpoint.Reward, onCheckpointCollect);
            marker.UpdateState(_progress.Points >= checkpoint.Points, HasCollectedCheckpointReward(_progress, checkpoint.Points));
            SetPosition(marker);
        }
        SetPoints(_progress.Points);
    }

    public static bool HasCollectedCheckpointReward(Progress progress, long pointRequirement) => progress.CollectedCheckpointPoints.Contains(pointRequirement);

    public void AddPoints(long points)
    {
        _newPointCount += points;
        SetProgress(_newPointCount, points * TimePerPoint);
    }

    /// `from` is where the points were won, for owners that don't want them to fly.
    public void UpdateProgress(Progress newProgress, Vector3? from = null)
    {
        AddPoints(newProgress.Points - _progress.Points);
        TakeProgress(newProgress);
    }

    public void UpdateProgressWithDoobersEffect(Progress newProgress, Vector3? from = null)
    {
        long won = newProgress.Points - _progress.Points;
        if (_symbolImage?.Image is not { Sprite: { } sprite, Object.IsActive: true } || Rozaru.Doobers.Get() is not { } doobers || won <= 0)
        {
            UpdateProgress(newProgress, from);
            return;
        }
        _doobersTicket = doobers.PlayEffect(new DooberService.DooberConfig
        {
            sprite = sprite,
            source = from ?? Vector3.Zero,
            target = FlyingPointsTarget,
            amount = (int)won,
            showRewardText = false,
            canvasSortOrder = UiSortingOrder.DoobersAboveModals,
        }, _ => AddPoints(won), TickleSymbolIcon);
        TakeProgress(newProgress);
    }

    private void TakeProgress(Progress newProgress)
    {
        _progress = newProgress;
        foreach (var marker in Shown) marker.UpdateAlreadyCollectedState(HasCollectedCheckpointReward(newProgress, marker.Requirement));
    }

    private IEnumerable<RewardCheckpoint> Shown => _rewardCheckpoints.Where(marker => marker.Object.ActiveSelf);

    private void TickleSymbolIcon()
    {
        if (!_symbolImage.Exists() || _tickleTween is { IsDone: false, Progress: <= LeastBounce }) return;
        _tickleTween?.Kill();
        _symbolImage.Transform.LocalScale = Vector3.One * SmallSymbol;
        _tickleTween = _symbolImage.Transform.ScaleTo(1, BounceTime).SetEase(Ease.OutExpo);
    }

    public override void SetPoints(float count)
    {
        _currentPointCount = (long)count;
        RewardCheckpoint? next = null;
        foreach (var marker in _rewardCheckpoints)
        {
            if (!marker.Object.ActiveSelf) continue;
            marker.UpdateCanCollectState(_currentPointCount >= marker.Requirement);
            if (marker.Requirement > _currentPointCount && (next is null || marker.Requirement < next.Requirement)) next = marker;
        }
        _progressBar.SetCustomDisplayedRange(HowToShowGoal switch
        {
            GoalType.NextGoal => next?.Requirement ?? 0,
            GoalType.TotalProgress => 0,
            _ => throw new ArgumentOutOfRangeException(nameof(HowToShowGoal), HowToShowGoal, null),
        });
        ShowPoints();
    }
}

