using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Holds on to its targets and drains them.
public sealed partial class TargetedBeamAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "TargetedBeam", ability, tagsToPassAlong)
{
}
