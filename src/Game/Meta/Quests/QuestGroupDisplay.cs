using Proto.Player.Quests;

namespace Game.Meta;

/// One group with its quests, in their order.
public sealed class QuestGroupDisplay : QuestGroupsDisplay
{
    private readonly List<QuestDisplay> _showedQuestDisplays = [];

    [NotAuthored] public Action<ulong>? OnGroupChanged { get; set; }

    public void Setup(QuestGroupProgress questGroupProgress)
    {
        _displayedGroupIds = [questGroupProgress.Id];
        SetGroupProgress();
        var shown = questGroupProgress.Quests.Where(QuestDisplay.IsShown).ToList();
        while (_showedQuestDisplays.Count < shown.Count) AddRow();
        for (int i = 0; i < _showedQuestDisplays.Count; i++)
        {
            _showedQuestDisplays[i].Object.ActiveSelf = i < shown.Count;
            if (i < shown.Count)
                _showedQuestDisplays[i].Setup(questGroupProgress.Id, shown[i], null, QuestActions.PointsOf(questGroupProgress.Id, shown[i].Id));
        }
    }

    private void AddRow()
    {
        var row = QuestDisplay.Create(Transform);
        row.Button.OnClick.AddListener(() => OnClickDisplay(row));
        _showedQuestDisplays.Add(row);
    }

    protected override void QuestStateUpdate(ulong groupId, ulong questId)
    {
        if (_questGroupProgresses[0] is { } group) Setup(group);
        OnGroupChanged?.Invoke(groupId);
    }
}
