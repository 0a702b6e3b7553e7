/*
 * Counts regular attacks in total and in a row on one target. ResolvePowerInternal calls
 * OnResolvePower for each power of the character, and a power of the same cluster as the last
 * counted one is skipped. Hits on A, A and B, each in its own cluster, give chains of 1, 2 and 1.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Counts a character's regular attacks, and those in a row on the same target.
public sealed partial class CombatCounterComponent(CharacterGo character) : CharacterComponentBase(character)
{
    private int _regularAttackCounter, _regularAttackChainCounter;
    private SyncedObjectId _lastTarget;
    private uint _lastPowerCluster;

    public int GetRegularAttackChainCount() => _regularAttackChainCounter;

    /// The hits of one cluster are one attack.
    public void OnResolvePower(CharacterGo? target, PowerTags powerTags, uint powerClusterTicket)
    {
        if ((powerTags & PowerTags.RegularAttack) == 0) return;
        if (powerClusterTicket != NO_POWER_CLUSTER && powerClusterTicket == _lastPowerCluster) return;

        var targetId = target?.SyncedObjectId ?? SyncedObjectId.Invalid;
        // The reset must come before Increment, which stores the new target and cluster. Attacks
        // without a target never build a chain: each starts again at 1.
        if (targetId == SyncedObjectId.Invalid || targetId != _lastTarget) ResetChain();
        Increment(targetId, powerClusterTicket);
    }

    public void Increment(SyncedObjectId targetId, uint powerCluster)
    {
        (_lastTarget, _lastPowerCluster) = (targetId, powerCluster);
        _regularAttackCounter++;
        _regularAttackChainCounter++;
    }

    public void ResetChain()
    {
        // The total in _regularAttackCounter is kept.
        _regularAttackChainCounter = 0;
        _lastTarget = SyncedObjectId.Invalid;
        _lastPowerCluster = NO_POWER_CLUSTER;
    }

    public void OnCharacterDie() => ResetChain();
}
