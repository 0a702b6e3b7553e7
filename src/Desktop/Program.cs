using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Game.App;
using Game.Floor;
using Game.Ui;
using LocalBackend;

if (args is ["check"])
{
    using var host = new Host();
    Window.ServeInterface(host);
    return ContentCheck.Run(host, Console.Out);
}
if (args is ["who", var someone])
{
    using var host = new Host();
    return Game.DevTools.WhoIs.Run(someone, Console.Out);
}

// --shot FILE [--frames N] [--size 768x1365] takes a picture and leaves; with several frames (300,330,360) their numbers follow the name.
// --finger "30:224,900 60:384,1250 90:up" plays meanwhile; in a battle all frames then count from its beginning.
// --press "Shop|Deals" presses these words or names one after the other from the menu on, and then begins to count frames. "~" waits a second, "<" goes back,
// "!" takes a picture on the way (FILE-a1.png and on), "Chat=Hello" writes into the field called Chat.
// --hand obeys lines of the standard input, and stands still between them: press Shop|Deals, finger 1:224,900 30:384,1250 40:up, key Right Enter, pass 60, shot
// FILE, and words, which tells what can be read.
// --data FOLDER plays with another player's files.
// --battle DUNGEON opens a battle from the menu, by the name of a file in content/world/export/dungeons, perhaps from another --room on; --fight starts every
// room by itself.
// --battle Campaign plays what PLAY would, and so for every slot of a game mode; --end won, --end lost (given up) or --end beaten decides it after a second.
// --date 2027-02-01 plays on another day: what comes with the calendar can be seen before its time. The player's files keep that day, so take a copy.
// --tutorials shows what guides new players in pictures, too. Played without pictures, the game always does.
// --tools shows a button that opens the developers' menu: scenes to try things in, tutorials, a look into battles.
// -record-playback FILE records it; --watch FILE shows a recording.
static Vector2Int Size(string text) =>
    text.Split('x') is [var width, var height]
        ? new Vector2Int(int.Parse(width), int.Parse(height)) : throw new FormatException($"\"{text}\" is no size such as 768x1365.");
string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;
if (Option("--data") is { } folder) GameFiles.Folder = folder;

using var store = new PlayerStore(GameFiles.PathOf("backend"));
if (store.IsTaken)
{
    Console.Error.WriteLine($"The game is running already, with the files in {GameFiles.Folder}.");
    if (Option("--shot") is null) TellTaken();
    return 3;
}

static void TellTaken()
{
    try
    {
        using var window = new Window(MirethalBuildInfo.ProductName);
        using var host = new Host();
        window.Serve(host);
        StoreAlert.TellTaken(host);
        window.Run(host);
    }
    catch (WindowException error) { Console.Error.WriteLine(error.Message); }
}

using var log = new LogFile();
try
{
    // The backend reads its data while the window opens.
    var clock = new HurriedClock();
    if (Option("--date") is { } date) clock.Ahead = DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture) - DateTime.UtcNow.Date;
    var backend = Task.Run(() => BackendServer.Start(store, Path.Combine(ContentIndex.Default.Folder ?? "content", "world"), clock,
        sellsForMoney: Settings.SimulatedStore.Length > 0, showsAdverts: Settings.SimulatedAds.Length > 0, isForDevelopers: args.Contains("--tools")));
    using var window = new Window(MirethalBuildInfo.ProductName,
        Option("--shot") is null && !args.Contains("--hand") ? null : Size(Option("--size") ?? "768x1365"));
    using var host = new Host();
    window.Serve(host);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);

    using var server = backend.GetAwaiter().GetResult();
    (Settings.DefaultServerUrl, Settings.DefaultServerKey) = (server.Address, server.Key);
    (Settings.LastPlayer, Settings.KnowsPlayer) = (store.LastPlayer, store.Knows);
    _ = new StoreAlert(store, host);
    Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
    Game.Floor.DebugGlobals.EnableTutorials = args.Contains("--tutorials") || !args.Any(arg => arg is "--shot" or "--battle" or "--watch" or "--fight");
    Game.Floor.DebugGlobals.HasTools = args.Contains("--tools");
    Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);
    if (Game.Floor.DebugGlobals.HasTools) Game.DevTools.DeveloperButton.Create();

    var battle = args.Any(arg => arg is "--battle" or "--watch" or "--fight")
        ? new DirectBattle(clock, Option("--battle"), Option("--watch"), args.Contains("--fight"), int.Parse(Option("--room") ?? "1"), Option("--end")) : null;
    battle?.Follow(host);

    var script = new ScriptedPlay(window, host, clock);
    if (args.Contains("--hand")) script.Obey(Console.In, Console.Out);
    else if (Option("--shot") is { } picture)
    {
        if (Option("--press") is { } words) script.Press(words, picture, fromMenu: true);
        while (Option("--finger") is not null && Option("--battle") is not null && battle is { HasBegun: false } && !host.IsQuitting)
            script.Frame(isSeen: false);
        script.Move(Option("--finger") ?? "", [.. (Option("--frames") ?? "240").Split(',').Select(int.Parse)], picture);
    }
    else window.Run(host);
    return 0;

    void Quit(PosixSignalContext signal) => signal.Cancel = host.IsQuitting = true;
}
catch (WindowException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
