using System.Diagnostics;

namespace Core;

/// One developer's own channel: silent until its level is raised, and absent from release builds.
public sealed class DebugChannel(string name, ILoggerHooks writer) : Channel(name, writer, Verbosity.Off)
{
    [Conditional("EDITOR")]
    public void Spam(string? msg, ILogContextProvider? ctx = null) => ReportSpam(msg, ctx);

    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Log(string? msg, ILogContextProvider? ctx = null) => ReportLog(msg, ctx);

    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Warning(string? msg, ILogContextProvider? ctx = null) => ReportWarning(msg, ctx);

    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Error(string? msg, ILogContextProvider? ctx = null) => ReportError(msg, ctx);
}
