using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.Quests;
using Proto.Player.Quests;
using ShowMe = Proto.GameData.Quests.QuestConfig.Types.QuestTypeShowMeAction;

namespace Game.Meta;

/// One quest: what to do, how far it is, what it brings, and what can be done now.
public sealed partial class QuestDisplay : Component, IApplyRewardHandler
{
    private QuestProgress _questProgress = new();
    private QuestDefinition _questDef = new();
    private ulong _groupId;

    public int TotalizerPoints { get; private set; }
    public Prize? DisplayedPrize { get; private set; }
    public QuestProgressState ProgressState => _questProgress.State;
    public ulong QuestId => _questProgress.Id;
    public ulong GroupId => _groupId;
    public UIGenericButton Button => _button;

    public Vector3 RewardWorldPoint => _rewardCard.Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public static bool IsShown(QuestProgress quest) =>
        quest.State is QuestProgressState.Active or QuestProgressState.PendingCollect or QuestProgressState.Collected;

    public void Setup(ulong groupId, QuestProgress questProgress, CardSpriteSettings? cardSpriteSettings, int totalizerPoints)
    {
        (_groupId, _questProgress, TotalizerPoints) = (groupId, questProgress, totalizerPoints);
        _questDef = QuestActions.DefinitionOf(questProgress.Id) ?? new QuestDefinition();
        DisplayedPrize = _questDef.Prize;
        HandleClientQuest();
        SetProgress();
        SetRightSide();
        EventPage.ShowPrize(_rewardCard, DisplayedPrize);
        ShowPoints(ProgressState == QuestProgressState.Collected);
    }

    public float GetCompletionPercent() => _questDef.Target == 0 ? 0 : (float)_questProgress.Progress / _questDef.Target;

    protected override void Update()
    {
        Move();
        if (!HandleClientQuest()) return;
        SetProgress();
        SetRightSide();
    }

    /// Minutes are counted here, before the backend knows of them.
    public bool HandleClientQuest()
    {
        if (_questDef.Type != QuestType.MinutesPlayed || ProgressState != QuestProgressState.Active) return false;
        float played = Rozaru.SaveGame.Get()?.Load().PlayTime?.SecondsPlayedToday ?? 0;
        int minutes = float.IsFinite(played) ? (int)(played / 60) : 0;
        if (minutes <= _questProgress.Progress) return false;
        _questProgress.Progress = minutes;
        if (minutes >= _questDef.Target) _questProgress.State = QuestProgressState.PendingCollect;
        return true;
    }

    private void SetProgress()
    {
        _progressBar.Object.ActiveSelf = !_questDef.HideProgressBar;
        _progressBar.EnableProgressText(_questDef.Target > 0);
        if (_questDef.Target > 0)
        {
            _progressBar.SetRange(0, _questDef.Target);
            _progressBar.SetValue(Math.Min(_questProgress.Progress, _questDef.Target));
            _progressBar.ShowReady(_questProgress.Progress >= _questDef.Target);
        }
        SetGoalText();
    }

    private void SetGoalText()
    {
        var text = _questDef.GoalTextRef is { } own && !own.Equals(new Proto.Vantor.TextRef())
            ? own : LocalizationGlobals.GetQuestGoalLocalizedKey(_questDef.Type);
        try
        {
            _goalText.SetLocalizationReference(new LocalizedKey(text), [.. QuestActions.ArgumentsOf(_questDef)]);
        }
        catch (FormatException wrong)
        {
            EngineConsole.Error($"Error in quest '{VantorTools.GetAssetPrintableName(_questDef.Header)}': {wrong.Message}");
        }
        _goalText.Rect.OffsetMin = _goalText.Rect.OffsetMin.WithY(_questDef.HideProgressBar ? 12 : AboveBar);
    }

    private void SetRightSide()
    {
        var state = ProgressState;
        bool isDone = state == QuestProgressState.Collected;
        var action = state == QuestProgressState.Active
            ? QuestActions.ShowMeOf(_questDef)?.ActionCase ?? ShowMe.ActionOneofCase.None : ShowMe.ActionOneofCase.None;
        var caption = state == QuestProgressState.PendingCollect ? LocalizationEntries.UI_COLLECT
            : action == ShowMe.ActionOneofCase.StartBattle ? LocalizationEntries.UI_BATTLE_QUEST_ACTION
            : action == ShowMe.ActionOneofCase.None ? null : LocalizationEntries.UI_SHOW_ME;
        _completedIndicator.ActiveSelf = isDone;
        _button.Object.ActiveSelf = !isDone && caption is not null;
        _rightSideText.SetLocalizationReference(caption ?? LocalizationEntries.EMPTY);
        GameKit.Paint(_button, state == QuestProgressState.PendingCollect ? "reward" : action == ShowMe.ActionOneofCase.StartBattle ? "go" : "neutral");
    }
}
