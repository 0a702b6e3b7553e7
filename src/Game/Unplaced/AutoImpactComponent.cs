/*
 * Adds targets to the seen enemies by synced id, skipping those that don't exist.
 */
namespace Game.Battle;

public sealed partial class AutoImpactComponent
{
    public void DisableTargets(params ReadOnlySpan<CharacterGo?> targets)
    {
        foreach (var target in targets)
            if (target.Exists()) _seenEnemies.Add(target.SyncedObjectId);
    }
}
