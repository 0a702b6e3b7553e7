using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.GameData.Quests;
using Proto.Player.Quests;
using Proto.Vantor;
using LineState = Proto.Player.Quests.QuestLineProgressState;

namespace Game.Meta;

/// A story in quests: the narrator speaks, the player does, and so on to the end.
[Dialog("Quests/InspectQuestLinesModal")]
public sealed partial class InspectQuestLinesModal : Modal
{
    private const float ShowNextAfter = 0.5f;      // seconds

    private QuestLineProgress? _questLineProgress;
    private QuestGroupProgress? _questGroupProgress;
    private QuestLine? _questLineConfig;
    private QuestGroup? _questGroupConfig;
    private ulong _questLineId;
    private float _delay = -1;

    private static Player Player => Rozaru.Player.Get()!;

    public static InspectQuestLinesModal? Open() => UIModalService.Open<InspectQuestLinesModal>();

    public void SetupQuestLine(ulong lineId)
    {
        _questLineId = lineId;
        UpdateAfterSnapshotRefresh();
        UpdateUi();
    }

    public void UpdateAfterSnapshotRefresh()
    {
        if (QuestActions.RecordOf<QuestLine>(_questLineId) is not { } line || Player.MetaGame?.GetQuestLineProgress(_questLineId) is not { } progress) return;
        (_questLineConfig, _questLineProgress) = (line, progress);
        if (QuestActions.GroupOf(progress.CurrentGroupId) is { } group)
            (_questGroupConfig, _questGroupProgress) = (group, Player.MetaGame.GetQuestGroupProgress(progress.CurrentGroupId));
    }

    public void UpdateUi()
    {
        if (_questLineConfig is not { } line || _questLineProgress is not { } progress) return;
        _titleText.SetLocalizationTextRef(line.TitleTextRef);
        _progressText.SetNonLocalizedText($"{line.QuestGroups.IndexOf(progress.CurrentGroupId) + 1}/{line.QuestGroups.Count}");
        _narratorImage.LoadSpriteFromAddress(line.NarratorSpriteRef, true);
        if (progress.State == LineState.Intro) ShowNarratorTexts(_questGroupConfig?.IntroTextRefs, 0);
        else if (progress.State == LineState.Outro) ShowNarratorTexts(_questGroupConfig?.OutroTextRefs, 0);
        else if (progress.State == LineState.Active) ShowQuests();
        else if (progress.State == LineState.Complete)
        {
            Arrange(SpeechHeight);
            _summaryText.Object.ActiveSelf = _questGroupRoot.ActiveSelf = false;
            _introOutroText.SetLocalizationReference(LocalizationEntries.UI_COMPLETED);
            (_introOutroText.Object.ActiveSelf, _controllButton.Object.ActiveSelf) = (true, false);
        }
    }

    private void ShowNarratorTexts(IReadOnlyList<TextRef>? pages, int page)
    {
        Arrange(SpeechHeight);
        _summaryText.Object.ActiveSelf = _questGroupRoot.ActiveSelf = false;
        _introOutroText.SetLocalizationReference(pages is not null && page < pages.Count ? new LocalizedKey(pages[page]) : LocalizationEntries.EMPTY);
        bool isLast = pages is null || page + 1 >= pages.Count;
        _controllText.SetLocalizationReference(!isLast ? LocalizationEntries.UI_CONTINUE
            : _questLineProgress!.State == LineState.Intro ? LocalizationEntries.UI_OK : LocalizationEntries.UI_CLOSE);
        _controllButton.Interactable = true;
        _controllButton.OnClick.RemoveAllListeners();
        _controllButton.OnClick.AddListener(() =>
        {
            if (isLast) EndNarration();
            else ShowNarratorTexts(pages, page + 1);
        });
        (_introOutroText.Object.ActiveSelf, _controllButton.Object.ActiveSelf) = (true, true);
    }

    private void EndNarration()
    {
        _controllButton.Interactable = false;
        Ask.Backend(Player.APIClient.Queue(Operations.NarrationQuestLineEnd, new() { QuestLineId = _questLineId }), reply =>
        {
            if (this.Exists()) OnNarrationEndSuccess();
        }, failed: () =>
        {
            if (this.Exists()) _controllButton.Interactable = true;
        });
    }

    private void OnNarrationEndSuccess()
    {
        UpdateAfterSnapshotRefresh();
        if (_questLineProgress?.State == LineState.Complete) Close();
        else UpdateUi();
    }

    private void ShowQuests()
    {
        Arrange(PanelHeight);
        (_controllButton.Object.ActiveSelf, _introOutroText.Object.ActiveSelf) = (false, false);
        _summaryText.SetLocalizationTextRef(_questLineConfig!.SummaryTextRef);
        _summaryText.Object.ActiveSelf = _questGroupRoot.ActiveSelf = true;
        if (_questGroupProgress is { } group) _questGroupDisplay.Setup(group);
        _questGroupDisplay.OnGroupChanged = _ => OnGroupChanged();
    }

    /// The last reward flies before the story goes on.
    private void OnGroupChanged()
    {
        var (state, group) = (_questLineProgress?.State, _questLineProgress?.CurrentGroupId);
        UpdateAfterSnapshotRefresh();
        if (_questLineProgress?.State != state || _questLineProgress?.CurrentGroupId != group) _delay = ShowNextAfter;
    }

    protected override void Update()
    {
        base.Update();
        if (_delay >= 0 && (_delay -= Clock.UnscaledDelta) < 0) UpdateUi();
    }
}
