using Proto;
using Proto.Player;

namespace Game.Client;

/// Lets screens show heroes and spells that the player doesn't have.
public static class InspectModalTools
{
    public static Inventory.Types.Hero CreateHero(CharacterTypeId id, int level) => new() { Id = id, Level = level, StarRank = 1 };
    public static Inventory.Types.Spell CreateSpell(SpellTypeId id, int level) => new() { TypeId = id, Level = level };
}
