using System.Reflection;
using static Game.Battle.IModdableDef;

namespace Game.Battle;

public sealed partial class SpellDef
{
    /// In their fixed order: a new kind joins here.
    private static readonly Func<SpellDef, ISpellDefSpecialisation?>[] Kinds =
    [
        static spell => spell.Instant, static spell => spell.Periodic, static spell => spell.Trigger, static spell => spell.Moving,
        static spell => spell.Tornado, static spell => spell.Arrow, static spell => spell.ChainMagic, static spell => spell.PathMagic,
        static spell => spell.Summon,
    ];

    /// Those that are set.
    public IEnumerable<ISpellDefSpecialisation> GetAllSpecializations() => Kinds.Select(kind => kind(this)).OfType<ISpellDefSpecialisation>();

    public PowerDef? GetPowerDef() => MainKind.GetPowerDef();
    public CatchArea GetCatchArea() => MainKind.GetCatchArea();
    public IEnumerable<PowerDef?> GetAllPowerDefs() => GetAllSpecializations().SelectMany(kind => kind.GetAllPowerDefs());

    /// Battles ask all the time, so this costs no memory.
    private ISpellDefSpecialisation MainKind
    {
        get
        {
            foreach (var kind in Kinds)
                if (kind(this) is { } own) return own;
            throw new NotImplementedException($"Spell {Id} has no kind.");
        }
    }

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
    private static readonly FieldInfo[] Kinds = [.. typeof(SpellModDef).GetFields()
        .Where(static field => field.FieldType.IsAssignableTo(typeof(ISpellModDefSpecialisation))).OrderBy(static field => field.MetadataToken)];

    /// The mods of kinds that are set, as they stand in SpellModDef.cs.
    public IEnumerable<ISpellModDefSpecialisation> GetAllSpecializations() => Kinds.Select(kind => kind.GetValue(this)).OfType<ISpellModDefSpecialisation>();

    /// The first area that one of them brings.
    public CatchArea GetCatchArea() => GetAllSpecializations().Select(kind => kind.GetCatchArea()).FirstOrDefault(area => !area.IsNone());
}

public sealed partial class SpellHarvesterDef
{
    public Vector2 GetSpellProjectileSourceOffset() => SpellProjectileSourceOffset is [float x, float y] ? new Vector2(x, y) : Vector2.Zero;
}
