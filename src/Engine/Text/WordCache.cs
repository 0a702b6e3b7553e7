using System.Globalization;
using System.Text;

namespace Engine;

/// Shaped words, kept: most of what a screen says, it says again. Numbers are put together from their digits, so that counters leave nothing behind.
public sealed class WordCache
{
    private const int Most = 8192;

    private readonly Dictionary<string, Glyph[]>[] _words = new Dictionary<string, Glyph[]>[8];
    private readonly Dictionary<string, Glyph[]>.AlternateLookup<ReadOnlySpan<char>>[] _lookups =
        new Dictionary<string, Glyph[]>.AlternateLookup<ReadOnlySpan<char>>[8];
    private readonly List<Glyph> _shaped = [];

    public WordCache()
    {
        for (int i = 0; i < _words.Length; i++)
        {
            _words[i] = new Dictionary<string, Glyph[]>(StringComparer.Ordinal);
            _lookups[i] = _words[i].GetAlternateLookup<ReadOnlySpan<char>>();
        }
    }

    public ITypesetter Typesetter { get; set; } = new PlainTypesetter();

    /// For all texts that are made from now on.
    public void Wear(FontAsset font)
    {
        Typesetter.Wear(font);
        foreach (var words in _words) words.Clear();
    }

    /// Appends the glyphs of a word; `Character` counts from its start.
    public void Shape(ReadOnlySpan<char> word, FontStyle style, bool rightToLeft, List<Glyph> glyphs)
    {
        if (!rightToLeft && IsNumber(word))
        {
            for (int i = 0; i < word.Length; i++)
                foreach (var glyph in Find(word.Slice(i, 1), style, false)) glyphs.Add(glyph with { Character = i });
            return;
        }
        foreach (var glyph in Find(word, style, rightToLeft)) glyphs.Add(glyph);
    }

    /// Whether some font has it: else it is drawn as "?". Marks and joiners change what is before them, and have no picture of their own.
    public bool CanDraw(Rune sign)
    {
        if (sign.Value == '?' || Rune.GetUnicodeCategory(sign) is UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark)
            return true;
        Span<char> word = stackalloc char[2];
        var (missing, glyphs) = (Find("?", FontStyle.Plain, false), Find(word[..sign.EncodeToUtf16(word)], FontStyle.Plain, false));
        return Array.TrueForAll(glyphs, glyph => glyph.Id != 0 && !Array.Exists(missing, mark => (mark.Font, mark.Id) == (glyph.Font, glyph.Id)));
    }

    private Glyph[] Find(ReadOnlySpan<char> word, FontStyle style, bool rightToLeft)
    {
        int kind = (int)style + (rightToLeft ? 4 : 0);
        if (_lookups[kind].TryGetValue(word, out var known)) return known;
        _shaped.Clear();
        Typesetter.Shape(word, style, rightToLeft, _shaped);
        if (_words[kind].Count >= Most) _words[kind].Clear();
        return _words[kind][word.ToString()] = [.. _shaped];
    }

    private static bool IsNumber(ReadOnlySpan<char> word) => word.IndexOfAnyExcept("0123456789.,:/+-%") < 0;
}
