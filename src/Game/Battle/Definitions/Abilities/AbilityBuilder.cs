using static Game.Battle.IModdableDef;

namespace Game.Battle;

/// Makes the ability that a character has, out of the authored one and its upgrades.
public sealed class AbilityBuilder(AbilityDef? baseAbility)
{
    // All overrides count before anything is multiplied, and additions come to multiplied values.
    private static readonly ModType[] Passes = [ModType.Override, ModType.ModifyMultiplicative, ModType.ModifyAdditive];

    private readonly AbilityDef? _baseAbility = baseAbility;
    private readonly List<AbilityModDef> _abilityMods = [];
    private AbilityDef? _abilityOverride;

    /// The last one counts.
    public void OverrideAbility(AbilityDef? ability) => _abilityOverride = ability;

    public void ApplyMod(AbilityModDef mod) => _abilityMods.Add(mod);

    public void Reset()
    {
        _abilityOverride = null;
        _abilityMods.Clear();
    }

    /// Without upgrades the shared ability itself: nobody may change what this gives.
    public AbilityDef? Build(out bool madeAnyChanges)
    {
        var ability = _abilityOverride ?? _baseAbility;
        madeAnyChanges = _abilityOverride is not null;
        if (ability is null || _abilityMods.Count == 0) return ability;

        var built = (AbilityDef)ability.Clone();
        foreach (var pass in Passes)
            foreach (var mod in _abilityMods) built.Modify(mod, pass);
        madeAnyChanges = true;
        return built;
    }
}
