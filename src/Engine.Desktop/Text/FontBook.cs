using SkiaSharp;

namespace Engine.Desktop;

/// Inter, which comes along, so that text measures the same everywhere, and the system's fonts for what it lacks.
internal sealed class FontBook
{
    private const int Bold = 0, Plain = 1;

    private readonly List<FontFile> _fonts = [];
    private readonly SKFont[] _own;
    private readonly Dictionary<(int Character, bool AsPicture), int> _found = [];
    private readonly SystemFonts _system = new();
    private readonly Dictionary<string, int> _opened = [];
    private (int Font, SKFont Letters)? _worn;

    public FontBook()
    {
        try
        {
            foreach (string name in new[] { "Inter-Bold.ttf", "Inter-Regular.ttf" }) _fonts.Add(new FontFile(ReadOwn(name)));
        }
        catch (Exception error)
        {
            EngineConsole.Error(error, "The font Inter can't be read; a font of the system stands in");
        }
        if (_fonts.Count == 0 && _system.Find('a', asPicture: false) is { } other && Open(other) is null)
            EngineConsole.Error("There is no font on this system: texts stay invisible.");
        _own = [.. _fonts.Select(font => new SKFont(font.Typeface))];
    }

    public bool IsEmpty => _fonts.Count == 0;
    public FontFile this[int font] => _fonts[font];

    public int Main(FontStyle style) => _worn?.Font ?? (style.HasFlag(FontStyle.Bold) || _own.Length == 1 ? Bold : Plain);

    /// An author's font comes before all others.
    public void Wear(byte[] file)
    {
        var font = new FontFile(file);
        _worn = (_fonts.Count, new SKFont(font.Typeface));
        _fonts.Add(font);
    }

    /// The font to draw a character with; the main one where none has it.
    public int For(int character, int main, bool asPicture)
    {
        if (_worn is { } worn && main == worn.Font)
        {
            if (!asPicture && worn.Letters.ContainsGlyph(character)) return main;
            main = Bold;
        }
        if (!asPicture && (character < 0x250 || _own[main].ContainsGlyph(character))) return main;
        if (_found.TryGetValue((character, asPicture), out int known)) return known;
        return _found[(character, asPicture)] = _system.Find(character, asPicture) is { } font && Open(font) is { } opened ? opened : main;
    }

    internal static byte[] ReadOwn(string name)
    {
        using var file = typeof(FontBook).Assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    private int? Open(SystemFont font)
    {
        if (_opened.TryGetValue(font.Id, out int known)) return known;
        try
        {
            _fonts.Add(new FontFile(font.Read(), font.Index));
            return _opened[font.Id] = _fonts.Count - 1;
        }
        catch (Exception error)
        {
            EngineConsole.Error(error, font.Id);
            return null;
        }
    }
}
