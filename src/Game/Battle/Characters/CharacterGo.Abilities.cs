using Game.Battle.Definitions;

namespace Game.Battle;

/// Turns abilities into acts, and says whether they can be used now.
public abstract partial class CharacterGo
{
    public ActBase? CreateActFromAbility(AbilityDef ability, Combat.PowerTags tagsToPassAlong) => throw new NotImplementedException();
    public ActBase? CreateArrivalAct(Blackboard.ArrivalBehaviourType arrivalBehaviour) => throw new NotImplementedException();
    public ActParameters GetArrivalActParams() => throw new NotImplementedException();
    public void RebuildSpecialAbility() => throw new NotImplementedException();
    public bool AbilityIsBlocked(AbilityDef ability, bool isSpecial) => throw new NotImplementedException();
    public bool CanTriggerSpecialAbilityNow() => throw new NotImplementedException();
    public void AddPredictedAbilityEffectUsage(AbilityDef ability) => throw new NotImplementedException();
}
