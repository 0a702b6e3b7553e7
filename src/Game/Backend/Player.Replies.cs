using Google.Protobuf;
using Google.Protobuf.Collections;
using Google.Protobuf.Reflection;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.Orrish;
using Proto.Player;
using Proto.Player.Progress;

namespace Game.Backend;

public sealed partial class Player
{
    /// Replies of developers' tools also hold other players' documents, under other names.
    private static readonly HashSet<string> OwnDocuments =
        ["snapshot_update", "snapshot", "inventory", "new_inventory", "new_progress", "player_clan_info", "app_configuration", "shop_inventory",
            "saved_loadouts"];

    /// Takes over all that a reply says of the player's documents, whichever it has.
    public void TakeOver(IMessage reply, string debugReason)
    {
        foreach (var field in reply.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.FieldType == FieldType.Message && field.Accessor.GetValue(reply) is Proto.Api.Game.PurchasedProduct bought) TakeOver(bought, debugReason);
            if (field.FieldType != FieldType.Message || !OwnDocuments.Contains(field.Name)) continue;
            switch (field.Accessor.GetValue(reply))
            {
                case SnapshotUpdate update: ClientStateSnapshotUpdate(update, debugReason); break;
                case Inventory inventory: UpdateInventoryByServer(inventory, debugReason); break;
                case GameProgress progress: UpdateProgressByServer(progress, debugReason); break;
                case PlayerClanInfo clan: UpdatePlayerClanInfoByServer(clan, debugReason); break;
                case AppConfiguration configuration: UpdateAppConfigByServer(configuration, debugReason); break;
                case ShopInventoryInfo shop: UpdateShopInventoryByServer(shop, debugReason); break;
                case RepeatedField<SavedLoadout> loadouts: UpdateSavedLoadoutsByServer(loadouts, debugReason); break;
            }
        }
    }
}
