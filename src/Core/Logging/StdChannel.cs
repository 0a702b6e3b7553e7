/*
 * Offers each level as plain text, interpolated text and format string, all ending in the Report
 * methods of Channel. An interpolated argument picks the LogText overload, and the empty argument
 * name there hands this very channel to the handler, which compares levels before any text is
 * built.
 */
using System.Runtime.CompilerServices;

namespace Core;

/// The channel of everyday logging.
public sealed partial class StdChannel(string name, ILoggerHooks writer) : Channel(name, writer, Verbosity.Log)
{
    public void Log(string? msg, ILogContextProvider? ctx = null) => ReportLog(msg, ctx);
    public void Warning(string? msg, ILogContextProvider? ctx = null) => ReportWarning(msg, ctx);
    public void Error(string? msg, ILogContextProvider? ctx = null) => ReportError(msg, ctx);

    // Texts with values are put together only when somebody will read them.
    public void Log([InterpolatedStringHandlerArgument("")] ref LogText<LogText.AtLog> msg, ILogContextProvider? ctx = null)
    {
        // ToStringAndClear also gives up the handler's buffer, so it is called once and only for a
        // wanted text.
        if (msg.IsWanted) ReportLog(msg.ToStringAndClear(), ctx);
    }

    public void Warning([InterpolatedStringHandlerArgument("")] ref LogText<LogText.AtWarning> msg, ILogContextProvider? ctx = null)
    {
        if (msg.IsWanted) ReportWarning(msg.ToStringAndClear(), ctx);
    }

    public void Error([InterpolatedStringHandlerArgument("")] ref LogText<LogText.AtError> msg, ILogContextProvider? ctx = null)
    {
        if (msg.IsWanted) ReportError(msg.ToStringAndClear(), ctx);
    }

    /// <summary>
    /// Formats before the level is looked at, so a silent channel still pays for it, and a
    /// malformed msg throws.
    /// </summary>
    public void LogFormat(string msg, params ReadOnlySpan<object?> args) => ReportLog(string.Format(msg, args));
    public void WarningFormat(string msg, params ReadOnlySpan<object?> args) => ReportWarning(string.Format(msg, args));
    public void ErrorFormat(string msg, params ReadOnlySpan<object?> args) => ReportError(string.Format(msg, args));
}
