using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Api.Game;
using Proto.LiveOps;
using Proto.Player.Progress;

namespace LocalBackend;

/// Boards that hang on the page of events for a while, some with a shop of their own behind them.
internal sealed class Banners : Chapter
{
    private const int DaysBeforeWeekend = 5;

    private readonly Offers _offers;

    public Banners(Session session, Offers offers) : base(session)
    {
        _offers = offers;
        On(Operations.AdBannerUpdate, _ => new() { AdBannerProgresses = Progress.AdBanners ?? new() });
    }

    /// Those that can be scheduled come with their themed week, or take turns at weekends.
    public IEnumerable<AdBanner> Current()
    {
        var all = Records.World.AdBanners?.AdBanners_ ?? [];
        foreach (var banner in all.Where(banner => !banner.IsSchedulable)) yield return banner;
        long week = Calendar.WeekOf(Calendar.Today);
        if (all.FirstOrDefault(banner => banner.Id == Records.ThemeOf(week)?.Banner) is { } themed)
            yield return Between(themed, Calendar.FirstDayOf(week), Calendar.FirstDayOf(week + 1));
        if (Records.World.DailyBonusCalendar?.Bonuses.FirstOrDefault(day => day.DayIndex == Calendar.DayOnClients)?.AdBanner is { } ofToday)
            yield return Between(ofToday, Calendar.Today, Calendar.Today + 1);
        var ofWeekends = all.Where(banner => banner.IsSchedulable && !Records.ThemedWeeks.Any(theme => theme.Banner == banner.Id)).ToList();
        if (ofWeekends.Count > 0)
            yield return Between(ofWeekends[(int)(week % ofWeekends.Count)], Calendar.FirstDayOf(week) + DaysBeforeWeekend, Calendar.FirstDayOf(week + 1));
    }

    private AdBanner Between(AdBanner banner, long firstDay, long nextDay) => new(banner)
    {
        IsSchedulable = true,
        TimeValidity = new() { From = new Timestamp { Seconds = Calendar.StartOfDay(firstDay) }, To = new Timestamp { Seconds = Calendar.StartOfDay(nextDay) } },
    };

    /// What their shops have for this player. Those of this week go along before they open, for a game that runs past midnight.
    public AdBannerProgresses DescribeShops()
    {
        var shops = new AdBannerProgresses();
        foreach (var banner in Current().Where(banner => banner is { ActionType: AdBanner.Types.ActionType.Shop, ShopInfo: not null }))
        {
            var (from, to) = (banner.TimeValidity?.From?.Seconds ?? 0, banner.TimeValidity?.To?.Seconds ?? 0);
            if (banner.IsSchedulable) from += Local.UtcOffset;      // it comes on a date
            if (to > 0 && Now >= to) continue;
            shops.Progress.Add(new AdBannerProgress
            {
                AdBannerId = banner.Id, OriginId = banner.OriginId, ProductsVersion = banner.ShopInfo.Version, TimeValidity = banner.TimeValidity,
                Products = { banner.ShopInfo.Products.Where(IsForSomebody).Select(product => _offers.OfferOf(product, from, to, product.MaxProductStock))
                    .Where(_offers.IsForSale) },
            });
        }
        return shops;
    }

    /// No clothes for heroes who aren't there yet.
    private bool IsForSomebody(ShopProductV2 product) =>
        product.Prize?.HeroSkins.All(clothes =>
            Records.World.HeroSkins?.HeroSkins_.Any(skin => skin.Id == clothes.Id && Session.FindHero(skin.HeroId) is not null) == true) != false;

    public IEnumerable<ShopProductV2> Products() =>
        DescribeShops().Progress.Where(shop => !(shop.TimeValidity?.From?.Seconds > Now)).SelectMany(shop => shop.Products);
}
