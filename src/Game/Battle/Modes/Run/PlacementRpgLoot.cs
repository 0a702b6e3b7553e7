/*
 * Answers for the loot of a dungeon run with zero amounts and empty lists, while passing on the
 * generated rewards it was given. Its messages have the form of empty totals: PackUpdate starts
 * with the spawn message and adds a flag and a count, and the Unpack methods read the same values
 * in the same order.
 */
using Game.Battle.Network;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// What foes drop in a dungeon run, and what the player spends of it.
public sealed partial class PlacementRpgLoot(GameModeBase gameMode, IDictionary<ulong, ChestReward> generatedLoot, Dungeon dungeon) : GameModeComponent(gameMode)
{
    private readonly IDictionary<ulong, ChestReward> _generatedLoot = generatedLoot;
    private readonly Dungeon _dungeon = dungeon;

    /// <summary>
    /// A read-only view, not a copy: later changes to the underlying dictionary show through it.
    /// </summary>
    public IReadOnlyDictionary<ulong, ChestReward> GeneratedLoot => _generatedLoot.AsReadOnly();
    public int GetNetCurrencyCollected(CurrencyEnum currency) => 0;
    public IEnumerable<(CurrencyEnum Currency, int Count)> GetAllPermanentNetCurrencyCollected() => [];
    public IEnumerable<(CurrencyEnum Currency, int Count)> GetAllTotalCurrenciesSpent() => [];
    public int GetTotalCurrencySpent(CurrencyEnum currency) => 0;
    public int GetCurrencySpentInRoom(CurrencyEnum currency) => 0;
    public int GetCurrencyCollectedInRoom(CurrencyEnum currency) => 0;
    /// <summary>
    /// Sets cap to 0 and returns false in one expression, so a caller sees no cap rather than a cap
    /// of zero.
    /// </summary>
    public bool TryGetLootCap(CurrencyEnum currency, out int cap) => (cap = 0) != 0;
    public void OnServerStartBattling() { }
    public void OnServerEndBattling() { }
    public void OnCharacterDied(CharacterGo character) { }
    public void OnCurrencyCollected(CurrencyEnum currency, int count) { }
    public void CollectLoot() { }
    public void SpendCurrency(GameCurrencyPrice price) { }
    public void SpendCurrency(CurrencyEnum currency, int amount) { }
    public void RemoveCurrencyCollected(GameCurrencyStack stack) { }
    public void TransferLootIcons(SyncedObjectId oldSid, SyncedObjectId newSid) { }
    public void OnClientStartBattling() { }
    public void ShowCurrentCurrenciesInUi() { }
    public void PickUpImmediatelyPickedUpLoot() { }
    public void PickUpLootOnFloor() { }
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted) { }
    public void OnCheatWin(int prevRoomsCompleted) { }

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(0);       // nothing collected,
        writer.WriteInt(0);       // nothing spent
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        // Reading just the two counts is enough because PackSpawn writes zeros; a higher count
        // would need its entries read too.
        reader.ReadInt();
        reader.ReadInt();
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        // The totals lead the update as they do the spawn message, so a change to PackSpawn
        // changes both messages.
        PackSpawn(writer);
        writer.WriteBool(false);
        writer.WriteInt(0);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        UnpackSpawn(reader);
        reader.ReadBool();
        reader.ReadInt();
    }
}
