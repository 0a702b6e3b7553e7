using Game.Battle.Definitions;

namespace Game.Battle;

/// Further attacks, by the lower-case ids of their abilities.
public abstract partial class CharacterGo
{
    public void CreateGenericActsFromActions() => throw new NotImplementedException();
    public void AddGenericActions(AbilityDef[]? actions) => throw new NotImplementedException();
    public void RemoveGenericActions(AbilityDef[]? actions) => throw new NotImplementedException();
    public void InstallGenericAction(string? actionId) => throw new NotImplementedException();
    public IEnumerable<string> GetGenericActionList() => throw new NotImplementedException();
    public AbilityDef? GetGenericActionDef(string actionId) => throw new NotImplementedException();
}
