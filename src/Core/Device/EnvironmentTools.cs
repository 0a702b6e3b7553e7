namespace Core;

public static class EnvironmentTools
{
    /// What follows the flag on the command line; null without it.
    public static string? GetCommandLineArgumentValue(string flag)
    {
        string[] args = Environment.GetCommandLineArgs();
        int at = Array.IndexOf(args, flag);
        return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
    }

    public static bool HasCommandLineFlag(string flag) => Environment.GetCommandLineArgs().Contains(flag);

    /// Replaces %NAME% by the variable's value, or by nothing for an unknown one. %% stays.
    public static string ExpandEnvironment(string input)
    {
        for (int from = 0; ;)
        {
            int open = input.IndexOf('%', from);
            int close = open < 0 ? -1 : input.IndexOf('%', open + 1);
            if (close < 0) return input;

            from = close + 1;
            if (close == open + 1) continue;

            string value = Environment.GetEnvironmentVariable(input[(open + 1)..close]) ?? "";
            input = input[..open] + value + input[from..];
            from = open + value.Length;
        }
    }
}
