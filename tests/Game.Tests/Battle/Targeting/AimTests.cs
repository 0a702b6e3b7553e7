/*
 * Checks how an aim is chosen, placed and limited, with one hero facing up and five pigs that
 * Place puts at offsets from it. The constructor sets up a fresh battle for each test, which is
 * placed but not fought, so positions stay as they are set. Aim runs a single rule through
 * Targeting.DoAimAssist; other tests call Targeting directly for rule lists, manual aims, repeated
 * client aims and walls. Offsets and expected distances count from the hero.
 */
using Engine;
using Game.Battle;
using Proto;
using Game.Tests.Battle;
using static Game.Battle.AimAssistDef;
using static Game.Battle.AimFilterDef;
using static Game.Battle.TargetProcessingDef;
using AimAssistDef = Game.Battle.AimAssistDef;
using AimFilterDef = Game.Battle.AimFilterDef;
using CatchArea = Game.Battle.CatchArea;
using Entry = Proto.EnemyLayout.Types.Entry;
using TargetProcessingDef = Game.Battle.TargetProcessingDef;

public sealed class AimTests : IDisposable
{
    /// <summary>
    /// The altitude limits span the whole range of int, so height does not decide who is caught.
    /// </summary>
    private static readonly CatchArea Line = new() { AreaShape = CatchArea.Shape.Line, LineLength = 400, LineWidth = 60, MinRelativeAltitude = int.MinValue,
        MaxRelativeAltitude = int.MaxValue };
    private static readonly CatchArea Circle = new() { AreaShape = CatchArea.Shape.Circle, CircleRadius = 100, MinRelativeAltitude = int.MinValue,
        MaxRelativeAltitude = int.MaxValue };

    private readonly BattleStage _battle;
    private readonly CharacterGo _hero;
    private readonly List<CharacterGo> _foes;

    /// The hero looks up, and nobody moves.
    public AimTests()
    {
        _battle = new BattleStage([CharacterTypeId.PellixGenericWizard],
            (Entry[])[.. Enumerable.Range(1, 5).Select(x => BattleStage.Foe(CharacterTypeId.ShieldlessPig, x, 8))]).Place();
        (_hero, _foes) = (_battle.Heroes[0], [.. _battle.Foes]);
        _hero.Position = new Vector2(450, 700);
        _hero.SetAngle(90);
    }

    public void Dispose() => _battle.Dispose();

    private void Place(params (float X, float Y)[] fromHero)
    {
        // Foes without an offset are parked far outside the reach of 2000 and 500 apart, so that
        // they neither get chosen nor form a crowd of their own.
        for (int i = 0; i < _foes.Count; i++)
            _foes[i].Position = i < fromHero.Length ? _hero.Position + new Vector2(fromHero[i].X, fromHero[i].Y) : new Vector2(-5000 - i * 500, -5000);
    }

    private AimResult Aim(AimAssistDef rule, CatchArea area, AimFilterDef? filter = null)
    {
        var aim = AimResult.NoneResults;
        // Starts from an empty aim, so whatever comes back was found by this one rule. Without a
        // filter of its own the reach is 2000.
        Targeting.DoAimAssist(_hero, [rule], filter ?? new AimFilterDef { AttackReach = 2000 }, area, 0, ref aim);
        Nothing.IsWrong(_battle.Errors);
        return aim;
    }

    [Theory]
    [InlineData(SortingType.Closest, 0)]
    [InlineData(SortingType.Furthest, 2)]
    [InlineData(SortingType.LeastHealthAbs, 1)]
    public void The_best_single_target_is_the_one_that_the_rule_prefers(SortingType prefer, int expected)
    {
        // The distances are 150, about 269 and about 412, and foe 1 alone is nearly dead, so the
        // three rules must pick three different foes.
        Place((0, 150), (100, 250), (-100, 400));
        _foes[1]._health.Set(5);
        Assert.Same(_foes[expected], Aim(new AimAssistDef { Selection = TargetSelectionType.BestSingleTarget, Prioritize = prefer }, CatchArea.None).Character);
    }

    [Fact]
    public void A_priority_comes_before_the_distance()
    {
        Place((0, 150), (0, 500));
        // The farther foe, at 500 against 150, gets the higher priority, so going by distance
        // alone would pick the wrong one.
        _foes[1].SetTargetingPriority(CharacterGo.PriorityChanger.LevelSetup, CharacterDef.PriorityType.High);
        _foes[0].SetTargetingPriority(CharacterGo.PriorityChanger.LevelSetup, CharacterDef.PriorityType.Low);
        Assert.Same(_foes[1], Aim(new AimAssistDef { Selection = TargetSelectionType.BestSingleTarget, Prioritize = SortingType.Closest },
            CatchArea.None).Character);
    }

    [Fact]
    public void A_circle_goes_to_the_thickest_crowd()
    {
        // One foe stands alone on the right, while three on the left lie within 40 by 60 units and
        // fit into a circle of radius 100.
        Place((300, 0), (-200, 300), (-240, 330), (-200, 360));
        var aim = Aim(new AimAssistDef { Selection = TargetSelectionType.MaximizeTargetCount }, Circle);
        Assert.Equal(3, Targeting.GetCharactersInCatchArea(_battle.Scene, aim, Circle, false).Count());
    }

    [Fact]
    public void A_line_is_turned_to_where_most_stand()
    {
        // Two stand to the right and three to the left. The offsets of 10 are well within the
        // line's width of 60, and 350 is within its length of 400, so turning left catches one
        // more.
        Place((250, 0), (330, 0), (-150, 10), (-250, 0), (-350, -10));
        var rule = new AimAssistDef { Selection = TargetSelectionType.MaximizeTargetCount };
        var aim = Aim(rule, Line, new AimFilterDef { AttackReach = 2000, AimUsage = AimUsageModifier.AsAimDirection });
        Assert.True(aim.Direction.X < -0.9f, $"{aim.Direction}");
        Assert.Equal(_hero.Position, aim.Position);
        // Counts with the area that the aim itself carries, and only foes, so nobody else who
        // stands in it changes the number.
        Assert.Equal(3, Targeting.GetCharactersInCatchArea(_battle.Scene, aim, aim.CustomCatchArea, false).Count(_foes.Contains));
    }

    [Fact]
    public void Aiming_costs_no_memory()
    {
        Place((0, 150), (100, 250), (-100, 400));
        // Rules and filters are made outside the measured action, as their own allocations would
        // otherwise be counted.
        AimAssistDef[] single = [new() { Selection = TargetSelectionType.BestSingleTarget, Prioritize = SortingType.Closest }],
            most = [new() { Selection = TargetSelectionType.MaximizeTargetCount }];
        AimFilterDef position = new() { AttackReach = 2000 }, direction = new() { AttackReach = 2000, AimUsage = AimUsageModifier.AsAimDirection };
        Assert.Equal(0, Garbage.Of(() =>
        {
            var aim = AimResult.NoneResults;
            Targeting.DoAimAssist(_hero, single, position, Circle, 0, ref aim);
            Targeting.DoAimAssist(_hero, most, position, Circle, 0, ref aim);
            Targeting.DoAimAssist(_hero, most, direction, Line, 0, ref aim);
        }, times: 100));
    }

    [Fact]
    public void A_rule_that_finds_nothing_leaves_it_to_the_next()
    {
        Place((0, 150));
        var aim = AimResult.NoneResults;
        // The first rule has no current target to offer, so the second must supply a place in
        // front of the hero, who faces up the y axis.
        AimAssistDef[] rules = [new() { Selection = TargetSelectionType.CurrentTarget }, new() { Selection = TargetSelectionType.InFrontOfMyself }];
        Targeting.DoAimAssist(_hero, rules, AimFilterDef.Default, Circle, 0, ref aim);
        Assert.Equal(AimResult.ModeType.Position, aim.Mode);
        Assert.True(aim.Position.Y > _hero.Position.Y);
    }

    /// Bodies have their own radius; numbers count from the hero.
    [Theory]
    [InlineData(TargetUsage.Unmodified, 0)]
    [InlineData(TargetUsage.InFrontOf, -1)]
    [InlineData(TargetUsage.PlaceMeInFrontOf, -2)]
    [InlineData(TargetUsage.AsPosition, 0)]
    [InlineData(TargetUsage.PlaceMeBehind, 2)]
    public void An_aim_becomes_a_place_beside_its_target(TargetUsage usage, int radii)
    {
        Place((0, 300));
        float own = CharacterShape.Of(_hero).EnclosingCircleRadius(), other = CharacterShape.Of(_foes[0]).EnclosingCircleRadius();
        Targeting.ProcessAimResult(_hero, new TargetProcessingDef { IfCharacter = usage }, AimResult.Create(_foes[0], CatchArea.None), out var aim);
        // The sign of radii tells the side, with minus nearer to the hero, and its size tells
        // whose radius counts: 1 for the target's, 2 for both. With an own radius of 30 and a
        // target's of 40, InFrontOf gives 260, PlaceMeInFrontOf 230 and PlaceMeBehind 370; 0
        // leaves 300.
        Assert.Equal(300 + Math.Sign(radii) * (Math.Abs(radii) == 2 ? own + other : Math.Abs(radii) * other), aim.Position.Y - _hero.Position.Y, 0.1f);
        Assert.Same(_foes[0], aim.Character);
    }

    [Fact]
    public void A_finger_is_held_between_the_least_and_the_greatest_range_and_snaps_to_who_is_near()
    {
        Place((0, 300));
        var ability = new AbilityDef { AimFilters = new AimFilterDef { ManualAimRange = 300, MinTargetRange = 50, ManualAimSnap = ManualAimSnapType.Always },
            CloseCombat = new() };
        // The finger is 900 away and is pulled back to 300, just where the foe stands, so the aim
        // snaps to it.
        Targeting.GetManualAim(_hero, ability, _hero.Position + new Vector2(0, 900), out var aim, false);
        Assert.Same(_foes[0], aim.Character);

        // To the side the aim is held at 300 as well, but nobody is near, so it remains a bare
        // position.
        Targeting.GetManualAim(_hero, ability, _hero.Position + new Vector2(900, 0), out aim, false);
        Assert.Equal((null, 300), (aim.Character, MathF.Round(aim.Position.X - _hero.Position.X)));

        Targeting.GetManualAim(_hero, ability, _hero.Position + new Vector2(-10, 0), out aim, false);
        // The least range counts from the edge of the hero's body, so its radius is added to 50;
        // the greatest range above counts from the centre.
        Assert.Equal(-50 - CharacterShape.Of(_hero).EnclosingCircleRadius(), aim.Position.X - _hero.Position.X, 0.1f);
    }

    [Fact]
    public void A_client_can_send_neither_a_range_nor_an_area_of_its_own()
    {
        var ability = new AbilityDef { AimFilters = new AimFilterDef { ManualAimRange = 300 }, CloseCombat = new() };
        // Everything in this aim is out of bounds for the ability: the place is 5000 away, and the
        // area has a radius of a billion. The place is pulled in to 300 and the area dropped.
        var sent = AimResult.Create(_hero.Position + new Vector2(0, 5000), Vector3.Up, 7, Circle with { CircleRadius = 1e9f });
        var aim = Targeting.RepeatAim(_hero, ability, sent, false);
        Assert.Equal(300, aim.Position.Y - _hero.Position.Y, 0.1f);
        Assert.True(aim.CustomCatchArea.IsNone());

        ability.AimFilters.AttackReach = 300;
        Place((0, 1000), (0, 250));
        Assert.Same(_foes[1], Targeting.RepeatAim(_hero, ability, AimResult.Create(_foes[1], CatchArea.None), false).Character);
        // A foe beyond the reach is not kept as target: the aim becomes a place in its direction
        // at 300, while the foe at 250 stays.
        aim = Targeting.RepeatAim(_hero, ability, AimResult.Create(_foes[0], CatchArea.None), false);
        Assert.Equal((null, 300), (aim.Character, MathF.Round(aim.Position.Y - _hero.Position.Y)));
        // Numbers that make no sense are not pulled into range. NaN in the area or a coordinate of
        // 1e30 turns the whole aim into none, unlike the 5000 above.
        Assert.True(Targeting.RepeatAim(_hero, ability, sent.CopyWithCustomCatchArea(Circle with { CircleRadius = float.NaN }), false).IsNone());
        Assert.True(Targeting.RepeatAim(_hero, ability, sent.CopyWithPosition(new Vector3(1e30f, 0, 0)), false).IsNone());
    }

    [Fact]
    public void Walls_cut_an_aim_short()
    {
        bool hit = Targeting.TraceCollision(_hero, _hero.Position + new Vector2(5000, 0), false, out var reached);
        Assert.True(hit);
        Assert.InRange(reached.X, _hero.Position.X, _battle.Level.Collision.WorldBoundsXMax);
        // With nothing in the way the trace returns false and hands back the wanted point itself,
        // so reached can be used in both cases.
        Assert.False(Targeting.TraceCollision(_hero, _hero.Position + new Vector2(100, 50), false, out reached));
        Assert.Equal(_hero.Position + new Vector2(100, 50), reached);
    }
}
