/*
 * Gives the size of the debug drawing area, 0 while there is no camera, and lets callers read the
 * two texts of the exception window.
 */
namespace Game.DevTools;

public sealed partial class DebugDrawService
{
    // In pixels, while there is a drawer
    public int DebugScreenWidth => _debugDrawCamera?.PixelArea.Width ?? 0;

    public int DebugScreenHeight => _debugDrawCamera?.PixelArea.Height ?? 0;
}

public sealed partial class ExceptionHandlerWindow
{
    public void OnClipboard() { }

    public void OnDumpAiLog() { }

    public string TopText => _topText.Text;
    public string LogText => _logText.Text;
}
