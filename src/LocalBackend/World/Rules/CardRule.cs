/*
 * Finds heroes and spells whose first improvement can't be reached with the cards that the data
 * gives out. Those that a chest or daily offer brings by rarity, or that a shop product sells by
 * id, are passed over, as their supply has no fixed end. For the others, FindLost adds up the
 * stacks that name them, and FaultOf compares the sum with the cost.
 */
using Economy;
using Proto;
using Proto.Config;
using static Proto.Chest.Types;

namespace LocalBackend;

/// Heroes and spells can be improved: of their cards come as many as the first step asks for.
internal sealed class CardRule : WorldRule
{
    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        // Without the shared rules there is no evolve cost to compare with, so spells go unchecked
        // too.
        if (world.World.MetaGame?.Shared is not { } rules) return [];
        var chests = world.All<ChestContents>().Select(static chest => chest.Part).ToList();
        var offers = world.All<DailyOffer>().Select(static offer => offer.Part).ToList();
        // What is sold can be bought again and again.
        var sold = world.All<ShopProductV2>().Select(static product => product.Part.Prize).OfType<Prize>().ToList();
        // A lookup gives an empty sequence for an id without stacks, so the sum is 0 and needs no
        // test. Stacks of 10 and 15 for one hero count as 25.
        var heroes = world.All<HeroCardStack>().ToLookup(static cards => cards.Part.Id, static cards => cards.Part.Count);
        var spells = world.All<SpellCardStack>().ToLookup(static cards => cards.Part.TypeId, static cards => cards.Part.Count);
        return
        [
            .. from hero in world.World.Heroes?.Heroes_ ?? []
               where !chests.Exists(chest => IsIn(hero.Rarity, chest.CommonHeroes, chest.RareHeroes, chest.EpicHeroes))
                   && !offers.Exists(offer => offer.Hero?.Rarity == hero.Rarity) && !sold.Exists(prize => prize.HeroCards.Any(cards => cards.Id == hero.Id))
               let fault = FaultOf(heroes[hero.Id].Sum(), rules.EvolveCost(2, hero.Rarity)?.CardsRequired ?? 0, "star 2", hero.Rarity)
               where fault is not null
               select $"content/world/heroes.json: {hero.Id} {fault}",
            .. from spell in world.World.Spells?.Spells_ ?? []
               where !chests.Exists(chest => IsIn(spell.Rarity, chest.CommonSpells, chest.RareSpells, chest.EpicSpells))
                   && !offers.Exists(offer => offer.Spell?.Rarity == spell.Rarity)
                   && !sold.Exists(prize => prize.SpellCards.Any(cards => cards.TypeId == spell.TypeId))
               let fault = FaultOf(spells[spell.TypeId].Sum(), Upgrades.SpellCards(1), "level 2", spell.Rarity)
               where fault is not null
               select $"content/world/spells.json: {spell.TypeId} {fault}",
        ];
    }

    /// <summary>
    /// A rarity other than rare or epic is looked for in the common group. A missing group counts
    /// like one with MaxCards 0.
    /// </summary>
    private static bool IsIn(Rarity rarity, ContentGroup? common, ContentGroup? rare, ContentGroup? epic) =>
        (rarity switch { Rarity.Rare => rare, Rarity.Epic => epic, _ => common })?.MaxCards > 0;

    /// <summary>
    /// Null means that the cards suffice. A hero without an evolve cost is asked for 0 cards and so
    /// passes here.
    /// </summary>
    private static string? FaultOf(int named, int asked, string step, Rarity rarity) => named >= asked ? null
        : $"never gets to {step}, which asks for {asked} cards: all prizes together bring {named}, and no chest or offer has {rarity} ones.";
}
