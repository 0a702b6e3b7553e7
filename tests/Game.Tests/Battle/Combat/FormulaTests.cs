/*
 * Checks the arithmetic beneath combat without running a battle. The theories hand numbers to the
 * static functions for hitpoints, teams and durations and compare what comes back. The tests of
 * modifiers and health pools build the object themselves and change it step by step, so each
 * expected value depends on the calls before it.
 */
using Game.Battle;
using Proto;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

public class FormulaTests
{
    /// <summary>
    /// Level 11 is ten steps above the first: 1000 * 1.1^10 = 2593.74, cut to 2593. Star rank 2
    /// takes the second entry, 1500; rank 3 has no entry and falls back on Health.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1000)]
    [InlineData(2, 0, 1100)]
    [InlineData(11, 0, 2593)]           // cut off, not rounded
    [InlineData(1, 2, 1500)]
    [InlineData(1, 3, 1000)]            // past the last star: the base
    public void Health_grows_by_a_tenth_a_level_from_its_star_ranks_base(float level, float stars, int health) =>
        Assert.Equal(health, CalculateScaledHitpoints(new CharacterDef { Health = 1000, StarHealth = [1200, 1500] }, level, stars, null));

    /// <summary>
    /// The id decides: a variation called default is ignored, even though it brings a health of 70.
    /// </summary>
    [Theory]
    [InlineData("default", 100)]
    [InlineData("wolf", 70)]
    public void A_variation_brings_its_own_health(string variation, int health) =>
        Assert.Equal(health, CalculateScaledHitpoints(new CharacterDef { Health = 100 }, 1, 1, new CharacterVariationsDef { Id = variation, Health = 70 }));

    /// <summary>
    /// A single team widens to all teams of its player, and None counts as player A's. Enemies and
    /// AllHeroes come back as they are.
    /// </summary>
    [Theory]
    [InlineData(TeamId.None, TeamId.AllPlayerA)]
    [InlineData(TeamId.SpellsC, TeamId.AllPlayerC)]
    [InlineData(TeamId.Enemies, TeamId.Enemies)]
    [InlineData(TeamId.AllHeroes, TeamId.AllHeroes)]
    public void A_team_belongs_to_its_player(TeamId team, TeamId all) => Assert.Equal(all, ExpandToTrueTeam(team));

    /// <summary>
    /// The time grows by perLevel for each level above the first: 2 + 0.5 * (5 - 1) = 4. With -9
    /// added, level 5 would become -4; it counts as 1, which leaves 2.
    /// </summary>
    [Theory]
    [InlineData(2f, -1f, 0, 5f, 2f)]            // a negative time a level adds nothing
    [InlineData(2f, 0.5f, 0, 5f, 4f)]
    [InlineData(2f, 0.5f, -9, 5f, 2f)]          // and the level never counts below 1
    public void Side_effects_last_longer_at_higher_levels(float time, float perLevel, int levelAdd, float level, float lasts) =>
        Assert.Equal(lasts, CalculateSideEffectTimer(level, null,
            new PowerDef { SideEffectTimer = time, SideEffectLevelTimeMultiplier = perLevel, SideEffectLevelAdd = levelAdd }));

    [Fact]
    public void Modifiers_multiply_by_source()
    {
        var mods = new StatModifiers<CombatModifier.Types.CombatModifierType, CombatModifier.Types.CombatModifierSource>();
        var (type, live, rules) = (CombatModifier.Types.CombatModifierType.GlobalDamageScale, CombatModifier.Types.CombatModifierSource.SourceDevLiveTweaks,
            CombatModifier.Types.CombatModifierSource.SourceBattleRulesGameData);
        // A type must be registered before it is read. The last assertion reads one that isn't,
        // and gets an exception.
        mods.RegisterMultiplier(type);
        mods.AddSource(type, 1, rules);
        Assert.False(mods.GetValue(type, rules, out _));        // 1 changes nothing

        mods.AddSource(type, 2, live);
        mods.AddSource(type, 3, live);
        Assert.Equal(6, mods.GetValue(type));
        // Setting replaces the first entry of that source, the 2, and leaves the 3 in place: 4 * 3
        // = 12.
        mods.SetValue(type, 4, live);
        Assert.Equal(12, mods.GetValue(type));
        Assert.Equal("GlobalDamageScale: x12\n    SourceDevLiveTweaks = x4\n    SourceDevLiveTweaks = x3", mods.BuildDebugString());
        Assert.Contains("not registered", Assert.Throws<ArgumentException>(() =>
            mods.GetValue(CombatModifier.Types.CombatModifierType.GlobalAttackSpeed)).Message);
    }

    /// <summary>
    /// Each change starts from 90 of 100. Add stops at the capacity, but Set may go beyond it. A
    /// larger capacity leaves the hitpoints at 90, unless the fraction is to be kept: 0.9 * 200 =
    /// 180.
    /// </summary>
    public static TheoryData<Action<HealthBase>, float, float> Changes => new()
    {
        { health => health.Sub(130), 0, 100 },
        { health => health.Add(50), 100, 100 },
        { health => health.Set(150), 150, 100 },
        { health => health.SetNewCapacity(80), 80, 80 },
        { health => health.SetNewCapacity(120), 90, 120 },
        { health => health.SetNewCapacityButKeepHealthFraction(200), 180, 200 },
        { health => health.SetFraction(1.5f), 100, 100 },
    };

    [Theory, MemberData(nameof(Changes))]
    public void Pools_keep_what_fits(Action<HealthBase> change, float hitpoints, float capacity)
    {
        foreach (var pool in new HealthBase[] { new HealthSinglePrecision(), new HealthDoublePrecision() })
        {
            pool.SetNewCapacity(100);
            pool.Set(90);
            change(pool);
            Assert.Equal((hitpoints, capacity), (pool.Hitpoints, pool.Capacity));
        }
    }

    [Fact]
    public void Small_hits_add_up_on_giants()
    {
        var giant = new HealthDoublePrecision();
        giant.SetNewCapacity(20_000_000);
        giant.SetToCapacity();
        // Near 20 million, neighbouring floats lie 2 apart, so taking 0.5 from one would change
        // nothing. In double precision the eight hits add up to 4.
        for (int i = 0; i < 8; i++) giant.Sub(0.5f);
        Assert.Equal(19_999_996, giant.Hitpoints);
    }
}
