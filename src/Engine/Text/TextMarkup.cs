/*
 * Turns a tagged string into plain characters plus lists that say how they look. Read walks the
 * text once, hands what stands between '<' and '>' to Apply, and copies the rest. Apply decides
 * whether it is a tag; opening ones go through Open, which remembers the style before them, and
 * closing ones bring that style back, both by way of Change, which writes the runs. The public
 * lists hold the last text read, as Read clears them first.
 */
using System.Globalization;

namespace Engine;

/// Reads the tags of a text: b, i, u, size, color or #RRGGBB, align, line-height, pos, nobr, link, sprite, br, noparse.
/// What is no tag stays in the text as it is.
internal sealed class TextMarkup
{
    /// <summary>
    /// Indexes in Runs and Sprites count in this list, not in the source text, whose tags and '\r'
    /// are gone.
    /// </summary>
    public readonly List<char> Characters = [];
    /// <summary>
    /// Starts only ascend; a run lasts until the next one starts. The last may start behind the
    /// final character, as after "&lt;b&gt;x&lt;/b&gt;".
    /// </summary>
    public readonly List<(int Start, TextStyle Style)> Runs = [];
    public readonly List<string> Links = [];
    public readonly List<(int Character, string Name)> Sprites = [];

    private readonly List<(string Tag, TextStyle Before)> _open = [];

    /// Stands for a picture, and for a way along the line: only tags make them, so a text that has such a character itself shows the sign for a strange one.
    public const char Picture = '\uFFFC', Jump = '\uE000';
    private const char Strange = '\uFFFD';

    /// <summary>
    /// Tint looks here before it tries Color.TryParse, so a name listed here wins.
    /// </summary>
    private static readonly (string Name, string Color)[] Named =
    [
        ("white", "#FFFFFF"), ("black", "#000000"), ("grey", "#808080"), ("red", "#FF0000"), ("green", "#00FF00"), ("blue", "#0000FF"),
        ("lightblue", "#ADD8E6"), ("cyan", "#00FFFF"), ("yellow", "#FFEB04"), ("orange", "#FF8000"), ("purple", "#A020F0"),
    ];

    /// <summary>
    /// The names that Open is called with. Keep both in step: a closing tag with nothing to close
    /// is swallowed only if it is listed here, else it shows as text.
    /// </summary>
    private static readonly string[] Closing = ["b", "i", "u", "size", "color", "align", "line-height", "nobr", "link"];

    public void Read(ReadOnlySpan<char> text, TextStyle style, bool isRich)
    {
        Characters.Clear();
        Runs.Clear();
        Links.Clear();
        Sprites.Clear();
        _open.Clear();
        // 0 would be the first link, so no link has to be -1.
        style.Link = -1;
        // Change looks at the last run, so one must exist before any tag is applied.
        Runs.Add((0, style));
        bool isLiteral = false;

        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c == '\r') continue;
            // The length is the distance from '<' to '>': 2 for "<b>", whose tag is then 1
            // character long. Adding it to i lands on '>', and the loop steps past that.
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
            Characters.Add(c is Picture or Jump ? Strange : c);
        }
    }

    private bool Apply(ReadOnlySpan<char> tag, ref TextStyle style, ref bool isLiteral)
    {
        if (tag.IsEmpty) return false;
        // Lets "<br/>" and "<br />" both read as "br".
        if (tag[^1] == '/') tag = tag[..^1].TrimEnd();
        if (tag.IsEmpty) return false;
        if (tag[0] == '#' && Color.TryParse(tag.ToString(), out var direct)) return Open("color", ref style, style with { Color = direct });

        int split = tag.IndexOfAny('=', ' ');
        var name = split < 0 ? tag : tag[..split];
        // For <sprite name="coin"> this leaves name="coin without its last quote; the sprite case
        // then cuts "name=" and the first quote.
        var value = split < 0 ? default : tag[(split + 1)..].Trim(" \"'");

        if (name[0] == '/')
        {
            // Searches from the innermost tag outwards. The whole style from before that tag
            // returns, so in "<b><i>x</b>" the italics end as well.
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

        // A value that fails its `when` falls to the default, and the tag stays visible in the
        // text.
        switch (name)
        {
            case "b": return Open("b", ref style, style with { Font = style.Font | FontStyle.Bold });
            case "i": return Open("i", ref style, style with { Font = style.Font | FontStyle.Italic });
            case "u": return Open("u", ref style, style with { Underline = true });
            case "nobr": return Open("nobr", ref style, style with { NoBreak = true });
            case "noparse": return isLiteral = true;
            case "br": Characters.Add('\n'); return true;
            case "color" when Tint(value, out var color): return Open("color", ref style, style with { Color = color });
            // Relative sizes build on the current one: at 20, "150%" gives 30 and "2em" gives 40,
            // and nested tags multiply.
            case "size" when Number(value, style.Size, style.Size, out float size): return Open("size", ref style, style with { Size = size });
            case "line-height" when Number(value, style.Size, style.Size * TypeMetrics.LineHeight, out float height):
                // Stored as a ratio to the type's own line height, so "150%" becomes 1.5 at
                // whatever size.
                return Open("line-height", ref style, style with { LineHeight = height / (style.Size * TypeMetrics.LineHeight) });
            case "pos" when Number(value, style.Size, 0, out float place):
                // The style must change before the character is added, so that the run with this
                // Jump begins at that character. Nothing is opened, so there is no closing tag for
                // it.
                Change(ref style, style with { Jump = place });
                Characters.Add(Jump);
                return true;
            case "align" when Enum.TryParse<TextAlign>(value, ignoreCase: true, out var align): return Open("align", ref style, style with { Align = align });
            case "link":
                Links.Add(value.ToString());
                return Open("link", ref style, style with { Link = Links.Count - 1 });
            case "sprite":
                if (value.StartsWith("name=")) value = value["name=".Length..].Trim("\"'");
                Sprites.Add((Characters.Count, value.ToString()));
                Characters.Add(Picture);
                return true;
            default: return false;
        }
    }

    private bool Open(string tag, ref TextStyle style, TextStyle next)
    {
        // Has to come before Change, which overwrites the style.
        _open.Add((tag, style));
        return Change(ref style, next);
    }

    private bool Change(ref TextStyle style, TextStyle next)
    {
        style = next;
        // A run that no character has used yet is replaced, so "<b><i>x" makes one run at 0 and no
        // empty ones.
        if (Runs[^1].Start == Characters.Count) Runs[^1] = (Characters.Count, next);
        else Runs.Add((Characters.Count, next));
        return true;
    }

    /// Units, type sizes (em), or per cent of `whole`.
    private static bool Number(ReadOnlySpan<char> text, float size, float whole, out float number)
    {
        float unit = text.EndsWith("%") ? whole / 100 : text.EndsWith("em") ? size : 1;
        // The invariant culture keeps the point as the decimal sign in every language. Text that
        // is no number gives false.
        bool ok = float.TryParse(text.TrimEnd("%em"), NumberStyles.Float, CultureInfo.InvariantCulture, out number);
        number *= unit;
        return ok;
    }

    private static bool Tint(ReadOnlySpan<char> text, out Color color)
    {
        foreach (var (name, known) in Named)
            if (text.Equals(name, StringComparison.OrdinalIgnoreCase)) return Color.TryParse(known, out color);
        return Color.TryParse(text.ToString(), out color);
    }
}
