using Proto.Player;

namespace Game.Backend;

/// A copy of the player's inventory that the client changes by itself, and the account of what it has spent from it.
public sealed partial class VirtualInventory(Inventory originalInventory)
{
    private readonly Inventory _inventory = originalInventory.Clone();
    private readonly Dictionary<ulong, int> _runningDebitTotals = [];

    public Inventory Inventory => _inventory;
}
