/*
 * Runs attack abilities in an ActScene and compares the hits on each enemy with what timing and
 * distance allow. The hero stands on (3, 4) and cells lie 100 units apart, so a Circle(150) around
 * him takes in Near at 100 and Beside at about 141, but not Far at 400. Expected arrays follow the
 * order in which the enemy cells are given, so Far comes first where it is the target. To look at
 * an act midway, a test gives Run a time before or after PowerTime, or within a movement.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static ActScene;

/// One small scene for each kind of attack.
public class AttackActTests
{
    private static readonly Vector2Int Near = new(3, 5), Beside = new(4, 5), Far = new(3, 8);
    private static CatchAreaDef Circle(float radius) => new() { CircleRadius = radius };

    [Fact]
    public void Close_combat_hits_everyone_in_its_area_once_when_its_power_comes()
    {
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.5f, CloseCombat = new() { Power = Hit, CatchArea = Circle(150) } }, Near, Beside, Far);
        // 0.4 seconds is short of PowerTime 0.5, so the first check must find no hits. The second
        // Run carries the same act past it to its end.
        scene.Start(scene.Enemies[0]).Run(0.4f);
        Assert.Equal([0, 0, 0], scene.Hits);
        scene.Run();
        Assert.Equal([1, 1, 0], scene.Hits);
    }

    [Fact]
    public void A_blow_that_is_called_off_strikes_nobody()
    {
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.2f, CloseCombat = new() { Power = Hit, CatchArea = Circle(150) } }, Near);
        scene.Start(scene.Enemies[0]).Act.Cancel();
        // The cancelled act gets a tick by hand before the battle steps on, so a blow that still
        // came from either would show up in Hits.
        scene.Act.Tick();
        scene.Battle.Step(20);
        Assert.Equal([0], scene.Hits);
    }

    [Fact]
    public void A_projectile_needs_its_time_to_arrive()
    {
        var shot = new AbilityDef { PowerTime = 0.2f, RangedCombat = new() { Power = Hit, ProjectileIndex = 0 } };
        using var scene = new ActScene(CharacterTypeId.PellixGenericWizard, shot, Far);
        // At 0.25 the power time of 0.2 is past, yet the target is four cells away and must still
        // be unhurt.
        scene.Start(scene.Enemies[0]).Run(0.25f);
        Assert.Equal([0], scene.Hits);
        // Run waits for the act alone, not for the projectile, so the battle steps on to let it
        // arrive.
        scene.Run().Battle.Step(35);
        Assert.Equal([1], scene.Hits);
    }

    [Fact]
    public void A_shot_that_is_broken_off_takes_its_projectile_and_its_booking_along()
    {
        // The damage is far beyond the target's health, because only a shot that would kill makes
        // IsBookedToDie true.
        var shot = new AbilityDef { PowerTime = 0.5f, RangedCombat = new() { Power = new PowerDef { DirectDamage = 1e6f }, ProjectileIndex = 0 } };
        using var scene = new ActScene(CharacterTypeId.PellixGenericWizard, shot, Far);
        // The act is broken off at 0.2, before its power at 0.5. The booking is there from before
        // the power, so ending the act has to take it back, or the enemy would go on counting as
        // doomed.
        scene.Start(scene.Enemies[0]).Run(0.2f);
        Assert.True(scene.Battle.Scene.Combat.IsBookedToDie(scene.Enemies[0]));
        scene.EndAct();
        Assert.False(scene.Battle.Scene.Combat.IsBookedToDie(scene.Enemies[0]));
        scene.Battle.Step(70);
        Assert.Equal([0], scene.Hits);
    }

    [Fact]
    public void An_incantation_works_each_of_its_powers_on_each_target()
    {
        // Two powers on each of the two enemies in the circle make 2 and 2.
        using var scene = new ActScene(new AbilityDef { Incantation = new() { Powers = [Hit, Hit], CatchArea = Circle(150) } }, Near, Beside, Far);
        scene.Start(scene.Enemies[0]).Run();
        Assert.Equal([2, 2, 0], scene.Hits);
    }

    [Fact]
    public void Who_goes_by_suicide_takes_others_along()
    {
        var blast = new PowerDef { DirectDamage = Damage, IsAoe = true, RangeFilter = CombatMaths.AreaCategory.Medium };
        using var scene = new ActScene(new AbilityDef { Suicide = new() { Power = blast } }, Near, Far);
        // No aim is needed, as the blast goes off around the hero: Near at 100 units is within the
        // medium range, Far at 400 is not.
        scene.Start(AimResult.NoneResults).Run(5);
        Assert.Equal([1, 0], scene.Hits);
        Assert.True(scene.Hero.IsDead());
    }

    [Fact]
    public void A_golden_fist_is_over_once_it_is_on_its_way_back()
    {
        var blast = new PowerDef { DirectDamage = Damage, IsAoe = true, RangeFilter = CombatMaths.AreaCategory.Small };
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.5f, GoldenFist = new() { Power = blast, ReturnDelay = 3 } }, Far, Near);
        // The blow lands at the target, so Far is hit and Near, right beside the hero, is not. The
        // act is still going at 2.9 and done by 3.2, so ReturnDelay 3 counts from the start of the
        // act; counted from PowerTime 0.5 it would end at 3.5.
        scene.Start(scene.Enemies[0]).Run(2.9f);
        Assert.Equal([1, 0], scene.Hits);
        Assert.False(scene.Act.IsDone());
        scene.Run(0.3f);
        Assert.True(scene.Act.IsDone());
    }

    [Theory]
    [InlineData(false, 2)]      // once on each leg
    [InlineData(true, 0)]       // only who is near when it begins
    public void A_charge_hits_whoever_is_near_its_path(bool onlyDamageOnce, int hits)
    {
        // A function and not a shared value, so that changing the coordinate of the way back
        // leaves the way out alone.
        PathPointDef Leg() => new() { Coordinate = [0, 1], CanScale = [true, true] };
        PathPointDef back = Leg();
        back.Coordinate = [0, -1];
        var charge = new ChargeAbilityDef
        {
            Power = Hit, OnlyDamageOnce = onlyDamageOnce, MaxDistance = 400, PathWidth = 60, MoveSpeed = 400, PowerTimeEnd = 30,
            Path = new PathDef { PathPoints = [Leg(), back] },
        };
        // Both enemies are two rows ahead. The first stands on the path, the second 200 units
        // beside it, well outside the PathWidth of 60.
        using var scene = new ActScene(new AbilityDef { PowerTime = 0, Charge = charge }, new Vector2Int(3, 6), new Vector2Int(5, 6));
        var home = scene.Hero.Position;
        // The aim gives only the direction, up the column. 400 units at speed 400 take about a
        // second each way, and the second leg undoes the first, so the hero must end where he
        // began.
        scene.Start(AimResult.Create(home, Vector2.Up, 0, CatchArea.None)).Run();
        Assert.Equal([hits, 0], scene.Hits);
        Assert.True(Vector2.Distance(home, scene.Hero.Position) < 1);
        Assert.Equal(0, charge.Path.PathPoints[0].Speed);       // others fly the same path at speeds of their own
    }

    [Theory]
    [InlineData(1, new[] { 1, 0, 0 })]
    [InlineData(2, new[] { 1, 0, 1 })]      // the farthest comes second
    [InlineData(9, new[] { 1, 1, 1 })]
    public void A_charge_chain_visits_each_target_once_and_comes_back(int targetCount, int[] hits)
    {
        // The radius of 700 covers all three enemies, so TargetCount alone limits the chain. With
        // 9 there are more visits allowed than enemies, and still none is hit twice.
        var chain = new ChargeChainAbilityDef { Power = Hit, TargetCount = targetCount, DelayAtTargets = 0.1f, CatchArea = Circle(700) };
        using var scene = new ActScene(new AbilityDef { ChargeChain = chain }, Near, new Vector2Int(3, 6), Far);
        var home = scene.Hero.Position;
        scene.Start(scene.Enemies[0]).Run();
        Assert.Equal(hits, scene.Hits);
        Assert.True(Vector2.Distance(home, scene.Hero.Position) < 1);
        // The chain must leave the hero's priority as it was, or others would treat him
        // differently after the attack.
        Assert.Equal(CharacterDef.PriorityType.Normal, scene.Hero.PriorityType);
    }

    [Theory]
    [InlineData(false, 5, 3)]
    [InlineData(true, 1, 1)]
    public void A_beam_burns_whoever_it_reaches_as_long_as_it_does(bool onlyDamageOnce, int near, int far)
    {
        var beam = new BeamAbilityDef
        {
            Power = Hit, OnlyDamageOnce = onlyDamageOnce, SizeUpTime = 0.5f, SizeDownTime = 0.5f, EndDelay = 1, DamagePeriodTime = 0.2f,
            CatchArea = new() { LineWidth = 50, LineLength = 700 },
        };
        // The first two enemies stand in the line of the beam at 100 and 300 units, the third 200
        // units aside, where a width of 50 does not reach. The beam grows to its length of 700, so
        // it gets to the farther one later and hits it less often, 3 times against 5. With
        // OnlyDamageOnce the periods no longer matter.
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.2f, Beam = beam }, Near, new Vector2Int(3, 7), new Vector2Int(5, 7));
        scene.Start(AimResult.Create(scene.Hero.Position, Vector2.Up, 0, CatchArea.None)).Run();
        Assert.Equal([near, far, 0], scene.Hits);
    }

    [Theory]
    [InlineData(0.25f, 5)]
    [InlineData(0.3f, 5)]       // four drains and the last hit, though only three were booked
    public void A_targeted_beam_drains_its_targets_and_ends_with_a_last_hit(float period, int hits)
    {
        // Drains and the last hit take the same damage, so Hits adds them up: a Duration of 1 with
        // a period of 0.25 gives four drains, and PowerAtEnd makes five.
        var beam = new TargetedBeamAbilityDef { Power = Hit, PowerAtEnd = Hit, Duration = 1, PowerPeriod = period, CatchArea = Circle(150) };
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.2f, TargetedBeam = beam }, Near, Far);
        scene.Start(scene.Enemies[0]).Run();
        Assert.Equal([hits, 0], scene.Hits);
    }

    [Fact]
    public void A_line_pulls_in_whom_it_hits()
    {
        using var scene = new ActScene(Line(), Far);
        scene.Start(scene.Enemies[0]).Run();
        Assert.Equal([1], scene.Hits);
        // The enemy began 400 units away, so any distance in this range means that it was pulled,
        // but not onto the hero.
        Assert.InRange(Vector2.Distance(scene.Hero.Position, scene.Enemies[0].Position), 30, 200);
    }

    [Fact]
    public void A_line_comes_back_empty_when_the_target_gets_away_in_time()
    {
        using var scene = new ActScene(Line(), Far);
        scene.Start(scene.Enemies[0]);
        // Waits until the line is on its way out, so that the target moves after the throw and
        // before the line gets there.
        scene.Battle.StepUntil(() => scene.Hero.CurrentAct is LineAttackAct { CurrentState: LineAttackAct.AttackState.Out });
        scene.Enemies[0].Position += new Vector2(0, 301);
        var there = scene.Enemies[0].Position;
        scene.Run();
        Assert.Equal([0], scene.Hits);
        // The act can still be read here, because Run stops as soon as it is done and starts no
        // other.
        Assert.True(scene.Act.Cancelled);
        // A miss must leave no pull behind, neither a change of position nor one that is yet to
        // act.
        Assert.Equal(there, scene.Enemies[0].Position);
        Assert.False(scene.Enemies[0].Pulls.HasPullsLeft);
    }

    private static AbilityDef Line() => new() { LineAttack = new() { Power = Hit, ThrowTime = 0.5f, PullTime = 0.5f, Time = 0.4f, Offset = 10 } };

    [Fact]
    public void A_cast_works_its_power_where_it_aims()
    {
        var blast = new PowerDef { DirectDamage = Damage, IsAoe = true, RangeFilter = CombatMaths.AreaCategory.Small };
        using var scene = new ActScene(new AbilityDef { CastMagic = new() { Power = blast } }, Far, Near);
        // The power works around the target's place: Far is hit, while Near, three cells from it,
        // is outside the small range.
        scene.Start(scene.Enemies[0]).Run();
        Assert.Equal([1, 0], scene.Hits);
    }

    [Fact]
    public void A_transformed_character_is_another_variation_elsewhere()
    {
        // TimeInState 60 is longer than the 20 seconds Run allows at most, so the hero cannot have
        // turned back before the checks.
        using var scene = new ActScene(new AbilityDef { Transform = new() { TransformedVariationId = "flat", TimeInState = 60 } }, Far);
        var there = scene.Hero.Position + new Vector2(100, 0);
        scene.Start(AimResult.Create(there, Vector2.Up, 0, CatchArea.None)).Run();
        Assert.Equal("flat", scene.Hero.GetCurVariation()?.Id);
        Assert.Equal(there, scene.Hero.Position);
    }

    [Fact]
    public void Who_is_stunned_while_turning_back_turns_back_afterwards()
    {
        using var scene = new ActScene(new AbilityDef { Transform = new() { TransformedVariationId = "flat", TimeInState = 1 } }, Far);
        scene.Start(AimResult.Create(scene.Hero, CatchArea.None)).Run();
        // The hero was given the Turnip brain by the scene, so the Transform brain shows that the
        // transformation has taken control. One more step lets it act before the stun cuts in.
        Assert.True(scene.Battle.StepUntil(() => scene.Hero.CurrentBrainId == CharacterGo.BrainId.Transform, 3));
        scene.Battle.Step();
        scene.Hero.SideEffectComponent.TriggerSideEffect(SyncedObjectId.Invalid, 1, null, CombatMaths.TeamId.Enemies,
            new PowerDef { SideEffectId = CombatMaths.SideEffectId.Stunned, SideEffectTimer = 0.5f }, true);
        // The stun of 0.5 seconds ends well within these 5, so a hero who stayed transformed would
        // have lost his way back for good.
        Assert.True(scene.Battle.StepUntil(() => scene.Hero.GetCurVariation()?.Id == "default", 5));
    }

    [Fact]
    public void A_jump_lands_where_it_aims_and_hits_around_the_landing()
    {
        var jump = new JumpAttackAbilityDef { Power = Hit, MoveStartTime = 0.2f, MoveEndTime = 0.6f, CatchArea = Circle(150) };
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.7f, JumpAttack = jump }, Far, Near);
        Vector2 from = scene.Hero.Position, to = from + new Vector2(0, 400);
        // The move lasts from 0.2 to 0.6, so 0.4 is halfway: about 200 of the 400 units, which the
        // range around it allows for. The power at 0.7 comes after the landing.
        scene.Start(AimResult.Create(to, Vector2.Up, 0, CatchArea.None)).Run(0.4f);
        Assert.InRange(scene.Hero.Position.Y - from.Y, 150, 250);
        scene.Run();
        Assert.Equal(to, scene.Hero.Position);
        Assert.Equal([1, 0], scene.Hits);
    }

    [Fact]
    public void A_move_attack_tramples_the_others_and_strikes_its_target()
    {
        // The two powers differ so that Hits tells them apart: 30 points of damage count as 3 for
        // the target, 10 as 1 for the one run over.
        var run = new MoveAttackAbilityDef
        {
            PowerAtEnd = new PowerDef { DirectDamage = 3 * Damage }, PowerWhileMoving = Hit, MoveSpeed = 400, AttackDistance = 50, MoveDamageSweepWidth = 60,
            AnimStart = "Attack", AnimLoop = "CombatRun", AnimEnd = "Attack", AnimEndPowerTime = 0.1f,
        };
        // (3, 6) is on the way to Far. (5, 6) is 200 units beside it, out of the sweep of 60.
        using var scene = new ActScene(new AbilityDef { MoveAttack = run }, Far, new Vector2Int(3, 6), new Vector2Int(5, 6));
        scene.Start(scene.Enemies[0]).Run();
        Assert.Equal([3, 1, 0], scene.Hits);
        scene.EndAct();
        Assert.Equal(CharacterDef.PriorityType.Normal, scene.Hero.PriorityType);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // what has begun is finished at once
    public void A_teleport_strikes_elsewhere_also_when_it_is_interrupted(bool interrupted)
    {
        var teleport = new TeleportAttackAbilityDef { Power = Hit, TeleportStartTime = 0.2f, TeleportEndTime = 0.6f, CatchArea = Circle(150) };
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.8f, TeleportAttack = teleport }, Far, Near);
        var to = scene.Hero.Position + new Vector2(0, 400);
        scene.Start(AimResult.Create(to, Vector2.Up, 0, CatchArea.None)).Run(0.4f);
        // 0.4 lies between TeleportStartTime and TeleportEndTime. While the hero is away his
        // priority is None, which has to be put back on both ways out of the act.
        Assert.Equal(CharacterDef.PriorityType.None, scene.Hero.PriorityType);
        // EndAct comes before the power at 0.8 and no time passes after it, so the act must do the
        // move, the strike and the restoring while it ends.
        if (interrupted) scene.EndAct();
        else scene.Run();
        Assert.Equal(to, scene.Hero.Position);
        Assert.Equal([1, 0], scene.Hits);
        Assert.Equal(CharacterDef.PriorityType.Normal, scene.Hero.PriorityType);
    }

    [Fact]
    public void A_pair_whirls_in_strikes_once_and_walks_back()
    {
        var blast = new PowerDef { DirectDamage = Damage, IsAoe = true, RangeFilter = CombatMaths.AreaCategory.Small };
        var joint = new GeminiAbilityDef
        {
            Power = blast, Position = GeminiAbilityDef.PositionType.CharactersCentroid,
            StartBehavior = GeminiAbilityDef.StartBehaviorType.CycloneTowardPosition,
            EndBehavior = GeminiAbilityDef.EndBehaviorType.MoveToOriginalPositions, StartBehaviorDuration = 1, EndBehaviorDuration = 1, StartCycloneSpeed = 100,
        };
        // The first enemy stands on (4, 4), midway between the heroes on (3, 4) and (5, 4), which
        // is where the blast is centred.
        using var scene = new ActScene(new AbilityDef { PowerTime = 1, GeminiAttack = joint }, new Vector2Int(4, 4), Far);
        var sister = scene.Battle.Add(Fighter.Hero(CharacterTypeId.ShieldPig, 5, 4));
        // The scene stills only the characters it begins with, so a later one has to be held still
        // here.
        HoldStill(sister);
        var pair = new GeminiSquad(scene.Battle.Scene.Director);
        // The pair must be complete before the act starts, since the act moves both. Setup takes
        // the hero first, then the sister joins.
        pair.Setup(new GeminiSquadDef(), scene.Hero);
        pair.AddChild(sister);
        Vector2 home = scene.Hero.Position, sistersHome = sister.Position;

        scene.Start(scene.Enemies[0]).Run(1);
        // The sister starts 100 units from the centre. After a second of whirling she must be
        // nearer, but not yet on it.
        Assert.InRange(Vector2.Distance(sister.Position, (home + sistersHome) / 2), 30, 70);
        scene.Run();
        Assert.Equal([1, 0], scene.Hits);
        Assert.True(Vector2.Distance(home, scene.Hero.Position) < 5 && Vector2.Distance(sistersHome, sister.Position) < 5);
        scene.EndAct();
        // The act steers the sister by remote control. Ending it must give her back, or she would
        // stay under a control that nobody uses.
        Assert.False(sister.RemoteControl.IsRemoteControlled);
    }

    [Theory]
    [InlineData(0.2f, true)]        // before the power
    [InlineData(0.7f, false)]
    public void A_special_attack_that_never_struck_is_free(float interruptedAfter, bool refunded)
    {
        using var scene = new ActScene(new AbilityDef { PowerTime = 0.5f, CloseCombat = new() { Power = Hit, CatchArea = Circle(150) } }, Near);
        // The charger is emptied first, so that a full charge at the end can only come from a
        // refund.
        scene.Hero.GetSpecialCharger().SetCharge(0);
        var parameters = AttackActParameters.CreateFromAimResult(scene.Hero, AimResult.Create(scene.Enemies[0], CatchArea.None));
        parameters.ChargePaid = true;
        // Started directly because Start makes its own parameters and has no way to set
        // ChargePaid. The id must match the one ActScene gives its ability.
        scene.Hero.StartGenericAct("tested", parameters, "test");
        scene.Run(interruptedAfter).EndAct();
        Assert.Equal(refunded, scene.Hero.GetSpecialCharger().ChargeNormalized >= 1);
    }
}
