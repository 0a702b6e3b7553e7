/*
 * Places heroes in a room and waits for a foe to taunt, then starts the fight and checks that the
 * foes have stopped playing about. The order matters: the taunt is looked for between Place and
 * Fight.
 */
using Battles;
using Game.Battle;
using Proto;
using static Battles.DungeonRun;

/// Enemies pass the time until the fight.
public class AmbientAnimationTests
{
    [Fact]
    public void Somebody_taunts_while_heroes_take_their_places_and_fights_all_the_same()
    {
        using var run = new DungeonRun([CharacterTypeId.CorvanGenericPaladin],
            [[Foe(CharacterTypeId.ShieldlessPig, 2, 7), Foe(CharacterTypeId.ShieldlessPig, 3, 7), Foe(CharacterTypeId.LargeBrutePig, 5, 8)]], heroLevel: 3);
        run.Place();
        Assert.True(run.StepUntil(() => run.Foes.Exists(static foe => foe.CurrentPose == AnimationId.Taunt), 60));
        // Waits for the taunt to end by itself, before the fight could cut it short.
        Assert.True(run.StepUntil(() => run.Foes.TrueForAll(static foe => !foe.Blackboard.PlayingAmbientAnimations), 60), "the taunt is over at some time");
        run.Fight();
        run.Step(35);
        Assert.DoesNotContain(run.Foes, static foe => foe.Blackboard.PlayingAmbientAnimations);
        Nothing.IsWrong(run.Faults);
    }
}
