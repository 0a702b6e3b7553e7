using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Casts a spell.
public sealed partial class CastMagicAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Cast Magic", ability, tagsToPassAlong)
{
}
