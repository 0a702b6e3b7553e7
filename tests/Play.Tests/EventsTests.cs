/*
 * Plays the daily and seasonal events through a real client: gifts, the wheel, the season pass,
 * expeditions, deals and the giant boss. Enter prepares _past once, starts one backend on _clock
 * and brings a player to the quiet menu; a later Enter in the same test meets the same backend, as
 * after a restart. Tests then move the clock, press what is offered and compare the player's state
 * through the small readers at the top. Since prizes are shown over the pages, ReturnTo or
 * CloseAfterRewards comes between one step and the next.
 */
using Engine;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto.ClientStateSnapshot;

namespace Play.Tests;

/// What comes and goes with the days, played over a week.
public sealed class EventsTests : IDisposable
{
    /// <summary>
    /// Rooms completed in the season before the client starts, enough for several rewards to be
    /// waiting.
    /// </summary>
    private const int Rooms = 40;
    private const ulong WheelTickets = 254345758341263;

    private readonly BackendPlayer _past = new();
    /// <summary>
    /// A test may set it before Enter, which makes one only if there is none.
    /// </summary>
    private MovedClock _clock = null!;
    private SpoiltBackend _backend = null!;

    public void Dispose() => _backend.Dispose();

    /// <summary>
    /// Looked up at each use, so it is the present client's player even after a second Enter in the
    /// same test.
    /// </summary>
    private static Game.Backend.Player Player => Rozaru.Player.Get()!;
    private static int Gold => Player.Inventory.GetGameCurrency(InventoryExtension.GameCurrencyEnumIdGold)!.Count;
    /// <summary>
    /// All counts in a row, as in "2000 5", so one comparison shows whether any currency has
    /// changed.
    /// </summary>
    private static string Purse => string.Join(' ', Player.Inventory.GameCurrencies.Select(held => held.Count));
    /// <summary>
    /// No progress yet counts as 0, as before the first gift.
    /// </summary>
    private static int GiftsTaken => Player.GameProgress.DailyBonusProgress?.ConsumedRewardDayIndex.Count ?? 0;
    /// <summary>
    /// The ids of all deals in one text. It serves only to notice that the offer has changed.
    /// </summary>
    private static string Deals => string.Join(' ', Player.ShopInventoryInfo.ScheduledDeals.SelectMany(cycle => cycle.Products).Select(deal => deal.ProductId));

    private PlayerOfTheGame Enter(string? folder = null)
    {
        // Only the first call prepares anything. On a second one the backend keeps what the player
        // has done, and resetting level or tickets would spoil that.
        if (_backend is null)
        {
            _past.Inventory.Player.Level = 12;
            _past.Inventory.TutorialsSeen = ulong.MaxValue;
            // First throws if the currency isn't in the purse.
            _past.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == WheelTickets).Count = 5;
            string season = _past.Inventory.LastSeasonId;
            var passes = _past.Documents.State.SnapshotUpdate.Progress.SeasonProgress;
            // Added only if missing, so other progress of the same season stays.
            if (!passes.ContainsKey(season)) passes[season] = new();
            passes[season].RoomsCompleted = Rooms;
            _clock ??= new MovedClock(_past.GetUtcNow());
            _backend = new SpoiltBackend(_past.Documents, time: _clock);
        }
        // With a folder from an earlier player, the client starts on the files that one left
        // behind; without it, on none of the test's choosing.
        var player = new PlayerOfTheGame(_backend.Address, folder);
        player.ReachQuietMenu();
        return player;
    }

    private static void CloseAfterRewards(PlayerOfTheGame player)
    {
        // Closing has to wait until the rewards have played out, as a running action may still
        // open something.
        player.Until(() => !Shell.Instance!.GameActions.IsRunning, "The end of the rewards");
        player.CloseAll();
    }

    /// As computers do with an empty battery on their board, some seconds after they have found the internet.
    [Theory]
    [InlineData(0)]
    [InlineData(0.01)]
    [InlineData(5 * 365)]      // to another wrong date
    public void A_clock_that_is_set_while_the_game_runs_moves_no_season(double daysOff)
    {
        const int days = 12 * 365;
        var device = TimeService.Device;
        // The same clock goes to the device here and to the backend in Enter, which keeps one that
        // is already set.
        TimeService.Device = _clock = new MovedClock(_past.GetUtcNow());
        _clock.Set(-days);
        try
        {
            using var player = Enter();
            var (now, season) = (Player.ServerTimeRaw, Player.Inventory.LastSeasonId);
            // The three cases pass 4380, 4379.99 and 2555 days. The middle one is about a quarter
            // of an hour short, the last one five years.
            _clock.Set(days - daysOff);
            player.Wait(2);
            // However far the clock jumps, the client's idea of server time may only go on by the
            // moments that really passed.
            Assert.InRange(Player.ServerTimeRaw - now, 0, 60);
            // Due at once, so the client asks again after the jump. A season reckoned from the
            // wrong date would show up then.
            Player.ScheduleSnapshotRefresh(Subsystem.Shop, Player.ServerTimeRaw);
            player.Wait(2);
            Assert.Equal(season, Player.Inventory.LastSeasonId);
        }
        finally { TimeService.Device = device; }
    }

    [Fact]
    public void A_week_brings_gifts_luck_trips_steps_and_new_deals()
    {
        string folder, deals;
        int gold;
        using (var player = Enter())
        {
            // Kept for the players further down, who come back on the same device.
            folder = GameFiles.Folder;
            Assert.Equal(4, (MainMenuScene.Instance!.GetPanel(Proto.MainMenuScene.Types.Panel.Battle) as BattlePanel)?.GetSeasonPassNotificationInfoCount());
            player.Press("Events");
            player.Press("Events");      // in the list that the first one opens
            player.Press("A gift is waiting");
            player.Press("Button reward");
            player.Until(() => GiftsTaken == 1, "The first gift");
            CloseAfterRewards(player);

            player.Press("wheel-ticket");
            // A button without a price is a free turn.
            int FreeTurns() => player.Host.Scenes.FindAll<Game.Client.CurrencyPaymentButton>().Count(button => button.Button.Price is null);
            Assert.Equal(1, FreeTurns());
            player.Press("Spin x1");
            player.Until(() => Player.GameProgress.DailySpinProgress?.Totalizer?.Points == 1, "What the wheel brings");
            // The prize lies over the wheel and has to be tapped away before the buttons can be
            // counted.
            ReturnTo<DailySpinModal>(player);      // it turns again at once
            Assert.Equal(0, FreeTurns());
            player.Press("Spin x5");
            // Waits for the prizes first. Right after the press the wheel may still be on top with
            // nothing running, and ReturnTo would be content too early.
            player.Until(() => player.Host.Scenes.FindFirst<DisplayPrizeModal>() is not null, "Five prizes in a row");
            ReturnTo<DailySpinModal>(player);
            // One point from the free turn and five from the paid ones.
            Assert.Equal(6, Player.GameProgress.DailySpinProgress?.Totalizer?.Points);
            CloseAfterRewards(player);

            player.Press("Season");
            player.Press("Collect");
            player.Until(() => Player.GameProgress.SeasonProgress.Values.Any(season => season.SeasonPassProgress.Values.Any(step => step.CollectedFree)),
                "The season's rewards");
            ReturnTo<SeasonPassModal>(player);
            CloseAfterRewards(player);

            player.Press("Expeditions");
            player.Press("Button neutral");      // sets off, however long the week makes it
            player.Until(() => player.Sees("On the way"), "The departure");

            player.Press("Shop");
            player.Press("Special deals");
            // Both are noted before the gift is taken, the deals for midnight and the gold for the
            // gift.
            deals = Deals;
            gold = Gold;
            player.Press("FREE");
            player.Until(() => Gold > gold, "The gift of the day");
            CloseAfterRewards(player);

            // Whoever looks at midnight sees the next day's deals come.
            _clock.Wait(24);
            // Makes the refresh due now and then asks for it, so the test needn't wait for the
            // client's own turn.
            Player.ScheduleSnapshotRefresh(Subsystem.Shop, Player.ServerTimeRaw);
            Player.CheckScheduledSubsystemSnapshotRefresh(Subsystem.Shop);
            player.Until(() => Deals != deals && player.CanPress("FREE"), "The next day's deals");
        }

        // With the day above, six days have gone by since the first gift.
        _clock.Wait(24 * 5);
        using (var player = Enter(folder))
        {
            gold = Gold;
            player.Press("Events");
            player.Press("Events");      // in the list that the first one opens
            player.Press("Expeditions");
            player.Press("Tap to collect");
            // At least 60 gold, as the find may be larger. An id of 0 means that no expedition is
            // under way.
            player.Until(() => Player.Inventory.Expeditions.RunningExpeditionId == 0 && Gold >= gold + 60, "What they found");
            player.Press("back");

            // The days away have taken nothing by themselves. One gift was collected on the first
            // day, and the six days since have made the second to the seventh ready, so the loop
            // can take them all in one visit.
            Assert.Equal(1, GiftsTaken);
            player.Press("A gift is waiting");
            for (int day = 2; day <= 7; day++)
            {
                player.Press("Button reward");
                player.Until(() => GiftsTaken == day, $"The gift of day {day}");
                ReturnTo<BonusCalendarModal>(player);
            }
        }

        // A fresh start, so the end of the calendar is read from what was saved and not from an
        // open page.
        using (var player = Enter(folder))
        {
            Assert.Equal(7, GiftsTaken);
            player.Press("Events");
            player.Press("Events");      // in the list that the first one opens
            Assert.False(player.Sees("A gift is waiting"));      // nothing is left of it
        }
    }

    [Fact]
    public void Pages_that_are_open_at_midnight_go_on_with_the_next_day()
    {
        using var player = Enter();
        // A clock of its own for the device, apart from the backend's, so both have to be moved.
        var device = new MovedClock(TimeProvider.System.GetUtcNow());
        TimeService.Device = device;
        try
        {
            player.Press("Events");
            player.Press("Events");      // in the list that the first one opens
            player.Press("A gift is waiting");
            player.Press("Button reward");
            player.Until(() => GiftsTaken == 1, "The first gift");
            ReturnTo<BonusCalendarModal>(player);
            // Without this the second gift might only be a button left over from the first.
            Assert.False(player.CanPress("Button reward"));
            Wait();
            player.Press("Button reward");
            player.Until(() => GiftsTaken == 2, "The next day's gift");
            ReturnTo<BonusCalendarModal>(player);
            CloseAfterRewards(player);

            player.Press("wheel-ticket");
            player.Press("Spin x1");
            player.Until(() => Player.GameProgress.DailySpinProgress?.Totalizer?.Points == 1, "What the wheel brings");
            ReturnTo<DailySpinModal>(player);
            Wait();
            player.Until(() => player.Host.Scenes.FindAll<Game.Client.CurrencyPaymentButton>().Any(button => button.Button.Price is null), "Another free turn");
        }
        finally { TimeService.Device = TimeProvider.System; }

        void Wait()
        {
            // Both go on by the same day: the backend decides whether a gift is due, and the open
            // page notices midnight by the device.
            _clock.Wait(24);
            device.Wait(24);
        }
    }

    [Fact]
    public void The_gift_of_the_day_is_taken_where_it_is_offered()
    {
        using var player = Enter();
        player.Press("Gifts");
        player.Press("Daily gift");
        player.Press("Collect");
        player.Until(() => Player.Inventory.Rewards.DailyBonusCollectIndex == 1, "The gift");
        ReturnTo<DailyLoginBonusModal>(player);
        player.Until(() => player.CanPress("Close") && !player.CanPress("Collect"), "The wait for tomorrow");

        // Another setup may have fewer days, and then more.
        var (days, dialog) = (Player.MetaGameSetup.DailyLoginBonus.Bonus, player.Host.Scenes.FindFirst<DailyLoginBonusModal>()!);
        // Works on the setup the client holds in memory. From n days it goes to n - 1 and then to
        // n + 1, with the same dialog set up again each time, so boxes must neither be left over
        // nor missing at the end.
        days.RemoveAt(days.Count - 1);
        dialog.Setup();
        days.Add([days[0], days[1]]);
        dialog.Setup();
        Assert.Equal(days.Count, player.Host.Scenes.FindAll<DailyLoginBonusBox>().Count());
    }

    /// By way of what is shown over it.
    private static void ReturnTo<T>(PlayerOfTheGame player) where T : Modal => player.Until(() =>
    {
        // Done only when T is on top and nothing is running. A tap goes out only while something
        // else is on top, since tapping T itself could press or close it; if T is there but
        // actions still run, it just waits.
        if (!Shell.Instance!.GameActions.IsRunning && Rozaru.Modals.Get()!.GetTopModal(true) is T) return true;
        if (Rozaru.Modals.Get()!.GetTopModal(true) is not T) player.TapAnywhere();
        return false;
    }, "The way back");

    [Fact]
    public void A_refused_gift_a_spin_and_a_trip_leave_everything_as_it_was()
    {
        using var player = Enter();
        var refusal = new Proto.ResponseError { Error = Proto.Error.GenericError };
        // Three requests are refused at once, so one handler does for the whole test. The others
        // get null and are answered by the backend.
        _backend.Spoil = path => path switch
        {
            "bonuses/consume" => SpoiltBackend.Reply.Of(new Proto.Api.Game.ConsumeDailyBonusRewardResponse { Error = refusal }),
            "daily_spin/consume" => SpoiltBackend.Reply.Of(new Proto.Api.Game.ConsumeDailySpinTicketResponse { Error = refusal }),
            "exp/start" => SpoiltBackend.Reply.Of(new Proto.Api.Game.StartExpeditionResponse { Error = refusal }),
            _ => null,
        };
        string before = Purse;

        player.Press("Events");
        player.Press("Events");      // in the list that the first one opens
        player.Press("A gift is waiting");
        player.Press("Button reward");
        // Dismisses the refusal. After it the same offer has to be there again, which shows that
        // the client hasn't counted it as taken.
        player.Press("OK");
        player.Until(() => player.Sees("Collect"), "The gift, still there");
        CloseAfterRewards(player);
        player.Press("wheel-ticket");
        player.Press("Spin x1");
        player.Press("OK");
        player.Until(() => player.Sees("Spin x1"), "The wheel, still free");
        CloseAfterRewards(player);
        player.Press("Expeditions");
        player.Press("Button neutral");      // sets off, however long the week makes it
        player.Press("OK");
        player.Until(() => player.Sees("Go!") && !player.Sees("On the way"), "The trip, still at home");
        // No gift and no coin, neither lost nor won, after all three refusals.
        Assert.Equal((0, before), (GiftsTaken, Purse));
    }

    [Fact]
    public void Beaten_giants_add_up_to_rewards()
    {
        // Needed before Enter, because the fight below is played on _past without a client.
        _past.Inventory.Player.Level = 12;
        _past.End(_past.Start(slot: BackendPlayer.DailyDamage));
        using var player = Enter();
        // Null while the mode or its progress isn't there, so the waits below simply go on.
        Proto.Totalizer.Progress? Points() => Rozaru.GameModes.Get()?.GetActiveGameMode((Game.Floor.EnumId)BackendPlayer.DailyDamage)?.TotalizerProgress;
        Assert.Equal(1, Points()?.Points);
        player.Press("events");
        player.Press("Giant boss");
        player.Press("!");
        // The one fight gave one point, which reaches the checkpoint at 1. It counts only once it
        // has been collected.
        player.Until(() => Points()?.CollectedCheckpointPoints.Contains(1) == true, "The first reward");
    }
}
