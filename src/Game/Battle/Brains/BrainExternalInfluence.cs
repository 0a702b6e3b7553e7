/*
 * Makes the character run while fright is its sole crowd control and it can move, and otherwise
 * holds it in a reaction act. HasExternalInfluence chooses and starts the response, on entry and
 * whenever the set of side effects changes. Tick renews a finished flight and asks for the default
 * brain once nothing is left to handle.
 */
using static Game.Battle.CharacterGo;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Reacts to what the character can't help: stuns, fright, pushes.
public sealed class BrainExternalInfluence : BrainBase
{
    private const float RunsAway = 100;             // world units

    /// <summary>
    /// Lets Tick respond once per change, instead of restarting the same act each step.
    /// </summary>
    private SideEffectId _lastHandledSideEffects;

    public BrainExternalInfluence(CharacterGo character) : base(character, BrainId.ExternalInfluence) => _enableTargetFinder = false;

    private SideEffectId ActiveSideEffects => _character.SideEffectComponent.ActiveSideEffects;
    /// <summary>
    /// Equality, not a bit test: Frightened together with another crowd control bit gives false,
    /// and the reaction act wins.
    /// </summary>
    private bool IsOnlyFrightened => (ActiveSideEffects & SideEffectId.CrowdControl) == SideEffectId.Frightened;

    public override void OnEnterState()
    {
        if (!HasExternalInfluence()) RequestDefault("No external influence to respond to");
    }

    public override void Tick()
    {
        if (IsOnlyFrightened && _character.CurrentActSlotId == ActSlotId.GridBasedMovement && _character.CurrentAct is { } act && act.IsDone()) RunAway();
        if (!_character.ShouldHandleExternalInfluences()) RequestDefault("External influences gone");
        else if (ActiveSideEffects != _lastHandledSideEffects) HasExternalInfluence();
    }

    /// Responds to what there is.
    public bool HasExternalInfluence()
    {
        _lastHandledSideEffects = ActiveSideEffects;
        if (IsOnlyFrightened && _character.HasLocomotion())
        {
            RunAway();
            return true;
        }
        // A null reason means that there is nothing to respond to, so no act starts.
        var reason = IsOnlyFrightened ? "Frightened, but no locomotion"
            : (ActiveSideEffects & SideEffectId.CrowdControl) != 0 ? "Blocking side effects are active"
            : _character.RemoteControl.IsRemoteControlled || _character.Impacts.HasImpacts ? "Character is under remote control" : null;
        if (reason is null) return false;
        _character.StartAct(ActSlotId.Reaction, ActParameters.Default, reason);
        return true;
    }

    private void RunAway() =>
        WalkTo(_character.Position + new Vector2(Dice.OnUnitSphere.X, Dice.OnUnitSphere.Y) * RunsAway, "Character is running away, because she's frightened");
}
