using Game.Battle.Definitions;

namespace Game.Battle;

/// Bonuses from passives and boosts, and what they do to the pools.
public abstract partial class CharacterGo
{
    public void ApplyPassiveStatBonus(StatBonusDef passiveStatBonus, StatBonusComponent.StatBonusCondition appliesWhen, bool setCurrentHpToMax) => throw new NotImplementedException();
    public void RemovePassiveStatBonus(StatBonusDef passiveStatBonus, StatBonusComponent.StatBonusCondition appliesWhen) => throw new NotImplementedException();
    public void ApplyBoostStatBonus(StatBonusDef statBonus, bool showUiText, bool setCurrentHpToMax, bool setArmorToMax, bool keepHpFraction) => throw new NotImplementedException();
    public void RemoveBoostStatBonuses(bool setArmorToMax, bool keepHpFraction) => throw new NotImplementedException();
}
