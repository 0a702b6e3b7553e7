/*
 * Checks that a product bought through Rozaru.Shop changes the player's inventory only if the
 * backend agrees. The purchase is started by a direct call, and Spoil answers it, first with a
 * refusal and then with a success. Both answers carry the same new inventory, so the test can tell
 * whether the client looks at the error before it takes the content.
 */
using Game.Floor;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;

namespace Play.Tests;

/// What the shop sells without the platform's store.
public sealed class PurchaseTests : IDisposable
{
    private readonly SpoiltBackend _backend = new();

    public void Dispose() => _backend.Dispose();

    [Fact]
    public void A_purchase_arrives_and_a_refused_one_says_so_and_changes_nothing()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        var shop = Rozaru.Shop.Get()!;
        var bought = Rozaru.Player.Get()!.Inventory.Clone();
        // A mark to recognise the bought inventory by. It has to differ from what a new player
        // has, or the check after the refusal would mean nothing.
        bought.FeaturesMask = 1;
        var purchase = new PurchaseProductResponse { Product = new() { SnapshotUpdate = new() { Inventory = bought } } };
        var refusal = new PurchaseProductResponse { Error = new ResponseError { Error = Error.GenericError }, Product = purchase.Product };
        PurchaseProductResponse reply = refusal;
        _backend.Spoil = path => path == "purchase_product" ? SpoiltBackend.Reply.Of(reply) : null;

        int followed = 0;
        // The callback counts instead of setting a flag, so that it would also show if it ran for
        // the refusal: the count has to be 0 after the first call and 1 after the second.
        shop.PurchaseProduct(new ShopProductV2 { UniqueId = ByteString.CopyFrom(1) }, new GameActionCallback(_ => followed++));
        player.Until(() => player.Sees("SPP"), "The refusal");
        player.Press("OK");
        player.Until(() => player.IsInMenu, "The menu");
        Assert.Equal((0, false), (followed, Rozaru.Player.Get()!.Inventory.FeaturesMask == 1));

        reply = purchase;
        shop.PurchaseProduct(new ShopProductV2 { UniqueId = ByteString.CopyFrom(1) }, new GameActionCallback(_ => followed++));
        player.Until(() => followed == 1, "What follows the purchase");
        Assert.Equal(1ul, Rozaru.Player.Get()!.Inventory.FeaturesMask);
    }
}
