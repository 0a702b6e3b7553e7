/*
 * Moves a player's clock and time zone about and checks that free gifts, quests and bonuses come
 * once for their day, neither twice nor too late. TakeGifts is the probe: it asks for all that is
 * free and returns the names of what was granted, so that a second call on the same day should
 * return nothing. Wait lets time pass, SetClockBack shifts the clock, forward if negative, and
 * Restart begins a session, optionally in another zone. Where a test shifts the clock, it restarts
 * before it asks for anything, so that the backend meets the new time at a start.
 */
using Proto.Api.Game;
using Proto.GameData.Quests;
using Proto.Player.Quests;

/// Clocks and time zones that change under the player.
public sealed class PlayerTimeTests
{
    /// <summary>
    /// In seconds, the unit in which Restart takes the zone. Wait and SetClockBack take hours, so
    /// they are called without it.
    /// </summary>
    private const int Hour = 3600;
    private const ulong WheelTickets = 254345758341263;

    /// All that is free of charge and comes again: what the shop gives, the boxes, the day's gift, the free turn of the wheel.
    private static List<string> TakeGifts(BackendPlayer player)
    {
        var taken = new List<string>();
        // Copied to a list first, because buying may change the shop's own lists while they are
        // being walked through.
        foreach (var product in player.Shop.ProductsV2.Concat(player.Shop.ScheduledDeals.SelectMany(deal => deal.Products)).Where(product => product.Free)
            .ToList())
            if (player.Ask<PurchaseProductResponse>("purchase_product", new PurchaseProductRequest { UniqueProductId = product.UniqueId }).Error is null)
                taken.Add(product.ProductId);
        // The slots are single bits, so doubling visits 1, 2 and 4. A refused box is left out
        // without failing.
        for (int box = 1; box <= 4; box *= 2)
            if (player.Ask<CollectScratchRewardResponse>("scratch_reward", new CollectScratchRewardRequest { ScratchedSlot = box }).Error is null)
                taken.Add($"box {box}");
        if (player.Ask<CollectDailyLoginBonusRewardResponse>("collect_daily_login", new CollectDailyLoginBonusRewardRequest()).Error is null)
            taken.Add("gift");
        // This succeeds whenever the player holds a ticket, also one won from a chest, so a test
        // that expects an empty second round has to take such tickets away first.
        if (player.Ask<ConsumeDailySpinTicketResponse>("daily_spin/consume", new ConsumeDailySpinTicketRequest { SpinAmount = 1 }).Error is null)
            taken.Add("wheel");
        return taken;
    }

    [Fact]
    public void Another_time_zone_brings_no_gift_again()
    {
        var player = new BackendPlayer();
        // Turns all features on, so that no gift is missing merely because the player hasn't
        // unlocked it.
        player.Inventory.FeaturesMask = ulong.MaxValue;
        // The first day's haul is the measure for all that follows. At least 6 are demanded, since
        // a haul of nearly nothing would make the limit below meaningless.
        int ofADay = TakeGifts(player).Count;
        Assert.True(ofADay >= 6, $"{ofADay}");

        // At once, and an hour before midnight all day long: the day of the furthest east is the only one that comes early.
        int taken = 0;
        // Goes through 27 zones from west to east while no time passes.
        for (int zone = -12; zone <= 14; zone++)
        {
            player.Restart(zone * Hour);
            taken += TakeGifts(player).Count;
        }
        // Each step adds an hour and moves one zone west, from +14 down to -9, so the local clock
        // stands still: (i + 1) + (14 - i) is 15 hours after the start in every step.
        for (int i = 0; i < 24; i++)
        {
            player.Wait(1);
            player.Restart((14 - i) * Hour);
            taken += TakeGifts(player).Count;
        }
        // At least one gift, because the far east does reach the next day, and at most two hauls'
        // worth over the whole journey.
        Assert.InRange(taken, 1, ofADay * 2);
    }

    [Fact]
    public void Each_day_week_and_month_brings_its_gifts_once()
    {
        var player = new BackendPlayer();
        player.Inventory.FeaturesMask = ulong.MaxValue;
        // Forty days are sure to contain the first of a month and several Mondays. There is no
        // restart in between, so a session that stays open has to get its new gifts too.
        for (int day = 0; day < 40; day++, player.Wait(24))
        {
            var date = player.GetUtcNow();
            List<string> gifts = ["free_chest", $"{date.DayOfWeek}_gift".ToLowerInvariant(), "box 1", "box 2", "box 4", "gift", "wheel"];
            // A new player gets the gifts of the week and the month on the first day, whatever the
            // date; after that they wait for Monday and for the first.
            if (day == 0 || date.DayOfWeek == DayOfWeek.Monday) gifts.Add("week_gift");
            if (day == 0 || date.Day == 1) gifts.Add("month_gift");
            // Both sides are sorted, so the order doesn't matter, but a gift that came twice would
            // still show.
            Assert.Equal(gifts.Order(), TakeGifts(player).Order());
            player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == WheelTickets).Count = 0;      // chests bring some
            Assert.Empty(TakeGifts(player));
        }
    }

    /// The game counts them from its own midnight on, which summer time moves, and while it still loads.
    [Fact]
    public void Minutes_that_the_game_has_counted_are_paid_as_soon_as_it_logs_in()
    {
        // No time passes in this test: the minutes come from the game's own count, and the backend
        // must not refuse them because its own clock has seen none.
        var player = new BackendPlayer();
        var quests = AskForMinutes(player);
        // Walks through a copy, since collecting a reward may alter the group that is being read.
        Assert.All(quests.Quests.Clone(), quest => Assert.Null(player.Ask<CollectQuestRewardResponse>("quests/collect_reward",
            new CollectQuestRewardRequest { QuestGroupId = quests.Id, QuestId = quest.Id }).Error));
    }

    /// <summary>
    /// Fills the player's own group of daily quests with all quests about minutes, as active, and
    /// returns that group. The check for emptiness matters because Assert.All has nothing to object
    /// to in an empty list.
    /// </summary>
    private static QuestGroupProgress AskForMinutes(BackendPlayer player)
    {
        var quests = player.Inventory.QuestGroupProgress.Single(group => group.Id == BackendPlayer.Records.QuestRules.DailyQuests);
        quests.Quests.Clear();
        foreach (var record in BackendPlayer.Records.World.Quests.Where(quest => quest.Type == QuestType.MinutesPlayed))
            quests.Quests.Add(new QuestProgress { Id = record.Header.Id, State = QuestProgressState.Active });
        Assert.NotEmpty(quests.Quests);
        return quests;
    }

    /// <summary>
    /// Two hours before the battle are paid by letter the next day. With 0 hours the same battle
    /// and the same idle day bring no letter, so time spent away must not count as played.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(0, false)]
    public void Minutes_that_were_played_and_never_fetched_are_paid_the_next_day(int hours, bool isPaid)
    {
        var player = new BackendPlayer();
        AskForMinutes(player);
        player.Wait(hours);
        player.Start();
        player.Wait(24);
        player.Restart();
        Assert.Equal(isPaid, player.Documents.Account.Inbox.Any(letter => letter.Type == Proto.InboxItem.Types.Type.Quest));
    }

    /// The game counts the days since the beginning by the clock where the player is now.
    [Theory]
    [InlineData(-10)]      // the evening before
    [InlineData(0)]
    [InlineData(14)]
    public void Who_travels_in_the_first_week_gets_the_day_that_the_calendar_shows(int zone)
    {
        var player = new BackendPlayer();
        // The beginning is dated in the zone the player travels to, not in the one where the game
        // was started. For -10 that may be the day before.
        long beginning = player.GetUtcNow().AddHours(zone).Date.Ticks;
        player.Restart(zone * Hour);
        player.Wait(24);
        uint day = (uint)((player.GetUtcNow().AddHours(zone).Date.Ticks - beginning) / TimeSpan.TicksPerDay);
        Assert.Null(player.Ask<ConsumeDailyBonusRewardResponse>("bonuses/consume", new ConsumeDailyBonusRewardRequest { Id = day }).Error);
        // The next day's bonus must be refused, or a backend that grants any day would pass as
        // well.
        Assert.NotNull(player.Ask<ConsumeDailyBonusRewardResponse>("bonuses/consume", new ConsumeDailyBonusRewardRequest { Id = day + 1 }).Error);
    }

    [Fact]
    public void After_a_clock_was_wrong_once_each_day_brings_its_gifts()
    {
        var player = new BackendPlayer();
        // The game is opened once with the clock a year ahead and then set right. If the backend
        // held on to the later date, no gift would come for a year.
        player.Wait(365 * 24);
        player.Restart();
        player.SetClockBack(365 * 24);
        TakeGifts(player);
        for (int day = 0; day < 10; day++)
        {
            player.Wait(24);      // closed
            player.Restart();
            Assert.NotEmpty(TakeGifts(player));
        }
    }

    /// An empty battery on the board, or a wrong date by hand. Whoever sets it right by hand is some minutes off.
    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 0.1)]
    [InlineData(12 * 365, 0)]
    [InlineData(12 * 365, 9)]
    [InlineData(12 * 365, 0, 365)]      // and it had been a year ahead before
    public void A_clock_that_is_behind_for_one_start_changes_nothing(int days, double hoursOff, int daysAheadBefore = 0)
    {
        // Two players with the same beginning: one gets the wrong clock, the other is the
        // yardstick, so no expected values need to be written down.
        var (player, other) = (Begin(), Begin());
        player.SetClockBack(days * 24);
        foreach (var one in new[] { player, other })
        {
            one.Restart();
            // Both stay logged in for 90 minutes, with a login each minute, so the wrong date is
            // met many times and not just at the start.
            for (int minute = 0; minute < 90; minute++, one.Wait(1 / 60d)) one.Login();
        }
        // Undoes the shift except for hoursOff: with 1 day and 0.1 the clock goes forward 23.9
        // hours and stays six minutes behind.
        player.SetClockBack(-days * 24 + hoursOff);
        for (int day = 0; day < 3; day++)
        {
            // Describe restarts the player and takes the gifts, so it has to run once a day on
            // both, or they would drift apart by the test's own doing.
            Assert.Equal(Describe(other), Describe(player));
            foreach (var one in new[] { player, other }) one.Wait(24);
        }

        BackendPlayer Begin()
        {
            var player = new BackendPlayer();
            // Opens the game once that many days ahead and once at the right time. With 0 these
            // are just two restarts.
            player.SetClockBack(-daysAheadBefore * 24);
            player.Restart();
            player.SetClockBack(daysAheadBefore * 24);
            player.Restart();
            player.Inventory.FeaturesMask = ulong.MaxValue;
            // Gives the season something to reset, so that a season ended by mistake would show in
            // the trophies.
            player.Inventory.Player.Trophies = 100;
            TakeGifts(player);
            player.Wait(10);
            return player;
        }

        (string Date, string Season, int Trophies, string Letters, string Gifts) Describe(BackendPlayer player)
        {
            player.Restart();
            // The time is shown as a date, so a clock that is some minutes off compares as equal
            // within the same day.
            long now = player.Login().ServerNow / 3600;
            // The parts are evaluated from left to right, so the letters are listed before the
            // gifts are taken.
            return ($"{DateTimeOffset.FromUnixTimeSeconds(now * 3600):yyyy-MM-dd}", player.Inventory.LastSeasonId, player.Inventory.Player.Trophies,
                string.Join(", ", player.Documents.Account.Inbox.Select(letter => letter.Title)), string.Join(", ", TakeGifts(player)));
        }
    }

    /// An empty battery's date, and then a mistyped year.
    [Theory]
    [InlineData(26, 10)]
    [InlineData(26, 5, 30)]
    [InlineData(10, 26, 5)]
    public void From_one_wrong_date_to_another_no_years_have_passed(params int[] yearsBehind)
    {
        var player = new BackendPlayer();
        int behind = 0;
        foreach (int years in yearsBehind.Append(0))
        {
            // SetClockBack works from the present setting, so only the difference is passed. For
            // 26, 5 and 30 the steps are 26, -21 and 25 years, and the added 0 brings it back by
            // -30.
            player.SetClockBack((years - behind) * 365 * 24);
            behind = years;
            player.Restart();
            player.Wait(10);
        }
        // With the clock right again, the server's time must match it to the second, with nothing
        // left over from the wrong dates.
        Assert.Equal(player.GetUtcNow().ToUnixTimeSeconds(), player.Login().ServerNow);
    }

    [Theory]
    [InlineData(24)]
    [InlineData(-24)]
    public void Nobody_gets_tomorrows_gifts_twice_by_moving_the_clock_to_and_fro(double hours)
    {
        var player = new BackendPlayer();
        player.Inventory.FeaturesMask = ulong.MaxValue;
        TakeGifts(player);
        var taken = new List<int>();
        // The sign changes each round, so the clock swings between two days while barely an hour
        // passes in all.
        for (int i = 0; i < 10; i++, hours = -hours)
        {
            player.SetClockBack(hours);
            player.Wait(0.1);
            player.Restart();
            taken.Add(TakeGifts(player).Count);
        }
        // The first move may bring the other day's gifts once, and so it is skipped. The nine
        // after it must bring none.
        Assert.Equal([], taken.Skip(1).Where(count => count > 0));
    }

    /// Even the last day of all, which no calendar goes beyond.
    [Fact]
    public void No_clock_keeps_the_player_out()
    {
        var player = new BackendPlayer();
        // A negative value moves the clock forward, here to the last day that DateTime can hold,
        // where adding a day would overflow.
        player.SetClockBack(-(new DateTime(9999, 12, 31) - player.GetUtcNow().DateTime).TotalHours);
        player.Restart();
        // From there about 7000 years back, which is still around the year 3004. The shop must
        // have deals after both leaps.
        player.SetClockBack(7000 * 365 * 24d);
        player.Restart();
        Assert.NotEmpty(player.Shop.ScheduledDeals);
    }
}
