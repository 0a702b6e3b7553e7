/*
 * Tests one of the client's sticky bits by passing the enum's number to IsSet with the stored
 * bits.
 */
using Proto.Player;

namespace Game.Backend;

public static partial class InventoryExtension
{
    public static bool HasStickyBit(this Inventory inventory, Inventory.Types.ClientStickyBitsType stickyBit) =>
        IsSet(inventory.ClientStickyBits, (int)stickyBit);
}
