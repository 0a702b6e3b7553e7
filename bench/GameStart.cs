using System.Diagnostics;
using Engine;
using Engine.Desktop;

namespace Bench;

/// Starts the game twice as a new player and as a returning one, and prints where the time goes until the menu can be touched.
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

    public static void Run(Window window)
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("start").FullName;
        EngineConsole.Output = null;
        Console.WriteLine($"{"Start of the game",-34} wall ms   processor ms   longest frame   allocated MB");
        Console.WriteLine($"  {"process, window",-32} {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds,7:F0}   {Environment.CpuUsage.TotalTime.TotalMilliseconds,12:F0}");
        foreach (var player in (string[])["new player", "returning player"]) Start(window, player);
        Directory.Delete(GameFiles.Folder, true);
    }

    private static void Start(Window window, string player)
    {
        var watch = Stopwatch.StartNew();
        var (wall, processor, longest, step) = (0d, Environment.CpuUsage.TotalTime, 0d, 0);
        long allocated = GC.GetTotalAllocatedBytes(), first = allocated;
        var start = processor;
        Console.WriteLine($"  {player}");

        using var server = RealGame.StartBackend();
        End("backend");
        using var host = RealGame.Open(window, server);

        bool ended = false;
        EngineConsole.Written += Follow;
        double last = watch.Elapsed.TotalSeconds;
        while (step < Steps.Length && watch.Elapsed.TotalSeconds < 120)
        {
            double now = watch.Elapsed.TotalSeconds;
            window.Frame(host, (float)(now - last), readInput: false);
            last = now;
            longest = Math.Max(longest, watch.Elapsed.TotalMilliseconds - now * 1000);
            if (!ended) continue;
            ended = false;
            End(Steps[step++].Step);
        }
        EngineConsole.Written -= Follow;
        double whole = watch.Elapsed.TotalMilliseconds;
        Console.WriteLine($"    {"together",-30} {whole,7:F0}   {(Environment.CpuUsage.TotalTime - start).TotalMilliseconds,12:F0}   {"",13}   {(GC.GetTotalAllocatedBytes() - first) / 1e6,12:F0}");
        Scores.Say($"a {player}'s start, s", whole / 1000);

        const int frames = 200;
        long bytes = 0;
        for (int i = 0; i < 2 * frames; i++)
        {
            if (i == frames)
                (bytes, last, processor) = (GC.GetAllocatedBytesForCurrentThread(), watch.Elapsed.TotalMilliseconds, Environment.CpuUsage.TotalTime);
            window.Frame(host, 1 / 60f, readInput: false);
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds;
        Console.WriteLine(
            $"    {"the menu at rest, a frame",-30} {(watch.Elapsed.TotalMilliseconds - last) / frames,7:F1}   {busy / frames,12:F1}   {bytes / frames} bytes");

        void Follow(string text, string stack, ConsoleKind kind) => ended |= step < Steps.Length && text.Contains(Steps[step].End, StringComparison.Ordinal);

        void End(string name)
        {
            var (now, used, bytes) = (watch.Elapsed.TotalMilliseconds, Environment.CpuUsage.TotalTime, GC.GetTotalAllocatedBytes());
            Console.WriteLine(
                $"    {name,-30} {now - wall,7:F0}   {(used - processor).TotalMilliseconds,12:F0}   {longest,13:F0}   {(bytes - allocated) / 1e6,12:F0}");
            (wall, processor, longest, allocated) = (now, used, 0, bytes);
        }
    }
}
