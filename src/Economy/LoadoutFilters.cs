using Proto;
using Proto.Config;

namespace Economy;

/// Who and what may be in a team. What is named as included is let in even when it is excluded too.
public static class LoadoutFilters
{
    public static bool LetsIn(this LevelLoadoutFilter rules, Hero hero) => Passes(rules.HeroesExcluding, rules.HeroesIncluding, filter =>
        filter.Heroes.Contains(hero.Id) || filter.Roles.Contains(hero.RoleType) || filter.Rarities.Contains(hero.Rarity)
            || filter.Elements.Contains(hero.ElementalType));

    public static bool LetsIn(this LevelLoadoutFilter rules, Spell spell) => Passes(rules.SpellsExcluding, rules.SpellsIncluding, filter =>
        filter.Spells.Contains(spell.TypeId) || filter.Rarities.Contains(spell.Rarity));

    private static bool Passes<T>(T? excluding, T? including, Func<T, bool> matches) where T : class =>
        (excluding is null ? including is null : !matches(excluding)) || including is not null && matches(including);
}
