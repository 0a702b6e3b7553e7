using System.Text;
using Engine;

namespace Core;

/// Writes lines to the engine's console, from any thread.
public sealed partial class ConsoleLogWriter : ILoggerHooks
{
    private readonly List<StringBuilder> _cachedStringBuilders = new(5);

    public void Log(string msg) => EngineConsole.Info(msg);
    public void Warning(string msg) => EngineConsole.Warning(msg);
    public void Error(string msg) => EngineConsole.Error(msg);

    /// -1 off the main thread, where frames have no number.
    public int GetFrameNum() => Host.IsMainThread ? Clock.Frame : -1;

    public StringBuilder GetStringBuilder()
    {
        lock (_cachedStringBuilders)
            return _cachedStringBuilders.Count == 0 ? new StringBuilder(128) : _cachedStringBuilders.Pop();
    }

    public void ReturnStringBuilder(StringBuilder builder)
    {
        lock (_cachedStringBuilders) _cachedStringBuilders.Push(builder.Clear());
    }
}
