namespace Engine;

public enum ConsoleKind { Info, Warning, Error, Exception }

/// The engine's console: everything that anybody reports ends here. Safe from any thread.
public static class EngineConsole
{
    /// Told of every entry, on the thread that wrote it: text, stack trace (may be empty), kind.
    public static event Action<string, string, ConsoleKind>? Written;

    /// Where entries go besides; null keeps them off the terminal.
    public static TextWriter? Output { get; set; } = Console.Error;

    public static void Info(string text) => Write(text, "", ConsoleKind.Info);
    public static void Warning(string text) => Write(text, "", ConsoleKind.Warning);
    public static void Error(string text) => Write(text, Environment.StackTrace, ConsoleKind.Error);

    /// For what was foreseen and is survived. Exceptions that nobody foresaw end the game in front of the player.
    public static void Error(Exception error, string where) =>
        Write($"{where}: {error.GetType().Name}: {error.Message}", error.StackTrace ?? "", ConsoleKind.Error);

    public static void Exception(Exception error, string where = "") =>
        Write(where.Length == 0 ? $"{error.GetType().Name}: {error.Message}" : $"{where}: {error.GetType().Name}: {error.Message}",
            error.StackTrace ?? "", ConsoleKind.Exception);

    private static void Write(string text, string stack, ConsoleKind kind)
    {
        if (Output is { } output)
            lock (output)
                output.WriteLine(kind switch
                {
                    ConsoleKind.Info => text,
                    ConsoleKind.Warning => "warning: " + text,
                    ConsoleKind.Error => "error: " + text,
                    _ => "exception: " + text + Environment.NewLine + stack,
                });

        foreach (var listener in Delegate.EnumerateInvocationList(Written))
            try { listener(text, stack, kind); }
            catch (Exception error) { Output?.WriteLine($"exception: a console listener failed: {error}"); }
    }
}
