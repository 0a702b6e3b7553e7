using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.GameData.Totalizer;

namespace Game.Meta;

/// A tab for each group, its points with their rewards, and its quests. Groups that end are replaced while one looks.
public sealed partial class QuestTabGroupsDisplay : QuestGroupsDisplay
{
    private const int FirstRows = 10;
    private const float BetweenRefreshes = 30;      // seconds: a backend may answer with quests that have ended, too

    private int[] _pendingCollectCount = [];
    private readonly List<PanelTabButton> _tabs = [];
    private readonly List<QuestDisplay> _visibleQuestDisplays = [];
    private long _nextRefresh = long.MaxValue;
    private double _refreshedAt = double.NegativeInfinity;
    private bool _pendingRefresh;

    public int ShownGroupIndex { get; private set; } = -1;
    public bool InvalidSetup { get; private set; }

    private static long Now => Player?.ServerTimeRaw ?? 0;

    protected override void OnCreated()
    {
        if (Player is { } player) player.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        if (Player is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    public void OnInventoryChanged() => _pendingRefresh = true;

    public void Setup(ulong[] groupIds, Transform root, int shownIndex)
    {
        _questDisplayPool.Setup(FirstRows, root);
        SetupInternal(groupIds);
        if (InvalidSetup) return;
        ShowQuests(shownIndex, false);
        SetupTotalizer(shownIndex);
    }

    private void SetupInternal(ulong[] groupIds)
    {
        _displayedGroupIds = [.. groupIds.Where(id => Player?.MetaGame?.GetQuestGroupProgress(id) is not null)];
        InvalidSetup = _displayedGroupIds.Length == 0;
        SetGroupProgress();
        SetPendingCollect();
        SetupTabs();
        SetGroupTimers();
    }

    private void SetupTabs()
    {
        foreach (var tab in _tabs) tab.Object.ActiveSelf = false;
        int count = _displayedGroupIds.Length;
        if (count < 2) return;
        for (int i = 0; i < count; i++)
        {
            int index = i;
            if (_tabs.Count == i) _tabs.Add(TabStrips.AddTab(_tabRoot, LocalizationEntries.EMPTY));
            var tab = _tabs[i];
            tab.Object.ActiveSelf = true;
            tab.SetSizingParams(new Rect((float)i / count, 0, 1f / count, 1), new Rect((float)i / count, 0, 1f / count, 0.86f));
            tab.Badge!.ClearAllGetters();
            tab.Badge.AddInfoGetter(() => GetPendingCollectCount(index));
            if (QuestActions.GroupOf(_displayedGroupIds[i])?.TabTextRef is { } text)
                foreach (var label in tab.Object.GetAllInChildren<LocalizedTextLabel>(inactiveToo: true)) label.SetLocalizationTextRef(text);
            tab.Button.OnClick.RemoveAllListeners();
            tab.Button.OnClick.AddListener(() => SetTab(index, false));
        }
    }

    public void SetTab(int index, bool force)
    {
        if (InvalidSetup || index == ShownGroupIndex && !force) return;
        for (int i = 0; i < _tabs.Count; i++) _tabs[i].SetToggle(i == index);
        _timer.Object.ActiveSelf = _questGroupProgresses[index]?.TimeValidity is not null;
        _timer.SetInfoText(LocalizationEntries.UI_REFRESHES_IN);
        if (GroupNeedsRefresh(index)) RefreshQuests();
        ShowQuests(index, false);
        SetupTotalizer(index);
    }

    public void ShowQuests(int groupIndex, bool force)
    {
        if (groupIndex == ShownGroupIndex && !force) return;
        ShownGroupIndex = groupIndex;
        _visibleQuestDisplays.Clear();
        _questDisplayPool.HideAll();
        if (groupIndex >= _questGroupProgresses.Length || _questGroupProgresses[groupIndex] is not { } group) return;
        foreach (var quest in group.Quests.Where(QuestDisplay.IsShown))
        {
            var row = _questDisplayPool.GetDisplay();
            row.Setup(group.Id, quest, null, QuestActions.PointsOf(group.Id, quest.Id));
            row.Button.OnClick.RemoveAllListeners();
            row.Button.OnClick.AddListener(() => OnClickDisplay(row));
            _visibleQuestDisplays.Add(row);
        }
        _questDisplayPool.SortVisibleDisplays();
    }

    public void SetPendingCollect()
    {
        _pendingCollectCount = [.. _displayedGroupIds.Select(id => Player?.MetaGame?.GetQuestPendingCollectCount([id]) ?? 0)];
        foreach (var tab in _tabs) tab.Badge?.ForceCheckConditions();
    }

    public int GetPendingCollectCount(int index) => index < _pendingCollectCount.Length ? _pendingCollectCount[index] : 0;

    public void SetupTotalizer(int groupIndex)
    {
        var group = _questGroupProgresses[groupIndex];
        var record = group?.TotalizerProgress is null ? null : QuestActions.RecordOf<Totalizer>(QuestActions.GroupOf(group.Id)?.TotalizerId ?? 0);
        _uiTotalizer.Object.ActiveSelf = record is not null;
        if (record is not null) _uiTotalizer.Setup(record, group!.TotalizerProgress, OnCheckpointCollect);
    }

    public void OnCheckpointCollect(RewardCheckpoint checkpoint)
    {
        if (Player is not { } player || Shell.Instance!.GameActions.IsRunning || _questGroupProgresses[ShownGroupIndex] is not { } group) return;
        var request = new ConsumeQuestTotalizerCheckpointRequest
        {
            QuestGroupId = group.Id,
            CheckpointPointer = new() { PointsRequirement = checkpoint.Requirement, TotalizerId = QuestActions.GroupOf(group.Id)?.TotalizerId ?? 0 },
        };
        Ask.Backend(player.APIClient.Queue(Operations.ConsumeQuestTotalizerReward, request), reply =>
        {
            RewardManager.Instance?.ApplyPayout(reply.Payout, checkpoint.Exists() ? checkpoint : null, false);
            var progress = reply.NewTotalizerProgress;
            if (progress is not null && player.MetaGame?.GetQuestGroupProgress(group.Id) is { } held) held.TotalizerProgress = progress;
            if (!this.Exists()) return;
            if (progress is not null) _uiTotalizer.UpdateProgress(progress);
            SetGroupProgress();
            SetPendingCollect();
        });
    }

    protected override void QuestStateUpdate(ulong groupId, ulong questId)
    {
        SetPendingCollect();
        var row = _visibleQuestDisplays.Find(row => row.GroupId == groupId && row.QuestId == questId);
        if (_questGroupProgresses[ShownGroupIndex]?.TotalizerProgress is { } points && row is not null)
            _uiTotalizer.UpdateProgressWithDoobersEffect(points, row.Transform.Position);
        ShowQuests(ShownGroupIndex, true);
    }

    public void SetGroupTimers() =>
        _nextRefresh = _questGroupProgresses.Select(group => group?.TimeValidity?.To?.Seconds ?? long.MaxValue).DefaultIfEmpty(long.MaxValue).Min();

    public bool GroupNeedsRefresh(int index) =>
        _questGroupProgresses[index]?.TimeValidity is { } time && (Now < (time.From?.Seconds ?? 0) || Now >= (time.To?.Seconds ?? long.MaxValue));

    public void RefreshQuests()
    {
        if (Player is not { } player || Clock.UnscaledTime < _refreshedAt + BetweenRefreshes) return;
        (_nextRefresh, _refreshedAt) = (long.MaxValue, Clock.UnscaledTime);
        Ask.Backend(player.APIClient.Queue(Operations.RefreshQuests, new()), reply =>
        {
            if (!this.Exists()) return;
            ulong shown = ShownGroupIndex >= 0 ? _displayedGroupIds[ShownGroupIndex] : 0;
            SetupInternal(_displayedGroupIds);
            ShownGroupIndex = Math.Max(0, Array.IndexOf(_displayedGroupIds, shown));
            if (InvalidSetup) _questDisplayPool.HideAll();
            else SetTab(ShownGroupIndex, true);
        });
    }

    protected override void Update()
    {
        if (InvalidSetup || ShownGroupIndex < 0) return;
        if (_pendingRefresh)
        {
            _pendingRefresh = false;
            SetGroupProgress();
            SetGroupTimers();
            ShowQuests(ShownGroupIndex, true);
            SetPendingCollect();
        }
        if (_questGroupProgresses[ShownGroupIndex]?.TimeValidity?.To is { } end && end.Seconds >= Now) _timer.UpdateTimer(end.Seconds - Now);
        if (_nextRefresh <= Now) RefreshQuests();
    }
}
