/*
 * Marks where a power comes from with bit flags, and turns the schema's tags into those flags. A
 * schema number is a position in SchemaOrder and not a bit, so that table must keep the order of
 * the schema's numbers or powers get the wrong tags. Tags are joined with OR, one at a time.
 */
namespace Game.Battle;

public partial class Combat
{
    /// Where a power comes from.
    [Flags]
    public enum PowerTags : uint
    {
        None = 0, Melee = 1, Projectile = 2, RegularAttack = 4, SpecialAbility = 8, StatBonus = 16, CriticalAttack = 32, Passive = 64,
        PlayerSpell = 128, CharacterSpell = 256, Reflected = 512, Harvested = 1024, ProjectileFlightPath = 2048,
        RandomPowerTrigger = 4096, CriticalHeal = 8192, Boost = 16384, Slingshot = 65536,

        /// What a power passes on to the powers that it causes.
        RecursivePowerTagMask = RegularAttack | SpecialAbility | StatBonus | CriticalAttack | Passive | CriticalHeal | Boost,
        CriticalHit = CriticalAttack | CriticalHeal,
        Everything = uint.MaxValue,
    }

    /// In the order of the schema's numbers, which count up from 0.
    private static readonly PowerTags[] SchemaOrder =
    [
        PowerTags.None, PowerTags.Melee, PowerTags.Projectile, PowerTags.RegularAttack, PowerTags.SpecialAbility, PowerTags.StatBonus,
        PowerTags.CriticalAttack, PowerTags.Passive, PowerTags.PlayerSpell, PowerTags.CharacterSpell, PowerTags.Reflected,
        PowerTags.Harvested, PowerTags.ProjectileFlightPath, PowerTags.RandomPowerTrigger, PowerTags.CriticalHeal, PowerTags.Boost,
        PowerTags.Slingshot, PowerTags.RecursivePowerTagMask, PowerTags.CriticalHit, PowerTags.Everything,
    ];

    /// <summary>
    /// The cast to uint makes a negative number huge, so one comparison rejects both ends. Number 6
    /// gives CriticalAttack, which is 32; number 20 lies past the 20 entries and gives None.
    /// </summary>
    public static PowerTags FromProtoPowerTags(Proto.PowerTags tag) =>
        (uint)tag < (uint)SchemaOrder.Length ? SchemaOrder[(int)tag] : PowerTags.None;

    /// <summary>
    /// No tags at all give None, and a repeated tag changes nothing.
    /// </summary>
    public static PowerTags FromProtoPowerTags(IEnumerable<Proto.PowerTags> tags) =>
        tags.Aggregate(PowerTags.None, (all, tag) => all | FromProtoPowerTags(tag));
}
