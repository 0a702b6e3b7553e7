/*
 * Puts one enemy opposite one hero and checks which brain the enemy ends up with once it sees, is
 * hurt, can use its ability or is frightened. Each test builds a Battle of its own, changes the
 * fighters' state by hand, steps the simulation and then reads CurrentBrainId, the charge or the
 * position. Order matters: the enemy's brain and charge are set before the first step, since from
 * then on it acts by itself.
 */
using Battles;
using Game.Battle;
using Proto;
using static Battles.Fighter;
using static Game.Battle.CharacterGo;
using static Game.Battle.CombatMaths;

public sealed class WaitingBrainTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldlessPig, Charger = CharacterTypeId.BullChargerPig;

    /// <summary>
    /// Clearing the target finder between setting the default brain and activating it keeps a
    /// target found earlier from deciding how the enemy starts.
    /// </summary>
    private static CharacterGo Waiting(Battle battle, AiMode mode)
    {
        var enemy = battle.Enemies[0];
        enemy.SetDefaultBrainFromAiMode(mode, "test");
        enemy.TargetFinder.Clear();
        enemy.ActivateDefaultBrain("test", true);
        return enemy;
    }

    [Theory]
    [InlineData(AiMode.Coma, false, false)]
    [InlineData(AiMode.Sleep, false, true)]
    [InlineData(AiMode.Guard, false, true)]         // too far away to reach anybody from its post
    [InlineData(AiMode.Seek, true, true)]
    [InlineData(AiMode.Stroll, true, true)]
    public void Enemies_wait_each_in_its_way(AiMode mode, bool fightsWhenItSees, bool fightsWhenHurt)
    {
        using var battle = Battle.With(Hero(Wizard, 3, 4), Enemy(Pig, 3, 9, level: 50));
        battle.Heroes[0].SetDefaultBrain(BrainId.Turnip, "test");
        // The stun of 60 seconds outlasts the steps below, so the hero can't hurt the enemy before
        // the test does.
        battle.Heroes[0].SideEffectComponent.TriggerSideEffect(0, 1, new CharacterLevel(), CombatMaths.TeamId.None,
            new PowerDef { SideEffectId = SideEffectId.Stunned, SideEffectTimer = 60 }, true);
        var enemy = Waiting(battle, mode);
        battle.Step(60);
        Assert.Equal(fightsWhenItSees, enemy.CurrentBrainId == BrainId.Fighting);

        battle.Scene.Combat.Enabled = true;
        // The hit is resolved directly, so it lands before the health check; the brain gets one
        // step to react.
        battle.Scene.Combat.ResolvePower(battle.Heroes[0], 1, 1, enemy, AimResult.Create(enemy, CatchArea.AimTarget), new PowerDef { BaseDamage = 10 }, 0,
            Combat.PowerTags.None);
        Assert.True(enemy.HealthNormalised < 1);
        battle.Step();
        Assert.Equal(fightsWhenHurt, enemy.CurrentBrainId == BrainId.Fighting);
    }

    [Fact]
    public void An_enemy_pays_for_its_special_ability()
    {
        using var battle = Battle.With(Hero(Wizard, 3, 4, level: 50), Enemy(Charger, 3, 9, level: 50));
        var enemy = battle.Enemies[0];
        enemy.GetSpecialCharger().SetCharge(1);
        Assert.True(battle.StepUntil(enemy.IsSpecialAbilityRunning, 10));
        Assert.True(enemy.GetSpecialCharger().ChargeNormalized < 0.2f);
    }

    [Fact]
    public void Who_is_frightened_runs_until_the_fear_is_over()
    {
        using var battle = Battle.With(Hero(Wizard, 3, 4, level: 50), Enemy(Pig, 3, 9, level: 50));
        var enemy = battle.Enemies[0];
        var start = enemy.Position;
        enemy.SideEffectComponent.TriggerSideEffect(0, 1, new CharacterLevel(), CombatMaths.TeamId.None,
            new PowerDef { SideEffectId = SideEffectId.Frightened, SideEffectTimer = 3 }, true);
        battle.Step(5);
        Assert.Equal(BrainId.ExternalInfluence, enemy.CurrentBrainId);
        Assert.True(battle.StepUntil(() => (enemy.Position - start).Length > 30, 3));
        // The limit of 4 exceeds the fear's 3, so the change has to come from its running out.
        Assert.True(battle.StepUntil(() => enemy.CurrentBrainId != BrainId.ExternalInfluence, 4));
    }
}
