using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Strikes everyone in an area at once.
public sealed partial class CloseCombatAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Close Combat", ability, tagsToPassAlong)
{
}
