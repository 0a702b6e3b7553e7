/*
 * Books the end of a battle: limits the reported result, grants loot, updates progress, stars,
 * trophies and scores, and closes the run. EndBattle answers the game's report and EndOpenRun
 * closes a leftover run; both go through End, which calls Correct, then Loot, then either the
 * arena's results or Score and CountBattle. The open run lives in Account.LastStartedGameMode,
 * while Local keeps the rival, the continues used and the last ended match. End stores that
 * match's id and answer before Forget clears the run, so a repeated report gets the same answer
 * and no second booking.
 */
using Economy;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.GameData.HomeBase;
using Proto.Level.GameResult;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Progress;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

namespace LocalBackend;

/// What a battle brought. It ran in the player's own process: what it reports counts as far as it is possible, and is never refused, or nobody would get out of
/// it.
internal sealed class BattleResults : Chapter
{
    private const int MostKillsARoom = 200, SecondsOfTheFastestRoom = 2, LootMayDropAgain = 2;
    private static readonly int[] TrophiesByStars = [0, 6, 8, 10];      // of a dungeon

    private readonly Adverts _adverts;
    private readonly GameModes _modes;
    private readonly Boards _boards;
    private readonly ArenaResults _arenaResults;

    public BattleResults(Session session, Adverts adverts, GameModes modes, Boards boards, ArenaResults arenaResults) : base(session)
    {
        (_adverts, _modes, _boards, _arenaResults) = (adverts, modes, boards, arenaResults);
        On(Operations.GameModeEnd, EndBattle);
        On(Operations.GetPendingGameResult, _ => new() { NewInventory = Inventory });
    }

    /// The game reports each run, also after it was closed in it: the result; none for one that it can't go on with; and no match when nobody saw the battle.
    private GameModeEndResponse EndBattle(GameModeEndRequest request)
    {
        if (request.MatchId.Length == 0)
        {
            // Without a match id the run is undone instead of ended: no loot, no stars, and
            // EndedMatch keeps its old value.
            TakeBackOpenRun();
            return new() { GameResult = Missing(request) };
        }
        // The answer may have been lost: nothing is granted twice.
        if (request.MatchId == Local.EndedMatch)
            return new() { ResolvedGameResult = Local.EndedResult, GameResult = Missing(request) };
        // Checked after the repeated report above, because by then the ended run is no longer open
        // and would be refused here.
        Require(OpenRun?.MatchId == request.MatchId, Error.NoRunningMatch, "This battle isn't running.");
        // A missing result means that the battle was cut short. The player gets a letter about it,
        // except after a friendly match, and the run then ends as aborted.
        if (request.GameResult is null && Local.Rival is not { IsFriendly: true })
            Session.Post(new InboxItem { Type = InboxItem.Types.Type.SystemInfo, Title = Session.TextOf("inbox:cut_short"),
                Message = Session.TextOf(Local.Rival is null ? "inbox:cut_short_message" : "inbox:match_cut_short_message") });
        return new() { ResolvedGameResult = End(OpenRun, request.GameResult ?? new GameResult { Outcome = Outcome.Abort }), GameResult = Missing(request) };

        // The end screen needs one.
        static GameResult? Missing(GameModeEndRequest request) => request.GameResult is null ? new GameResult { Outcome = Outcome.Abort } : null;
    }

    private void TakeBackOpenRun()
    {
        if (OpenRun is not { } run) return;
        // Runs against a rival get nothing back here. Local.Rival has to be read before Forget
        // clears it.
        if (Local.Rival is null) GiveCostBack(run);
        Forget();
    }

    private void GiveCostBack(LastStartedGameMode run) => Session.Grant(Records.FindByValue<GameMode>(run.SlotId)?.Cost, Kind.Unspecified);

    /// A run that nobody ended, after a crash or on another start, counts as given up.
    public void EndOpenRun()
    {
        if (OpenRun is { } run) End(run, new GameResult { Outcome = Outcome.Abort });
    }

    private ResolvedGameResult End(LastStartedGameMode run, GameResult report)
    {
        // Stays empty for a match against a rival, and also when the mode or dungeon is no longer
        // in the records; the run is closed all the same.
        var resolved = new ResolvedGameResult();
        if (Records.FindByValue<GameMode>(run.SlotId) is { } mode && Records.Find<Dungeon>(run.DungeonId) is { } dungeon)
        {
            var rules = Records.Find<BattleRules>(run.GameplayConfig.ParamsPlacementRpg.BattleRulesId);
            var result = Correct(report, run, dungeon, rules);
            Loot(result, run, dungeon);
            if (Local.Rival is { } rival) _arenaResults.End(result, run, rival);
            else
            {
                resolved = Score(result, run, mode, Math.Max(1, rules?.GameOver?.NumLives ?? 1));
                CountBattle(result, run, mode);
                // Offered after Score and CountBattle have booked the win, and not for a match
                // against a rival.
                if (result.IsWon) resolved.RewardAdBonus = _adverts.OfferBonus(run.MatchId);
            }
        }
        // Nobody can go on with a run from before an update, so nobody pays for it.
        if (report.Outcome == Outcome.Abort && Local.Rival is null && Local.RunTag != Local.ServerTag) GiveCostBack(run);
        (Local.EndedMatch, Local.EndedResult) = (run.MatchId, resolved);
        Forget();
        return resolved;
    }

    private void Forget()
    {
        // The next run must start with no continues counted, since Continue checks its limits
        // against these and Correct takes stars away for them.
        Local.ContinuesUsed.Clear();
        Local.Rival = null;
        // A fresh entry has an empty MatchId, which OpenRun reads as no run.
        Account.LastStartedGameMode = new();
    }

    /// <summary>
    /// Turns the claims of the report into figures that fit the run's plan, its duration and the
    /// battle rules. Missing rules count as one life and as a battle that needs its rooms.
    /// </summary>
    private BattleResult Correct(GameResult report, LastStartedGameMode run, Dungeon dungeon, BattleRules? rules)
    {
        var (config, claimed) = (run.GameplayConfig.ParamsPlacementRpg, report.PlacementRpgParams ?? new());
        int required = config.RoomFlow.RequiredNumberOfRooms, rooms = 0;
        // The room ids in the order of the plan. A room that the world no longer has becomes 0, so
        // the positions after it don't shift.
        var walk = DungeonLoot.RoomsOf(config, dungeon).Select(guid => Records.World.Rooms.FirstOrDefault(room => room.Header.Guid == guid)?.Header.Id ?? 0)
            .ToList();
        // Whole rooms that fit into the time since the start: 9 seconds allow 9 / 2 = 4.
        int possible = (int)Math.Min((Now - run.Timestamp) / SecondsOfTheFastestRoom, int.MaxValue);
        // A room that may end the run, among those within reach, lifts the time limit altogether.
        if (walk.Take(possible + 1).Any(Records.MayEndRun)) possible = int.MaxValue;
        // With a required number, the claimed rooms count as far as they follow the walk from its
        // start: a walk of 7, 8, 9 and a claim of 7, 8, 4 give 2. Past its end the last room of
        // the walk is expected again. Without a required number, the length of the claim counts,
        // limited by time alone.
        if (required > 0)
            while (rooms < claimed.CompletedRoomIds.Count && rooms < Math.Min(required, possible)
                && claimed.CompletedRoomIds[rooms] == walk[Math.Min(rooms, walk.Count - 1)])
                rooms++;
        else rooms = Math.Min(claimed.CompletedRoomIds.Count, possible);

        bool needsRooms = rules?.VictoryConditions?.Entries.Any(entry => entry.Conditions.Any(condition =>
            condition.Type == VictoryConditions.Types.Condition.Types.Type.CompleteRequiredRooms)) ?? true;
        // A win turns into a loss if needed rooms are missing or the time was too short. With 5
        // rooms required and 8 seconds played, possible is 4, so it is lost even where the rules
        // don't ask for rooms.
        var outcome = report.Outcome == Outcome.Won && (needsRooms && rooms < required || possible < Math.Max(1, required)) ? Outcome.Lost : report.Outcome;
        var played = report.GameplayResult ?? new();
        // Running total over the kill entries. It also grows by an entry that is dropped, so each
        // later one is dropped too: with 2 rooms the limit is 200 * 3 = 600, and counts of 500,
        // 150 and 20 keep just the 500.
        long kills = 0;
        // An outcome other than won or aborted becomes lost. Continues take the higher of the
        // claim and those counted in Local, so a report can't hide one that was paid for.
        return new BattleResult(outcome is Outcome.Won or Outcome.Abort ? outcome : Outcome.Lost, rooms,
            Math.Clamp(claimed.LivesLeft, 0, Math.Max(1, rules?.GameOver?.NumLives ?? 1)),
            Math.Max(Math.Max(0, claimed.ContinuesUsed), Local.ContinuesUsed.Values.Sum()), claimed.Heroes.Any(hero => hero.Dead),
            float.IsFinite(played.TotalDamageDealt) ? Math.Clamp(played.TotalDamageDealt, 0, Session.MostOfACurrency) : 0,
            [.. played.KillCounts.Where(kill => kill.Count > 0 && (kills += kill.Count) <= MostKillsARoom * (rooms + 1))],
            Math.Clamp(played.TotalSlingshotsFired, 0, 100_000), report);
    }

    /// Lasting currencies that lay in the rooms reached. Who rises again drops again, so twice as much is possible.
    private void Loot(BattleResult result, LastStartedGameMode run, Dungeon dungeon)
    {
        var there = run.GameplayConfig.ParamsPlacementRpg.GeneratedLoot;
        // The room where the battle ended counts as reached too, unless the run was aborted.
        // Distinct is needed because the loot is kept once for each room id, and a room met twice
        // would otherwise be summed twice.
        var reached = DungeonLoot.RoomsOf(run.GameplayConfig.ParamsPlacementRpg, dungeon).Take(result.Rooms + (result.Outcome == Outcome.Abort ? 0 : 1))
            .Select(guid => Records.World.Rooms.FirstOrDefault(room => room.Header.Guid == guid)?.Header.Id ?? 0).Distinct()
            .Select(room => there.GetValueOrDefault(room)).OfType<ChestReward>().ToList();
        var caps = Records.World.RoomLoot.FirstOrDefault(record => record.Header.Guid == dungeon.RoomLoot?.LootId)?.DungeonCurrencyCaps;
        foreach (var (currency, count) in Prizes.SumOf(new Prize { GameCurrencies = { result.Report.PlacementRpgParams?.NetCurrenciesGained ?? [] } }))
        {
            if (!Records.IsLasting(currency)) continue;
            // With 30 and 20 coins in the reached rooms, most is 2 * 50 = 100, and a claim of 140
            // grants 100.
            long most = LootMayDropAgain
                * reached.Sum(room => room.GameCurrencies.Where(stack => stack.CurrencyEnumId == currency).Sum(stack => (long)stack.Count));
            // The cap applies after the doubling: a cap of 80 turns those 100 into 80. A cap of
            // zero sets no limit.
            if (caps?.FirstOrDefault(cap => cap.CurrencyEnumId == currency) is { Cap: > 0 } cap) most = Math.Min(most, cap.Cap);
            Session.Add(currency, (int)Math.Min(count, most), Kind.Reward);
        }

        // Spells are paid with what the run drops; whatever else they cost is taken now, as far as it is there.
        foreach (var (currency, count) in Prizes.SumOf(Prizes.Together(result.Report.BattleInteractionCosts.Select(cost => (Prize)cost))))
            if (Records.IsLasting(currency) && !there.Values.Any(room => room.GameCurrencies.Any(stack => stack.CurrencyEnumId == currency))
                && Math.Min(Session.BalanceOf(currency), count) is > 0 and var paid)
            {
                // The amount is the smaller of balance and cost: 30 owned and 50 due takes 30, so
                // the end of a battle doesn't fail for lack of money.
                Session.Take(currency, paid);
                Session.Count(new Deed.Paid(currency, paid, Kind.Payment));
            }
    }

    /// <summary>
    /// Updates the dungeon's record and pays for what is new in it. The old best is read before it
    /// is raised, since the rewards depend on the difference.
    /// </summary>
    private ResolvedGameResult Score(BattleResult result, LastStartedGameMode run, GameMode mode, int lives)
    {
        var progress = _modes.ProgressOf(run.SlotId);
        var place = PlaceOf(mode, run);
        var dungeon = _modes.DungeonAt(mode, progress, place);
        int before = dungeon.BestStarResult, stars = result.Stars(lives);
        dungeon.Endings++;
        dungeon.HighestRoomReached = Math.Max(dungeon.HighestRoomReached, result.Rooms);
        dungeon.BestStarResult = Math.Max(before, stars);
        if (!result.IsWon) dungeon.Fails++;

        // Has to come before Completions is raised below, or WasWonBefore would be true on a first
        // win.
        if (GameRecords.HasAreas(mode))
            Local.LastLevel = new() { Level = Records.Find<Dungeon>(run.DungeonId)!.Header.Guid, IsWon = result.IsWon, WasWonBefore = dungeon.Completions > 0,
                Difficulty = (int)(run.GameplayConfig.ParamsPlacementRpg.Difficulty?.EnemyFractionalLevelAdd ?? 0) };

        // The mask has one bit for each star gained now: from 1 to 3 stars it is 7 & ~1 = 6, the
        // second and third.
        var resolved = new ResolvedGameResult { OldStarCount = before, NewStarCount = dungeon.BestStarResult,
            NewStarsMask = ((1 << dungeon.BestStarResult) - 1) & ~((1 << before) - 1) };
        if (mode.Selector?.DungeonProgression is null or Selector.Types.DungeonProgression.Unspecified)
            return resolved;      // quests and buildings pay for theirs
        var node = _modes.NodeAt(mode, progress, place);
        // Pays each star once: from 1 to 3 stars the rewards at index 1 and 2 are granted, and
        // with no new best there are none.
        foreach (var reward in Stars.Rewards(mode, node).Take(dungeon.BestStarResult).Skip(before))
            resolved.StarRewards.Add(Session.Boxed(Session.Grant(reward).Prize, ChestSource.CampaignLevel));
        // The count goes up with each win, but the block runs for the first one alone.
        if (result.IsWon && dungeon.Completions++ == 0)
        {
            // Cloned because its chests are cleared below, which would otherwise empty the shared
            // game data.
            var reward = node?.CompletionReward?.Clone() ?? new Prize();
            // No screen would show its chests.
            Session.Post(new Prize { ChestPrizes = { reward.ChestPrizes } }, InboxItem.Types.Type.Gift, InboxItem.Types.Icon.WrappedGift, "inbox:found",
                "inbox:found_message");
            // The chests have already gone out by post; left in, Grant would give them a second
            // time.
            reward.ChestPrizes.Clear();
            Session.Grant(reward);
            _modes.MoveOn(run.SlotId, mode, progress, place);
            Local.LastUnlockAt = Now;
            Local.LettersChecked = false;
        }

        // Goes by the stars of this run, not by the best, so a repeated win pays again: 2 stars
        // bring 8. A loss has 0 stars and changes nothing.
        _boards.ChangeTrophies(TrophiesByStars[stars]);
        if (result.IsWon && Local.Clan is { } clan) clan.Wins++;
        return resolved;
    }

    /// <summary>
    /// Modes without areas keep their progress at the first place, whichever dungeon was played.
    /// </summary>
    private GameModePointer PlaceOf(GameMode mode, LastStartedGameMode run) =>
        GameRecords.HasAreas(mode) ? _modes.PlaceOf(mode, run.GameplayConfig.AnalyticsData?.GlobalDungeonIndex ?? 0) : new();

    private void CountBattle(BattleResult result, LastStartedGameMode run, GameMode mode)
    {
        var progress = _modes.ProgressOf(run.SlotId);
        // These totals start over with each cycle in GameModes.Settle; the global ones below are
        // not reset there.
        progress.AggregateGameResultStats.TotalDamageDealt += result.Damage;
        progress.AggregateGameResultStats.TotalRoomsCompleted += result.Rooms;
        // Comes after the totals were raised, so that they include this battle when the scores are
        // posted.
        _boards.PostScores(mode, progress);
        var ever = progress.GlobalAggregateGameResultStats ??= new();
        ever.TotalEnemiesPopped += result.Kills.Sum(kill => (long)kill.Count);
        ever.TotalSlingshotsFired += result.Shots;
        if (mode.Totalizer is { } totalizer) progress.Totalizer.Points += ScoreOf(result, totalizer.TotalizerStatToTrack);
        if (Session.SeasonId.Length > 0) Session.SeasonProgress(Session.SeasonId).RoomsCompleted += (uint)result.Rooms;

        Session.Count(new Deed.BattleEnded(run, result));
        // An element uid of 0 means that the battle wasn't fought for a building.
        if (!result.IsWon || run.HomeBaseElementUid == 0) return;
        var city = State.HomeBase.Cities.FirstOrDefault(city => city.Uid == run.HomeBaseCityUid);
        // Changes the element only if it is still there and idle, so a state that it has taken on
        // meanwhile isn't overwritten.
        if (city?.CityElements.FirstOrDefault(element => element.Uid == run.HomeBaseElementUid) is { State: CityElementState.Idle } fought)
            fought.State = Records.ObjectOf(fought)?.Type == HomeBaseObjectType.Obstacle ? CityElementState.ClearReady : CityElementState.UpgradeReady;
    }

    /// <summary>
    /// Damage loses its fraction, 12.9 counts as 12, and a stat not named here adds nothing.
    /// </summary>
    private static long ScoreOf(BattleResult result, GameResultStat stat) =>
        stat switch { GameResultStat.RoomsCompleted => result.Rooms, GameResultStat.DamageDealt => (long)result.Damage, _ => 0 };

    public LastStartedGameMode? OpenRun => Account.LastStartedGameMode is { MatchId.Length: > 0 } run ? run : null;
}
