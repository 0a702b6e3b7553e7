using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Shoots.
public sealed partial class RangedCombatAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Ranged Combat", ability, tagsToPassAlong)
{
}
