/*
 * Lets callers read the window's top text and log text straight from its labels.
 */
namespace Game.DevTools;

public sealed partial class ExceptionHandlerWindow
{
    public void OnClipboard() { }

    public void OnDumpAiLog() { }

    public string TopText => _topText.Text;
    public string LogText => _logText.Text;
}
