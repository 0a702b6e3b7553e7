/*
 * Turns a hit of its character into harvests for its side, on the server only. Harvest looks for
 * receivers, passes them with the hit to the Harvester that this component owns, and has it pay
 * out straight away. The Harvester calls back here to learn where its projectiles start, which is
 * at the character that was hit.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Turns the damage that a character deals into healing or charge for its side.
public sealed class HarvestComponent : CharacterComponentBase
{
    private readonly Harvester _harvester;
    private readonly List<CharacterGo> _findReceiversList = [];

    /// <summary>
    /// The level is read once, here, so a later change doesn't reach the Harvester. The character
    /// must already have its LevelGo.
    /// </summary>
    public HarvestComponent(CharacterGo character) : base(character) => _harvester = new Harvester(new Harvester.HarvesterConfig
    {
        GameplayLevel = character.Level, HarvesterCharacter = character, LevelGo = character.LevelGo!, UseProjectiles = true,
        ProjectileSourceFn = GetProjectileSource, ProjectileStartPosFn = GetProjectileStartPosition,
    });

    /// <summary>
    /// The power must have a Harvest.
    /// </summary>
    public void Harvest(PowerDef power, CharacterGo target, float damageAmount, PowerTags powerTags, uint powerClusterTicket)
    {
        _character.AssertIsServer();
        FindReceiver(power.Harvest!, out var closestReceiver, _findReceiversList);
        _harvester.ReadyHarvest(new Harvester.HarvestParcel(power, target, damageAmount, powerTags, powerClusterTicket), closestReceiver, _findReceiversList);
        // Emptied before the payout, since resolving a harvest may lead back into Harvest, which
        // fills the same list.
        _findReceiversList.Clear();
        _harvester.ExecuteHarvests();
    }

    /// Team mates of the same kind and combat group. Who harvests for itself needs none.
    public void FindReceiver(HarvesterDef harvesterDef, out CharacterGo? closestReceiver, List<CharacterGo> allReceivers)
    {
        _character.AssertIsServer();
        closestReceiver = null;
        if (harvesterDef.Receiver == HarvesterDef.ReceiverType.Self) return;

        allReceivers.Clear();
        float closest = float.PositiveInfinity;
        foreach (var candidate in _character.LevelScene.Registry.AllCharacters)
        {
            if (!candidate.IsActiveAndNotDead() || candidate.Team != _character.Team || candidate.CombatGroupName != _character.CombatGroupName) continue;
            // A forced receiver definition serves for everyone, so candidates then need none of
            // their own.
            if (harvesterDef.ForcedReceiverDef is null && candidate.Def.HarvestReceivers is not { Length: > 0 }
                || !candidate.Def.HasTraits(_character.Def.Traits))
                continue;

            allReceivers.Add(candidate);
            // The squared distance is enough to compare. On a tie the first one found stays.
            float distance = (candidate.Position - _character.Position).SqrLength;
            if (distance < closest) (closest, closestReceiver) = (distance, candidate);
        }
    }

    public SyncedObjectId GetProjectileSource(CharacterGo? harvestTarget) => harvestTarget?.SyncedObjectId ?? SyncedObjectId.Invalid;

    public void GetProjectileStartPosition(SyncedObjectId sourceId, out CharacterGo? startCharacter, out Vector2 startPosition)
    {
        // Falls back to the harvesting character when the one that was hit can't be found any
        // more.
        startCharacter = _character.FindSyncedObjectWithId<CharacterGo>(sourceId) ?? _character;
        startPosition = startCharacter.Position;
    }
}
