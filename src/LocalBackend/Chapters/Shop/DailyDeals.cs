/*
 * Makes products that change with the day from the rules for daily offers. Draw fills up to five
 * places, and DrawFor makes one for a product that is named by the caller. Both take the offers
 * that fit the player's level and pass them to Make with a number hashed from the date and the
 * place or name; Make chooses a hero or spell and works out the price. Nothing is stored here, so
 * the same day and the same player's state give the same result, but a new level or hero can
 * change it before the day is over.
 */
using Proto;
using Proto.Config;

namespace LocalBackend;

/// The day's own offers, and products that bring what such an offer would.
internal sealed class DailyDeals(Session session) : Chapter(session)
{
    private DailyOffers Rules => Records.World.DailyOffers ?? new();

    /// <summary>
    /// Both ends count. A highest level of 0 isn't read as "no limit" here, unlike in the rules for
    /// videos.
    /// </summary>
    private List<DailyOffer> Fitting() =>
        [.. Rules.Offers.Where(offer => Inventory.Player.Level >= offer.MinPlayerLevel && Inventory.Player.Level <= offer.MaxPlayerLevel)];

    public IEnumerable<ShopProductV2> Draw()
    {
        const int offers = 5;      // with the free chest, two shelves
        var fitting = Fitting();
        for (ulong i = 0; i < offers && fitting.Count > 0; i++)
        {
            ulong luck = Chance.HashOf((ulong)Calendar.Today, i);
            // With five offers or fewer, the list shrinks in step with the places left, so they
            // are taken in their recorded order. With six or more, the number picks one for each
            // place.
            var offer = fitting.Count <= offers - (int)i ? fitting[0] : fitting[(int)(luck % (ulong)fitting.Count)];
            // Removed before it is made, so an offer that comes to nothing still uses up its
            // place. The day then has fewer products, and the numbers in their ids have a gap.
            fitting.Remove(offer);
            if (Make(offer, luck) is not { } product) continue;
            (product.ProductId, product.AnalyticsId, product.RefreshesDaily, product.MaxProductStock) = ($"daily_offer_{i}", "daily_offer", true, 1);
            yield return product;
        }
    }

    /// What a product that leaves it to the day brings, and what that costs.
    public ShopProductV2? DrawFor(string product)
    {
        // Folds the name into a number that is the same in each run, which string.GetHashCode
        // doesn't promise: "ab" gives 97, then 97 * 31 + 98 = 3105.
        ulong luck = Chance.HashOf((ulong)Calendar.Today, product.Aggregate(0ul, static (hash, letter) => hash * 31 + letter));
        // Makes all offers before drawing, so one that comes to nothing can't be drawn.
        var all = Fitting().Select(offer => Make(offer, luck)).OfType<ShopProductV2>().ToList();
        return all.Count == 0 ? null : new(all[(int)(luck % (ulong)all.Count)]) { ProductId = product };
    }

    /// None where nobody is left for it.
    private ShopProductV2? Make(DailyOffer offer, ulong luck)
    {
        var all = Rules;
        var prize = new Prize();
        float price;
        if (offer.Hero is { } hero)
        {
            // Heroes the player doesn't own take part with rank 0, so they are the first that a
            // filter for the lowest ranks keeps.
            var pool = (Records.World.Heroes?.Heroes_ ?? []).Where(record => record.Rarity == hero.Rarity && !record.WorkInProgress
                    && IsIn(hero.Pool, Session.FindHero(record.Id) is not null,
                        Session.CardsOf(record.Id) > 0 || Inventory.HeroesNotOwned.Contains(record.Id), prize => prize.HeroUnlocks.Contains(record.Id)))
                .Select(record => (record.Id, Rank: Session.FindHero(record.Id)?.StarRank ?? 0)).ToList();
            if (Ranked(pool, hero.PoolFilter) is not { Count: > 0 } ranked) return null;
            // The remainder of the same number may already have picked the offer; dividing first
            // gives the hero a pick of its own. For 100, ten offers give place 0, and ten heroes
            // give 14 % 10 = 4.
            prize.HeroCards.Add(new HeroCardStack { Id = ranked[(int)(luck / 7 % (ulong)ranked.Count)].Id, Count = (int)hero.Count });
            price = hero.Count * PriceOf(hero.Rarity, all.HeroPrices);
        }
        else if (offer.Spell is { } spell)
        {
            var pool = (Records.World.Spells?.Spells_ ?? []).Where(record => record.Rarity == spell.Rarity && !record.WorkInProgress
                    && IsIn(spell.Pool, Session.FindSpell(record.TypeId) is not null, Inventory.SpellIdsNotOwned.Contains(record.TypeId),
                        prize => prize.SpellIdUnlocks.Contains(record.TypeId)))
                .Select(record => (Id: record.TypeId, Rank: Session.FindSpell(record.TypeId)?.Level ?? 0)).ToList();
            if (Ranked(pool, spell.PoolFilter) is not { Count: > 0 } ranked) return null;
            prize.SpellCards.Add(new SpellCardStack { TypeId = ranked[(int)(luck / 7 % (ulong)ranked.Count)].Id, Count = (int)spell.Count });
            price = spell.Count * PriceOf(spell.Rarity, all.SpellPrices);
        }
        else return null;

        // The order matters: price for all cards, modifier, conversion to gems, then rounding, so
        // the rounding bands apply to the final currency. Ten cards at 20 gold with a modifier of
        // 0.5 cost 100 gold, or 10 gems at a conversion of 0.1.
        price *= offer.Price switch { DailyOffer.Types.Price.Discounted => all.PriceModifiers.Discounted,
            DailyOffer.Types.Price.Expensive => all.PriceModifiers.Expensive, _ => all.PriceModifiers.Regular };
        bool isGems = offer.Currency == DailyOffer.Types.Currency.Gems;
        if (isGems) price *= all.GoldToGemsConversion;
        return new ShopProductV2
        {
            Prize = prize,
            GameCurrencyPrice = new() { Items = { new Proto.GameCurrency.GameCurrencyPriceItem { CurrencyEnumId = isGems
                ? Economy.Currencies.Gems : Economy.Currencies.Gold, Amount = Rounded(price, all.PriceRounding) } } },
        };

        // The parts of a pool are alternatives, and one is enough. No pool lets everything in, but
        // a pool with nothing set lets nothing in.
        bool IsIn(DailyOffer.Types.Pool? pool, bool isOwned, bool isUnlocked, Func<Prize, bool> unlocks) =>
            pool is null || pool.Owned && isOwned || pool.Unlocked && isUnlocked && !isOwned || pool.UnlocksAtNextLevel && Session.ComesWithin(1, unlocks);
        static float PriceOf(Rarity rarity, DailyOffers.Types.Prices? prices) =>
            rarity switch { Rarity.Rare => prices?.Rare ?? 0, Rarity.Epic => prices?.Epic ?? 0, _ => prices?.Common ?? 0 };
    }

    private static List<(T Id, int Rank)> Ranked<T>(List<(T Id, int Rank)> pool, DailyOffer.Types.Filter filter)
    {
        int ranks = filter switch
        {
            DailyOffer.Types.Filter.HighestRank or DailyOffer.Types.Filter.LowestRank => 1,
            DailyOffer.Types.Filter.Highest3Ranks or DailyOffer.Types.Filter.Lowest3Ranks => 3,
            DailyOffer.Types.Filter.Highest5Ranks or DailyOffer.Types.Filter.Lowest5Ranks => 5, _ => int.MaxValue,
        };
        bool isLowest = filter is DailyOffer.Types.Filter.LowestRank or DailyOffer.Types.Filter.Lowest3Ranks or DailyOffer.Types.Filter.Lowest5Ranks;
        // Counts different ranks, not items: of the ranks 6, 6, 5, 4 and 2, the highest three keep
        // four items, both sixes among them.
        var kept = pool.Select(item => item.Rank).Distinct().OrderBy(rank => isLowest ? rank : -rank).Take(ranks).ToHashSet();
        return pool.FindAll(item => kept.Contains(item.Rank));
    }

    private static int Rounded(float price, IEnumerable<DailyOffers.Types.PriceRounding> bands)
    {
        // The first band that contains the price decides; its upper end is excluded. With a
        // nearest multiple of 10 and an addition of -1, 47 becomes 50 and then 49. MathF.Round
        // takes halves to the even side, so 45 goes to 40 before the addition.
        if (bands.FirstOrDefault(band => price >= band.Low && price < band.High) is { } band)
            price = band.RoundingCase switch
            {
                DailyOffers.Types.PriceRounding.RoundingOneofCase.NearestMultiple => MathF.Round(price / band.NearestMultiple) * band.NearestMultiple,
                DailyOffers.Types.PriceRounding.RoundingOneofCase.UpToMultiple => MathF.Ceiling(price / band.UpToMultiple) * band.UpToMultiple,
                DailyOffers.Types.PriceRounding.RoundingOneofCase.DownToMultiple => MathF.Floor(price / band.DownToMultiple) * band.DownToMultiple,
                _ => price,
            } + band.Add;
        // Fractions go up, and nothing costs less than 1, even where a price is missing from the
        // rules.
        return Math.Max(1, (int)MathF.Ceiling(price));
    }
}
