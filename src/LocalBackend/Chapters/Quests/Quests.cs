/*
 * Keeps the player's quest groups and takes their quests from Locked through Active and
 * PendingCollect to Collected. Settle sets up the groups of the day, the week and the campaign;
 * Measure updates progress and marks what is reached; CollectQuest pays and starts the chained
 * quest. QuestLines uses Offer, IsDone and End for the groups of its stories. Progress lives in
 * the inventory or, for lines put aside, in Local.Aside. Offering a group again clears its quests,
 * so rewards that wait have to be posted first.
 */
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Quests;
using Proto.Player;
using Proto.Player.Quests;
using static LocalBackend.Refusal;
using Transfer = Proto.GameData.Quests.QuestDefinition.Types.ProgressTransferType;

namespace LocalBackend;

/// Quests of the day, the week and the campaign.
internal sealed partial class Quests : Chapter
{
    public Quests(Session session) : base(session)
    {
        On(Operations.CollectQuestReward, CollectQuest);
        On(Operations.ConsumeQuestTotalizerReward, CollectQuestCheckpoint);
        // The handler itself changes nothing and answers with an empty message.
        On(Operations.RefreshQuests, _ => new());
    }

    /// <summary>
    /// Looks in the inventory only; a group that was put aside isn't found.
    /// </summary>
    public QuestGroupProgress? FindGroup(ulong id) => Inventory.QuestGroupProgress.FirstOrDefault(group => group.Id == id);
    /// <summary>
    /// A group that isn't there is not done, since null is not true, but one without quests is.
    /// </summary>
    public bool IsDone(ulong id) => FindGroup(id)?.Quests.All(quest => quest.State == QuestProgressState.Collected) == true;

    /// <summary>
    /// The two zeros for the campaign stand for no end: SettleGroup creates that group once and
    /// then leaves it alone.
    /// </summary>
    public void Settle()
    {
        long week = Calendar.WeekOf(Calendar.Today);
        SettleGroup(Records.QuestRules.DailyQuests, Calendar.StartOfDay(Calendar.Today), Calendar.NextMidnight);
        SettleGroup(Records.QuestRules.WeeklyQuests, Calendar.StartOfDay(Calendar.FirstDayOf(week)), Calendar.StartOfDay(Calendar.FirstDayOf(week + 1)));
        SettleGroup(Records.QuestRules.CampaignQuests, 0, 0);
    }

    private void SettleGroup(ulong id, long from, long to)
    {
        if (Records.Find<QuestGroup>(id) is not { } record) return;
        var group = FindGroup(id);
        // A group stays if it needs no end, has the same end already, or has an end still ahead.
        // One that ends at 2000 is kept at 1999 and replaced from 2000 on. A timed group without a
        // stored end is replaced too.
        if (group is not null && (to == 0 || group.TimeValidity?.To?.Seconds == to || group.TimeValidity?.To?.Seconds > Now)) return;

        if (group is null) Inventory.QuestGroupProgress.Add(group = new() { Id = id });
        else
        {
            // Has to come before Offer, which clears the quests and with them what waits to be
            // fetched.
            PostRewards([group]);
            if (group.TotalizerProgress is { } totalizer) Session.Restart(totalizer, record.TotalizerId);
        }
        if (to > 0) group.TimeValidity = new() { From = new Timestamp { Seconds = from }, To = new Timestamp { Seconds = to } };
        // The old ids are collected before Offer clears them, so that Draw can prefer quests that
        // weren't there last time.
        Offer(group, record, QuestProgressState.Active, to > 0 ? Draw(record, [.. group.Quests.Select(quest => quest.Id)]) : null);
    }

    /// Of what was done, and never fetched.
    private void PostRewards(IEnumerable<QuestGroupProgress> groups)
    {
        // ToList is needed: the filter reads the state that the loop below changes, and a second
        // run of the query would find nothing to post. A quest whose prize is unknown is left out
        // and keeps its state.
        var kept = (from one in groups from quest in one.Quests
                    where quest.State == QuestProgressState.PendingCollect || IsPlayed(quest, one)
                    select (Quest: quest, Prize: PrizeOf(quest))).Where(done => done.Prize is not null).ToList();
        // Marks them as fetched, so that a later call doesn't post the same rewards again.
        foreach (var (quest, _) in kept) quest.State = QuestProgressState.Collected;
        Session.Post(Prizes.Together(kept.Select(done => done.Prize)), InboxItem.Types.Type.Quest, InboxItem.Types.Icon.Quests, "inbox:quests",
            "inbox:quests_message");
    }

    /// <summary>
    /// While the definition exists it decides, and one without a prize gives an empty prize, so
    /// that the quest can still be closed. Otherwise the copy in Local.Earned is used, and null
    /// means that there is none.
    /// </summary>
    private Prize? PrizeOf(QuestProgress quest) =>
        Records.Find<QuestDefinition>(quest.Id) is { } definition ? definition.Prize ?? new() : Local.Earned.GetValueOrDefault(quest.Id);

    /// What was done and is no longer on offer, for now or for good, comes by mail, and stays fetched when it is offered again.
    public void PostForgotten()
    {
        if (Records.World.QuestConfig.FirstOrDefault() is not { } rules) return;      // nobody knows what is on offer
        // Groups of every line in the inventory count as on offer, whatever the state of the line.
        var offered = Inventory.QuestLineProgress.SelectMany(line => Records.Find<QuestLine>(line.Id)?.QuestGroups ?? [])
            .Concat([rules.DailyQuests, rules.WeeklyQuests, rules.CampaignQuests]).ToHashSet();
        // All groups put aside are included without a check against what is offered.
        PostRewards([.. Local.Aside.QuestGroupProgress, .. Inventory.QuestGroupProgress.Where(group => !offered.Contains(group.Id))]);
    }

    /// A group that is no longer on offer, wherever its progress is kept: rewards that wait come by mail.
    public void End(ulong id)
    {
        foreach (var groups in new[] { Inventory.QuestGroupProgress, Local.Aside.QuestGroupProgress })
        {
            // Post first, then remove: the rewards are read from the very groups that the next
            // step drops.
            PostRewards(groups.Where(group => group.Id == id));
            CatchingUp.KeepOnly(groups, group => group.Id != id);
        }
    }

    /// <summary>
    /// Keeps a copy of the prize of each quest that waits to be fetched, so that PrizeOf can still
    /// pay it when the definition is gone.
    /// </summary>
    private void RememberPrizes()
    {
        var done = Inventory.QuestGroupProgress.Concat(Local.Aside.QuestGroupProgress).SelectMany(group => group.Quests)
            .Where(quest => quest.State == QuestProgressState.PendingCollect).Select(quest => quest.Id).ToHashSet();
        // Drops what is no longer waiting. The keys are listed first because the loop removes from
        // the same map. A waiting quest without a definition keeps its entry, as the next loop
        // passes over it.
        foreach (ulong id in Local.Earned.Keys.Where(id => !done.Contains(id)).ToList()) Local.Earned.Remove(id);
        foreach (ulong id in done)
            if (Records.Find<QuestDefinition>(id)?.Prize is { } prize) Local.Earned[id] = prize.Clone();
    }

    /// Clients count the minutes, and tell of them only when the player fetches the reward. What is known here are those of the last visit.
    private bool IsPlayed(QuestProgress quest, QuestGroupProgress group) =>
        quest.State == QuestProgressState.Active && Local.LoginAt > 0 && group.TimeValidity is { From: not null, To: not null } time
            && Records.Find<QuestDefinition>(quest.Id) is { Type: QuestType.MinutesPlayed } definition
            && Math.Min(Local.LatestMoment, time.To.Seconds) - Math.Max(Local.LoginAt, time.From.Seconds) >= definition.Target * 60;

    /// All its quests, or those that were drawn; those that follow another one wait for it.
    public void Offer(QuestGroupProgress group, QuestGroup record, QuestProgressState state, List<QuestDefinition>? drawn = null)
    {
        var definitions = drawn ?? [.. record.QuestIds.Select(Records.Find<QuestDefinition>).OfType<QuestDefinition>()];
        // Points collected so far survive a second offer, such as the one after a story's intro. A
        // record without a totalizer takes them away.
        group.TotalizerProgress = record.TotalizerId == 0 ? null : group.TotalizerProgress ?? new();
        group.Quests.Clear();
        // The group now lives in the inventory, and a second copy aside could pay its rewards
        // again.
        CatchingUp.KeepOnly(Local.Aside.QuestGroupProgress, rest => rest.Id != group.Id);
        foreach (var definition in definitions)
        {
            // Only quests offered now can hold another back. If A is chained to B and both are
            // offered, B waits as Locked; if B was drawn without A, it gets the given state.
            var quest = new QuestProgress { Id = definition.Header.Id,
                State = definitions.Exists(other => other.ChainedId == definition.Header.Id) ? QuestProgressState.Locked : state };
            group.Quests.Add(quest);
            if (quest.State == QuestProgressState.Active) Begin(quest, definition);
        }
    }

    /// Who was early finds it done.
    private void Begin(QuestProgress quest, QuestDefinition definition)
    {
        quest.State = QuestProgressState.Active;
        if (definition.SkipUpdateProgressAtStart) return;
        // Takes the higher of the two, so that progress handed over by Follow isn't lost: 3 done
        // before and 5 handed over make 5, not 8.
        if (QuestKind.All.GetValueOrDefault(definition.Type)?.Before is { } before) quest.Progress = Math.Max(quest.Progress, before(Session, definition));
    }

    /// <summary>
    /// Hands progress on by the rule of the finished quest. With 14 done of 10, All passes on 14,
    /// Delta the 4 beyond the target, and anything else 0. If either definition is missing, the
    /// next quest stays locked.
    /// </summary>
    private void Follow(QuestProgress next, QuestProgress done)
    {
        if (Records.Find<QuestDefinition>(done.Id) is not { } before || Records.Find<QuestDefinition>(next.Id) is not { } definition) return;
        next.Progress = before.ChainedQuestTransferType switch { Transfer.All => done.Progress, Transfer.Delta => Math.Max(0, done.Progress - before.Target),
            _ => 0 };
        Begin(next, definition);
    }

    /// What is no more stands before nothing. Groups without an end get what has joined them since; others draw it next time.
    public void CatchUp()
    {
        // Every quest in an open or timed group must have a definition here, and every open group
        // a record: the lookups below don't check for null.
        foreach (var group in Inventory.QuestGroupProgress)
        {
            // Those of a story begin when the narrator has spoken.
            bool isOpen = group.Id == Records.QuestRules.CampaignQuests
                || Inventory.QuestLineProgress.Any(line => line.CurrentGroupId == group.Id && line.State == QuestLineProgressState.Active);
            if (!isOpen && group.TimeValidity is null) continue;
            // Newcomers enter as Locked, and the loop below begins them in the same pass unless
            // they follow a quest that isn't collected.
            if (isOpen)
                foreach (ulong id in Records.Find<QuestGroup>(group.Id)!.QuestIds)
                    if (Records.Find<QuestDefinition>(id) is not null && !group.Quests.Any(quest => quest.Id == id))
                        group.Quests.Add(new QuestProgress { Id = id, State = QuestProgressState.Locked });
            foreach (var quest in group.Quests.Where(quest => quest.State == QuestProgressState.Locked))
            {
                // The predecessor is looked for within the group. Without one the quest begins at
                // once; with one that isn't collected it stays locked.
                var before = group.Quests.FirstOrDefault(other => Records.Find<QuestDefinition>(other.Id)!.ChainedId == quest.Id);
                if (before is null) Begin(quest, Records.Find<QuestDefinition>(quest.Id)!);
                else if (before.State == QuestProgressState.Collected) Follow(quest, before);
            }
        }
    }

    /// Progress by what the documents hold now, and quests whose target is reached.
    public void Measure()
    {
        foreach (var group in Inventory.QuestGroupProgress)
            foreach (var quest in group.Quests)
            {
                if (quest.State != QuestProgressState.Active || Records.Find<QuestDefinition>(quest.Id) is not { } definition) continue;
                // Progress never falls: who held 500 coins and now has 200 still stands at 500.
                // Kinds that count deeds have no measure and keep the progress they have.
                if (QuestKind.All.GetValueOrDefault(definition.Type)?.Measure is { } measure)
                    quest.Progress = Math.Max(quest.Progress, measure(Session, definition));
                // Reaching the target isn't enough while a requirement is unmet; the quest then
                // stays active and is looked at again by the next call.
                if (quest.Progress >= definition.Target && Session.AreMet(definition.AdditionalFulfilRequirements))
                    quest.State = QuestProgressState.PendingCollect;
            }
        // Comes last, so that the prizes of quests which have just reached their target are
        // remembered too.
        RememberPrizes();
    }

    private CollectQuestRewardResponse CollectQuest(CollectQuestRewardRequest request)
    {
        var group = FindGroup(request.QuestGroupId);
        var quest = group?.Quests.FirstOrDefault(quest => quest.Id == request.QuestId);
        if (quest is null || Records.Find<QuestDefinition>(quest.Id) is not { } definition || Records.Find<QuestGroup>(group!.Id) is not { } record)
            throw new Refusal(Error.InvalidData, "There is no such quest.");
        Require(quest.State != QuestProgressState.Collected, Error.RewardAlreadyCollected, "This quest was collected before.");
        // Clients count the minutes alone: while they load, too, and from a midnight that summer time moves.
        bool isPlayed = quest.State == QuestProgressState.Active && definition.Type == QuestType.MinutesPlayed;
        Require(isPlayed || quest.State == QuestProgressState.PendingCollect, Error.NotUnlocked,
            $"The quest stands at {quest.Progress} of {definition.Target}.");

        (quest.State, quest.Progress) = (QuestProgressState.Collected, Math.Max(quest.Progress, definition.Target));
        // Points are matched to quests by their position in the record; a quest that isn't listed
        // there, or has no entry, adds 0.
        if (group.TotalizerProgress is { } totalizer) totalizer.Points += record.TotalizerPoints.ElementAtOrDefault(record.QuestIds.IndexOf(quest.Id));
        // Needs the progress set above, because Follow hands on a part of it. A chained quest that
        // has already begun is left as it is.
        if (group.Quests.FirstOrDefault(next => next.Id == definition.ChainedId) is { State: QuestProgressState.Locked } chained) Follow(chained, quest);
        return new() { Payout = Session.Grant(definition.Prize) };
    }

    private ConsumeQuestTotalizerCheckpointResponse CollectQuestCheckpoint(ConsumeQuestTotalizerCheckpointRequest request)
    {
        var group = FindGroup(request.QuestGroupId);
        // A group without a totalizer is refused like one that doesn't exist.
        if (group?.TotalizerProgress is null || Records.Find<QuestGroup>(group.Id) is not { } record)
            throw new Refusal(Error.InvalidData, "There is no such group.");
        var payout = Session.CollectCheckpoint(group.TotalizerProgress, record.TotalizerId, request.CheckpointPointer);
        return new() { Payout = payout, NewTotalizerProgress = group.TotalizerProgress };
    }
}
