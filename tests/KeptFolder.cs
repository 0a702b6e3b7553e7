using System.Runtime.CompilerServices;
using Engine;

/// All tests share what can be made anew from the content, also from run to run.
internal static class KeptFolder
{
#pragma warning disable CA2255      // a test project has no other place that runs before each of its tests
    [ModuleInitializer]
    internal static void Share() => GameFiles.Kept = Path.Combine(Path.GetDirectoryName(Here())!, "bin", "kept");

    private static string Here([CallerFilePath] string path = "") => path;
}
