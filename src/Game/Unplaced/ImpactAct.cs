/*
 * Refuses interruption whatever state the impact act is in.
 */
namespace Game.Battle;

public sealed partial class ImpactAct
{
    public override bool CanBeInterrupted() => false;
}
