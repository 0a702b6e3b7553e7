/*
 * Forwards messages to the report methods by severity. Calls vanish, with the evaluation of their
 * arguments, where the calling code is compiled without the symbols, so arguments must not have
 * needed side effects.
 */
using System.Diagnostics;

namespace Core;

public sealed partial class DebugChannel
{
    [Conditional("EDITOR")]
    public void Spam(string? msg, ILogContextProvider? ctx = null) => ReportSpam(msg, ctx);

    /// <summary>
    /// Two of these attributes combine as "or": either symbol keeps the call.
    /// </summary>
    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Log(string? msg, ILogContextProvider? ctx = null) => ReportLog(msg, ctx);

    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Warning(string? msg, ILogContextProvider? ctx = null) => ReportWarning(msg, ctx);

    [Conditional("DEBUG"), Conditional("DEVELOPMENT")]
    public void Error(string? msg, ILogContextProvider? ctx = null) => ReportError(msg, ctx);
}
