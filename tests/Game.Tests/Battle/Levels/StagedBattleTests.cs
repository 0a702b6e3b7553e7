/*
 * Fights a whole battle of five against eight to see that it ends and that its seed decides it,
 * then lets the same line-up stand idle and measures the memory used.
 */
using Battles;
using Game.Battle;
using Proto;
using static Battles.Fighter;

public class StagedBattleTests
{
    /// <summary>
    /// Made anew at each use. Seven foes fill a row, so the eighth starts the next one at column 0.
    /// </summary>
    private static Fighter[] FiveAgainstEight =>
    [
        .. Enumerable.Range(0, 5).Select(i => Hero(CharacterTypeId.PellixGenericWizard, 1 + i, 2, 10)),
        .. Enumerable.Range(0, 8).Select(i => Enemy(CharacterTypeId.SmallPigNoarmor, i % 7, 9 + i / 7, 6)),
    ];

    [Fact]
    public void A_battle_comes_to_its_end_and_repeats_from_its_seed()
    {
        Assert.Equal(Fight(3), Fight(3));
        Assert.NotEqual(Fight(3), Fight(4));

        static string Fight(int seed)
        {
            using var battle = Battle.With(seed, FiveAgainstEight);
            Assert.True(battle.StepUntil(() => battle.Heroes.All(hero => hero.IsDead()) || battle.Enemies.All(enemy => enemy.IsDead())));
            // Both the time of the end and the final look have to agree.
            return $"{battle.Host.Clock.Time}\n{battle.Look()}";
        }
    }

    [Fact]
    public void Standing_by_costs_no_memory()
    {
        using var battle = Battle.With(1, FiveAgainstEight);
        battle.Level.GameMode.LevelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        // A first idle stretch, so that what is allocated only once does not count below.
        battle.Step(700);
        Assert.InRange(Garbage.Of(() => battle.Step(700), times: 1), 0, 700);
    }
}
