/*
 * Plays a fight against a backend in the same process and prints its frame times, processor use
 * and allocations. Run steps frames until the battle has begun, lets it warm up, times 240 frames
 * and then has Shares measure as many again. The game's data go to a temporary folder, deleted at
 * the end.
 */
using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Engine.Figures;
using Game.Battle;
using Game.Client;

namespace Bench;

/// Plays a fight of the real game, the same each time, and says how long its frames take and where they go.
public static class Fight
{
    private const string Dungeon = "Grotto1";
    private const int Frames = 240;

    public static void Run(Window window)
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("fight").FullName;
        EngineConsole.Output = null;
        using var server = RealGame.StartBackend();
        using var host = RealGame.Open(window, server);
        var shares = new Shares(host, window);
        var battle = new DirectBattle(new HurriedClock(), Dungeon, recording: null, fights: true, room: 1);
        battle.Follow(host);

        for (int i = 0; !battle.HasBegun; i++)
        {
            if (i == 20_000 || host.IsQuitting) throw new InvalidOperationException($"No fight began in {Dungeon}.");
            // Loading takes a varying number of frames. Seeding before each of them lets the fight
            // begin from the same random state however long that took.
            Dice.Seed(1);
            Rng.Seed(1);
            window.Frame(host, 1 / 60f, readInput: false);
            if (ClientLevelScene.FindCurrentClientScene() is null) Thread.Sleep(2);      // something is read in the background
        }

        var times = new List<double>();
        for (int i = 0; i < 60; i++) window.Frame(host, 1 / 60f, readInput: false);
        // The bytes are those of this thread only, while the processor time is that of the whole
        // process and so includes background threads.
        var (bytes, used, watch) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime, new Stopwatch());
        for (int i = 0; i < Frames; i++)
        {
            watch.Restart();
            window.Frame(host, 1 / 60f, readInput: false);
            times.Add(watch.Elapsed.TotalMilliseconds);
        }
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames;
        double busy = (Environment.CpuUsage.TotalTime - used).TotalMilliseconds / Frames;
        times.Sort();
        // Sorted, index 120 is the median, and 240 * 99 / 100 = 237 leaves just two slower frames
        // above it.
        Console.WriteLine($"A fight in {Dungeon}, {host.Running<FigureView>().Count} figures: {times[Frames / 2]:F1} ms a frame, one in a hundred {times[Frames * 99 / 100]:F1} ms, all cores {busy:F1} ms, {bytes} bytes");

        Scores.Say("a fight's frame, ms", times[Frames / 2]);

        // Measured in frames of its own, so that its cost doesn't enter the times above.
        shares.Measure("a battle", Frames, () => window.Frame(host, 1 / 60f, readInput: false));
        Directory.Delete(GameFiles.Folder, true);
    }
}
