namespace Core;

public static partial class EnvironmentTools
{
    /// What follows the flag on the command line; null without it.
    public static string? GetCommandLineArgumentValue(string flag)
    {
        string[] args = Environment.GetCommandLineArgs();
        int at = Array.IndexOf(args, flag);
        return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
    }
}
