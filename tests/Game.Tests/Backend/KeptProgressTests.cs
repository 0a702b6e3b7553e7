/*
 * Plays a backend player through runs, quests, letters and daily gifts and checks that later
 * events add to earlier progress instead of replacing it. Tests act through requests sent by
 * BackendPlayer, move its clock with Wait, and read the results from replies or from the inventory
 * and documents. WinPlaces carries the player along the campaign for the story tests, and Turn
 * measures the price of the wheel. Restart and Login are steps of their own, because some progress
 * is checked only after one of them.
 */
using Economy;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Quests;
using Proto.Player.Quests;

namespace Game.Tests.Backend;

/// What a player has reached stays reached, and goes on from there.
public sealed class KeptProgressTests
{
    private readonly BackendPlayer _player = new();

    private static GameRecords Records => BackendPlayer.Records;

    [Fact]
    public void A_worse_run_takes_nothing_away()
    {
        // Each triple holds the stars before, the stars after and the number of star rewards. The
        // first run earns one star; the better one on the same place raises it to three and pays
        // only the two new ones; after that neither a defeat nor a poorer victory lowers the count
        // or pays again.
        Assert.Equal((0, 1, 1), Stars(_player.End(_player.Start(), livesLeft: 2)));
        Assert.Equal((1, 3, 2), Stars(_player.End(_player.Start(isFirst: true))));
        Assert.Equal((3, 3, 0), Stars(_player.End(_player.Start(isFirst: true), rooms: 0, livesLeft: 0)));
        Assert.Equal((3, 3, 0), Stars(_player.End(_player.Start(isFirst: true), livesLeft: 1)));

        // Half of the second dungeon holds a chest, also for who then fails at its door.
        var start = _player.Start();
        // The run with five rooms comes first and the one with none second, so the chests below
        // depend on the better result being kept.
        _player.End(start, rooms: 5, livesLeft: 0);
        _player.End(_player.Start(), rooms: 0, livesLeft: 0);
        for (int chest = 0; chest < 3; chest++)
            Assert.Null(_player.Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest,
                GameModeSlotId = BackendPlayer.Campaign, ParamInt1 = chest }).Error);

        static (int, int, int) Stars(GameModeEndResponse end) =>
            (end.ResolvedGameResult.OldStarCount, end.ResolvedGameResult.NewStarCount, end.ResolvedGameResult.StarRewards.Count);
    }

    [Fact]
    public void What_lay_in_the_room_where_a_run_ended_is_the_players()
    {
        // Reported with no lives left and, after the next line, without any completed room, so the
        // gold found belongs to a room that was never finished.
        var report = BackendPlayer.Report(_player.Start(), 1, 0);
        report.GameResult.PlacementRpgParams.CompletedRoomIds.Clear();
        int before = _player[Currencies.Gold], found = report.GameResult.PlacementRpgParams.NetCurrenciesGained
            .Where(stack => stack.CurrencyEnumId == Currencies.Gold).Sum(stack => stack.Count);
        // Time passes on the player's clock before the report, since a result that comes sooner
        // than its rooms take is not believed.
        _player.Wait(1);
        _player.Ask<GameModeEndResponse>("gamemode/end", report);
        // Without this the last assertion would also hold for a run in which no gold was found.
        Assert.NotEqual(0, found);
        Assert.Equal(before + found, _player[Currencies.Gold]);
    }

    /// Also with what was done while the last one waited for its prize.
    [Fact]
    public void A_deed_goes_on_from_all_that_was_done()
    {
        ulong deeds = Records.QuestRules.CampaignQuests;
        // Searches again on each call, so it gives the quest's state after the latest request.
        QuestProgress Find(ulong id) => _player.Inventory.QuestGroupProgress.Single(group => group.Id == deeds).Quests.Single(quest => quest.Id == id);
        // Needs a quest with a follower that is active now; First throws if the records hold none.
        var first = Records.World.Quests.First(quest =>
            quest is { Type: QuestType.RoomsCompleted, ChainedId: not 0 } && Find(quest.Header.Id).State == QuestProgressState.Active);
        // One short of the target, so the first run fulfils the quest and the second is played
        // while its prize waits.
        Find(first.Header.Id).Progress = first.Target - 1;
        int rooms = 0;
        for (int run = 0; run < 2; run++)
        {
            var start = _player.Start(isFirst: true);
            rooms += start.GameplayConfig.ParamsPlacementRpg.RoomFlow.RequiredNumberOfRooms;
            _player.End(start);
        }
        Assert.Null(_player.Ask<CollectQuestRewardResponse>("quests/collect_reward",
            new CollectQuestRewardRequest { QuestGroupId = deeds, QuestId = first.Header.Id }).Error);
        // The follower takes over the whole sum, not just what exceeds the target. With a target
        // of 10 and two runs of 7 rooms it stands at 9 + 14 = 23.
        Assert.Equal(first.Target - 1 + rooms, Find(first.ChainedId).Progress);
    }

    /// <summary>
    /// Moves on by `count` places, with eight hours after each. A start that brings no gameplay
    /// config means that there is nothing to fight at this place, and a trade is made to get past
    /// it.
    /// </summary>
    private void WinPlaces(int count)
    {
        for (int place = 0; place < count; place++, _player.Wait(8))
            if (_player.Start() is { GameplayConfig: not null } start) _player.End(start);
            else _player.Ask<GameModeTradeResponse>("gamemode/trade", new GameModeTradeRequest { SlotId = BackendPlayer.Campaign });
    }

    /// Of those who have long been in the dream and have nobody left to train, too.
    [Fact]
    public void Everybody_can_count_the_sheep_and_read_the_book()
    {
        // `most` bounds the loop below, so a story that stands still fails with its quest group in
        // the message instead of running for ever.
        const int harbour = 16, most = 30;
        ulong dream = Records.QuestRules.HomeBaseQuestLines[^1];
        QuestLineProgress Find() => _player.Inventory.QuestLineProgress.Single(line => line.Id == dream);
        WinPlaces(harbour + 2);
        // Winning the places alone must not begin the story, because the other stories aren't
        // finished yet.
        Assert.Equal(QuestLineProgressState.WaitingToStart, Find().State);
        // All other story lines are marked as finished, and the heroes are raised to the highest
        // level, so that quests must be possible for somebody with nobody left to train.
        _player.Documents.Local.FinishedStories.Add(Records.World.QuestLines.Select(line => line.Header.Id).Where(id => id != dream));
        foreach (var hero in _player.Inventory.Heroes) hero.Level = Records.MaxHeroLevel;
        // The story begins on login; the changes above are written straight into the documents,
        // without a request that would react to them.
        _player.Login();
        Assert.Equal(QuestLineProgressState.Intro, Find().State);

        int collected = 0;
        for (int step = 0; Find() is { State: not QuestLineProgressState.Complete } line; step++)
        {
            Assert.True(step < most, $"The story doesn't go on: {_player.Inventory.QuestGroupProgress.Single(group => group.Id == line.CurrentGroupId)}");
            // An active line waits for deeds, so a place is won; in any other state before
            // completion it waits for its narration to be ended.
            if (line.State == QuestLineProgressState.Active) WinPlaces(1);
            else _player.Ask<NarrationQuestLineEndResponse>("quest_line/narration/end", new NarrationQuestLineEndRequest { QuestLineId = dream });
            // Made into a list first, because collecting a prize changes the states that the
            // filter reads.
            foreach (var quest in _player.Inventory.QuestGroupProgress.Single(group => group.Id == line.CurrentGroupId).Quests
                .Where(static quest => quest.State == QuestProgressState.PendingCollect).ToList())
            {
                Assert.Null(_player.Ask<CollectQuestRewardResponse>("quests/collect_reward",
                    new CollectQuestRewardRequest { QuestGroupId = line.CurrentGroupId, QuestId = quest.Id }).Error);
                collected++;
            }
        }
        // Counted over the whole story, so a quest that is skipped, or one that pays twice, is
        // noticed.
        Assert.Equal(4, collected);
    }

    /// Whoever closes the game on the way hears it the next time, and nobody in the midst of the next land.
    [Fact]
    public void The_end_of_a_land_is_still_to_be_told_until_the_player_goes_on()
    {
        // The number of the story is also its bit in the mask of stories seen.
        const int end = (int)StoryId.AfterCompletingTheFirstDungeon;
        WinPlaces(4);
        _player.Restart();
        // The shift binds more tightly than the `&`, so one bit is tested. An empty mask gives 0
        // and counts as nothing seen.
        Assert.Equal(0ul, _player.Inventory.StoriesSeenBitmask.FirstOrDefault() & 1ul << end);
        WinPlaces(1);
        // Restarted again, so the mark must come from what was kept and not only from the running
        // session.
        _player.Restart();
        Assert.NotEqual(0ul, _player.Inventory.StoriesSeenBitmask.FirstOrDefault() & 1ul << end);
    }

    [Fact]
    public void What_comes_again_is_added_to_what_is_there()
    {
        // A hero and a spell that the player doesn't have yet, so the first prize brings them and
        // the second adds to them.
        var hero = Records.World.Heroes.Heroes_.First(record => _player.Inventory.Heroes.All(owned => owned.Id != record.Id));
        var spell = Records.World.Spells.Spells_.First(record => _player.Inventory.Spells.All(owned => owned.TypeId != record.TypeId));
        // Emptied so that fire essence is the only entry and Single can find it at the end.
        _player.Inventory.ElementalTokens.Clear();
        // Unlocking uses up its cards and leaves 3, and 5 more make 8. If unlocking takes 30, the
        // first letter brings 33. Spell cards and tokens come as 4 and 4, with nothing taken off.
        foreach (int cards in new[] { Records.Rules.CardsToUnlock(hero.Rarity) + 3, 5 })
        {
            _player.Documents.Account.Inbox.Add(new InboxItem { Id = 900, Prize = new() { HeroCards = { new HeroCardStack { Id = hero.Id, Count = cards } },
                SpellCards = { new SpellCardStack { TypeId = spell.TypeId, Count = 4 } },
                ElementalTokens = { new ElementalTokenStack { ElementalType = ElementalType.Fire, TokenType = TokenType.Essence, Count = 4 } } } });
            _player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 900 });
        }
        Assert.Contains(_player.Inventory.Heroes, owned => owned.Id == hero.Id);
        Assert.Equal((8, 8, 8), (_player.Inventory.HeroCards.Single(cards => cards.Id == hero.Id).CardsOwned,
            _player.Inventory.Spells.Single(owned => owned.TypeId == spell.TypeId).CardsOwned, _player.Inventory.ElementalTokens.Single().NumberOwned));
    }

    [Fact]
    public void Gifts_come_in_their_turn()
    {
        // Sets every feature bit, so no gift is held back because its feature is still locked.
        _player.Inventory.FeaturesMask = ulong.MaxValue;
        var keys = Records.Rules.KeyRewards;
        var (gifts, chests, trips) = (new List<Prize>(), new List<string>(), new List<uint>());
        // With the 23 hours inside the loop each pass takes 47, so it falls on a later date each
        // time and may even skip one. The login gifts must follow in order all the same.
        for (int day = 0; day < 4; day++, _player.Wait(24))
        {
            gifts.Add(_player.Ask<CollectDailyLoginBonusRewardResponse>("collect_daily_login", new CollectDailyLoginBonusRewardRequest()).Payout.Prize);
            // Just enough keys for one chest, given anew for each pass.
            _player.Inventory.Rewards.DailyModeKeys = keys.KeysPerChest;
            var opened = _player.Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.DailyKeyChest });
            chests.Add(opened.Chest.ChestId);

            uint trip = _player.Inventory.Expeditions.AvailableExpeditionIds[0];
            _player.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = trip });
            _player.Wait(23);
            Assert.Null(_player.Ask<ConsumeExpeditionRewardResponse>("exp/consume", new ConsumeExpeditionRewardRequest { Id = trip }).Error);
            trips.Add(trip);
        }
        Assert.Equal(Records.Rules.DailyLoginBonus.Bonus.Take(4).Select(day => day.Prize.GameCurrencies), gifts.Select(gift => gift.GameCurrencies));
        // Four chests are opened and the expected list is the cycle plus its first chest, so this
        // also fixes the cycle at three.
        Assert.Equal([.. keys.ChestPrizeCycle.Select(chest => chest.Id), keys.ChestPrizeCycle[0].Id], chests);
        // Comparing with Distinct shows that no trip was offered twice.
        Assert.Equal(trips.Distinct(), trips);
    }

    [Fact]
    public void The_wheel_is_cheap_once_a_week()
    {
        _player.Inventory.FeaturesMask = ulong.MaxValue;
        var cheap = new List<DayOfWeek>();
        for (int day = 0; day < 14; day++, _player.Wait(24))
        {
            Assert.Equal(0, Turn());
            // Operands are evaluated from left to right, so this compares the day's second turn
            // with its third. Only on a day with a reduced turn is the second one cheaper.
            if (Turn() < Turn()) cheap.Add(_player.GetUtcNow().DayOfWeek);
        }
        // The Mondays lie five and twelve days after that Wednesday: the reduced price returns
        // with the new week, not seven days after it was used.
        Assert.Equal([DayOfWeek.Wednesday, DayOfWeek.Monday, DayOfWeek.Monday], cheap);

        long points = Points;
        Turn(times: 5);
        // Five turns in one request count as five points, not as one.
        Assert.Equal(points + 5, Points);
    }

    private long Points => _player.Documents.State.SnapshotUpdate.Progress.DailySpinProgress.Totalizer.Points;

    /// Answers what it cost in gems.
    private int Turn(int times = 1)
    {
        const int purse = 1000;
        // Only gems are left in the purse, so no other currency can pay for the turn.
        foreach (var held in _player.Inventory.GameCurrencies) held.Count = held.CurrencyEnumId == Currencies.Gems ? purse : 0;
        var reply = _player.Ask<ConsumeDailySpinTicketResponse>("daily_spin/consume",
            new ConsumeDailySpinTicketRequest { SpinAmount = times, UseAlternativePrice = true });
        Assert.Null(reply.Error);
        // Gems won are added back, also those from chests. Whoever pays 50 and wins 20 ends with
        // 970, and 1000 - 970 + 20 gives 50 again.
        return purse - _player[Currencies.Gems] + reply.Payouts
            .SelectMany(won => won.Prize.GameCurrencies.Concat(won.ChestRewards.SelectMany(chest => chest.GameCurrencies)))
            .Where(stack => stack.CurrencyEnumId == Currencies.Gems).Sum(stack => stack.Count);
    }

    [Fact]
    public void Letters_come_once_unless_they_say_otherwise()
    {
        _player.End(_player.Start());
        for (int day = 0; day < 12; day++, _player.Wait(24)) _player.Login();
        var once = Records.Letters.Where(letter => !letter.ComesAgain).Select(letter => letter.Item.Title).ToHashSet();
        // Titles are protobuf messages and compare by content, so the set also finds equal titles
        // in other letters.
        var came = _player.Documents.Account.Inbox.Select(letter => letter.Title).Where(once.Contains).ToList();
        // An inbox without any such letter would pass the next check without showing anything.
        Assert.NotEmpty(came);
        Assert.Equal(came.Distinct(), came);
    }
}
