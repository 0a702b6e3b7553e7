using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Vanishes and strikes elsewhere.
public sealed partial class TeleportAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : AttackActBase(character, "Teleport", ability, tagsToPassAlong)
{
    public void HandleCharacterSetPosition() => throw new NotImplementedException();
}
