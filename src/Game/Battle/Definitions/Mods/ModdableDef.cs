/*
 * Gives definitions a shallow Clone and a Modify that hands fitting mods to ModRules, which writes
 * into this very object.
 */
namespace Game.Battle;

/// A definition with mods of type `TMod`.
public abstract class ModdableDef<TMod> : IModdableDef where TMod : class, IModdableDef.IModDef
{
    public virtual IModdableDef Clone() => (IModdableDef)MemberwiseClone();

    public virtual void Modify(IModdableDef.IModDef? mod, IModdableDef.ModType type)
    {
        if (mod is TMod own) ModRules.Apply(this, own, type);
    }
}
