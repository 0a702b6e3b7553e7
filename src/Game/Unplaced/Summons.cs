/*
 * Works out the level of summoned characters before summoning them.
 */
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class Summons
{
    /// <summary>
    /// A def.Level above 0 replaces sourceLevel: with Level 3, LevelMultiply 2 and LevelAdd 1,
    /// Create gets 7.
    /// </summary>
    public List<SyncedObjectId>? SummonCharacters(SummonDef def, float sourceLevel, TeamId sourceTeam, AimResult aim) =>
        SummonCharacters(def, CharacterLevel.Create(def.LevelAdd + def.LevelMultiply * (def.Level > 0 ? def.Level : sourceLevel)), sourceTeam, aim);
}
