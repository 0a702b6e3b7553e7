/*
 * Starts the MiniCut act on entry and counts as done once SetDone is called.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Leaves the character to a mini cut-scene.
public sealed class BrainMiniCutActor : BrainBase
{
    private bool _done;

    public BrainMiniCutActor(CharacterGo character) : base(character, BrainId.MiniCutActor) => _enableTargetFinder = false;

    public override bool IsDone() => _done;
    public void SetDone() => _done = true;

    public override void OnEnterState()
    {
        // Without this, a second cut-scene would count as done from its start.
        _done = false;
        _character.StartAct(ActSlotId.MiniCut, ActParameters.Default, "Enter MiniCut State");
    }
}
