using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Shop;
using Pool = Proto.ProductPlacementsV2.Types.Pool;

namespace LocalBackend;

/// Offers that come by themselves as the player logs in, by the shop's `placement_config`.
internal sealed class Promotions : Chapter
{
    /// Those that hold something: the check names others.
    public static readonly Pool[] KnownPools = [Pool.CurrentPackOffers, Pool.MonthlyCard];

    private const int FirstDayOfPromotions = 2;      // of the player, counted from 0; at most one comes a day

    private readonly Packs _packs;
    private readonly ShopWindow _window;

    public Promotions(Session session, Packs packs, ShopWindow window) : base(session) => (_packs, _window) = (packs, window);

    public ProductPlacementResult? Choose()
    {
        var (rules, history) = (Records.Shop.PlacementConfig, ShopData.PlacementHistory ??= new());
        if (rules?.TriggerLogin is not { } login || Calendar.DayOfPlayer < FirstDayOfPromotions || Calendar.DayOf(history.LoginLastTimestamp) == Calendar.Today
            || IsCooling(history.LoginLastTimestamp, login.PlacementCoolDown) || !Happens(login.Chance))
            return null;
        if (login.Selections.Where(selection => Happens(selection.Chance)).SelectMany(selection => ProductsIn(selection.Pool, rules)
            .Where(product => selection.Products.Count == 0 || selection.Products.Contains(product))).FirstOrDefault() is not { } product)
            return null;
        history.LoginLastTimestamp = history.ProductHistory[product] = Now;
        return new() { Placements = { new ProductPlacement { ProductId = product, PlacementAnalyticsId = "login" } } };
    }

    /// Always where nothing is said of it.
    private bool Happens(float chance) => chance == 0 || Chance.Happens(chance);

    /// Those that weren't shown lately; what was shown longest ago comes first.
    private IEnumerable<string> ProductsIn(Pool pool, ProductPlacementsV2 rules) => (pool switch
    {
        Pool.CurrentPackOffers => _packs.Current().Select(pack => pack.Product),
        Pool.MonthlyCard => _window.Plans().Select(plan => plan.Product).Where(plan => plan.ProductId == rules.MonthlyCardToShow),
        _ => [],
    }).Where(product => product.CanPurchase && !IsCooling(LastShown(product), pool == Pool.MonthlyCard ? rules.MonthlyCardCoolDown : rules.ProductCoolDown))
    .OrderBy(LastShown).Select(product => product.ProductId);

    private long LastShown(ShopProductV2 product) => ShopData.PlacementHistory.ProductHistory.GetValueOrDefault(product.ProductId);
    private bool IsCooling(long since, Duration? coolDown) => Now - since < (coolDown?.Seconds ?? 0);
}
