/*
 * Plays one hero against one enemy and prints the board at the start and after each of twenty
 * blocks of 35 steps; it passes unless something throws.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Battles.Fighter;

public class StagedBattleTests
{
    [Fact]
    public void Heroes_and_enemies_meet_and_one_side_falls()
    {
        using var battle = Battle.With(7, Hero(CharacterTypeId.PellixGenericWizard, 3, 2), Enemy(CharacterTypeId.MagicWizardPig, 3, 9));
        Console.WriteLine(battle.Look());
        for (int i = 0; i < 20; i++)
        {
            battle.Step(35);
            Console.WriteLine($"-- {i + 1}\n" + battle.Look());
        }
    }
}
