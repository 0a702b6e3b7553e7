/*
 * Carries the settings by which a power brings further characters into battle: which kinds, how
 * many, at what level, in what place and with what they take over from the summoner. It holds data
 * and no logic. The nested ModDef repeats some of the fields, with start values that stand for
 * unset, so that a modifier states just what it changes; SummonOverridesDef varies one summon
 * among several.
 */
using Proto;

namespace Game.Battle;

/// Characters that a power calls into battle.
public sealed class SummonDef : ModdableDef<SummonDef.ModDef>
{
    public enum CharacterSelection { Random, Loop }
    public enum TeamMode { CalculateFromGameMode, SameTeam }
    public enum PositionRestriction { Invalid, None, OnlyOnValidPathFinder, OnSamePathFinderIsland }

    /// What summons take over from the summoner.
    [Flags]
    public enum SummonCarryover
    {
        /// <summary>
        /// Each value is one bit, so they combine with |: HitpointsFraction | SideEffects is 5.
        /// Everything is -1, with all bits set, so it also covers bits without a name here, such as
        /// 64.
        /// </summary>
        None = 0, HitpointsFraction = 1, StatBonuses = 2, SideEffects = 4, SpecialAbilityLevel = 8, StarRank = 16, Passives = 32,
        ChargeNormalized = 256, AttachedSpells = 512, Angle = 1024, Everything = -1,
    }

    public CharacterTypeId CharacterId;
    public CharacterTypeId[]? CharacterIds;             // further kinds
    public CharacterSelection CharacterSelector = CharacterSelection.Loop;
    public int Count = 1;
    public float Level = -1;                            // negative: the summoner's
    public float LevelMultiply = 1, LevelAdd;
    public TeamMode Team;
    public SummonCarryover Carryover;
    public SpawnFormationDef? Formation;                // none: on the aim point
    public PositionRestriction PositionRestrictions = PositionRestriction.None;
    public bool TransferDamageToSpawnedCharacters, MoveWhenSpawned;
    public Blackboard.ArrivalBehaviourType ArrivalBehavior = Blackboard.ArrivalBehaviourType.Spawning;
    public bool StayInRadius;
    public int CharacterTargetDetectionRange = 500;     // that radius
    public GeminiSquadDef? GeminiSquad;
    public PowerDef? ApplyPowerToSummons;
    public SummonOverridesDef[]? Overrides;             // by the number of the summon

    public sealed class ModDef : IModdableDef.IModDef
    {
        public CharacterTypeId CharacterId;
        public int Count = Unset.Int;
        public float Level = Unset.Float, LevelMultiply = Unset.Float, LevelAdd = Unset.Float;
        public SpawnFormationDef? Formation;
        /// <summary>
        /// Starts at Invalid, the zero value, and not at None as in the definition, so an untouched
        /// field differs from a mod that asks for None.
        /// </summary>
        public PositionRestriction PositionRestrictions;
        public PowerDef? ApplyPowerToSummons;
        public SummonOverridesDef[]? Overrides;
        public float LevelAdd_Addition;
    }
}

/// Changes a single summon of several.
public sealed class SummonOverridesDef
{
    public SpawnFormationDef? Formation;
    public PowerDef? ApplyPowerToSummon;
    public float HealthDrainMultiplier = -1;            // negative: 1
}
