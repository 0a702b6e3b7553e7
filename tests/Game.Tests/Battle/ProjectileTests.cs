/*
 * Follows a battle's projectiles from their creation to the state they end in. Shoot makes a shot
 * and returns the ticket by which GetProjectileState knows it; the tests then step the battle and
 * compare that state with the health of the foes. The assertions on health rely on nobody else
 * striking, which is why each stage is fought by hand.
 */
using Engine;
using Game.Battle;
using Proto;
using Game.Tests.Battle;

public class ProjectileTests
{
    private const CharacterTypeId Tansy = CharacterTypeId.OswennaGenericArcher, Pig = CharacterTypeId.ShieldlessPig;
    private static readonly PowerDef Hit = new() { BaseDamage = 50 };

    /// <summary>
    /// With `now` false the shot waits until FireProjectile is given its ticket. The flight path is
    /// 60 wide only if there is a power for those who stand in it, else 0.
    /// </summary>
    private static uint Shoot(BattleStage battle, CharacterGo from, CharacterGo to, PowerDef? onKill = null, PowerDef? onTheWay = null, bool now = true) =>
        battle.Level.Projectiles.CreateProjectile(from, Vector2.Zero, to, new Shot(NewCharacterAssets.GenerateProjectileId(from.Def.CharTypeId, 0), from)
        {
            PowerDef = Hit, OnKillPowerDef = onKill, FlightPower = onTheWay, FlightPathWidth = onTheWay is null ? 0 : 60,
            TeamMask = CombatMaths.TeamId.Enemies, TagsToPassAlong = Combat.PowerTags.RegularAttack, FireInstantly = now,
        });

    [Fact]
    public void An_arrow_hits_when_it_gets_there()
    {
        using var battle = new BattleStage([Tansy], [BattleStage.Foe(Pig, 4, 8, 20)]).FightByHand();
        var (hero, foe) = (battle.Heroes[0], battle.Foes.First());
        var projectiles = battle.Level.Projectiles;

        uint ticket = Shoot(battle, hero, foe, now: false);
        battle.Step(20);
        Assert.Equal(ProjectileState.AwaitingActivation, projectiles.GetProjectileState(ticket));
        Assert.Equal(1, foe.HealthNormalised);

        projectiles.FireProjectile(ticket);
        Assert.True(battle.RunUntil(() => foe.HealthNormalised < 1, 2));
        Assert.Equal(ProjectileState.Complete, projectiles.GetProjectileState(ticket));
        // At 35 steps a second this is five seconds, enough for a finished arrow to be forgotten.
        battle.Step(35 * 5);
        Assert.Equal(ProjectileState.Unknown, projectiles.GetProjectileState(ticket));
        // Tickets count on, even after an arrow is forgotten.
        Assert.Equal(ticket + 1, Shoot(battle, hero, foe));
    }

    [Fact]
    public void Whoever_stands_in_the_way_is_hit_once()
    {
        using var battle = new BattleStage([Tansy],
            [BattleStage.Foe(Pig, 4, 9, 20), BattleStage.Foe(Pig, 4, 7, 20), BattleStage.Foe(Pig, 7, 7, 20)]).FightByHand();
        var foes = battle.Foes.ToArray();
        var hero = battle.Heroes[0];
        // Sharing the target's X makes the arrow fly along column 4, through the foe in row 7 and
        // well past the one in column 7.
        hero.Position = new Vector2(foes[0].Position.X, 300);
        Shoot(battle, hero, foes[0], onTheWay: Hit);
        battle.Step(60);
        // Both are of one type and level, so equal hitpoints mean equal damage: a second hit on
        // the way would show here.
        Assert.Equal(foes[0].Hitpoints, foes[1].Hitpoints, 2);
        Assert.True(foes[1].HealthNormalised < 1);
        Assert.Equal(1, foes[2].HealthNormalised);
    }

    [Fact]
    public void An_arrow_that_is_stopped_hits_nobody()
    {
        using var battle = new BattleStage([Tansy], [BattleStage.Foe(Pig, 4, 8, 20)]).FightByHand();
        var foe = battle.Foes.First();
        uint flying = Shoot(battle, battle.Heroes[0], foe), waiting = Shoot(battle, battle.Heroes[0], foe, now: false);
        battle.Step(2);
        battle.Level.Projectiles.StopProjectilesWithTarget(foe.SyncedObjectId, true);
        // Long enough for an arrow to arrive, yet short of the 175 steps after which a finished
        // one reads Unknown in the first test.
        battle.Step(60);
        Assert.Equal(1, foe.HealthNormalised);
        Assert.Equal(ProjectileState.Cancelled, battle.Level.Projectiles.GetProjectileState(flying));
        Assert.Equal(ProjectileState.Cancelled, battle.Level.Projectiles.GetProjectileState(waiting));
    }
}
