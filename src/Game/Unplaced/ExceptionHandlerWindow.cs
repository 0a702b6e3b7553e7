namespace Game.DevTools;

public sealed partial class ExceptionHandlerWindow
{
    public void OnClipboard() { }

    public void OnDumpAiLog() { }
}
