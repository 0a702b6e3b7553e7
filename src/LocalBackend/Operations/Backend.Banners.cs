using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.LiveOps;
using Proto.Player.Progress;

namespace LocalBackend;

/// Boards that hang on the page of events for a while, some with a shop of their own behind them.
public sealed partial class Backend
{
    private const int DaysBeforeWeekend = 5;

    /// Those that can be scheduled take turns, one each weekend.
    private IEnumerable<AdBanner> Banners()
    {
        var all = _world.World.AdBanners?.AdBanners_.ToLookup(banner => banner.IsSchedulable);
        if (all is null) yield break;
        foreach (var banner in all[false]) yield return banner;
        long week = WeekOf(Today);
        if (all[true].ElementAtOrDefault((int)(week % Math.Max(1, all[true].Count()))) is not { } next) yield break;
        next = next.Clone();
        next.TimeValidity = new TimeRange { From = new Timestamp { Seconds = StartOfDay(FirstDayOf(week) + DaysBeforeWeekend) }, To = new Timestamp { Seconds = StartOfDay(FirstDayOf(week + 1)) } };
        yield return next;
    }

    /// What their shops have for this player. Those of this week go along before they open, for a game that runs past midnight.
    private AdBannerProgresses DescribeBannerShops()
    {
        var shops = new AdBannerProgresses();
        foreach (var banner in Banners().Where(banner => banner.ActionType == AdBanner.Types.ActionType.Shop))
        {
            var (from, to) = (banner.TimeValidity?.From?.Seconds ?? 0, banner.TimeValidity?.To?.Seconds ?? 0);
            if (banner.IsSchedulable) from += Local.UtcOffset;      // it comes on a date
            if (to > 0 && Now >= to) continue;
            shops.Progress.Add(new AdBannerProgress
            {
                AdBannerId = banner.Id, OriginId = banner.OriginId, ProductsVersion = banner.ShopInfo.Version, TimeValidity = banner.TimeValidity,
                Products = { banner.ShopInfo.Products.Select(product => OfferOf(product, from, to, product.MaxProductStock)) },
            });
        }
        return shops;
    }

    private IEnumerable<ShopProductV2> ProductsOfOpenBannerShops() => DescribeBannerShops().Progress.Where(shop => !(shop.TimeValidity?.From?.Seconds > Now)).SelectMany(shop => shop.Products);
}
