/*
 * Decides which heroes and spells a level's loadout filter admits, and how many of each. The list
 * filters run the single-item checks over a whole list. Those checks look the item up in World and
 * give Passes a matching rule, which it applies to the excluding and including parts.
 */
using Proto;

namespace Game.Battle;

/// Who may enter a level.
public static partial class LevelLoadoutFilterExtension
{
    public static bool IsHeroValid(this LevelLoadoutFilter loadoutFilter, CharacterTypeId id)
    {
        // Id 0 is turned away before the lookup, since an id without a definition throws.
        if (id == 0) return false;
        var hero = World.GetHeroDef(id) ?? throw new ArgumentException($"{id} is no hero of the game's data.", nameof(id));
        // One criterion is enough to match: the id itself, the role, the rarity or the element.
        // With neither part set every hero passes; with just an including part, only matching
        // heroes do; with just an excluding part, all but the matching ones do.
        return Passes(loadoutFilter.HeroesExcluding, loadoutFilter.HeroesIncluding, filter =>
            filter.Heroes.Contains(id) || filter.Roles.Contains(hero.RoleType) || filter.Rarities.Contains(hero.Rarity)
                || filter.Elements.Contains(hero.ElementalType));
    }

    /// What is named as included is let in even when it is excluded too.
    private static bool Passes<T>(T? excluding, T? including, Func<T, bool> matches) where T : class =>
        (excluding is null ? including is null : !matches(excluding)) || including is not null && matches(including);

    /// <summary>
    /// FindAll makes a new list in the same order, so the caller's variable is replaced while other
    /// holders of the old list see no change.
    /// </summary>
    public static void FilterHeroes(this LevelLoadoutFilter loadoutFilter, ref List<CharacterTypeId> heroes) =>
        heroes = heroes.FindAll(loadoutFilter.IsHeroValid);

    /// <summary>
    /// Co-op has counts of its own, which are read instead of the usual ones and not added to them.
    /// </summary>
    public static int GetHeroesCount(this LevelLoadoutFilter loadoutFilter, bool isCoop) => isCoop ? loadoutFilter.CoopHeroesCount : loadoutFilter.HeroesCount;

    public static int GetSpellsCount(this LevelLoadoutFilter loadoutFilter, bool isCoop) => isCoop ? loadoutFilter.CoopSpellCount : loadoutFilter.SpellsCount;

    public static bool IsDefaultFilter(this LevelLoadoutFilter loadoutFilter) => loadoutFilter.Id == "default";

    public static void FilterSpells(this LevelLoadoutFilter levelLoadoutFilter, ref List<SpellTypeId> spells) =>
        spells = spells.FindAll(levelLoadoutFilter.IsSpellValid);

    public static bool IsSpellValid(this LevelLoadoutFilter loadoutFilter, SpellTypeId id)
    {
        if (id == 0) return false;
        var spell = World.GetSpellDef(id) ?? throw new ArgumentException($"{id} is no spell of the game's data.", nameof(id));
        // Spells match by id or rarity alone, under the same rules of inclusion as heroes.
        return Passes(loadoutFilter.SpellsExcluding, loadoutFilter.SpellsIncluding,
            filter => filter.Spells.Contains(id) || filter.Rarities.Contains(spell.Rarity));
    }
}
