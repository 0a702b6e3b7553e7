/*
 * Turns what happens in battle into attempts to trigger passives. Each public handler goes through
 * the entries registered for the matching triggers, compares the event with the entry's owner,
 * team and threshold, and hands those that fit to TriggerPassive, which may still refuse. Hits are
 * first packed into a DamageEvent, which IsSetOff judges for each trigger. Bonuses that last while
 * health is low have a state of their own: a hit sets CanBeDisabled, and a heal or revival clears
 * it through Recover.
 */
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;
using PassiveTrigger = Game.Battle.PassiveDef.TriggerType;

namespace Game.Battle;

/// What passives wait for.
public partial class PassiveBonuses
{
    private const float RecoveryMargin = 0.01f;         // above the threshold, so that a bonus doesn't flicker

    /// The triggers that a hit can set off, in their order.
    private static readonly PassiveTrigger[] DamageTriggers =
    [
        PassiveTrigger.TakeDamageWhenCrossedThreshold, PassiveTrigger.TakeDamageWhenCrossedAndStayBelowThreshold, PassiveTrigger.TakeDamageWhenBelowThreshold,
        PassiveTrigger.TakeDamagePercentage, PassiveTrigger.TakeDamagePercentageFromSummon, PassiveTrigger.TakeDamageDebuffed,
        PassiveTrigger.TakeDamageRegularAttackSameTarget,
        PassiveTrigger.AnyHeroKilledSomeone, PassiveTrigger.AnyOnHeroTeamKilledSomeone, PassiveTrigger.HeroKilledSomeoneByRegularAttack,
        PassiveTrigger.HeroKilledSomeoneBySpecialAbility, PassiveTrigger.TakeDamageSpecialAbility, PassiveTrigger.AnyHeroPerformedCriticalHit,
        PassiveTrigger.HeroPerformedCriticalHit,
        PassiveTrigger.PassiveOwnerTakesDamage, PassiveTrigger.PassiveOwnerLosesHealth, PassiveTrigger.PassiveOwnerLosesArmor,
        PassiveTrigger.PassiveOwnerArmorReachesZero,
    ];

    /// <summary>
    /// One hit as it was when it landed. Health and armour are fractions from before and after it,
    /// and the side effects are read once, so a passive set off by the hit can't change what later
    /// passives are judged by.
    /// </summary>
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
        // The order of the array decides who acts first, so threshold passives come before those
        // for kills and critical hits.
        foreach (var trigger in DamageTriggers)
            foreach (var entry in EntriesFor(trigger))
            {
                if (!IsSetOff(entry, hit)) continue;
                bool stays = trigger == PassiveTrigger.TakeDamageWhenCrossedAndStayBelowThreshold;
                // Set before the effect runs, so that if the effect itself heals or hurts the
                // owner, the handlers already see the bonus as active and can end it, or refrain
                // from giving it twice.
                if (stays) entry.CanBeDisabled = true;
                // A refused trigger gave no bonus, so there is nothing to take back later. The
                // next try needs a new crossing, not just another hit below the threshold.
                if (!TriggerPassive(entry, hit.Source, target, hit.PowerTags) && stays) entry.CanBeDisabled = false;
            }
    }

    private bool IsSetOff(PassiveEntry entry, in DamageEvent hit)
    {
        // The null check matters because a player's own passives have no Owner: without it, a hit
        // from nobody would pass as theirs.
        bool isOwnerHit = hit.Target == entry.Owner, isOwnersHit = hit.Source is not null && hit.Source == entry.Owner;
        // With a threshold of 0.3, a hit from 0.35 to 0.25 crosses it, while the next one from
        // 0.25 to 0.2 is only below it. Exactly 0.3 isn't below yet.
        bool isCritical = hit.Has(PowerTags.CriticalHit), isBelow = hit.HealthAfter < entry.TriggerValue,
            isCrossed = isBelow && hit.HealthBefore >= entry.TriggerValue;
        // For the percentage triggers the value is the size of the loss, not a threshold: a fall
        // from 0.5 to 0.3 satisfies 0.15. With a same target count of 3, the 3rd and 6th attack of
        // a chain qualify; a count of 1 or less lets each hit through and keeps the remainder from
        // dividing by zero. Owner is known to exist there because isOwnersHit was tested first.
        return entry.Def.Trigger switch
        {
            PassiveTrigger.TakeDamageWhenCrossedThreshold => isOwnerHit && isCrossed,
            PassiveTrigger.TakeDamageWhenCrossedAndStayBelowThreshold => isOwnerHit && isCrossed && !entry.CanBeDisabled,
            PassiveTrigger.TakeDamageWhenBelowThreshold => isOwnerHit && isBelow,
            PassiveTrigger.TakeDamagePercentage => isOwnersHit && hit.HealthBefore - hit.HealthAfter >= entry.TriggerValue,
            PassiveTrigger.TakeDamagePercentageFromSummon => IsSummonOf(hit.Source, entry.Owner) && hit.HealthBefore - hit.HealthAfter >= entry.TriggerValue,
            PassiveTrigger.TakeDamageDebuffed => isOwnersHit && (hit.TargetSideEffects & entry.DebuffType) != 0 && IsOpponent(hit.Target, entry),
            PassiveTrigger.TakeDamageRegularAttackSameTarget =>
                isOwnersHit
                    && (entry.TriggerSameTargetCount <= 1 || entry.Owner!.CombatCounter!.GetRegularAttackChainCount() % entry.TriggerSameTargetCount == 0),
            PassiveTrigger.AnyHeroKilledSomeone => hit.Killed && entry.OwnerTeam == hit.SourceTeam,
            PassiveTrigger.AnyOnHeroTeamKilledSomeone => hit.Killed && IsTeamInMask(hit.SourceTeam, ExpandToTrueTeam(entry.OwnerTeam)),
            PassiveTrigger.HeroKilledSomeoneByRegularAttack => hit.Killed && isOwnersHit && hit.Has(PowerTags.RegularAttack),
            PassiveTrigger.HeroKilledSomeoneBySpecialAbility => hit.Killed && isOwnersHit && hit.Has(PowerTags.SpecialAbility),
            PassiveTrigger.TakeDamageSpecialAbility => !hit.Killed && isOwnersHit && hit.Has(PowerTags.SpecialAbility),
            PassiveTrigger.AnyHeroPerformedCriticalHit => isCritical && entry.OwnerTeam == hit.SourceTeam,
            PassiveTrigger.HeroPerformedCriticalHit => isCritical && isOwnersHit,
            PassiveTrigger.PassiveOwnerTakesDamage => isOwnerHit && hit.DamageDone > 0,
            PassiveTrigger.PassiveOwnerLosesHealth => isOwnerHit && hit.HealthAfter < hit.HealthBefore,
            PassiveTrigger.PassiveOwnerLosesArmor => isOwnerHit && hit.ArmorAfter < hit.ArmorBefore,
            PassiveTrigger.PassiveOwnerArmorReachesZero => isOwnerHit && hit.ArmorBefore > 0 && hit.ArmorAfter <= 0,
            _ => false,
        };
    }

    /// <summary>
    /// Looks only at the summoner recorded in the spawn chain, and compares IDs rather than
    /// objects.
    /// </summary>
    private static bool IsSummonOf(CharacterGo? character, CharacterGo? summoner) =>
        character is not null && summoner is not null && character.SpawnChain.GetCharacterThatSummonedMe() == summoner.SyncedObjectId;

    /// <summary>
    /// Seen from the team of the passive's owner, not from whoever caused the event.
    /// </summary>
    private bool IsOpponent(CharacterGo character, PassiveEntry entry) => IsTeamInMask(character.Team, _scene.GameMode.GetOpponentTeamMask(entry.OwnerTeam));

    public void OnCharacterHealed(CharacterGo? source, CharacterGo target, float amount, float pctBefore, float pctAfter, PowerTags powerTags)
    {
        // Here the trigger value is measured against the amount healed, not against the health
        // fraction as in the loop below.
        foreach (var entry in EntriesFor(PassiveTrigger.HealedByAtLeast))
            if (entry.Owner == target && amount >= entry.TriggerValue) TriggerPassive(entry, source, target, powerTags);

        // Only the heal that passes threshold plus margin ends the bonus. With a threshold of 0.3,
        // a heal from 0.25 to 0.305 keeps it, and a further one to 0.32 ends it.
        foreach (var entry in EntriesFor(PassiveTrigger.TakeDamageWhenCrossedAndStayBelowThreshold))
            if (entry.Owner == target && pctBefore < entry.TriggerValue + RecoveryMargin && pctAfter >= entry.TriggerValue + RecoveryMargin)
                Recover(entry, source, target);

        // This return has to come after the loops above, which apply to heals of any kind. What
        // follows rewards the healer, not the healed.
        if ((powerTags & PowerTags.SpecialAbility) == 0 || source is null) return;
        foreach (var entry in EntriesFor(PassiveTrigger.HeroHealedFromSpecialAbility))
            if (entry.Owner == source) TriggerPassive(entry, source, target, powerTags);
    }

    public void OnCharacterRevived(CharacterGo character)
    {
        // A revival has no health from before to compare with, so being above the threshold is
        // enough, without the margin.
        foreach (var entry in EntriesFor(PassiveTrigger.TakeDamageWhenCrossedAndStayBelowThreshold))
            if (entry.Owner == character && entry.TriggerValue < character.HealthNormalised) Recover(entry, character, character);
    }

    /// <summary>
    /// Ends a bonus at most once for each time that it was given. CanBeDisabled shows that there is
    /// one; without that test, a heal could take off a bonus that was never applied.
    /// </summary>
    private void Recover(PassiveEntry entry, CharacterGo? source, CharacterGo target)
    {
        if (!entry.CanBeDisabled) return;
        entry.CanBeDisabled = false;
        DisablePassive(entry, source, target);
    }

    /// <summary>
    /// The ID is tested as a set of flags, so one that holds both a debuff and a buff goes through
    /// both halves.
    /// </summary>
    public void OnSideEffectStartHandler(SideEffectId id, CharacterGo? source, CharacterGo target)
    {
        if (!target.IsActiveAndNotDead()) return;

        if ((id & SideEffectId.Debuffs) != 0)
        {
            // Rewards the other side: the owner need not have caused the debuff, only be an
            // opponent of the one who got it.
            foreach (var entry in EntriesFor(PassiveTrigger.EnemyDebuffed))
                if ((id & entry.DebuffType) != 0 && IsOpponent(target, entry)) TriggerPassive(entry, source, target, PowerTags.None);
            foreach (var entry in EntriesFor(PassiveTrigger.DebuffReceived))
                if ((id & entry.DebuffType) != 0 && entry.Owner == target) TriggerPassive(entry, source, target, PowerTags.None);
        }
        if ((id & SideEffectId.Buffs) == 0) return;

        // Others in the same control group react here and the buffed character is left out, since
        // BuffReceived covers it below. Someone without a group has no companions to react.
        if (target.GetOwningControlGroup() is { } group)
            foreach (var entry in EntriesFor(PassiveTrigger.AnotherHeroBuffed))
                if (IsBuffMeant(id, entry) && entry.Owner is { } owner && owner != target && owner.GetOwningControlGroup() == group)
                    TriggerPassive(entry, source, target, PowerTags.None);
        foreach (var entry in EntriesFor(PassiveTrigger.BuffReceived))
            if (IsBuffMeant(id, entry) && entry.Owner == target) TriggerPassive(entry, source, target, PowerTags.None);
    }

    /// <summary>
    /// An entry that names no buff accepts any.
    /// </summary>
    private static bool IsBuffMeant(SideEffectId id, PassiveEntry entry) => entry.BuffType == SideEffectId.None || (id & entry.BuffType) != 0;

    /// <summary>
    /// Entries have to be registered before this is called, since it goes through them only once
    /// for the new character.
    /// </summary>
    public void OnCharacterCreated(CharacterGo go)
    {
        foreach (var entry in EntriesFor(PassiveTrigger.Creation))
            if (entry.Owner == go) TriggerPassive(entry, go, go, PowerTags.None);
    }

    public void OnPlacementRoomStarted()
    {
        // Nobody caused this, so roles that mean the source or target resolve to nobody, the
        // source's team isn't checked, and an effect for the whole squad finds no members.
        foreach (var entry in EntriesFor(PassiveTrigger.RoomStart)) TriggerPassive(entry, null, null, PowerTags.None);
    }
}
