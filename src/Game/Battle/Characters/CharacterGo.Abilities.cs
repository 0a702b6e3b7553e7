/*
 * Creates the acts that play abilities and arrivals, and answers whether an ability may be used at
 * this moment. RebuildSpecialAbility runs the builder over the character's source definition and
 * stores the resulting act in the slot from which SwitchAct later takes it.
 * CanTriggerSpecialAbilityNow relies on the ability built there and on AbilityIsBlocked.
 */
using Game.Floor;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Turns abilities into acts, and says whether they can be used now.
public abstract partial class CharacterGo
{
    /// The first kind that an ability has decides.
    public ActBase? CreateActFromAbility(AbilityDef ability, Combat.PowerTags tagsToPassAlong)
    {
        var act = ability.FirstKind?.CreateAct(this, ability, tagsToPassAlong);
        if (act is null) Log.Characters?.ReportError($"No attack specialisation defined on '{ability.DisplayName}' ability with ID '{ability.Id}'", this);
        return act;
    }

    public ActBase? CreateArrivalAct(Blackboard.ArrivalBehaviourType arrivalBehaviour) => arrivalBehaviour switch
    {
        Blackboard.ArrivalBehaviourType.None => null,
        Blackboard.ArrivalBehaviourType.Spawning => new SpawningAct(this),
        Blackboard.ArrivalBehaviourType.FollowPath => new FollowPathAct(this),
        Blackboard.ArrivalBehaviourType.Animate => new EmoteAct(this),
        Blackboard.ArrivalBehaviourType.ReachGroundAltitude => new ReachGroundAct(this),
        _ => throw new ArgumentOutOfRangeException(nameof(arrivalBehaviour), arrivalBehaviour, "No act plays this arrival."),
    };

    /// <summary>
    /// Only an emote has to be told which animation to play. An empty slot or any other act gets
    /// the defaults.
    /// </summary>
    public ActParameters GetArrivalActParams() =>
        _actSlots.GetValueOrDefault(ActSlotId.Arrival) is EmoteAct ? new EmoteActParameters { EmoteAnim = AnimationId.Arrive } : ActParameters.Default;

    /// Puts upgrades and overrides on the special ability, and takes off what no longer counts.
    public void RebuildSpecialAbility()
    {
        if (GetCharacterDefToBuildSpecialFrom() is not { } source) return;
        // The builder is reused, so what an earlier build put in must go before the override and
        // the upgrades are applied.
        _specialAbilityBuilder.Reset();
        if (Blackboard.SpecialAbilityOverride is { } chosen) _specialAbilityBuilder.OverrideAbility(chosen);
        source.ApplySpecialAbilityUpgrades(_specialAbilityBuilder, Blackboard.SpecialAbilityLevel, StarRank);
        // If the result equals the present ability, the act in the slot is kept.
        if (_specialAbilityBuilder.Build(out _) is not { } built || built == SpecialAbility) return;

        _specialAbility = built;
        // Only the slot changes. An act that is running stays in _currentAct until the next
        // switch.
        _actSlots[ActSlotId.SpecialAbility] = CreateActFromAbility(built, Combat.PowerTags.SpecialAbility);
    }

    /// <summary>
    /// &amp;&amp; binds tighter than ||: crowd control blocks special abilities only, while Trapped
    /// blocks any ability tagged as moving its user.
    /// </summary>
    public bool AbilityIsBlocked(AbilityDef ability, bool isSpecial) =>
        isSpecial && Has(SideEffectId.CrowdControl) || Has(SideEffectId.Trapped) && (ability.GetAbilityTags() & AbilityTags.MovesUser) != 0;

    public bool CanTriggerSpecialAbilityNow()
    {
        // Comparing with true also refuses when there are no rules to ask.
        if (Rules.HeroSpecialAbilities?.EnableHeroSpecialAbilities != true || DebugGlobals.DisableHeroSpecialAbilities) return false;
        if (_def.GetTargetableSpecialAbilityType(_curVariation) == CharacterDef.TargetableType.None) return false;
        if (SpecialAbility is not { } special || AbilityIsBlocked(special, true)) return false;
        if (Impacts.HasImpacts || RemoteControl.IsRemoteControlled || !IsSpecialAbilityReady() || Blackboard.BeingPickedUp) return false;
        // Without player control no owner is asked. A player-controlled character without an owner
        // passes as well, since null is not false.
        return !_isPlayerControlled || GetOwningPlayer()?.CanUseSpecial(this) != false;
    }
}
