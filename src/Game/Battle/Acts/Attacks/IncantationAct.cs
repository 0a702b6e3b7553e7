using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Works its powers on everyone in an area.
public sealed partial class IncantationAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Incantation", ability, tagsToPassAlong)
{
}
