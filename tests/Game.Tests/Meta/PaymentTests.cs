/*
 * Drives the purchase button and the video ad button through real clicks, on objects instantiated
 * from small templates held in a ContentFolder. Every test gets a player with 120 gold on that
 * folder's host. For ads, a Publisher stands in for the ad service: the test decides which
 * placements are ready, whether a video is refused and when it ends. Time moves only through Step,
 * so a change in readiness needs steps before the button shows it.
 */
using Engine;
using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Ad;
using Placement = Proto.Ad.AdPlacementStatus.Types.Placement;

[Collection("Player")]
public sealed class PaymentTests : IDisposable
{
    /// <summary>
    /// Indentation gives the hierarchy, and the values are paths from the object itself: "." is
    /// that object and Text its child. Renaming a child means changing the paths as well.
    /// </summary>
    private const string Template = """
        /Pay
            UIGenericButton
            CurrencyPaymentButton Button = ., ButtonText = Text, CostText = Text
            /Text
                LocalizedTextLabel
        """;

    private const string Video = """
        /Video
            Client.AdButton Button = Button, Text = Button/Text
            /Button
                UIGenericButton
                /Text
                    LocalizedTextLabel
        """;

    private readonly ContentFolder _content = new(("Pay.template", Template), ("Video.template", Video));
    private readonly MadeUpPlayer _player;

    public PaymentTests() => _player = new MadeUpPlayer(player => player.Has(MadeUpPlayer.Gold, 120), _content.Host);

    /// <summary>
    /// The player runs on the folder's host, so it goes first.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        _content.Dispose();
    }

    private static T Make<T>(string template) where T : class =>
        Engine.Assets.LoadNow<Template>(template).Result!.Instantiate(Canvas.Create("Screen").Transform).Get<T>()!;

    private static Prize Gold(int count) => new() { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = MadeUpPlayer.Gold, Count = count } } };

    /// <summary>
    /// Both prizes are added up before the comparison with 120 gold: 100 + 50 = 150 is too much,
    /// though either alone would do. A cost of nothing can always be paid.
    /// </summary>
    [Theory]
    [InlineData(100, 0, true)]
    [InlineData(100, 50, false)]      // each alone, but not together
    [InlineData(130, 0, false)]
    [InlineData(0, 0, true)]
    public void Only_who_can_pay_everything_buys(int cost, int resources, bool buys)
    {
        int bought = 0;
        var pay = Make<CurrencyPaymentButton>("Pay");
        pay.OnPurchase = _ => bought++;
        pay.Setup(Gold(cost), resources > 0 ? Gold(resources) : null, false);
        pay.Button.OnClick.Invoke();
        Assert.Equal(buys ? 1 : 0, bought);

        // The validator vetoes a purchase after the price is settled. The free row shows it best,
        // since gold can't be what stops its second click.
        pay.OnValidateBeforePurchase = () => false;
        pay.Button.OnClick.Invoke();
        Assert.Equal(buys ? 1 : 0, bought);
    }

    /// A publisher with videos to show.
    private sealed class Publisher : OrrishIntegration, IOrrishBase
    {
        public readonly HashSet<string> ReadyAds = [];
        public Action<AdRewardRequest?>? Shown;
        public bool Refuses;

        bool IOrrishBase.IsAdReady(string placement) => ReadyAds.Contains(placement);

        /// <summary>
        /// The callback is kept so that the test can end the video whenever it likes. Returning
        /// false tells the caller that no video started.
        /// </summary>
        bool IOrrishBase.ShowRewardAd(string placement, Action<AdRewardRequest?> cb)
        {
            Shown = cb;
            return !Refuses;
        }
    }

    /// <summary>
    /// The publisher and the placements must be in place before Setup. Placement 1 has stock but
    /// isn't ready, 2 is ready, and 3 is missing from the status, so 2 is the one offered at first.
    /// </summary>
    private (UIGenericButton Button, Publisher Publisher) OfferVideos(Action<PlacementId> watched)
    {
        var publisher = new Publisher { ReadyAds = { "second" } };
        Rozaru.Orrish.SetService(publisher, Rozaru.Time);
        var status = new AdPlacementStatus();
        status.AvailablePlacements.Add(new Placement { Id = (PlacementId)1, OrrishPlacementName = "first", Stock = 1 });
        status.AvailablePlacements.Add(new Placement { Id = (PlacementId)2, OrrishPlacementName = "second", Stock = 2 });
        _player.Player.SetAvailableAdPlacements(status, true);
        var ad = Make<Game.Client.AdButton>("Video");
        Assert.True(ad.Setup([(PlacementId)1, (PlacementId)2, (PlacementId)3], (placement, _) => watched(placement)));
        var button = ad.Object.GetInChildren<UIGenericButton>(inactiveToo: true)!;
        Step(0.1f);
        return (button, publisher);
    }

    private void Step(float seconds)
    {
        // Time passes in ticks of 0.1 s instead of one long one, so updates run repeatedly as they
        // would in play.
        for (float time = 0; time < seconds; time += 0.1f) _content.Host.Step(0.1f);
    }

    [Fact]
    public void The_first_video_that_is_ready_is_offered()
    {
        var watched = new List<PlacementId>();
        var (button, publisher) = OfferVideos(watched.Add);
        Assert.True(button.Object.IsActive);
        button.OnClick.Invoke();
        Assert.Equal(0u, _player.Player.GetAdPlacementStock((PlacementId)2));      // all rest while one runs
        // Ending the video, even with a null request, counts as watched: the stock of 2 drops to 1
        // and is readable again.
        publisher.Shown!(null);
        Assert.Equal(1u, _player.Player.GetAdPlacementStock((PlacementId)2));

        // Placement 1 stands earlier in the list given to Setup, so once ready it is preferred
        // over 2, which still has stock.
        publisher.ReadyAds.Add("first");
        Step(1.2f);
        button.OnClick.Invoke();
        publisher.Shown!(null);
        Assert.Equal([(PlacementId)2, (PlacementId)1], watched);

        publisher.ReadyAds.Clear();
        Step(1.2f);
        Assert.False(button.Object.IsActive);
    }

    [Fact]
    public void A_refused_video_leaves_the_others_on_offer()
    {
        var (button, publisher) = OfferVideos(_ => { });
        publisher.Refuses = true;
        button.OnClick.Invoke();
        // No step lies between click and check, so the button hides at once. The stock still reads
        // 2: a refusal uses nothing up and doesn't leave the placements resting at 0.
        Assert.Equal((false, 2u), (button.Object.IsActive, _player.Player.GetAdPlacementStock((PlacementId)2)));
    }
}
