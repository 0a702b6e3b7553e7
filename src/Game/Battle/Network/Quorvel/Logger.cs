namespace Game.Battle.Quorvel;

/// Where the library's lines go. Called from any thread.
public static class Logger
{
    public static Action<string> Log = Console.WriteLine;
    public static Action<string> LogWarning = Console.WriteLine;
    public static Action<string> LogError = Console.Error.WriteLine;
}
