/*
 * Works out what a pack holds; for packs with procedural rules, that is made to fit the player.
 * Make follows the rules one by one and gives null as soon as one can't be met. Suits only asks
 * whether it succeeds, Fill writes the result into an offer and notes when its heroes were
 * offered, and HeldBy reads it back from there. Those times steer the choice in AddCards, so after
 * Fill the same pack may come out differently.
 */
using Economy;
using Proto;
using Proto.Config;
using static Proto.Chest.Types;
using Popularity = Proto.ProceduralChestContent.Types.Popularity;
using Wanted = Proto.ProceduralChestContent.Types.Hero;

namespace LocalBackend;

/// What packs hold. Some are put together for the player: cards of a hero by rules, or levels that were only lent.
internal sealed class PackContents(Session session, OtherPeople people) : Chapter(session)
{
    private static bool IsMade(ProductPackDescriptor pack) => pack.ProceduralContent.Count > 0;

    /// What is the same for all suits everybody.
    public bool Suits(ProductPackDescriptor pack) => !IsMade(pack) || Make(pack) is not null;

    /// Next time it is another hero's turn.
    public void Fill(ShopProductV2 offer, ProductPackDescriptor pack)
    {
        // An offer with fixed content, or one that can't be made now, is left as it is and no time
        // is noted.
        if (!IsMade(pack) || Make(pack) is not { } made) return;
        offer.ChestContent = made;
        foreach (var stack in made.FixedReward.HeroCards)
        {
            var offers = (ShopData.OfferEngineRecords ??= new()).ProceduralHeroOffers;
            if (offers.FirstOrDefault(known => known.HeroId == stack.Id) is not { } known)
                offers.Add(known = new ShopOfferEngineRecords.Types.ProceduralHeroOffer { HeroId = stack.Id });
            // Fits turns the hero away until the cool-down after this time is over, and AddCards
            // prefers heroes offered longer ago. That is why HeldBy relies on the stored content
            // and doesn't make it again.
            known.LastOfferedAt = Now;
        }
    }

    /// None if the offer is older than the rules for it.
    public ProductContent? HeldBy(ShopProductV2 offer, ProductPackDescriptor pack) =>
        !IsMade(pack) ? pack.Content ?? new() : offer.ChestContent is { } made ? new() { ChestContent = made } : null;

    /// None while a part of it suits nobody. The same all day long.
    private ChestContents? Make(ProductPackDescriptor pack)
    {
        var prize = new Prize();
        // One unmet rule spoils the whole pack, so nobody is offered half of it.
        foreach (var rule in pack.ProceduralContent)
            if (rule.Hero is { } wanted && !AddCards(prize, wanted) || rule.UnlockBoost is { } hero && !AddLentLevels(prize, hero.HeroId)
                || rule.UnlockSpellBoost is { } spell && !AddLentLevels(prize, spell.SpellId))
                return null;
        // Cloned before its reward is replaced, so the cards go into a copy and not into what
        // ContentsOf returned.
        var contents = Session.ContentsOf(pack.Content)?.Clone() ?? new();
        contents.FixedReward = Prizes.Together([contents.FixedReward, prize]);
        return contents;
    }

    /// <summary>
    /// A hero who was never offered gets 0, and so comes first in AddCards.
    /// </summary>
    private long LastOffered(CharacterTypeId hero) =>
        ShopData.OfferEngineRecords?.ProceduralHeroOffers.FirstOrDefault(offer => offer.HeroId == hero)?.LastOfferedAt ?? 0;

    private bool AddCards(Prize prize, Wanted rule)
    {
        // Leaves out heroes who already have cards in this prize, so two rules of one pack bring
        // two different heroes.
        var fitting = Session.UsualHeroes(rule.Rarity).Where(id => Fits(rule, Records.RecordOf(id)!) && !prize.HeroCards.Any(cards => cards.Id == id)).ToList();
        if (rule.PopularityFilter != Popularity.None)
        {
            var friends = Records.People.All.SelectMany(person => people.HeroesOf(person)).CountBy(static hero => hero).ToDictionary();
            // The sign turns the order around. If A appears 9 times among the people's heroes, B 4
            // times and C never, a size of 2 keeps A and B as the most popular, or C and B as the
            // least popular.
            int sign = rule.PopularityFilter == Popularity.MostPopular ? -1 : 1;
            fitting = [.. fitting.OrderBy(hero => sign * friends.GetValueOrDefault(hero)).Take(Math.Max(1, rule.PopularityFilterSize))];
        }
        if (fitting.Count == 0) return false;

        // The hero offered longest ago wins. The hash decides between equal times, as among heroes
        // never offered, and stays the same all day.
        var record = Records.RecordOf(fitting.MinBy(hero => (LastOffered(hero), Chance.HashOf((ulong)hero, (ulong)Calendar.Today))))!;
        if (rule.CardAmount > 0) prize.HeroCards.Add(new HeroCardStack { Id = record.Id, Count = rule.CardAmount });
        // A hero who isn't owned is priced as if at level 1.
        var price = rule.AddGoldNeededToLevelUp ? Records.Rules.HeroLevelPrice(Session.FindHero(record.Id)?.Level ?? 1, record.Rarity) : null;
        if (price?.Items.FirstOrDefault(static item => item.CurrencyEnumId == Currencies.Gold) is { Amount: > 0 and var gold })
            prize.AddCurrency(Currencies.Gold, gold);
        foreach (var (grade, count) in ((TokenType, int)[])[(TokenType.Essence, rule.AddEssenceNormal), (TokenType.PureEssence, rule.AddEssencePure),
            (TokenType.PrimalEssence, rule.AddEssencePrimal)])
            if (count > 0) prize.ElementalTokens.Add(new ElementalTokenStack { ElementalType = record.ElementalType, TokenType = grade, Count = count });
        return true;
    }

    private bool Fits(Wanted rule, Hero record)
    {
        var (hero, pause) = (Session.FindHero(record.Id), Records.Shop.ProceduralShopRules?.HeroCoolDown?.Seconds ?? 0);
        // For a hero who isn't owned no time has passed, so NewerThan can hold but OlderThan
        // can't. For one without a known unlock, the time runs from the creation of the account,
        // or from 0 if that is missing too.
        long since = hero is null ? Now : ShopData.HeroUnlockHistory.LastOrDefault(unlock => unlock.Id == record.Id)?.UnlockTimestamp
            ?? Account.TamperLog?.CreatedTime ?? 0;
        int level = hero?.Level ?? 0;
        // Limits of 0 are off. A hero who isn't owned has level 0, so a lowest level of 1 already
        // asks for ownership. With 40 cards required and 25 held, 15 are to go, which passes a
        // limit of 20. At the highest star rank, the number to go starts from int.MaxValue, so a
        // usual limit shuts the hero out.
        return (rule.CardAmount == 0 || Session.NeedsCards(record.Id)) && (rule.Roles.Count == 0 || rule.Roles.Contains(record.RoleType))
            && (rule.MaxCardsNeededToLevelUp == 0 || CardsToGo(record) <= rule.MaxCardsNeededToLevelUp)
            && (rule.NewerThan is not { } newest || Now - since < newest.Seconds) && (rule.OlderThan is not { } oldest || Now - since > oldest.Seconds)
            && level >= rule.HeroLevelMin && (rule.HeroLevelMax == 0 || level <= rule.HeroLevelMax) && Now - LastOffered(record.Id) >= pause;
    }

    /// Until the hero joins, or gets the next star.
    private int CardsToGo(Hero record) =>
        (Session.FindHero(record.Id) is not { } hero ? Records.Rules.CardsToUnlock(record.Rarity)
            : hero.StarRank < Upgrades.HighestStarRank && Records.Rules.EvolveCost(hero.StarRank + 1, record.Rarity) is { } cost ? cost.CardsRequired
            : int.MaxValue) - Session.CardsOf(record.Id);

    /// Levels that a hero has on loan can be kept.
    private bool AddLentLevels(Prize prize, CharacterTypeId id)
    {
        // A hero who is missing or already at the highest level can't use the levels, and the
        // false makes Make give up the pack.
        if (Session.FindHero(id) is not { } hero || hero.Level >= Records.MaxHeroLevel || Records.RecordOf(id) is not { } record) return false;
        // A boost that is still running decides the number; only without one is the session asked.
        int levels = Inventory.UnlockHeroBoosts.FirstOrDefault(boost => boost.HeroId == id && boost.ExpireAt > Now)?.LevelsBoosted
            ?? Session.LevelsLentTo(record);
        if (levels > 0) prize.HeroLevelBoosts.Add(new HeroLevelBoost { HeroId = id, LevelsToBoost = levels });
        return levels > 0;
    }

    private bool AddLentLevels(Prize prize, SpellTypeId id)
    {
        // The same steps as for heroes, except that the rules, not a fixed highest level, say when
        // a spell can't rise further.
        if (Session.FindSpell(id) is not { } spell || Records.Rules.IsHighestSpellLevel(spell.Level) || Records.RecordOf(id) is not { } record) return false;
        int levels = Inventory.UnlockSpellBoosts.FirstOrDefault(boost => boost.SpellId == id && boost.ExpireAt > Now)?.LevelsBoosted
            ?? Session.LevelsLentTo(record);
        if (levels > 0) prize.SpellLevelBoosts.Add(new SpellLevelBoost { SpellId = id, LevelsToBoost = levels });
        // With no levels on loan there is nothing to keep, so the rule counts as unmet.
        return levels > 0;
    }
}
