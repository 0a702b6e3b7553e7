/*
 * Works out the level of an enemy as multiplier times level plus an addition, but at least 1. Both
 * numbers start from the default modification, and a level-specific one can replace them. For each
 * number on its own the finders are asked in order, tags, then encounter, then standard values,
 * and the first hit wins. The finders read the level-specific modification without a null check,
 * so a caller must make sure that it is there.
 */
using Proto;

namespace Game.Battle;

/// Changes the level of enemies: for all of a battle, and closer for those with certain tags. The closest word counts.
public sealed class EnemyLevelModificationHandler(GameModeBase gameMode, EnemyLevelModification defaultModification,
    EnemyLevelModification? levelSpecificModification) : GameModeComponent(gameMode)
{
    private readonly EnemyLevelModification _defaultEnemyLevelModification = defaultModification;
    private readonly EnemyLevelModification? _levelSpecificEnemyLevelModification = levelSpecificModification;

    /// <summary>
    /// A level of 10 with multiplier 0.5 and addition -8 gives -3, which is raised to 1.
    /// </summary>
    public float ModifyEnemyLevel(float characterLevel, string tags)
    {
        float multiplier = Factor(_defaultEnemyLevelModification.Multiply), add = _defaultEnemyLevelModification.Add;
        if (_levelSpecificEnemyLevelModification is not null)
        {
            // The chain stops at the first finder that returns true, and its value stays in the
            // out variable. If none does, the default is kept, whatever that variable holds.
            if (FindLevelMultiplierTag(tags, out float found) || FindLevelMultiplierEncounter(tags, out found) || FindLevelMultiplierStandard(out found))
                multiplier = found;
            if (FindLevelAddTag(tags, out found) || FindLevelAddEncounter(tags, out found) || FindLevelAddStandard(out found)) add = found;
        }
        return Math.Max(multiplier * characterLevel + add, 1);
    }

    /// 0 means that none was set.
    private static float Factor(float multiply) => multiply == 0 ? 1 : multiply;

    /// <summary>
    /// Matching tags multiply with each other: 2 and 1.5 give 3. One match is a hit even if its own
    /// factor is unset and counts as 1.
    /// </summary>
    public bool FindLevelMultiplierTag(string tags, out float multiplier)
    {
        (multiplier, bool found) = (1, false);
        foreach (var tag in _levelSpecificEnemyLevelModification!.Tags)
            if (StringTools.ContainsTag(tag.TagName, tags)) (multiplier, found) = (multiplier * Factor(tag.Multiply), true);
        return found;
    }

    /// <summary>
    /// Matching tags add up, with their fractional parts: 1 + 0.5 from one tag and 2 from another
    /// give 3.5.
    /// </summary>
    public bool FindLevelAddTag(string tags, out float add)
    {
        (add, bool found) = (0, false);
        foreach (var tag in _levelSpecificEnemyLevelModification!.Tags)
            if (StringTools.ContainsTag(tag.TagName, tags)) (add, found) = (add + tag.Add + tag.FractionalAdd, true);
        return found;
    }

    /// <summary>
    /// The first match in the order of the list wins. An encounter 3 matches the tag encounter_3.
    /// </summary>
    private EncounterLevelModification? FindEncounter(string tags)
    {
        foreach (var encounter in _levelSpecificEnemyLevelModification!.Encounters)
            if (StringTools.ContainsTag($"encounter_{encounter.Encounter}", tags)) return encounter;
        return null;
    }

    public bool FindLevelMultiplierEncounter(string tags, out float multiplier)
    {
        var encounter = FindEncounter(tags);
        // Without an encounter a 0 goes in, which Factor turns into 1.
        multiplier = Factor(encounter?.Multiply ?? 0);
        return encounter is not null;
    }

    public bool FindLevelAddEncounter(string tags, out float add)
    {
        var encounter = FindEncounter(tags);
        add = encounter is null ? 0 : encounter.Add + encounter.FractionalAdd;
        return encounter is not null;
    }

    /// <summary>
    /// A Multiply of 0 is no hit, so the default multiplier stays in force.
    /// </summary>
    public bool FindLevelMultiplierStandard(out float multiplier)
    {
        multiplier = Factor(_levelSpecificEnemyLevelModification!.Multiply);
        return _levelSpecificEnemyLevelModification.Multiply != 0;
    }

    public bool FindLevelAddStandard(out float add)
    {
        var level = _levelSpecificEnemyLevelModification!;
        add = level.Add + level.FractionalAdd;
        // Looks at the parts and not at the sum: 1 and -1 add up to 0, yet count as a hit and
        // replace the default.
        return level.Add != 0 || level.FractionalAdd != 0;
    }
}
