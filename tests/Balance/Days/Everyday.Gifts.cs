/*
 * Fetches rewards and gifts and spends currency in the shop for the simulated player. PlayDay
 * calls Fetch at the start of a visit and again after a battle. Fetch logs in first, keeps that
 * reply in _shown, collects from the inbox, daily gifts, quests, season, clan and expeditions, and
 * only then buys and raises the player's level. Requests go through Ask, which gives false on a
 * refusal, and several loops here have that refusal as their end. Copies are made of lists before
 * requests that may change them.
 */
using Economy;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.GameData.Quests;
using Proto.GameData.SeasonPass;
using Proto.GameData.Totalizer;
using Proto.Player.Quests;

namespace Balance;

/// Everything that waits to be fetched, and what gems and tokens buy.
internal sealed partial class Everyday
{
    /// <summary>
    /// Clan keys run from sim-clan-0 to sim-clan-11.
    /// </summary>
    private const int Clans = 12;

    /// <summary>
    /// The minutes belong to the day in _dayOfMinutes. The first Fetch of a new Day sets them to
    /// zero, so anything added before it on that day is lost.
    /// </summary>
    private int _minutesToday, _dayOfMinutes;

    /// <summary>
    /// The reply of the last login. The wheel and the giant are looked up here, and before the
    /// first Fetch it is empty, so neither is found.
    /// </summary>
    private SnapshotUpdate _shown = new();

    /// <summary>
    /// Looked up anew at each use, unlike _shown, which stays as it was at the login.
    /// </summary>
    private SnapshotUpdate Owned => _player.Documents.State.SnapshotUpdate;

    private void Fetch()
    {
        // Has to come first: FetchGiftsOfTheDay reads the wheel and the giant from this reply.
        _shown = _player.Login().ClientState.SnapshotUpdate;
        foreach (var letter in _player.Documents.Account.Inbox.ToList()) Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = letter.Id });
        FetchGiftsOfTheDay();
        FetchQuests();
        FetchSeason();
        FetchClanChest();
        // Collecting comes before starting, because the next step reads the running id again: a
        // trip that ends here can be followed by a new one in the same call.
        if (Inventory.Expeditions.RunningExpeditionId is > 0 and var trip)
            Ask<ConsumeExpeditionRewardResponse>("exp/consume", new ConsumeExpeditionRewardRequest { Id = trip });
        // The trip with the highest WorthToTeam goes. A stack of 10 essences counts 20 if two of
        // the team have its element, and nothing if none has. The test for a count above zero is
        // needed, as MaxBy throws on an empty list of numbers.
        if (Inventory.Expeditions is { RunningExpeditionId: 0, AvailableExpeditionIds: { Count: > 0 } offered })
            Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = offered.MaxBy(WorthToTeam) });
        // Shopping comes after the collecting, so that what was just fetched can be spent.
        Buy();
        // Level and experience are read again each round, so one call can climb several levels. A
        // refusal has to end the loop, or it would ask for the same level forever.
        while (Held(Currencies.PlayerExperience) >= Experience.ToLeave(Level, Records.Levels)
            && Ask<PlayerLevelUpResponse>("levelup", new PlayerLevelUpRequest { CurrentLevel = Level })) { }
    }

    /// Essences that its heroes lack.
    private int WorthToTeam(uint trip) =>
        Records.World.Expeditions.Items.FirstOrDefault(known => known.Id == trip)?.Reward?.ElementalTokens.Sum(stack =>
            Team.Count(hero => RecordOf(hero).ElementalType == stack.ElementalType) * stack.Count) ?? 0;

    /// <summary>
    /// The first block runs once a Day; the rest runs at each Fetch, since keys, chests, tickets
    /// and points can come with any battle.
    /// </summary>
    private void FetchGiftsOfTheDay()
    {
        // Day is at least 1 when PlayDay gets here and _dayOfMinutes starts at 0, so the first day
        // counts as new too.
        if (_dayOfMinutes != Day)
        {
            (_dayOfMinutes, _minutesToday) = (Day, 0);
            Ask<CollectDailyLoginBonusRewardResponse>("collect_daily_login", new CollectDailyLoginBonusRewardRequest());
            foreach (int box in new[] { 1, 2, 4 }) Ask<CollectScratchRewardResponse>("scratch_reward", new CollectScratchRewardRequest { ScratchedSlot = box });
            // Asks for each id below Day, on day 3 for 0, 1 and 2. Earlier ones are asked for
            // again; the answers are not looked at, so a refusal stops nothing.
            for (uint day = 0; day < Day; day++) Ask<ConsumeDailyBonusRewardResponse>("bonuses/consume", new ConsumeDailyBonusRewardRequest { Id = day });
        }
        while (Inventory.Rewards.DailyModeKeys >= Records.Rules.KeyRewards.KeysPerChest
            && Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.DailyKeyChest })) { }
        // Chests are taken in order: without a collected one, -1 + 1 asks for number 0, and after
        // number 4 it asks for 5. The progress is read again each round, and the first refusal
        // ends it.
        while (Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest,
            GameModeSlotId = BackendPlayer.Campaign, ParamInt1 = (CampaignProgress?.LastCollectedChest?.OrderNumber ?? -1) + 1 })) { }
        // Tickets are not counted beforehand: spins go on, one at a time, until one is refused.
        while (Ask<ConsumeDailySpinTicketResponse>("daily_spin/consume", new ConsumeDailySpinTicketRequest { SpinAmount = 1 })) { }
        // Comes after the spins, so that points they bring can count. The wheel's id is from the
        // login, its progress from Owned.
        if (_shown.ActiveDailySpin?.TotalizerId is > 0 and var wheel)
            foreach (var pointer in Reached(wheel, Owned.Progress.DailySpinProgress?.Totalizer))
                Ask<ConsumeDailySpinTotalizerCheckpointResponse>("daily_spin/totalizer/consume",
                    new ConsumeDailySpinTotalizerCheckpointRequest { CheckpointPointer = pointer });
        // Both the giant's id and its progress are from the login, so points made later are seen
        // at the next Fetch.
        if (_shown.ActiveGameModes?.GameModes.FirstOrDefault(mode => mode.SlotId == BackendPlayer.DailyDamage) is { TotalizerId: > 0 } giant)
            foreach (var pointer in Reached(giant.TotalizerId, giant.TotalizerProgress))
                Ask<ConsumeGameModeTotalizerCheckpointResponse>("gamemode/totalizer_consume", new ConsumeGameModeTotalizerCheckpointRequest
                    { SlotId = giant.SlotId, GameModeId = giant.GameModeId, CheckpointPointer = pointer });
    }

    /// <summary>
    /// Checkpoints whose points are reached and not yet collected. With 50 points, checkpoints at
    /// 20, 40 and 60, and 20 collected, only 40 is given. Without progress the comparison with null
    /// is false, and an unknown totalizer has no checkpoints: both give an empty list.
    /// </summary>
    private static List<TotalizerCheckpointPointer> Reached(ulong totalizer, Proto.Totalizer.Progress? progress) =>
        [.. (Records.Find<Totalizer>(totalizer)?.Checkpoints ?? []).Where(checkpoint =>
            progress?.Points >= checkpoint.Points && !progress.CollectedCheckpointPoints.Contains(checkpoint.Points))
            .Select(checkpoint => new TotalizerCheckpointPointer { TotalizerId = totalizer, PointsRequirement = checkpoint.Points })];

    private void FetchQuests()
    {
        foreach (var line in Inventory.QuestLineProgress.Where(line => line.State is QuestLineProgressState.Intro or QuestLineProgressState.Outro).ToList())
            Ask<NarrationQuestLineEndResponse>("quest_line/narration/end", new NarrationQuestLineEndRequest { QuestLineId = line.Id });
        foreach (var group in Inventory.QuestGroupProgress.ToList())
        {
            foreach (var quest in group.Quests.Where(IsDone).ToList())
                Ask<CollectQuestRewardResponse>("quests/collect_reward", new CollectQuestRewardRequest { QuestGroupId = group.Id, QuestId = quest.Id });
            // Looked up again after the collecting, because quest rewards may have moved the
            // group's totalizer. If the group is gone, the progress is null and Reached gives
            // nothing.
            var now = Inventory.QuestGroupProgress.FirstOrDefault(known => known.Id == group.Id);
            foreach (var pointer in Reached(Records.Find<QuestGroup>(group.Id)?.TotalizerId ?? 0, now?.TotalizerProgress))
                Ask<ConsumeQuestTotalizerCheckpointResponse>("quests/consume_totalizer",
                    new ConsumeQuestTotalizerCheckpointRequest { QuestGroupId = group.Id, CheckpointPointer = pointer });
        }

        // Quests for minutes played are judged here by _minutesToday while still active: a target
        // of 30 is done at 30 minutes, not at 29. Other types have to be pending already.
        bool IsDone(QuestProgress quest) => quest.State == QuestProgressState.PendingCollect
            || quest.State == QuestProgressState.Active && Records.Find<QuestDefinition>(quest.Id) is { Type: QuestType.MinutesPlayed } minutes
                && minutes.Target <= _minutesToday;
    }

    /// <summary>
    /// Two tracks: trophies first, then the pass by completed rooms. A missing pass or missing
    /// progress ends only the second.
    /// </summary>
    private void FetchSeason()
    {
        var season = Records.SeasonAt(Date.ToUnixTimeSeconds());
        // Measured by the highest trophies ever held, so losing some does not take a reward out of
        // reach.
        foreach (var item in season?.TrophyProgress?.Items ?? [])
            if (item.RequiredTrophies <= Inventory.Player.MaxTrophies && !Inventory.ConsumedTrophyRewardIds.Contains(item.Id))
                Ask<ConsumeTrophyProgressRewardResponse>("tp/consume", new ConsumeTrophyProgressRewardRequest { Id = item.Id });
        if (Records.Find<SeasonPass>(season?.Season?.SeasonPassId ?? 0) is not { } pass
            || !Owned.Progress.SeasonProgress.TryGetValue(Inventory.LastSeasonId, out var progress))
            return;
        // Without a record for the entry the value is null, which also counts as not collected.
        foreach (var entry in pass.Entries)
            if (entry.Requirement <= progress.RoomsCompleted && progress.SeasonPassProgress.GetValueOrDefault(entry.Id)?.CollectedFree != true)
                Collect(new SeasonPassEntry { Id = entry.Id, RewardType = SeasonPassReward.Free });
        // Past the last entry the stretch goal can be collected repeatedly; the refusal says when
        // no more is due. The pass needs at least one entry here.
        while (progress.RoomsCompleted > pass.Entries[^1].Requirement && Collect(new SeasonPassEntry { RewardType = SeasonPassReward.StretchGoal })) { }

        bool Collect(SeasonPassEntry entry) => Ask<CollectSeasonPassRewardResponse>("season/pass_collect",
            new CollectSeasonPassRewardRequest { SeasonId = Inventory.LastSeasonId, Entries = { entry } });
    }

    /// <summary>
    /// PlayDay calls this on the last morning of a month. It expects a season, its pass, a
    /// leaderboard and progress for it, and throws if one is missing.
    /// </summary>
    private string DescribeSeason()
    {
        var season = Records.SeasonAt(Date.ToUnixTimeSeconds())!;
        var pass = Records.Find<SeasonPass>(season.Season.SeasonPassId)!;
        var board = _player.Ask<GetLeaderBoardsListResponse>("leaderboard/list", new GetLeaderBoardsListRequest()).Entries
            .First(entry => entry.BoardId == Inventory.LastSeasonId);
        // The total of rooms is the last entry plus all stretch goals: with a last entry at 60 and
        // 10 goals of 5 rooms each, 110.
        return $"{Date:d MMMM} place {board.PlayerRank}, {Trophies} of {season.TrophyProgress.Items.Max(item => item.RequiredTrophies)} trophies, "
            + $"{Owned.Progress.SeasonProgress[Inventory.LastSeasonId].RoomsCompleted} of "
            + $"{pass.Entries[^1].Requirement + pass.StretchGoal.Requirement * pass.StretchGoal.CompletionLimit} rooms";
    }

    /// <summary>
    /// A member takes the chest if one is pending and does nothing else. Others join the first clan
    /// that accepts them; if all refuse, the next Fetch tries again.
    /// </summary>
    private void FetchClanChest()
    {
        if (_player.Documents.Local.Clan is { } own)
        {
            if (own.PendingChest.Length > 0) Ask<ConsumeClanChestResponse>("consume_clan_chest", new ConsumeClanChestRequest());
            return;
        }
        for (int clan = 0; clan < Clans; clan++)
            if (Ask<JoinClanResponse>("join_clan", new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join,
                TargetClanKey = $"sim-clan-{clan}" }))
                return;
    }

    // Shopping

    private int _shopDay;

    /// What is free, golden chests, and cards that the team lacks for its stars.
    private void Buy()
    {
        // Free products are taken at the first Buy of a Day only.
        if (_shopDay != Day)
        {
            _shopDay = Day;
            foreach (var product in Products().Where(product => product is { CanPurchase: true, Free: true }).ToList()) Purchase(product);
        }
        // Price, purse and offer are checked again for each chest, so it buys until one of them
        // fails or the purchase is refused. CanPay leaves alone what is saved for a trader.
        foreach (string chest in new[] { "royal_chest", "clan_royal_chest" })
            while (Records.Shop.ShopProducts.First(product => product.ProductId == chest).GameCurrencyPrice is var price && CanPay(price)
                && Products().FirstOrDefault(product => product.ProductId == chest) is { } offer && Purchase(offer)) { }
        // Only offers with a single kind of card match, and only for one of the team who has a
        // next star and too few cards for it. The list is fixed before the first purchase, but
        // CanPay looks at the purse before each.
        foreach (var offer in Products().Where(product => product is { CanPurchase: true, Free: false, Prize.HeroCards: [var cards] }
            && Team.Exists(hero => hero.Id == cards.Id && EvolveCostOf(hero) is not null && !HasCardsForStar(hero))).ToList())
            if (CanPay(offer.GameCurrencyPrice)) Purchase(offer);
    }

    /// <summary>
    /// Evaluated lazily over the shop's own lists, which is why Buy makes a copy before it
    /// purchases in a loop.
    /// </summary>
    private IEnumerable<ShopProductV2> Products() =>
        _player.Shop is var shop ? shop.ProductsV2.Concat(shop.ScheduledDeals.SelectMany(deal => deal.Products)) : [];

    private bool Purchase(ShopProductV2 product) =>
        Ask<PurchaseProductResponse>("purchase_product", new PurchaseProductRequest { UniqueProductId = product.UniqueId });
}
