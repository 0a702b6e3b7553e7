/*
 * Writes and reads the loot state that goes from server to clients. Both messages begin with the
 * collected and spent totals as absolute amounts; an update adds a UI flag and the drops queued
 * since the previous one. Each Unpack method has to read in exactly the order its Pack method
 * writes.
 */
using SpawnedLoot = Game.Battle.LootSpawnerHelper.SpawnedLoot;

namespace Game.Battle;

/// What clients learn of loot: the totals always, each drop once.
public sealed partial class PlacementRpgLoot
{
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        PackAmounts(writer, _currenciesCollected);
        PackAmounts(writer, _currenciesSpent);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        UnpackAmounts(reader, _currenciesCollected);
        UnpackAmounts(reader, _currenciesSpent);
        if (_levelGo.IsClient) ShowCurrentCurrenciesInUi();
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        PackAmounts(writer, _currenciesCollected);
        PackAmounts(writer, _currenciesSpent);
        writer.WriteBool(_forceUiUpdateFromServer);
        // The request and the queued drops below are cleared once written, so the next update does
        // not repeat them.
        _forceUiUpdateFromServer = false;
        writer.WriteInt(_lootToSpawn.Count);
        foreach (var (position, loot) in _lootToSpawn)
        {
            writer.WriteVector2AbsPos(position);
            loot.Pack(writer);
        }
        _lootToSpawn.Clear();
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        UnpackAmounts(reader, _currenciesCollected);
        bool hasSpent = UnpackAmounts(reader, _currenciesSpent);
        // ReadBool has to stay on the left: behind hasSpent it could be skipped, and the drop
        // count would then be read from the wrong place.
        if (reader.ReadBool() || hasSpent) ShowCurrentCurrenciesInUi();
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var position = reader.ReadVector2AbsPos();
            SpawnLootVfx(SpawnedLoot.Unpack(reader), position);
        }
    }

    private static void PackAmounts(TypedBinaryWriter writer, Dictionary<CurrencyEnum, int> amounts)
    {
        writer.WriteInt(amounts.Count);
        foreach (var (currency, amount) in amounts)
        {
            writer.WriteULong(currency);
            writer.WriteInt(amount);
        }
    }

    /// True if any grew.
    private static bool UnpackAmounts(TypedBinaryReader reader, Dictionary<CurrencyEnum, int> amounts)
    {
        bool grew = false;
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            CurrencyEnum currency = reader.ReadULong();
            int amount = reader.ReadInt();
            // Compared before the overwrite, with a missing currency as 0: going from 5 to 8
            // counts as growth, 8 to 8 does not.
            grew |= amount > amounts.GetValueOrDefault(currency);
            amounts[currency] = amount;
        }
        return grew;
    }
}
