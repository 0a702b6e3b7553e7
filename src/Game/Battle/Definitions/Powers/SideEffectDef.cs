using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// A status effect of a power; times in seconds.
public sealed class SideEffectDef
{
    public SideEffectId SideEffectId;
    public float SideEffectTimer, SideEffectLevelTimeMultiplier = -1;   // a negative time per level adds nothing
    public int SideEffectLevelAdd;
    public float SideEffectMinTime;                                     // left by the target's resistance
    public SideEffectParamsDef? SideEffectParams;
    public bool RespectResistance = true, ForceRespectResistance, RespectArchetype = true;
}

/// What goes with a single instance of a status effect.
public sealed class SideEffectParamsDef
{
    public SummonDef? Summon;       // for the summon curse
}
