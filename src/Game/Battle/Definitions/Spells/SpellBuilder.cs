using static Game.Battle.IModdableDef;

namespace Game.Battle;

/// Makes the spell of one cast, out of the authored one, its aspect and its mods.
public sealed class SpellBuilder(SpellDef baseSpell)
{
    // Other than with abilities, additions count before values are multiplied.
    private static readonly ModType[] Passes = [ModType.Override, ModType.ModifyAdditive, ModType.ModifyMultiplicative];

    private readonly SpellDef _baseSpell = baseSpell;
    private readonly List<SpellModDef?> _spellMods = [];
    private SpellDef? _spellOverride;

    /// The last one counts.
    public void OverrideSpell(SpellDef? spell) => _spellOverride = spell;

    public void ApplyMod(SpellModDef? mod) => _spellMods.Add(mod);

    /// Without mods the shared spell itself: nobody may change what this gives.
    public SpellDef Build()
    {
        var spell = _spellOverride ?? _baseSpell;
        if (_spellMods.Count == 0) return spell;

        var built = (SpellDef)spell.Clone();
        foreach (var pass in Passes)
            foreach (var mod in _spellMods) built.Modify(mod, pass);
        return built;
    }

    /// The spell of a cast with an aspect level (0 for none) and mods of the base spell. What the spell doesn't have is a warning.
    public static SpellDef BuildCast(SpellDef baseSpell, int aspectLevel, IEnumerable<string>? modIds)
    {
        var builder = new SpellBuilder(baseSpell);
        if (aspectLevel > 0)
        {
            if (baseSpell.Aspects is not { Length: > 0 } aspects) EngineConsole.Warning($"No spell aspects defined for spell type '{baseSpell.Id}'");
            else
            {
                if (aspectLevel > aspects.Length) EngineConsole.Warning($"Unrecognized spell aspect level {aspectLevel} for spell type '{baseSpell.Id}'");
                var aspect = aspects[Math.Min(aspectLevel, aspects.Length) - 1];
                if (aspect.Override is not null) builder.OverrideSpell(aspect.Override);
                if (aspect.Mod is not null) builder.ApplyMod(aspect.Mod);
            }
        }
        foreach (var id in modIds ?? [])
            if (baseSpell.GetSpellMod(id) is { } mod) builder.ApplyMod(mod);
            else EngineConsole.Warning($"Unrecognized spell mod '{id}' for spell type '{baseSpell.Id}'");
        return builder.Build();
    }
}
