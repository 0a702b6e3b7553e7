using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Rushes along a path and hits whoever is near it.
public sealed partial class ChargeAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Charge", ability, tagsToPassAlong)
{
}
