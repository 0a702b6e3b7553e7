using System.Globalization;

namespace Engine;

/// Reads the tags of a text: b, i, u, size, color or #RRGGBB, align, line-height, nobr, link, sprite, br, noparse.
/// What is no tag stays in the text as it is.
internal sealed class TextMarkup
{
    public readonly List<char> Characters = [];
    public readonly List<(int Start, TextStyle Style)> Runs = [];
    public readonly List<string> Links = [];
    public readonly List<(int Character, string Name)> Sprites = [];

    private readonly List<(string Tag, TextStyle Before)> _open = [];

    private static readonly string[] Closing = ["b", "i", "u", "size", "color", "align", "line-height", "nobr", "link"];

    public void Read(ReadOnlySpan<char> text, TextStyle style, bool isRich)
    {
        Characters.Clear();
        Runs.Clear();
        Links.Clear();
        Sprites.Clear();
        _open.Clear();
        style.Link = -1;
        Runs.Add((0, style));
        bool isLiteral = false;

        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c == '\r') continue;
            if (isRich && c == '<' && text[i..].IndexOf('>') is > 0 and var length)
            {
                var tag = text.Slice(i + 1, length - 1);
                if (isLiteral ? tag.SequenceEqual("/noparse") : Apply(tag, ref style, ref isLiteral))
                {
                    if (isLiteral && tag.SequenceEqual("/noparse")) isLiteral = false;
                    i += length;
                    continue;
                }
            }
            Characters.Add(c);
        }
    }

    private bool Apply(ReadOnlySpan<char> tag, ref TextStyle style, ref bool isLiteral)
    {
        if (tag.IsEmpty) return false;
        if (tag[0] == '#' && Color.TryParse(tag.ToString(), out var direct)) return Open("color", ref style, style with { Color = direct });

        int split = tag.IndexOfAny('=', ' ');
        var name = split < 0 ? tag : tag[..split];
        var value = split < 0 ? default : tag[(split + 1)..].Trim(" \"'");

        if (name[0] == '/')
        {
            for (int i = _open.Count - 1; i >= 0; i--)
                if (name[1..].SequenceEqual(_open[i].Tag))
                {
                    var before = _open[i].Before;
                    _open.RemoveAt(i);
                    return Change(ref style, before);
                }
            foreach (var known in Closing)
                if (name[1..].SequenceEqual(known)) return true;
            return false;
        }

        switch (name)
        {
            case "b": return Open("b", ref style, style with { Font = style.Font | FontStyle.Bold });
            case "i": return Open("i", ref style, style with { Font = style.Font | FontStyle.Italic });
            case "u": return Open("u", ref style, style with { Underline = true });
            case "nobr": return Open("nobr", ref style, style with { NoBreak = true });
            case "noparse": return isLiteral = true;
            case "br": Characters.Add('\n'); return true;
            case "color" when Color.TryParse(value.ToString(), out var color): return Open("color", ref style, style with { Color = color });
            case "size" when Number(value, style.Size, out float size): return Open("size", ref style, style with { Size = size });
            case "line-height" when Number(value, 1, out float height): return Open("line-height", ref style, style with { LineHeight = height });
            case "align" when Enum.TryParse<TextAlign>(value, ignoreCase: true, out var align): return Open("align", ref style, style with { Align = align });
            case "link":
                Links.Add(value.ToString());
                return Open("link", ref style, style with { Link = Links.Count - 1 });
            case "sprite":
                if (value.StartsWith("name=")) value = value["name=".Length..].Trim("\"'");
                Sprites.Add((Characters.Count, value.ToString()));
                Characters.Add('\uFFFC');
                return true;
            default: return false;
        }
    }

    private bool Open(string tag, ref TextStyle style, TextStyle next)
    {
        _open.Add((tag, style));
        return Change(ref style, next);
    }

    private bool Change(ref TextStyle style, TextStyle next)
    {
        style = next;
        if (Runs[^1].Start == Characters.Count) Runs[^1] = (Characters.Count, next);
        else Runs.Add((Characters.Count, next));
        return true;
    }

    /// Units, or per cent of what holds now.
    private static bool Number(ReadOnlySpan<char> text, float whole, out float number)
    {
        bool isShare = text.EndsWith("%");
        bool ok = float.TryParse(isShare ? text[..^1] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
        if (isShare) number *= whole / 100;
        return ok;
    }
}
