namespace Game.Floor;

/// Where exported records lie beside a source checkout.
public static partial class GameDataHelpers
{
    public const string exportBasePath = "../../server/data/export/";

    public static string GetAssetPath(string relPath) => exportBasePath + relPath;
}
