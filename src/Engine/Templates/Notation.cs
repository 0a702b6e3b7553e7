namespace Engine;

/// A place in an authored file, for messages.
public readonly record struct Spot(string File, int Line)
{
    public override string ToString() => $"content/{File}:{Line}";
}

/// What stands after "=": a text, a list, or fields.
public abstract record Authored(Spot Spot);
public sealed record AuthoredText(Spot Spot, string Text, bool IsQuoted) : Authored(Spot);
public sealed record AuthoredList(Spot Spot, List<Authored> Items) : Authored(Spot);
public sealed record AuthoredFields(Spot Spot, string? Type, List<(string Name, Authored Value)> Fields) : Authored(Spot);

/// One line, with the lines that are indented below it:
///     /Name from Base          an object
///     Component Field = value, Field = value
///     Field = value
///     - value                  an item of a list
public sealed class AuthoredLine(Spot spot, int indent, string text)
{
    public Spot Spot { get; } = spot;
    public string Text { get; } = text;
    public List<AuthoredLine> Below { get; } = [];
    internal int Indent { get; } = indent;

    /// Reads the lines of a file. Two slashes after a blank start a comment.
    public static List<AuthoredLine> ReadAll(string file, string text, List<string> faults)
    {
        var top = new AuthoredLine(new Spot(file, 0), -1, "");
        var open = new Stack<AuthoredLine>([top]);
        int number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var content = WithoutComment(raw.TrimEnd());
            int indent = content.Length - content.TrimStart().Length;
            if (indent == content.Length) continue;

            var line = new AuthoredLine(new Spot(file, number), indent, content[indent..]);
            if (content.AsSpan(0, indent).Contains('\t')) faults.Add($"{line.Spot}: indent with spaces, not with tabs.");
            while (open.Peek().Indent >= indent) open.Pop();
            var above = open.Peek();
            if (above.Below is [var first, ..] && first.Indent != indent)
                faults.Add($"{line.Spot}: \"{line.Text}\" is indented by {indent} blanks; its neighbour on line {first.Spot.Line} by {first.Indent}.");
            above.Below.Add(line);
            open.Push(line);
        }
        return top.Below;
    }

    private static string WithoutComment(string line)
    {
        bool quoted = false;
        for (int i = 0; i < line.Length; i++)
        {
            if (line[i] == '\\' && quoted) i++;
            else if (line[i] == '"') quoted = !quoted;
            else if (!quoted && line[i] == '/' && i + 1 < line.Length && line[i + 1] == '/' && (i == 0 || char.IsWhiteSpace(line[i - 1])))
                return line[..i].TrimEnd();
        }
        return line;
    }
}
