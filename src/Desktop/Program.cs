/*
 * Runs the program from its arguments to its exit code. The small commands come first and return
 * before any player's files are touched. Then the player store is claimed, the log opened, the
 * backend started on another thread, and window and host are set up; once the backend's address is
 * known, the game runs by orders, by a script or in the window's own loop. Exit codes are 1 for
 * bad arguments, 2 for missing content or a window error, and 3 if the files are in use.
 */
using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Game.App;
using Game.Floor;
using LocalBackend;

if (args.Length > 0) Terminal.Join();
Terminal.TakeLightly();
Terminal.TellCrashes();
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

if (args is ["prepare"]) return FirstStart.Prepare();
if (args is ["--help" or "-h"])
{
    using var help = new StreamReader(typeof(Arguments).Assembly.GetManifestResourceStream("help.txt")!);
    Console.Write(help.ReadToEnd());
    return 0;
}
var given = new Arguments(args);
if (given.Fault is { } fault)
{
    Console.Error.WriteLine(fault);
    return 1;
}
if (!ContentIndex.IsThere)
{
    const string gone = "The folder \"content\" is missing beside the program.\nPlease unpack the whole game again.";
    Terminal.TellEnd(gone);
    // With the error output redirected, the text could go unnoticed, so a bare window tells it,
    // except in scripted runs.
    if (!OperatingSystem.IsWindows() && Console.IsErrorRedirected && !given.Has("--shot", "--hand")) BareWindow.Tell(MirethalBuildInfo.ProductName, gone);
    return 2;
}

static Vector2Int Size(string text) =>
    text.Split('x') is [var width, var height]
        ? new Vector2Int(int.Parse(width), int.Parse(height)) : throw new FormatException($"\"{text}\" is no size such as 768x1365.");
// The invariant culture makes a day read the same on every machine.
static DateTime? Day(string text) => DateTime.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var day) ? day : null;

// Has to come before the store and the log, which take their paths from this folder.
if (given["--data"] is { } folder) GameFiles.Folder = folder;

using var store = new PlayerStore(GameFiles.PathOf("backend"));
if (store.IsTaken)
{
    Console.Error.WriteLine($"The game is running already, with the files in {GameFiles.Folder}.");
    if (given["--shot"] is null) TellTaken();
    return 3;
}

// Needs a window and host of its own, as the game's are not created when the store is taken.
static void TellTaken()
{
    try
    {
        using var window = new Window(MirethalBuildInfo.ProductName);
        window.ShowIcon(typeof(Arguments).Assembly.GetManifestResourceStream("icon")!);
        using var host = new Host();
        window.Serve(host);
        StoreAlert.TellTaken(host);
        window.Run(host);
    }
    catch (WindowException error) { Terminal.TellEnd(error.Message); }
}

// Only after the store is claimed: opening the log moves the present one aside, which would take
// it from a game that is still running.
using var log = new LogFile();
try
{
    // The backend reads its data while the window opens.
    var clock = new HurriedClock();
    // Game and backend get the same clock, so that setting it ahead moves both.
    TimeService.Device = clock;
    string world = Path.Combine(ContentIndex.Default.Folder ?? "content", "world");
    if (given["--date"] is { } date)
    {
        var today = DateTime.UtcNow.Date;
        // A themed week's name is tried before a plain day. Only whole days are added: a day two
        // days off sets Ahead to 48 hours, and the time of day stays.
        if ((ThemedWeek.DateOf(date, world, today) ?? Day(date)) is not { } day)
        {
            Console.Error.WriteLine($"--date {date} is neither a day such as 2027-02-01 nor a week of content/world/backend/themed_weeks.json.");
            return 1;
        }
        clock.Ahead = day - today;
    }
    var backend = Task.Run(() => BackendServer.Start(store, world, clock,
        sellsForMoney: Settings.SimulatedStore.Length > 0, showsAdverts: Settings.SimulatedAds.Length > 0, isForDevelopers: args.Contains("--tools"),
        editsMap: static () => SaveGameWrapper.Load(0).Dev.EnableHomeBaseDeveloperMapEditor));      // asked on the backend's thread, long after it was read
    // Scripted runs get a fixed size, so that their pictures don't depend on where the window was
    // last.
    bool isScripted = given.Has("--shot", "--hand");
    using var window = new Window(MirethalBuildInfo.ProductName, isScripted ? Size(given["--size"] ?? "768x1365") : null);
    window.ShowIcon(typeof(Arguments).Assembly.GetManifestResourceStream("icon")!);
    if (!isScripted) window.ReturnToPlace();
    using var host = new Host();
    window.Serve(host);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);

    Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
    Game.Floor.DebugGlobals.EnableTutorials = given.Has("--tutorials") || !given.Has("--shot", "--battle", "--watch", "--fight");
    Game.Floor.DebugGlobals.HasTools = given.Has("--tools");
    Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);
    if (!isScripted)
    {
        // The logo shows while the backend still reads.
        Bootstrap.IsHeld = true;
        window.Run(host, until: () => backend.IsCompleted);
        Bootstrap.IsHeld = false;
    }
    // Scripted runs wait here without drawing. A failure in the backend's start is thrown here as
    // well. No frame runs between the end of the hold and the setting of the address below.
    using var server = backend.GetAwaiter().GetResult();
    (Settings.DefaultServerUrl, Settings.DefaultServerKey) = (server.Address, server.Key);
    (Settings.LastPlayer, Settings.KnowsPlayer) = (store.LastPlayer, store.Knows);
    _ = new StoreAlert(store, host);
    if (Game.Floor.DebugGlobals.HasTools) Game.DevTools.DeveloperButton.Create();

    var battle = given.Has("--battle", "--watch", "--fight")
        ? new DirectBattle(clock, given["--battle"], given["--watch"], given.Has("--fight"), int.Parse(given["--room"] ?? "1"), given["--end"]) : null;
    battle?.Follow(host);

    var script = new ScriptedPlay(window, host, clock);
    // Orders from the input win over --shot if both are given.
    if (given.Has("--hand")) script.Obey(Console.In, Console.Out);
    else if (given["--shot"] is { } picture)
    {
        if (given["--press"] is { } words) script.Press(words, picture, fromMenu: true);
        // Frames pass unseen until the battle can be played, so that the finger's frame numbers
        // count from there and not from the loading.
        while (given["--finger"] is not null && given["--battle"] is not null && battle is { HasBegun: false } && !host.IsQuitting)
            script.Frame(isSeen: false);
        // "60,120" takes two numbered pictures; the last number ends the run, so it should be the
        // highest. Without a finger the frames just pass.
        script.Move(given["--finger"] ?? "", [.. (given["--frames"] ?? "240").Split(',').Select(int.Parse)], picture);
    }
    else window.Run(host);
    return 0;

    // Cancelling the signal's default keeps the process alive, so that the loops end by themselves
    // and everything under using is disposed.
    void Quit(PosixSignalContext signal) => signal.Cancel = host.IsQuitting = true;
}
catch (WindowException error)
{
    Terminal.TellEnd(error.Message);
    return 2;
}
