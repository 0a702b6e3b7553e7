using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// A beam that grows, burns and goes out.
public sealed partial class BeamAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Beam", ability, tagsToPassAlong)
{
}
