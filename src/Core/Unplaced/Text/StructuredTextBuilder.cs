using System.Text;
using Engine;

namespace Core;

/// Writes what stands for a tag in braces.
public interface IStructuredTextSupplier
{
    /// Returns whether it knew the tag. `consumeArg` gives the next argument, or null after the last.
    bool InterpretTag(StringBuilder text, string tag, int numArgs, Func<string?> consumeArg);
}

/// Replaces tags in braces by what the first supplier that knows them writes.
public static class StructuredTextBuilder
{
    public static string Build(string input, IEnumerable<string> argInput, params IStructuredTextSupplier[] contexts)
    {
        var args = new Queue<string>(argInput);
        var output = new StringBuilder(input.Length);
        for (int at = 0; at < input.Length;)
        {
            int open = input.IndexOf('{', at);
            output.Append(input, at, (open < 0 ? input.Length : open) - at);
            int close = open < 0 ? -1 : input.IndexOf('}', open);
            if (close < 0) break;

            string tag = input[(open + 1)..close];
            if (!contexts.Any(context => context.InterpretTag(output, tag, args.Count, () => args.TryDequeue(out string? arg) ? arg : null)))
            {
                EngineConsole.Info("Unhandled structured text tag " + tag + " in string " + input);
                output.Append('{').Append(tag).Append('}');
            }
            at = close + 1;
        }
        return output.ToString();
    }
}
