/*
 * Keeps a spendable copy of the player's inventory for the battle. On the server, Debit takes a
 * price from the copy and queues it; PackUpdate sends the queue and empties it, and clients take
 * the same amounts from their own copy. A client that joins later gets the running totals through
 * PackSpawn. CreateVirtualInventory has to run first: until then there is no money to spend and
 * Debit does nothing.
 */
using Game.Backend;
using Game.Floor;
using Proto.GameCurrency;
using Proto.Player;

namespace Game.Battle;

/// What the player can spend in this battle: a copy of the account, which the battle never touches itself.
/// The totals go out with the result.
public sealed class PlayerVirtualInventoryComponent(PlayerGo player) : PlayerComponentBase(player)
{
    private VirtualInventory? _virtualInventory;        // clients have only their own player's
    /// <summary>
    /// Prices debited on the server since the last PackUpdate.
    /// </summary>
    private readonly List<GameCurrencyPrice> _inventoryDebitsToSync = [];

    public void CreateVirtualInventory()
    {
        // The server copies the inventory of any player, a client only that of its local player;
        // otherwise the copy stays null.
        var inventory = _player.IsServer ? _player.Inventory : _player.IsLocalPlayer ? Rozaru.Player.Get()?.Inventory : null;
        _virtualInventory = inventory is null ? null : new VirtualInventory(inventory);
    }

    public void Debit(GameCurrencyPrice price)
    {
        _player.AssertIsServer();
        if (_virtualInventory is null) return;
        _virtualInventory.Debit(price);
        _inventoryDebitsToSync.Add(price);
    }

    public Inventory.Types.GameCurrency? GetCurrency(CurrencyEnum currency) => _virtualInventory?.Inventory.GetGameCurrency(currency);
    /// <summary>
    /// A currency that the inventory lacks counts as 0, as does a missing inventory.
    /// </summary>
    public int GetCurrencyAmount(CurrencyEnum currency) => GetCurrency(currency)?.Count ?? 0;
    public bool CanAffordPrice(GameCurrencyPrice price) => _virtualInventory?.CanAffordPrice(price) ?? false;

    public IEnumerable<(ulong CurrencyEnumId, int Amount)> ConsumeRunningDebitTotals()
    {
        _player.AssertIsServer();
        return _virtualInventory?.ConsumeRunningDebitTotals() ?? [];
    }

    /// Without what the update of the same pass still carries: the new client gets that one as well.
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        // Queued debits are already part of the totals, so they are taken out again. With 50 spent
        // in all and 20 still queued, the spawn carries 30 and the update 20, which makes 50.
        var totals = _virtualInventory?.GetRunningDebitTotals().ToDictionary(total => total.CurrencyEnumId, total => total.Amount) ?? [];
        foreach (var item in _inventoryDebitsToSync.SelectMany(price => price.Items))
            if (totals.TryGetValue(item.CurrencyEnumId, out int total)) totals[item.CurrencyEnumId] = total - item.Amount;
        // This count must use the same test as the loop below, since the reader expects just as
        // many pairs. A currency whose whole total is still queued comes to 0 and is left out.
        writer.WriteInt(totals.Values.Count(total => total > 0));
        foreach (var (currency, total) in totals)
            if (total > 0) Pack(writer, currency, total);
    }

    public override void UnpackSpawn(TypedBinaryReader reader) => UnpackItems(reader);

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt(_inventoryDebitsToSync.Count);
        foreach (var price in _inventoryDebitsToSync)
        {
            writer.WriteInt(price.Items.Count);
            foreach (var item in price.Items) Pack(writer, item.CurrencyEnumId, item.Amount);
        }
        // Emptied once written, so a second call would send a count of 0. PackSpawn has to run
        // before this in a pass, or its subtraction finds nothing.
        _inventoryDebitsToSync.Clear();
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        for (int count = reader.ReadCount(); count > 0; count--) UnpackItems(reader);
    }

    private static void Pack(TypedBinaryWriter writer, ulong currency, int amount)
    {
        writer.WriteULong(currency);
        writer.WriteInt(amount);
    }

    private void UnpackItems(TypedBinaryReader reader)
    {
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            ulong currency = reader.ReadULong();
            _virtualInventory?.Debit(currency, reader.ReadInt());
        }
    }
}
