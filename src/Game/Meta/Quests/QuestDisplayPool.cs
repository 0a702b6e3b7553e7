using Engine.Ui;
using Proto.GameData.Quests;

namespace Game.Meta;

/// Rows that are used again. What can be collected stands first, what is collected last.
public sealed class QuestDisplayPool : Component
{
    public const int DefaultPoolIncrease = 4;

    private readonly List<QuestDisplay> _questDisplays = [];
    private readonly HashSet<QuestDisplay> _hiddenDisplays = [];
    private readonly Dictionary<ulong, float> _lastPlaces = [];      // of the quests that were shown before
    private Transform _questDisplayRoot = null!;

    public void Setup(int initialPoolSize, Transform targetLocation)
    {
        _questDisplayRoot = targetLocation;
        PoolQuestDisplays(initialPoolSize);
    }

    public void PoolQuestDisplays(int amount)
    {
        for (int i = 0; i < amount; i++)
        {
            var row = QuestDisplay.Create(_questDisplayRoot);
            row.Object.ActiveSelf = false;
            _hiddenDisplays.Add(row);
        }
    }

    public QuestDisplay GetDisplay()
    {
        if (_hiddenDisplays.Count == 0) PoolQuestDisplays(DefaultPoolIncrease);
        var row = _hiddenDisplays.First();
        row.Object.ActiveSelf = true;
        _hiddenDisplays.Remove(row);
        _questDisplays.Add(row);
        return row;
    }

    public void HideAll()
    {
        _lastPlaces.Clear();
        foreach (var row in _questDisplays)
        {
            _lastPlaces[row.QuestId] = row.Place;
            row.Object.ActiveSelf = false;
            _hiddenDisplays.Add(row);
        }
        _questDisplays.Clear();
    }

    public void SortVisibleDisplays()
    {
        _questDisplays.Sort(SortFunc);
        for (int i = 0; i < _questDisplays.Count; i++) _questDisplays[i].Transform.SiblingIndex = i;
        _questDisplayRoot.Object.Get<LayoutGroup>()?.Rebuild();
        foreach (var row in _questDisplays) row.MoveFrom(_lastPlaces.TryGetValue(row.QuestId, out float place) ? place : null);
    }

    public static int SortFunc(QuestDisplay x, QuestDisplay y)
    {
        int order = PlaceOf(x).CompareTo(PlaceOf(y));
        return order != 0 || x.ProgressState != QuestProgressState.Active ? order : y.GetCompletionPercent().CompareTo(x.GetCompletionPercent());
    }

    private static int PlaceOf(QuestDisplay row) => row.ProgressState switch { QuestProgressState.PendingCollect => 0, QuestProgressState.Active => 1, _ => 2 };
}
