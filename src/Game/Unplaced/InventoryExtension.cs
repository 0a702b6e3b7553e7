using Economy;
using Game.Floor;
using Proto;
using Proto.GameData.Features;
using Proto.Player;
using Proto.Tutorial;

namespace Game.Backend;

public static partial class InventoryExtension
{
    public static bool HasStickyBit(this Inventory inventory, Inventory.Types.ClientStickyBitsType stickyBit) => IsSet(inventory.ClientStickyBits, (int)stickyBit);
}
