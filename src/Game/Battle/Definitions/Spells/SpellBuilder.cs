using static Game.Battle.Definitions.IModdableDef;

namespace Game.Battle.Definitions;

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
}
