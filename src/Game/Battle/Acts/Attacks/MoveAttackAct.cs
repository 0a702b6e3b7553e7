using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Runs at its target.
public sealed partial class MoveAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "MoveAttack", ability, tagsToPassAlong)
{
}
