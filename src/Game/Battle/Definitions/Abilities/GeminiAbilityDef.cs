/*
 * Holds the settings of an attack that a squad makes together, and creates the GeminiAttackAct
 * that runs it. They cover where it is centred and what happens at its start and end. It reports
 * no area to aim with.
 */
namespace Game.Battle;

/// A joint attack of a squad of copies; times in seconds.
public sealed class GeminiAbilityDef : AbilityKindDef<GeminiAbilityDef.ModDef>
{
    /// <summary>
    /// Invalid is the value 0, which the mod's fields hold until an upgrade sets them.
    /// </summary>
    public enum PositionType { Invalid, TriggeringCharacter, CharactersCentroid }
    public enum StartBehaviorType { Invalid, None, CycloneTowardPosition }
    public enum EndBehaviorType { Invalid, None, MoveToOriginalPositions }

    /// <summary>
    /// The defaults are named because a field without one would start as Invalid.
    /// </summary>
    public PositionType Position = PositionType.CharactersCentroid;
    public StartBehaviorType StartBehavior = StartBehaviorType.None;
    public EndBehaviorType EndBehavior = EndBehaviorType.None;
    public PowerDef? Power;
    public float StartBehaviorDuration, StartCycloneSpeed, EndBehaviorDuration;
    public VfxSetupDef[]? StartEffects, PowerTimeEffects, CharacterEffects;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// Replaces the inherited default, which would be the aimed target.
    /// </summary>
    public override CatchArea GetCatchArea() => CatchArea.None;
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new GeminiAttackAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PositionType Position;
        public StartBehaviorType StartBehavior;
        public EndBehaviorType EndBehavior;
        public float StartBehaviorDuration = Unset.Float, StartCycloneSpeed = Unset.Float, EndBehaviorDuration = Unset.Float;
        [EmptyCounts] public VfxSetupDef[]? StartEffects, PowerTimeEffects, CharacterEffects;
        public PowerDef.ModDef? PowerMod;
    }
}
