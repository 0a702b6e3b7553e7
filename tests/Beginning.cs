using System.Runtime.CompilerServices;
using Engine;

/// What holds for each test of the game.
internal static class Beginning
{
#pragma warning disable CA2255      // a test project has no other place that runs before each of its tests
    [ModuleInitializer]
    internal static void Begin()
    {
        GameFiles.Kept = Path.Combine(Path.GetDirectoryName(Here())!, "bin",
            "kept");      // what can be made anew from the content is shared, also from run to run
        Host.AwaitsFiles = true;
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
