namespace Game.Battle.Definitions;

/// How the fields of a mod change the fields of a definition.
public static class ModRules
{
    public static void Apply(IModdableDef definition, IModdableDef.IModDef mod, IModdableDef.ModType type) => throw new NotImplementedException();
}
