/*
 * Remembers the last folder of the dungeon browser in a static field, so only until the process
 * ends.
 */
namespace Game.DevTools;

/// Where authoring tools were last used.
public static class GameDataBrowsers
{
    private static string _lastDungeonBrowserDir = "";

    public static string LastDungeonBrowserDir { get => _lastDungeonBrowserDir; set => _lastDungeonBrowserDir = value; }
    public static void ResetDungeonBrowserDir() => _lastDungeonBrowserDir = "";
}
