/*
 * Holds basic spell data and stores a specialization in the member that matches its type.
 */
using Proto;

namespace Game.Battle;

public sealed partial class SpellDef
{
    public string DisplayName = "Spell";
    public ElementalType ElementalType = ElementalType.Neutral;
    public bool SingleInstance;

    /// <summary>
    /// Assigns just the matching member. Those set by earlier calls stay, and null or an unlisted
    /// type changes nothing.
    /// </summary>
    public void SetSpecialization(ISpellDefSpecialisation? kind)
    {
        switch (kind)
        {
            case InstantMagicDef set: Instant = set; break;
            case PeriodicMagicDef set: Periodic = set; break;
            case TriggerMagicDef set: Trigger = set; break;
            case MovingMagicDef set: Moving = set; break;
            case TornadoMagicDef set: Tornado = set; break;
            case ArrowMagicDef set: Arrow = set; break;
            case ChainMagicDef set: ChainMagic = set; break;
            case PathMagicDef set: PathMagic = set; break;
            case SummonMagicDef set: Summon = set; break;
        }
    }
}
