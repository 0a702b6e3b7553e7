using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.GameData.Quests;
using Proto.Player.Quests;

namespace Game.Meta;

/// Groups of quests whose rows can be tapped.
public abstract class QuestGroupsDisplay : Component
{
    private protected QuestGroupProgress?[] _questGroupProgresses = [];
    private protected ulong[] _displayedGroupIds = [];
    private bool _collecting;

    private protected static Player? Player => Rozaru.Player.Get();

    /// After a quest was collected.
    protected abstract void QuestStateUpdate(ulong groupId, ulong questId);

    /// From where the reward flies.
    protected virtual IApplyRewardHandler SenderOf(QuestDisplay questDisplay) => questDisplay;

    public void SetGroupProgress() => _questGroupProgresses = [.. _displayedGroupIds.Select(id => Player?.MetaGame?.GetQuestGroupProgress(id))];

    public void OnClickDisplay(QuestDisplay questDisplay)
    {
        // Who collects one after the other is not led away by what slides under the finger.
        if (questDisplay is { ProgressState: QuestProgressState.Active, IsMoving: false }) QuestActions.ShowMeAction(questDisplay.QuestId);
        if (questDisplay.ProgressState != QuestProgressState.PendingCollect || _collecting || Player is not { } player) return;
        _collecting = true;
        var (group, quest) = (questDisplay.GroupId, questDisplay.QuestId);
        Ask.Backend(player.APIClient.Queue(Operations.CollectQuestReward, new() { QuestId = quest, QuestGroupId = group }), reply =>
        {
            _collecting = false;
            bool isOpen = this.Exists();
            RewardManager.Instance?.ApplyPayout(reply.Payout, isOpen ? SenderOf(questDisplay) : null, false);
            if (isOpen)
            {
                SetGroupProgress();
                QuestStateUpdate(group, quest);
            }
            var actions = Shell.Instance!.GameActions;
            actions.Queue(new GameActionPlayerLevelUpAll());
            actions.Start(false);
        }, failed: () => _collecting = false);
    }
}
