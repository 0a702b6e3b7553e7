using Proto;
using Proto.Api.Game;
using Proto.GameData.Features;
using Proto.GameData.Quests;
using Proto.Player;
using Proto.Player.Quests;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Lines that tell stories: one group after the other, each between what its narrator says. Weeks with a theme bring one along.
internal sealed class QuestLines : Chapter
{
    private readonly Quests _quests;

    public QuestLines(Session session, Quests quests) : base(session)
    {
        _quests = quests;
        On(Operations.NarrationQuestLineEnd, EndNarration);
    }

    private IEnumerable<ulong> Current => Records.QuestRules.HomeBaseQuestLines.Append(StoryOfTheWeek);

    /// A line that isn't told now waits aside; one that has got longer, or another way, goes on with the first group that the player hasn't done.
    public void CatchUp()
    {
        foreach (var line in Inventory.QuestLineProgress.ToList())
            if (!Current.Contains(line.Id) || Records.Find<QuestLine>(line.Id) is not { } record) Move(line, Inventory, Local.Aside);
            else if (MayHaveMore(line) || IsOffItsWay(line, record)) Leave(line, record);
            else if (line.State == QuestLineProgressState.Intro) LeadBack(line, record);
    }

    /// Groups may have joined a line that was complete, and quests a group whose end is being told.
    private bool MayHaveMore(QuestLineProgress line) =>
        line.State == QuestLineProgressState.Complete || line.State == QuestLineProgressState.Outro && !_quests.IsDone(line.CurrentGroupId);

    private static bool IsOffItsWay(QuestLineProgress line, QuestLine record) =>
        line.State != QuestLineProgressState.WaitingToStart && !record.QuestGroups.Contains(line.CurrentGroupId);

    /// Who was led on while a group was missing, and hasn't begun the next one yet.
    private void LeadBack(QuestLineProgress line, QuestLine record)
    {
        if (FirstLeft(record) is not (> 0 and var missed) || missed == line.CurrentGroupId) return;
        if (_quests.FindGroup(line.CurrentGroupId) is { } early) Inventory.QuestGroupProgress.Remove(early);
        Enter(line, missed);
    }

    public void Settle()
    {
        foreach (ulong id in Current)
        {
            if (Records.Find<QuestLine>(id) is not { QuestGroups.Count: > 0 } record) continue;
            if (Inventory.QuestLineProgress.FirstOrDefault(line => line.Id == id) is not { } line)
                Inventory.QuestLineProgress.Add(line = new() { Id = id, CurrentGroupId = record.QuestGroups[0],
                    State = QuestLineProgressState.WaitingToStart });
            if (line.State == QuestLineProgressState.WaitingToStart)
            {
                if (line.StartAt == 0 && Session.AreMet(record.RequirementIds)) line.StartAt = Now + record.PostponeStart;
                if (line.StartAt > 0 && line.StartAt <= Now) Enter(line, record.QuestGroups[0]);
            }
            if (line.State == QuestLineProgressState.Active
                && _quests.FindGroup(line.CurrentGroupId)?.Quests.All(quest => quest.State == QuestProgressState.Collected) != false)
            {
                if (Records.Find<QuestGroup>(line.CurrentGroupId)?.OutroTextRefs.Count > 0) line.State = QuestLineProgressState.Outro;
                else Leave(line, record);
            }
        }
    }

    /// One that was begun before goes on.
    private void Enter(QuestLineProgress line, ulong id)
    {
        line.CurrentGroupId = id;
        if (Records.Find<QuestGroup>(id) is not { } record) return;
        if (_quests.FindGroup(id) is not { } group) Inventory.QuestGroupProgress.Add(group = new() { Id = id });
        if (group.Quests.Any(quest => quest.State != QuestProgressState.Locked))
        {
            line.State = QuestLineProgressState.Active;
            return;
        }
        line.State = record.IntroTextRefs.Count > 0 ? QuestLineProgressState.Intro : QuestLineProgressState.Active;
        _quests.Offer(group, record, line.State == QuestLineProgressState.Active ? QuestProgressState.Active : QuestProgressState.Locked);
    }

    private void Leave(QuestLineProgress line, QuestLine record)
    {
        if (FirstLeft(record) is > 0 and var next) Enter(line, next);
        else line.State = QuestLineProgressState.Complete;
    }

    private ulong FirstLeft(QuestLine record) => record.QuestGroups.FirstOrDefault(id => !_quests.IsDone(id) && Records.Find<QuestGroup>(id) is not null);

    private NarrationQuestLineEndResponse EndNarration(NarrationQuestLineEndRequest request)
    {
        var line = Inventory.QuestLineProgress.FirstOrDefault(line => line.Id == request.QuestLineId);
        if (line is null || Records.Find<QuestLine>(line.Id) is not { } record) throw new Refusal(Error.InvalidData, "There is no such quest line.");
        Require(line.State is QuestLineProgressState.Intro or QuestLineProgressState.Outro, Error.InvalidItem, "Nobody is telling anything.");
        if (line.State == QuestLineProgressState.Outro) Leave(line, record);
        else if (_quests.FindGroup(line.CurrentGroupId) is { } group && Records.Find<QuestGroup>(group.Id) is { } told)
        {
            line.State = QuestLineProgressState.Active;
            _quests.Offer(group, told, QuestProgressState.Active);
        }
        return new();
    }

    /// The wheel and the boards change for everybody; letter and story come once there is a page of events.
    public void BeginWeek()
    {
        long week = Calendar.WeekOf(Calendar.Today);
        if (Local.ThemedWeek == week || !Session.HasFeature(FeatureId.Events) || Records.ThemeOf(week) is not { } theme) return;
        Local.ThemedWeek = week;
        foreach (var other in Records.ThemedWeeks)
        {
            EndStory(other.QuestLine);
            EndStory(other.Sequel);
        }
        var letter = theme.Letter.Clone();
        if (IsSequelTold(theme)) letter.MergeFrom(theme.SequelLetter);
        letter.Title = Session.TextOf("inbox:week_until", new() { Text = letter.Title }, new() { Int = Calendar.FirstDayOf(week + 1) - 1 });
        Session.Post(letter);
    }

    private ulong StoryOfTheWeek =>
        Local.ThemedWeek > 0 && Records.ThemeOf(Local.ThemedWeek) is { } theme ? IsSequelTold(theme) ? theme.Sequel : theme.QuestLine : 0;

    /// Who has heard both hears them in turn.
    private bool IsSequelTold(ThemedWeek theme) =>
        Local.FinishedStories.Contains(theme.QuestLine)
            && (!Local.FinishedStories.Contains(theme.Sequel) || Local.ThemedWeek / Records.ThemedWeeks.Count % 2 == 1);

    /// With all that the player has done in it.
    private void Move(QuestLineProgress line, Inventory from, Inventory to)
    {
        LostAndFound.Move(line, from.QuestLineProgress, to.QuestLineProgress);
        foreach (ulong id in Records.Find<QuestLine>(line.Id)?.QuestGroups ?? [])
            if (from.QuestGroupProgress.FirstOrDefault(group => group.Id == id) is { } group)
                LostAndFound.Move(group, from.QuestGroupProgress, to.QuestGroupProgress);
    }

    /// Its rewards come by mail, and what it opened stays open: with the next time it begins anew.
    private void EndStory(ulong id)
    {
        if (Local.Aside.QuestLineProgress.FirstOrDefault(line => line.Id == id) is { } waiting) Move(waiting, Local.Aside, Inventory);
        var line = Inventory.QuestLineProgress.FirstOrDefault(line => line.Id == id);
        if (line?.State == QuestLineProgressState.Complete && !Local.FinishedStories.Contains(id)) Local.FinishedStories.Add(id);
        if (line is not null) Inventory.QuestLineProgress.Remove(line);
        foreach (ulong group in Records.Find<QuestLine>(id)?.QuestGroups ?? [line?.CurrentGroupId ?? 0]) _quests.End(group);
    }
}
