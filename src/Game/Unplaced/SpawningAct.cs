/*
 * Keeps a spawning act from being interrupted and shows its timer for debugging.
 */
namespace Game.Battle;

public sealed partial class SpawningAct
{
    public override bool CanBeInterrupted() => false;
    public override string GetDebugString() => $"{Name}, Tm {_timer}/{_spawnTime}";
}
