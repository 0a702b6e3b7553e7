using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Becomes another variation of itself.
public sealed partial class TransformAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Transform", ability, tagsToPassAlong)
{
}
