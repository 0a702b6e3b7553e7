/*
 * Works out which rooms a run passes through and what currency lies in each. RoomsOf walks the
 * dungeon's room chains from the start room, Fill draws a share for each room on that walk into
 * GeneratedLoot, and Enrich raises the stacks already there, so it has to run after Fill.
 * BattleResults uses the same walk to check the rooms and loot that a battle reports.
 */
using Proto;
using Proto.Config.Protoworld;
using Proto.GameData.Dungeons;
using Proto.GameData.Perks;
using Proto.Math;

namespace LocalBackend;

/// What lies in the rooms of a run: each room that it can reach holds its own share.
public static class DungeonLoot
{
    /// What the town's perks add to the loot of every room. What is left of a whole coin decides how likely one more is.
    public static void Enrich(GameplayConfig.Types.PlacementRpgParams run, IEnumerable<ExtraLootBonus> bonuses, Func<int, int, int> draw)
    {
        const int parts = 1000;
        foreach (var bonus in bonuses)
            foreach (var stack in run.GeneratedLoot.Values.SelectMany(reward => reward.GameCurrencies)
                .Where(stack => stack.CurrencyEnumId == bonus.CurrencyEnumId))
            {
                double more = bonus.ExtraValue?.ValueCase switch
                {
                    ExtraValue.ValueOneofCase.Percent => stack.Count * (double)bonus.ExtraValue.Percent,
                    ExtraValue.ValueOneofCase.PercentPoint => stack.Count * (double)bonus.ExtraValue.PercentPoint,
                    ExtraValue.ValueOneofCase.Absolute => bonus.ExtraValue.Absolute,
                    _ => 0,
                };
                // A stack of 10 with 0.25 more gives 2.5: 2 are added for certain, and a third if
                // the draw from 0 to 999 is below 500.
                stack.Count += (int)more + (draw(0, parts) < (int)Math.Round((more - Math.Floor(more)) * parts) ? 1 : 0);
            }
    }

    /// `draw` picks a number from the first on, without the second.
    public static void Fill(GameplayConfig.Types.PlacementRpgParams run, Dungeon dungeon, RawWorld world, Func<int, int, int> draw)
    {
        // A dungeon without a loot record leaves GeneratedLoot as it was.
        if (world.RoomLoot.FirstOrDefault(record => record.Header.Guid == dungeon.RoomLoot?.LootId) is not { ChestContent: { } content }) return;
        foreach (string room in RoomsOf(run, dungeon))
        {
            if (world.Rooms.FirstOrDefault(record => record.Header.Guid == room) is not { } record) continue;
            var reward = new ChestReward();
            // The upper end is exclusive, hence the + 1. Max keeps the range valid if CountMax is
            // below CountMin: 3 and 1 draw from 3 up to 4, which gives 3. A count of 0 adds no
            // stack.
            foreach (var currency in content.GameCurrency)
                if (draw(currency.CountMin, Math.Max(currency.CountMin, currency.CountMax) + 1) is > 0 and var count)
                    reward.GameCurrencies.Add(new GameCurrencyStack { CurrencyEnumId = currency.CurrencyEnumId, Count = count });
            // Assigned, not added: a room that occurs twice on the walk keeps its last draw
            // instead of failing on a duplicate key.
            run.GeneratedLoot[record.Header.Id] = reward;
        }
    }

    internal static IEnumerable<string> RoomsOf(GameplayConfig.Types.PlacementRpgParams run, Dungeon dungeon)
    {
        int chain = Math.Clamp(dungeon.FirstRoomChainIdx, 0, dungeon.RoomChains.Count - 1), room = run.RoomFlow.StartRoomIndex;
        // Remembers each chain and room passed, so chains that lead back to each other end the
        // walk instead of repeating forever.
        var reached = new HashSet<(int, int)>();
        while (reached.Add((chain, room)) && dungeon.RoomChains[chain].Rooms.ElementAtOrDefault(room) is { } instance)
        {
            yield return instance.RoomId;
            // The count includes the present room. A required number of 0 never matches, so the
            // walk then goes on to the end of the chains.
            if (reached.Count == run.RoomFlow.RequiredNumberOfRooms || run.RoomFlow.NextRoom == InstanceNextRoomSelection.SameRoom) yield break;
            if (++room < dungeon.RoomChains[chain].Rooms.Count) continue;
            if (!dungeon.RoomChains[chain].HasNextRoomChain) yield break;
            (chain, room) = (Math.Clamp(dungeon.RoomChains[chain].NextRoomChainIdx, 0, dungeon.RoomChains.Count - 1), 0);
        }
    }
}
