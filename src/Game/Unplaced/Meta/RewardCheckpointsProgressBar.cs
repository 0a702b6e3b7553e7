using Engine.Ui;

namespace Game.Meta;

/// Points with rewards along their bar, for owners that place the rewards themselves.
public class RewardCheckpointsProgressBar : CheckpointTrack
{
    private const float FillTime = 0.7f;      // seconds

    [Authored] private protected Label _pointsText = null!;

    public int CurrentPointCount => (int)_currentPointCount;
    public Vector3 FlyingPointsTarget => _pointsText.Transform.Position;

    public virtual void AddPoints(int points)
    {
        _newPointCount += points;
        SetProgress(_newPointCount, FillTime);
    }
}

public sealed class QuestPointsProgressBar : RewardCheckpointsProgressBar;
