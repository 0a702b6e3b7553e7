using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.GameData;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.Level.GameResult;
using Proto.Player;
using Proto.Player.Progress;
using static Proto.Api.Game.GameModeStartRequest.Types;
using Sequence = Proto.GameData.GameMode.Selector.Types.DungeonProgression;

namespace LocalBackend;

/// Which battles the player can begin, what each is about, and what it brought.
public sealed partial class Backend
{
    private const int MostStars = 3;

    private void DefineBattles()
    {
        On<GameModeStartRequest, GameModeStartResponse>("gamemode/start", StartGameMode);
        On<GameModeEndRequest, GameModeEndResponse>("gamemode/end", EndGameMode);
    }

    /// The entry of a mode in the player's progress; made when first asked for.
    private GameModeProgress ProgressOf(ulong slot)
    {
        var all = Progress.SlotProgress;
        if (all.FirstOrDefault(known => known.SlotId == slot) is not { } entry) all.Add(entry = new GameProgress.Types.GameModeSlotProgress { SlotId = slot });
        var progress = entry.Progress ??= new();
        progress.LatestPointer ??= new();
        progress.SelectedPointer ??= progress.LatestPointer.Clone();
        return progress;
    }

    private DungeonArea? AreaOf(GameMode mode, int index) =>
        mode.Selector?.DungeonAreaIds.ElementAtOrDefault(index) is { } id and not 0 ? _world.Find<DungeonArea>(id) : null;

    /// After the last area its last dungeon stays open.
    private GameModePointer WithinAreas(GameMode mode, GameModePointer pointer)
    {
        int last = (mode.Selector?.DungeonAreaIds.Count ?? 0) - 1;
        return last < 0 || pointer.CurrentDungeonAreaIdx <= last ? pointer : new GameModePointer { CurrentDungeonAreaIdx = last, CurrentDungeonIdx = (AreaOf(mode, last)?.Nodes.Count ?? 1) - 1 };
    }

    private DungeonNode? NodeAt(GameMode mode, GameModePointer pointer) => mode.Selector?.DungeonProgression switch
    {
        null or Sequence.Unspecified => null,
        Sequence.AreaDungeonSequential => AreaOf(mode, pointer.CurrentDungeonAreaIdx)?.Nodes.ElementAtOrDefault(pointer.CurrentDungeonIdx),
        _ => mode.Selector.DungeonInstances.FirstOrDefault(),
    };

    private (ulong Slot, GameMode Mode)[] Modes =>
    [
        .. from value in _world.ValuesOf(GameDataEnums.Types.EnumType.GameModeSlot)
           let mode = _world.Find<GameMode>(value.AssetId)
           where mode is not null
           select (value.Id, mode),
    ];

    private ActiveGameModes DescribeModes()
    {
        var active = new ActiveGameModes();
        foreach (var (slot, mode) in Modes)
        {
            var selected = WithinAreas(mode, ProgressOf(slot).SelectedPointer);
            int before = Enumerable.Range(0, selected.CurrentDungeonAreaIdx).Sum(area => AreaOf(mode, area)?.Nodes.Count ?? 0);
            active.GameModes.Add(new ActiveGameMode
            {
                SlotId = slot, GameModeId = mode.Header.Id, SelectedDungeonInstance = NodeAt(mode, selected), CampaignChests = new(),
                TotalizerId = mode.Totalizer?.TotalizerId ?? 0, TotalizerProgress = new(), AggregateGameResultStats = new(),
                AreaNodesGlobalDungeonIndex = { Enumerable.Range(before, AreaOf(mode, selected.CurrentDungeonAreaIdx)?.Nodes.Count ?? 0) },
            });
        }
        return active;
    }

    private GameModeStartResponse StartGameMode(GameModeStartRequest request)
    {
        if (request.RequestType != RequestType.BySlot || Array.Find(Modes, known => known.Slot == request.SlotId) is not { Mode: { } mode } found) throw new Refusal(Error.InvalidData, "There is no such game mode.");
        var progress = ProgressOf(found.Slot);
        var place = request.SelectUsage == SelectedUsage.Unspecified ? WithinAreas(mode, progress.SelectedPointer)
            : new GameModePointer { CurrentDungeonAreaIdx = request.SelectAreaIndex, CurrentDungeonIdx = request.SelectDungeonIndex };
        if (!IsOpen(mode, progress, place) || NodeAt(mode, place) is not { NodeType: DungeonNode.Types.NodeType.Dungeon } node) throw new Refusal(Error.InvalidData, "This dungeon is not open.");
        if (_world.Find<Dungeon>(node.NodeAssetId) is not { } dungeon) throw new Refusal(Error.InvalidData, "There is no such dungeon.");

        if (request.SelectUsage == SelectedUsage.SetSelectedPointer) progress.SelectedPointer = place;
        DungeonAt(progress, place).Attempts++;
        var config = Describe(found.Slot, mode, node, dungeon, place);
        var started = Account.LastStartedGameMode = new LastStartedGameMode
        {
            Timestamp = Now, MatchId = Guid.NewGuid().ToString("N"), SlotId = found.Slot, GameModeId = mode.Header.Id, DungeonId = dungeon.Header.Id, GameplayConfig = config,
        };
        return new GameModeStartResponse { GameplayConfig = config, MatchId = started.MatchId };
    }

    /// Everything before it in its area is done, and its area is reached.
    private static bool IsOpen(GameMode mode, GameModeProgress progress, GameModePointer place)
    {
        if (mode.Selector.DungeonProgression != Sequence.AreaDungeonSequential) return true;
        var latest = progress.LatestPointer;
        return place is { CurrentDungeonAreaIdx: >= 0, CurrentDungeonIdx: >= 0 }
            && (place.CurrentDungeonAreaIdx, place.CurrentDungeonIdx).CompareTo((latest.CurrentDungeonAreaIdx, latest.CurrentDungeonIdx)) <= 0;
    }

    private GameplayConfig Describe(ulong slot, GameMode mode, DungeonNode node, Dungeon dungeon, GameModePointer place)
    {
        var flow = dungeon.RoomFlow ?? new RoomFlow { RequiredNumberOfRooms = 1 };
        var run = new GameplayConfig.Types.PlacementRpgParams
        {
            DungeonId2 = dungeon.Header.Id, DungeonAreaId = AreaOf(mode, place.CurrentDungeonAreaIdx)?.Header.Id ?? 0, TeamSlot = Inventory.Teams.ActiveSlot,
            BattleRulesId = node.BattleRulesOverride != 0 ? node.BattleRulesOverride : mode.BattleRulesId, BoostPool = new(),
            Difficulty = new() { EnemyFractionalLevelAdd = node.Difficulty?.EnemyFractionalLevelAdd ?? 0 },
            RoomFlow = new() { RequiredNumberOfRooms = flow.RequiredNumberOfRooms, StartRoomIndex = flow.StartRoomIndex, NextRoom = InstanceNextRoomSelection.InSequence },
        };
        var boosts = dungeon.Boosts?.DungeonBoosts.Count > 0 ? dungeon.Boosts.DungeonBoosts : _world.World.Boosts.Select(boost => new BoostInstance { BoostId = boost.Header.Id });
        run.BoostPool.Entries.Add(boosts);
        DungeonLoot.Fill(run, dungeon, _world.World, Random.Shared.Next);
        return new GameplayConfig
        {
            Mode = GameplayConfig.Types.GameModeType.PlacementRpg, GameModeId = mode.Header.Id, GameModeSlot = slot, ParamsPlacementRpg = run,
            AnalyticsData = new() { Attempts = DungeonAt(ProgressOf(slot), place).Attempts },
        };
    }

    private static DungeonProgress DungeonAt(GameModeProgress progress, GameModePointer place)
    {
        while (progress.DungeonAreas.Count <= place.CurrentDungeonAreaIdx) progress.DungeonAreas.Add(new DungeonAreaProgress());
        var dungeons = progress.DungeonAreas[place.CurrentDungeonAreaIdx].Dungeons;
        while (dungeons.Count <= place.CurrentDungeonIdx) dungeons.Add(new DungeonProgress());
        return dungeons[place.CurrentDungeonIdx];
    }

    /// The battle ran in the player's own process: what it reports counts within what is possible.
    private GameModeEndResponse EndGameMode(GameModeEndRequest request)
    {
        if (Account.LastStartedGameMode is not { MatchId.Length: > 0 } run || run.MatchId != request.MatchId || Array.Find(Modes, known => known.Slot == run.SlotId) is not { Mode: { } mode })
            throw new Refusal(Error.NoRunningMatch, "This battle is not running.");
        Account.LastStartedGameMode = new LastStartedGameMode();

        var progress = ProgressOf(run.SlotId);
        var place = FindPlace(mode, run.GameplayConfig.ParamsPlacementRpg);
        var (dungeon, result) = (DungeonAt(progress, place), request.GameResult ?? new GameResult { Outcome = GameResult.Types.Outcome.Abort });
        int needed = run.GameplayConfig.ParamsPlacementRpg.RoomFlow.RequiredNumberOfRooms, done = Math.Min(result.PlacementRpgParams?.CompletedRoomIds.Count ?? 0, needed);
        bool isWon = result.Outcome == GameResult.Types.Outcome.Won && done >= needed;

        dungeon.Endings++;
        dungeon.HighestRoomReached = Math.Max(dungeon.HighestRoomReached, done);
        int before = dungeon.BestStarResult, stars = isWon ? StarsOf(result) : 0;
        dungeon.BestStarResult = Math.Max(before, stars);
        if (!isWon) dungeon.Fails++;
        else if (dungeon.Completions++ == 0) Advance(mode, progress, place);
        foreach (var gain in result.PlacementRpgParams?.NetCurrenciesGained ?? [])
            if (gain.Count > 0 && Inventory.GameCurrencies.FirstOrDefault(known => known.CurrencyEnumId == gain.CurrencyEnumId) is { } purse && done > 0) purse.Count += gain.Count;

        return new GameModeEndResponse
        {
            GameResult = request.GameResult is null ? result : null,
            ResolvedGameResult = new ResolvedGameResult { OldStarCount = before, NewStarCount = dungeon.BestStarResult, NewStarsMask = ((1 << dungeon.BestStarResult) - 1) & ~((1 << before) - 1) },
        };
    }

    private GameModePointer FindPlace(GameMode mode, GameplayConfig.Types.PlacementRpgParams run)
    {
        int area = Math.Max(0, mode.Selector.DungeonAreaIds.IndexOf(run.DungeonAreaId));
        int dungeon = AreaOf(mode, area)?.Nodes.ToList().FindIndex(node => node.NodeAssetId == run.DungeonId2) ?? 0;
        return new GameModePointer { CurrentDungeonAreaIdx = area, CurrentDungeonIdx = Math.Max(0, dungeon) };
    }

    /// One for winning, one for never losing a life, one if also nobody lies on the floor.
    private static int StarsOf(GameResult result)
    {
        const int lives = 3;
        bool isUnbroken = result.PlacementRpgParams is { ContinuesUsed: 0, LivesLeft: >= lives };
        return !isUnbroken ? 1 : result.PlacementRpgParams!.Heroes.Any(hero => hero.Dead) ? 2 : MostStars;
    }

    private void Advance(GameMode mode, GameModeProgress progress, GameModePointer place)
    {
        if (!place.Equals(progress.LatestPointer)) return;
        bool isSelected = place.Equals(progress.SelectedPointer), isLast = place.CurrentDungeonIdx + 1 >= (AreaOf(mode, place.CurrentDungeonAreaIdx)?.Nodes.Count ?? 0);
        progress.LatestPointer = new GameModePointer { CurrentDungeonAreaIdx = place.CurrentDungeonAreaIdx + (isLast ? 1 : 0), CurrentDungeonIdx = isLast ? 0 : place.CurrentDungeonIdx + 1 };
        if (isSelected) progress.SelectedPointer = progress.LatestPointer.Clone();
    }
}
