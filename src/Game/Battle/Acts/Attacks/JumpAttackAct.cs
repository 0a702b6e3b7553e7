using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Leaps at its target.
public sealed partial class JumpAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "JumpAttack", ability, tagsToPassAlong)
{
}
