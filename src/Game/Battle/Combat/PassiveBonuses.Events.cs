using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;
using static Game.Battle.Definitions.PassiveDef;

namespace Game.Battle;

/// What passives wait for.
public partial class PassiveBonuses
{
    private const float RecoveryMargin = 0.01f;         // above the threshold, so that a bonus doesn't flicker

    /// The triggers that a hit can set off, in their order.
    private static readonly TriggerType[] DamageTriggers =
    [
        TriggerType.TakeDamageWhenCrossedThreshold, TriggerType.TakeDamageWhenCrossedAndStayBelowThreshold, TriggerType.TakeDamageWhenBelowThreshold,
        TriggerType.TakeDamagePercentage, TriggerType.TakeDamagePercentageFromSummon, TriggerType.TakeDamageDebuffed, TriggerType.TakeDamageRegularAttackSameTarget,
        TriggerType.AnyHeroKilledSomeone, TriggerType.AnyOnHeroTeamKilledSomeone, TriggerType.HeroKilledSomeoneByRegularAttack,
        TriggerType.HeroKilledSomeoneBySpecialAbility, TriggerType.TakeDamageSpecialAbility, TriggerType.AnyHeroPerformedCriticalHit, TriggerType.HeroPerformedCriticalHit,
        TriggerType.PassiveOwnerTakesDamage, TriggerType.PassiveOwnerLosesHealth, TriggerType.PassiveOwnerLosesArmor, TriggerType.PassiveOwnerArmorReachesZero,
    ];

    private readonly record struct DamageEvent(CharacterGo? Source, TeamId SourceTeam, CharacterGo Target, SideEffectId TargetSideEffects, PowerTags PowerTags,
        float DamageDone, float HealthBefore, float HealthAfter, float ArmorBefore, float ArmorAfter, bool Killed)
    {
        public bool Has(PowerTags tags) => (PowerTags & tags) != 0;
    }

    public void OnCharacterTakeDamage(in DamageParcel parcel, CharacterGo target, float actualDamageDone, float healthPctBefore, float healthPctAfter,
        float armorPctBefore, float armorPctAfter, bool killed)
    {
        var hit = new DamageEvent(parcel.SourceCharacter, parcel.SourceTeam, target, target.SideEffectComponent.ActiveSideEffects, parcel.PowerTags,
            actualDamageDone, healthPctBefore, healthPctAfter, armorPctBefore, armorPctAfter, killed);
        foreach (var trigger in DamageTriggers)
            foreach (var entry in EntriesFor(trigger))
            {
                if (!IsSetOff(entry, hit)) continue;
                bool stays = trigger == TriggerType.TakeDamageWhenCrossedAndStayBelowThreshold;
                if (stays) entry.CanBeDisabled = true;
                if (!TriggerPassive(entry, hit.Source, target, hit.PowerTags) && stays) entry.CanBeDisabled = false;
            }
    }

    private bool IsSetOff(PassiveEntry entry, in DamageEvent hit)
    {
        bool isOwnerHit = hit.Target == entry.Owner, isOwnersHit = hit.Source is not null && hit.Source == entry.Owner;
        bool isCritical = hit.Has(PowerTags.CriticalHit), isBelow = hit.HealthAfter < entry.TriggerValue, isCrossed = isBelow && hit.HealthBefore >= entry.TriggerValue;
        return entry.Def.Trigger switch
        {
            TriggerType.TakeDamageWhenCrossedThreshold => isOwnerHit && isCrossed,
            TriggerType.TakeDamageWhenCrossedAndStayBelowThreshold => isOwnerHit && isCrossed && !entry.CanBeDisabled,
            TriggerType.TakeDamageWhenBelowThreshold => isOwnerHit && isBelow,
            TriggerType.TakeDamagePercentage => isOwnersHit && hit.HealthBefore - hit.HealthAfter >= entry.TriggerValue,
            TriggerType.TakeDamagePercentageFromSummon => IsSummonOf(hit.Source, entry.Owner) && hit.HealthBefore - hit.HealthAfter >= entry.TriggerValue,
            TriggerType.TakeDamageDebuffed => isOwnersHit && (hit.TargetSideEffects & entry.DebuffType) != 0 && IsOpponent(hit.Target, entry),
            TriggerType.TakeDamageRegularAttackSameTarget => isOwnersHit && (entry.TriggerSameTargetCount <= 1 || entry.Owner!.CombatCounter!.GetRegularAttackChainCount() % entry.TriggerSameTargetCount == 0),
            TriggerType.AnyHeroKilledSomeone => hit.Killed && entry.OwnerTeam == hit.SourceTeam,
            TriggerType.AnyOnHeroTeamKilledSomeone => hit.Killed && IsTeamInMask(hit.SourceTeam, ExpandToTrueTeam(entry.OwnerTeam)),
            TriggerType.HeroKilledSomeoneByRegularAttack => hit.Killed && isOwnersHit && hit.Has(PowerTags.RegularAttack),
            TriggerType.HeroKilledSomeoneBySpecialAbility => hit.Killed && isOwnersHit && hit.Has(PowerTags.SpecialAbility),
            TriggerType.TakeDamageSpecialAbility => !hit.Killed && isOwnersHit && hit.Has(PowerTags.SpecialAbility),
            TriggerType.AnyHeroPerformedCriticalHit => isCritical && entry.OwnerTeam == hit.SourceTeam,
            TriggerType.HeroPerformedCriticalHit => isCritical && isOwnersHit,
            TriggerType.PassiveOwnerTakesDamage => isOwnerHit && hit.DamageDone > 0,
            TriggerType.PassiveOwnerLosesHealth => isOwnerHit && hit.HealthAfter < hit.HealthBefore,
            TriggerType.PassiveOwnerLosesArmor => isOwnerHit && hit.ArmorAfter < hit.ArmorBefore,
            TriggerType.PassiveOwnerArmorReachesZero => isOwnerHit && hit.ArmorBefore > 0 && hit.ArmorAfter <= 0,
            _ => false,
        };
    }

    private static bool IsSummonOf(CharacterGo? character, CharacterGo? summoner) =>
        character is not null && summoner is not null && character.SpawnChain.GetCharacterThatSummonedMe() == summoner.SyncedObjectId;

    private bool IsOpponent(CharacterGo character, PassiveEntry entry) => IsTeamInMask(character.Team, _scene.GameMode!.GetOpponentTeamMask(entry.OwnerTeam));

    public void OnCharacterHealed(CharacterGo? source, CharacterGo target, float amount, float pctBefore, float pctAfter, PowerTags powerTags)
    {
        foreach (var entry in EntriesFor(TriggerType.HealedByAtLeast))
            if (entry.Owner == target && amount >= entry.TriggerValue) TriggerPassive(entry, source, target, powerTags);

        foreach (var entry in EntriesFor(TriggerType.TakeDamageWhenCrossedAndStayBelowThreshold))
            if (entry.Owner == target && pctBefore < entry.TriggerValue + RecoveryMargin && pctAfter >= entry.TriggerValue + RecoveryMargin) Recover(entry, source, target);

        if ((powerTags & PowerTags.SpecialAbility) == 0 || source is null) return;
        foreach (var entry in EntriesFor(TriggerType.HeroHealedFromSpecialAbility))
            if (entry.Owner == source) TriggerPassive(entry, source, target, powerTags);
    }

    public void OnCharacterRevived(CharacterGo character)
    {
        foreach (var entry in EntriesFor(TriggerType.TakeDamageWhenCrossedAndStayBelowThreshold))
            if (entry.Owner == character && entry.TriggerValue < character.HealthNormalised) Recover(entry, character, character);
    }

    private void Recover(PassiveEntry entry, CharacterGo? source, CharacterGo target)
    {
        if (!entry.CanBeDisabled) return;
        entry.CanBeDisabled = false;
        DisablePassive(entry, source, target);
    }

    public void OnSideEffectStartHandler(SideEffectId id, CharacterGo? source, CharacterGo target)
    {
        if (!target.IsActiveAndNotDead()) return;

        if ((id & SideEffectId.Debuffs) != 0)
        {
            foreach (var entry in EntriesFor(TriggerType.EnemyDebuffed))
                if ((id & entry.DebuffType) != 0 && IsOpponent(target, entry)) TriggerPassive(entry, source, target, PowerTags.None);
            foreach (var entry in EntriesFor(TriggerType.DebuffReceived))
                if ((id & entry.DebuffType) != 0 && entry.Owner == target) TriggerPassive(entry, source, target, PowerTags.None);
        }
        if ((id & SideEffectId.Buffs) == 0) return;

        if (target.GetOwningControlGroup() is { } group)
            foreach (var entry in EntriesFor(TriggerType.AnotherHeroBuffed))
                if (IsBuffMeant(id, entry) && entry.Owner is { } owner && owner != target && owner.GetOwningControlGroup() == group) TriggerPassive(entry, source, target, PowerTags.None);
        foreach (var entry in EntriesFor(TriggerType.BuffReceived))
            if (IsBuffMeant(id, entry) && entry.Owner == target) TriggerPassive(entry, source, target, PowerTags.None);
    }

    private static bool IsBuffMeant(SideEffectId id, PassiveEntry entry) => entry.BuffType == SideEffectId.None || (id & entry.BuffType) != 0;

    public void OnCharacterCreated(CharacterGo go)
    {
        foreach (var entry in EntriesFor(TriggerType.Creation))
            if (entry.Owner == go) TriggerPassive(entry, go, go, PowerTags.None);
    }

    public void OnPlacementRoomStarted()
    {
        foreach (var entry in EntriesFor(TriggerType.RoomStart)) TriggerPassive(entry, null, null, PowerTags.None);
    }
}
