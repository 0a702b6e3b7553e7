using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.LiveOps;
using Proto.Player.Progress;

namespace LocalBackend;

/// Boards that hang on the page of events for a while, some with a shop of their own behind them.
public sealed partial class Backend
{
    private const int DaysBeforeWeekend = 5;

    /// Those that can be scheduled come with their themed week, or take turns at weekends.
    private IEnumerable<AdBanner> Banners()
    {
        var all = _world.World.AdBanners?.AdBanners_ ?? [];
        foreach (var banner in all.Where(banner => !banner.IsSchedulable)) yield return banner;
        long week = WeekOf(Today);
        if (all.FirstOrDefault(banner => banner.Id == ThemeOf(week)?.Banner) is { } themed) yield return InWeek(themed, week, 0);
        var ofWeekends = all.Where(banner => banner.IsSchedulable && !_world.ThemedWeeks.Any(theme => theme.Banner == banner.Id)).ToList();
        if (ofWeekends.Count > 0) yield return InWeek(ofWeekends[(int)(week % ofWeekends.Count)], week, DaysBeforeWeekend);
    }

    private AdBanner InWeek(AdBanner banner, long week, int firstDay)
    {
        banner = banner.Clone();
        banner.TimeValidity = new TimeRange { From = new Timestamp { Seconds = StartOfDay(FirstDayOf(week) + firstDay) }, To = new Timestamp { Seconds = StartOfDay(FirstDayOf(week + 1)) } };
        return banner;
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
                Products = { banner.ShopInfo.Products.Where(IsForSomebody).Select(product => OfferOf(product, from, to, product.MaxProductStock)) },
            });
        }
        return shops;
    }

    /// No clothes for heroes who aren't there yet.
    private bool IsForSomebody(ShopProductV2 product) =>
        product.Prize?.HeroSkins.All(clothes => _world.World.HeroSkins?.HeroSkins_.Any(skin => skin.Id == clothes.Id && FindHero(skin.HeroId) is not null) == true) != false;

    private IEnumerable<ShopProductV2> ProductsOfOpenBannerShops() => DescribeBannerShops().Progress.Where(shop => !(shop.TimeValidity?.From?.Seconds > Now)).SelectMany(shop => shop.Products);
}
