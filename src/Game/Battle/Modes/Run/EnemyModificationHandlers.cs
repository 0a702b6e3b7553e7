/*
 * Lays out the constructor arguments and method signatures of two game mode components, one about
 * the level of enemies and one about their stats. The level component stores the two modifications
 * it is given; the methods hold no calculation.
 */
using Game.Battle.Levels;
using Proto;

namespace Game.Battle;

/// Changes the level of enemies by their tags.
public sealed partial class EnemyLevelModificationHandler(GameModeBase gameMode, EnemyLevelModification defaultModification, EnemyLevelModification? levelSpecificModification) : GameModeComponent(gameMode)
{
    private readonly EnemyLevelModification _defaultModification = defaultModification;
    /// <summary>
    /// May be null, unlike the default modification, so check it before use.
    /// </summary>
    private readonly EnemyLevelModification? _levelSpecificModification = levelSpecificModification;

    public float ModifyEnemyLevel(float characterLevel, string tags) => throw new NotImplementedException();
}

/// Changes the stats of enemies by their tags and names.
public sealed partial class EnemyStatsModificationHandler(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    public void AddModification(EnemyStatsModification modification, string debugReason) => throw new NotImplementedException();
    public Definitions.StatBonusDef CreateStats(Entity entity) => throw new NotImplementedException();
}
