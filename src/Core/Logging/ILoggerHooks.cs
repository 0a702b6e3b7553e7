using System.Text;

namespace Core;

/// Where channels hand their finished lines, and what they build them with.
public partial interface ILoggerHooks
{
    void Log(string msg);
    void Warning(string msg);
    void Error(string msg);
    int GetFrameNum();
    StringBuilder GetStringBuilder();
    void ReturnStringBuilder(StringBuilder builder);
}

/// An object that says in its log lines who it is.
public interface ILogContextProvider
{
    string? ProvideLogContext();
}
