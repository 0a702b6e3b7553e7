using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Quests;
using Proto.Player.Quests;
using Proto.Vantor;

namespace Game.Meta;

/// A story from its beginning to where it stands: what was told, and what was done.
public sealed class QuestLineGroupsDisplay : QuestGroupsDisplay
{
    private const float TextSize = 28, Air = 14;

    private readonly List<SceneObject> _told = [];
    private readonly List<QuestDisplay> _showedQuestDisplays = [];
    private QuestDisplayPool _pool = null!;
    private Transform _displayRoot = null!;

    public static QuestLineGroupsDisplay Create(Transform list) => list.Object.Add<QuestLineGroupsDisplay>(made =>
    {
        (made._displayRoot, made._pool) = (list, list.Object.Add<QuestDisplayPool>());
        made._pool.Setup(0, list);
    });

    public void Setup(ulong[] groupIds, ulong currentGroupId)
    {
        _displayedGroupIds = groupIds;
        SetGroupProgress();
        ReleaseAllQuestDisplays();
        for (int i = 0; i < groupIds.Length; i++)
        {
            if (!ShowGroup(groupIds[i], _questGroupProgresses[i])) return;
            ShowQuests(i);
            if (groupIds[i] != currentGroupId || i + 1 == groupIds.Length) continue;
            ShowGroup(groupIds[i + 1], null);
            return;
        }
    }

    public void ReleaseAllQuestDisplays()
    {
        _pool.HideAll();
        _showedQuestDisplays.Clear();
        foreach (var told in _told) told.Destroy();
        _told.Clear();
    }

    /// What the narrator said before its quests. One that is yet to come keeps its secrets.
    private bool ShowGroup(ulong groupId, QuestGroupProgress? progress)
    {
        bool hasBegun = progress?.Quests.Any(QuestDisplay.IsShown) == true;
        Tell(hasBegun ? QuestActions.GroupOf(groupId)?.IntroTextRefs : null);
        return hasBegun;
    }

    private void ShowQuests(int groupIndex)
    {
        if (_questGroupProgresses[groupIndex] is not { } group) return;
        foreach (var quest in group.Quests.Where(QuestDisplay.IsShown))
        {
            var row = _pool.GetDisplay();
            row.Transform.SiblingIndex = _displayRoot.Children.Count - 1;
            row.Setup(group.Id, quest, null, QuestActions.PointsOf(group.Id, quest.Id));
            row.Button.OnClick.RemoveAllListeners();
            row.Button.OnClick.AddListener(() => OnClickDisplay(row));
            _showedQuestDisplays.Add(row);
        }
        if (group.Quests.All(quest => quest.State == QuestProgressState.Collected) && QuestActions.GroupOf(group.Id)?.OutroTextRefs is { Count: > 0 } outro)
            Tell(outro);
    }

    private void Tell(IReadOnlyList<TextRef>? pages)
    {
        var place = _displayRoot.AddRect("Told");
        place.Object.Add<Column>(column => column.Padding = new Vector4(Air, Air, Air, Air));
        var text = GameKit.Print(place, TextSize, isSecond: pages is null);
        if (pages is null) text.SetLocalizationReference(LocalizationEntries.QUESTS_GOES_ON);
        else text.SetNonLocalizedText(string.Join(" ", pages.Select(page => new LocalizedKey(page).GetLocalizedString())));
        _told.Add(place.Object);
    }

    protected override void QuestStateUpdate(ulong groupId, ulong questId)
    {
        var quest = _questGroupProgresses.FirstOrDefault(group => group?.Id == groupId)?.Quests.FirstOrDefault(quest => quest.Id == questId);
        if (quest is not null) _showedQuestDisplays.Find(row => row.GroupId == groupId && row.QuestId == questId)?.Setup(groupId, quest, null, 0);
    }
}
