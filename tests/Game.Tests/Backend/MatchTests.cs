/*
 * Looks for opponents through the matchmaking requests, reports battles against them and checks
 * what each result changes. Find starts a search and polls until a match is assigned; Win lets
 * enough time pass and reports the victory twice, so every test that uses it also checks that a
 * repeated report counts once. Prepare gives the player level 8 and 400 trophies, and several
 * expected numbers rest on these. Later tests look at the invented opponents themselves: their
 * names, teams and levels, and whether they are still known after a restart.
 */
using Proto;
using Proto.Api.Game;
using Proto.Level.GameResult;
using Proto.Matchmaker;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

/// Opponents are found, and each battle against one counts once.
public sealed class MatchTests
{
    /// <summary>
    /// Not readonly, because one test puts a player with changed records in its place and must then
    /// call Prepare again.
    /// </summary>
    private BackendPlayer _player = new();

    public MatchTests() => Prepare();

    private void Prepare()
    {
        _player.Inventory.Player.Level = 8;
        _player.Inventory.Player.Trophies = 400;
        // Login comes after the values are set, so the backend meets the player with this level
        // and these trophies.
        _player.Login();
    }

    /// <summary>
    /// MatchMakerPoll comes back in the error field but is the normal answer here: it means that
    /// the client should ask again. Each poll hands back the cursor of the reply before it,
    /// starting with an empty one. Any other error fails at once, and ten polls without a match end
    /// in an exception.
    /// </summary>
    private Assignment Find(MatchType type, StartMatchmakingRequest.Types.FriendlyMatchParams? invitation = null)
    {
        Assert.Equal(Error.MatchMakerPoll, _player.Ask<StartMatchmakingResponse>("mm/start",
            new StartMatchmakingRequest { MatchType = type, FriendlyMatchParams = invitation }).ResponseError.Error);
        var cursor = Google.Protobuf.ByteString.Empty;
        for (int polls = 0; polls < 10; polls++)
        {
            var reply = _player.Ask<PollMatchmakingResponse>("mm/poll", new PollMatchmakingRequest { Cursor = cursor });
            if (reply.ResponseError.Error == Error.Ok) return reply.Assignment.Assignment;
            Assert.Equal(Error.MatchMakerPoll, reply.ResponseError.Error);
            cursor = reply.Cursor;
        }
        throw new InvalidOperationException("Nobody came.");
    }

    /// <summary>
    /// Builds a won result with one life left. The completed rooms are the keys of the loot
    /// generated for the match; if there was none, a fixed id keeps the list from being empty.
    /// </summary>
    private static GameModeEndRequest Victory(Assignment match) => new()
    {
        MatchId = match.MatchId,
        GameResult = new GameResult { Outcome = Outcome.Won,
            PlacementRpgParams = new() { LivesLeft = 1,
                CompletedRoomIds = { match.Extensions.MatchConfig.ParamsPlacementRpg.GeneratedLoot.Keys.DefaultIfEmpty(7041ul) } } },
    };

    private void Win(Assignment match)
    {
        var request = Victory(match);
        // Wait counts in hours, hence the division. Without the pause the victory would come too
        // early and bring nothing, as the next test shows.
        _player.Wait(BackendPlayer.SecondsARoom / 3600d);
        _player.Ask<GameModeEndResponse>("gamemode/end", request);
        _player.Ask<GameModeEndResponse>("gamemode/end", request);      // the answer was lost
    }

    /// <summary>
    /// Read from the inventory at each use, so values taken before and after a battle can be
    /// compared.
    /// </summary>
    private int Trophies => _player.Inventory.Player.Trophies;

    [Fact]
    public void Nobody_wins_faster_than_the_rooms_take()
    {
        int before = Trophies;
        var match = Find(MatchType.Standard);
        // Reported without any waiting. Trophies may stay or fall, but not rise.
        _player.Ask<GameModeEndResponse>("gamemode/end", Victory(match));
        Assert.InRange(Trophies, 0, before);

        var start = _player.Start();
        _player.Wait(BackendPlayer.SecondsARoom / 3600d);      // for one of them
        // Claims every room after the time for a single one, and gets no star for it.
        Assert.Equal(0, _player.Ask<GameModeEndResponse>("gamemode/end", BackendPlayer.Report(start, int.MaxValue, 3)).ResolvedGameResult.NewStarCount);
    }

    [Fact]
    public void Victories_bring_trophies_and_who_leaves_loses_some()
    {
        var match = Find(MatchType.Standard);
        // The opponent brings as many heroes as the player.
        Assert.Equal(match.Players[0].UsedHeroes.Count, match.Players[1].UsedHeroes.Count);
        Win(match);
        int won = Trophies;
        // The player began with 400, so one victory brings between 1 and 20, although it was
        // reported twice.
        Assert.InRange(won, 401, 420);

        // The report holds no result at all, and a battle without one counts as lost.
        _player.Ask<GameModeEndResponse>("gamemode/end", new GameModeEndRequest { MatchId = Find(MatchType.Standard).MatchId });      // the game was closed
        Assert.InRange(Trophies, won - 20, won - 1);
        Assert.Equal(won, _player.Inventory.Player.MaxTrophies);      // of the trophy road

        var history = _player.Ask<PlayerArenaHistoryResponse>("player_arena_history", new PlayerArenaHistoryRequest());
        // The older match stands first, and each appears once despite the repeated report.
        Assert.Equal([true, false], history.Matches.Select(known => known.PlayResults[0].DidWin));
        Assert.Equal(Error.Ok, _player.Ask<GetPlaybackResponse>("ply/single", new GetPlaybackRequest { MatchId = match.MatchId }).Error.Error);

        // Whole division rounds down: 405 trophies would become 202.
        int half = Trophies / 2;
        _player.Wait(31 * 24);
        _player.Login();
        Assert.Equal(half, Trophies);      // with the next season
    }

    [Fact]
    public void A_stronger_opponent_brings_more_trophies()
    {
        int BroughtBy(int trophies)
        {
            _player.Inventory.Player.Trophies = 400;
            var match = Find(MatchType.Standard);
            // Changed after the opponent was found and before the result is sent, so the prize
            // must follow from the rival's trophies at the time of the report.
            _player.Documents.Local.Rival.Trophies = trophies;
            Win(match);
            return Trophies - 400;
        }
        // Made into an array so that the three battles are fought once and in order, and not again
        // with each look at the numbers.
        var brought = new[] { 100, 400, 700 }.Select(BroughtBy).ToArray();
        Assert.True(brought[0] < brought[1] && brought[1] < brought[2], string.Join(", ", brought));
    }

    [Fact]
    public void Each_run_can_be_bought_back_as_often_as_the_first()
    {
        // Gems enough for both runs; if they ran out in the second, it would count fewer purchases
        // for the wrong reason.
        _player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gems).Count = 1000;
        int TimesBought()
        {
            var (start, heart) = (_player.Start(), new ConsumeGameoverContinueRequest { GameoverContinueId = "00000000000000000000000000001edd" });
            int times = 0;
            while (_player.Ask<ConsumeGameoverContinueResponse>("gameover_continue/consume", heart).Error is null or { Error: Error.Ok }) times++;
            // The run must be ended before the next start, so that the second count belongs to a
            // new run.
            _player.End(start, rooms: 0);
            return times;
        }
        int first = TimesBought();
        // Two runs without any purchase would also be equal, so the first has to allow at least
        // one.
        Assert.NotEqual(0, first);
        Assert.Equal(first, TimesBought());
    }

    /// As many as are left; later there are some again.
    [Fact]
    public void Victories_bring_keys_until_none_are_left_and_they_grow_again()
    {
        // Gives the difference made by one victory, whatever the player had before.
        int Brought()
        {
            int before = _player.Inventory.Rewards.DailyModeKeys;
            Win(Find(MatchType.Standard));
            return _player.Inventory.Rewards.DailyModeKeys - before;
        }
        int most = BackendPlayer.Records.Rules.KeyRewards.KeysInArenaPool, inAll = 0;
        // Ends when a victory brings no key. The comparison with `most` stops the loop if the pool
        // never runs dry, and the next line then fails.
        for (int keys = Brought(); keys > 0 && inAll <= most; keys = Brought()) inAll += keys;
        Assert.Equal(most, inAll);
        _player.Wait(1);
        // Tuple parts are evaluated in order: after one hour the first victory takes the single
        // key that grew back, and the second finds none.
        Assert.Equal((1, 0), (Brought(), Brought()));
        _player.Wait(1000);
        Assert.Equal(2, Brought());
        // After a thousand hours the pool is only full, not fuller: two keys taken leave `most`
        // less two.
        Assert.Equal(most - 2, _player.Inventory.Rewards.ArenaModeKeyPool);
    }

    [Fact]
    public void Opponents_follow_what_the_player_did_against_them()
    {
        var world = BackendPlayer.Records.World.BotConfig;
        Proto.Player.Progress.PvpProgress Record() => _player.Documents.State.SnapshotUpdate.Progress.Pvp;
        float Handicap() => Economy.Bots.HandicapOf(world.Handicap, Record());
        // Counts the personalities that may lead any team and whose criteria fit the record so
        // far. 8 is the player level from Prepare.
        int Fitting() => world.BotPersonalities.Count(setup => setup.UseAnyTeam && Economy.Bots.Holds(setup.Criteria, Record(), 8, Handicap()));
        Assert.Equal(2, Fitting());      // beginners are spared the cleverest
        for (int i = 0; i < 3; i++) Win(Find(MatchType.Standard));
        // Three victories give a handicap of 3, although each was reported twice.
        Assert.Equal((3, 3), (Record().Wins, Handicap()));
        Assert.Equal(2, Fitting());      // and winners the simplest

        // After three victories a limit of three plays no longer holds, while a limit of three
        // wins still does, and level 8 satisfies a minimum of 8. Empty criteria don't fit a
        // handicap of 3, so leaving them out doesn't mean that everybody fits.
        Assert.False(Economy.Bots.Holds(new() { MaxHandicap = 9, MaxGameModePlays = 3 }, Record(), 8, 3));
        Assert.True(Economy.Bots.Holds(new() { MaxHandicap = 9, MaxPvpWins = 3, MinPlayerLevel = 8 }, Record(), 8, 3));
        Assert.False(Economy.Bots.Holds(new(), Record(), 8, 3));
    }

    /// Nobody is shown with level 6 and brings heroes of level 12.
    [Fact]
    public void Opponents_have_a_level_that_fits_their_heroes()
    {
        _player.Inventory.Player.Level = 14;
        foreach (var hero in _player.Inventory.Heroes) hero.Level = 12;
        // Levels are changed after Prepare has already logged in, so another login follows before
        // the search.
        _player.Login();
        // Opponents differ from match to match, so one alone would show little.
        for (int i = 0; i < 20; i++)
        {
            var match = Find(MatchType.Standard);
            Win(match);
            Assert.InRange(match.Players[1].Level, 12, 22);
        }
    }

    [Fact]
    public void Strangers_are_as_defined_and_known_wherever_the_game_asks_for_them()
    {
        var bots = BackendPlayer.Records.World.BotConfig;
        // A stranger's name must contain one of these: a name listed for a personality or a string
        // from the second part of the generator.
        string[] names = [.. bots.BotPersonalities.SelectMany(setup => setup.PlayerNames), .. bots.NameGenerator.Parts[1].Strings];
        int level = _player.Inventory.Player.Level = 14;      // clans are open
        _player.Login();
        var clan = _player.Ask<ClanInfoListResponse>("clan_info_list", new ClanInfoListRequest()).Clans.First(clan => clan.ClanType == ClanType.Open);
        _player.Ask<JoinClanResponse>("join_clan",
            new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = clan.ClanDbKey });
        int strangers = 0;
        for (int i = 0; i < 40; i++)
        {
            var match = Find(MatchType.Standard);
            Win(match);
            var stranger = match.Players[1];
            // Opponents who belong to the known people are left out; the checks below are only for
            // invented ones.
            if (BackendPlayer.Records.People.All.Exists(person => person.Key == stranger.PlayerId)) continue;
            strangers++;
            // Empty strings are passed over, since every name contains the empty one and the check
            // would then mean nothing.
            Assert.Contains(names, name => name.Length > 0 && stranger.DisplayName.Contains(name));
            // Heroes and spells must come from the same team and in its order, not be mixed from
            // several.
            Assert.Contains(bots.Teams.Concat(bots.PersonalityOnlyTeams),
                team => team.Heroes.SequenceEqual(stranger.UsedHeroes) && team.Spells.SequenceEqual(stranger.UsedSpells));
            Assert.Contains(bots.BotPersonalities, setup => Economy.Bots.CanLead(bots, setup, stranger.UsedHeroes));
            Assert.InRange(stranger.Level, level - bots.PlayerLevelGenerator.Below, level + bots.PlayerLevelGenerator.Above);

            // Restarted before the questions, so the stranger must be known from what was kept and
            // not from memory.
            _player.Restart();
            var page = _player.Ask<PlayerStatsResponse>("player_inspect_stats", new PlayerStatsRequest { PlayerKey = stranger.PlayerId, AddClanInfo = true });
            Assert.Equal((stranger.Level, null), (page.Level, page.ClanInfo));
            // Passes for an empty history too; if there are matches, the stranger stands first in
            // each of them.
            Assert.All(_player.Ask<PlayerArenaHistoryResponse>("player_arena_history", new PlayerArenaHistoryRequest { PlayerId = stranger.PlayerId }).Matches,
                own => Assert.Equal(stranger.DisplayName, own.Players[0].DisplayName));
            // Messages compare by content, so the player's own history must show the stranger
            // exactly as he was in the match.
            Assert.Equal(stranger, _player.Ask<PlayerArenaHistoryResponse>("player_arena_history", new PlayerArenaHistoryRequest()).Matches[^1].Players[1]);
            Assert.Equal(Error.Ok, _player.Ask<SharePlaybackResponse>("chat/share_playback", new SharePlaybackRequest { MatchId = match.MatchId }).Error.Error);
            _player.Ask<StartMatchmakingResponse>("mm/start", new StartMatchmakingRequest { MatchType = MatchType.WorldFriendly,
                FriendlyMatchParams = new() { OwnerPlayerId = stranger.PlayerId, Cookie = new() } });
            // A stranger can be invited, but the poll then answers that his match is full instead
            // of bringing an assignment.
            Assert.Equal(Error.MatchMakerMatchFull, _player.Ask<PollMatchmakingResponse>("mm/poll", new PollMatchmakingRequest()).ResponseError.Error);
            _player.Wait(1);
        }
        // Out of 40 matches at least 3 are against strangers, so the checks above did run, and at
        // most half are, so known people come as well.
        Assert.InRange(strangers, 3, 20);
    }

    [Fact]
    public void Strangers_come_without_whom_their_teams_filter_keeps_out()
    {
        // The records are shared by the tests, so only a copy may be changed.
        var world = BackendPlayer.Records.World.Clone();
        var teams = world.BotConfig.Teams.Concat(world.BotConfig.PersonalityOnlyTeams).ToList();
        // The hero found in the most teams, so the filter touches as many of them as it can.
        var most = teams.SelectMany(team => team.Heroes).CountBy(hero => hero).MaxBy(hero => hero.Value).Key;
        world.LevelLoadoutFilters = new() { Filters = { new LevelLoadoutFilter { Id = "others", HeroesExcluding = new() { Heroes = { most } } } } };
        // The list holds the teams of the copied world themselves, so adding the id here changes
        // that world. It must happen before the records are built from it.
        foreach (var team in teams) team.LoadoutFilterIds.Add("others");
        _player = new BackendPlayer(records: new LocalBackend.GameRecords(world) { People = BackendPlayer.Records.People });
        Prepare();
        var strangers = new List<PlayerInfo>();
        for (int i = 0; i < 20; i++, _player.Wait(1))
        {
            var match = Find(MatchType.Standard);
            Win(match);
            if (!BackendPlayer.Records.People.All.Exists(person => person.Key == match.Players[1].PlayerId)) strangers.Add(match.Players[1]);
        }
        // Without any stranger the next check would pass for nothing.
        Assert.NotEmpty(strangers);
        Assert.All(strangers, stranger => Assert.DoesNotContain(most, stranger.UsedHeroes));
    }

    [Fact]
    public void Friendly_matches_change_nothing()
    {
        var open = _player.Ask<GetFriendlyMatchesResponse>("mm/friendly_list",
            new GetFriendlyMatchesRequest { MatchType = MatchType.WorldFriendly }).Matches[0];
        // Owner and cookie are sent back just as the list gave them, and the match must then be
        // with that owner.
        var match = Find(MatchType.WorldFriendly, new() { OwnerPlayerId = open.PlayerInfo.PlayerId, Cookie = open.Cookie });
        Assert.Equal(open.PlayerInfo.PlayerId, match.Players[1].PlayerId);
        Win(match);
        // Still the 400 from Prepare, although a victory was reported, and twice.
        Assert.Equal(400, Trophies);
    }

    [Fact]
    public void Nobody_wins_in_the_arena_without_an_opponent()
    {
        // Asks for the arena by its slot as if it were an ordinary mode; a battle there must come
        // from matchmaking and is refused here.
        var start = _player.Ask<GameModeStartResponse>("gamemode/start",
            new GameModeStartRequest { SlotId = Game.Floor.Globals.ArenaGameModeSlotId, RequestType = GameModeStartRequest.Types.RequestType.BySlot });
        Assert.NotEqual(Error.Ok, start.Error.Error);
    }
}
