using System.Collections;
using System.Diagnostics;

namespace Game.Floor;

/// Does a long job in slices, so that frames go on meanwhile. The job yields other jobs, actions for the background, and names of its sections;
/// an empty name ends a section.
public sealed class AmortizedRoutineRunner : IWait
{
    private readonly Stack<IEnumerator> _enumerator = new(4);
    private readonly Stack<(string Name, Stopwatch Watch)> _samplerNames = new(4);
    private readonly float _maxSecsPerRun;
    private readonly string? _profilerEventsPrefix;
    private Thread? _runningThread;
    private AssetHandle? _loading;
    private double _nextYieldAt;

    /// A budget of 0 is none: all is done at once, also what would run in the background.
    public AmortizedRoutineRunner(IEnumerator it, float maxSecsPerRun, string profilerName, string? profilerEventsPrefix)
    {
        _enumerator.Push(it);
        _maxSecsPerRun = maxSecsPerRun > 0 ? maxSecsPerRun : float.MaxValue;
        (ProfilerName, _profilerEventsPrefix) = (profilerName, profilerEventsPrefix);
    }

    public string ProfilerName { get; }

    private bool HasBudget => _maxSecsPerRun < float.MaxValue;
    private static double Now => Host.Current.Clock.RealTime;

    /// Runs one slice.
    public bool KeepWaiting
    {
        get
        {
            if (_enumerator.Count == 0) return false;
            _nextYieldAt = Now + _maxSecsPerRun;
            while (_enumerator.Count > 0 && Now < _nextYieldAt && Step()) { }
            return true;
        }
    }

    /// False ends the slice.
    private bool Step()
    {
        if (_runningThread is { } thread)
        {
            if (!thread.Join((int)Math.Clamp((_nextYieldAt - Now) * 1000, 0, int.MaxValue))) return false;
            _runningThread = null;
        }
        if (_loading is { IsDone: false }) return false;
        _loading = null;

        var top = _enumerator.Peek();
        if (!top.MoveNext())
        {
            _enumerator.Pop();
            return true;
        }
        switch (top.Current)
        {
            case null: return true;
            case AssetHandle load: _loading = load; return load.IsDone;
            case IWait: return false;      // the rest goes on in the next frame, whatever it waits for
            case string name: Mark(name); return true;
            case IEnumerator inner: _enumerator.Push(inner); return true;
            case Action work when HasBudget:
                _runningThread = new Thread(() => Run(work)) { IsBackground = true, Name = ProfilerName };
                _runningThread.Start();
                return true;
            case Action work: work(); return true;
            case var end when end == Wait.EndOfFrame: return false;
            case var unknown:
                EngineConsole.Warning($"{nameof(AmortizedRoutineRunner)}: unknown value yielded: {unknown}");
                return true;
        }
    }

    /// An error must not end the program.
    private void Run(Action work)
    {
        try { work(); }
        catch (Exception error) { EngineConsole.Exception(error, ProfilerName); }
    }

    private void Mark(string name)
    {
        if (name.Length > 0)
        {
            Report($">{_profilerEventsPrefix}:{name}");
            _samplerNames.Push((name, Stopwatch.StartNew()));
            return;
        }
        if (!_samplerNames.TryPop(out var section)) return;
        if (section.Watch.ElapsedMilliseconds > 0) Log.MapLoader?.Log($"{section.Name}: done: {section.Watch.Elapsed}");
        Report($"<{_profilerEventsPrefix}:{section.Name}");
    }

    private void Report(string loadingEvent)
    {
        if (_profilerEventsPrefix is not null) Rozaru.Profiling.Get()?.LoadingEvent(loadingEvent);
    }
}
