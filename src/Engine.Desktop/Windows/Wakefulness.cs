/*
 * Holds at most one request to the system to leave the display on, in _held. Keep compares the
 * wish with it and begins or disposes a request only when they differ. Each system has a subclass:
 * a thread state on Windows, a helper process on macOS, and on Linux open connections to the
 * message bus and the X server.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Engine.Desktop;

/// Keeps the display from going dark although nobody touches anything: somebody watches.
internal abstract partial class Wakefulness : IDisposable
{
    private static Wakefulness? _held;

    /// Each frame; only a change does anything.
    public static void Keep(bool isAwake)
    {
        if (isAwake == _held is not null) return;
        if (!isAwake)
        {
            _held!.Dispose();
            _held = null;
            return;
        }
        _held = OperatingSystem.IsWindows() ? new OnWindows() : OperatingSystem.IsMacOS() ? new OnMac() : new OnLinux();
        // A request that failed stays in _held, so the warning comes once and not in each frame.
        // Dispose must therefore cope with a Begin that got only halfway.
        try { _held.Begin(); }
        catch (Exception error) { EngineConsole.Warning($"The display may go dark while you watch: {error.Message}"); }
    }

    protected abstract void Begin();
    public abstract void Dispose();

    private sealed partial class OnWindows : Wakefulness
    {
        private const uint Continuous = 0x80000000, DisplayRequired = 2;

        /// <summary>
        /// Continuous makes the state last until the next such call, and alone it ends the demand.
        /// The state belongs to the calling thread, so both calls must come from the same one.
        /// </summary>
        protected override void Begin() => SetThreadExecutionState(Continuous | DisplayRequired);
        public override void Dispose() => SetThreadExecutionState(Continuous);

        [LibraryImport("kernel32.dll")] private static partial uint SetThreadExecutionState(uint state);
    }

    private sealed class OnMac : Wakefulness
    {
        private Process? _guard;

        protected override void Begin() => _guard = Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);      // ends with the game

        public override void Dispose()
        {
            // Disposing only lets go of the handle; the helper would run on without Kill.
            if (_guard is { HasExited: false }) _guard.Kill();
            _guard?.Dispose();
        }
    }

    /// Desktops are asked on their message bus; where there is none, the X server itself holds still.
    private sealed partial class OnLinux : Wakefulness
    {
        private const string Service = "org.freedesktop.ScreenSaver", Place = "/org/freedesktop/ScreenSaver";

        private DBusConnection? _bus;
        private nint _display;

        protected override void Begin()
        {
            // Not awaited, so that the frame doesn't wait for the bus. The connection is in _bus
            // before the question is sent, for Dispose to close. The X server is asked as well,
            // whether or not there is a bus.
            if (DBusAddress.Session is { } address) _ = Ask(_bus = new DBusConnection(address));
            _display = XOpenDisplay(0);
            if (_display == 0) return;
            try { XScreenSaverSuspend(_display, 1); }
            catch (DllNotFoundException) { }      // a small library that desktops with a bus don't need
            // Xlib collects requests in a buffer, and nothing else on this connection would send
            // them off.
            XFlush(_display);
        }

        private static async Task Ask(DBusConnection bus)
        {
            // Nobody awaits this task, so it has to report its failures itself.
            try
            {
                await bus.ConnectAsync();
                await bus.CallMethodAsync(Question(bus));
            }
            catch (Exception error) { EngineConsole.Info($"The desktop isn't kept awake: {error.Message}"); }
        }

        private static MessageBuffer Question(DBusConnection bus)
        {
            using var message = bus.GetMessageWriter();
            // "ss" promises two texts, which must follow in this order: the program's name, then
            // the reason.
            message.WriteMethodCallHeader(Service, Place, Service, "Inhibit", "ss");
            message.WriteString("Tolvenark");
            message.WriteString("A battle is on");
            return message.CreateMessage();
        }

        /// Both hold as long as their line is open.
        public override void Dispose()
        {
            _bus?.Dispose();
            // It is 0 when no X server answered or the library is missing, and then there is
            // nothing to close.
            if (_display != 0) XCloseDisplay(_display);
        }

        [LibraryImport("libX11.so.6")] private static partial nint XOpenDisplay(nint name);
        [LibraryImport("libX11.so.6")] private static partial int XFlush(nint display);
        [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint display);
        [LibraryImport("libXss.so.1")] private static partial void XScreenSaverSuspend(nint display, int suspends);
    }
}
