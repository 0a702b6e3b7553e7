/*
 * Ties a brain to a single act: the subclass starts the act in OnEnterState, Tick watches the
 * slot, and when the act is done it requests the default brain.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Carries one act through, and then hands the character back.
public abstract class BrainAct : BrainBase
{
    private readonly ActSlotId _act;
    private readonly string _endReason;

    protected BrainAct(CharacterGo character, BrainId id, ActSlotId act, string endReason) : base(character, id) =>
        (_act, _endReason, _enableTargetFinder) = (act, endReason, false);

    /// <summary>
    /// An empty slot counts as done too, since null differs from false, and so does a slot that
    /// another act has taken.
    /// </summary>
    public override bool IsDone() => _character.CurrentActSlotId != _act || _character.CurrentAct?.IsDone() != false;

    public override void Tick()
    {
        // If another act took the slot, nothing is requested here; only IsDone tells.
        if (_character.CurrentActSlotId != _act || _character.CurrentAct is not { } act || !act.IsDone()) return;
        OnActDone();
        RequestDefault(_endReason);
    }

    protected virtual void OnActDone() { }
}

/// Hangs in the player's hand.
public sealed class BrainPickUp(CharacterGo character) : BrainAct(character, BrainId.PickUp, ActSlotId.PickUp, "end_of_pick_up")
{
    public override void OnEnterState() => _character.StartAct(ActSlotId.PickUp, ActParameters.Default, "picking_up");
}

/// Falls to the ground.
public sealed class BrainFalling(CharacterGo character) : BrainAct(character, BrainId.Falling, ActSlotId.Falling, "end_of_falling")
{
    public override void OnEnterState() => _character.StartAct(ActSlotId.Falling, ActParameters.Default, "falling");
}
