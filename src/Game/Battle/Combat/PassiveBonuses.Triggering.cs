/*
 * Decides whether an entry may act and sees to the cost when it does. TriggerPassive first tests
 * what concerns the entry alone, such as chance, stock, cooldown and attempts, then
 * TriggerPassiveSingle turns the roles of the definition into characters, tests those, shows the
 * trigger and calls Act. Only if something acted does OnPassiveTriggered take from the stock and
 * start cooldown and timer. The event handlers and Tick all enter through TriggerPassive.
 */
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;
using static Game.Battle.PassiveDef;

namespace Game.Battle;

/// From an event to the effect: may the passive act now, and on whom?
public partial class PassiveBonuses
{
    private bool TriggerPassive(PassiveEntry entry, CharacterGo? source, CharacterGo? target, PowerTags powerTags)
    {
        // The attempt counter has to come last, because asking raises it: attempts that fail an
        // earlier test must not count. With every 3rd attempt, two are refused and the third goes
        // through. If that one finds nobody to act on, the counter isn't reset, so the next
        // attempt goes through at once.
        if (!IsStillWanted(entry) || !PassiveCanTrigger(entry, source, powerTags) || !CheckPassiveTriggerAttempts(entry)) return false;

        bool hasActed = false;
        // For a squad, each member of the source's group takes the place of the target in turn.
        // One refusal doesn't stop the others, and the whole round costs one use, not one for each
        // member.
        if (entry.Def.EffectAppliesTo != AppliesTo.Squad) hasActed = TriggerPassiveSingle(entry, source, target);
        else if (source?.GetOwningControlGroup()?.Characters is { } members)
            for (int i = 0; i < members.Count; i++) hasActed |= TriggerPassiveSingle(entry, source, members[i]);
        if (hasActed) OnPassiveTriggered(entry);
        return hasActed;
    }

    /// <summary>
    /// A stock of 0 is used up, and a negative one is never reduced, so it has no limit. An event
    /// without a source passes the team test.
    /// </summary>
    private static bool PassiveCanTrigger(PassiveEntry entry, CharacterGo? source, PowerTags powerTags) =>
        PassiveIsAllowedForVariation(entry)
        && (entry.TriggerPowerTagsRequired == PowerTags.None || (powerTags & entry.TriggerPowerTagsRequired) != 0)
        && (powerTags & entry.TriggerPowerTagsForbidden) == 0
        && (entry.TriggerChance >= 1 || Dice.Value <= entry.TriggerChance)
        && entry.TriggerStock != 0 && entry.CooldownTimer is not { CoolingDown: true }
        && (source is null || IsTeamInMask(source.Team, entry.SourceTeamMask));

    /// <summary>
    /// An empty or missing list allows all variations. With a list, an entry whose owner is missing
    /// or has no variation is refused.
    /// </summary>
    private static bool PassiveIsAllowedForVariation(PassiveEntry entry) =>
        entry.Def.AllowForVariations is not { Length: > 0 } variations
            || entry.Owner?.GetCurVariation() is { } variation && Array.IndexOf(variations, variation.Id) >= 0;

    /// Only every so many attempts count.
    private static bool CheckPassiveTriggerAttempts(PassiveEntry entry) => ++entry.TriggerAttemptCounter >= entry.TriggerEveryCount;

    private void OnPassiveTriggered(PassiveEntry entry)
    {
        _passivesTriggered++;
        if (entry.TriggerStock > 0) entry.TriggerStock--;
        entry.TriggerAttemptCounter = 0;
        entry.CooldownTimer?.StartCooldown();
        entry.RestartTimer();
    }

    /// <summary>
    /// Squad means the target because TriggerPassive passes the members in as targets, one by one.
    /// </summary>
    private CharacterGo? ResolveAppliesTo(AppliesTo role, PassiveEntry entry, CharacterGo? source, CharacterGo? target) => role switch
    {
        AppliesTo.Owner => entry.Owner,
        AppliesTo.TriggerSource => source,
        AppliesTo.TriggerTarget or AppliesTo.Squad => target,
        AppliesTo.CurrentTarget => entry.Owner?.CurrentTarget,
        AppliesTo.RandomEnemyOfOwner => PickAny(_scene.GameMode.GetOpponentTeamMask(entry.OwnerTeam)),
        AppliesTo.RandomAllyOfOwner => PickAny(_scene.GameMode.GetAllyTeamMask(entry.OwnerTeam)),
        AppliesTo.None => null,
        _ => throw new ArgumentOutOfRangeException(nameof(role), role, null),
    };

    private CharacterGo? PickAny(TeamId teams)
    {
        // The list is shared between calls to spare allocations, so it must be empty on entry and
        // is cleared again before returning. The dead and those acting as scaffold are passed
        // over, and if nobody is left the result is null.
        foreach (var character in _scene.Registry.AllCharacters)
            if (!character.IsDead() && IsTeamInMask(character.Team, teams) && !character.ScaffoldComponent.ActingAsScaffold) _reusableCharacters.Add(character);
        var picked = _reusableCharacters.Count == 0 ? null : _reusableCharacters[Dice.Range(0, _reusableCharacters.Count)];
        _reusableCharacters.Clear();
        return picked;
    }

    private bool TriggerPassiveSingle(PassiveEntry entry, CharacterGo? source, CharacterGo? target)
    {
        var def = entry.Def;
        // Each role is resolved on its own, so two random roles can name different characters.
        var to = ResolveAppliesTo(def.EffectAppliesTo, entry, source, target);
        var from = ResolveAppliesTo(def.EffectAppliesFrom, entry, source, target);
        var position = ResolveAppliesTo(def.EffectPosition, entry, source, target);
        var shown = ResolveAppliesTo(def.VfxAppliesTo, entry, source, target);
        // Tested before anything is shown, so a refused passive gives no sign to the player.
        if (!PassiveCanTriggerSingle(entry, to, from)) return false;

        if (entry.TriggeredFromBoost is { } boost) shown?.OnTriggerPassiveBonusFromBoost(boost);
        else shown?.OnTriggerPassiveBonus(def.Id);
        return Act(entry, to, from, position);
    }

    /// <summary>
    /// A role that resolves to nobody is no obstacle here; Act and its helpers deal with that.
    /// </summary>
    private static bool PassiveCanTriggerSingle(PassiveEntry entry, CharacterGo? to, CharacterGo? from)
    {
        if (to is not null && !to.IsActiveAndNotDead()) return false;
        // EnabledWhileBlocked lifts only the test for blocking side effects; someone who is being
        // picked up can't act in any case.
        if (from is not null && (!from.IsActiveAndNotDead() || from.Blackboard.BeingPickedUp
            || !entry.Def.EnabledWhileBlocked && from.SideEffectComponent.HasSideEffect(SideEffectId.BlockingSideEffects)))
            return false;

        // Names who would use which ability, and has to agree with what Act's helpers do, or the
        // wrong character would be tested. Effects that use no ability, such as stats and powers,
        // give nulls and pass.
        var (user, ability, isSpecial) = entry.Def.Effect switch
        {
            PassiveDef.EffectType.FreePassiveAbility or PassiveDef.EffectType.ForcePassiveAbility =>
                (entry.Owner, entry.Owner?.GetPassiveAbility()?.Def, false),
            PassiveDef.EffectType.FreeRegular => (from, from?.GetPassiveAbility()?.Def, false),
            PassiveDef.EffectType.FreeSpecial => (from, from?.GetPassiveAbility()?.Def, true),
            PassiveDef.EffectType.ForceSpecial => (from, from?.SpecialAbility, true),
            PassiveDef.EffectType.ForceGenericAction => (entry.Owner, FindGenericAction(entry), false),
            _ => (null, null, false),
        };
        // A missing ability passes too, so that ForceGenericAction gets the chance to report it.
        return user is null || ability is null || !user.AbilityIsBlocked(ability, isSpecial);
    }
}
