/*
 * Carries a message from a channel to its writer. The public methods of the channels pass it to
 * Report methods, which compare the level with the channel's verbosity, format the line and hand
 * it to the ILoggerHooks set as writer. Conditional attributes decide at compile time which calls
 * exist at all.
 */
using System.Diagnostics;
using Engine;

namespace Core;

public static partial class Log
{
    public static ChannelCollection ChannelCollection() => _channels;

    /// A channel in no group: no cap reaches it.
    public static StdChannel CreateDynamicChannel(string name) => _channels.CreateChannel(name);

    public static DebugChannel CreateDynamicDebugChannel(string name) => _channels.CreateDebugChannel(name);

    public static void DestroyLogger()
    {
        EngineConsole.Warning("Destroying Log");
        _channels.Destroy();
        StartQuietly();
        Initialized = false;
    }
}

public sealed partial class ChannelCollection
{
    /// <summary>
    /// Turns false with Destroy, which drops the groups.
    /// </summary>
    public bool IsValid => _groups is not null;

    /// Channels that were made before go on writing.
    public void Destroy() => (_loggerHooks, _groups) = (null, null);
}

public abstract partial class Channel
{
    public Verbosity DefaultVerbosity { get; } = defaultLevel;

    /// <summary>
    /// Replaces the writer for later lines of this channel only.
    /// </summary>
    public void SetWriter(ILoggerHooks writer) => _logWriter = writer;

    public void ReportSpam(string? msg, ILogContextProvider? ctx = null)
    {
        // The line is formatted only if the level passes, so a silenced message costs no
        // formatting.
        if (_verbosity >= Verbosity.Spam) _logWriter.Spam(FormatLine(msg, ctx));
    }
}

public sealed partial class StdChannel
{
    /// Calls exist only in builds that define EDITOR.
    [Conditional("EDITOR")]
    public void Spam(string? msg, ILogContextProvider? ctx = null) => ReportSpam(msg, ctx);
}

public sealed partial class DebugChannel
{
    /// <summary>
    /// The symbol counts in the code that calls. Without it the arguments aren't evaluated either,
    /// so they must have no needed side effects.
    /// </summary>
    [Conditional("EDITOR")]
    public void Spam(string? msg, ILogContextProvider? ctx = null) => ReportSpam(msg, ctx);

    /// <summary>
    /// Either symbol is enough to keep the call.
    /// </summary>
    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Log(string? msg, ILogContextProvider? ctx = null) => ReportLog(msg, ctx);

    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Warning(string? msg, ILogContextProvider? ctx = null) => ReportWarning(msg, ctx);

    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Error(string? msg, ILogContextProvider? ctx = null) => ReportError(msg, ctx);
}

public partial interface ILoggerHooks
{
    void Spam(string msg);
}

public sealed partial class ConsoleLogWriter
{
    /// <summary>
    /// The console gets these lines at its Info level.
    /// </summary>
    public void Spam(string msg) => EngineConsole.Info(msg);
}

public partial record struct ConsoleLog
{
    public string ToStringWithTimeStamp() => $"{Time:G}: {Message}";
}
