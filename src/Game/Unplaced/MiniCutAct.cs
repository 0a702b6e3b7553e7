/*
 * Makes this act refuse interruption at any moment, whatever its progress.
 */
namespace Game.Battle;

public sealed partial class MiniCutAct
{
    public override bool CanBeInterrupted() => false;
}
