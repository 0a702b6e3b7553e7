namespace Engine;

/// One running world: its clocks, scenes and routines, stepped a frame at a time. The thread that makes it is its main thread.
/// A program steps it from its window's loop; a test or a battle server as fast as it likes.
public sealed partial class Host : IDisposable
{
    [ThreadStatic] private static Host? _current;

    private readonly Dictionary<Type, object> _parts = [];
    private readonly Action[][] _phases = [.. Enum.GetValues<FramePhase>().Select(_ => Array.Empty<Action>())];
    private readonly List<UiRect> _resizedNow = [];
    private readonly SynchronizationContext? _contextBefore;
    private bool _isDisposed;

    public Host()
    {
        _current?.Dispose();
        _current = this;
        _contextBefore = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Tasks);
        Scenes = new SceneList(this);
        Drawing = new SceneDrawing(this);
        At(FramePhase.Draw, Drawing.Run);
    }

    public static Host Current =>
        _current ?? throw new InvalidOperationException("This works on the main thread only, and only while a host is running there.");

    public static bool IsMainThread => _current is not null;

    /// For tests: each frame first waits for the files that are being read, so that frames are the same on every machine.
    public static bool AwaitsFiles { get; set; }

    public ClockState Clock { get; } = new();
    public SceneList Scenes { get; }
    public RoutineRunner Routines { get; } = new();
    public MainThreadTasks Tasks { get; } = new();

    /// Set to end the program's loop.
    public bool IsQuitting { get; set; }

    /// At most; a slow machine gives fewer.
    public int FramesASecond { get; set; } = 60;

    /// Without it, frames leave out their drawing.
    public bool IsSeen { get; set; } = true;

    /// What all textures take on the graphics device.
    public long TextureBytes => Part<DeviceThings>().TextureBytes;

    internal List<UiRect> Resized { get; } = [];
    internal SceneDrawing Drawing { get; }

    /// The one `T` of this host, made when first asked for. Tweens, sounds, texts and the like live here.
    public T Part<T>() where T : class, new()
    {
        if (_parts.TryGetValue(typeof(T), out var part)) return (T)part;
        var made = new T();
        _parts[typeof(T)] = made;
        return made;
    }

    /// Puts a ready-made part in place, also under a type that it only derives from.
    public void SetPart<T>(T part) where T : class => _parts[typeof(T)] = part;

    public bool TryPart<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? part) where T : class =>
        (part = _parts.GetValueOrDefault(typeof(T)) as T) is not null;

    /// Calls `work` in every frame at that moment, in the order of registration.
    public void At(FramePhase phase, Action work) => _phases[(int)phase] = [.. _phases[(int)phase], work];

    public void NoLongerAt(FramePhase phase, Action work) => _phases[(int)phase] = [.. _phases[(int)phase].Where(known => known != work)];

    /// Runs one frame. `rawStep` is the time since the last one in seconds.
    public void Step(float rawStep)
    {
        if (_current != this) throw new InvalidOperationException("A host is stepped on the thread that made it.");

        if (AwaitsFiles && TryPart<AssetStore>(out var files)) files.AwaitReading();
        Clock.Advance(rawStep);
        Run(FramePhase.Input);
        RunFixedSteps();
        RunFirstFrames();
        Run(_updates);
        Run(FramePhase.AfterUpdate);
        Routines.Step();
        Tasks.Run();
        Run(FramePhase.Animate);
        Run(_late);
        Run(FramePhase.Layout);
        TellSizes();
        if (IsSeen) Run(FramePhase.Draw);
        Run(FramePhase.End);
        Routines.EndFrame();
        BuryDestroyed();
        WatchMemory();
        Input.EndFrame();
    }

    /// Steps until `done` or until so many frames have passed, and says whether it was done.
    public bool StepUntil(Func<bool> done, int frames = 600, float step = 1 / 60f)
    {
        for (int i = 0; i < frames && !done(); i++) Step(step);
        return done();
    }

    /// An error in a hook ends only that hook.
    internal static void Guard<T>(T target, Action<T> hook)
    {
        try { hook(target); }
        catch (Exception error) { EngineConsole.Exception(error, $"{target}"); }
    }

    private void Run(FramePhase phase)
    {
        foreach (var work in _phases[(int)phase])      // who comes or goes meanwhile changes the next frame
            try { work(); }
            catch (Exception error) { EngineConsole.Exception(error, phase.ToString()); }
    }

    /// Rectangles whose size has changed hear of it; that may change others.
    internal void TellSizes()
    {
        for (int round = 0; Resized.Count > 0 && round < 16; round++)
        {
            _resizedNow.AddRange(Resized);
            Resized.Clear();
            foreach (var rect in _resizedNow) rect.TellSize();
            _resizedNow.Clear();
        }
    }

    public void Dispose()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        foreach (var scene in Scenes.All.Append(Scenes.Lasting).ToArray())
            foreach (var root in scene.Roots.ToArray()) root.Destroy();
        BuryDestroyed();
        foreach (var part in _parts.Values.ToArray())
            if (part is IDisposable disposable) Guard(disposable, static d => d.Dispose());
        Preferences.Save();
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
        if (_current == this) _current = null;
    }
}
