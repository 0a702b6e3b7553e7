using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// One application of a side effect; times in seconds.
public struct SideEffectTriggerParcel
{
    public SyncedObjectId sourceId;
    public float gameplayLevel;                     // of the source
    public CharacterLevel? sourceCharacterLevel;
    public TeamId sourceTeam;
    public SideEffectId sideEffectId;
    public bool overrideSideEffectTime;             // nothing else decides how long it lasts
    public float sideEffectOverrideTime;
    public bool respectArchetype, respectResistance, forceRespectResistance;
    public float sideEffectTimer, sideEffectLevelTimeMultiplier;
    public int sideEffectLevelAdd;
    public float sideEffectMinTime;
    public SideEffectParamsDef? sideEffectParams;
    public bool bypassMagicalResistance;
}
