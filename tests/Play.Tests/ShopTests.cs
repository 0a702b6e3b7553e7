/*
 * Walks through the shop with a player whose purse is set beforehand, and checks what each
 * purchase takes, gives or says. Enter must come first in a test: it writes the purse into a past
 * player's documents, starts the backend from them and opens the shop. From there the tests press
 * prices and products and compare the client's currencies with the numbers they began with.
 * Payments in real money run against a simulated store, chosen by the static
 * Settings.SimulatedStore, which Dispose empties again.
 */
using Engine.Ui;
using Game.Backend;
using Game.Backend.Sdk;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.Ui;

namespace Play.Tests;

/// A player with a purse walks through the shop.
public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// The purse unless a test asks for another one. Expected amounts are reckoned from these, so a
    /// change here moves the checks along.
    /// </summary>
    private const int Gold = 5000, Gems = 300;

    /// <summary>
    /// Set by Enter and not here, because each test wants other documents. Dispose uses it, so a
    /// test has to call Enter.
    /// </summary>
    private SpoiltBackend _backend = null!;

    private static int GoldNow => CountOf(InventoryExtension.GameCurrencyEnumIdGold);
    private static int GemsNow => CountOf(InventoryExtension.GameCurrencyEnumIdGems);
    /// <summary>
    /// Read anew from the client's inventory at each call, so the properties above can be used in a
    /// waiting condition. The currency has to be in the inventory.
    /// </summary>
    private static int CountOf(ulong currency) => Rozaru.Player.Get()!.Inventory.GetGameCurrency(currency)!.Count;

    public void Dispose()
    {
        // The setting is static and outlives the test; left as it is, the next test in the process
        // would meet the same store.
        Settings.SimulatedStore = "";
        _backend.Dispose();
    }

    /// <summary>
    /// Leaves the player in the shop once the deals are shown. Only currencies that the new
    /// inventory already lists get a count; none is added. The caller disposes of the player, while
    /// the backend belongs to the class.
    /// </summary>
    private PlayerOfTheGame Enter(int gold = Gold, int gems = Gems, bool sellsForMoney = false, int energy = 30)
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 12;
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        foreach (var held in past.Inventory.GameCurrencies)
            if (held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdGold) held.Count = gold;
            else if (held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdGems) held.Count = gems;
            else if (held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdEnergy) held.Count = energy;
        // The documents are saved when the backend is made, so level, tutorials and purse must be
        // set before this line.
        _backend = new SpoiltBackend(past.Documents, sellsForMoney);
        var player = new PlayerOfTheGame(_backend.Address);
        player.ReachQuietMenu();
        player.Press("Shop");
        player.Until(() => player.Sees("Today's deals"), "The shelves");
        return player;
    }

    [Fact]
    public void A_purse_is_spent_on_goods_packs_deals_and_plans()
    {
        using var player = Enter();
        player.Press("free_chest");
        player.Until(() => player.Sees("COLLECTED"), "The free chest");
        player.SeeRewards();

        // The base for all gem checks in this test: 30 for the chest, then 60 for the pack makes
        // 90, then 100 for the plan makes 190. The deals in between are free or cost gold.
        int gems = GemsNow;
        player.ScrollDown();
        player.Press("silver_chest");
        player.Until(() => player.Sees("You will find"), "What is in the chest");
        player.Press("Buy");
        player.Until(() => GemsNow == gems - 30, "The chest");
        player.SeeRewards();

        player.Press("Packs");
        player.Press("60 <sprite=gem>");
        player.Until(() => player.Sees("Ends in"), "The pack");
        // The same price again: the first press only opened the pack, and this one, inside it,
        // buys.
        player.Press("60 <sprite=gem>");
        player.Until(() => GemsNow == gems - 90, "The pack's content");
        player.SeeRewards();

        player.Press("Special deals");
        int gold = GoldNow;
        player.Press("FREE");
        player.Until(() => GoldNow == gold + 60, "The gift of the day");
        // The deals come from a schedule, so the test looks for one that costs gold and reads its
        // price, instead of relying on a certain product.
        var deal = Rozaru.Player.Get()!.ShopInventoryInfo!.ScheduledDeals.SelectMany(cycle => cycle.Products)
            .First(product => product.GameCurrencyPrice?.Items[0].CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdGold);
        (gold, int price) = (GoldNow, deal.GameCurrencyPrice.Items[0].Amount);
        player.Press($"{price} <sprite=gold>");
        player.Until(() => player.CanPress("Buy"), "The question");
        // Pressing the price only asks. Gold may go after Buy and not before, and this line tells
        // the two apart.
        Assert.Equal(gold, GoldNow);
        player.Press("Buy");
        player.Until(() => GoldNow == gold - price, "The deal");
        player.SeeRewards();

        player.Press("Monthly cards");
        player.Press("100 <sprite=gem>");
        player.Press("Buy");
        player.Until(() => GemsNow == gems - 190, "The plan");
        player.SeeRewards();
    }

    /// <summary>
    /// Each row gives a page, a price beyond a purse of 10 gold and 4 gems, and the hint that must
    /// appear. For gold the hint is a number, 250 - 10 = 240, and isSold says that the missing
    /// currency can be bought in the shop itself.
    /// </summary>
    [Theory]
    [InlineData("Special deals", "25 <sprite=gem>", "From quests, stars, gifts and the wheel.")]
    [InlineData("Monthly cards", "100 <sprite=gem>", "From quests, stars, gifts and the wheel.")]
    [InlineData("Special deals", "250 <sprite=gold>", "Still needed: 240", true)]
    public void A_grey_price_says_what_is_missing(string page, string price, string told, bool isSold = false)
    {
        using var player = Enter(gold: 10, gems: 4);
        player.Press(page);
        player.Press(price);
        player.Until(() => player.Sees(told), "What is missing");
        // The hint has to stand on the page itself, so the general refusal that other purchases
        // open must not be there.
        Assert.False(player.Sees("You can't afford that yet."), "Something lies over the page");
        // NotEqual of two booleans means exactly one of them is true: the sentence is shown for
        // the gem prices and is absent where gold can be bought.
        Assert.NotEqual(isSold, player.Sees("This can't be bought."));
        if (!isSold) return;
        player.Press("Get more");
        player.Press("gold_few");
        player.Until(() => player.Sees("+500"), "A bag of gold");
    }

    [Fact]
    public void A_hero_for_sale_is_shown_as_the_player_has_him()
    {
        using var player = Enter();
        // The clone keeps the level from before the press. The final check compares with it, and
        // the inventory's own hero may be changed by then.
        var own = Rozaru.Player.Get()!.Inventory.Heroes[0].Clone();
        // The card knows only the id. That Level up can be pressed, and raises the hero in the
        // inventory, shows that the page found the player's own hero and not a mere sample.
        new HeroCardSetup(own.Id).OpenInspectModalInExamineMode();
        player.Press("Level up");
        player.Until(() => Rozaru.Player.Get()!.Inventory.FindHero(own.Id)!.Level == own.Level + 1, "The next level");
    }

    [Fact]
    public void A_pack_shows_all_that_the_backend_lays_out()
    {
        using var player = Enter();
        // Uses many parts of the basic template at once: title, ribbon, second text, sticker, grid
        // and counter anchor. The texts are keys, and the checks below look for what they are
        // translated to, such as First steps for product:pack_first_steps.
        var styling = new ProductShopStyling
        {
            BasicTemplate = new()
            {
                Title = "product:pack_first_steps", RibbonColor = "#2F93E4", Description2 = new() { Text = "product:plan_lessons" },
                StickerInfo = new() { Image = new() { Address = "shop/pack_gift" }, Text = "product:season_pass" },
                GridLayout = new() { Dimensions = GridLayoutSetup.Types.Dimensions.FixedRows, FixedDimensionValue = 2 },
                ProductAnchors = { new ProductCounterAnchor { HeroCard = new() } },
            },
        };
        // Any panel of the open shop will do as parent; the banner only needs a place in the
        // running scene.
        var banner = ProductPackTemplateManager.InstantiateBanner(styling, player.Host.Scenes.FindAll<PlainShopPanel>().First().Transform)!;
        var content = new Chest.Types.ChestContents { FixedReward = new() { HeroCards = { new HeroCardStack { Id = CharacterTypeId.CorvanGenericPaladin,
            Count = 17 }, new HeroCardStack { Id = CharacterTypeId.Tulve, Count = 3 } } } };
        banner.SetContent(new ShopProductV2 { ProductId = "a pack", CanPurchase = true }, new ProductContent { ChestContent = content }, null);
        banner.MatchTemplate();

        // Labels that are switched off are left out, since a text in a hidden part of the template
        // would not be seen by the player.
        var seen = banner.Object.GetAllInChildren<Label>().Where(label => label.IsRunning).Select(label => label.Text).ToList();
        foreach (string text in new[] { "First steps", "Evening school", "Season pass" }) Assert.Contains(text, seen);
        Assert.Equal(3, seen.Count(text => text.Contains("17")));      // on the card, and beside it with a shadow
        var cards = banner.Object.GetAllInChildren<CardBasic>();
        // With two fixed rows, two cards come to lie one above the other. Equal heights would mean
        // that the grid from the styling was ignored.
        Assert.NotEqual(cards[0].Rect.AnchoredPosition.Y, cards[1].Rect.AnchoredPosition.Y);
    }

    [Fact]
    public void A_level_boost_for_nobody_shows_no_empty_card()
    {
        using var player = Enter();
        var banner = ProductPackTemplateManager.InstantiateBanner(new ProductShopStyling { LevelBoostPackTemplate = new() { Title = "product:pack_first_steps" } },
            player.Host.Scenes.FindAll<PlainShopPanel>().First().Transform)!;
        // The chest content is there but empty, so the template has no hero to fill its card with.
        banner.SetContent(new ShopProductV2 { ProductId = "a boost", CanPurchase = true }, new ProductContent { ChestContent = new() }, null);
        banner.MatchTemplate();
        // An image that is running, visible and white but has no sprite is drawn as a blank
        // rectangle, and that is what an unfilled card looks like.
        Assert.DoesNotContain(banner.Object.GetAllInChildren<Image>(),
            image => image is { IsRunning: true, Sprite: null, Alpha: > 0 } && image.Color == Engine.Color.White);
    }

    [Fact]
    public void Whoever_is_short_is_told_kindly_and_loses_nothing()
    {
        // Five gems against a chest for 30. The gold of 10 is set only to see that it is left
        // alone as well.
        using var player = Enter(gold: 10, gems: 5);
        player.ScrollDown();
        player.Press("silver_chest");
        player.Press("Buy");
        player.Until(() => player.Sees("You can't afford that yet."), "The refusal");
        // The chest's description has to be open still beneath the refusal, so that the player
        // returns to it and not to the shelves.
        Assert.True(player.Sees("You will find"));
        Assert.Equal((10, 5), (GoldNow, GemsNow));

        player.Press("Get more");
        player.Until(() => player.Sees("From quests, stars, gifts and the wheel."), "Where gems come from");
    }

    [Fact]
    public void A_battle_without_energy_takes_no_gems_before_somebody_agreed()
    {
        using var player = Enter(energy: 2);
        player.Press("Battle");
        player.EnterNextDungeon();
        player.Until(() => player.Sees("You still need") && player.Sees("Or wait"), "The question");
        // Gives a hasty purchase time to show itself. Without the wait the next check could pass
        // just before the gems go.
        player.Wait(1);
        Assert.Equal(Gems, GemsNow);
        Assert.True(player.IsInMenu);
        player.Press("Buy now");
        player.SkipStory(() => GemsNow < Gems);
        player.Until(() => Game.Client.ClientLevelScene.FindCurrentClientScene() is not null, "The battle");
        player.Wait(1);
        // Checked again a second after the battle has begun: exactly 3 gems are gone, so the
        // energy was paid for once and not a second time at the start.
        Assert.Equal(Gems - 3, GemsNow);
    }

    [Fact]
    public void A_pack_that_is_too_dear_says_so()
    {
        using var player = Enter(gems: 5);
        player.Press("Packs");
        player.Press("60 <sprite=gem>");
        player.Until(() => player.Sees("Ends in"), "The pack");
        // The pack opens even for somebody who cannot pay. Only this second press, on the price
        // inside, leads to the hint.
        player.Press("60 <sprite=gem>");
        player.Until(() => player.Sees("From quests, stars, gifts and the wheel."), "Where gems come from");
        Assert.Equal(5, GemsNow);
    }

    [Fact]
    public void Whoever_is_short_of_gold_is_led_to_where_it_is_sold()
    {
        using var player = Enter(gold: 10);
        // The product lies far down the page, and one scroll does not reach it.
        for (int i = 0; i < 3; i++) player.ScrollDown();
        player.Press("extra_lessons");
        player.Press("Get more");
        // The question has to be gone before the next press, which is meant for the shelf behind
        // it.
        player.Until(() => !player.Sees("Get more"), "The shelf");
        player.Press("gold_few");
        player.Until(() => player.Sees("+500"), "A bag of gold");
    }

    /// <summary>
    /// Each row gives what the store does, what the player is told, and how many gems have arrived
    /// by then: 80 when it succeeds or is verified, none when it fails or is late. The two late
    /// rows go on, and differ in whether the game is restarted before the payment is brought in.
    /// </summary>
    [Theory]
    [InlineData(StoreStandIn.Behaviour.Succeeds, "Your first purchase comes with a gift.", 80)]
    [InlineData(StoreStandIn.Behaviour.Verified, "Your first purchase comes with a gift.", 80)]
    [InlineData(StoreStandIn.Behaviour.Fails, "The store has not finished your payment.", 0)]
    [InlineData(StoreStandIn.Behaviour.Late, "The payment takes a while.", 0)]
    [InlineData(StoreStandIn.Behaviour.Late, "The payment takes a while.", 0, true)]
    public void Payments_end_as_the_store_says(StoreStandIn.Behaviour behaviour, string told, int gems, bool startsAnew = false)
    {
        Settings.SimulatedStore = behaviour.ToString();
        using var player = Enter(sellsForMoney: true);
        // Starts the purchase directly, without looking for the product on the shelves. It needs
        // the products that Enter lets the backend sell for money.
        ShopUtils.StartPurchaseLoop(Rozaru.Player.Get()!.ShopInventoryInfo.ProductsV2.First(product => product.ProductId == "gem_few"), null);
        player.Until(() => player.Sees(told), told);
        Assert.Equal(Gems + gems, GemsNow);
        if (behaviour != StoreStandIn.Behaviour.Late) return;

        // It is paid after all: the menu brings it, now or after the next start.
        if (startsAnew)
        {
            // The restart has to come when the payment has arrived but is not consumed yet.
            // Earlier, there would be nothing for the new start to pick up.
            player.Until(() => Rozaru.Orrish.Get()!.HasUnconsumedPurchases(), "The payment");
            // Handed to the shell to be run a little later, and not called at once from the test's
            // own code.
            Shell.Instance!.AddDelayedAction(() => Shell.RestartGame("test", true));
            player.Until(() => !player.IsInMenu, "A new start");
        }
        else player.Press("OK");
        player.Until(() => player.Sees("Your payment has come through."), "The late purchase");
        // Exactly 80 more: the late payment must be credited, and not twice, even across a
        // restart.
        Assert.Equal(Gems + 80, GemsNow);
    }

    [Fact]
    public void A_store_that_never_answers_blocks_nobody_once_it_does()
    {
        Settings.SimulatedStore = nameof(StoreStandIn.Behaviour.Hangs);
        using var player = Enter(sellsForMoney: true);
        ShopUtils.StartPurchaseLoop(Rozaru.Player.Get()!.ShopInventoryInfo.ProductsV2.First(product => product.ProductId == "gem_few"), null);
        player.Wait(3);
        // The purchase without an answer keeps the menu from being reached, as intended while a
        // payment is open.
        Assert.False(player.IsInMenu);
        // Changing the setting during the purchase makes the waiting store answer at last, with a
        // cancellation. ReachMenu then fails if anything still blocks the way.
        Settings.SimulatedStore = nameof(StoreStandIn.Behaviour.Cancels);
        player.ReachMenu();
        Assert.Equal(Gems, GemsNow);
    }
}
