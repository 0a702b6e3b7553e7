/*
 * Collects stat modifications and sums those that fit an entity into one set of bonuses.
 * AddModification stores them, and CreateStats goes through the stored list anew on each call, so
 * a modification counts only for stats created after it was added.
 */
using Proto;

namespace Game.Battle;

/// Gives enemies more or less of something: all of them, or those with certain names and tags.
public sealed class EnemyStatsModificationHandler(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    private readonly List<EnemyStatsModification> _modifications = [];

    /// <summary>
    /// The reason goes to the log and isn't stored.
    /// </summary>
    public void AddModification(EnemyStatsModification modification, string debugReason)
    {
        _modifications.Add(modification);
        Log.Characters?.Log($"Added enemy stats modification from '{debugReason}'");
    }

    /// <summary>
    /// The kinds of bonus add to each other: an entity that matches one name entry and two tag
    /// entries of a modification gets three bonuses besides the flat one.
    /// </summary>
    public StatBonusDef CreateStats(Entity entity)
    {
        var all = StatBonusDef.Empty;
        foreach (var modification in _modifications)
        {
            if (modification.FlatBonus is { } flat) all.AddBonuses(flat, 1);
            all.AddBonuses(CreateTiledNameBonuses(modification.TiledName, entity.name), 1);
            all.AddBonuses(CreateTagsBonuses(modification.Tags, entity.tags), 1);
        }
        return all;
    }

    /// <summary>
    /// The name must match exactly, including upper and lower case.
    /// </summary>
    public static StatBonusDef CreateTiledNameBonuses(IEnumerable<StatsModificationTiledName> entries, string tiledName) =>
        Sum(entries.Where(entry => entry.TiledName == tiledName).Select(entry => entry.Bonus));

    public static StatBonusDef CreateTagsBonuses(IEnumerable<StatsModificationTag> entries, string tags) =>
        Sum(entries.Where(entry => StringTools.ContainsTag(entry.TagName, tags)).Select(entry => entry.Bonus));

    private static StatBonusDef Sum(IEnumerable<Proto.StatBonusDef?> bonuses)
    {
        var all = StatBonusDef.Empty;
        // An entry without a bonus adds nothing.
        foreach (var bonus in bonuses)
            if (bonus is not null) all.AddBonuses(bonus, 1);
        return all;
    }
}
