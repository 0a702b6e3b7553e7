/*
 * Brings a player to the end of quests, checkpoints, roads and passes, and checks that each prize
 * can be fetched once, comes by mail if it was left, and can be earned again in the next period.
 * Reach writes the progress straight into the documents and returns a list of Reached, each
 * pairing a promised prize with the request that fetches it. The large theory runs these requests,
 * moves the clock on and compares promise, payout and mail through Worth. Two shorter tests cover
 * looks that the player already has and the gems for a first victory.
 */
using Economy;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Quests;
using Proto.GameData.SeasonPass;
using Proto.GameData.Totalizer;
using Proto.Player.Progress;
using Reward = Proto.Api.Game.SeasonPassReward;

/// The next day, week and season bring what the first ones brought, each once.
public sealed class NextTimeTests
{
    /// <summary>
    /// A month is taken at its longest, 31 days.
    /// </summary>
    private const int Day = 24, Week = 7 * Day, Month = 31 * Day;      // hours

    private readonly BackendPlayer _player = new();

    private static GameRecords Records => BackendPlayer.Records;
    private GameProgress Progress => _player.Documents.State.SnapshotUpdate.Progress;

    /// What can be fetched now, and how.
    private sealed record Reached(Prize? Prize, Func<(ResponseError? Error, Payout? Payout)> Fetch);

    /// <summary>
    /// Each row names what Reach prepares, the hours until it begins anew and the title entry of
    /// the letter that brings what was left.
    /// </summary>
    [Theory]
    [InlineData("quests of the day", Day, "inbox:quests")]
    [InlineData("quests of the week", Week, "inbox:quests")]
    [InlineData("checkpoints of quests", Day, "inbox:kept")]
    [InlineData("checkpoints of the wheel", Week, "inbox:kept")]
    [InlineData("checkpoints of the giant", Day, "inbox:kept")]
    [InlineData("pass", Month, "inbox:season")]
    [InlineData("pass with its price", Month, "inbox:season")]
    [InlineData("trophy road", Month, "inbox:season")]
    public void What_was_reached_is_fetched_once_or_comes_by_mail_and_begins_anew(string what, int hours, string title)
    {
        _player.Inventory.Player.Level = 15;
        _player.Wait(Day);
        _player.Login();
        // Fetching twice in a row shows that the second period pays like the first; then one is
        // missed and comes by mail, and the last shows that a missed one doesn't disturb the next.
        foreach (bool isFetched in new[] { true, true, false, true })
        {
            var reached = Reach(what);
            Assert.NotEmpty(reached);
            if (isFetched)
            {
                // The list makes every request run once; left lazy, each later look at the answers
                // would send them again.
                var fetched = reached.Select(thing => thing.Fetch()).ToList();
                Assert.All(fetched, answer => Assert.Null(answer.Error));
                // A promised chest appears in the payout as an opened one, so the ids of the
                // opened chests are compared with those promised.
                Assert.Equal(Worth(reached.Select(thing => thing.Prize)), Worth(fetched.Select(answer => answer.Payout!.Prize),
                    fetched.SelectMany(answer => answer.Payout!.ChestRewards).Select(chest => chest.ChestId)));
                Assert.All(reached, thing => Assert.NotNull(thing.Fetch().Error));
            }
            // Emptied before the clock moves, so only letters of this change of period are
            // counted.
            _player.Documents.Account.Inbox.Clear();
            _player.Wait(hours);
            _player.Login();
            // Nothing is expected after fetching, and otherwise exactly one letter that holds
            // everything together, not one for each prize.
            Assert.Equal(isFetched ? [] : [Worth(reached.Select(thing => thing.Prize))],
                _player.Documents.Account.Inbox.Where(letter => letter.Title.Ref?.Name?.Entry == title).Select(letter => Worth([letter.Prize])));
            // Once the period is over, neither fetched nor mailed prizes can be had by the old
            // requests, and those of the new one aren't reached yet.
            Assert.All(reached, thing => Assert.NotNull(thing.Fetch().Error));
        }
    }

    /// <summary>
    /// Turns prizes into a text that can be compared whatever their order: 5 and 10 of currency 7
    /// with chest "a" give "15 of 7, a". Missing prizes are left out, and `opened` takes the place
    /// of the promised chests where it is given. Other kinds of prizes are not looked at.
    /// </summary>
    private static string Worth(IEnumerable<Prize?> prizes, IEnumerable<string>? opened = null)
    {
        var all = prizes.OfType<Prize>().ToList();
        return string.Join(", ", all.SelectMany(prize => prize.GameCurrencies).GroupBy(stack => stack.CurrencyEnumId, stack => stack.Count)
            .Select(counts => $"{counts.Sum()} of {counts.Key}")
            .Concat(opened ?? all.SelectMany(prize => prize.ChestPrizes).Select(chest => chest.Id)).Order());
    }

    private List<Reached> Reach(string what)
    {
        // Written as points or rooms, far enough for everything on the way to count as reached.
        const int far = 100_000;
        ulong today = Records.World.QuestConfig[0].DailyQuests;
        switch (what)
        {
            case "quests of the day": return QuestsOf(today);
            case "quests of the week":
                _player.Inventory.QuestGroupProgress.Single(group => group.Id == today).Quests.Clear();      // prizes would fulfil some
                return QuestsOf(Records.World.QuestConfig[0].WeeklyQuests);
            case "checkpoints of quests":
                // The points are set and not earned; the quests themselves stay as they are.
                _player.Inventory.QuestGroupProgress.Single(group => group.Id == today).TotalizerProgress.Points = far;
                return CheckpointsOf(Records.Find<QuestGroup>(today)!.TotalizerId, pointer =>
                {
                    var reply = _player.Ask<ConsumeQuestTotalizerCheckpointResponse>("quests/consume_totalizer",
                        new ConsumeQuestTotalizerCheckpointRequest { QuestGroupId = today, CheckpointPointer = pointer });
                    return (reply.Error, reply.Payout);
                });
            case "checkpoints of the wheel":
                Progress.DailySpinProgress.Totalizer.Points = far;
                // The login reply names the totalizer of the wheel that is active now, so it is
                // asked for in each period instead of being remembered.
                return CheckpointsOf(_player.Login().ClientState.SnapshotUpdate.ActiveDailySpin.TotalizerId, pointer =>
                {
                    var reply = _player.Ask<ConsumeDailySpinTotalizerCheckpointResponse>("daily_spin/totalizer/consume",
                        new ConsumeDailySpinTotalizerCheckpointRequest { CheckpointPointer = pointer });
                    return (reply.Error, reply.Payout);
                });
            case "checkpoints of the giant":
                // The points belong to the slot, while the mode active in it, which the request
                // must name too, is learnt from the login below.
                Progress.SlotProgress.Single(mode => mode.SlotId == BackendPlayer.DailyDamage).Progress.Totalizer.Points = far;
                var mode = _player.Login().ClientState.SnapshotUpdate.ActiveGameModes.GameModes.Single(mode => mode.SlotId == BackendPlayer.DailyDamage);
                return CheckpointsOf(mode.TotalizerId, pointer =>
                {
                    var reply = _player.Ask<ConsumeGameModeTotalizerCheckpointResponse>("gamemode/totalizer_consume",
                        new ConsumeGameModeTotalizerCheckpointRequest { SlotId = mode.SlotId, GameModeId = mode.GameModeId, CheckpointPointer = pointer });
                    return (reply.Error, reply.Payout);
                });
            case "trophy road":
                _player.Inventory.Player.MaxTrophies = far;
                return [.. Records.SeasonAt(_player.GetUtcNow().ToUnixTimeSeconds())!.TrophyProgress.Items.Select(item => new Reached(item.Reward, () =>
                {
                    var reply = _player.Ask<ConsumeTrophyProgressRewardResponse>("tp/consume", new ConsumeTrophyProgressRewardRequest { Id = item.Id });
                    // This reply has no payout of its own, so one is put together to be compared
                    // like all the others.
                    return (reply.Error, new Payout { Prize = reply.Reward, ChestRewards = { reply.ChestsRewards } });
                }))];
            // Takes both kinds of pass: just "pass" is the one without its price, any other name
            // the paid one.
            default: return StepsOfThePass(isPaid: what != "pass", far);
        }
    }

    private List<Reached> QuestsOf(ulong group)
    {
        var quests = _player.Inventory.QuestGroupProgress.Single(progress => progress.Id == group).Quests;
        // Marked as waiting for collection whatever their real progress, so all of them can be
        // fetched at once.
        foreach (var quest in quests) quest.State = QuestProgressState.PendingCollect;
        // Only the id is kept for the request, so after the period has changed it still asks for
        // the old quest.
        return [.. quests.Select(quest => quest.Id).Select(id => new Reached(Records.Find<QuestDefinition>(id)!.Prize, () =>
        {
            var reply = _player.Ask<CollectQuestRewardResponse>("quests/collect_reward", new CollectQuestRewardRequest { QuestGroupId = group, QuestId = id });
            return (reply.Error, reply.Payout);
        }))];
    }

    /// <summary>
    /// A checkpoint is named by its totalizer and the points it requires; `fetch` knows which
    /// request takes such a pointer.
    /// </summary>
    private static List<Reached> CheckpointsOf(ulong totalizer, Func<TotalizerCheckpointPointer, (ResponseError?, Payout?)> fetch) =>
        [.. Records.Find<Totalizer>(totalizer)!.Checkpoints.Select(checkpoint =>
            new Reached(checkpoint.Reward, () => fetch(new() { TotalizerId = totalizer, PointsRequirement = checkpoint.Points })))];

    private List<Reached> StepsOfThePass(bool isPaid, uint rooms)
    {
        // Read once and used by each later Fetch, so a request sent after the season has changed
        // still names the old one and is refused.
        string season = _player.Inventory.LastSeasonId;
        var pass = Records.Find<SeasonPass>(Records.SeasonOf(season)!.Season.SeasonPassId)!;
        // A season in which nothing was done yet may have no entry, and the lines below need one.
        if (!Progress.SeasonProgress.ContainsKey(season)) Progress.SeasonProgress[season] = new();
        Assert.False(Progress.SeasonProgress[season].PaidForPass);      // each season has its own price
        (Progress.SeasonProgress[season].RoomsCompleted, Progress.SeasonProgress[season].PaidForPass) = (rooms, isPaid);
        // Without the price the paid side is locked even though its step was reached.
        if (!isPaid) Assert.Equal(Error.NotUnlocked, Fetch(pass.Entries[0].Id, Reward.Paid).Error?.Error);
        // Free rewards come for each step, paid ones only with the price. The stretch goal is
        // listed as often as it may be completed: with a limit of 3 it can be fetched three times,
        // and a further attempt is refused.
        return
        [
            .. pass.Entries.Select(entry => new Reached(entry.FreeReward, () => Fetch(entry.Id, Reward.Free))),
            .. pass.Entries.Where(_ => isPaid).Select(entry => new Reached(entry.PaidReward, () => Fetch(entry.Id, Reward.Paid))),
            .. Enumerable.Range(0, pass.StretchGoal.CompletionLimit).Select(_ => new Reached(pass.StretchGoal.Reward, () => Fetch(0, Reward.StretchGoal))),
        ];

        (ResponseError? Error, Payout?) Fetch(uint id, Reward kind)
        {
            var reply = _player.Ask<CollectSeasonPassRewardResponse>("season/pass_collect",
                new CollectSeasonPassRewardRequest { SeasonId = season, Entries = { new SeasonPassEntry { Id = id, RewardType = kind } } });
            return (reply.Error, reply.Payout);
        }
    }

    [Fact]
    public void A_season_that_comes_again_brings_gems_for_looks_that_the_player_has()
    {
        const int lastStep = 500;
        foreach (bool isFetched in new[] { true, false })
        {
            // Only steps whose prize holds an icon or a skin; steps without a prize are passed
            // over by the pattern.
            var looks = StepsOfThePass(isPaid: true, lastStep).Where(static step => step.Prize is { } prize && prize.PlayerIconsV2.Count + prize.HeroSkins.Count > 0).ToList();
            Assert.Equal(2, looks.Count);
            foreach (var prize in looks.Select(static step => step.Prize!))
            {
                // Given to the player beforehand, so each of these looks is one that he already
                // has when the prize arrives.
                _player.Inventory.Customizations.PlayerIconsV2.Add(prize.PlayerIconsV2);
                _player.Inventory.Customizations.HeroSkinIds.Add(prize.HeroSkins.Select(static clothes => clothes.Id));
            }
            // ConvertAll runs at once, so the prizes are fetched before the season ends. In the
            // other pass the list is empty and the looks are left to the mail.
            var brought = isFetched ? looks.ConvertAll(static step => step.Fetch().Payout!.Prize) : [];
            _player.Wait(Month);
            _player.Login();
            // A letter comes in both passes, because the steps without looks are never fetched.
            brought.Add(_player.Documents.Account.Inbox.Single(static letter => letter.Title.Ref?.Name?.Entry == "inbox:season").Prize);
            Assert.All(brought, static prize =>
            {
                Assert.Contains(prize.GameCurrencies, static stack => stack.CurrencyEnumId == Currencies.Gems);
                Assert.Equal(0, prize.PlayerIconsV2.Count + prize.HeroSkins.Count);
            });
            // The next pass expects a single letter again.
            _player.Documents.Account.Inbox.Clear();
        }
    }

    [Fact]
    public void A_first_victory_pays_gems_and_the_next_ones_none()
    {
        var gems = new List<int>();
        for (int i = 0; i < 3; i++)
        {
            // Read before each run, so every entry is what that one victory brought, though all
            // three are won at the same place.
            int before = _player[Currencies.Gems];
            _player.End(_player.Start(isFirst: true));
            gems.Add(_player[Currencies.Gems] - before);
        }
        Assert.True(gems[0] > 0);
        Assert.Equal([0, 0], gems[1..]);
    }
}
