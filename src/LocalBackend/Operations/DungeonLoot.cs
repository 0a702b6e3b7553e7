/*
 * Rolls the currencies for a dungeon run: Fill finds the dungeon's loot record, lets RoomsOf walk
 * the rooms in the order of the chains, and puts one reward per known room into the run's
 * GeneratedLoot.
 */
using Proto;
using Proto.Config.Protoworld;
using Proto.GameData.Dungeons;

namespace LocalBackend;

/// What lies in the rooms of a run: each room that it can reach holds its own share.
public static class DungeonLoot
{
    /// `draw` picks a number from the first on, without the second.
    public static void Fill(GameplayConfig.Types.PlacementRpgParams run, Dungeon dungeon, RawWorld world, Func<int, int, int> draw)
    {
        if (world.RoomLoot.FirstOrDefault(record => record.Header.Guid == dungeon.RoomLoot?.LootId) is not { ChestContent: { } content }) return;
        foreach (string room in RoomsOf(run, dungeon))
        {
            if (world.Rooms.FirstOrDefault(record => record.Header.Guid == room) is not { } record) continue;
            var reward = new ChestReward();
            // Both counts are inclusive, hence the + 1: 3 to 5 becomes draw(3, 6), and a maximum
            // below the minimum gives just the minimum. A draw of zero adds nothing.
            foreach (var currency in content.GameCurrency)
                if (draw(currency.CountMin, Math.Max(currency.CountMin, currency.CountMax) + 1) is > 0 and var count) reward.GameCurrencies.Add(new GameCurrencyStack { CurrencyEnumId = currency.CurrencyEnumId, Count = count });
            run.GeneratedLoot[record.Header.Id] = reward;
        }
    }

    internal static IEnumerable<string> RoomsOf(GameplayConfig.Types.PlacementRpgParams run, Dungeon dungeon)
    {
        int chain = Math.Clamp(dungeon.FirstRoomChainIdx, 0, dungeon.RoomChains.Count - 1), room = run.RoomFlow.StartRoomIndex;
        // Remembers each pair of chain and room, so chains that lead back to each other end the
        // walk.
        var reached = new HashSet<(int, int)>();
        while (reached.Add((chain, room)) && dungeon.RoomChains[chain].Rooms.ElementAtOrDefault(room) is { } instance)
        {
            yield return instance.RoomId;
            // A required number of 0 never matches, as the count is at least 1 here; the walk then
            // goes on until the chains end or repeat.
            if (reached.Count == run.RoomFlow.RequiredNumberOfRooms || run.RoomFlow.NextRoom == InstanceNextRoomSelection.SameRoom) yield break;
            if (++room < dungeon.RoomChains[chain].Rooms.Count) continue;
            if (!dungeon.RoomChains[chain].HasNextRoomChain) yield break;
            (chain, room) = (Math.Clamp(dungeon.RoomChains[chain].NextRoomChainIdx, 0, dungeon.RoomChains.Count - 1), 0);
        }
    }
}
