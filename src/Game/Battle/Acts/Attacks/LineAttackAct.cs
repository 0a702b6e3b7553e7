using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Throws out a line and pulls the target in.
public sealed partial class LineAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "LineAttackAct", ability, tagsToPassAlong)
{
}
