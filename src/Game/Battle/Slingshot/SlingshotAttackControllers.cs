/*
 * Two controllers that attack during a flight when their trigger goes off. Each gets the results
 * gathered so far and returns them, so several can add to one answer; neither sets a trajectory
 * segment. The first resolves powers around the hero's own aim and adds nothing. The second looks
 * for a target, shoots at once on the server and adds sync triggers for clients.
 */
namespace Game.Battle;

public sealed class SlingshotResolvePowerController(CharacterGo character, SlingshotActV2 slingshotAct, SlingshotResolvePowerDef def)
    : SlingshotSubControllerBase(character, slingshotAct)
{
    private readonly SlingshotResolvePowerDef _def = def;

    public override SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar)
    {
        // With no powers, or without a server scene, the trigger passes without effect.
        if (_def.AimedPowers is { Length: > 0 } powers)
            ServerLevelScene.Instance?.Combat.ResolveAimedPowers(_character, _character, powers, Combat.PowerTags.Slingshot, 0);
        return resultsSoFar;
    }
}

/// Shoots from the air. Clients fire their copy when their hero is there.
public sealed class SlingshotRangedAttackController(CharacterGo character, SlingshotActV2 slingshotAct, SlingshotRangedAttackDef def)
    : SlingshotSubControllerBase(character, slingshotAct)
{
    private const Combat.PowerTags Tags = Combat.PowerTags.Slingshot | Combat.PowerTags.Projectile;

    private readonly SlingshotRangedAttackDef _def = def;

    public override SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar)
    {
        if (_def.AimAssists is not { } aimAssists || _def.AimFilter is not { } aimFilter) return resultsSoFar;

        var aim = AimResult.NoneResults;
        Targeting.DoAimAssist(_character, aimAssists, aimFilter, CatchArea.None, 0, ref aim);
        // Nobody to aim at: no shot, no turn.
        if (!aim.IsValid()) return resultsSoFar;

        var way = aim.Position - _character.Position;
        // A target at the very same point and altitude gives the shot no direction, so it is left
        // out.
        if (way.Length > 0 || aim.Altitude != _character.Altitude.FundamentalAltitude)
        {
            // Booked before the shot, because the projectile carries the ticket along. It is 0
            // without a target character, a power or a server scene.
            uint booking = aim.Character.Exists() && _def.Power is not null
                ? ServerLevelScene.Instance?.Combat.BookDamage(_character, aim.Character, _def.Power, Tags) ?? 0 : 0;
            Shoot(aim, aimFilter, booking, triggerParams.DistanceTravelled, ref resultsSoFar);
        }
        // A target straight below has a way of length 0: he is shot at, but there is no direction
        // to turn to.
        if (way.Length > 0) resultsSoFar.AddSyncTrigger(SlingshotSyncTrigger.CreateSetDirection(triggerParams.DistanceTravelled, way.Normalized, false));
        return resultsSoFar;
    }

    private void Shoot(AimResult aim, AimFilterDef aimFilter, uint booking, float distance, ref SlingshotTriggerResults results)
    {
        if (_character.LevelGo?.Projectiles is not { } projectiles || _character.Def.Projectiles is not { Length: > 0 } kinds) return;

        // With two kinds, an index of 5 becomes 1 and -1 becomes 0. The check for an empty list
        // has to come first, as Clamp throws when its upper limit is -1.
        int kind = Math.Clamp(_def.ProjectileIdx, 0, kinds.Length - 1);
        var teamMask = _character.LevelScene.GameMode.GetTeamMaskFromFilter(_character, aimFilter.TeamFilter);
        uint ticket = projectiles.CreateProjectile(_character, Vector2.Zero, aim,
            new Shot(NewCharacterAssets.GenerateProjectileId(_character.Def.CharTypeId, kind), _character)
            {
                PowerDef = _def.Power, TeamMask = teamMask, TagsToPassAlong = Tags, DamageBookingTicket = booking,
            });
        if (ticket == Projectiles.INVALID_PROJECTILE_SPAWN_TICKET) return;

        // The server's projectile flies now; clients get the same ticket with the distance at
        // which to fire.
        projectiles.FireProjectile(ticket);
        results.AddSyncTrigger(SlingshotSyncTrigger.CreateFireProjectile(distance, ticket));
    }
}
