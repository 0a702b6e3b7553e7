/*
 * Splits the running time into periods, scene or load, and judges each at its end. ResetCounters
 * opens a period, Update and the event methods fill _report and the histogram, and StartLoad and
 * EndLoad close one and open the next. Closing takes GetReport, logs a line, hands it to the crash
 * reporter and calls SendIf with the verdict. The report must be taken before the reset, which
 * wipes what it is computed from.
 */
using System.Diagnostics;

namespace Game.Floor;

/// Watches frame times, in the scenes and while they load. Each such period ends with a report, which is sent when something was wrong.
public sealed partial class Profiling : Service<AnalyticsBase>
{
    public const float MaxCollectionCountPerSec = 1, MaxLoadingCollectionCountPerSec = 5, MaxJankyFramesPct = 0.01f;
    public const float MaxStdDev = 10;                  // milliseconds
    public const float MaxSceneLoadTime = 5;            // seconds
    public const float MaxRtt90Pct = 1000;              // milliseconds

    /// <summary>
    /// 1000 bins of 0.1 ms reach up to 100 ms. The 11 FPS bins stand for 0 to 10 refreshes, the
    /// last also for more.
    /// </summary>
    private const int Bins = 1000, BinsPerSecond = 10_000, FpsBins = 11;
    private const int EventCapacity = 32;

    private readonly int[] _frameDeltaTimes = new int[Bins];
    private ServiceRef<AnalyticsBase>? _analytics;
    private List<Event>? _nextReportEvents;
    private Report _report;
    /// <summary>
    /// Below 0 until the first ResetCounters; Update counts nothing before that, when FpsCounts has
    /// no array yet.
    /// </summary>
    private double _startTime = -1;
    private float _lastDeltaTime;
    private int _lastCollectionCount;

    /// Seconds between two pictures: of the display, or of the game where that shows fewer.
    private static float RefreshInterval => 1f / Host.Current.Screen.RefreshRate;

    public override void OnInitService(ServiceRef<AnalyticsBase> analytics)
    {
        _analytics = analytics;
        Host.Current.MemoryLow += OnLowMemory;
        SignalReady();
    }

    public override void OnDestroyService() => Host.Current.MemoryLow -= OnLowMemory;

    /// Counts a frame.
    public void Update(float deltaTime)
    {
        if (_startTime < 0) return;

        _report.Frames++;
        _frameDeltaTimes[Math.Clamp((int)(deltaTime * BinsPerSecond), 0, Bins - 1)]++;
        // At 60 Hz a frame of 34 ms spans 2.04 refreshes and goes to bin 2.
        _report.FpsCounts[Math.Clamp((int)MathF.Round(deltaTime / RefreshInterval), 0, FpsBins - 1)]++;
        _report.DeltatimeHighest = MathF.Max(_report.DeltatimeHighest, deltaTime * 1000);
        // Measured against the frame before, not a fixed limit: at 60 Hz, 16 ms followed by 34 ms
        // is janky, but a second 34 ms is not.
        if (deltaTime > _lastDeltaTime + RefreshInterval) _report.JankyFrames++;
        _lastDeltaTime = deltaTime;
    }

    public void StartLoad(string targetName)
    {
        CollectSceneStats();
        ResetCounters(true, targetName);
    }

    public void EndLoad()
    {
        CollectLoadStats();
        // The load's target becomes the scene's name. After a load from A to B, the scene's report
        // has B as both StartName and EndName.
        ResetCounters(false, _report.EndName);
    }

    public void AppLostFocus() => _report.LostFocus++;
    public void OnLowMemory() => _report.OnLowMemory++;

    public void LoadingEvent(string name) => AddEvent(name, true);
    public void SceneEvent(string name, bool nextReport) => AddEvent(name, false);

    /// What belongs to the other kind of period waits for the next one.
    public void AddEvent(string name, bool loadingEvent)
    {
        // A loading mark made during a scene goes to the coming load's list, and a scene mark made
        // during a load to the coming scene's. The ref lets the next line create whichever list is
        // missing.
        ref var events = ref loadingEvent == _report.SceneLoad ? ref _report.Events : ref _nextReportEvents;
        (events ??= new List<Event>(EventCapacity)).Add(new Event(name, Stopwatch.GetTimestamp()));
    }

    public void ResetCounters(bool sceneLoad, string targetName)
    {
        _report = new Report
        {
            SceneLoad = sceneLoad, StartName = _report.EndName ?? "", EndName = targetName, FpsCounts = new int[FpsBins],
            StartHeapSize = GC.GetTotalMemory(false), StartGfxSize = Host.Current.TextureBytes, TimersZeroTick = Stopwatch.GetTimestamp(),
            Events = _nextReportEvents,
        };
        // The list now belongs to the new report; if it were kept here too, later marks would land
        // in both periods.
        _nextReportEvents = null;
        (_startTime, _lastDeltaTime, _lastCollectionCount) = (Clock.RealTime, 0, GC.CollectionCount(GC.MaxGeneration));
        Array.Clear(_frameDeltaTimes);
    }

    private void CollectSceneStats()
    {
        var r = GetReport();
        string line = $"[perf] {r.EndName}: duration={r.Duration:#.##}s  frames={r.Frames}  janky={r.JankyFrames} ({r.JankyFrames * 100f / r.Frames:#.##}%)  dt.avg={r.DeltatimeAvg:#.##}ms  dt.stdev={r.DeltatimeStdDev:#.##}ms  " +
            $"dt.max={r.DeltatimeHighest:#.##}ms  dt.90/95/99%={r.Deltatime90Percentile:#.##}/{r.Deltatime95Percentile:#.##}/{r.Deltatime99Percentile:#.##}ms  {MemoryOf(r)}";
        EngineConsole.Warning(line);
        if (r.Events is not null) EngineConsole.Warning(string.Join(",", r.Events));
        (r.RttStats, RttStats.LatestReport) = (RttStats.LatestReport, null);
        CrashReporter.SetCustomKey("last_scene_profiling_report", line);

        // A scene shorter than 5 seconds isn't counted as bad. Otherwise one breach is enough: 7
        // janky frames in 600 are 1.17%, above the 1% limit.
        bool isBad = r.Duration >= 5 && (r.OnLowMemory > 0 || r.CollectionCount / r.Duration >= MaxCollectionCountPerSec || r.DeltatimeStdDev > MaxStdDev
            || (float)r.JankyFrames / r.Frames > MaxJankyFramesPct || IsSlow(r.RttStats));
        SendIf(isBad, r);
    }

    private void CollectLoadStats()
    {
        var r = GetReport();
        string line = $"[perf] {r.StartName}->{r.EndName}: duration={r.Duration:#.##}s  {MemoryOf(r)}";
        EngineConsole.Warning(line);
        CrashReporter.SetCustomKey("last_load_profiling_report", line);

        // Frame times aren't judged while loading, but the length of the load is.
        bool isBad = r.Duration >= 1
            && (r.Duration > MaxSceneLoadTime || r.OnLowMemory > 0 || r.CollectionCount / r.Duration >= MaxLoadingCollectionCountPerSec || IsSlow(r.RttStats));
        SendIf(isBad, r);
    }

    private static string MemoryOf(in Report r) =>
        $"mem={InMiB(r.StartHeapSize):#.}+{InMiB(r.StartGfxSize):#.} -> {InMiB(r.EndHeapSize):#.}+{InMiB(r.EndGfxSize):#.}  gc={r.CollectionCount}  lowmem={r.OnLowMemory}  -focus={r.LostFocus}";

    /// <summary>
    /// Without figures the comparison with null is false, so the period doesn't count as slow.
    /// </summary>
    private static bool IsSlow(RttStats? stats) => stats?.GetPercentiles().Item1 > MaxRtt90Pct;

    /// A window that nobody looked at says nothing about the game.
    private void SendIf(bool isBad, in Report report)
    {
        // SelfReported gets a report sent even with good numbers, but not when focus was lost.
        if (report.LostFocus == 0 && (isBad || report.SelfReported is not null))
            _analytics?.Get()?.SendGameEvent("performance", report.AsTolvenarkAnalyticsEvent());
    }
}
