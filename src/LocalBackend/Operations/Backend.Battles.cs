using Core;
using Proto;
using Proto.Api.Game;
using Proto.GameData;
using Proto.GameData.Config;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Progress;
using Proto.Player.Quests;
using static Proto.Api.Game.GameModeStartRequest.Types;
using static Proto.CombatModifier.Types;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;

namespace LocalBackend;

/// Which battle begins, what it costs and what it is about; places on the map, trades and continues.
public sealed partial class Backend
{
    private void DefineBattles()
    {
        On(Operations.GameModeStart, StartBattle);
        On(Operations.GameModeEnd, EndBattle);
        On(Operations.ConsumeGameoverContinue, Continue);
        On(Operations.GameModeSetPointer, ChooseArea);
        On(Operations.GameModeTrade, Trade);
        On(Operations.GameModeTotalizerConsume, CollectModeCheckpoint);
    }

    /// A dungeon that was asked for: by its place, for a quest, or for a building.
    private sealed record Wanted(ulong Slot, GameMode Mode, DungeonNode Node, GameModePointer Place);

    /// Those can go on when they were cut short: the game knows the room, and ends them otherwise.
    private bool IsOnTheMap(LastStartedGameMode run) => _world.FindByValue<GameMode>(run.SlotId) is { } mode && HasAreas(mode);

    private LastStartedGameMode? OpenRun => Account.LastStartedGameMode is { MatchId.Length: > 0 } run ? run : null;

    private GameModeStartResponse StartBattle(GameModeStartRequest request)
    {
        var wanted = request.RequestType switch
        {
            RequestType.BySlot => BySlot(request),
            RequestType.Quest => ForQuest(request.QuestId),
            RequestType.HomeBaseObject => ForBuilding(request.HomeBaseCityUid, request.HomeBaseElementUid),
            _ => throw new Refusal(Error.InvalidData, "The request names no slot, quest or building."),
        };
        Require(wanted.Node.NodeType == Node.Dungeon && _world.Find<Dungeon>(wanted.Node.NodeAssetId) is not null, Error.InvalidItem, "This is no dungeon.");
        Require(IsFull(TeamAt(Inventory.Teams.ActiveSlot)), Error.InvalidLevelLoadout, "The active team isn't full.");
        EndOpenRun();
        PayOrBuy(wanted.Mode.Cost);

        var progress = ProgressOf(wanted.Slot);
        if (request is { RequestType: RequestType.BySlot, SelectUsage: SelectedUsage.SetSelectedPointer }) progress.SelectedPointer = wanted.Place;
        var tries = DungeonAt(wanted.Mode, progress, wanted.Place);
        tries.Attempts++;
        var run = Account.LastStartedGameMode = new LastStartedGameMode
        {
            Timestamp = Now, MatchId = Guid.NewGuid().ToString("N"), SlotId = wanted.Slot, GameModeId = wanted.Mode.Header.Id, DungeonId = wanted.Node.NodeAssetId,
            QuestId = request.RequestType == RequestType.Quest ? request.QuestId : 0, GameplayConfig = Describe(wanted, tries),
        };
        if (request.RequestType == RequestType.HomeBaseObject) (run.HomeBaseCityUid, run.HomeBaseElementUid) = (request.HomeBaseCityUid, request.HomeBaseElementUid);

        Count(QuestType.DungeonsAttempted, 1, run);
        Interact(HasAreas(wanted.Mode) ? PlayerInteraction.CampaignNormalStart : PlayerInteraction.ActiveEventAnyModeStart);
        return new() { GameplayConfig = run.GameplayConfig, MatchId = run.MatchId };
    }

    private Wanted BySlot(GameModeStartRequest request)
    {
        var mode = ModeOf(request.SlotId);
        var progress = ProgressOf(request.SlotId);
        var place = request.SelectUsage == SelectedUsage.Unspecified ? WithinAreas(mode, progress.SelectedPointer)
            : new GameModePointer { CurrentDungeonAreaIdx = request.SelectAreaIndex, CurrentDungeonIdx = request.SelectDungeonIndex };
        Require(IsOpen(mode, progress, place), Error.NotUnlocked, "The player hasn't come that far yet.");
        return new(request.SlotId, mode, NodeAt(mode, progress, place) ?? throw new Refusal(Error.InvalidData, "There is no such dungeon."), HasAreas(mode) ? place : new());
    }

    private Wanted ForQuest(ulong id)
    {
        var quest = Inventory.QuestGroupProgress.SelectMany(group => group.Quests).FirstOrDefault(quest => quest.Id == id);
        Require(quest?.State == QuestProgressState.Active, Error.InvalidItem, "This quest isn't running.");
        return Embedded(_world.Find<QuestDefinition>(id)?.EmbeddedDungeons, quest.Progress);
    }

    private Wanted ForBuilding(uint city, uint uid)
    {
        var element = ElementAt(city, uid);
        if (!(element.State == CityElementState.Idle && UpgradeOf(element, element.UpgradeLevel) is { UpgradeByBattle: { } battle } upgrade)) throw new Refusal(Error.InvalidItem, "Nobody fights for this building now.");
        Require(AreMet(upgrade.RequirementIds), Error.NotUnlocked, "Its requirements aren't met.");
        return Embedded(battle.DungeonsToClear, 0);
    }

    /// One after the other, for each battle that was won.
    private Wanted Embedded(EmbeddedDungeonSource? source, int won)
    {
        Require(source?.DungeonSource is { DungeonNodes.Count: > 0 }, Error.InvalidItem, "It has no dungeon.");
        return new(source.GameModeSlotEnumId, ModeOf(source.GameModeSlotEnumId), source.DungeonSource.DungeonNodes[won % source.DungeonSource.DungeonNodes.Count], new());
    }

    private GameplayConfig Describe(Wanted wanted, DungeonProgress tries)
    {
        var (slot, mode, node, place) = wanted;
        var dungeon = _world.Find<Dungeon>(node.NodeAssetId)!;
        var flow = dungeon.RoomFlow ?? new RoomFlow { RequiredNumberOfRooms = 1 };
        var progress = ProgressOf(slot);
        int rooms = Math.Max(1, dungeon.RoomChains.ElementAtOrDefault(dungeon.FirstRoomChainIdx)?.Rooms.Count ?? 1);
        var run = new GameplayConfig.Types.PlacementRpgParams
        {
            DungeonId2 = dungeon.Header.Id, DungeonAreaId = AreaOf(mode, place.CurrentDungeonAreaIdx)?.Header.Id ?? 0, TeamSlot = Inventory.Teams.ActiveSlot,
            BattleRulesId = node.BattleRulesOverride != 0 ? node.BattleRulesOverride : mode.BattleRulesId, BoostPool = new(),
            Difficulty = new() { EnemyFractionalLevelAdd = node.Difficulty?.EnemyFractionalLevelAdd ?? 0 },
            RoomFlow = new()
            {
                RequiredNumberOfRooms = flow.RequiredNumberOfRooms, NextRoom = flow.NextRoom == NextRoomSelection.SameRoom ? InstanceNextRoomSelection.SameRoom : InstanceNextRoomSelection.InSequence,
                StartRoomIndex = flow.StartRoom != StartRoomSelection.FromGameMode ? flow.StartRoomIndex : mode.Selector?.RoomSelection switch
                {
                    Selector.Types.RoomSelection.PerCycle => progress.TickTimer.TotalCycles % rooms,
                    Selector.Types.RoomSelection.PerTick => (int)(TicksOf(mode, progress) % rooms),
                    _ => 0,
                },
            },
            PerkAssetIds = { Opened.SelectMany(element => UpgradeOf(element, element.UpgradeLevel)?.PerkAssetIds ?? Enumerable.Empty<ulong>()) },
        };
        run.BoostPool.Entries.Add(_world.World.Boosts.Select(boost => new BoostInstance { BoostId = boost.Header.Id }));
        run.BoostPool.Entries.Add(dungeon.Boosts?.DungeonBoosts ?? []);
        DungeonLoot.Fill(run, dungeon, _world.World, (from, end) => Draw(from, end - 1));
        DungeonLoot.Enrich(run, run.PerkAssetIds.Select(id => _world.Find<Proto.GameData.Perks.Perk>(id)?.ExtraLootBonus).OfType<Proto.GameData.Perks.ExtraLootBonus>(), (from, end) => Draw(from, end - 1));
        return new GameplayConfig
        {
            Mode = GameplayConfig.Types.GameModeType.PlacementRpg, GameModeId = mode.Header.Id, GameModeSlot = slot, ParamsPlacementRpg = run,
            ParamsGeneric = HasAreas(mode) ? HelpWhenStuck(tries) : null,
            AnalyticsData = new() { Attempts = tries.Attempts, GlobalDungeonIndex = NodesBefore(mode, place.CurrentDungeonAreaIdx) + place.CurrentDungeonIdx },
        };
    }

    /// Enemies grow weaker for who keeps failing, until the dungeon is done.
    private GameplayConfig.Types.GenericParams? HelpWhenStuck(DungeonProgress tries)
    {
        if (tries.Completions > 0 || Rules.Campaign?.DynamicDifficultyWhenStuck is not { } rule || tries.Fails < rule.FailedAttemptsThresholdStart) return null;
        float factor = MathTools.Remap(tries.Fails, rule.FailedAttemptsThresholdStart, rule.FailedAttemptsThresholdEnd, rule.FailedAttemptsEnemyStatsMultiplierAtStart, rule.FailedAttemptsEnemyStatsMultiplierAtEnd);
        return new() { CombatModifiers = { Weaken(CombatModifierType.EnemyAndSummonsHealthScale), Weaken(CombatModifierType.EnemyAndSummonsDamageOutputScale) } };

        CombatModifier Weaken(CombatModifierType type) => new() { Type = type, Value = factor, Source = CombatModifierSource.SourceCampaignStuckFactor };
    }

    private GameoverContinue? ContinueOf(string guid, BattleRules? rules) =>
        rules?.GameOver?.GameoverContinueIds.Select(_world.Find<GameoverContinue>).FirstOrDefault(record => record?.Header.Guid == guid);

    private ConsumeGameoverContinueResponse Continue(ConsumeGameoverContinueRequest request)
    {
        var run = OpenRun ?? throw new Refusal(Error.NoRunningMatch, "No battle is running.");
        var rules = _world.Find<BattleRules>(run.GameplayConfig.ParamsPlacementRpg.BattleRulesId);
        var record = ContinueOf(request.GameoverContinueId, rules) ?? throw new Refusal(Error.InvalidData, "These battle rules have no such continue.");
        int uses = Local.ContinuesUsed.GetValueOrDefault(request.GameoverContinueId);
        Require(uses < record.MaxNumUses && Local.ContinuesUsed.Values.Sum() < rules!.GameOver.NumGameOverContinues, Error.InvalidItem, "All continues of this battle are used up.");
        if (record.RevivePriceType == GameoverContinuePriceType.ReviveTypeCurrency) PayOrBuy(record.Price);
        else
        {
            Require(request.AdRewardReq is not null, Error.InvalidData, "Nobody has seen a video.");
            TakeAdvert(record.AdPlacementId);
        }
        Local.ContinuesUsed[request.GameoverContinueId] = uses + 1;
        return new() { AdStatus = DescribeAdverts() };
    }

    private GameModeSetPointerResponse ChooseArea(GameModeSetPointerRequest request)
    {
        var (mode, progress) = (ModeOf(request.SlotId), ProgressOf(request.SlotId));
        Require(HasAreas(mode) && AreaOf(mode, request.DungeonAreaIdx) is not null && request.DungeonAreaIdx >= 0, Error.InvalidData, $"There is no area {request.DungeonAreaIdx}.");
        Require(request.DungeonAreaIdx <= progress.LatestPointer.CurrentDungeonAreaIdx, Error.NotUnlocked, "The player hasn't come that far yet.");
        int last = AreaOf(mode, request.DungeonAreaIdx)!.Nodes.Count - 1, next = 0;
        while (next < last && FindDungeon(progress, new() { CurrentDungeonAreaIdx = request.DungeonAreaIdx, CurrentDungeonIdx = next })?.Completions > 0) next++;
        progress.SelectedPointer = new() { CurrentDungeonAreaIdx = request.DungeonAreaIdx, CurrentDungeonIdx = next };
        return new();
    }

    private GameModeTradeResponse Trade(GameModeTradeRequest request)
    {
        var (mode, progress) = (ModeOf(request.SlotId), ProgressOf(request.SlotId));
        var place = WithinAreas(mode, progress.SelectedPointer).Clone();
        if (!(NodeAt(mode, progress, place) is { NodeType: Node.Trade, TradeNode: { } trade })) throw new Refusal(Error.InvalidItem, "Nobody trades here.");
        Require(IsOpen(mode, progress, place), Error.NotUnlocked, "The player hasn't come that far yet.");
        var dungeon = DungeonAt(mode, progress, place);
        Require(dungeon.Completions == 0, Error.RewardAlreadyCollected, "This trade is done.");
        Pay(trade.Cost, Kind.TradePayment);
        dungeon.Completions = 1;
        MoveOn(request.SlotId, mode, progress, place);
        return new() { ChestRewards = { Grant(trade.Reward).ChestRewards } };
    }

    private ConsumeGameModeTotalizerCheckpointResponse CollectModeCheckpoint(ConsumeGameModeTotalizerCheckpointRequest request)
    {
        var (mode, progress) = (ModeOf(request.SlotId), ProgressOf(request.SlotId));
        Require(request.GameModeId == mode.Header.Id, Error.ClientDataMismatch, "Another game mode runs in this slot.");
        var payout = CollectCheckpoint(progress.Totalizer, mode.Totalizer?.TotalizerId ?? 0, request.CheckpointPointer);
        return new() { Payout = payout, ActiveGameMode = DescribeModes().GameModes.First(active => active.SlotId == request.SlotId) };
    }

    private void Interact(PlayerInteraction kind)
    {
        if (Inventory.Interactions.FirstOrDefault(known => known.Id == kind) is not { } tracking) Inventory.Interactions.Add(tracking = new() { Id = kind });
        tracking.Count++;
        tracking.LastInteraction = Now;
    }
}
