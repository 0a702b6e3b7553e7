/*
 * Tests the services of a phone through their simulated counterparts: reminders, push messages,
 * downloads, milestones and news. Each test sets a simulated service or a static setting, lets the
 * code under test run, and reads what arrived. Some answers come by steps of the Host or by
 * Update, others by real time, so the tests wait with the fitting helper before they assert.
 * Nearly everything here is reached through static members, which is why the tests share one
 * collection and Dispose resets so much.
 */
using System.Collections.Concurrent;
using Engine;
using Game.App;
using Game.Backend;
using Game.Backend.Sdk;
using Game.Floor;
using Proto;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using TimeTrigger = Proto.LocalNotification.Types.TimeTrigger;

/// What phones have and this device plays: notifications, push messages, downloads and reports.
[Collection("Player")]
public sealed class DeviceServiceTests : IDisposable
{
    private readonly GameFolder _folder = new();
    private readonly Host _host = new();

    /// <summary>
    /// Static services, clock and player are reset first, then the host goes, and the folder last,
    /// when nothing runs on it any more.
    /// </summary>
    public void Dispose()
    {
        (DeviceNotifications.Active, AssetDownloads.Active) = (null!, null!);
        Settings.SimulatedPush = "";
        TimeService.Device = TimeProvider.System;
        ZarvoNotifications.Reset();
        Rozaru.DestroyAll();
        _host.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void Reminders_come_when_something_is_done()
    {
        // The recipe takes 60 seconds; the time of "made" below is reckoned with it.
        using var player = new MadeUpPlayer(made =>
        {
            var recipe = new Recipe { Header = made.Header(), ResourcesExchange = new() { Duration = 60 } };
            made.World.Recipes.Add(recipe);
        }, _host);
        // The id also serves as the text, so every reminder can be told from the others.
        LocalNotification Of(string id, TimeTrigger trigger, string offset = "") =>
            new() { Id = id, TimeTrigger = trigger, Offset = offset, Enabled = true, Body = new() { Ref = new() { Raw = id } } };
        // "soon" and "castle" must not be scheduled: the first is due in only 3 seconds, and no
        // castle is being upgraded. The offset of "day2" has two halves, the days to add and then
        // the time of day.
        player.World.LocalNotifications = new()
        {
            Notifications =
            {
                Of("soon", TimeTrigger.EmptyTrigger, "00:00:03"), Of("later", TimeTrigger.EmptyTrigger, "1.00:00:00"),
                Of("castle", TimeTrigger.HomeBaseCastleUpgradeComplete),
                Of("upgrade", TimeTrigger.HomeBaseBuildingUpgradeComplete), Of("made", TimeTrigger.HomeBaseProductionAllDone),
                Of("day2", TimeTrigger.UserCreated, "2.00:00:00|18:00:00"),
            },
        };
        player.Player.CreateTimeInPlayerTime = DateTime.UtcNow;
        player.Player.LastLoginRequest = new() { State = Game.Backend.Player.LoginReqWrapper.EState.LOGIN_SUCCESS };
        player.Inventory.Rewards = new() { DailyBonusCanCollectAt = player.Now + 60 };
        player.Rules.DailyLoginBonus = new() { Bonus = { new Proto.DynamicMetaGameSetup.Types.DailyLoginBonus.Types.Bonus() } };
        // Five gifts are offered for the one bonus, yet only three may be scheduled.
        for (int i = 0; i < 5; i++)
            player.Rules.DailyLoginBonus.Bonus[0].Notifications.Add(
                new Proto.DynamicMetaGameSetup.Types.DailyLoginBonus.Types.Notification { TimeOfDay = "20:00", Text = new() { Ref = new() { Raw = "gift" } } });

        ulong recipeId = player.World.Recipes[0].Header.Id;
        // Timer 1 belongs to the upgrade and ends in 500 seconds, timer 2 to the first item in
        // production and ends in 100.
        player.Inventory.DurationTimers = new() { Timers_ = { [1] = new() { FinishAt = player.Now + 500 }, [2] = new() { FinishAt = player.Now + 100 } } };
        player.Player.Snapshot.HomeBase = new()
        {
            Cities =
            {
                new City
                {
                    CityElements =
                    {
                        new CityElement { State = CityElementState.Upgrading, Timer = new() { Uid = 1 } },
                        new CityElement { State = CityElementState.Producing, Queue = { Queued(2), Queued(0), Queued(0) } },
                    },
                },
            },
        };
        // An item with timer 0 gets no timer: it waits in the queue, and its whole duration is
        // still to come.
        CityElement.Types.RecipeProgress Queued(uint timer) => new() { RecipeId = recipeId, Timer = timer == 0 ? null : new() { Uid = timer } };

        var phone = new SimulatedNotifications();
        DeviceNotifications.Active = phone;
        var manager = new SceneObject("Phone").Add<VendrelNotificationManager>();
        manager.ScheduleNotifications();
        manager.ScheduleNotifications();      // replaces, and adds nothing
        // ToDictionary throws on a key that comes twice, so a second scheduling that added instead
        // of replacing would fail here.
        var times = phone.Scheduled.ToDictionary(made => made.Body == "gift" ? "gift" + made.Id : made.Data, made => made.DeliveryTime);
        Assert.Equal(["day2", "later", "made", "upgrade"], times.Keys.Where(key => !key.StartsWith("gift")).Order());
        Assert.Equal(3, times.Count - 4);
        // 100 seconds left of the first item and 60 for each of the two waiting ones make 220; the
        // range leaves some seconds for a slow run.
        Assert.InRange((times["made"] - DateTime.Now).TotalSeconds, 210, 221);
        Assert.InRange((times["upgrade"] - DateTime.Now).TotalSeconds, 490, 501);
        Assert.Equal(DateTime.UtcNow.Date.AddDays(2).AddHours(18), times["day2"].ToUniversalTime());
        // DateTime compares only the ticks and not the kind, so the kind is checked on its own.
        Assert.All(phone.Scheduled.Where(made => made.Body == "gift"), made =>
            Assert.Equal((DateTime.UtcNow.Date.AddDays(1).AddHours(20), DateTimeKind.Local), (made.DeliveryTime, made.DeliveryTime.Kind)));
    }

    private sealed class Desktop : IDesktopNotices
    {
        /// <summary>
        /// A concurrent queue, since a notice may be shown from another thread than the one that
        /// reads it. The action is kept so that a test can press the notice.
        /// </summary>
        public readonly ConcurrentQueue<(string Text, Action Pressed)> Shown = [];
        public bool AreShown => true;
        public void Show(string title, string text, Action pressed) => Shown.Enqueue(($"{title}: {text}", pressed));
    }

    /// It plays on behind another one.
    [Fact]
    public void A_desktop_shows_reminders_while_another_window_is_in_front()
    {
        var desktop = new Desktop();
        _host.SetPart<IDesktopNotices>(desktop);
        var reminders = DeviceNotifications.Active;
        // Due times are taken from the real clock, so waiting for them needs real time and not
        // steps of the host.
        void Remind(string of, int seconds) => reminders.ScheduleNotification(
            reminders.CreateNotification()! with { Body = of, Data = of, DeliveryTime = DateTime.Now.AddSeconds(seconds) });

        // The window goes behind before anything is due, as notices are expected only then.
        _host.SetInFront(false);
        Remind("smithy", 0);
        Remind("bakery", 3600);
        Assert.True(RealTime.Until(() => !desktop.Shown.IsEmpty));
        // Single also proves that "bakery", due in an hour, was not shown along with it.
        Assert.Equal("Tolvenark: smithy", Assert.Single(desktop.Shown).Text);
        desktop.Shown.Single().Pressed();
        _host.SetInFront(true);
        // The pressed reminder is known while the game is in front and forgotten once it goes
        // behind again.
        Assert.Equal("smithy", reminders.LastRespondedNotification!.Data);
        _host.SetInFront(false);
        Assert.Null(reminders.LastRespondedNotification);

        DesktopNotifications.AreWanted = false;
        Assert.False(reminders.Initialized);
    }

    [Theory]
    [InlineData("on", "token True")]
    [InlineData("off", "token False")]
    [InlineData("refused", "SystemError")]
    [InlineData("", "SystemError")]      // there is no such service
    public void Push_messages_are_registered_for_once(string how, string expected)
    {
        Settings.SimulatedPush = how;
        var heard = new List<string>();
        void Register() => ZarvoNotifications.Register((_, enabled) => heard.Add($"token {enabled}"), heard.Add, (error, _) => heard.Add(error.ToString()));
        Register();
        // Where a service is set, its answer takes a while, and a second call in the meantime is
        // refused at once with InvalidState. Without one there is no such wait to test.
        if (how.Length > 0)
        {
            Register();
            Assert.Equal(["InvalidState"], heard);
            heard.Clear();
        }
        Assert.True(_host.RunUntil(() => heard.Count > 0));
        Assert.Equal([expected], heard);
        if (!expected.StartsWith("token")) return;
        // Once there is a token, asking again is answered within the call, with no further step of
        // the host.
        Register();
        Assert.Equal([expected, expected], heard);
    }

    [Fact]
    public void Failed_downloads_start_anew()
    {
        AssetDownloads.Active = new SimulatedDownloads("2 fails mobile");
        string[] labels = ["one", "two"];
        // The setting is read word by word in effect: two labels weigh 4 MiB, so 2 each, and
        // "mobile" shows as carrier data.
        Assert.Equal((4 << 20, AssetDownloads.Network.CarrierData), (AssetDownloads.Active.SizeOf(labels), AssetDownloads.Active.Reachability));
        for (int attempt = 0; attempt < 2; attempt++)
        {
            var download = AssetDownloads.Active.Start(labels);
            Assert.True(RealTime.Until(() => download.IsDone));
            // Only the first attempt fails; the second, started anew with the same labels, gets
            // through.
            Assert.Equal(attempt == 0, download.HasFailed);
        }
        // "two" is on the device by now and weighs nothing, which leaves the 2 MiB of "three".
        Assert.Equal(2 << 20, AssetDownloads.Active.SizeOf(["two", "three"]));
        // 3.5 MiB shows as 3, without its fraction; below one, decimals are shown, so 5 KiB give
        // 0.005.
        Assert.Equal(["3", "0.5", "0.005"], new[] { 7 << 19, 1 << 19, 5 << 10 }.Select(size => Init.SizeText(size)));
    }

    [Fact]
    public void Milestones_wait_for_their_service_and_are_told_once()
    {
        Rozaru.Time.SetService(new TimeService());
        Rozaru.SaveGame.SetService(new SaveGameService(), Rozaru.Time);
        CrashReportInit.State = CrashReportInit.InitState.Ready;
        // Emptied while the service is ready and before this test listens, so that the leftovers
        // are not counted below.
        new Game.App.Analytics().Update();      // what other tests have left
        var heard = new List<string>();
        Milestones.Listener = (name, parameters) => heard.Add(string.Join(' ', parameters.Select(parameter => $"{parameter.Value}").Prepend(name)));
        // From here on milestones have to wait, until the state is Ready again.
        CrashReportInit.State = CrashReportInit.InitState.Initializing;
        var analytics = new Game.App.Analytics();
        analytics.BoughtFreeChest();
        analytics.BoughtFreeChest();
        analytics.FinishedPlayingLevel("c0057c", 1, true, true);
        analytics.FinishedPlayingLevel("c0057c", 2, true, true);
        analytics.SetValues(new(), false);      // a fresh installation is no update
        analytics.Update();
        Assert.Empty(heard);
        CrashReportInit.State = CrashReportInit.InitState.Ready;
        analytics.Update();
        // The order of the calls is kept. The chest, bought twice, and the chapter, finished
        // twice, are told once, but each end of a level counts.
        Assert.Equal(["open_free_storechest", "level_end c0057c@1 true", "chapter_5_complete", "level_end c0057c@2 true", "login"], heard);

        CrashReportInit.State = CrashReportInit.InitState.Failed;
        analytics.LogIAP("honey", 4.99);
        analytics.Update();
        // After a failed start of the service the purchase is not told, so the five from before
        // remain.
        Assert.Equal(5, heard.Count);
        Milestones.Listener = null;
    }

    private sealed class January : TimeProvider
    {
        /// <summary>
        /// The clock stands still, so the news that are due do not depend on the day of the run.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new(2027, 1, 15, 12, 0, 0, TimeSpan.Zero);
    }

    [Fact]
    public void News_come_by_themselves_and_are_read_once()
    {
        TimeService.Device = new January();      // whoever looks at another day finds its news, too
        var orrish = new OrrishIntegration();
        orrish.Configure("1.2.3", "tag", new IdentitySessionParameters());
        var start = orrish.InitAsync();
        // Update has to run on every step, for the start and the news arrive through it; the end
        // of the start alone does not mean that news are there.
        Assert.True(_host.StepUntil(() =>
        {
            orrish.Update();
            return start.IsCompleted && orrish.NewsMessages.Length > 0;
        }));
        int unread = orrish.UnreadNewsMessages;
        Assert.Contains(orrish.NewsMessages, message => message.Id == "january-2027");
        Assert.All(orrish.NewsMessages, message => Assert.True(message.GetAssetContentElements()[0].IsLoaded));
        // With the fault set, marking fails and the message must stay unread; without it, the same
        // message lowers the count by exactly one.
        LocalNews.Fault = (PlayerComm.ErrorCode.ErrorNetwork, "nobody there");
        orrish.MarkPlayerCommMessageAsRead(orrish.NewsMessages[0]);
        orrish.Update();
        Assert.Equal(unread, orrish.UnreadNewsMessages);
        LocalNews.Fault = null;
        orrish.MarkPlayerCommMessageAsRead(orrish.NewsMessages[0]);
        orrish.Update();
        Assert.Equal(unread - 1, orrish.UnreadNewsMessages);

        orrish.InitPush("token");
        // The token given to InitPush must reach the registration request unchanged.
        Assert.Equal(("devices/register", "token"), (LocalPush.LastRequest.Path, LocalPush.LastRequest.Fields["messageToken"]));
        orrish.OnDestroyService();
    }
}
