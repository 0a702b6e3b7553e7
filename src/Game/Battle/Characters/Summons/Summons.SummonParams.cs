/*
 * Carries one summon request from the ways of asking to the code that places and makes the
 * characters, so that they can all share one path. Each way sets only what it knows and leaves the
 * rest at the defaults here, so a new field needs a default that suits those who don't set it.
 */
using Proto;

namespace Game.Battle;

public sealed partial class Summons
{
    /// One request, whoever asked.
    private sealed class SummonParams
    {
        public CharacterTypeId[] characterIds = [];
        public SummonDef.CharacterSelection characterSelector;
        public int count;
        public CharacterLevel? level;
        public CharacterOriginStructure origin;

        // Where
        public SpawnFormationDef? formation;
        public Vector2 pos, dir;
        public int altitude;
        public SummonDef.PositionRestriction positionRestriction;
        public bool correctPosition, randomizePositionForCharacterShape, applySpawnCharacterOffsetDef;
        public ScaffoldStack? onScaffoldStack;
        public Blackboard.ArrivalBehaviourType arrivalBehavior;

        // For whom
        public CombatMaths.TeamId sourceTeam;
        public SummonDef.TeamMode teamSelector;
        public ISquad? squad;
        public GeminiSquadDef? geminiSquad;
        public string combatGroupName = "", tags = "", encounterTag = "";
        public bool isBoss, countsTowardsSummonTotal;

        // How they start
        public bool activeInTiled, moveWhenSpawned, shouldAlert;
        /// <summary>
        /// A negative radius is what requests pass when their definition sets no limit.
        /// </summary>
        public float damageSpawnedWith, timeEvolutionsAlive, stayInsideRadius = -1;
        public TargetFinder.Shape targetFinderShape;
        public SummonDef.SummonCarryover carryover;
        public PowerDef? applyPowerToSummons;
        public SummonOverridesDef[]? overrides;         // by the number of the summon

        /// <summary>
        /// Null without overrides, since comparing with a null length is false, and null past the
        /// end: with two overrides, index 2 has none.
        /// </summary>
        public SummonOverridesDef? OverrideOf(int index) => index < overrides?.Length ? overrides[index] : null;
    }
}
