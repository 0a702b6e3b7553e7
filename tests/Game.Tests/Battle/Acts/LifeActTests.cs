/*
 * Tests emotes, dying, the height curves and the packing of act parameters, on small battles whose
 * characters are started and stepped by hand. Time passes only through StepUntil: with a condition
 * that is never true it simply lets the given seconds go by, otherwise its result says whether the
 * condition came in time. The parameter test needs no stepping and sends its values through
 * Travel, which writes and reads them in memory.
 */
using Battles;
using Game.Battle;
using Game.Client;
using Proto;
using static Battles.Fighter;
using static Game.Battle.YOffsetShapeDef;

/// What characters do when they don't fight.
public class LifeActTests
{
    [Fact]
    public void An_emote_waits_then_plays_and_looks_at_its_target()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.ShieldPig, 3, 2), Hero(CharacterTypeId.ShieldPig, 5, 2));
        var hero = battle.Heroes[0];
        foreach (var character in battle.Characters) ActScene.HoldStill(character);
        // The target is in the same row, at angle 0, so starting from 90 makes the turn visible.
        hero.SetTargetAngle(90);
        hero.StartAct(CharacterGo.ActSlotId.Emote,
            new EmoteActParameters { Target = battle.Heroes[1], EmoteAnim = AnimationId.Special, InitialDelay = 0.5f }, "test");

        // 0.4 is within the InitialDelay of 0.5: neither pose nor angle may change yet. Another
        // 0.2 takes the time past it and both change.
        battle.StepUntil(() => false, 0.4f);
        Assert.Equal((AnimationId.Stand, 90f), (hero.CurrentPose, hero.TargetFacingAngle));
        battle.StepUntil(() => false, 0.2f);
        Assert.Equal((AnimationId.Special, 0f), (hero.CurrentPose, hero.TargetFacingAngle));
        Assert.False(hero.CanInterruptAct());
        Assert.True(battle.StepUntil(hero.CurrentAct!.IsDone, 3));
    }

    [Fact]
    public void The_dead_lie_for_a_while_before_they_go()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.ShieldPig, 3, 2), Enemy(CharacterTypeId.ShieldPig, 3, 9));
        var enemy = battle.Enemies[0];
        float start = 0;
        enemy.DieOnServer(null, CombatMaths.TeamId.None, "test", true);
        Assert.Equal(CharacterGo.AliveState.Dying, enemy.Alive);
        // Adds a step's time whenever the condition is tested. The sum runs on through the second
        // wait, so both ranges are measured from the moment of death.
        Assert.True(battle.StepUntil(() => { start += Battle.StepTime; return enemy.Alive == CharacterGo.AliveState.Dead; }, 3));
        Assert.InRange(start, 1, 1.4f);     // the length of the pose
        Assert.True(battle.StepUntil(() => { start += Battle.StepTime; return enemy.IsDestroyed; }, 5));
        Assert.InRange(start, DeathAct.SERVER_DEATH_ACT_TIMEOUT, DeathAct.SERVER_DEATH_ACT_TIMEOUT + 0.3f);
    }

    /// <summary>
    /// Each height follows from MaxYOffset 50 over a Time of 1. Trapezoid at 0.125 is halfway up
    /// its rise of 0.25, so 25. Parabola at 0.25 is 4 * 0.25 * 0.75 * 50 = 37.5. SemiEllipse at 0.1
    /// is 0.8 from the middle, so sqrt(1 - 0.64) * 50 = 30. After the time is over the height is 0.
    /// </summary>
    [Theory]
    [InlineData(Shape.Trapezoid, 0.125f, 25)]
    [InlineData(Shape.Trapezoid, 0.5f, 50)]
    [InlineData(Shape.Trapezoid, 0.875f, 25)]
    [InlineData(Shape.Parabola, 0.5f, 50)]
    [InlineData(Shape.Parabola, 0.25f, 37.5f)]
    [InlineData(Shape.SemiSinusoid, 0.5f, 50)]
    [InlineData(Shape.SemiEllipse, 0.1f, 30)]
    [InlineData(Shape.SemiEllipse, 2, 0)]
    public void A_bob_follows_its_curve(Shape shape, float seconds, float height) =>
        Assert.Equal(height, YOffsetComponent.CalculateShape(new YOffsetShapeDef { ShapeType = shape, Time = 1, MaxYOffset = 50, RiseTime = 0.25f,
            FallTime = 0.25f }, seconds), 3);

    [Fact]
    public void Parameters_reach_a_client_as_they_were()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.ShieldPig, 3, 2), Enemy(CharacterTypeId.ShieldPig, 3, 9));
        CharacterGo hero = battle.Heroes[0], enemy = battle.Enemies[0];

        var attack = Travel(new AttackActParameters { AimResult = AimResult.Create(enemy, CatchArea.AimTarget), MinTimeBeforePower = 1.5f, RoundTripTime = 0.1f,
            ChargePaid = true }, hero);
        // ChargePaid goes in as true and comes out as false: it does not travel to the client.
        Assert.Equal((enemy, 1.5f, 0.1f, false), (attack.GetFirstCharacter(), attack.MinTimeBeforePower, attack.RoundTripTime, attack.ChargePaid));
        Assert.False(Travel(AttackActParameters.NoneParameters, hero).IsValid);

        var emote = Travel(new EmoteActParameters { Target = enemy, EmoteAnim = "Taunt", LeadInAnim = "Walk", TurnToAngleDeg = 45, InitialDelay = 2,
            TurnDuringLeadIn = true }, hero);
        Assert.Equal((enemy, "Taunt", "Walk"), (emote.Target, (string?)emote.EmoteAnim, (string?)emote.LeadInAnim));
        Assert.Equal((45f, 2f, true), (emote.TurnToAngleDeg, emote.InitialDelay, emote.TurnDuringLeadIn));
    }

    /// <summary>
    /// Writes the parameters and reads them back as a receiver would, making the new object from
    /// TheType alone. The resolver is a character of the same battle, through which references are
    /// found again, so the tests can compare them with the very same enemy.
    /// </summary>
    private static T Travel<T>(T parameters, CharacterGo resolver) where T : ActParameters
    {
        var writer = new TypedBinaryWriter();
        parameters.Pack(writer);
        var read = ActParameters.Construct[parameters.TheType]();
        read.Unpack(new TypedBinaryReader(writer.ArraySegment), resolver);
        return (T)read;
    }
}
