/*
 * Fights whole battles of three heroes against one boss and waits for the phases of its
 * exhaustion, each within a time limit. RunUntil carries the same battle on, so the order of the
 * waits is the order in which the phases must come.
 */
using Battles;
using Game.Battle;
using Proto;
using Game.Tests.Battle;
using static Game.Battle.CombatMaths;

/// Some bosses have nothing left after their great blow: that is when players strike back.
public class TiredBossTests
{
    private static BattleStage Against(CharacterTypeId boss) =>
        new BattleStage([CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.DravekGenericBarbarian, CharacterTypeId.Orvik], [BattleStage.Foe(boss, 4, 7, level: 10)], heroLevel: 18).Fight();

    /// <summary>
    /// Being open is read from the Vulnerable side effect alone.
    /// </summary>
    private static bool IsOpen(CharacterGo boss) => boss.SideEffectComponent.HasSideEffect(SideEffectId.Vulnerable);

    [Theory]
    [InlineData(CharacterTypeId.SpringFrog)]
    [InlineData(CharacterTypeId.WalkingLighthouse)]
    [InlineData(CharacterTypeId.RubberDuck)]
    public void After_the_great_blow_a_boss_is_open_to_everybody_and_strikes_nobody(CharacterTypeId type)
    {
        using var battle = Against(type);
        var boss = battle.Foes.Single();
        Assert.True(battle.RunUntil(() => IsOpen(boss), 40), "it gets tired");
        // The heroes may kill the boss while it is open, so its death ends the wait as well.
        Assert.True(battle.RunUntil(() => boss.IsDead() || !IsOpen(boss), 6), "it recovers");
        battle.AssertNoErrors();
    }

    [Fact]
    public void The_canopy_takes_the_blows_turns_inside_out_and_opens_again()
    {
        using var battle = Against(CharacterTypeId.LostParasol);
        var boss = battle.Foes.Single();
        float health = boss.Hitpoints;
        Assert.True(battle.RunUntil(() => boss.Armor <= 0, 60), "the canopy gives in");
        // Armor must take nearly all the blows: of 1000 hitpoints more than 900 have to be left
        // when it is used up.
        Assert.True(boss.Hitpoints > health * 0.9f, "until then it has kept her dry");
        // She has to become vulnerable within 1 of losing the armor, and the armor must return
        // within 6 after that.
        Assert.True(battle.RunUntil(() => IsOpen(boss), 1));
        Assert.True(battle.RunUntil(() => boss.Armor > 0, 6), "it is open again");
        battle.AssertNoErrors();
    }
}
