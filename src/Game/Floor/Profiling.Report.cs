/*
 * Turns the counters of the running period into a Report, and a Report into analytics fields.
 * GetReport copies _report and adds the values that are known only at the end: duration,
 * collections, memory, average, spread and percentiles. The last three come from the
 * _frameDeltaTimes histogram, which Update fills and ResetCounters clears.
 * AsTolvenarkAnalyticsEvent then flattens a report into named fields, with memory in MiB.
 */
using System.Diagnostics;
using Game.Client;

namespace Game.Floor;

public sealed partial class Profiling
{
    private const float MiB = 1024 * 1024;

    private static float InMiB(long bytes) => bytes / MiB;

    /// A moment worth a mark. Names begin with "<" where something starts, and with ">" where it ends.
    public readonly record struct Event(string Title, long Timestamp)
    {
        public override string ToString() => $"{Title}:{Timestamp / 10000}";
    }

    /// One period: in a scene, or on the way to the next. Times in milliseconds where nothing else is said.
    public record struct Report
    {
        public bool SceneLoad;
        public string StartName, EndName;
        public string? SelfReported;
        public int LostFocus;
        public float Duration;      // seconds
        public int Frames, JankyFrames;
        public float DeltatimeAvg, DeltatimeStdDev, DeltatimeHighest;
        public int[] FpsCounts;     // frames by how many refreshes of the screen they took
        public float Deltatime90Percentile, Deltatime95Percentile, Deltatime99Percentile;
        public int OnLowMemory, CollectionCount;
        public long StartHeapSize, EndHeapSize, StartGfxSize, EndGfxSize;      // bytes
        public RttStats? RttStats;
        public long TimersZeroTick;
        public List<Event>? Events;

        public readonly Dictionary<string, object> AsTolvenarkAnalyticsEvent()
        {
            float startHeap = InMiB(StartHeapSize), endHeap = InMiB(EndHeapSize), startGfx = InMiB(StartGfxSize), endGfx = InMiB(EndGfxSize);
            var fields = new Dictionary<string, object>
            {
                ["start_name"] = StartName, ["end_name"] = EndName, ["scene_info"] = DungeonBeingPlayed, ["is_scene_load"] = SceneLoad, ["duration"] = Duration,
                ["frames"] = Frames, ["janky_frames"] = JankyFrames, ["janky_pct"] = (float)JankyFrames / Frames,
                ["deltatime_avg"] = DeltatimeAvg, ["deltatime_std_dev"] = DeltatimeStdDev, ["deltatime_highest"] = DeltatimeHighest,
                ["deltatime_90_percentile"] = Deltatime90Percentile, ["deltatime_95_percentile"] = Deltatime95Percentile,
                ["deltatime_99_percentile"] = Deltatime99Percentile,
                ["on_low_memory"] = OnLowMemory, ["collection_count"] = CollectionCount, ["collection_per_sec"] = CollectionCount / Duration,
                ["start_heap_size"] = startHeap, ["end_heap_size"] = endHeap, ["start_gfx_size"] = startGfx, ["end_gfx_size"] = endGfx,
                ["max_mem_usage"] = MathF.Max(startHeap + startGfx, endHeap + endGfx), ["self_reported"] = SelfReported ?? "",
                ["mp_transport"] = Rozaru.SaveGame.Get()?.Load().Options?.UseMultiPlayerTcpTransport == true ? "quorvel" : "lowudp",
            };
            for (int i = 0; i < FpsCounts.Length; i++) fields[$"fps_counts_{i}"] = FpsCounts[i];
            long start = TimersZeroTick;
            // Each mark becomes its title and the whole milliseconds since the period began. A
            // mark made in the period before and carried over has a negative time. Without marks
            // the field is left out.
            if (Events is not null)
                fields["timers"] = string.Join(",",
                    Events.Select(mark => $"{mark.Title}:{(int)Stopwatch.GetElapsedTime(start, mark.Timestamp).TotalMilliseconds}"));
            // The net_ fields are present only when the report carries round-trip figures.
            if (RttStats is not { } net) return fields;

            var (p90, p95, p99) = net.GetPercentiles();
            (fields["net_rtt_avg"], fields["net_rtt_std_dev"], fields["net_rtt_highest"], fields["net_reconnects"]) =
                (net.GetMean(), net.GetStdDev(), net.MaxRtt, net.Reconnects);
            (fields["net_rtt_90_percentile"], fields["net_rtt_95_percentile"], fields["net_rtt_99_percentile"]) = (p90, p95, p99);
            return fields;
        }

        private static string DungeonBeingPlayed =>
            ClientLevelScene.FindCurrentClientScene()?.GameplayConfig?.ParamsPlacementRpg is { } run && Rozaru.GameData.Get() is { } data
                ? data.GetAnalyticsName((RawAssetId)run.DungeonId2) : "";
    }

    /// The running period, as if it ended now.
    public Report GetReport()
    {
        // A struct copy: setting its fields leaves _report as it was, so a report can be taken
        // mid-period. The FpsCounts array and the Events list remain shared.
        var report = _report;
        report.Duration = (float)(Clock.RealTime - _startTime);
        // GC counts from the start of the process, so the count noted at the reset is taken off.
        report.CollectionCount = GC.CollectionCount(GC.MaxGeneration) - _lastCollectionCount;
        (report.EndHeapSize, report.EndGfxSize) = (GC.GetTotalMemory(false), Host.Current.TextureBytes);

        // 0.1 ms. A frame of 16.75 ms lies in bin 167 and counts as 16.7 ms here, and one of 250
        // ms counts as 99.9 ms, the last bin; DeltatimeHighest isn't cut off like that.
        const float binSize = 1000f / BinsPerSecond;
        float sum = 0, squares = 0;
        for (int i = 0; i < Bins; i++) sum += i * binSize * _frameDeltaTimes[i];
        report.DeltatimeAvg = sum / report.Frames;
        // A second pass, because the distance from the average needs the finished average.
        for (int i = 0; i < Bins; i++)
            if (_frameDeltaTimes[i] > 0) squares += _frameDeltaTimes[i] * (i * binSize - report.DeltatimeAvg) * (i * binSize - report.DeltatimeAvg);
        report.DeltatimeStdDev = MathF.Sqrt(squares) / report.Frames;

        // Both are shared by the three walks, each going on from where the last one stopped; so
        // the shares must be asked for from high to low.
        int left = report.Frames, bin = Bins;
        report.Deltatime99Percentile = WalkDown(0.99f);
        report.Deltatime95Percentile = WalkDown(0.95f);
        report.Deltatime90Percentile = WalkDown(0.9f);
        return report;

        float WalkDown(float share)
        {
            // The walk goes down from the slowest bin until no more than this share of the frames
            // lies below. Of 100 frames, 92 at 16.6 ms and 8 at 33.3 ms, the 99% and 95% walks
            // stop at 33.3 and the 90% walk at 16.6.
            int most = (int)(_report.Frames * share);
            while (left > most && bin > 0) left -= _frameDeltaTimes[--bin];
            return bin * binSize;
        }
    }
}
