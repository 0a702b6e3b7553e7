/*
 * Gathers the damage of a spell's hits into parcels and passes them to a Harvester together with
 * the friends who may receive them. Depending on the def's timing, Harvest does this at once for
 * each hit, or stores the parcels until OnSpellEnded pays them all out. Both paths pick receivers
 * through FindReceivers, using one reused list. The Harvester is given GetProjectileSource and
 * GetProjectileStartPosition as callbacks that tell where projectiles begin.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.SpellHarvesterDef;

namespace Game.Battle;

/// Turns the damage of a spell into charge or health for friends: with each hit, or for all hits at the end.
public sealed class MagicHarvestComponent : MagicComponentBase
{
    private readonly SpellHarvesterDef _def;
    private readonly Harvester _harvester;
    private readonly List<Harvester.HarvestParcel> _pendingHarvests = [];
    private List<CharacterGo> _findReceiversList = [];

    public MagicHarvestComponent(MagicInstanceGo magicInstance, SpellHarvesterDef def) : base(magicInstance)
    {
        _def = def;
        // With no source, CasterCharacterLevel is not read and the spell's own level counts. That
        // getter asserts the server, so build this component only there.
        _harvester = new Harvester(new Harvester.HarvesterConfig
        {
            GameplayLevel = magicInstance.Source is not null && magicInstance.CasterCharacterLevel is { } level
                ? level.GameplayLevel : magicInstance.SpellLevel,
            HarvesterCharacter = magicInstance.Source, HarvesterSpell = magicInstance, LevelGo = magicInstance.LevelGo,
            UseProjectiles = def.ProjectileSource != ProjectileSourceType.None, ProjectileSourceFn = GetProjectileSource,
            ProjectileStartPosFn = GetProjectileStartPosition,
        });
    }

    public void Harvest(PowerDef power, CharacterGo target, float damageAmount, Combat.PowerTags powerTags, uint powerClusterTicket)
    {
        var parcel = new Harvester.HarvestParcel(power, target, damageAmount, powerTags, powerClusterTicket);
        switch (_def.HarvestTiming)
        {
            case HarvestTimingType.UponSpellEnd:
                _pendingHarvests.Add(parcel);
                break;
            case HarvestTimingType.UponDamageDealt:
                // The power must carry a Harvest def, as FindReceivers reads the team mask and the
                // receiver rule from it.
                FindReceivers(power.Harvest!, out var closest, ref _findReceiversList);
                _harvester.ReadyHarvest(parcel, closest, _findReceiversList);
                _findReceiversList.Clear();
                _harvester.ExecuteHarvests();
                break;
            default: throw new ArgumentOutOfRangeException(nameof(_def.HarvestTiming), _def.HarvestTiming, null);
        }
    }

    /// Friends around the spell as it ends share everything, by the rule of the first hit.
    public void OnSpellEnded()
    {
        // End can run more than once before the spell is deleted; the emptied list then stops a
        // second payout.
        if (_def.HarvestTiming != HarvestTimingType.UponSpellEnd || _pendingHarvests.Count == 0) return;

        FindReceivers(_pendingHarvests[0].PowerDef.Harvest!, out var closest, ref _findReceiversList);
        foreach (var parcel in _pendingHarvests) _harvester.ReadyHarvest(parcel, closest, _findReceiversList);
        _findReceiversList.Clear();
        _pendingHarvests.Clear();
        _harvester.ExecuteHarvests();
    }

    public void FindReceivers(HarvesterDef harvesterDef, out CharacterGo? closestReceiver, ref List<CharacterGo> receivers)
    {
        closestReceiver = null;
        receivers.Clear();
        float closest = float.PositiveInfinity;
        var teams = ExpandToTrueTeam(_magicInstance.Team) & harvesterDef.ReceiverTeamMask;
        foreach (var candidate in _magicInstance.LevelScene.Registry.AllCharacters)
        {
            // The caster is left out, even where its team is in the mask.
            if (!candidate.Exists() || !candidate.IsActiveAndNotDead() || candidate == _magicInstance.Source || !IsTeamInMask(candidate.Team, teams)) continue;
            // Without a forced def, a character needs at least one receiver entry of its own.
            if (harvesterDef.ForcedReceiverDef is null && candidate.Def.HarvestReceivers is not { Length: > 0 }) continue;

            receivers.Add(candidate);
            float distanceSq = MathTools.DistanceSq(candidate.Position, _magicInstance.Position);
            // Squares are enough to compare: distances 3 and 4 give 9 and 16, in the same order.
            // On a tie the first one found stays, and with no receiver the result is null.
            if (distanceSq < closest) (closest, closestReceiver) = (distanceSq, candidate);
        }
    }

    public SyncedObjectId GetProjectileSource(CharacterGo? harvestTarget) => _def.ProjectileSource switch
    {
        ProjectileSourceType.FromSourceSpell => _magicInstance.SyncedObjectId,
        ProjectileSourceType.FromHarvestTarget when harvestTarget is not null => harvestTarget.SyncedObjectId,
        _ => SyncedObjectId.Invalid,
    };

    public void GetProjectileStartPosition(SyncedObjectId sourceGo, out CharacterGo? startCharacter, out Vector2 startPosition)
    {
        startCharacter = _def.ProjectileSource == ProjectileSourceType.FromHarvestTarget ? _magicInstance.FindSyncedObjectWithId<CharacterGo>(sourceGo) : null;
        // A harvest target that is no longer found leaves the start at the spell.
        startPosition = startCharacter?.Position ?? _magicInstance.Position;
        // The offset is given relative to the spell's direction, so it turns with the spell.
        if (_def.ProjectileSource == ProjectileSourceType.FromSourceSpell)
            startPosition += MathTools.Rotate2D(_def.GetSpellProjectileSourceOffset(), MathTools.AngleTowardsX(_magicInstance.Direction));
    }
}
