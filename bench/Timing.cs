/*
 * Compares a benchmark drawn through the engine's layer with the same benchmark drawn directly, if
 * it offers that. After a warm-up, a block of layer frames gives processor time and bytes per
 * frame. Rounds then alternate between layer, direct and, where the benchmark has a switch, a
 * compared variant of the layer. Medians and their ratios make up the printed line.
 */
using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Raylib_cs;

namespace Bench;

/// Times the layer and the drawing library in turns, so that a busy machine slows both.
public static unsafe class Timing
{
    private const int WarmUp = 60, Rounds = 12, FramesARound = 15;

    public static void Run(Window window, Benchmark benchmark)
    {
        using var host = new Host();
        window.Serve(host);
        benchmark.Open(host);
        var direct = benchmark.Direct(window);
        var watch = new Stopwatch();
        // Stops the watch that `LayerFrame` started, once drawing is done, so whatever
        // `window.Frame` does after this phase isn't timed. `DirectFrame` likewise stops before it
        // swaps the buffers.
        host.At(FramePhase.End, () =>
        {
            Gl.Finish();
            watch.Stop();
        });

        for (int i = 0; i < WarmUp; i++)
        {
            LayerFrame();
            if (direct is not null) DirectFrame();
        }
        // Direct frames stay out of this block, so both figures describe the layer alone.
        long before = GC.GetAllocatedBytesForCurrentThread();
        var used = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < 100; i++) LayerFrame();
        double busy = (Environment.CpuUsage.TotalTime - used).TotalMilliseconds / 100;
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 100;

        var (layerTimes, directTimes, otherTimes) = (new List<double>(), new List<double>(), new List<double>());
        for (int round = 0; round < Rounds; round++)
        {
            for (int i = 0; i < FramesARound; i++) layerTimes.Add(LayerFrame());
            for (int i = 0; i < FramesARound && direct is not null; i++) directTimes.Add(DirectFrame());
            if (benchmark.SwitchToCompared is not { } compared) continue;
            compared(true);
            for (int i = 0; i < FramesARound; i++) otherTimes.Add(LayerFrame());
            // Switched back before the next round, so that `layerTimes` never holds compared
            // frames.
            compared(false);
        }

        double layer = Median(layerTimes);
        var line = $"{benchmark.What,-34} layer {layer,7:F3} ms";
        // A ratio above 1 means that the layer is slower.
        if (direct is not null) line += $"   direct {Median(directTimes),7:F3} ms   ratio {layer / Median(directTimes):F2}";
        if (otherTimes.Count > 0) line += $"   compared {Median(otherTimes),7:F3} ms   ratio {layer / Median(otherTimes):F2}";
        Console.WriteLine($"{line}   all cores {busy,6:F1} ms   {bytes} bytes a frame");

        double LayerFrame()
        {
            watch.Restart();
            window.Frame(host, 1 / 60f, readInput: false);
            return watch.Elapsed.TotalMilliseconds;
        }

        double DirectFrame()
        {
            watch.Restart();
            Raylib.BeginDrawing();
            using (window.Graphics.Lend())
            {
                Raylib.ClearBackground(Raylib_cs.Color.Black);
                Rlgl.DisableDepthTest();
                direct();
            }
            Gl.Finish();
            watch.Stop();
            Raylib.SwapScreenBuffer();
            return watch.Elapsed.TotalMilliseconds;
        }
    }

    /// <summary>
    /// Sorts the caller's list in place. Of an even number it takes the upper middle: 12 rounds of
    /// 15 frames give 180 times, and index 90. An empty list would throw, hence the checks before
    /// the calls.
    /// </summary>
    private static double Median(List<double> times)
    {
        times.Sort();
        return times[times.Count / 2];
    }
}
