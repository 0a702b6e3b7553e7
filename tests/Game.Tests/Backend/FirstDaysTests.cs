/*
 * Checks battles, chests, training, reminders, talks and saved games by sending requests as a
 * BackendPlayer and reading its inventory and documents. Each test creates its own player, and
 * only the test of a new start shares a store between two of them. Time moves through Wait,
 * counted in hours, so daily rewards and cooldowns can be tested without real waiting. Most steps
 * build on the state left by the ones before, so their order within a test matters.
 */
using Economy;
using Game.Backend;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Features;
using Xunit.Abstractions;

/// What a new player does on the first days, through the operations alone.
public class FirstDaysTests(ITestOutputHelper output)
{
    /// <summary>
    /// Follows one player through a single chain: a won battle, its chest, a trained hero, then the
    /// first player level.
    /// </summary>
    [Fact]
    public void A_new_player_wins_opens_a_chest_and_trains_a_hero()
    {
        var player = new BackendPlayer();
        int energy = player[Currencies.Energy], gold = player[Currencies.Gold];
        var start = player.Start();
        Assert.Null(start.Error);
        // The energy is taken when the battle starts, not when it ends.
        Assert.Equal(energy - 5, player[Currencies.Energy]);
        var end = player.End(start);
        Assert.Null(end.Error);
        Assert.Equal(3, end.ResolvedGameResult.NewStarCount);
        Assert.True(player[Currencies.Gold] > gold);
        Assert.NotNull(end.SnapshotUpdate.ActiveGameModes);

        gold = player[Currencies.Gold];
        Assert.Equal(end.ResolvedGameResult, player.End(start).ResolvedGameResult);      // reported again: nothing more
        Assert.Equal(gold, player[Currencies.Gold]);

        var chest = player.Ask<ConsumeRewardResponse>("consume_reward",
            new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign });
        Assert.NotEmpty(chest.Chest.GameCurrencies);
        // ParamInt1 picks the chest and was left at 0 above. Chest 9 is out of reach after one
        // battle, so it must be refused as not unlocked, not as already collected.
        Assert.Equal(Error.NotUnlocked, player.Ask<ConsumeRewardResponse>("consume_reward",
            new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign, ParamInt1 = 9 }).Error.Error);

        var trained = player.Ask<HeroLevelUpResponse>("hero_levelup", new HeroLevelUpRequest { HeroId = CharacterTypeId.Tulve });
        Assert.Equal((null, 2), (trained.Error, trained.Hero.Level));
        var risen = player.Ask<PlayerLevelUpResponse>("levelup", new PlayerLevelUpRequest { CurrentLevel = 1 });
        Assert.Equal(2, risen.NewLevel);
        Assert.Contains(player.Inventory.Heroes, hero => hero.Id == risen.Chests.Single().HeroCards.Single().Id);      // the first level brings somebody along
        // The shift binds before &, so this tests the single bit at the position given by the
        // feature id.
        Assert.True((player.Inventory.FeaturesMask >> (int)FeatureId.Heroes & 1) == 1);
    }

    /// <summary>
    /// The battle is left unreported, and the login must still carry the currencies, game modes and
    /// loadouts, although none of them was asked for.
    /// </summary>
    [Fact]
    public void Who_logs_in_again_is_told_everything()
    {
        var player = new BackendPlayer();
        player.Start();
        var update = player.Login().ClientState.SnapshotUpdate;
        Assert.NotEmpty(update.Inventory.GameCurrencies);
        Assert.NotEmpty(update.ActiveGameModes.GameModes);
        Assert.NotEmpty(update.LoadoutInfo.SavedLoadouts);
    }

    [Fact]
    public void Enemies_grow_weaker_for_who_keeps_failing_a_dungeon_until_all_its_stars_are_had()
    {
        var player = new BackendPlayer();
        var factors = new List<float>();
        // Each entry gives the days to wait, the rooms reported and the lives left: six failures,
        // a win with one life, then two wins with three lives.
        foreach (var (days, rooms, livesLeft) in ((int, int, int)[])[(1, 1, 0), (1, 1, 0), (1, 1, 0), (1, 1, 0), (1, 1, 0), (1, 1, 0), (1, int.MaxValue, 1),
            (7, int.MaxValue, 3), (1, int.MaxValue, 3)])
        {
            player.Wait(24 * days);
            var start = player.Start(isFirst: true);
            // Read before the battle ends, so each factor reflects the earlier runs only. Without
            // generic parameters nothing is weakened and the factor is 1.
            factors.Add(start.GameplayConfig.ParamsGeneric?.CombatModifiers.Min(modifier => modifier.Value) ?? 1);
            player.End(start, rooms, livesLeft);
        }
        // The first failure changes nothing, and the second to fifth each take off 0.05, down to
        // 0.8. Neither a sixth failure, nor a win with one life, nor a week of waiting moves it;
        // the win with three lives brings it back to 1. Rounding removes float noise.
        Assert.Equal([1, 1, 0.95f, 0.9f, 0.85f, 0.8f, 0.8f, 0.8f, 1], factors.Select(factor => MathF.Round(factor, 3)));
    }

    [Fact]
    public void A_reminder_rests_for_good_once_it_was_shown_often_enough()
    {
        var player = new BackendPlayer();
        // A reminder shown only once would never go through the case where it is still to come
        // back.
        var reminder = BackendPlayer.Records.World.Reminders.First(reminder => reminder.TimesShownMax > 1);
        for (int i = 1; i <= reminder.TimesShownMax; i++)
        {
            player.Wait(48);
            var shown = player.Ask<ReminderDismissResponse>("dismiss_reminder", new ReminderDismissRequest { ReminderId = reminder.Id })
                .Inventory.ReminderTracking.ReminderData.Single();
            // Looks ten years ahead: a reminder whose cooldown has not run out even then counts as
            // resting for good. With a maximum of 3, the expected answers are true, true, false.
            bool isReady = shown.LastShown + reminder.CooldownHours * 3600L < player.GetUtcNow().AddYears(10).ToUnixTimeSeconds();
            Assert.Equal(i < reminder.TimesShownMax, isReady);
        }
    }

    /// Who plays two dungeons a day, and never gets beyond the first floor, still sees heroes grow.
    [Fact]
    public void Within_days_a_hero_gains_a_star_and_everything_is_there_after_a_new_start()
    {
        // Shared with the second player below, who can know the heroes and gold only from what was
        // stored here.
        var store = new MemoryStore();
        var player = new BackendPlayer(store: store);
        int day = 0;
        // Stops once any hero has two stars, or after 14 days.
        for (; day < 14 && player.Inventory.Heroes.Max(hero => hero.StarRank) < 2; day++)
        {
            player.Wait(24);
            player.Login();
            for (int i = 0; i < 2; i++) player.End(player.Start(isFirst: true), livesLeft: 2);
            CollectAll(player);
            foreach (var hero in player.Inventory.Heroes)
            {
                // Refusals are expected here: evolving is simply tried for each hero daily, and
                // levelling goes on until the first refusal.
                player.Ask<HeroEvolveResponse>("hero_evolve", new HeroEvolveRequest { HeroId = hero.Id });
                while (player.Ask<HeroLevelUpResponse>("hero_levelup", new HeroLevelUpRequest { HeroId = hero.Id }).Error is null) { }
            }
        }
        output.WriteLine($"Day {day}: {string.Join(", ", player.Inventory.Heroes.Select(hero => $"{hero.Id} level {hero.Level}, {hero.StarRank} stars"))}; player level {player.Inventory.Player.Level}");
        // The day is raised after each pass, so a star gained on the very first day gives 1 and
        // none at all gives 14. Both fail, as too fast and too slow.
        Assert.InRange(day, 2, 10);

        var again = new BackendPlayer(store: store);
        Assert.Equal(player.Inventory.Heroes, again.Inventory.Heroes);
        Assert.Equal(player[Currencies.Gold], again[Currencies.Gold]);
    }

    /// <summary>
    /// Asks for every kind of reward without checking whether it is due. Most replies are ignored,
    /// and the open-ended loops stop at a refusal.
    /// </summary>
    private static void CollectAll(BackendPlayer player)
    {
        player.Ask<CollectDailyLoginBonusRewardResponse>("collect_daily_login", new CollectDailyLoginBonusRewardRequest());
        for (uint day = 0; day < 7; day++) player.Ask<ConsumeDailyBonusRewardResponse>("bonuses/consume", new ConsumeDailyBonusRewardRequest { Id = day });
        // The slot doubles, so 1, 2 and 4 are asked for.
        for (int box = 1; box <= 4; box *= 2)
            player.Ask<CollectScratchRewardResponse>("scratch_reward", new CollectScratchRewardRequest { ScratchedSlot = box });
        while (player.Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.DailyKeyChest }).Error is null) { }
        // Chests taken on earlier days answer that they were already collected, and the loop must
        // pass over them to reach new ones. Any other error ends it.
        for (int chest = 0; player.Ask<ConsumeRewardResponse>("consume_reward",
            new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign,
                ParamInt1 = chest }) is { Error: null or { Error: Error.RewardAlreadyCollected } }; chest++) { }
        // Works on a copy of the list, since accepting a letter may change the inbox.
        foreach (var letter in player.Documents.Account.Inbox.ToList())
            player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = letter.Id });
        foreach (var group in player.Inventory.QuestGroupProgress)
            foreach (var quest in group.Quests.Where(quest => quest.State == Proto.GameData.Quests.QuestProgressState.PendingCollect))
                player.Ask<CollectQuestRewardResponse>("quests/collect_reward", new CollectQuestRewardRequest { QuestGroupId = group.Id, QuestId = quest.Id });
        // This reply holds the Error enum itself, so success is Ok and not null as in the loops
        // above. The level is read anew each time because the request must name the current one.
        while (player.Ask<PlayerLevelUpResponse>("levelup", new PlayerLevelUpRequest { CurrentLevel = player.Inventory.Player.Level }).Error == Error.Ok) { }
    }

    /// Games that were saved before somebody had anything to say have dozens of talks to come.
    [Fact]
    public void Whoever_comes_back_hears_of_the_last_dungeon_and_of_new_heroes_only()
    {
        var player = new BackendPlayer();
        for (int dungeons = 0; dungeons < 3; dungeons++) player.End(player.Start());
        // Puts the heroes straight into the inventory, as a saved game would hold them. They
        // differ in level, which decides whether they count as new: level 1 does, level 9 does
        // not.
        player.Inventory.Heroes.Add([new() { Id = CharacterTypeId.Orvik, Level = 1, StarRank = 1 },
            new() { Id = CharacterTypeId.Bramm, Level = 9, StarRank = 1 }]);
        player.Restart();

        // Collects the trigger states of the talks still unseen after the restart.
        var due = BackendPlayer.Records.World.Dialogues.Where(talk => !player.Inventory.HasSeenDialogue(talk.Id))
            .SelectMany(talk => talk.TriggerCondition.State);
        // Of the talks in area 0, exactly those for dungeon indexes 2 and 3 may remain, in this
        // order. States without a dungeon drop out, since null is not equal to 0.
        Assert.Equal([2, 3], due.Select(state => state.DungeonCompleted).Where(done => done?.AreaIndex == 0).Select(done => done.DungeonIndex));
        Assert.Contains(due, state => state.HeroOwned?.Id == CharacterTypeId.Orvik);
        Assert.DoesNotContain(due, state => state.HeroOwned?.Id == CharacterTypeId.Bramm);
    }

    [Fact]
    public void Kills_that_no_dungeon_holds_count_for_nothing()
    {
        var player = new BackendPlayer();
        var report = BackendPlayer.Report(player.Start(), int.MaxValue, 3);
        // Two billion is close to the int limit of 2,147,483,647, so the claim would show clearly
        // if any of it were counted.
        report.GameResult.GameplayResult.KillCounts.Insert(0, new() { EnemyTrait = { CharacterTrait.Spiders }, Count = 2_000_000_000 });
        // 0.01 hours are 36 seconds between start and report.
        player.Wait(0.01);
        player.Ask<GameModeEndResponse>("gamemode/end", report);
        // The reply is not checked; what matters is that the saved total for the campaign stays at
        // 0.
        Assert.Equal(0, player.Documents.State.SnapshotUpdate.Progress.SlotProgress.Single(mode =>
            mode.SlotId == BackendPlayer.Campaign).Progress.GlobalAggregateGameResultStats.TotalEnemiesPopped);
    }
}
