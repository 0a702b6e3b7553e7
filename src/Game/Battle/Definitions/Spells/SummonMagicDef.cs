/*
 * Says which characters a summoning spell calls and how many, and creates the SummonMagic that
 * does it. Powers and area stay as inherited: the one Power, and no area.
 */
namespace Game.Battle;

/// Calls characters to where it is cast, after a delay in seconds.
public sealed class SummonMagicDef : SpellKindDef<SummonMagicDef.ModDef>
{
    public int CharacterCount = 1;
    public string CharacterId = "";
    public bool StayInRadius = true;
    public int CharacterTargetDetectionRange = 500;     // that radius
    public float Delay;

    public override MagicBase CreateMagic(MagicInstanceGo instance) => new SummonMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public int CharacterCount = Unset.Int;
        public string CharacterId = "";
        /// <summary>
        /// A plain bool would start as false and look like a change; None marks the field as not
        /// set.
        /// </summary>
        public SerializableBool3 StayInRadius = SerializableBool3.None;
        public int CharacterTargetDetectionRange = Unset.Int;
        public float Delay = Unset.Float;
    }
}
