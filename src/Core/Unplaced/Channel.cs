/*
 * Passes spam on to the current writer, but formats the line only if `_verbosity` reaches `Spam`.
 */
namespace Core;

public abstract partial class Channel
{
    public Verbosity DefaultVerbosity { get; } = defaultLevel;

    public void SetWriter(ILoggerHooks writer) => _logWriter = writer;

    public void ReportSpam(string? msg, ILogContextProvider? ctx = null)
    {
        if (_verbosity >= Verbosity.Spam) _logWriter.Spam(FormatLine(msg, ctx));
    }
}
