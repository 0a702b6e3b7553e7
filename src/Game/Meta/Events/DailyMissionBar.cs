using Game.Floor;
using Game.Ui;
using Proto.GameData.Quests;

namespace Game.Meta;

/// The quest of today that comes next, and what it brings.
public sealed class DailyMissionBar : QuestGroupsDisplay, IApplyRewardHandler
{
    private QuestDisplay _reward = null!;

    public Vector3 RewardWorldPoint => _reward.RewardWorldPoint;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    protected override IApplyRewardHandler SenderOf(QuestDisplay questDisplay) => this;

    public static DailyMissionBar Create(Transform parent)
    {
        var row = QuestDisplay.Create(parent);
        return row.Object.Add<DailyMissionBar>(made =>
        {
            made._reward = row;
            row.Button.OnClick.AddListener(() => made.OnClickDisplay(row));
        });
    }

    public void Setup()
    {
        _displayedGroupIds = [Rozaru.GameData.Get()?.QuestConfig?.Wrapper?.Data.DailyQuests ?? 0];
        SetGroupProgress();
        var group = _questGroupProgresses[0];
        var next = group?.Quests.FirstOrDefault(quest => quest.State == QuestProgressState.PendingCollect)
            ?? group?.Quests.FirstOrDefault(quest => quest.State == QuestProgressState.Active);
        Object.ActiveSelf = next is not null;
        if (next is not null) _reward.Setup(group!.Id, next, null, QuestActions.PointsOf(group.Id, next.Id));
    }

    protected override void QuestStateUpdate(ulong groupId, ulong questId) => Setup();
}
