using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Goes, and takes others along.
public sealed partial class SuicideAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Suicide", ability, tagsToPassAlong)
{
}
