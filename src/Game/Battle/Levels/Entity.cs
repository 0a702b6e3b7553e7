using Proto;

namespace Game.Battle;

public enum AiMode { Sleep, Coma, Guard, Seek, Stroll, LookForFight }
public enum PathAi { AiMode, Engage, Retaliate, Ignore }
public enum SquadBehaviour { Travel, Guard, Defend }
public enum AiCrew { None, DefaultEnemyCrew, PlayerCrew1, PlayerCrew2, PlayerCrew3, PlayerCrew4 }

/// How one character enters the battle that is no hero: an enemy, a summon or a scaffold.
public partial class Entity
{
    public string name = "";
    [NotAuthored] public string type = "";              // the name of a CharacterTypeId
    [NotAuthored] public float level, x, y;
    [NotAuthored] public int altitude;
    [NotAuthored] public GridSpaceOccupancy placement;
    public string tags = "";
    public AiMode mode;
    [NotAuthored] public AiCrew crew;
    public float scaleMultiplier = 1;
    public bool overrideHealthBarOffset;
    public float healthBarOffsetOverrideY;
    public string visualVariantSkin = "", arrivalPath = "", appearEffect = "";
    [NotAuthored] public bool isBoss;
    public bool active = true;
    public float damageSpawnedWith, healthDrainMultiplier = 1;
    [NotAuthored] public DistanceFieldStamp? collisionStamp;
    [NotAuthored] public bool moveWhenSpawned = true;
    public CharacterDef.PriorityType priorityType = CharacterDef.PriorityType.Normal;
    public string combatGroupName = "", encounterTag = "";
    [NotAuthored] public bool IsEnabledForEncounter = true;
    public EntityStatsModificationDef? statsModifications;
    public float stayInsideRadius = -1;
    public SummonLevelSetupDef[]? summoningSetups;
    public CharacterSpawnerDef? characterSpawnerDef;
}

/// An enemy or scaffold of a room, as the room's script writes it. Who is not told otherwise looks for a fight.
public sealed class RoomEntity : Entity
{
    public int uniqueIndex = -1;                        // of the room's entry that is meant

    public RoomEntity() => mode = AiMode.LookForFight;

    public RoomEntity Copy() => (RoomEntity)MemberwiseClone();
}

/// Makes a character bring forth others.
public sealed partial class CharacterSpawnerDef
{
    public float spawnedCharacterLevel;
    public int charactersSpawnedAtATime, spawnerStock, maxSpawnsAllowed;
    public string spawnedCharacterType = "";
    public bool passTagsToSpawns;
    public string giveTagsToSpawns = "";
}

/// What an ability summons in this level; -1 leaves a number as it is.
public sealed class SummonLevelSetupDef
{
    public string AbilityId = "", StagedFightName = "", StagedFightStageTag = "";
    public bool PassSetupToSummons;
    public CharacterTypeId CharacterId;
    public float LevelBase = -1, LevelMultiply = -1, LevelAdd;
    public bool IsBoss;
    public int CharactersPerSummon = -1, MaxTotalCharacters = -1, MaxConcurrentCharacters = -1;
    public bool PassMyTagsToSummons;
    public string TagsToPassToSummons = "";
}

/// Changes the stats of a character that no player controls.
public sealed class EntityStatsModificationDef
{
    public StatsMultipliers? multipliers;
    public StatsOverrides? overrides;

    public sealed class StatsMultipliers
    {
        public float maxHitpointsMultiplier = 1, damageMultiplier = 1;
    }

    public sealed class StatsOverrides
    {
        public float criticalResistanceOverride = -1;   // negative: none
    }
}
