/*
 * Carries out the effect of a passive once the triggering code has let it through and has worked
 * out who it is for, who it comes from and where it lands. Act picks the helper by effect type,
 * and its answer decides whether stock, cooldown and timer are spent. The helpers either resolve a
 * power, run an ability dry, or make a character use one for real. DisablePassive is the way back,
 * for stat bonuses that end when their owner recovers.
 */
using static Game.Battle.Combat;
using static Game.Battle.PassiveDef;
using PassiveTrigger = Game.Battle.PassiveDef.TriggerType;

namespace Game.Battle;

/// What passives do. Each effect answers whether it counts.
public partial class PassiveBonuses
{
    /// <summary>
    /// True means that the effect was tried, not that it changed anything: a helper that returns
    /// early for want of a target or an ability still counts. Only None and a generic action that
    /// can't be found answer false.
    /// </summary>
    private bool Act(PassiveEntry entry, CharacterGo? to, CharacterGo? from, CharacterGo? position)
    {
        switch (entry.Def.Effect)
        {
            case PassiveDef.EffectType.None: return false;
            // A power needs a place to land, so without a position it falls back to the receiver,
            // then to the one it comes from.
            case PassiveDef.EffectType.ResolvePower: ResolvePower(entry, to, from, position ?? to ?? from); return true;
            case PassiveDef.EffectType.FreePassiveAbility: UseFreePassiveAbility(entry, to, from); return true;
            case PassiveDef.EffectType.FreeRegular or PassiveDef.EffectType.FreeSpecial: UseFreeAttack(to, from); return true;
            case PassiveDef.EffectType.GainStats:
                to?.ApplyPassiveStatBonus(entry.StatBonus!, entry.Def.ApplyStatBonusFor, entry.Def.Trigger == PassiveTrigger.Creation); return true;
            case PassiveDef.EffectType.GainSpecialAbilityStats:
                to?.ApplyPassiveStatBonus(entry.StatBonus!, StatBonusComponent.StatBonusCondition.SpecialAbility, false); return true;
            case PassiveDef.EffectType.ForceSpecial: ForceSpecial(entry, to, from); return true;
            // The owner acts here whatever EffectAppliesFrom says, with its own passive ability
            // and no generic action ID.
            case PassiveDef.EffectType.ForcePassiveAbility: ForcePassiveAbility(entry, to, entry.Owner?.GetPassiveAbility()?.Def, null); return true;
            case PassiveDef.EffectType.ForceGenericAction: return ForceGenericAction(entry, to);
            default: throw new ArgumentOutOfRangeException(nameof(entry), entry.Def.Effect, null);
        }
    }

    /// <summary>
    /// Must mirror the two stat cases of Act: the bonus is taken off under the same condition that
    /// it was given under, or it would stay. Other effects leave nothing to undo and only have
    /// their timer restarted.
    /// </summary>
    private void DisablePassive(PassiveEntry entry, CharacterGo? source, CharacterGo? target)
    {
        var to = ResolveAppliesTo(entry.Def.EffectAppliesTo, entry, source, target);
        var from = ResolveAppliesTo(entry.Def.EffectAppliesFrom, entry, source, target);
        // A role that resolves to nobody doesn't stop this, but one that is inactive or dead does,
        // and then neither bonus nor timer is touched.
        if (to is not null && !to.IsActiveAndNotDead() || from is not null && !from.IsActiveAndNotDead()) return;

        if (entry.Def.Effect == PassiveDef.EffectType.GainStats) to?.RemovePassiveStatBonus(entry.StatBonus!, entry.Def.ApplyStatBonusFor);
        if (entry.Def.Effect == PassiveDef.EffectType.GainSpecialAbilityStats)
            to?.RemovePassiveStatBonus(entry.StatBonus!, StatBonusComponent.StatBonusCondition.SpecialAbility);
        entry.RestartTimer();
    }

    private void ResolvePower(PassiveEntry entry, CharacterGo? to, CharacterGo? from, CharacterGo? position)
    {
        if (entry.PowerDef is null)
        {
            Log.Characters?.ReportError($"No EffectPower specified for passive bonus on {entry.Owner?.SyncedObjectId ?? entry.OwnerPlayer?.SyncedObjectId}");
            return;
        }
        if (position is null) return;
        // Level, star rank, team and player come from the entry, not from the attacker, so the
        // power keeps its owner's strength even when another character or nobody delivers it.
        _scene.Combat.ResolvePower(new ResolvePowerParcel(PowerEffects.Everything)
        {
            Target = to, Power = entry.PowerDef, PowerTags = PowerTags.Passive,
            Aim = AimResult.Create(position.Position, position.Forward, position.Altitude.FundamentalAltitude, CatchArea.None),
            Attacker = from, AttackerLevel = entry.OwnerLevel, AttackerStarRank = entry.OwnerStarRank, AttackerTeam = entry.OwnerTeam,
            AttackerPlayer = entry.OwnerPlayer,
        });
    }

    /// At the character that it is for, else where the ability itself would aim.
    private static AimResult Aim(CharacterGo user, AbilityDef? ability, CharacterGo? to, Vector2 forward, bool isSpecial)
    {
        // A known receiver is aimed at directly, without aim assist.
        if (to is not null) return AimResult.Create(to, to.Position, forward, CatchArea.None);
        // Stays at none when there is no ability or aim assist finds nothing; the callers test for
        // that and then do nothing.
        var aim = AimResult.NoneResults;
        if (ability is not null) Targeting.DoAimAssist(user, ability, 0, ref aim, isSpecial, null, null, false);
        return aim;
    }

    private static void UseFreePassiveAbility(PassiveEntry entry, CharacterGo? to, CharacterGo? from)
    {
        // The one who acts may be someone other than the owner, but the ability is the owner's.
        // The second pattern also proves that Owner isn't null for the lines below.
        if (from?.GetPassiveAbility() is not { } act || entry.Owner?.GetPassiveAbility()?.Def is not { } ability) return;
        var aim = Aim(entry.Owner, ability, to, entry.Owner.Forward, false);
        if (!aim.IsNone()) act.ExecuteDryRun(AttackActParameters.CreateFromAbilityAndAimResult(from, ability, aim));
    }

    private static void UseFreeAttack(CharacterGo? to, CharacterGo? from)
    {
        // Needs a receiver, since unlike the other helpers it has no aim assist to fall back on;
        // the direction is simply from the attacker to the receiver.
        if (to is null || from?.GetPassiveAbility() is not { Def: { } ability } act) return;
        var aim = AimResult.Create(to, to.Position, (to.Position - from.Position).Normalized, CatchArea.None);
        act.ExecuteDryRun(AttackActParameters.CreateFromAbilityAndAimResult(from, ability, aim));
    }

    private static void ForceSpecial(PassiveEntry entry, CharacterGo? to, CharacterGo? from)
    {
        // Only the server's kind of character can be made to use an ability, so for others nothing
        // happens.
        if (from is not CharacterServerGo user) return;
        var aim = Aim(user, user.SpecialAbility, to, entry.Owner?.Forward ?? user.Forward, true);
        if (!aim.IsNone()) user.TriggerSpecialAbility(aim, false, entry.Def.AllowAbilityRestarts);
    }

    private static void ForcePassiveAbility(PassiveEntry entry, CharacterGo? to, AbilityDef? ability, string? genericActionId)
    {
        if (entry.Owner is not CharacterServerGo owner) return;
        var aim = Aim(owner, ability, to, owner.Forward, false);
        if (!aim.IsNone()) owner.TriggerPassiveAbility(aim, genericActionId, entry.Def.AllowAbilityRestarts);
    }

    /// A player's own passives have nobody who acts.
    private static bool ForceGenericAction(PassiveEntry entry, CharacterGo? to)
    {
        // True, so the trigger is still counted and uses up stock and cooldown.
        if (entry.Owner is null) return true;
        // The index counts from 0 and ForLevel is given one more, so index 0 asks for level 1.
        // FindGenericAction must ask in the same way, or ID and action wouldn't belong together.
        string? id = ForLevel(entry.Def.ActionIds, entry.EffectPowerIndex + 1);
        if (FindGenericAction(entry) is { } action)
        {
            ForcePassiveAbility(entry, to, action, id);
            return true;
        }
        Log.Characters?.ReportError($"Could not find generic action ID={id} for {entry.Def.Effect} passive.");
        // False keeps stock, cooldown and attempt counter as they were.
        return false;
    }

    /// <summary>
    /// Also called by PassiveCanTriggerSingle, to test whether the action is blocked before
    /// anything is shown.
    /// </summary>
    private static AbilityDef? FindGenericAction(PassiveEntry entry) =>
        ForLevel(entry.Def.ActionIds, entry.EffectPowerIndex + 1) is { } id ? entry.Owner?.GetGenericActionDef(id) : null;
}
