using Engine.Figures;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// The game's window, and the loop that steps a host in it.
public sealed partial class Window : IDisposable
{
    private static readonly Vector2Int Phone = new(768, 1365);

    private readonly InputPump _input;
    private readonly FramePace _pace = new();
    private readonly SleepWatch _sleep = new();
    private FigureGraphics? _figures;
    private DesktopNotices? _notices;

    public RaylibGraphics Graphics { get; }

    /// The player wants to leave.
    public bool IsClosing { get; private set; }

    /// Upright, and as large as the screen allows unless a size is given. Edges are smoothed where there is a graphics card to do it.
    public Window(string title, Vector2Int? size = null, bool? smoothsEdges = null)
    {
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;      // else the library stands still while minimised
        if (OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;      // elsewhere a window counts in pixels anyway
        bool smooths = smoothsEdges ?? HasGraphicsCard;
        if (smooths) flags |= ConfigFlags.Msaa4xHint;

        LinuxHabits.Settle(title);
        try
        {
            LibraryLog.Listen();
            SetConfigFlags(flags);
            var start = size ?? Phone;
            InitWindow(start.X, start.Y, title);
        }
        catch (DllNotFoundException)
        {
            throw new WindowException("The drawing library does not load on this system.");
        }

        SetExitKey(KeyboardKey.Null);      // the game itself answers Escape
        SetWindowMinSize(320, 480);
        if (size is null) FitScreen();
        _input = new InputPump();
        Graphics = new RaylibGraphics(smooths);
        Graphics.BeginFrame(PortraitArea.Of(WindowSize), WindowSize);
    }

    /// Gives a host this window to draw in. Before its first scene: pictures go to the device when they are loaded.
    public void Serve(Host host)
    {
        host.SetPart<IGraphics>(Graphics);
        Graphics.Wings = host.Part<Wings>();
        host.SetPart(new Painter(Graphics));
        host.SetPart<Clipboard>(new WindowClipboard());
        host.SetPart<IPictureEncoder>(new PictureEncoder());
        host.SetPart<IPictureDecoder>(new PictureDecoder());
        host.SetPart<IDesktopNotices>(_notices ??= DesktopNotices.OfThisSystem(Handle));
        host.SetPart<IFigureGraphics>(_figures ??= new FigureGraphics(Graphics));
        (host.Screen.Size, host.Screen.IsFull) = (Graphics.Size, IsFull);
        if (GetMonitorRefreshRate(GetCurrentMonitor()) is > 0 and var rate) host.Screen.RefreshRate = rate;
        host.Screen.Density = Density ?? host.Screen.Density;
        ServeInterface(host);
        SoundDevice.Serve(host.Part<SoundRoom>().Mixer);
    }

    /// Steps the host until the player closes the window, the host quits, or what was waited for is there.
    public void Run(Host host, Func<bool>? until = null)
    {
        while (!IsClosing && !host.IsQuitting && until?.Invoke() != true)
        {
            float seconds = _pace.Next(host.FramesASecond);
            if (_sleep.HasSlept())
            {
                host.SetPaused(true);
                host.SetPaused(false);
            }
            host.SetPaused(IsWindowMinimized());
            WatchFront(host);
            Wakefulness.Keep(host.KeepsAwake && !host.IsPaused);
            if (host.IsPaused)
            {
                Thread.Sleep(50);
                PollInputEvents();
                IsClosing |= WindowShouldClose();
            }
            else Frame(host, seconds);
        }
    }

    private void WatchFront(Host host)
    {
        if (_notices?.CallsWindow() == true)
        {
            if (IsWindowMinimized()) RestoreWindow();
            SetWindowFocused();
        }
        bool isInFront = IsWindowFocused() && !IsWindowMinimized();
        if (isInFront && !host.IsInFront) _notices?.Clear();
        host.SetInFront(isInFront);
    }

    /// One frame: input, the host's step with its drawing, and the picture on the screen. A script fills the input itself.
    public void Frame(Host host, float seconds, bool readInput = true)
    {
        PollInputEvents();
        IsClosing |= WindowShouldClose();
        if (host.Clock.Frame % 30 == 0) WatchPlace();      // not in each: the system is asked for it
        var area = PortraitArea.Of(WindowSize);
        Graphics.BeginFrame(area, WindowSize);
        (host.Screen.Size, host.Screen.HasWings) = (Graphics.Size, area.X > 0);
        if (readInput) _input.Read(host.Input, area, WindowSize);
        host.Step(seconds);
        SwapScreenBuffer();
        FillScreen(host.Screen);
    }

    public void Dispose()
    {
        KeepPlace();
        Wakefulness.Keep(false);
        _notices?.Clear();
        SoundDevice.Close();
        CloseWindow();
    }

    private static unsafe nint Handle => (nint)GetWindowHandle();

    private static Vector2Int WindowSize => new(Math.Max(1, GetRenderWidth()), Math.Max(1, GetRenderHeight()));

    /// Where a window counts in points, each has several pixels. None where the display doesn't tell its size, or tells nonsense as some do.
    private static float? Density =>
        GetMonitorWidth(GetCurrentMonitor()) * (GetRenderWidth() / (float)Math.Max(1, GetScreenWidth()))
            / (GetMonitorPhysicalWidth(GetCurrentMonitor()) / 25.4f) is > 40 and < 600 and var density ? density : null;

    private static bool HasGraphicsCard => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");
}
