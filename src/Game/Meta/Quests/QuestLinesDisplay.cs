using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Quests;
using Proto.Player.Quests;

namespace Game.Meta;

/// A tab for each story, with the face of who tells it.
public sealed class QuestLinesDisplay : Component
{
    private const float FaceSize = 76, SmallerWhileResting = 0.86f, NarratorHeight = 520;

    private readonly List<PanelTabButton> _tabs = [];
    private UiRect _tabRoot = null!;
    private AsyncImageLoader _narrator = null!;
    private LocalizedTextLabel _titleText = null!;
    private QuestLineGroupsDisplay _questGroupsDisplay = null!;
    private ulong[] _displayedLineIds = [];
    private QuestLineProgress?[] _questLines = [];

    public int ShownLineIndex { get; private set; } = -1;

    public static QuestLinesDisplay Create(UiRect strip, LocalizedTextLabel title, QuestLineGroupsDisplay groups) => strip.Object.Add<QuestLinesDisplay>(made =>
    {
        (made._tabRoot, made._titleText, made._questGroupsDisplay) = (strip, title, groups);
        var narrator = groups.Transform.AddRect("Narrator in person").Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        narrator.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, NarratorHeight));
        made._narrator = narrator.Object.Add<AsyncImageLoader>();
    });

    public void Setup(ulong[] lineIds, int shownIndex)
    {
        SetupInternal(lineIds);
        SetTab(shownIndex, true);
    }

    private void SetupInternal(ulong[] lineIds)
    {
        _displayedLineIds = lineIds;
        SetLineProgress();
        SetupTabs();
    }

    public void SetLineProgress() => _questLines = [.. _displayedLineIds.Select(id => Rozaru.Player.Get()?.MetaGame?.GetQuestLineProgress(id))];

    private void SetupTabs()
    {
        foreach (var tab in _tabs) tab.Object.ActiveSelf = false;
        int count = _displayedLineIds.Length;
        for (int i = 0; i < count; i++)
        {
            int index = i;
            if (_tabs.Count == i) _tabs.Add(AddTab());
            var (tab, line) = (_tabs[i], QuestActions.RecordOf<QuestLine>(_displayedLineIds[i]));
            tab.Object.ActiveSelf = true;
            tab.SetSizingParams(new Rect((float)i / count, 0, 1f / count, 1), new Rect((float)i / count, 0, 1f / count, SmallerWhileResting));
            tab.Object.GetInChildren<AsyncImageLoader>()!.LoadSpriteFromAddress(line?.NarratorSmallSpriteRef, true);
            tab.Button.OnClick.RemoveAllListeners();
            tab.Button.OnClick.AddListener(() => SetTab(index, false));
        }
    }

    private PanelTabButton AddTab()
    {
        var tab = TabStrips.AddTab(_tabRoot, LocalizationEntries.EMPTY);
        var face = tab.Rect.AddRect("Narrator").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 4), new Vector2(FaceSize, FaceSize));
        face.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        face.Object.Add<AsyncImageLoader>();
        return tab;
    }

    public void SetTab(int index, bool force)
    {
        if (index == ShownLineIndex && !force) return;
        for (int i = 0; i < _tabs.Count; i++) _tabs[i].SetToggle(i == index);
        ShowQuestLine(index, force);
    }

    public void ShowQuestLine(int lineIndex, bool force)
    {
        if (lineIndex == ShownLineIndex && !force) return;
        ShownLineIndex = lineIndex;
        if (lineIndex >= _displayedLineIds.Length || QuestActions.RecordOf<QuestLine>(_displayedLineIds[lineIndex]) is not { } line) return;
        _titleText.SetLocalizationTextRef(line.TitleTextRef);
        _questGroupsDisplay.Setup([.. line.QuestGroups], _questLines[lineIndex]?.CurrentGroupId ?? 0);
        _narrator.LoadSpriteFromAddress(line.NarratorSpriteRef, true);
        _narrator.Transform.SiblingIndex = int.MaxValue;      // below all that was told
    }
}
