/*
 * Checks how battle data changes an enemy's level and adds to its stats. Level changes come from
 * two layers, the battle's and the closer one of the level, where the more specific entry replaces
 * the wider one; stat bonuses instead add up over the modifications registered on one handler.
 */
using Game.Battle;
using Proto;
using StatBonusDef = Proto.StatBonusDef;

/// Enemies that data makes stronger or weaker.
public class EnemyModificationTests
{
    /// <summary>
    /// Encounter 2 is listed twice on purpose: the first entry counts, giving 4 × 3 = 12 and not
    /// 36.
    /// </summary>
    private static readonly EnemyLevelModification Closer = new()
    {
        Add = 1, FractionalAdd = 0.5f,
        Tags = { new LevelModificationTag { TagName = "elite", Multiply = 2 }, new LevelModificationTag { TagName = "boss", Multiply = 1.5f, Add = 4 } },
        Encounters = { new EncounterLevelModification { Encounter = 2, Multiply = 3 }, new EncounterLevelModification { Encounter = 2, Multiply = 9 } },
    };

    /// <summary>
    /// A matching tag sets aside the encounter, the battle's factor and the plain additions: elite
    /// gives 4 × 2 = 8. Matching tags work together, 4 × 2 × 1.5 + 4 = 16.
    /// </summary>
    [Theory]
    [InlineData("", 13.5f)]                  // 4 × 3 from the battle, 1.5 from the level
    [InlineData("elite", 8)]
    [InlineData("elite,boss", 16)]
    [InlineData("elite, boss", 8)]           // the second tag begins with a space
    [InlineData("encounter_2", 12)]
    [InlineData("encounter_2,elite", 8)]
    public void The_closest_word_decides(string tags, float level)
    {
        using var battle = Battles.Battle.With();
        Assert.Equal(level, new EnemyLevelModificationHandler(battle.Level.GameMode, new() { Multiply = 3, Add = 2 }, Closer).ModifyEnemyLevel(4, tags));
        // Without a closer layer the tags change nothing, and the battle's own fraction stays out:
        // 4 × 3 + 2 = 14.
        Assert.Equal(14, new EnemyLevelModificationHandler(battle.Level.GameMode, new() { Multiply = 3, Add = 2, FractionalAdd = 0.5f },
            null).ModifyEnemyLevel(4, tags));
    }

    [Fact]
    public void Bonuses_add_up_for_names_and_tags()
    {
        using var battle = Battles.Battle.With();
        var handler = new EnemyStatsModificationHandler(battle.Level.GameMode);
        StatBonusDef Health(float percent) => new() { HitpointsPercent = percent };
        handler.AddModification(new() { FlatBonus = Health(0.1f), Tags = { new StatsModificationTag { TagName = "elite", Bonus = Health(0.5f) } } }, "test");
        // Names are matched by case, so "Boss" finds the entry without a Bonus, which adds
        // nothing.
        handler.AddModification(new() { FlatBonus = Health(0.1f),
            TiledName = { new StatsModificationTiledName { TiledName = "boss", Bonus = Health(1) },
                new StatsModificationTiledName { TiledName = "Boss" } } }, "test");
        Assert.Equal(0.2f, handler.CreateStats(new Entity { name = "Boss" }).HitpointsPercent, 0.001f);
        // Both flat bonuses, the name and the tag: 0.1 + 0.1 + 1 + 0.5 = 1.7.
        Assert.Equal(1.7f, handler.CreateStats(new Entity { name = "boss", tags = "small,elite" }).HitpointsPercent, 0.001f);
    }
}
