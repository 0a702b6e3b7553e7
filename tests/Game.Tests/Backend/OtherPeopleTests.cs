/*
 * Plays against the local backend through its requests and checks the people it makes up: their
 * places on leaderboards, their clans, chests and chat. Each test has a BackendPlayer of its own,
 * whose clock stands until Wait moves it by hours. What falls due in the meantime, such as
 * letters, is looked at after a Login. Some tests write levels, gold or clan data straight into
 * the documents to reach a state without playing for it. Several expected numbers follow from how
 * the people are made up, so a change there shows here.
 */
using System.Text;
using System.Text.RegularExpressions;
using Proto;
using Proto.Api.Game;

/// People who aren't there: the same for the same player and moment, and never ahead of time.
public class OtherPeopleTests
{
    [Fact]
    public void A_board_shows_everybody_in_order_and_the_player_after_a_first_run()
    {
        var player = new BackendPlayer();
        string season = player.Inventory.LastSeasonId;
        var request = new GetLeaderBoardRequest { BoardId = season, Limit = 100 };
        var before = player.Ask<GetLeaderBoardResponse>("leaderboard/get", request);
        // A full page of others, while the player has no run yet: -1 stands for no place on the
        // board.
        Assert.Equal((100, -1), (before.Entries.Count, before.PlayerRank));
        Assert.Equal(before.Entries.Select(entry => entry.Score).OrderDescending(), before.Entries.Select(entry => entry.Score));
        // A second new player at the same moment must get an equal answer, so nothing may depend
        // on chance or on having been asked before.
        Assert.Equal(before, new BackendPlayer().Ask<GetLeaderBoardResponse>("leaderboard/get", request));

        player.End(player.Start());
        // The exact place follows from the scores of the made-up people and of this run, so a
        // change to either moves it.
        Assert.Equal(240, player.Ask<GetLeaderBoardResponse>("leaderboard/get", request).PlayerRank);      // counts from 0
        Assert.Empty(player.Ask<GetLeaderBoardResponse>("leaderboard/get", new GetLeaderBoardRequest { BoardId = "none", Limit = 5 }).Entries);

        player.Wait(24 * 10);      // a new month
        // The wait just moves the clock; the season's letter is looked for after the login.
        player.Login();
        Assert.Contains(player.Documents.Account.Inbox, letter => letter.Type == InboxItem.Types.Type.LeaderboardReward);
    }

    [Fact]
    public void A_board_has_no_more_places_and_counts_no_more_than_it_says()
    {
        // The records are shared between tests, so the limits are changed in a clone.
        var world = BackendPlayer.Records.World.Clone();
        foreach (var board in world.Leaderboards)
        {
            board.MaxPlayersCount = 20;
            // The least is above the most on purpose. The most must win, which is why the best
            // score below is 300 and not 5000.
            foreach (var segment in board.Segments) (segment.MinContribution, segment.MaxContribution) = (5000, 300);
        }
        var player = new BackendPlayer(records: new LocalBackend.GameRecords(world) { People = BackendPlayer.Records.People });
        player.End(player.Start());
        var shown = player.Ask<GetLeaderBoardResponse>("leaderboard/get", new GetLeaderBoardRequest { BoardId = player.Inventory.LastSeasonId, Limit = 100 });
        // A hundred places are asked for and 20 come. The player is not among them but still
        // learns the own score, and without a place gets no letter after the season.
        Assert.Equal((20, 300, -1), (shown.Entries.Count, shown.Entries[0].Score, shown.PlayerRank));
        Assert.True(shown.PlayerScore > 0);

        player.Wait(24 * 10);      // a new month
        player.Login();
        Assert.DoesNotContain(player.Documents.Account.Inbox, letter => letter.Type == InboxItem.Types.Type.LeaderboardReward);
    }

    [Fact]
    public void A_days_damage_is_ranked_until_midnight_and_paid_by_mail()
    {
        var player = new BackendPlayer();
        player.Inventory.Player.Level = 12;
        player.Wait(10);      // others have been at it
        // Logs in each time, so it gives the board of the present day and also lets a finished day
        // be paid. Single fails if the mode or its board is missing or there twice.
        string Board() =>
            player.Login().ClientState.SnapshotUpdate.ActiveGameModes.GameModes.Single(mode =>
                mode.SlotId == BackendPlayer.DailyDamage).LeaderboardStateData.Values.Single().BoardId;
        GetLeaderBoardResponse Show(string board) =>
            player.Ask<GetLeaderBoardResponse>("leaderboard/get", new GetLeaderBoardRequest { BoardId = board, Limit = 100 });

        string today = Board();
        Assert.Equal(-1, Show(today).PlayerRank);
        // Keeps the first five characters of today's name and puts a huge number in place of the
        // day. Such a board must stay empty instead of being filled with people.
        Assert.Empty(Show(today[..5] + "99999999999").Entries);      // a day that never comes
        var report = BackendPlayer.Report(player.Start(slot: BackendPlayer.DailyDamage), 1, 3);
        report.GameResult.GameplayResult.TotalDamageDealt = 1_000_000;
        // A hundredth of an hour, so the run has lasted 36 seconds when its end is reported.
        player.Wait(0.01);
        player.Ask<GameModeEndResponse>("gamemode/end", report);
        // Places count from 0, so a million damage comes first.
        Assert.Equal((0, 1_000_000), (Show(today).PlayerRank, Show(today).PlayerScore));
        Assert.Equal(today, player.Ask<GetLeaderBoardsListResponse>("leaderboard/list", new GetLeaderBoardsListRequest()).Entries[0].BoardId);

        player.Wait(24);
        // This call also logs in, and has to come before the inbox is looked at. The finished day
        // must bring one letter, not several.
        Assert.NotEqual(today, Board());
        Assert.Single(player.Documents.Account.Inbox, letter => letter.Type == InboxItem.Types.Type.LeaderboardReward);
        Assert.Equal(0, Show(today).PlayerRank);      // as it ended
    }

    [Fact]
    public void A_clan_goes_through_its_week_and_gives_a_chest_to_those_who_did_their_share()
    {
        var player = new BackendPlayer();
        // Plays up to level 13 by requests alone, with three hours between runs. The answers to
        // the level-ups aren't looked at, so it doesn't matter when one can't be paid yet.
        while (player.Inventory.Player.Level < 13)
        {
            player.Wait(3);
            player.End(player.Start(isFirst: true));
            player.Ask<PlayerLevelUpResponse>("levelup", new PlayerLevelUpRequest { CurrentLevel = player.Inventory.Player.Level });
            foreach (var hero in player.Inventory.Heroes) player.Ask<HeroLevelUpResponse>("hero_levelup", new HeroLevelUpRequest { HeroId = hero.Id });
        }
        var offered = player.Ask<ClanInfoListResponse>("clan_info_list", new ClanInfoListRequest()).Clans;
        // An open clan takes the player in at once, without a leader's answer.
        var clan = offered.First(clan => clan.ClanType == ClanType.Open);
        var joined = player.Ask<JoinClanResponse>("join_clan",
            new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = clan.ClanDbKey });
        Assert.Equal((clan.ClanDbKey, clan.MemberCount + 1), (joined.PlayerClanInfo.ClanInfo.ClanDbKey, joined.PlayerClanInfo.ClanInfo.MemberCount));
        Assert.Equal(joined.PlayerClanInfo,
            player.Ask<PendingNotificationsResponse>("get_pending_notifications", new PendingNotificationsRequest()).PlayerClanInfo);

        string season = player.Ask<GetLeaderBoardsListResponse>("leaderboard/list", new GetLeaderBoardsListRequest()).Entries[^1].BoardId;
        // The clans' board has the season's name with ":clan" behind it.
        var ranked = player.Ask<GetLeaderBoardResponse>("leaderboard/get", new GetLeaderBoardRequest { BoardId = season + ":clan", Limit = 100 });
        var shares = player.Ask<GetLeaderBoardClanContributionResponse>("leaderboard/contribution",
            new GetLeaderBoardClanContributionRequest { BoardId = season, ClanId = clan.ClanDbKey });
        // The place counts from 0 and so serves as an index into the entries. The clan's score
        // there must be the total of its members' shares.
        Assert.Equal((clan.ClanDbKey, shares.TotalScore), (ranked.Entries[(int)ranked.PlayerRank].ClanEntry.ClanKey, ranked.PlayerScore));
        Assert.Equal(clan.MemberCount + 1, shares.Entries.Count);      // with the player

        string channel = (string)player.Chat("channels")["channels"]![0]!["id"]!;
        player.Chat("post", $$"""{"channel":"{{channel}}","text":"Hello <b>all</b>"}""");
        // A zero-width space, an empty braille sign and a space with a Hangul filler: all look
        // like nothing, though a plain check for white space lets some of them through. They must
        // be refused.
        foreach (string unseen in new[] { "\u200B", "\u2800", " \u3164" })
            Assert.Throws<InvalidOperationException>(() => player.Chat("post", $$"""{"channel":"{{channel}}","text":"{{unseen}}"}"""));
        for (int i = 0; i < 9; i++) player.Chat("post", $$"""{"channel":"{{channel}}","text":"Hello again"}""");
        // Each of these signs takes two chars, and "Hello" puts five before them. A cut after an
        // even number of chars, say 200, would fall in the middle of a sign.
        player.Chat("post", $$"""{"channel":"{{channel}}","text":"Hello{{string.Concat(Enumerable.Repeat("🎉", 300))}}"}""");
        var read = new HashSet<string>();
        long last = 0;
        // The wait comes after each round, so the first look is at the very moment of posting.
        // Each look asks for what came after the last line seen.
        for (int hour = 0; hour < 30; hour++, player.Wait(1))
        {
            var lines = player.Chat("messages", $$"""{"channel":"{{channel}}","after":{{last}}}""")["messages"]!.AsArray();
            foreach (var line in lines)
            {
                Assert.True(read.Add((string)line!["id"]!));
                // Half of a sign is read as the replacement character, which is how a bad cut
                // shows.
                Assert.DoesNotContain(Rune.ReplacementChar, ((string)line["text"]!).EnumerateRunes());      // half a sign
                last = long.Parse((string)line["id"]!);
            }
            // Leaves out the player's own lines, which all start with "Hello". Among the rest of
            // one hour no text may come twice.
            var heard = lines.Select(line => (string)line!["text"]!).Where(text => !text.StartsWith("Hello")).ToList();
            Assert.Equal(heard.Distinct(), heard);      // one answer for a whole burst
        }
        // Eleven lines are the player's own: one, nine more and the long one. At least two must
        // therefore come from others.
        Assert.InRange(read.Count, 13, 40);      // the clan talks, each line comes once

        player.End(player.Start(isFirst: true));
        int wins = 0;
        // Stops at the first chest that waits to be fetched, because the wins then no longer have
        // to grow.
        for (int day = 0; day < 6; day++)      // never falls within a week
        {
            var info = player.Ask<ClanChestInfoResponse>("clan_chest_info", new ClanChestInfoRequest { ClanKey = clan.ClanDbKey });
            if (info.PlayerClanInfo.ChestInfo.PendingChest.Length > 0) break;
            Assert.InRange(info.PlayerClanInfo.ChestInfo.ArenaWins, wins, 2000);
            // The clan's wins are the sum of what its members have won, as listed in the same
            // answer.
            Assert.Equal(info.PlayerClanInfo.ChestInfo.ArenaWins, info.PlayerWins.Sum());
            wins = info.PlayerClanInfo.ChestInfo.ArenaWins;
            player.Wait(24);
        }
        // With the six days before it this makes eight, so a week's end has passed even if the
        // loop ran through.
        player.Wait(48);
        player.Login();
        // The player's own wins begin at 0 again with the new week.
        Assert.Equal(0, player.Documents.Local.Clan.Wins);

        // A chest that nobody fetched comes by mail as the next one is won.
        player.End(player.Start(isFirst: true));
        player.Wait(7 * 24);
        player.Login();
        // The chest of the week before has come by mail, and the newer one can still be fetched by
        // request below.
        Assert.Contains(player.Documents.Account.Inbox, letter => letter.Type == InboxItem.Types.Type.ClanSystem && letter.ChestId.Length > 0);
        Assert.NotNull(player.Ask<ConsumeClanChestResponse>("consume_clan_chest", new ConsumeClanChestRequest()).ChestReward);
        Assert.Null(player.Ask<LeaveClanResponse>("leave_clan", new ClanMemberStatusChangeRequest()).PlayerClanInfo);
    }

    [Fact]
    public void A_clan_talks_about_what_happens_in_it()
    {
        var player = new BackendPlayer();
        // Sets every feature bit, so the clan can be joined without playing up to it first.
        player.Inventory.FeaturesMask = ulong.MaxValue;
        player.Ask<JoinClanResponse>("join_clan", new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = "sim-clan-2" });
        string channel = (string)player.Chat("channels")["channels"]![0]!["id"]!;
        var heard = new List<string>();
        // Five weeks in steps of two hours make 420 logins, enough for the rare occasions below to
        // come up.
        for (int hour = 0; hour < 5 * 7 * 24; hour += 2, player.Wait(2))
        {
            // Set again before each login, since the count starts over with a new week.
            player.Documents.Local.Clan.Wins = 1;      // does the own share
            player.Login();
            // Asks once a day and without "after", so a line may be heard more than once. That
            // does no harm, as the checks just ask whether a text occurred.
            if (hour % 24 == 0)
                heard.AddRange(player.Chat("messages", $$"""{"channel":"{{channel}}"}""")["messages"]!.AsArray().Select(line => (string)line!["text"]!));
        }
        Assert.DoesNotContain(heard, text => text.Contains("{name}") || text.Contains("{left}"));
        // One matching line per occasion is enough. Each template becomes a pattern in which a
        // placeholder stands for any text: escaping turns "{name}" into "\{name}", and that is
        // replaced by ".+". So "Well done, {name}!" matches whatever name was put in.
        foreach (string occasion in new[] { "level", "star", "chest_near", "chest_step", "promoted", "gift", "thanks_gift" })
            Assert.Contains(BackendPlayer.Records.People.Lines[occasion], line =>
                heard.Exists(new Regex(Regex.Replace(Regex.Escape(line["en"]), @"\\{\w+}", ".+")).IsMatch));
    }

    [Fact]
    public void Each_step_of_the_clans_chest_is_told_in_other_words_than_the_last()
    {
        var player = new BackendPlayer();
        player.Inventory.FeaturesMask = ulong.MaxValue;
        player.Ask<JoinClanResponse>("join_clan", new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = "sim-clan-2" });
        string channel = (string)player.Chat("channels")["channels"]![0]!["id"]!;
        var lines = BackendPlayer.Records.People.Lines["chest_step"].Select(line => line["en"]).ToHashSet();
        // Sorted by the line's number, which puts the texts in the order they were told. A line
        // that is read again in a later round falls on its own entry.
        var told = new SortedDictionary<long, string>();
        // Seven rounds with uneven gaps, from one hour to three days, so the choice of words can't
        // lean on an even rhythm.
        foreach (int hours in (int[])[24, 24, 48, 23, 25, 72, 1])
        {
            (player.Documents.Local.Clan.Wins, player.Documents.Local.Clan.ChestTold) = (10_000, 0);
            // With many wins and nothing told so far, each login has a step to tell. The line is
            // read after the wait, because it need not be there at once.
            player.Login();
            player.Wait(hours);
            foreach (var line in player.Chat("messages", $$"""{"channel":"{{channel}}"}""")["messages"]!.AsArray())
                if (lines.Contains((string)line!["text"]!)) told[long.Parse((string)line["id"]!)] = (string)line["text"]!;
        }
        Assert.Equal(7, told.Count);
        // Compares each text with the next, six pairs for seven lines. The same words may come
        // back later, just not twice running.
        Assert.All(told.Values.Zip(told.Values.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Who_may_let_people_in_sees_how_many_wait()
    {
        var player = new BackendPlayer();
        player.Inventory.FeaturesMask = ulong.MaxValue;
        player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gold).Count = 2000;
        // To a closed clan people have to send a request, and those requests are what this test
        // counts.
        player.Ask<CreateClanResponse>("create_clan",
            new CreateClanRequest { Name = "Two Spoons", Description = "Soup.", BannerIcon = "spoon", ClanType = ClanType.Closed });
        player.Wait(72);
        var waiting = player.Ask<PlayerJoinRequestListResponse>("join_request_list", new PlayerJoinRequestListRequest()).PlayerDbKeys;
        int Shown() => player.Ask<PendingNotificationsResponse>("get_pending_notifications", new PendingNotificationsRequest()).PlayerClanInfo.JoinRequests;
        // The list and the number in the notifications must agree. That it is three after 72 hours
        // follows from the made-up people.
        Assert.Equal((3, 3), (waiting.Count, Shown()));
        player.Ask<RequestToJoinClanAnswerResponse>("accept_reject_join",
            new RequestToJoinClanAnswerRequest { TargetPlayerKeys = { waiting[0] }, Accept = true });
        // Accepting one of the three takes the request off the count.
        Assert.Equal(2, Shown());
    }

    [Fact]
    public void What_a_player_founded_lives_on_under_another_leader()
    {
        var player = new BackendPlayer();
        player.Inventory.Player.Level = 20;
        player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gold).Count = 2000;
        // Gives back the whole answer, because one call below is meant to be refused and its error
        // is looked at.
        CreateClanResponse Found(string name) => player.Ask<CreateClanResponse>("create_clan",
            new CreateClanRequest { Name = name, Description = "Soup.", BannerIcon = "spoon" });
        LeaveClanResponse Leave() => player.Ask<LeaveClanResponse>("leave_clan", new ClanMemberStatusChangeRequest());
        Found("Two Spoons");
        // Two days for others to come in, so that somebody is there to take over.
        player.Wait(48);
        var before = player.Ask<PendingNotificationsResponse>("get_pending_notifications", new PendingNotificationsRequest()).PlayerClanInfo.ClanInfo;
        Assert.Null(Leave().PlayerClanInfo);
        // The clan still exists without its founder, and its name stays taken whatever the case of
        // the letters.
        Assert.Equal(Error.ClanAlreadyExist, Found("two spoons").Error?.Error);
        // Founding another clan must not displace the one left behind, which is looked for next.
        Found("One Fork");

        var clan = player.Ask<FindClanResponse>("find_clan", new FindClanRequest { QueryString = "two spoons" }).Clans.Single();
        // The clock hasn't moved since the count was taken, so the player is the one member
        // missing.
        Assert.Equal((before.ClanDbKey, before.MemberCount - 1), (clan.ClanDbKey, clan.MemberCount));
        var inside = player.Ask<ClanInfoResponse>("clan_info", new ClanInfoRequest { ClanKey = clan.ClanDbKey });
        Assert.Single(inside.PlayerRoles, ClanMemberRole.Leader);
        Assert.Equal("Soup.", inside.Description);

        Leave();
        var back = player.Ask<JoinClanResponse>("join_clan",
            new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = clan.ClanDbKey });
        Assert.Equal(before.MemberCount, back.PlayerClanInfo.ClanInfo.MemberCount);
        // Counts different keys, so the returning player must be listed once and nobody may have
        // been dropped.
        Assert.Equal(before.MemberCount,
            player.Ask<ClanInfoResponse>("clan_info", new ClanInfoRequest { ClanKey = clan.ClanDbKey }).PlayerDbKeys.Distinct().Count());
    }

    [Fact]
    public void Who_speaks_in_the_same_second_as_somebody_else_sees_the_own_line()
    {
        // Gives a new player in the same clan each time. As both join at the same moment, they
        // hear the same lines at the same times.
        static (BackendPlayer, string Channel) Join()
        {
            var player = new BackendPlayer();
            player.Inventory.FeaturesMask = ulong.MaxValue;
            Assert.Null(player.Ask<JoinClanResponse>("join_clan", new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join,
                TargetClanKey = "sim-clan-2" }).Error);
            return (player, (string)player.Chat("channels")["channels"]![0]!["id"]!);
        }
        static List<(long Id, long At, string Text)> Read(BackendPlayer player, string channel, long after) =>
            [.. player.Chat("messages", $$"""{"channel":"{{channel}}","after":{{after}}}""")["messages"]!.AsArray()
                .Select(line => (long.Parse((string)line!["id"]!), (long)line["at"]!, (string)line["text"]!))];

        var (past, same) = Join();
        past.Wait(24);
        // The first player goes a day ahead to learn the second at which somebody speaks.
        long moment = Read(past, same, 0)[^1].At;
        var (player, channel) = Join();
        // Brings the second player to exactly that second. Wait takes hours, and dividing by a
        // double keeps the fraction: 90 seconds are 0.025 hours.
        player.Wait((moment - player.GetUtcNow().ToUnixTimeSeconds()) / 3600d);
        var last = Read(player, channel, 0)[^1];
        Assert.Equal(moment, last.At);
        player.Chat("post", $$"""{"channel":"{{channel}}","text":"Me too"}""");
        // Asks for lines after the last number seen. The own line must have a higher number than
        // the other one of the same second, or it would be left out here.
        Assert.Equal("Me too", Assert.Single(Read(player, channel, last.Id)).Text);
    }

    /// Sent away from one clan that the player founded, and now at the head of the next.
    [Fact]
    public void Who_leads_another_clan_by_now_is_shown_as_its_leader()
    {
        const string someone = "sim-235";
        var player = new BackendPlayer();
        // The hierarchy ends with the highest role.
        var leader = BackendPlayer.Records.ClanRules.ClanHierarchy[^1];
        long now = player.GetUtcNow().ToUnixTimeSeconds();
        // Written straight into the documents: the person came to the left clan just now and leads
        // it.
        player.Documents.Local.LeftClans.Add(new LocalBackend.OwnClan { Key = "own-clan-2", Name = "Forks", Came = { [someone] = now }, Roles =
            { [someone] = (int)leader } });
        // In the player's present clan the same person came at 1 and was gone at 2, long before.
        // That older stay must not hide the newer one.
        player.Documents.Local.Clan = new() { Key = "own-clan", Name = "Spoons", Came = { [someone] = 1 }, Gone = { [someone] = 2 }, JoinedAt = now };
        Assert.Equal([leader], player.Ask<ClanInfoResponse>("clan_info", new ClanInfoRequest { ClanKey = "own-clan-2" }).PlayerRoles);
        // The person's own page has to name the clan they lead now, not the one they were sent
        // away from.
        Assert.Equal("Forks",
            player.Ask<PlayerStatsResponse>("player_inspect_stats", new PlayerStatsRequest { PlayerKey = someone, AddClanInfo = true }).ClanInfo?.Name);
    }
}
