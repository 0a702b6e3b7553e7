/*
 * Cannot be interrupted before the act is done.
 */
namespace Game.Battle;

public sealed partial class GeminiAttackAct
{
    public override bool CanBeInterrupted() => IsDone();
}
