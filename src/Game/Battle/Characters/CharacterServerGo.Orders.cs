/*
 * Turns orders into changes of brain. Each ability order hands its parameters to the brain
 * concerned and then activates it; the acting itself follows when Tick runs that brain.
 */
namespace Game.Battle;

/// What players, squads and the level order a character to do.
public sealed partial class CharacterServerGo
{
    public void TriggerPause(string debugReason) => ActivateBrain(BrainId.Turnip, false, debugReason);

    public void TriggerSpecialAbility(AimResult aimResult, bool chargePaid, bool allowRestart)
    {
        if (SideEffectComponent.HasSideEffect(CombatMaths.SideEffectId.BlockSpecialAbility)) return;
        // The squad gets a character only if the aim was at one, otherwise null.
        _ownedBySquad?.TriggerSpecialAbilityCooldown(aimResult.Mode == AimResult.ModeType.Character ? aimResult.Character : null);
        // Targets are set before the activation, and they also reach a brain that is already
        // running and may not be restarted.
        SpecialAbilityBrain?.SetTargets(aimResult, chargePaid);
        if (allowRestart || CurrentBrainId != BrainId.SpecialAbility)
            ActivateBrain(BrainId.SpecialAbility, allowRestart, IsServerControlled ? "Enemy Ordered Special Ability" : "Player Ordered Special Ability");
    }

    public void TriggerPassiveAbility(AimResult aimResult, string? genericActionId, bool allowRestart)
    {
        if (CurrentBrainId == BrainId.SpecialAbility) SpecialAbilityBrain?.Cancel();
        PassiveAbilityBrain?.SetTargets(aimResult);
        PassiveAbilityBrain?.SetGenericActionId(genericActionId);
        if (allowRestart || CurrentBrainId != BrainId.PassiveAbility)
            ActivateBrain(BrainId.PassiveAbility, allowRestart, IsServerControlled ? "Enemy Ordered Passive Ability" : "Player Ordered Passive Ability");
    }

    public bool TriggerSlingshot(SlingshotFireParams fireParams)
    {
        // A shot under way keeps its parameters, and false tells the caller that the new one was
        // refused.
        if (CurrentBrainId == BrainId.Slingshot) return false;
        SlingshotBrain?.SetParameters(fireParams);
        ActivateBrain(BrainId.Slingshot, false, "Trigger slingshot");
        Blackboard.BeingSlingshot = true;
        return true;
    }
}
