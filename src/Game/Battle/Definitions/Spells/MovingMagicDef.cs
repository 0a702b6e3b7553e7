namespace Game.Battle;

/// A wave that rolls away from the caster, in world units a second.
public sealed partial class MovingMagicDef : SpellKindDef<MovingMagicDef.ModDef>
{
    public bool ReturnToCaster;
    public float Speed = 1000;
    public bool KeepEffectInPlace;
    public PowerDef? PowerWhenDone;
    public float OffsetFrequency, OffsetMagnitude;      // a sideways wobble
    public CatchAreaDef? CatchArea;                     // a line or a cone

    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, PowerWhenDone];
    public override CatchArea GetCatchArea() => CatchArea!.Convert();       // it has to be authored
    public override MagicBase CreateMagic(MagicInstanceGo instance) => new MovingMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public SerializableBool3 ReturnToCaster = SerializableBool3.None;
        public float Speed = Unset.Float;
        public SerializableBool3 KeepEffectInPlace = SerializableBool3.None;
        public PowerDef? PowerWhenDone;
        public PowerDef.ModDef? PowerWhenDoneMod;
        public float OffsetFrequency = Unset.Float, OffsetMagnitude = Unset.Float;
        [NotImposed] public CatchAreaDef? CatchArea;    // targeting takes it from here

        public CatchArea GetCatchArea() => CatchArea?.Convert() ?? default;
    }
}
