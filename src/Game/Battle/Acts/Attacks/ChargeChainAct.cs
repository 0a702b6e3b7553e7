using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Dashes from target to target, and back.
public sealed partial class ChargeChainAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "ChargeChain", ability, tagsToPassAlong)
{
}
