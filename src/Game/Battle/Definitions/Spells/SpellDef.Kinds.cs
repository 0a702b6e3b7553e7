using static Game.Battle.IModdableDef;

namespace Game.Battle;

public sealed partial class SpellDef
{
    /// The kinds that are set, in their fixed order.
    public IEnumerable<ISpellDefSpecialisation> GetAllSpecializations() =>
        new ISpellDefSpecialisation?[] { Instant, Periodic, Trigger, Moving, Tornado, Arrow, ChainMagic, PathMagic, Summon }.OfType<ISpellDefSpecialisation>();

    public PowerDef? GetPowerDef() => MainKind.GetPowerDef();
    public CatchArea GetCatchArea() => MainKind.GetCatchArea();
    public IEnumerable<PowerDef?> GetAllPowerDefs() => GetAllSpecializations().SelectMany(kind => kind.GetAllPowerDefs());

    // Battles ask all the time, so this costs no memory.
    private ISpellDefSpecialisation MainKind =>
        (ISpellDefSpecialisation?)Instant ?? Periodic ?? Trigger ?? Moving ?? Tornado ?? Arrow ?? ChainMagic ?? PathMagic ?? (ISpellDefSpecialisation?)Summon ??
        throw new NotImplementedException($"Spell {Id} has no kind.");

    public bool GetTargetsCharacters() => Periodic?.TargetCharacters ?? Instant?.TargetCharacters ?? true;

    public override void Modify(IModDef? mod, ModType type)
    {
        base.Modify(mod, type);
        if (type == ModType.Override && mod is SpellModDef { ManaCost: > 0 } dearer) ManaCost = dearer.ManaCost;
    }

    // Spell instances name their mods on the wire by the index in the list.
    public SpellModDef? GetSpellMod(string? id) => Mods?.FirstOrDefault(mod => mod.Id == id);
    public int GetSpellModSyncId(string? id) => Mods is null ? -1 : Array.FindIndex(Mods, mod => mod.Id == id);
    public string? GetSpellModId(int syncId) => (uint)syncId < (Mods?.Length ?? 0) ? Mods![syncId].Id : null;
}

public sealed partial class SpellModDef
{
    /// The mods of kinds that are set, in the fixed order of the kinds.
    public IEnumerable<ISpellModDefSpecialisation> GetAllSpecializations() =>
        new ISpellModDefSpecialisation?[] { Instant, Periodic, Trigger, Moving, Tornado, Arrow, ChainMagic, PathMagic,
            Summon }.OfType<ISpellModDefSpecialisation>();

    /// The first area that one of them brings.
    public CatchArea GetCatchArea() => GetAllSpecializations().Select(kind => kind.GetCatchArea()).FirstOrDefault(area => !area.IsNone());
}

public sealed partial class SpellHarvesterDef
{
    public Vector2 GetSpellProjectileSourceOffset() => SpellProjectileSourceOffset is [float x, float y] ? new Vector2(x, y) : Vector2.Zero;
}
