/*
 * Checks whom a hero's target finder picks. The constructor puts two foes 200 and 400 above the
 * hero; each test then changes a condition such as booked damage, priority, taunt, blindness or
 * distance, and calls Sweep for the new choice.
 */
using Engine;
using Game.Battle;
using Proto;
using Game.Tests.Battle;
using static Game.Battle.CombatMaths;
using Entry = Proto.EnemyLayout.Types.Entry;
using PowerDef = Game.Battle.PowerDef;

public sealed class TargetFinderTests : IDisposable
{
    private readonly BattleStage _battle;
    private readonly CharacterGo _hero, _near, _far;
    private readonly TargetFinder _finder;

    public TargetFinderTests()
    {
        _battle = new BattleStage([CharacterTypeId.PellixGenericWizard],
            (Entry[])[BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 8), BattleStage.Foe(CharacterTypeId.ShieldlessPig, 5, 8)]).Fight();
        (_hero, _near, _far) = (_battle.Heroes[0], _battle.Foes.First(), _battle.Foes.Last());
        _finder = _hero.TargetFinder!;
        _hero.Position = new Vector2(450, 700);
        _near.Position = _hero.Position + new Vector2(0, 200);
        _far.Position = _hero.Position + new Vector2(0, 400);
        // The battle has already begun, so what the finder remembers from the old positions has to
        // go.
        _finder.Clear();
    }

    public void Dispose() => _battle.Dispose();

    private CharacterGo? Sweep()
    {
        // The best target is only as fresh as the last sweep, so sweep before reading it.
        _finder.InstantTargetSweep();
        Nothing.IsWrong(_battle.Errors);
        return _finder.BestFoundTarget;
    }

    [Fact]
    public void The_nearest_is_fought_until_its_death_is_sure()
    {
        Assert.Same(_near, Sweep());
        Assert.Equal([_near, _far], _finder.TargetHierarchy);

        // The damage is only booked, yet near is passed over from now on, and even a priority
        // doesn't bring it back.
        _battle.Scene.Combat.BookDamage(_hero, 1, 1, _near, new PowerDef { DirectDamage = 1e6f }, Combat.PowerTags.None);
        Assert.Same(_far, Sweep());
        _finder.PrioritizeTarget(_near, 1, TargetFinder.TargetPrioritizationCondition.None, "test");
        Assert.Same(_far, Sweep());
    }

    [Fact]
    public void A_priority_raises_a_target_for_a_while()
    {
        _finder.PrioritizeTarget(_far, 0.5f, TargetFinder.TargetPrioritizationCondition.None, "test");
        Assert.Same(_far, Sweep());
        // A priority runs out by ticks, not by sweeps: 0.6 seconds of them outlast its 0.5.
        for (float time = 0; time < 0.6f; time += Dt.Fixed) _finder.Tick();
        Assert.Same(_near, Sweep());
    }

    [Fact]
    public void Who_taunts_is_fought_and_who_is_blind_fights_nobody()
    {
        Assert.Same(_near, Sweep());
        // A taunt is refused until the hero bears the side effect from that foe.
        Assert.False(_finder.SetTauntTarget(_far));
        _hero.SideEffectComponent.TriggerSideEffect(_far.SyncedObjectId, 1, null, _far.Team,
            new PowerDef { SideEffectId = SideEffectId.Taunted, SideEffectTimer = 5 }, true);
        Assert.True(_finder.SetTauntTarget(_far));
        Assert.Same(_far, Sweep());

        _hero.Blackboard.Blind = true;
        Assert.Null(Sweep());
        // Blindness takes away the choice but leaves the list of candidates filled.
        Assert.NotEmpty(_finder.TargetHierarchy);
    }

    [Fact]
    public void Who_hit_last_is_fought_when_nobody_else_is_there()
    {
        // Both stand at the same far spot, so only the hit can decide for one of them, until Clear
        // forgets it.
        _near.Position = _far.Position = _hero.Position + new Vector2(0, 9000);
        Assert.Null(Sweep());
        _finder.OnDamageTaken(_far);
        Assert.Same(_far, Sweep());
        _finder.Clear();
        Assert.Null(Sweep());
    }

    /// <summary>
    /// A list or closure allocated anew in a sweep would show up here.
    /// </summary>
    [Fact]
    public void Sweeping_costs_no_memory() => Assert.Equal(0, Garbage.Of(() => _finder.InstantTargetSweep(), times: 100));
}
