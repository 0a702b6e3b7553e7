using System.Globalization;
using Engine;
using Game.Floor;
using LocalBackend;
using Wander;

// A finger that wanders through the menu, presses every button that it finds, and names those that change nothing that a player could see:
//
//     dotnet run --project tests/Wander -- SEED
//
// --data FOLDER      with a copy of another player's files, such as tests/Balance writes; else with a newcomer's
// --date 2027-02-01  on another day
// --presses N        how long it wanders (400)
// --say              every press
// --texts            also names texts that can't be read well; LANG=de_DE.UTF-8 before it looks at the German ones
// --tour             opens all pages one after the other instead
// --size 1280x720    in another window

if (args is not [var first, ..] || !int.TryParse(first, CultureInfo.InvariantCulture, out int seed))
{
    Console.Error.WriteLine("Usage: Wander SEED [--data FOLDER] [--date D] [--size WxH] [--presses N] [--texts] [--tour] [--say]");
    return 2;
}
string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

EngineConsole.Output = null;
string folder = Directory.CreateTempSubdirectory("wander").FullName;
try
{
    if (Option("--data") is { } data)
        foreach (string file in Directory.EnumerateFiles(data, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(data, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    GameFiles.Folder = folder;
    Game.Floor.DebugGlobals.EnableTutorials = false;
    using var store = new PlayerStore(GameFiles.PathOf("backend"));
    var clock = new HurriedClock();
    if (Option("--date") is { } date) clock.Ahead = DateTime.Parse(date, CultureInfo.InvariantCulture) - DateTime.UtcNow.Date;
    using var server = await BackendServer.Start(store, Path.Combine(ContentIndex.Default.Folder ?? "content", "world"), clock);
    Settings.DefaultServerKey = server.Key;
    using var player = new Play.Tests.PlayerOfTheGame(server.Address, folder);
    if (Option("--size")?.Split('x') is [var width, var height])
        player.Host.Screen.Size = Engine.Desktop.PortraitArea.Of(new Vector2Int(int.Parse(width, CultureInfo.InvariantCulture),
            int.Parse(height, CultureInfo.InvariantCulture))).Size;
    var finger = new Finger(player, new Random(seed)) { Says = args.Contains("--say") ? Console.Out : null,
        Texts = args.Contains("--texts") ? new TextWatch(player.Host) : null };
    if (args.Contains("--tour")) new Tour(player, finger.Texts ?? new TextWatch(player.Host)).Run();
    else finger.Wander(int.Parse(Option("--presses") ?? "400", CultureInfo.InvariantCulture));
    return finger.Report(Console.Out);
}
finally
{
    try { Directory.Delete(folder, recursive: true); }
    catch (IOException) { }      // figures are still being baked into it
}
