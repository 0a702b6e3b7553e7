using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Sends a fist that comes back.
public sealed partial class GoldenFistAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Golden Fist", ability, tagsToPassAlong)
{
}
