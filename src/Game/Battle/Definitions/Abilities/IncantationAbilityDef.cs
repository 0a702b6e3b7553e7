/*
 * Lists powers that take effect together, and creates the IncantationAct that works them.
 */
namespace Game.Battle;

/// Works several powers at once, without a blow.
public sealed class IncantationAbilityDef : AbilityKindDef<IncantationAbilityDef.ModDef>
{
    public PowerDef[]? Powers;
    public VfxSetupDef[]? StartEffects, PowerTimeEffects;
    public bool Turn;
    public CatchAreaDef? CatchArea;

    /// <summary>
    /// The first of the list stands for the ability where a single power is asked for; the result
    /// is null when the list is null or empty.
    /// </summary>
    public override PowerDef? GetPowerDef() => Powers?.FirstOrDefault();
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => Powers ?? [];
    /// <summary>
    /// OrAimTarget swaps a none area for the aimed target, so an authored area that converts to
    /// none falls back too.
    /// </summary>
    public override CatchArea GetCatchArea() => OrAimTarget(CatchArea?.Convert() ?? default);
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new IncantationAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef[]? Powers;
        public VfxSetupDef[]? StartEffects, PowerTimeEffects;
        public SerializableBool3 Turn = SerializableBool3.None;
        public CatchAreaDef? CatchArea;
        public PowerDef.ModDef?[]? PowerMods;
    }
}
