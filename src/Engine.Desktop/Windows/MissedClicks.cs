using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Counts presses of the left mouse button outside the drawing library, which forgets a click that begins and ends within one frame.
internal abstract class MissedClicks
{
    private long _counted, _seen;

    /// How many presses there were since the start of the program.
    protected abstract long Count();

    /// Once a frame, after the library has read its events: whether there was a press that it never showed.
    public bool Check(bool sawPress)
    {
        // Compared with the count of a frame ago, since the newest press may reach the library only next time.
        long before = _counted;
        _counted = Count();
        if (sawPress) _seen++;
        bool missed = before > _seen;
        if (missed) _seen = before;
        return missed;
    }

    public static MissedClicks ForThisSystem()
    {
        try
        {
            if (OperatingSystem.IsWindows()) return new WindowsClicks();
            if (OperatingSystem.IsMacOS()) return new MacClicks();
            if (OperatingSystem.IsLinux()) return new XClicks();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException or InvalidOperationException)
        {
            EngineConsole.Warning($"Very short clicks may be missed: {error.Message}");
        }
        return new NoClicks();
    }

    private sealed class NoClicks : MissedClicks
    {
        protected override long Count() => 0;
    }
}

internal sealed partial class WindowsClicks : MissedClicks
{
    private readonly int _button = GetSystemMetrics(23) == 0 ? 1 : 2;      // buttons may be swapped
    private long _count;

    protected override long Count() => _count += GetAsyncKeyState(_button) & 1;      // pressed since the last question

    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32.dll")]
    private static partial int GetSystemMetrics(int what);
}

internal sealed partial class MacClicks : MissedClicks
{
    protected override long Count() => CGEventSourceCounterForEventType(0, 1);

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices")]
    private static partial uint CGEventSourceCounterForEventType(int state, uint type);
}
