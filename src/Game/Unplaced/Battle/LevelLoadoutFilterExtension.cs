/*
 * Applies a level's loadout filter to heroes and spells and picks the solo or co-op slot counts.
 * The list methods run the single-id checks over each element.
 */
using Economy;
using Proto;

namespace Game.Battle;

/// Who may enter a level.
public static partial class LevelLoadoutFilterExtension
{
    /// <summary>
    /// Id 0 is rejected before the lookup, so it never throws, while any other id without a
    /// definition does.
    /// </summary>
    public static bool IsHeroValid(this LevelLoadoutFilter loadoutFilter, CharacterTypeId id) => id != 0
        && loadoutFilter.LetsIn(World.GetHeroDef(id) ?? throw new ArgumentException($"{id} is no hero of the game's data.", nameof(id)));

    /// <summary>
    /// FindAll builds a new list in the same order and the caller's variable is pointed at it;
    /// other references to the old list see no change.
    /// </summary>
    public static void FilterHeroes(this LevelLoadoutFilter loadoutFilter, ref List<CharacterTypeId> heroes) =>
        heroes = heroes.FindAll(loadoutFilter.IsHeroValid);

    public static int GetHeroesCount(this LevelLoadoutFilter loadoutFilter, bool isCoop) => isCoop ? loadoutFilter.CoopHeroesCount : loadoutFilter.HeroesCount;

    public static int GetSpellsCount(this LevelLoadoutFilter loadoutFilter, bool isCoop) => isCoop ? loadoutFilter.CoopSpellCount : loadoutFilter.SpellsCount;

    public static bool IsDefaultFilter(this LevelLoadoutFilter loadoutFilter) => loadoutFilter.Id == "default";

    public static void FilterSpells(this LevelLoadoutFilter levelLoadoutFilter, ref List<SpellTypeId> spells) =>
        spells = spells.FindAll(levelLoadoutFilter.IsSpellValid);

    public static bool IsSpellValid(this LevelLoadoutFilter loadoutFilter, SpellTypeId id) => id != 0
        && loadoutFilter.LetsIn(World.GetSpellDef(id) ?? throw new ArgumentException($"{id} is no spell of the game's data.", nameof(id)));
}
