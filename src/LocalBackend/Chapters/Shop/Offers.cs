using System.Globalization;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.GameCurrency;
using Contents = Proto.ShopProductV2.PrizeOneofCase;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace LocalBackend;

/// One offer of a product, and what was bought of it.
internal sealed class Offers(Session session) : Chapter(session)
{
    public static long StartOf(string uniqueId) =>
        long.TryParse(uniqueId.AsSpan(uniqueId.LastIndexOf('@') + 1), CultureInfo.InvariantCulture, out long start) ? start : 0;

    /// Once known by the moment when a day began, which another time zone changes.
    public void KnowByDate()
    {
        foreach (var (key, count) in Local.Purchases.ToList())
        {
            long start = StartOf(key);
            string product = key[..Math.Max(0, key.LastIndexOf('@'))];
            if (start <= 0 || Records.Shop.PackOffers.Any(pack => pack.ProductId == product)) continue;
            Local.Purchases.Remove(key);
            Local.Purchases[NameOf(product, (start + Local.UtcOffset + Calendar.Day / 2) / Calendar.Day * Calendar.Day)] = count;
        }
        ShopData.DailyDealsRefreshedAt += Local.UtcOffset;
    }

    private static string NameOf(string product, long from) => string.Create(CultureInfo.InvariantCulture, $"{product}@{from}");

    /// One offer of a product: what was bought of it is kept under its name and start, which for a date is its midnight in UTC wherever the player is.
    public ShopProductV2 OfferOf(ShopProductV2 product, long from, long to, int stock)
    {
        string id = NameOf(product.ProductId, from);
        int left = stock - Local.Purchases.GetValueOrDefault(id);
        var offer = product.Clone();
        offer.UniqueId = ByteString.CopyFromUtf8(id);
        offer.MaxProductStock = stock;
        offer.ProductStock = stock == 0 ? 0 : left > 0 ? left : -1;      // -1 shows it as sold out
        offer.CanPurchase = product.CanPurchase && (stock == 0 || left > 0) && !(product.WhenOffered?.Seconds > Now);
        if (Records.AppConfiguration.AlternativePrices is { Length: > 0 } set && product.AlternativePrices.TryGetValue(set, out var price))
            SetPrice(offer, price);
        if (to > 0 && !(product.ValidUntil?.Seconds < to)) offer.ValidUntil = new Timestamp { Seconds = to };
        if (product.PrizeCase == Contents.PrizeGenerator && Local.DrawnProducts.FirstOrDefault(drawn => drawn.ProductId == product.ProductId) is { } drawn)
        {
            offer.Prize = drawn.Prize;
            if (offer.PriceCase == Price.None) offer.GameCurrencyPrice = drawn.GameCurrencyPrice;
        }
        return offer;
    }

    private static void SetPrice(ShopProductV2 offer, Proto.Price price)
    {
        switch (price.PriceCase)
        {
            case Proto.Price.PriceOneofCase.GoldPrice: offer.GameCurrencyPrice = Of(Economy.Currencies.Gold, price.GoldPrice); break;
            case Proto.Price.PriceOneofCase.GemPrice: offer.GameCurrencyPrice = Of(Economy.Currencies.Gems, price.GemPrice); break;
            case Proto.Price.PriceOneofCase.Free: offer.Free = price.Free; break;
            case Proto.Price.PriceOneofCase.CatalogTag: offer.CatalogTag = price.CatalogTag; break;
        }

        static GameCurrencyPrice Of(ulong currency, int amount) =>
            new() { Items = { new GameCurrencyPriceItem { CurrencyEnumId = currency, Amount = amount } } };
    }

    /// What costs money needs a store, and what would bring nothing is for nobody; the check names both. An offer may be older than the content.
    public bool IsForSale(ShopProductV2 offer) =>
        !Records.Shop.WithdrawnProducts.Contains(offer.ProductId) && offer.Prize?.HeroSkins.Any(clothes => Records.IsUnfinished(clothes.Id)) != true
        && (Session.SellsForMoney || !offer.DevelopersOnly && offer.PriceCase != Price.CatalogTag) && !(offer.ValidUntil?.Seconds <= Now)
        && Records.Brings(offer) && (offer.Prize is null || Records.KnowsAllIn(offer.Prize))
        && (offer.ChestContent?.FixedReward is not { } sure || Records.KnowsAllIn(sure));
}
