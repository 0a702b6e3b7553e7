/*
 * Looks up command-line flags by exact, case-sensitive match and expands environment variables in
 * a text from left to right.
 */
namespace Core;

public static partial class EnvironmentTools
{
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
            // Going on behind the pair keeps its second sign from opening a name.
            if (close == open + 1) continue;

            string value = Environment.GetEnvironmentVariable(input[(open + 1)..close]) ?? "";
            input = input[..open] + value + input[from..];
            // Skips the inserted value, so percent signs in it aren't expanded and a variable
            // naming itself can't loop forever.
            from = open + value.Length;
        }
    }
}
