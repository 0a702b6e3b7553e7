namespace Game.Battle;

/// One of the kinds of spells: what it does, to whom, and where.
public interface ISpellDefSpecialisation : IModdableDef
{
    /// The main power.
    PowerDef? GetPowerDef();

    /// Also the places of powers that are not set.
    IEnumerable<PowerDef?> GetAllPowerDefs();
    CatchArea GetCatchArea();
    MagicBase CreateMagic(MagicInstanceGo instance);
}

/// What an upgrade changes of a kind; it may bring an area of its own.
public interface ISpellModDefSpecialisation : IModdableDef.IModDef
{
    CatchArea GetCatchArea() => CatchArea.None;
}

/// What most kinds have in common: one power, and no area.
public abstract class SpellKindDef<TMod> : ModdableDef<TMod>, ISpellDefSpecialisation where TMod : class, IModdableDef.IModDef
{
    public PowerDef? Power;

    public virtual PowerDef? GetPowerDef() => Power;
    public virtual IEnumerable<PowerDef?> GetAllPowerDefs() => [Power];
    public virtual CatchArea GetCatchArea() => CatchArea.None;
    public abstract MagicBase CreateMagic(MagicInstanceGo instance);
}
