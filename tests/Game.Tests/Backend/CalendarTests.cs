/*
 * Moves a player's clock forward and checks what the calendar brings: daily quests, themed weeks
 * with their stories, and modifiers that hold on certain days. A test creates a BackendPlayer,
 * passes time with Wait, which counts in hours, then calls Login and reads the inventory, the
 * inbox or the snapshot that comes back. Tests of themed weeks start from OnAMonday, so that one
 * step of Week leads from the start of one week to the start of the next. Finish plays a story to
 * its end through the same requests that a client would send.
 */
using Economy;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.Player.Quests;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

/// What changes with the date.
public sealed class CalendarTests
{
    /// <summary>
    /// Turns the progress entries of one group into their definitions. Single throws if the player
    /// has no progress for the group, or has it twice.
    /// </summary>
    private static List<QuestDefinition> QuestsOf(BackendPlayer player, ulong group) =>
        [.. player.Inventory.QuestGroupProgress.Single(progress => progress.Id == group)
            .Quests.Select(quest => BackendPlayer.Records.Find<QuestDefinition>(quest.Id)!)];

    /// <summary>
    /// Each case gives a level, the least number of different quests in 30 days, and the least
    /// average pay. The average may reach three times that: 40 to 120 at level 3, 300 to 900 at
    /// level 30.
    /// </summary>
    [Theory]
    [InlineData(3, 10, 40)]       // quests have just opened
    [InlineData(30, 17, 300)]
    public void Each_day_brings_other_quests_that_can_be_done_and_pay(int level, int leastSeen, int leastPaid)
    {
        var rules = BackendPlayer.Records.World.QuestConfig.Single();
        var player = new BackendPlayer();
        player.Inventory.Player.Level = level;
        // The level is set after the player was created, so a day passes before the first look and
        // the quests come from a login at that level.
        player.Wait(24);
        player.Login();
        var (before, seen, paid) = (new List<QuestDefinition>(), new HashSet<QuestDefinition>(), new List<int>());
        // The order in the last part matters: the day's quests are kept in before while they are
        // still there, and only then does the clock move. On day 0 before is empty, so nothing can
        // be repeated.
        for (int day = 0; day < 30; day++, before = QuestsOf(player, rules.DailyQuests), player.Wait(24), player.Login())
        {
            var quests = QuestsOf(player, rules.DailyQuests);
            Assert.Equal(5, quests.Count);
            Assert.Empty(quests.Intersect(before));
            // Five types among five quests means that no two quests of a day are of the same type.
            Assert.Equal(5, quests.Select(quest => quest.Type).Distinct().Count());
            // Adds one number for each stack of currency, not for each quest, so a quest that pays
            // in two currencies counts twice in the average. Gems are left out.
            paid.AddRange(quests.SelectMany(quest => quest.Prize.GameCurrencies).Where(pay => pay.CurrencyEnumId != Currencies.Gems).Select(pay => pay.Count));
            // Concerns only the case with level 3; at level 30 both types may turn up.
            if (level < 8) Assert.DoesNotContain(quests, quest => quest.Type is QuestType.DungeonsEnded or QuestType.LuckyWheelSpun);
            seen.UnionWith(quests);
        }
        // Five quests a day with none from the day before already make 10 in two days. The 17 of
        // the higher level asks for a wider choice than two sets taking turns.
        Assert.True(seen.Count >= leastSeen, $"{seen.Count}");
        Assert.InRange(paid.Average(), leastPaid, leastPaid * 3);      // one alone may pay what it likes
    }

    private const int Week = 7 * 24;      // hours

    private static BackendPlayer OnAMonday(GameRecords? records = null)
    {
        var player = new BackendPlayer(records: records);
        player.Inventory.Player.Level = 15;
        // DayOfWeek counts from Sunday as 0, so Monday gives (8 - 1) % 7 = 0 days, Wednesday (8 -
        // 3) % 7 = 5 and Sunday 8 % 7 = 1. The time of day stays as it was.
        player.Wait(24 * ((8 - (int)player.GetUtcNow().DayOfWeek) % 7));
        player.Login();
        player.Login();
        return player;
    }

    /// <summary>
    /// Works only while the story is in the player's inventory: Single throws when the week's line
    /// is missing.
    /// </summary>
    private static QuestLineProgress StoryOf(BackendPlayer player, ThemedWeek week) =>
        player.Inventory.QuestLineProgress.Single(line => line.Id == week.QuestLine);

    /// <summary>
    /// Plays a story until it is Complete. Outside the Active state it ends the narration; in the
    /// Active state it marks the quests of the current group as done and collects them. After each
    /// round the line is looked up again by its id, so the loop goes by what the inventory holds
    /// now.
    /// </summary>
    private static void Finish(BackendPlayer player, QuestLineProgress story)
    {
        int steps = 0;
        for (ulong id = story.Id; story.State != QuestLineProgressState.Complete; story = player.Inventory.QuestLineProgress.Single(line => line.Id == id))
        {
            // Lets 49 rounds pass and fails in the 50th, so a story that is stuck ends the test
            // with a message instead of looping for ever.
            Assert.True(++steps < 50, $"The story doesn't go on: {story}");
            if (story.State != QuestLineProgressState.Active)
                player.Ask<NarrationQuestLineEndResponse>("quest_line/narration/end", new NarrationQuestLineEndRequest { QuestLineId = story.Id });
            else
                foreach (var quest in player.Inventory.QuestGroupProgress.Single(group => group.Id == story.CurrentGroupId).Quests.ToList())
                {
                    // Goes through the inventory again for each quest instead of using the copied
                    // list, so the state is set on the entry that is there now, after earlier
                    // collections. Setting it directly spares playing the quest.
                    player.Inventory.QuestGroupProgress.Single(group => group.Id == story.CurrentGroupId).Quests.Single(other =>
                        other.Id == quest.Id).State = QuestProgressState.PendingCollect;
                    Assert.Null(player.Ask<CollectQuestRewardResponse>("quests/collect_reward",
                        new CollectQuestRewardRequest { QuestGroupId = story.CurrentGroupId, QuestId = quest.Id }).Error);
                }
        }
    }

    /// The ornament behind a week's story, where it has one.
    private static void AssertOrnament(BackendPlayer player, ThemedWeek week, bool isOpen) => Assert.All(
        player.Login().ClientState.SnapshotUpdate.HomeBaseMetadata.CitiesMetadata[0].AvailableObjectsToBuild.Where(entry =>
            BackendPlayer.Records.FindByValue<HomeBaseObject>(entry.ObjectId)!.Upgrades[0].RequirementIds.Any(id =>
                BackendPlayer.Records.Find<Proto.GameData.Requirement.Requirement>(id)!.QuestLineCompleted?.QuestLineId == week.QuestLine)),
        entry => Assert.Equal(isOpen, entry.CanBuild));

    /// What is to be had only in a themed week: its board and shelf, its wheel, its story, and the ornament behind the story.
    [Fact]
    public void Themed_weeks_follow_one_another_and_what_a_story_opened_stays_open()
    {
        var player = OnAMonday();
        var weeks = BackendPlayer.Records.ThemedWeeks;
        var seen = new List<ThemedWeek>();
        for (int i = 0; i < weeks.Count; i++, player.Wait(Week), player.Login())
        {
            var shown = player.Login().ClientState.SnapshotUpdate;
            // The banner tells which week it is. Single also demands that no two themed weeks show
            // theirs at once.
            var week = weeks.Single(week => shown.AdBanners.AdBanners_.Any(banner => banner.Id == week.Banner));
            Assert.Equal(week.DailySpin, shown.ActiveDailySpin.DailySpinId);
            // A week's letter has exactly two arguments in its title, the first being the name of
            // the week. Single fails if the letter is missing or came twice, for instance with a
            // second login in the same week.
            var title = player.Documents.Account.Inbox.Select(letter => letter.Title)
                .Single(title => title.Args is [var name, _] && week.Letter.Title.Equals(name.Text));
            // The second argument is a number of days since the Unix epoch. Today is a Monday
            // here, as the loop moves by whole weeks, so six days more give the Sunday.
            Assert.Equal(player.GetUtcNow().Date.AddDays(6), DateTime.UnixEpoch.AddDays(title.Args[1].Int));      // names the Sunday
            // Passes for a week without an ornament too, since Assert.All accepts an empty list.
            AssertOrnament(player, week, isOpen: false);
            // Only the first story is finished, so the ornaments of the later weeks show that time
            // alone opens nothing.
            if (i == 0) Finish(player, StoryOf(player, week));
            AssertOrnament(player, week, isOpen: i == 0);
            seen.Add(week);
        }
        Assert.Equal(weeks.Count, seen.Distinct().Count());

        // Who knows the story hears how it went on.
        Assert.Equal(QuestLineProgressState.Intro, player.Inventory.QuestLineProgress.Single(line => line.Id == seen[0].Sequel).State);
        // The loop waits once more after its last round, so a full circle is over and the first
        // week is back, this time with its sequel.
        Assert.Contains(player.Documents.Account.Inbox, letter => letter.Message.Equals(seen[0].SequelLetter.Message));
        AssertOrnament(player, seen[0], isOpen: true);
        // The second week's story was never finished, and its ornament is still closed after the
        // full circle.
        AssertOrnament(player, seen[1], isOpen: false);
    }

    [Fact]
    public void Kite_weeks_bring_heroes_home_in_half_the_time_and_lost_weeks_twice_the_keys()
    {
        var player = OnAMonday(BackendPlayer.Dated);
        var seen = new List<bool>();
        for (int i = 0; i < BackendPlayer.Records.ThemedWeeks.Count; i++, player.Wait(Week))
        {
            var shown = player.Login().ClientState.SnapshotUpdate;
            bool isWindy = shown.AdBanners.AdBanners_.Any(banner => banner.Id == "kite_week");
            // The offered trip may be in either list, so both are searched as one; its id must
            // occur once in the two together.
            var trip = BackendPlayer.Records.World.Expeditions.FirstExpeditions.Concat(BackendPlayer.Records.World.Expeditions.Items)
                .Single(trip => trip.Id == player.Inventory.Expeditions.AvailableExpeditionIds[0]);
            player.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = trip.Id });
            // RunningExpeditionStartTime lies ahead of now by the length of the trip, so the
            // difference is the time that the heroes are away. In a kite week a trip of 3600
            // seconds gives 1800.
            Assert.Equal((long)trip.Duration / (isWindy ? 2 : 1),
                player.Inventory.Expeditions.RunningExpeditionStartTime - player.GetUtcNow().ToUnixTimeSeconds());
            // Clears the running trip by hand, so that the next round can start one without
            // collecting this one.
            player.Inventory.Expeditions.RunningExpeditionId = 0;
            seen.Add(isWindy);

            var boxes = BackendPlayer.Records.Rules.KeyRewards.KeysInScratchBonus;
            // One box is opened in each round, so round i gets entry i of the list and begins
            // again at its end. With three entries, round 4 gets entry 1.
            int usual = boxes[i % boxes.Count], times = shown.AdBanners.AdBanners_.Any(banner => banner.Id == "lost_week") ? 2 : 1;
            var opened = player.Ask<CollectScratchRewardResponse>("scratch_reward", new CollectScratchRewardRequest { ScratchedSlot = 1 });
            Assert.Equal(usual * times, opened.KeysAmount);
        }
        Assert.Single(seen, isWindy => isWindy);
    }

    [Fact]
    public void Some_days_have_more_in_their_chests_and_faster_energy()
    {
        // The chest goes into a clone, because other tests read the same records.
        var world = BackendPlayer.Records.World.Clone();
        world.ChestData.Chests.Add(new Chest { Id = "hat", Contents = { new Chest.Types.ChestContents { FixedReward = new Prize
        {
            GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.Gold, Count = 100 } },
            ElementalTokens = { Essence(TokenType.Essence), Essence(TokenType.PureEssence) },
        } } } });
        var player = new BackendPlayer(records: new GameRecords(world)
        {
            Modifiers =
            [
                Always(new Modifier { ModifierType = ModifierType.GoldMultiplier, Value = 2, IncludeIn = { Kind.InsideOfChest } }),
                Always(new Modifier { ModifierType = ModifierType.EssenceMultiplier, Value = 3, IncludeIn = { Kind.InsideOfChest },
                    Filters = new() { ElementsTokenType = { TokenType.Essence } } }),
                Always(new Modifier { ModifierType = ModifierType.EnergyTimeScale, Value = 2 }),
            ],
        });

        int gold = player[Currencies.Gold];
        player.Documents.Account.Inbox.Add(new InboxItem { Id = 7, ChestId = "hat" });
        var found = player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 7 }).ChestsRewards.Single();
        // The chest holds 100 gold and the multiplier is 2. Both the answer and the player's
        // balance must show 200, so the bonus is neither only displayed nor applied twice.
        Assert.Equal((200, 200), (found.GameCurrencies.Single().Count, player[Currencies.Gold] - gold));
        // The filter names Essence alone: 10 * 3 = 30, while PureEssence stays at 10.
        Assert.Equal([30, 10], found.ElementalTokens.Select(stack => stack.Count));

        var energy = player.Inventory.GameCurrencies.Single(held => held.CurrencyEnumId == Currencies.Energy);
        (energy.Count, energy.TimerStarted, energy.RefillTimer) = (0, 1, player.GetUtcNow().ToUnixTimeSeconds());
        player.Wait(0.5);
        player.Login();
        // Half an hour is 1800 seconds, so 12 points mean one every 150 seconds.
        Assert.Equal(12, player[Currencies.Energy]);      // six on other days

        // Covers the year from its first day to its last, so the result doesn't depend on the day
        // of the test.
        static DatedModifier Always(Modifier modifier) => new("", "01-01", "12-31", modifier);
        static ElementalTokenStack Essence(TokenType grade) => new() { ElementalType = ElementalType.Fire, TokenType = grade, Count = 10 };
    }

    [Fact]
    public void Nothing_that_a_story_owes_goes_with_its_week()
    {
        var player = OnAMonday();
        var story = player.Inventory.QuestLineProgress.Single(line => BackendPlayer.Records.ThemedWeeks.Any(week => week.QuestLine == line.Id));
        // Ends the introduction, after which the story has a current group whose quests can be
        // looked up.
        player.Ask<NarrationQuestLineEndResponse>("quest_line/narration/end", new NarrationQuestLineEndRequest { QuestLineId = story.Id });
        var quest = player.Inventory.QuestGroupProgress.Single(group => group.Id == story.CurrentGroupId).Quests[0];
        // The quest is done but its prize not collected, which is what the story owes when the
        // week is over.
        quest.State = QuestProgressState.PendingCollect;
        player.Wait(Week);
        player.Login();
        Assert.DoesNotContain(player.Inventory.QuestLineProgress, line => line.Id == story.Id);
        // The line is gone, so the prize must have come by letter. Letters without a prize give
        // null in the comparison, which the == true turns into no match.
        Assert.Contains(player.Documents.Account.Inbox,
            letter => letter.Prize?.GameCurrencies.SequenceEqual(BackendPlayer.Records.Find<QuestDefinition>(quest.Id)!.Prize.GameCurrencies) == true);
    }
}
