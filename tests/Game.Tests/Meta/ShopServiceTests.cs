/*
 * Checks the shop's discounts, its request for a newer inventory and the badge of a running bonus.
 * The first two go through Open, which registers a store and a new ShopService in Rozaru and
 * returns the service; a MadeUpPlayer has to exist by then, because the shop is given
 * Rozaru.Player. Discounts use the Store proxy with its two known prices, while the refresh test
 * drives the service by changing the inventory, announcing the change and calling Update.
 */
using System.Reflection;
using Engine;
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.ClientStateSnapshot;

[Collection("Player")]
public class ShopServiceTests
{
    /// <summary>
    /// The share is 1 - price / list price, so 1 - 2490000 / 4990000 = 0.501002. Without a list tag
    /// even the price stays 0. With equal prices the list price is still reported, but an unknown
    /// tag or a list price below the price leaves it 0 and its text empty.
    /// </summary>
    [Theory]
    [InlineData("list", "price", 2490000, 4990000, 0.501002f, "list!")]
    [InlineData("", "price", 0, 0, 0, "")]                  // the store is not asked
    [InlineData("price", "price", 2490000, 2490000, 0, "price!")]
    [InlineData("price", "list", 4990000, 0, 0, "")]        // a list price below the price is a fault
    [InlineData("unknown", "price", 2490000, 0, 0, "")]
    public void A_discount_is_a_share_of_the_list_price(string list, string price, float paid, float listed, float share, string text)
    {
        using var player = new MadeUpPlayer();
        var result = Open(DispatchProxy.Create<IOrrishBase, Store>())
            .CalculateProductDiscount(new ShopProductV2 { ListPriceCatalogTag = list, CatalogTag = price });
        Assert.Equal((paid, listed, text), (result.Price, result.ListPrice, result.ListPriceText));
        Assert.Equal(share, result.Discount, 6);
    }

    [Fact]
    public void A_newer_shop_is_asked_for_once()
    {
        using var player = new MadeUpPlayer();
        // The snapshot holds version 1. Its refresh time of 77 shows up in the service after the
        // first Update.
        player.Player.Snapshot.ShopInventory = new ShopInventoryInfo { SourceShopInventoryVersion = 1, DailyOffersNextRefreshAt = 77 };
        player.Player.HasShopInventoryBeenSet = true;
        var shop = Open(new OrrishIntegration());
        shop.Update();
        Assert.Equal(77, shop.RefreshDailyDealsServerTime);

        var state = player.Player.GetSnapshotSubsystemState(Subsystem.Shop);
        // The same version as the snapshot's, so the announced change must not schedule a refresh;
        // version 2 further down must.
        player.Inventory.ShopInventoryVersion = 1;
        player.Player.InvokeInventoryChanged();
        shop.Update();
        Assert.Equal(0, state.scheduledRefresh);

        player.Inventory.ShopInventoryVersion = 2;
        player.Player.InvokeInventoryChanged();
        shop.Update();
        Assert.True(state.scheduledRefresh > 0);
    }

    [Theory]
    [InlineData(15, true)]
    [InlineData(5, false)]
    public void A_bonus_loses_its_badge_ten_seconds_before_it_ends(int secondsLeft, bool isShown)
    {
        using var player = new MadeUpPlayer();
        var place = Canvas.Create("Screen").Transform.AddRect("Badge");
        // Ends 15 or 5 seconds from the player's clock, on either side of the ten-second limit and
        // far enough from it that the step of 0.1 does not matter.
        place.AddRect("Bonus").Object.Add<ProductBonusUi>().Create(new ProductBonus { EndTime = new() { Seconds = player.Now + secondsLeft } }, place, null);
        Host.Current.Step(0.1f);
        Assert.Equal(isShown, place.Children[0].Object.ActiveSelf);
    }

    private static ShopService Open(IOrrishBase store)
    {
        // The store goes in first, since the shop service is registered with Rozaru.Orrish as an
        // argument.
        Rozaru.Orrish.SetService(store, Rozaru.Time);
        Rozaru.Shop.SetService(new ShopService(), Rozaru.Orrish, Rozaru.Player);
        return Rozaru.Shop.Get()!;
    }

    /// The publisher's services, of which only the prices are there.
    public class Store : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name == nameof(IOrrishBase.GetProductPrice))
                return arguments![0] switch { "list" => (4990000ul, "list!"), "price" => (2490000ul, "price!"), _ => (0ul, "") };
            // The proxy has to answer the other methods too. A null cannot be unboxed into a value
            // type, so those get their default value, and void is left out because no instance of
            // it can be created.
            return method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null;
        }
    }
}
