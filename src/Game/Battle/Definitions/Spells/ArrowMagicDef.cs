/*
 * Holds the settings of a volley spell and creates the ArrowMagic that runs a cast with them.
 * ModDef mirrors them, with Unset in place of the defaults, so that 0 remains a value a mod can
 * ask for.
 */
namespace Game.Battle;

/// Volleys of the caster's projectiles; times in seconds.
public sealed class ArrowMagicDef : SpellKindDef<ArrowMagicDef.ModDef>
{
    public float Delay;
    public int numArrows = 8;               // a volley
    public float arrowDelay = 0.3f;         // between volleys
    public int numArrowsCharacter = 3;      // for each target
    public int projectileIdx = 1;

    /// <summary>
    /// Without mods this is the shared definition, so the ArrowMagic must not write to it.
    /// </summary>
    public override MagicBase CreateMagic(MagicInstanceGo instance) => new ArrowMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public float Delay = Unset.Float;
        public int NumArrows = Unset.Int;
        public float ArrowDelay = Unset.Float;
        public int NumArrowsCharacter = Unset.Int, ProjectileIdx = Unset.Int;
    }
}
