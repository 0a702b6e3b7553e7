/*
 * Deals a room's reward out to its enemies as icons that each carry part of a currency amount.
 * Setup runs at most once for each room: CutIntoIcons decides how many icons each currency gets,
 * and a random deal then fills the lists kept under the enemies' ids. Until Reset or the next
 * Setup, GetLootSpawns reads those lists, and TransferLootIcons moves one to another id.
 */
using Game.Floor;
using Proto;

namespace Game.Battle;

/// Cuts a room's reward into icons, and hangs them on the room's enemies.
public sealed class LootSpawnerHelper
{
    private const int MIN_ICONS_FOR_A_SINGLE_ENEMY = 1, MAX_ICONS_FOR_A_SINGLE_ENEMY = 3;
    private const float MIN_ICONS_AVERAGE_PER_ENEMY = 1.5f, MAX_ICONS_AVERAGE_PER_ENEMY = 2.5f;

    /// One icon, and what it is worth.
    public sealed class SpawnedLoot(CurrencyEnum currencyEnumId, int count)
    {
        public CurrencyEnum CurrencyEnumId { get; } = currencyEnumId;
        public int Count { get; } = count;

        public void Pack(TypedBinaryWriter writer)
        {
            writer.WriteInt(Count);
            writer.WriteULong(CurrencyEnumId);
        }

        public static SpawnedLoot Unpack(TypedBinaryReader reader)
        {
            int count = reader.ReadInt();
            // The count comes first in the stream but second in the constructor, so it is read
            // into a local beforehand.
            return new SpawnedLoot(reader.ReadULong(), count);
        }
    }

    private readonly Dictionary<SyncedObjectId, List<SpawnedLoot>> _enemyLootSpawns = [];
    /// <summary>
    /// Reset leaves this set alone, so a room that is fought again gets no new icons.
    /// </summary>
    private readonly HashSet<ulong> _roomsAlreadySetup = [];

    public bool HasSetupLootForRoom(RawAssetId room) => _roomsAlreadySetup.Contains(room);
    public void Reset() => _enemyLootSpawns.Clear();
    /// <summary>
    /// Null means the character was not among the enemies at Setup.
    /// </summary>
    public List<SpawnedLoot>? GetLootSpawns(CharacterGo character) => _enemyLootSpawns.GetValueOrDefault(character.SyncedObjectId);

    public void TransferLootIcons(SyncedObjectId oldSid, SyncedObjectId newSid)
    {
        // Add throws if newSid already has an entry; an unknown oldSid changes nothing.
        if (_enemyLootSpawns.Remove(oldSid, out var loot)) _enemyLootSpawns.Add(newSid, loot);
    }

    /// Once for each room of a run. Everybody gets an icon before anybody gets a second.
    public void Setup(Query enemies, ChestReward reward, RawAssetId room)
    {
        if (!_roomsAlreadySetup.Add(room)) return;
        _enemyLootSpawns.Clear();
        var withoutIcons = new List<List<SpawnedLoot>>();
        var withIcons = new List<List<SpawnedLoot>>();
        // The map and withoutIcons share the same list objects, so icons dealt through the
        // candidates show up in the map.
        foreach (var enemy in enemies.Iterate()) withoutIcons.Add(_enemyLootSpawns[enemy.SyncedObjectId] = []);
        if (withoutIcons.Count == 0) return;

        // Three enemies give min 4 and max 7, as the casts cut off 4.5 and 7.5.
        int min = (int)(withoutIcons.Count * MIN_ICONS_AVERAGE_PER_ENEMY), max = (int)(withoutIcons.Count * MAX_ICONS_AVERAGE_PER_ENEMY);
        int budget = Dice.Range(min, Math.Max(max, min + 1));
        foreach (var (currency, total, icons) in CutIntoIcons(reward, budget))
        {
            // The first icons take the remainder: 10 in 3 icons becomes 4, 3, 3.
            int each = total / icons, remainder = total % icons;
            for (int i = 0; i < icons; i++)
            {
                bool isFirstRound = withoutIcons.Count > 0;
                var candidates = isFirstRound ? withoutIcons : withIcons;
                if (candidates.Count == 0) return;
                int index = Dice.Range(0, candidates.Count);
                var enemy = candidates[index];
                enemy.Add(new SpawnedLoot(currency, i < remainder ? each + 1 : each));

                // An enemy leaves the first round with its first icon, and the second round with
                // its third.
                if (enemy.Count < (isFirstRound ? MIN_ICONS_FOR_A_SINGLE_ENEMY : MAX_ICONS_FOR_A_SINGLE_ENEMY)) continue;
                candidates.RemoveAt(index);
                if (isFirstRound) withIcons.Add(enemy);
            }
        }
    }

    /// In proportion to the amounts, and at least one each.
    private static List<(CurrencyEnum Currency, int Total, int Icons)> CutIntoIcons(ChestReward reward, int budget)
    {
        var totals = new List<(CurrencyEnum Currency, int Total)>();
        int sum = 0;
        foreach (var stack in reward.GameCurrencies)
        {
            if (stack.Count <= 0) continue;
            sum += stack.Count;
            int known = totals.FindIndex(other => other.Currency == stack.CurrencyEnumId);
            if (known < 0) totals.Add((stack.CurrencyEnumId, stack.Count));
            else totals[known] = (stack.CurrencyEnumId, totals[known].Total + stack.Count);
        }
        // With a budget of 4, amounts of 30 and 10 get 3 and 1 icons. The upper clamp keeps every
        // icon worth at least 1, and skipping counts of zero or less keeps the clamp's bounds in
        // order.
        return totals.ConvertAll(entry => (entry.Currency, entry.Total, Math.Clamp((int)MathF.Round((float)entry.Total / sum * budget), 1, entry.Total)));
    }
}
