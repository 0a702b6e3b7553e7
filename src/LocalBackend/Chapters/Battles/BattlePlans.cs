/*
 * Builds the GameplayConfig that a battle is played with. Describe looks up the dungeon and fills
 * in rules, room order, perks and boosts; then it draws the loot, enriches it by perks and
 * multiplies its currencies, in that order. For modes with areas, HelpWhenStuck adds modifiers
 * that weaken the enemies. The result is returned without being stored, so the caller, such as
 * Arena, keeps it with the run.
 */
using Core;
using Proto;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.Player;
using Proto.Player.Progress;
using static Proto.CombatModifier.Types;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// What a battle is about: its rooms, its rules, and what lies there.
internal sealed class BattlePlans : Chapter
{
    private readonly GameModes _modes;

    public BattlePlans(Session session, GameModes modes) : base(session) => _modes = modes;

    /// A dungeon that was asked for: by its place, for a quest, or for a building.
    public sealed record Wanted(ulong Slot, GameMode Mode, DungeonNode Node, GameModePointer Place);

    public GameplayConfig Describe(Wanted wanted, DungeonProgress tries)
    {
        var (slot, mode, node, place) = wanted;
        // The node must name a dungeon that exists; a null would fail on the next line.
        var dungeon = Records.Find<Dungeon>(node.NodeAssetId)!;
        var flow = dungeon.RoomFlow ?? new RoomFlow { RequiredNumberOfRooms = 1 };
        var progress = _modes.ProgressOf(slot);
        // Rooms in the dungeon's first chain. At least 1, because the start room is found by a
        // remainder of this number.
        int rooms = Math.Max(1, dungeon.RoomChains.ElementAtOrDefault(dungeon.FirstRoomChainIdx)?.Rooms.Count ?? 1);
        // An override of 0 means that the mode's own rules hold. If the start room is left to the
        // game mode, it goes round with the cycles or ticks: seven cycles and three rooms give
        // room 1.
        var run = new GameplayConfig.Types.PlacementRpgParams
        {
            DungeonId2 = dungeon.Header.Id, DungeonAreaId = Records.AreaOf(mode, place.CurrentDungeonAreaIdx)?.Header.Id ?? 0,
            TeamSlot = Inventory.Teams.ActiveSlot,
            BattleRulesId = node.BattleRulesOverride != 0 ? node.BattleRulesOverride : mode.BattleRulesId, BoostPool = new(),
            Difficulty = new() { EnemyFractionalLevelAdd = node.Difficulty?.EnemyFractionalLevelAdd ?? 0 },
            RoomFlow = new()
            {
                RequiredNumberOfRooms = flow.RequiredNumberOfRooms,
                NextRoom = flow.NextRoom == NextRoomSelection.SameRoom ? InstanceNextRoomSelection.SameRoom : InstanceNextRoomSelection.InSequence,
                StartRoomIndex = flow.StartRoom != StartRoomSelection.FromGameMode ? flow.StartRoomIndex : mode.Selector?.RoomSelection switch
                {
                    Selector.Types.RoomSelection.PerCycle => progress.TickTimer.TotalCycles % rooms,
                    Selector.Types.RoomSelection.PerTick => (int)(_modes.TicksOf(mode, progress) % rooms),
                    _ => 0,
                },
            },
            PerkAssetIds = { Session.Opened.SelectMany(element =>
                Records.UpgradeOf(element, element.UpgradeLevel)?.PerkAssetIds ?? Enumerable.Empty<ulong>()) },
        };
        run.BoostPool.Entries.Add(Records.World.Boosts.Select(boost => new BoostInstance { BoostId = boost.Header.Id }));
        run.BoostPool.Entries.Add(dungeon.Boosts?.DungeonBoosts ?? []);
        // The end that the loot code passes is exclusive, whereas Draw includes its upper bound,
        // hence the - 1.
        DungeonLoot.Fill(run, dungeon, Records.World, (from, end) => Chance.Draw(from, end - 1));
        DungeonLoot.Enrich(run, run.PerkAssetIds.Select(id => Records.Find<Proto.GameData.Perks.Perk>(id)?.ExtraLootBonus)
            .OfType<Proto.GameData.Perks.ExtraLootBonus>(), (from, end) => Chance.Draw(from, end - 1));
        // Comes after Fill and Enrich, so the multiplier covers the currencies that both have left
        // in the loot.
        foreach (var stack in run.GeneratedLoot.Values.SelectMany(reward => reward.GameCurrencies))
            stack.Count = Session.Times(stack.Count, Session.MultiplierOf(stack.CurrencyEnumId, Kind.Reward));
        // The dungeon index counts through all areas: 12 nodes in earlier areas and place 3 make
        // 15.
        return new GameplayConfig
        {
            Mode = GameplayConfig.Types.GameModeType.PlacementRpg, GameModeId = mode.Header.Id, GameModeSlot = slot, ParamsPlacementRpg = run,
            ParamsGeneric = GameRecords.HasAreas(mode) ? HelpWhenStuck(tries) : null,
            AnalyticsData = new() { Attempts = tries.Attempts,
                GlobalDungeonIndex = Records.NodesBefore(mode, place.CurrentDungeonAreaIdx) + place.CurrentDungeonIdx },
        };
    }

    /// Enemies grow weaker for who keeps failing, until all stars of the dungeon are had, and for who hasn't got past it for long.
    private GameplayConfig.Types.GenericParams? HelpWhenStuck(DungeonProgress tries)
    {
        if (tries.BestStarResult >= BattleResult.MostStars || Records.Rules.Campaign is not { } rules) return null;
        // 1 means no help. The two reasons below multiply: 0.8 and 0.9 would make 0.72.
        float factor = 1;
        // Needs the server's switch, a rule, and enough failures. The number of failures is then
        // mapped from the range of thresholds to the range of multipliers.
        if (Records.AppConfiguration.Server?.EnableStuckFactorDynamicDifficulty == true && rules.DynamicDifficultyWhenStuck is { } rule
            && tries.Fails >= rule.FailedAttemptsThresholdStart)
            factor = MathTools.Remap(tries.Fails, rule.FailedAttemptsThresholdStart, rule.FailedAttemptsThresholdEnd,
                rule.FailedAttemptsEnemyStatsMultiplierAtStart, rule.FailedAttemptsEnemyStatsMultiplierAtEnd);
        // Only for a dungeon never completed, and only if the time of the last unlock is known: 0
        // there brings no help. It applies from the very second the threshold is reached.
        if (rules is { TimeSinceLastUnlockThreshold: { Seconds: > 0 and var patience }, TimeSinceLastUnlockEnemyStatsMultiplier: > 0 and var later }
            && tries.Completions == 0 && Local.LastUnlockAt > 0 && Now - Local.LastUnlockAt >= patience)
            factor *= later;
        // Without any help there are no modifiers at all. Otherwise health and damage of enemies
        // and their summons get the same factor.
        return factor == 1 ? null : new() { CombatModifiers = { Weaken(CombatModifierType.EnemyAndSummonsHealthScale),
            Weaken(CombatModifierType.EnemyAndSummonsDamageOutputScale) } };

        CombatModifier Weaken(CombatModifierType type) => new() { Type = type, Value = factor, Source = CombatModifierSource.SourceCampaignStuckFactor };
    }
}
