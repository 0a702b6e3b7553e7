using Game.Battle.Definitions;

namespace Game.Battle;

/// The passives that a character has, for good or for a room.
public abstract partial class CharacterGo
{
    public IReadOnlyList<(PassiveDef Def, int Level, BoostDef? Boost)> AssignedTempPassives => _assignedTempPassives;

    public void AssignPassives(List<Proto.Passive>? passives) => throw new NotImplementedException();
    public void AssignPassive(PassiveDef def, int passiveLevel, BoostDef? fromBoost) => throw new NotImplementedException();
    public void AssignTempPassive(PassiveDef def, int passiveLevel, BoostDef? fromBoost) => throw new NotImplementedException();
    public void RemoveTempPassives() => throw new NotImplementedException();
    public void RemovePassive(PassiveDef def) => throw new NotImplementedException();
}
