using Google.Protobuf;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player.Progress;

/// What the shop offers from day to day.
public sealed class BackendShopTests
{
    private static ShopProductV2 DealOf(ShopInventoryInfo shop, int index) => shop.ScheduledDeals.First(deal => deal.CycleId == ScheduledDealCycleId.Daily).Products[index];

    private static PurchaseProductResponse Buy(BackendPlayer player, ShopProductV2 product) => player.Ask<PurchaseProductResponse>("purchase_product", new PurchaseProductRequest { UniqueProductId = product.UniqueId });

    [Fact]
    public void Deals_change_at_midnight_and_can_be_had_again()
    {
        var player = new BackendPlayer();
        var (free, offer) = (DealOf(player.Shop, 0), player.Shop.ProductsV2.First(product => product.UiId == "daily_offer_0"));
        Assert.Null(Buy(player, free).Error);
        Assert.Equal(Error.ProductConstraintsNotSatisfiedError, Buy(player, free).Error?.Error);

        player.Wait(24);
        var shop = player.Shop;
        Assert.Equal(Error.ProductExpiredError, Buy(player, offer).Error?.Error);
        Assert.True(DealOf(shop, 0).CanPurchase);
        Assert.NotEqual(free.UniqueId, DealOf(shop, 0).UniqueId);
    }

    [Fact]
    public void Packs_come_with_the_players_level_leave_and_come_again()
    {
        var player = new BackendPlayer();
        Assert.Empty(player.Shop.PackOffers);
        player.Inventory.Player.Level = 4;
        var pack = Assert.Single(player.Shop.PackOffers).Product;
        Assert.Contains(pack.ProductId, player.Inventory.NewItems.Offers);
        player.Wait(3 * 24 + 1);
        Assert.Empty(player.Shop.PackOffers);
        player.Wait(4 * 24);
        Assert.NotEqual(pack.UniqueId, Assert.Single(player.Shop.PackOffers).Product.UniqueId);
    }

    [Fact]
    public void The_flea_market_is_there_at_weekends_and_sells_out()
    {
        var player = new BackendPlayer();
        var gift = Assert.Single(Market()).Products.First(product => product.ProductId == "market_gift");
        Assert.Equal(Error.ProductExpiredError, Buy(player, gift).Error?.Error);      // it is only Wednesday
        player.Wait(3 * 24);
        Assert.Null(Buy(player, gift).Error);
        Assert.Equal(Error.ProductConstraintsNotSatisfiedError, Buy(player, gift).Error?.Error);
        Assert.False(Market()[0].Products.First(product => product.ProductId == "market_gift").CanPurchase);
        player.Wait(2 * 24);
        Assert.NotEqual(gift.UniqueId, Market()[0].Products.First(product => product.ProductId == "market_gift").UniqueId);

        IList<AdBannerProgress> Market()
        {
            player.Login();
            return [.. player.Documents.State.SnapshotUpdate.Progress.AdBanners.Progress.Where(shop => shop.AdBannerId == "flea_market")];
        }
    }

    [Fact]
    public void A_payment_is_granted_once_and_only_where_there_is_a_store()
    {
        var player = new BackendPlayer();
        Assert.DoesNotContain(player.Shop.ProductsV2, product => product.PriceCase == ShopProductV2.PriceOneofCase.CatalogTag);
        Assert.Equal(Error.TemporarilyDisabled, player.Ask<QueueIAPProductResponse>("iap/queue", new QueueIAPProductRequest()).Error.Error);

        var store = new Backend(new MemoryStore(), BackendPlayer.Records) { SellsForMoney = true };
        store.Ask<LoginResponse>("login", new LoginRequest { OrrishAccessToken = "ada.1" });
        var gems = store.Ask<ShopInventoryResponse>("shop_inventory", new ShopInventoryRequest()).ShopInventory.ProductsV2.First(product => product.ProductId == "gem_few");
        var payment = new PurchaseIAPProductRequest { PurchaseId = "paid", VirtualProductId = "virtual" };
        Assert.Equal(Error.ReceiptForUnknownProduct, Pay().Error.Error);      // nobody has announced it
        store.Ask<QueueIAPProductResponse>("iap/queue", new QueueIAPProductRequest { UniqueProductId = gems.UniqueId, PlatformIapId = "virtual" });
        Assert.NotNull(Pay().Product.NewInventory);
        store.Ask<QueueIAPProductResponse>("iap/queue", new QueueIAPProductRequest { UniqueProductId = gems.UniqueId, PlatformIapId = "virtual" });
        Assert.Equal(Error.ReceiptForUnknownProduct, Pay().Error.Error);

        PurchaseIAPProductResponse Pay() => store.Ask<PurchaseIAPProductResponse>("iap/purchase2", payment);
    }
}
