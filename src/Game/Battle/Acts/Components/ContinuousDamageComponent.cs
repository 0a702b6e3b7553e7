/*
 * Hits characters along the path of a move, step by step. Configure prepares one power parcel on
 * the server, DealDamage sweeps a line from the old to the new position and resolves the power on
 * each new target, and Clear forgets targets and setup. _damagedTargets spans all steps, so
 * overlapping sweeps don't hit anyone twice.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Damages everyone whom a moving character sweeps over, each once.
public sealed class ContinuousDamageComponent(CharacterGo character, ActBase actBase) : ActComponent(character, actBase)
{
    private readonly Dictionary<SyncedObjectId, CharacterGo> _damagedTargets = [];
    private readonly List<CharacterGo> _targetsCache = [];
    private ResolvePowerParcel _powerParcel = ResolvePowerParcel.NonePowerParcel;
    private TargetFilterDef? _filters;

    public void Configure(uint powerClusterTicket, PowerTags tags, PowerDef? powerDef, TargetFilterDef? filters)
    {
        if (!_character.IsServer) return;
        _filters = filters;
        // The parcel is reused for every hit, and only its target and aim change. Team, level and
        // star rank stay as they were at this moment. Without a given cluster a new ticket is
        // drawn, which all hits then share.
        _powerParcel = new ResolvePowerParcel(PowerEffects.Everything)
        {
            Power = powerDef,
            PowerTags = tags,
            PowerCluster = powerClusterTicket == NO_POWER_CLUSTER ? Combat.GetPowerClusterTicket() : powerClusterTicket,
            Attacker = _character,
            AttackerTeam = _character.Team,
            AttackerLevel = _character.Level,
            AttackerStarRank = _character.StarRank,
        };
    }

    private Combat Combat => ((ServerLevelScene)_character.LevelScene).Combat;

    /// <summary>
    /// Enters targets as already damaged, so that the sweep passes over them.
    /// </summary>
    public void DisableTargets(params ReadOnlySpan<CharacterGo?> targets)
    {
        foreach (var target in targets)
            if (target.Exists()) _damagedTargets[target.SyncedObjectId] = target;
    }

    public void DealDamage(Vector2 oldPos, Vector2 newPos, float sweepWidth)
    {
        _character.AssertIsServer();
        // No filters means not configured, or cleared since: no damage.
        if (_filters is null) return;

        var way = newPos - oldPos;
        // A step from (0, 0) to (3, 4) gives a line of length 5 along (0.6, 0.8), starting at the
        // old position.
        var sweep = new CatchArea { AreaShape = CatchArea.Shape.Line, LineLength = way.Length, LineWidth = sweepWidth };
        var altitude = _character.Altitude.FundamentalAltitude;
        Targeting.GetCharactersInCatchArea(_character, _filters, AimResult.Create(oldPos, way.Normalized, altitude, CatchArea.None), sweep, true,
            _targetsCache);
        foreach (var target in _targetsCache)
        {
            if (!_damagedTargets.TryAdd(target.SyncedObjectId, target)) continue;
            _powerParcel.Target = target;
            _powerParcel.Aim = AimResult.Create(newPos, way.Normalized, altitude, CatchArea.None);
            Combat.ResolvePower(_powerParcel);
        }
    }

    public void Clear()
    {
        _damagedTargets.Clear();
        _powerParcel = ResolvePowerParcel.NonePowerParcel;
        _filters = null;
    }
}
