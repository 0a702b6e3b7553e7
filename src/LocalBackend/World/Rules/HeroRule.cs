/*
 * Compares what heroes promise with the rules that pay for it. FindFaults looks for gaps in the
 * prices of levels, stars and passives, and for heroes with too many or repeated passives.
 * FindLost looks for heroes without a backstory.
 */
using Economy;
using Proto.Config;

namespace LocalBackend;

/// Heroes can learn all that their pages promise.
internal sealed class HeroRule : WorldRule
{
    private const string Rules = "content/world/metagamerules.json";

    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        // Without the shared rules nothing below is checked, not even for repeated passives.
        if (world.World.MetaGame?.Shared is not { } rules) yield break;
        // Prices depend on rarity, so each gap is reported once for a rarity and not for each of
        // its heroes.
        foreach (var rarity in world.All<Hero>().Select(static hero => hero.Part.Rarity).Distinct())
        {
            // The price is asked for by the level that is left: with a cap of 3, levels 1 and 2
            // are tested, and the message names 2 and 3. Without caps the comparison is false and
            // the loop doesn't run.
            for (int level = 1; level < rules.LevelCaps?.MaxHeroLevel; level++)
                if (rules.HeroLevelPrice(level, rarity) is null)
                    yield return $"{Rules}: hero_level_up_per_level has no price for level {level + 1} of {rarity} heroes.";
            // Here the cost is asked for by the star to be reached, so the highest rank is
            // included.
            for (int stars = 2; stars <= Upgrades.HighestStarRank; stars++)
                if (rules.EvolveCost(stars, rarity) is null) yield return $"{Rules}: hero_evolve has no cost for star {stars} of {rarity} heroes.";
        }
        foreach (var hero in world.World.Heroes?.Heroes_ ?? [])
            if (hero.Passives.Count > rules.PassiveRules?.PassivesPerHero)
                yield return $"content/world/heroes.json: {hero.Id} has {hero.Passives.Count} passives; pages show the {rules.PassiveRules.PassivesPerHero} of passives_per_hero.";
        foreach (var hero in world.World.Heroes?.Heroes_ ?? [])
            foreach (var twice in hero.Passives.GroupBy(static passive => passive).Where(static same => same.Count() > 1))
                yield return $"content/world/heroes.json: {hero.Id} has the passive {twice.Key} more than once: nobody can learn it again.";
        // Slots count from 0, while the message counts from 1. One missing cost between level 1
        // and MaxLevel is enough, and a slot is reported once however many are missing.
        for (int slot = 0; slot < rules.PassiveRules?.PassivesPerHero; slot++)
            if (rules.PassiveHeroLevel(slot) == Upgrades.NotAvailable
                || Enumerable.Range(1, rules.PassiveRules.MaxLevel).Any(level => rules.PassiveCost(level, slot).Essence == Upgrades.NotAvailable))
                yield return $"{Rules}: passive_rules: nobody can learn passive {slot + 1} to level {rules.PassiveRules.MaxLevel}; it lacks a hero level or a cost.";
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        var told = (world.World.HeroBackstories?.HeroBackstories_ ?? []).Select(static story => story.Hero).ToHashSet();
        foreach (var hero in world.World.Heroes?.Heroes_ ?? [])
            if (!told.Contains(hero.Id)) yield return $"content/world/heroes.json: {hero.Id} has no entry in hero_backstories.json: \"Story\" would open nothing.";
    }
}
