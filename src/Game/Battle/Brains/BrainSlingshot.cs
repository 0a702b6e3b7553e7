/*
 * Starts the slingshot act with the parameters that SetParameters must have stored before the
 * brain is entered. BeingSlingshot on the blackboard is cleared whichever way the flight ends: act
 * done, forced end or change of brain.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Carries a slingshot flight through.
public sealed class BrainSlingshot : BrainAct
{
    private SlingshotFireParams _fireParams;

    public BrainSlingshot(CharacterGo character) : base(character, BrainId.Slingshot, ActSlotId.Slingshot, "end_of_slingshot") => _enableTargetFinder = true;

    public void SetParameters(SlingshotFireParams fireParams) => _fireParams = fireParams;
    public override void OnEnterState() => _character.StartAct(ActSlotId.Slingshot, new SlingshotActParametersV2(_fireParams), "starting slingshot brain");
    public override void OnLeaveState() => _character.Blackboard.BeingSlingshot = false;
    protected override void OnActDone() => _character.Blackboard.BeingSlingshot = false;

    /// <summary>
    /// Clears the flag itself, without waiting for the requested change of brain to reach
    /// OnLeaveState.
    /// </summary>
    public void ForceEnd(string debugReason)
    {
        _character.Blackboard.BeingSlingshot = false;
        RequestDefault($"Force end slingshot because: '{debugReason}'");
    }
}
