/*
 * Takes a power from ResolvePower to its effects, on one target or on each opponent in a circle.
 * Both ways lead to ResolvePowerInternal, which informs the attacker's components, hits the
 * target, removes the booking and then runs the consequences. Critical bonus powers enter
 * ResolvePowerInternal again, and _nesting counts how deep these calls go. EffectMask decides
 * which parts run. Parcels are passed by reference as read-only; a variation is made with a copy.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Resolves powers: one hit on one character, everything that it does in a fixed order.
public partial class Combat
{
    /// Powers set off powers that set off powers. Content that would go on for ever ends here.
    private const int MaxNesting = 8;

    /// <summary>
    /// Asks for all effects. Without an attacker the team is None and there is no owning player;
    /// AttackerSpell stays null and PowerCluster 0.
    /// </summary>
    public void ResolvePower(CharacterGo? attacker, float attackerLevel, float attackerStarRank, CharacterGo? target, AimResult aim, PowerDef? power,
        uint damageBookingTicket, PowerTags powerTags) =>
        ResolvePower(new ResolvePowerParcel(PowerEffects.Everything)
        {
            Attacker = attacker, AttackerLevel = attackerLevel, AttackerStarRank = attackerStarRank, AttackerTeam = attacker?.Team ?? TeamId.None,
            AttackerPlayer = attacker?.GetOwningPlayer(), Target = target, Aim = aim, Power = power, DamageBookingTicket = damageBookingTicket,
            PowerTags = powerTags,
        });

    public void ResolvePower(in ResolvePowerParcel parcel)
    {
        if (parcel.Power is null) return;
        // Set before anything is checked, so a power that hits nobody also counts as a combat
        // event.
        _timeSinceLastCombatEvent = 0;
        if (parcel.Power.IsAoe) ResolveAoePower(parcel);
        else ResolvePowerInternal(parcel);
    }

    /// Every opponent in the circle around the aim.
    private void ResolveAoePower(in ResolvePowerParcel parcel)
    {
        var (power, area) = (parcel.Power!, parcel.Aim.CustomCatchArea);
        // A circle that comes with the aim goes before the power's own range. The table holds
        // widths, so an entry of 6 gives a radius of 3.
        float radius = area.AreaShape == CatchArea.Shape.Circle ? area.CircleRadius : AREAS[power.RangeFilter] / 2;
        // The extreme values mean no limit and are kept as they are, because adding the altitude
        // could wrap them round to the other end and shut everybody out. Otherwise the limit is
        // relative: -1 with an aim at altitude 3 gives 2.
        int lowest = power.MinRelativeAltitude == int.MinValue ? int.MinValue : power.MinRelativeAltitude + parcel.Aim.Altitude;
        int highest = power.MaxRelativeAltitude == int.MaxValue ? int.MaxValue : power.MaxRelativeAltitude + parcel.Aim.Altitude;
        var opponents = _scene.GameMode.GetTeamMaskFromFilter(parcel.AttackerTeam, TargetTeam.OpponentTeam);

        // The single hits carry no booking ticket, and they don't take over the permission to act
        // while combat is disabled.
        var hit = parcel with { DamageBookingTicket = INVALID_TICKET, IgnoreCombatDisabled = false };
        var targets = TakeTargetList();
        GetAllCharactersInArea(_scene, parcel.Aim.Position, radius, opponents, lowest, highest, targets);
        // The list was filled before the first hit, so changes that a hit makes in the scene don't
        // disturb the loop. Harvest, scaling, spell and summoning run once for each target, and
        // not at all for an empty circle.
        foreach (var target in targets)
        {
            hit.Target = target;
            ResolvePowerInternal(hit);
        }
        ReturnTargetList(targets);
    }

    /// <summary>
    /// A list in use is not on the stack, so an area power set off by another one gets a list of
    /// its own.
    /// </summary>
    private List<CharacterGo> TakeTargetList() => _spareTargetLists.TryPop(out var list) ? list : [];

    private void ReturnTargetList(List<CharacterGo> list)
    {
        // Emptied here because the next taker adds to the list without clearing it, and so that it
        // doesn't hold on to characters.
        list.Clear();
        _spareTargetLists.Push(list);
    }

    private void ResolvePowerInternal(in ResolvePowerParcel parcel)
    {
        if (parcel.Power is null || !_enabled && !parcel.IgnoreCombatDisabled) return;
        // The first power finds 0 here and the eighth 7, so eight levels run and a ninth is
        // dropped.
        if (_nesting >= MaxNesting)
        {
            Log.Combat?.ReportError($"Character {parcel.Attacker?.TypeId} sets off powers without end: the last one, on {parcel.Target?.TypeId}, is dropped");
            return;
        }

        _nesting++;
        try
        {
            var (attacker, target) = (parcel.Attacker, parcel.Target);
            // Both components are told before the critical roll, with the tags as they came in,
            // and also when the target can't be hit.
            attacker?.RandomPowerTriggerComponent?.OnAttack(target, parcel.PowerTags, parcel.PowerCluster);
            attacker?.CombatCounter?.OnResolvePower(target, parcel.PowerTags, parcel.PowerCluster);

            // Without a hit these tags and a damage of 0 go on to the consequences; Hit replaces
            // them with tags that include the critical roll.
            var tags = parcel.PowerTags;
            float received = 0;
            if (target is not null && CanBeHit(parcel, target)) received = Hit(parcel, target, out tags);
            RemoveBooking(parcel.DamageBookingTicket);

            Harvest(parcel, received, tags);
            Scale(parcel);
            CastSpell(parcel, tags);
            if (Does(parcel, PowerEffects.Summoning) && parcel.Power.Summon is { } summon && attacker is not null)
                _scene.Summons.SummonCharacters(attacker, summon, parcel.Aim);
            _powersTriggered++;
        }
        finally
        {
            // Done in finally, because an exception would otherwise leave the count raised, and
            // after eight of them every power would be dropped.
            _nesting--;
        }
    }

    private static bool Does(in ResolvePowerParcel parcel, PowerEffects effect) => (parcel.EffectMask & effect) != 0;

    /// <summary>
    /// A character of priority None can be hit only by itself. One that is being picked up can't be
    /// hit at all.
    /// </summary>
    private static bool CanBeHit(in ResolvePowerParcel parcel, CharacterGo target) =>
        (target.PriorityType != CharacterDef.PriorityType.None || target == parcel.Attacker) && !target.Blackboard.BeingPickedUp;

    /// What happens to the target. Answers the damage that got through its defence.
    private float Hit(in ResolvePowerParcel parcel, CharacterGo target, out PowerTags tags)
    {
        var critical = RollForCritical(parcel);
        tags = parcel.PowerTags | critical;
        // Bonus powers are resolved in full before this power's own damage and may already have
        // killed the target, which is why the later steps check again that it is alive. A critical
        // heal alone doesn't set them off.
        if ((critical & PowerTags.CriticalAttack) != 0) ResolveCriticalBonusPowers(parcel, tags);

        float received = Does(parcel, PowerEffects.Damage) ? DealDamage(parcel, target, tags) : 0;
        if (Does(parcel, PowerEffects.Healing)) Heal(parcel, target, tags);
        if (Does(parcel, PowerEffects.SideEffects)) TriggerSideEffects(parcel, target);
        if (Does(parcel, PowerEffects.PushingPulling)) PushOrPull(parcel, target);

        // Scaled and direct gain are added before the check: 5 and 3 give a charge of 8, and a sum
        // of 0 or less gives none.
        if (Does(parcel, PowerEffects.Charge) && target.IsActiveAndNotDead()
            && CalculateScaledChargeGain(parcel.Power!, parcel.AttackerLevel, 1) + parcel.Power!.DirectChargeGain is > 0 and var charge)
            target.GetSpecialCharger().AddCharge(charge);
        if (Does(parcel, PowerEffects.Armor) && target.IsActiveAndNotDead()
            && CalculateScaledArmor(parcel.Power!, parcel.AttackerLevel, 1) is > 0 and var armor)
            target.ReceiveArmor(armor);
        return received;
    }

    /// One roll serves damage and healing.
    private static PowerTags RollForCritical(in ResolvePowerParcel parcel)
    {
        if (parcel.Attacker is not { } attacker || parcel.Power is not { CanLandCriticalHit: true } power) return PowerTags.None;

        // This only asks whether the power has any damage, so the scaled part is worked out with
        // fixed values of 1 and not the attacker's.
        bool hasDamage = Does(parcel, PowerEffects.Damage)
            && (CalculateScaledDamage(power, 1, 1) > 0 || power.DirectDamage > 0 || power.DamageFractionOfMaxHp > 0);
        bool hasHealing = Does(parcel, PowerEffects.Healing)
            && (CalculateScaledHealing(power, 1, 1) > 0 || power.DirectHealing > 0 || power.HealingFractionOfMaxHp > 0);
        // The roll comes last, so none is made for a power that neither damages nor heals. A
        // success on one that does both gives CriticalAttack and CriticalHeal together.
        if (!hasDamage && !hasHealing || !attacker.LogAndCheckForCriticalHit(power, attacker.Level)) return PowerTags.None;
        return (hasDamage ? PowerTags.CriticalAttack : PowerTags.None) | (hasHealing ? PowerTags.CriticalHeal : PowerTags.None);
    }

    private void ResolveCriticalBonusPowers(in ResolvePowerParcel parcel, PowerTags tags)
    {
        // The attacker can't be null here, since RollForCritical gives no critical tag without
        // one.
        if (parcel.Attacker!.GetStatBonusOnCriticalHitPower() is not { } powers) return;

        // A melee regular attack that was critical has the tags 1 + 4 + 32; the mask drops Melee,
        // and StatBonus makes it 4 + 32 + 16 = 52. The mask of effects is opened fully, even if
        // the causing power was restricted.
        var bonus = parcel with
        {
            DamageBookingTicket = INVALID_TICKET, EffectMask = PowerEffects.Everything, IgnoreCombatDisabled = false,
            PowerTags = tags & PowerTags.RecursivePowerTagMask | PowerTags.StatBonus,
        };
        foreach (var power in powers)
        {
            bonus.Power = power;
            // Skips the choice between area and single target, so a bonus power hits the same
            // target. It can be critical in turn and come back here; MaxNesting ends that.
            ResolvePowerInternal(bonus);
        }
    }

    private static void Heal(in ResolvePowerParcel parcel, CharacterGo target, PowerTags tags)
    {
        float healing = CalculateFinalHealing(parcel.Attacker, target, parcel.Power!, parcel.AttackerLevel, parcel.AttackerStarRank, tags);
        if (target.IsActiveAndNotDead() && healing > 0)
            target.ReceiveHealing(healing, parcel.Attacker?.SyncedObjectId ?? SyncedObjectId.Invalid, tags, "Resolving power");
    }

    /// Passives apply them at level 1.
    private static void TriggerSideEffects(in ResolvePowerParcel parcel, CharacterGo target)
    {
        var (power, attacker, effects) = (parcel.Power!, parcel.Attacker, target.SideEffectComponent);
        var source = attacker?.SyncedObjectId ?? SyncedObjectId.Invalid;
        float level = (parcel.PowerTags & PowerTags.Passive) != 0 ? 1 : parcel.AttackerLevel;

        // The power's own effect comes first, then those in its list. Life is checked anew for
        // each, so a target killed by one gets no more.
        if (power.SideEffectId != SideEffectId.None && target.IsActiveAndNotDead())
            effects.TriggerSideEffect(source, level, attacker?.LevelStruct, parcel.AttackerTeam, power, false);
        if (power.SideEffects is null) return;
        foreach (var effect in power.SideEffects)
            if (effect.SideEffectId != SideEffectId.None && target.IsActiveAndNotDead())
                effects.TriggerSideEffect(source, level, attacker?.LevelStruct, parcel.AttackerTeam, effect, false);
    }
}
