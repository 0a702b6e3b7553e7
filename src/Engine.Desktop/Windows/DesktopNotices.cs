/*
 * Offers short desktop messages through one subclass for each kind of system. Show hands the work
 * to a pool thread, where the subclass's Tell does it, and failures become warnings. A press comes
 * back on whatever thread the system uses, so it only leaves a flag, which the window's thread
 * collects with CallsWindow.
 */
using System.Diagnostics;

namespace Engine.Desktop;

/// What each system has for short messages. Texts are handed over as they are, and never stand in a command.
internal abstract partial class DesktopNotices : IDesktopNotices
{
    private Task<bool>? _look;
    private volatile bool _isPressed;

    /// <summary>
    /// The first question starts the look in the background and doesn't wait: the answer is false
    /// until Look has ended well with true.
    /// </summary>
    public bool AreShown => (_look ??= Task.Run(TryLook)) is { IsCompletedSuccessfully: true, Result: true };

    public static DesktopNotices OfThisSystem(nint window) =>
        OperatingSystem.IsWindows() ? new OnWindows(window) : OperatingSystem.IsMacOS() ? new OnMac() : new OnLinux();

    public void Show(string title, string text, Action pressed) => _ = Task.Run(async () =>
    {
        try
        {
            await Tell(title, text, () =>
            {
                // The caller's action runs before the flag is set, so its effects are there when
                // CallsWindow says true.
                pressed();
                _isPressed = true;
            });
        }
        catch (Exception error) { EngineConsole.Warning($"The desktop doesn't show \"{text}\": {error.Message}"); }
    });

    /// The window asks, for only its own thread may move it. True once.
    public bool CallsWindow()
    {
        // Several presses between two questions count as one.
        if (!_isPressed) return false;
        _isPressed = false;
        return true;
    }

    /// The player is back.
    public virtual void Clear() { }

    protected virtual Task<bool> Look() => Task.FromResult(true);
    protected abstract Task Tell(string title, string text, Action pressed);

    private async Task<bool> TryLook()
    {
        try { return await Look(); }
        catch (Exception error)
        {
            EngineConsole.Info($"This desktop shows no messages: {error.Message}");
            return false;
        }
    }

    private sealed class OnMac : DesktopNotices
    {
        /// <summary>
        /// The action is never called here. Title and text are arguments of the script, items 1 and
        /// 2 of its words, so quotes in them can't change it.
        /// </summary>
        protected override async Task Tell(string title, string text, Action pressed)
        {
            using var script = Process.Start("osascript",
                ["-e", "on run words", "-e", "display notification (item 2 of words) with title (item 1 of words)", "-e", "end run", title, text]);
            await script.WaitForExitAsync();
        }
    }
}
