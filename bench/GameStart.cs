/*
 * Measures how long the real game takes to reach its menu, from outside, by following its log. Run
 * first gets the build out of the way, then calls Start for each player with the same data folder.
 * Start launches the game, waits for the line that ends each step and prints the wall and
 * processor time since the step before. It then measures the menu at rest and kills the game.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Bench;

/// Starts the game that `./play` starts, as a new player and as a returning one, each in a process of his own. Prints where the time goes until the menu can be
/// touched, and what the game holds then.
public static class GameStart
{
    // What the game's log says last in each step.
    private static readonly (string Step, string End)[] Steps =
    [
        ("logo, services", "Init creation done"),
        ("start screen, hello", "calling hello: success"),
        ("login", "OnLoginSuccess()"),
        ("game data", "Starting Game Action Sequencer"),
        ("menu", "set to \"st_gs_meta\""),
    ];

    /// <summary>
    /// Patience covers a whole start and not a single step, since Await compares it with the watch
    /// that began at launch.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2), ToSettle = TimeSpan.FromSeconds(3), AtRest = TimeSpan.FromSeconds(4);

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("start").FullName;
        Console.WriteLine("Building what ./play starts, if something has changed…");
        // A short run beforehand, so that a build isn't counted as part of the new player's start.
        Play("who", "odo").WaitForExit();
        Console.WriteLine($"{"Start of the game",-34} wall ms   processor ms");
        // The order matters: the first run finds an empty folder, and the second finds what the
        // first has left there.
        foreach (var player in (string[])["new player", "returning player"]) Start(folder, player);
        Directory.Delete(folder, true);
    }

    private static Process Play(params string[] words) =>
        Process.Start(new ProcessStartInfo(Path.Combine(Root(), "play"), words) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    private static void Start(string folder, string player)
    {
        Console.WriteLine($"  {player}");
        var watch = Stopwatch.StartNew();
        using var game = Play("--data", folder);
        var (wall, processor) = (TimeSpan.Zero, TimeSpan.Zero);
        string log = Path.Combine(folder, "log.txt");
        File.Delete(log);      // the last player's
        // The game still writes to the log while it is read here, so the file must be opened with
        // sharing for writing and deletion.
        using var lines = new StreamReader(Await(() => File.Exists(log) ? File.Open(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete) : null));
        foreach (var (step, end) in Steps)
        {
            // Lines are read only once, so the ends have to appear in the order of Steps. At the
            // end of the log ReadLine gives null, and Await tries again until more is written.
            Await(() => lines.ReadLine() is { } line && line.Contains(end, StringComparison.Ordinal) ? line : null);
            End(step);
        }
        Console.WriteLine($"    {"together",-30} {watch.ElapsedMilliseconds,7}   {game.TotalProcessorTime.TotalMilliseconds,12:F0}");
        Scores.Say($"a {player}'s start, s", watch.Elapsed.TotalSeconds);

        Thread.Sleep(ToSettle);
        game.Refresh();
        processor = game.TotalProcessorTime;
        Thread.Sleep(AtRest);
        game.Refresh();
        // Processor time used over the 4 s of rest, as a share of one core: 1 s would print as
        // 25%.
        Console.WriteLine($"    the menu at rest: {game.WorkingSet64 / 1e6:F0} MB, {(game.TotalProcessorTime - processor) / AtRest:P0} of a core");
        Scores.Say($"a {player}'s menu, MB", game.WorkingSet64 / 1e6);
        game.Kill(entireProcessTree: true);
        game.WaitForExit();

        void End(string name)
        {
            // Process keeps the values it has read, so without Refresh the processor time could be
            // an old one.
            game.Refresh();
            var (now, used) = (watch.Elapsed, game.TotalProcessorTime);
            Console.WriteLine($"    {name,-30} {(now - wall).TotalMilliseconds,7:F0}   {(used - processor).TotalMilliseconds,12:F0}");
            (wall, processor) = (now, used);
        }

        T Await<T>(Func<T?> find) where T : class
        {
            while (watch.Elapsed < Patience && !game.HasExited)
            {
                if (find() is { } found) return found;
                Thread.Sleep(1);
            }
            throw new InvalidOperationException($"The game didn't reach its menu: {game.StandardError.ReadToEnd()}");
        }
    }

    /// <summary>
    /// The compiler fills in this source file's path. The folder above its own is where the play
    /// script is looked for, whatever the working directory.
    /// </summary>
    private static string Root([CallerFilePath] string here = "") => Path.GetFullPath("..", Path.GetDirectoryName(here)!);
}
