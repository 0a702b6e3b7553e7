using System.Diagnostics;

namespace Core;

public sealed partial class StdChannel
{
    /// Calls exist only in builds that define EDITOR.
    [Conditional("EDITOR")]
    public void Spam(string? msg, ILogContextProvider? ctx = null) => ReportSpam(msg, ctx);
}
