namespace Game.Floor;

/// Where exported records lie beside a source checkout.
public static class GameDataHelpers
{
    public const string exportBasePath = "../../server/data/export/";
    public const int NumFoldersToGameDataBasePath = 2;

    public static string GetAssetPath(string relPath) => exportBasePath + relPath;
}
