/*
 * Describes a single strike with an optional separate power for the middle target, and creates the
 * InstantMagic that carries it out.
 */
namespace Game.Battle;

/// Strikes once; times in seconds.
public sealed class InstantMagicDef : SpellKindDef<InstantMagicDef.ModDef>
{
    public PowerDef? CenterPower;               // for the target in the middle
    public CatchAreaDef? CatchArea;
    public bool TargetCharacters = true, PlaceAimOnTargets;
    public float Delay, PowerDelay;

    /// <summary>
    /// Gives two places, null where a power is unset; the inherited version would leave out
    /// CenterPower.
    /// </summary>
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, CenterPower];
    public override CatchArea GetCatchArea() => CatchArea?.Convert() ?? default;
    public override MagicBase CreateMagic(MagicInstanceGo instance) => new InstantMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public PowerDef? CenterPower;
        public PowerDef.ModDef? CenterPowerMod;
        public CatchAreaDef? CatchArea;
        /// <summary>
        /// None is a third state, so that a mod can tell false from not set.
        /// </summary>
        public SerializableBool3 TargetCharacters = SerializableBool3.None, PlaceAimOnTargets = SerializableBool3.None;
        public float Delay = Unset.Float, PowerDelay = Unset.Float;

        /// <summary>
        /// Replaces the interface's default of CatchArea.None, so that SpellModDef.GetCatchArea can
        /// find an area the mod brings.
        /// </summary>
        public CatchArea GetCatchArea() => CatchArea?.Convert() ?? default;
    }
}
