/*
 * Checks the currency bar, its counters and its place among dialogs, for a player with 120 gold, 3
 * of 5 energy and 7 hero experience. Tests of the bar give it layouts and read the elements back
 * through Shown. Tests of a single counter put a UIGameCurrency on a canvas of its own and read
 * its label. Inventory counters write their value in a host step, so those tests step the host
 * before they look.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using static Game.Ui.TopBarLayoutConfig;

[Collection("Player")]
public sealed class TopBarTests : IDisposable
{
    private readonly MadeUpPlayer _player = new(player =>
    {
        player.Has(MadeUpPlayer.Gold, 120);
        player.Has(MadeUpPlayer.Energy, 3, 5);
        player.Has(MadeUpPlayer.HeroXp, 7);
    });
    /// <summary>
    /// Field initializers run in the order written, so the player already exists when the bar is
    /// added.
    /// </summary>
    private readonly TopBarService _bar = new SceneObject("Top bar").Add<TopBarService>();

    public void Dispose() => _player.Dispose();

    private static LayoutEntry Counter(CurrencyEnum currency) => new() { CurrencyId = new CurrencyEnumRef { currentValue = currency } };
    private static LayoutEntry Space() => new() { EntryType = EEntryType.FlexibleSpace };
    private static TopBarLayoutConfig Layout(params LayoutEntry[] rows) => new() { LayoutConfig = [new Line { Rows = [.. rows] }] };

    /// <summary>
    /// Lists the active elements from left to right, a counter as the count it last showed and
    /// anything without a counter as a dash: gold before a space reads "120 -". Alpha plays no
    /// part, so a counter that has yet to fade in is listed too.
    /// </summary>
    private string Shown =>
        string.Join(' ', _bar.Object.GetAllInChildren<Row>().SelectMany(line => line.Transform.Children).Where(element => element.Object.IsActive)
        .Select(element => element.Object.Get<UIGameCurrency>()?.LastSeenEnergyCount.ToString() ?? "-"));

    [Fact]
    public void A_layout_shows_its_own_and_fades_in_what_is_new()
    {
        _bar.SetSceneLayoutConfig(true, Layout(Counter(MadeUpPlayer.Gold), Space(),
            Counter(1)));      // nobody says how that one looks
        Assert.Equal("120 -", Shown);

        // PushLayoutConfig writes the ticket, and PopLayoutConfig needs the same variable to take
        // that layout off again.
        int ticket = 0;
        _bar.PushLayoutConfig(true, Layout(Space(), Counter(MadeUpPlayer.Energy), Counter(MadeUpPlayer.Gold)), ref ticket);
        Assert.Equal("- 3 120", Shown);
        // No host step has passed, so energy, new in this layout, is still at alpha 0, while gold
        // was on the bar before and stays at 1.
        Assert.Equal((0f, 1f), (_bar.GetGameCurrencyUI(MadeUpPlayer.Energy)!.CanvasGroup.Alpha, _bar.GetGameCurrencyUI(MadeUpPlayer.Gold)!.CanvasGroup.Alpha));

        _bar.PopLayoutConfig(ref ticket);
        Assert.Equal("120 -", Shown);
    }

    /// Below the line a page has its title.
    [Fact]
    public void A_reward_that_the_layout_leaves_out_takes_the_place_of_a_counter_that_receives_nothing()
    {
        _bar.SetSceneLayoutConfig(true, Layout(Space(), Counter(MadeUpPlayer.Energy), Counter(MadeUpPlayer.Gold)));
        // Gold has a counter and is now receiving, which protects its place. Hero experience has
        // none in this layout, so it takes over the one for energy and shows 7 there.
        _bar.Receive(MadeUpPlayer.Gold);
        _bar.Receive(MadeUpPlayer.HeroXp);
        Assert.Equal("- 7 120", Shown);
        // Four seconds in all, long enough for the borrowed place to go back to energy.
        for (int i = 0; i < 40; i++) Host.Current.Step(0.1f);
        Assert.Equal("- 3 120", Shown);
    }

    /// <summary>
    /// Zero has its own format, and so has a count above the cap. A count equal to the cap uses the
    /// plain format, and so does 7 with cap 0, because that cap limits nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 5, "none")]
    [InlineData(7, 5, "7!")]
    [InlineData(5, 5, "5/5")]
    [InlineData(7, 0, "7/0")]      // there is no cap
    public void A_counter_writes_what_it_is_told(int count, int cap, string text)
    {
        var counter = Canvas.Create("Screen").Transform.AddRect("Counter").Object.Add<UIGameCurrency>();
        counter.Setup(MadeUpPlayer.Gold, new CurrencyConfig { AmountTextFromat = "{0}/{1}", ZeroAmountTextFromat = "none", AmountOverCapTextFromat = "{0}!" },
            UIGameCurrency.ValueSource.ManualControl);
        counter.SetManualValue(count, cap, false);
        Assert.Equal(text, counter.Object.GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void A_counter_stops_counting_up_to_what_has_been_spent()
    {
        var counter = Canvas.Create("Screen").Transform.AddRect("Counter").Object.Add<UIGameCurrency>();
        counter.Setup(MadeUpPlayer.Gold, new CurrencyConfig { AmountTextFromat = "{0}" }, UIGameCurrency.ValueSource.PlayerInventory);
        // Of the 120 gold 100 are held back and then let in, so after one short step the counter
        // is on its way up when the inventory drops to 30. It must end at 30 and not carry on to
        // the old amount.
        counter.HoldBack(100);
        counter.LetArrive();
        Host.Current.Step(0.1f);
        _player.Inventory.GetGameCurrency(MadeUpPlayer.Gold)!.Count = 30;
        counter.OnInventoryChanged();
        for (int i = 0; i < 10; i++) Host.Current.Step(0.1f);
        Assert.Equal("30", counter.Object.GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void A_counter_leaves_out_what_waits_in_a_chest()
    {
        Rozaru.LocalInventory.SetService(new LocalInventoryService(), Rozaru.Player);
        var counter = Canvas.Create("Screen").Transform.AddRect("Counter").Object.Add<UIGameCurrency>();
        counter.Setup(MadeUpPlayer.Gold, new CurrencyConfig { AmountTextFromat = "{0}" }, UIGameCurrency.ValueSource.PlayerInventory);
        // From here on the service holds 120 gold as what the player has been shown. The 50 added
        // afterwards stay out of the label until the clean action runs, although the counter is
        // told of the change.
        Rozaru.LocalInventory.Get()!.SetLocalInventory(_player.Inventory);
        _player.Inventory.GetGameCurrency(MadeUpPlayer.Gold)!.Count += 50;
        counter.OnInventoryChanged();
        Host.Current.Step(0.1f);
        Assert.Equal("120", counter.Object.GetInChildren<Label>()!.Text);

        // Started directly, without a sequencer. The test does not call OnInventoryChanged again,
        // so the action itself has to bring the counter to 120 + 50.
        new GameActionCleanLocalInventory().OnStart();
        Host.Current.Step(0.1f);
        Assert.Equal("170", counter.Object.GetInChildren<Label>()!.Text);
    }

    private sealed class Page : Modal;

    [Fact]
    public void Over_a_dialog_the_bar_stays_behind_whatever_opens_next()
    {
        // The factory is static, so one that is already set is kept.
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        var modals = new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases());
        modals.AddFadeoutCanvasToPool(2);      // older than the bar, as in the game
        // A second bar, apart from _bar, because it must be created after the pooled canvases for
        // the order of age to matter.
        var bar = new SceneObject("Top bar").Add<TopBarService>();
        Modal Open() => modals.SetupModal(SceneObject.Build("Page", null, made =>
        {
            made.Add<Canvas>();
            made.Add<Page>();
        }, isRect: true).Get<Page>()!, false);

        var page = Open();
        bar.SetOrderLayerOverModal(page);
        var next = Open();
        var (behind, shown, front) = (page.Canvas.Depth, bar.Object.GetInChildren<Canvas>()!.Depth, next.fadeOutCanvas!.Depth);
        // From back to front: the first page, the bar, then the fade-out of the second page, which
        // therefore covers the bar as well.
        Assert.True(behind.CompareTo(shown) < 0 && shown.CompareTo(front) < 0);
    }
}
