/*
 * Collects what one mod changes in a spell, with a part for each kind. SpellBuilder applies it to
 * a clone of the spell, once per pass.
 */
namespace Game.Battle;

/// What an upgrade changes of a spell.
public sealed partial class SpellModDef : IModdableDef.IModDef
{
    [NotImposed] public string? Id;
    /// <summary>
    /// SpellDef.Modify copies it in the override pass only, and a mod with 0 leaves the cost as it
    /// was.
    /// </summary>
    [NotImposed] public int ManaCost = -1;                      // above 0 it counts
    public AimAssistDef[]? AimAssist;

    /// <summary>
    /// The order of these fields decides whose area GetCatchArea finds first.
    /// </summary>
    public InstantMagicDef.ModDef? Instant;
    public PeriodicMagicDef.ModDef? Periodic;
    public TriggerMagicDef.ModDef? Trigger;
    public MovingMagicDef.ModDef? Moving;
    public TornadoMagicDef.ModDef? Tornado;
    public ArrowMagicDef.ModDef? Arrow;
    public ChainMagicDef.ModDef? ChainMagic;
    public PathMagicDef.ModDef? PathMagic;
    public SummonMagicDef.ModDef? Summon;

    public SoundDef CastSound, HitSound;
    public VfxRefDef StartEffect, RunningEffect, StopEffect, CharacterEffect, MissedCharacterEffect;
}
