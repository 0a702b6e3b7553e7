/*
 * Puts the state beside the Id in the debug text.
 */
namespace Game.Battle;

public sealed partial class BrainSpecialAbility
{
    public override string GetDebugString() => $"{Id} ({_state})";
}
