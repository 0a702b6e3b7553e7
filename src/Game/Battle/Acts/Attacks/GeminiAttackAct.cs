using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// A joint attack of a pair.
public sealed partial class GeminiAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "GeminiAttack", ability, tagsToPassAlong)
{
}
