namespace Game.Floor;

public static partial class VantorTools
{
    public static string ConstructFullyQualifiedEnumName(string enumTypeName, string enumValueName) =>
        $"{enumTypeName}.{enumValueName}".ToLowerInvariant();
}
