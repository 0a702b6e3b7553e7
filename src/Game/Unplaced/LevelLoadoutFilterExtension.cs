using Proto;

namespace Game.Battle;

public static partial class LevelLoadoutFilterExtension
{
    public static int GetHeroesCount(this LevelLoadoutFilter loadoutFilter, bool isCoop) => isCoop ? loadoutFilter.CoopHeroesCount : loadoutFilter.HeroesCount;

    public static int GetSpellsCount(this LevelLoadoutFilter loadoutFilter, bool isCoop) => isCoop ? loadoutFilter.CoopSpellCount : loadoutFilter.SpellsCount;

    public static bool IsDefaultFilter(this LevelLoadoutFilter loadoutFilter) => loadoutFilter.Id == "default";

    public static void FilterSpells(this LevelLoadoutFilter levelLoadoutFilter, ref List<SpellTypeId> spells) =>
        spells = spells.FindAll(levelLoadoutFilter.IsSpellValid);

    public static bool IsSpellValid(this LevelLoadoutFilter loadoutFilter, SpellTypeId id)
    {
        if (id == 0) return false;
        var spell = World.GetSpellDef(id) ?? throw new ArgumentException($"{id} is no spell of the game's data.", nameof(id));
        return Passes(loadoutFilter.SpellsExcluding, loadoutFilter.SpellsIncluding,
            filter => filter.Spells.Contains(id) || filter.Rarities.Contains(spell.Rarity));
    }
}
