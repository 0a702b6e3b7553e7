/*
 * Tells whether a pack is meant for this player, by two kinds of rule: a trigger, which can also
 * look at the last campaign level, and a condition, which looks at what the player owns and holds.
 * A part that isn't set counts as met, so an empty rule holds for everybody. Nothing is changed
 * here; each answer comes from the player's state at the moment of the call.
 */
using Economy;
using Proto;
using Proto.Player;
using Condition = Proto.ShopOfferEngine.Types.Condition;
using Trigger = Proto.ShopOfferEngine.Types.Trigger;

namespace LocalBackend;

/// Whom packs are meant for. All that is set must hold.
internal sealed class OfferConditions(Session session) : Chapter(session)
{
    /// <summary>
    /// A trigger that names the end of a campaign level fails as long as no last level is known.
    /// </summary>
    public bool Holds(Trigger? trigger) => trigger is null
        || Inventory.Player.Level >= (trigger.PlayerLevelReached?.Level ?? 0) && Owns(trigger.UnlockedHero) && Owns(trigger.UnlockedSpell)
            && IsBelow(trigger.CurrencyLessThan) && (trigger.OnCampaignLevelEnded is not { } level || Local.LastLevel is { } last && IsAbout(level, last));

    /// <summary>
    /// A range of levels also asks for ownership: a missing hero or spell gives null, which fails
    /// the comparison in IsWithin. An upper end of 0 is open, so 5 to 0 accepts 5 and above. The
    /// potential level is the highest one that the hero's star rank allows, not the one reached.
    /// </summary>
    public bool Holds(Condition condition) =>
        Inventory.Player.Level >= (condition.PlayerLevelAtLeast?.Level ?? 0) && Inventory.Player.Level <= (condition.PlayerLevelAtMost?.Level ?? int.MaxValue)
        && Owns(condition.OwnsHero) && (condition.DoesNotOwnHero == 0 || Session.FindHero(condition.DoesNotOwnHero) is null)
        && Owns(condition.OwnsSpell) && (condition.DoesNotOwnSpell == 0 || Session.FindSpell(condition.DoesNotOwnSpell) is null)
        && (condition.OwnsHeroAtLevel is not { } level || IsWithin(Session.FindHero(level.CharacterId)?.Level, level.LevelRangeMin, level.LevelRangeMax))
        && (condition.OwnsHeroAtPotentialLevel is not { } potential
            || IsWithin(Session.FindHero(potential.CharacterId) is { } hero ? Records.Rules.HighestHeroLevel(hero.StarRank) : null, potential.LevelRangeMin,
                potential.LevelRangeMax))
        && (condition.OwnsSpellAtLevel is not { } spell || IsWithin(Session.FindSpell(spell.SpellId)?.Level, spell.LevelRangeMin, spell.LevelRangeMax))
        && (condition.OwnsAtLeastElementalHeroes is not { } least || HeroesOf(least.ElementalType) >= least.Threshold)
        && (condition.OwnsAtMostElementalHeroes is not { } most || HeroesOf(most.ElementalType) <= most.Threshold)
        && (condition.OwnsHeroRarityAtLeast is not { } leastHeroes || HeroesOf(leastHeroes.Rarity) >= leastHeroes.Threshold)
        && (condition.OwnsHeroRarityAtMost is not { } mostHeroes || HeroesOf(mostHeroes.Rarity) <= mostHeroes.Threshold)
        && (condition.OwnsSpellRarityAtLeast is not { } leastSpells || SpellsOf(leastSpells.Rarity) >= leastSpells.Threshold)
        && (condition.OwnsSpellRarityAtMost is not { } mostSpells || SpellsOf(mostSpells.Rarity) <= mostSpells.Threshold)
        && IsBelow(condition.CurrencyLessThan) && (condition.CurrencyAtLeast is not { } held || Session.BalanceOf(held.CurrencyEnumId) >= held.Threshold);

    /// <summary>
    /// An empty level name or a difficulty of 0 matches anything. DidWin asks for a win, but when
    /// it's false a defeat isn't required. Unless ValidAfterFirstWin is set, a level that had been
    /// won before doesn't count.
    /// </summary>
    private static bool IsAbout(ShopOfferEngine.Types.CampaignLevel level, LevelEnd last) =>
        (level.LevelRef.Length == 0 || level.LevelRef == last.Level) && (!level.DidWin || last.IsWon)
            && (level.Difficulty == 0 || level.Difficulty == last.Difficulty) && (level.ValidAfterFirstWin || !last.WasWonBefore);

    /// <summary>
    /// An id of 0 means that the rule names no hero.
    /// </summary>
    private bool Owns(CharacterTypeId hero) => hero == 0 || Session.FindHero(hero) is not null;
    private bool Owns(SpellTypeId spell) => spell == 0 || Session.FindSpell(spell) is not null;
    /// <summary>
    /// The threshold itself isn't below: with a limit of 500, a balance of 500 fails here but
    /// satisfies CurrencyAtLeast.
    /// </summary>
    private bool IsBelow(ShopOfferEngine.Types.GameCurrencyResourceCounter? limit) =>
        limit is null || Session.BalanceOf(limit.CurrencyEnumId) < limit.Threshold;

    /// With both ends; no upper end has no limit.
    private static bool IsWithin(int? level, int from, int to) => level >= from && (to == 0 || level <= to);

    /// <summary>
    /// A hero without a record has no element to compare and isn't counted.
    /// </summary>
    private int HeroesOf(ElementalType element) => Inventory.Heroes.Count(hero => Records.RecordOf(hero.Id)?.ElementalType == element);
    /// <summary>
    /// Rarity.Invalid stands for any rarity and counts all heroes, even those without a record.
    /// </summary>
    private int HeroesOf(Rarity rarity) => Inventory.Heroes.Count(hero => rarity == Rarity.Invalid || Records.RecordOf(hero.Id)?.Rarity == rarity);
    private int SpellsOf(Rarity rarity) => Inventory.Spells.Count(spell => rarity == Rarity.Invalid || Records.RecordOf(spell.TypeId)?.Rarity == rarity);
}
