using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.Player.Quests;
using Transfer = Proto.GameData.Quests.QuestDefinition.Types.ProgressTransferType;

namespace LocalBackend;

/// Quests of the day, the week and the campaign, and the lines that tell stories.
public sealed partial class Backend
{
    private void DefineQuests()
    {
        On(Operations.CollectQuestReward, CollectQuest);
        On(Operations.ConsumeQuestTotalizerReward, CollectQuestCheckpoint);
        On(Operations.RefreshQuests, _ => new());
        On(Operations.NarrationQuestLineEnd, EndNarration);
    }

    private QuestConfig QuestRules => _world.World.QuestConfig.FirstOrDefault() ?? new();
    private QuestGroupProgress? FindGroup(ulong id) => Inventory.QuestGroupProgress.FirstOrDefault(group => group.Id == id);

    private void SettleQuests()
    {
        long week = WeekOf(Today);
        if (Local.PlayDay != Today) (Local.PlayDay, Local.PlayDayBegan) = (Today, Now);
        SettleGroup(QuestRules.DailyQuests, StartOfDay(Today), NextMidnight);
        SettleGroup(QuestRules.WeeklyQuests, StartOfDay(FirstDayOf(week)), StartOfDay(FirstDayOf(week + 1)));
        SettleGroup(QuestRules.CampaignQuests, 0, 0);
    }

    private void SettleGroup(ulong id, long from, long to)
    {
        if (_world.Find<QuestGroup>(id) is not { } record) return;
        var group = FindGroup(id);
        if (group is not null && (to == 0 || group.TimeValidity?.To?.Seconds == to || group.TimeValidity?.To?.Seconds > Now)) return;

        if (group is null) Inventory.QuestGroupProgress.Add(group = new() { Id = id });
        else
        {
            PostRewards(group);
            if (group.TotalizerProgress is { } totalizer) Restart(totalizer, record.TotalizerId);
        }
        if (to > 0) group.TimeValidity = new() { From = new Timestamp { Seconds = from }, To = new Timestamp { Seconds = to } };
        Offer(group, record, QuestProgressState.Active, to > 0 ? DrawQuests(record, [.. group.Quests.Select(quest => quest.Id)]) : null);
    }

    /// Of what was done, and never fetched.
    private void PostRewards(QuestGroupProgress group)
    {
        var kept = group.Quests.Where(quest => quest.State == QuestProgressState.PendingCollect).Select(quest => _world.Find<QuestDefinition>(quest.Id)?.Prize);
        Post(Together(kept), InboxItem.Types.Type.Quest, InboxItem.Types.Icon.Quests, "inbox:quests", "inbox:quests_message");
    }

    /// All its quests, or those that were drawn; those that follow another one wait for it.
    private void Offer(QuestGroupProgress group, QuestGroup record, QuestProgressState state, List<QuestDefinition>? drawn = null)
    {
        var definitions = drawn ?? [.. record.QuestIds.Select(_world.Find<QuestDefinition>).OfType<QuestDefinition>()];
        group.TotalizerProgress = record.TotalizerId == 0 ? null : group.TotalizerProgress ?? new();
        group.Quests.Clear();
        foreach (var definition in definitions)
        {
            var quest = new QuestProgress { Id = definition.Header.Id, State = definitions.Exists(other => other.ChainedId == definition.Header.Id) ? QuestProgressState.Locked : state };
            group.Quests.Add(quest);
            if (quest.State == QuestProgressState.Active) Begin(quest, definition);
        }
    }

    /// Who was early finds it done.
    private void Begin(QuestProgress quest, QuestDefinition definition)
    {
        quest.State = QuestProgressState.Active;
        if (definition.SkipUpdateProgressAtStart) return;
        ulong building = definition.MetaData?.HomeBaseObjectId ?? 0;
        if (definition.Type == QuestType.BuildingBuild) quest.Progress = Math.Max(quest.Progress, Opened.Count(element => element.ObjectId == building));
        bool isNothingLeft = definition.Type is QuestType.SpecificObstacleClear or QuestType.ObstacleClear && !State.HomeBase.Cities.SelectMany(city => city.CityElements)
            .Any(element => building == 0 ? ObjectOf(element)?.Type == HomeBaseObjectType.Obstacle : element.ObjectId == building);
        if (isNothingLeft) quest.Progress = Math.Max(quest.Progress, definition.Target);
    }

    /// Progress by what the documents hold now, and quests whose target is reached.
    private void MeasureQuests()
    {
        foreach (var group in Inventory.QuestGroupProgress)
            foreach (var quest in group.Quests)
            {
                if (quest.State != QuestProgressState.Active || _world.Find<QuestDefinition>(quest.Id) is not { } definition) continue;
                if (StateFor(definition) is { } state) quest.Progress = Math.Max(quest.Progress, state);
                if (quest.Progress >= definition.Target && AreMet(definition.AdditionalFulfilRequirements)) quest.State = QuestProgressState.PendingCollect;
            }
    }

    private CollectQuestRewardResponse CollectQuest(CollectQuestRewardRequest request)
    {
        var group = FindGroup(request.QuestGroupId);
        var quest = group?.Quests.FirstOrDefault(quest => quest.Id == request.QuestId);
        if (!(quest is not null && _world.Find<QuestDefinition>(quest.Id) is { } definition && _world.Find<QuestGroup>(group!.Id) is { } record)) throw new Refusal(Error.InvalidData, "There is no such quest.");
        Require(quest.State != QuestProgressState.Collected, Error.RewardAlreadyCollected, "This quest was collected before.");
        // Clients count the minutes alone.
        bool isPlayed = quest.State == QuestProgressState.Active && definition.Type == QuestType.MinutesPlayed && Now - Local.PlayDayBegan >= definition.Target * 60L;
        Require(isPlayed || quest.State == QuestProgressState.PendingCollect, Error.NotUnlocked, $"The quest stands at {quest.Progress} of {definition.Target}.");

        (quest.State, quest.Progress) = (QuestProgressState.Collected, Math.Max(quest.Progress, definition.Target));
        if (group.TotalizerProgress is { } totalizer) totalizer.Points += record.TotalizerPoints.ElementAtOrDefault(record.QuestIds.IndexOf(quest.Id));
        if (group.Quests.FirstOrDefault(next => next.Id == definition.ChainedId) is { State: QuestProgressState.Locked } chained && _world.Find<QuestDefinition>(chained.Id) is { } following)
        {
            chained.Progress = definition.ChainedQuestTransferType switch { Transfer.All => quest.Progress, Transfer.Delta => Math.Max(0, quest.Progress - definition.Target), _ => 0 };
            Begin(chained, following);
        }
        return new() { Payout = Grant(definition.Prize) };
    }

    private ConsumeQuestTotalizerCheckpointResponse CollectQuestCheckpoint(ConsumeQuestTotalizerCheckpointRequest request)
    {
        var group = FindGroup(request.QuestGroupId);
        if (!(group?.TotalizerProgress is not null && _world.Find<QuestGroup>(group.Id) is { } record)) throw new Refusal(Error.InvalidData, "There is no such group.");
        var payout = CollectCheckpoint(group.TotalizerProgress, record.TotalizerId, request.CheckpointPointer);
        return new() { Payout = payout, NewTotalizerProgress = group.TotalizerProgress };
    }

    // Lines: one group after the other, each between what its narrator says.

    private void SettleLines()
    {
        ulong ofTheWeek = Local.ThemedWeek > 0 ? ThemeOf(Local.ThemedWeek)?.QuestLine ?? 0 : 0;
        foreach (ulong id in QuestRules.HomeBaseQuestLines.Append(ofTheWeek))
        {
            if (_world.Find<QuestLine>(id) is not { QuestGroups.Count: > 0 } record) continue;
            if (Inventory.QuestLineProgress.FirstOrDefault(line => line.Id == id) is not { } line)
                Inventory.QuestLineProgress.Add(line = new() { Id = id, CurrentGroupId = record.QuestGroups[0], State = QuestLineProgressState.WaitingToStart });
            if (line.State == QuestLineProgressState.WaitingToStart)
            {
                if (line.StartAt == 0 && AreMet(record.RequirementIds)) line.StartAt = Now + record.PostponeStart;
                if (line.StartAt > 0 && line.StartAt <= Now) Enter(line, record.QuestGroups[0]);
            }
            if (line.State == QuestLineProgressState.Active && FindGroup(line.CurrentGroupId)?.Quests.All(quest => quest.State == QuestProgressState.Collected) != false)
            {
                if (_world.Find<QuestGroup>(line.CurrentGroupId)?.OutroTextRefs.Count > 0) line.State = QuestLineProgressState.Outro;
                else Leave(line, record);
            }
        }
    }

    private void Enter(QuestLineProgress line, ulong id)
    {
        line.CurrentGroupId = id;
        if (_world.Find<QuestGroup>(id) is not { } record) return;
        if (FindGroup(id) is not { } group) Inventory.QuestGroupProgress.Add(group = new() { Id = id });
        line.State = record.IntroTextRefs.Count > 0 ? QuestLineProgressState.Intro : QuestLineProgressState.Active;
        Offer(group, record, line.State == QuestLineProgressState.Active ? QuestProgressState.Active : QuestProgressState.Locked);
    }

    private void Leave(QuestLineProgress line, QuestLine record)
    {
        int next = record.QuestGroups.IndexOf(line.CurrentGroupId) + 1;
        if (next < record.QuestGroups.Count) Enter(line, record.QuestGroups[next]);
        else line.State = QuestLineProgressState.Complete;
    }

    private NarrationQuestLineEndResponse EndNarration(NarrationQuestLineEndRequest request)
    {
        var line = Inventory.QuestLineProgress.FirstOrDefault(line => line.Id == request.QuestLineId);
        if (!(line is not null && _world.Find<QuestLine>(line.Id) is { } record)) throw new Refusal(Error.InvalidData, "There is no such quest line.");
        Require(line.State is QuestLineProgressState.Intro or QuestLineProgressState.Outro, Error.InvalidItem, "Nobody is telling anything.");
        if (line.State == QuestLineProgressState.Outro) Leave(line, record);
        else if (FindGroup(line.CurrentGroupId) is { } group && _world.Find<QuestGroup>(group.Id) is { } told)
        {
            line.State = QuestLineProgressState.Active;
            Offer(group, told, QuestProgressState.Active);
        }
        return new();
    }
}
