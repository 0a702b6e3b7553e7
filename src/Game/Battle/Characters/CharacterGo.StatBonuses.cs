/*
 * Adds and removes stat bonuses, then brings health, armor and the area bonuses in line with them.
 * The component changes first and ResizePools follows, because capacities are worked out from the
 * bonuses in force. Boosts carry a tag of their own, so they can be taken away together.
 * StatBonusComponent exists on the server only, so these methods belong there.
 */
using static Game.Battle.StatBonusComponent;

namespace Game.Battle;

/// Bonuses from passives and boosts, and what they do to the pools.
public abstract partial class CharacterGo
{
    public void ApplyPassiveStatBonus(StatBonusDef passiveStatBonus, StatBonusCondition appliesWhen, bool setCurrentHpToMax)
    {
        StatBonusComponent.ApplyStatBonus(passiveStatBonus, ConditionsFor(appliesWhen), StatBonusTags.None, false, 1);
        if (setCurrentHpToMax) BeginWithBonuses();
        else
        {
            ResizePools();
            UpdateAreaBonuses();
        }
    }

    /// Healthy, with all that the bonuses add.
    public void BeginWithBonuses()
    {
        ResizePools();
        _health.SetToCapacity();
        _armor.SetToCapacity();
        UpdateAreaBonuses();
    }

    public void RemovePassiveStatBonus(StatBonusDef passiveStatBonus, StatBonusCondition appliesWhen)
    {
        StatBonusComponent.RemoveStatBonus(passiveStatBonus, ConditionsFor(appliesWhen), StatBonusTags.None, 1);
        ResizePools();
        UpdateAreaBonuses();
    }

    public void ApplyBoostStatBonus(StatBonusDef statBonus, bool showUiText, bool setCurrentHpToMax, bool setArmorToMax, bool keepHpFraction)
    {
        // Has to be read before the capacity changes. At 50 of 100, a boost to 150 with
        // keepHpFraction leaves 75.
        float fraction = HealthNormalised;
        StatBonusComponent.ApplyStatBonus(statBonus, StatBonusComponent.NoConditions, StatBonusTags.Boosts, showUiText, 1);
        ResizePools();
        // Filling up wins if both flags are set.
        if (setCurrentHpToMax) _health.SetToCapacity();
        else if (keepHpFraction) _health.SetFraction(fraction);
        if (setArmorToMax) _armor.SetToCapacity();
    }

    public void RemoveBoostStatBonuses(bool setArmorToMax, bool keepHpFraction)
    {
        float fraction = HealthNormalised;
        StatBonusComponent.RemoveAllStatBonusesWithTags(StatBonusTags.Boosts);
        // Triggers that came with boosts are kept in another component, so they need their own
        // removal.
        RandomPowerTriggerComponent.RemoveTriggersOfBoosts();
        ResizePools();
        if (keepHpFraction) _health.SetFraction(fraction);
        if (setArmorToMax) _armor.SetToCapacity();
    }

    private StatBonusConditions ConditionsFor(StatBonusCondition appliesWhen) =>
        new() { RequiredPowerTags = StatBonusComponent.GetRequiredPowerTagsForCondition(appliesWhen) };

    private void ResizePools()
    {
        // The drain speed is a share of the maximum, so both are refreshed together. The call may
        // also replace _health, which is why the capacity is set afterwards.
        CalculateMaxHitpoints(out float maxHitpoints, out _hitpointsDrainSpeed);
        _health.SetNewCapacity(maxHitpoints);
        _armor.SetNewCapacity(CalculateCharacterArmor());
    }

    private void UpdateAreaBonuses()
    {
        // Cached here because ModifyCatchAreaFromCharacterBonuses reads these fields, not the
        // component.
        _regularAbilityAreaBonus = BonusFor(Combat.PowerTags.RegularAttack).AbilityAreaSizePercent;
        _specialAbilityAreaBonus = BonusFor(Combat.PowerTags.SpecialAbility).AbilityAreaSizePercent;
    }
}
