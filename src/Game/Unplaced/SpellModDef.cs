/*
 * Picks the part of a spell modification that belongs to a given kind of spell.
 */
namespace Game.Battle;

public sealed partial class SpellModDef
{
    /// <summary>
    /// A null or unlisted kind falls through to the last arm and gives null.
    /// </summary>
    public ISpellModDefSpecialisation? GetModForSpecialization(ISpellDefSpecialisation? kind) => kind switch
    {
        InstantMagicDef => Instant,
        PeriodicMagicDef => Periodic,
        TriggerMagicDef => Trigger,
        MovingMagicDef => Moving,
        TornadoMagicDef => Tornado,
        ArrowMagicDef => Arrow,
        ChainMagicDef => ChainMagic,
        PathMagicDef => PathMagic,
        SummonMagicDef => Summon,
        _ => null,
    };
}
