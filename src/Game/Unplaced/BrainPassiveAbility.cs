/*
 * Reports the state and lets others cancel the ability by changing that state.
 */
namespace Game.Battle;

public sealed partial class BrainPassiveAbility
{
    public override string GetDebugString() => $"{Id} ({_state})";
    public void Cancel() => _state = State.Cancelling;
}
