namespace Game.Backend;

/// How something with the account ended.
public readonly record struct Result(Result.ResultCode Code, string Message = "")
{
    public enum ResultCode { Success, WebViewNotLoaded, NetworkError, TokenExpired, Canceled }
}

/// The library's own log, silent unless it is switched on. Tokens never come in here.
public static class Logger
{
    public static bool Enabled { get; set; }

    public static void Log(string tag, string text)
    {
        if (Enabled) EngineConsole.Info($"[{tag}] {text}");
    }
}
