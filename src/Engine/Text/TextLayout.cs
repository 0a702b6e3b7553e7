/*
 * Lays out a text in one pass over its characters and then shifts the lines sideways. `Set` cuts
 * words, has them shaped and gathers them in `_line`. When one does not fit, or a paragraph ends,
 * `EndLine` fixes the baseline, and `Place` orders the words and appends to the public lists.
 * `Align` comes last, since the widest line is not known before. Results stay in the instance
 * until the next `Set`, which clears them, so callers must read or copy them first.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// Breaks a text into lines and places its glyphs. One instance serves many texts without leaving garbage.
public sealed class TextLayout
{
    private const float NarrowestLine = 3;      // type sizes; on a shorter one no word is cut

    /// <summary>
    /// `Pen` is declared again as a field, so that `Align` can change its `X` in place; a property
    /// would hand out a copy.
    /// </summary>
    public record struct PlacedGlyph(Glyph Glyph, Vector2 Pen, float Size, Color32 Color, int Link) { public Vector2 Pen = Pen; }
    public record struct PlacedSprite(string Name, Rect Area);
    /// <summary>
    /// Only glyphs have a start. Sprites, underlines and links of a line begin where those of the
    /// line before end.
    /// </summary>
    public record struct Line(int FirstGlyph, int EndGlyph, int EndSprite, int EndUnderline, int EndLink, float Width, TextAlign Align);
    public record struct Stroke(Rect Area, Color32 Color);

    /// <summary>
    /// The glyph range points into `_glyphs`, not into `Glyphs`. `Sprite` is -1 for all but
    /// pictures, and a jump has neither glyphs nor sprite.
    /// </summary>
    private record struct Word(int FirstGlyph, int EndGlyph, float Width, bool IsSpace, bool IsRightToLeft, bool BreaksAfter, TextStyle Style, int Sprite);

    private readonly TextMarkup _markup = new();
    private readonly List<Glyph> _glyphs = [];
    private readonly List<Word> _line = [];
    /// <summary>
    /// `_lineWidth` counts spaces at the end too. `_descent` and `_nextHeight` belong to the line
    /// ended last and wait for the next one.
    /// </summary>
    private float _lineWidth, _baseline, _descent, _nextHeight, _lowest, _widest;
    private int _spritesRead;
    private bool _isBackwards;      // the paragraph

    /// From the upper left of the text, y up: all places are below zero.
    public readonly List<PlacedGlyph> Glyphs = [];
    public readonly List<PlacedSprite> Sprites = [];
    public readonly List<Line> Lines = [];
    public readonly List<Stroke> Underlines = [];
    public readonly List<(Rect Area, int Link)> LinkAreas = [];

    public IReadOnlyList<string> Links => _markup.Links;
    public Vector2 Size { get; private set; }

    /// A word goes on in the next line, without a hyphen.
    public bool HasCutWord { get; private set; }

    /// `width` wraps; infinite keeps one line a paragraph. Lines are aligned within `width`, or within the widest line.
    /// A paragraph runs as its first letter does, or to the left in any case. `cutsWords` goes on in the next line with a word that no line can hold.
    public void Set(ReadOnlySpan<char> text, TextStyle style, bool isRich, float width, bool isRightToLeft, WordCache words, bool cutsWords = false)
    {
        Clear();
        _markup.Read(text, style, isRich);
        // A view into the list itself, so the markup must not change until `Set` is done.
        var characters = CollectionsMarshal.AsSpan(_markup.Characters);
        _isBackwards = isRightToLeft || StartsRightToLeft(characters);
        int run = 0;
        // Runs one step past the last character to end the last line. So empty text has one line,
        // and "a\n" has two, the second empty.
        for (int start = 0; start <= characters.Length;)
        {
            while (run + 1 < _markup.Runs.Count && _markup.Runs[run + 1].Start <= start) run++;
            // Read even for empty text, so the markup must have at least one run, and runs must be
            // in order of `Start`.
            var now = _markup.Runs[run].Style;
            if (start == characters.Length || characters[start] == '\n')
            {
                EndLine(now);
                start++;
                if (start < characters.Length) _isBackwards = isRightToLeft || StartsRightToLeft(characters[start..]);
                continue;
            }

            // The next run limits the word, so a word has one style. A change of style inside
            // "foobar" makes two pieces, and `BreaksAfter` of the first is false, which keeps them
            // together.
            int end = EndOfWord(characters, start, run + 1 < _markup.Runs.Count ? _markup.Runs[run + 1].Start : characters.Length);
            var word = Shape(characters[start..end], now, words);
            word.BreaksAfter = !now.NoBreak && (word.IsSpace || end == characters.Length || MayBreakBetween(characters[end - 1], characters[end]));

            // A space never wraps; it hangs over the edge and is dropped if the line ends there.
            // The small allowance keeps rounding from breaking a line that just fits.
            if (!word.IsSpace && _lineWidth + word.Width > width + 0.01f && _line.Count > 0) Wrap(now);
            // Reached after `Wrap`, so the word is still too long even if it moved down.
            // `MakeRoom` may end the line as a side effect. A room as large as the word leaves it
            // whole.
            if (cutsWords && !now.NoBreak && !word.IsSpace && _lineWidth + word.Width > width + 0.5f && width > now.Size * NarrowestLine
                && MakeRoom(word, width) is > 0 and var room && room < end - start)
            {
                HasCutWord = true;
                end = start + room;
                // Shaped anew, as letters may join differently at the cut. `Shape` leaves
                // `BreaksAfter` true, which lets the remainder wrap from here. With glyphs 5 wide
                // and a width of 40, a word of ten keeps eight characters and sends two on.
                word = Shape(characters[start..end], now, words);
            }
            Add(word);
            start = end;
        }

        Size = new Vector2(_widest, -_lowest);
        // An infinite width has no middle or right edge, so the widest line stands in.
        Align(float.IsInfinity(width) ? _widest : width);
    }

    private void Clear()
    {
        Glyphs.Clear();
        Sprites.Clear();
        Lines.Clear();
        Underlines.Clear();
        LinkAreas.Clear();
        _glyphs.Clear();
        _line.Clear();
        HasCutWord = false;
        (_lineWidth, _baseline, _descent, _nextHeight, _lowest, _widest, _spritesRead) = (0, 0, 0, 1, 0, 0, 0);
    }

    private void Add(in Word word)
    {
        _line.Add(word);
        _lineWidth += word.Width;
    }

    /// What hangs on the last word without a place to break goes down with it.
    private void Wrap(TextStyle at)
    {
        // Goes back to the last word that allows a break. If there is none the line stays as it is
        // and grows too long, or `MakeRoom` deals with it.
        int keep = _line.Count;
        while (keep > 0 && !_line[keep - 1].BreaksAfter) keep--;
        if (keep == 0) return;
        int moved = _line.Count - keep;
        // Copied out because `EndLine` empties `_line`. Adding the words again also counts
        // `_lineWidth` afresh.
        Span<Word> rest = moved <= 8 ? stackalloc Word[moved] : new Word[moved];
        for (int i = 0; i < moved; i++) rest[i] = _line[keep + i];
        _line.RemoveRange(keep, moved);
        EndLine(at);
        foreach (var word in rest) Add(word);
    }

    /// How many characters of a word that is too long go into this line, or else into the next.
    private int MakeRoom(in Word word, float width)
    {
        // If not even one character fits beside the words already there, the line ends and the
        // whole width is tried. An empty line is not ended, as that would only leave a blank one.
        int room = Fitting(word, width - _lineWidth);
        if (room > 0 || _line.Count == 0) return room;
        EndLine(word.Style);
        return Fitting(word, width);
    }

    private void EndLine(TextStyle at)
    {
        // The largest word sets the height; a line without words takes the size of the style at
        // that place.
        float size = _line.Count > 0 ? 0 : at.Size;
        foreach (var word in _line) size = MathF.Max(size, word.Style.Size);
        var align = _line.Count > 0 ? _line[0].Style.Align : at.Align;

        // The end of a line says how far the next one is away: a height of nothing sets both on one.
        if (Lines.Count == 0) _baseline = -size * TypeMetrics.Ascent;
        else _baseline -= (_descent + size * TypeMetrics.Ascent) * _nextHeight;
        (_descent, _nextHeight) = (size * TypeMetrics.Descent, at.LineHeight);
        // The minimum, because a small line height can put a later line no lower than an earlier
        // one.
        _lowest = MathF.Min(_lowest, _baseline - _descent);

        while (_line.Count > 0 && _line[^1].IsSpace) _line.RemoveAt(_line.Count - 1);
        int first = Glyphs.Count;
        float pen = Place();
        Lines.Add(new Line(first, Glyphs.Count, Sprites.Count, Underlines.Count, LinkAreas.Count, pen, align));
        _widest = MathF.Max(_widest, pen);
        _lineWidth = 0;
        _line.Clear();
    }

    private Word Shape(ReadOnlySpan<char> piece, TextStyle style, WordCache words)
    {
        // As wide as it takes to reach `Jump` from the start of the line: at 60 of 100 it is 40,
        // and past it nothing. This needs all earlier words to be in `_line` already. It takes the
        // paragraph's direction, so `Place` does not turn it round with foreign words.
        if (piece[0] == TextMarkup.Jump) return new Word(0, 0, MathF.Max(0, style.Jump - _lineWidth), false, _isBackwards, true, style, -1);
        // Pictures are numbered as they are met, so each must be shaped once only and in order of
        // the text.
        if (piece[0] == TextMarkup.Picture) return new Word(0, 0, style.Size * 1.1f, false, false, true, style, _spritesRead++);
        int first = _glyphs.Count;
        bool isRightToLeft = IsRightToLeft(piece);
        words.Shape(piece, style.Font, isRightToLeft, _glyphs);
        float width = 0;
        for (int i = first; i < _glyphs.Count; i++) width += _glyphs[i].Advance;
        return new Word(first, _glyphs.Count, width * style.Size / 1000, char.IsWhiteSpace(piece[0]), isRightToLeft, true, style, -1);
    }

    /// How many of a word's characters have room.
    private int Fitting(in Word word, float room)
    {
        float width = 0;
        for (int i = word.FirstGlyph; i < word.EndGlyph; i++)
        {
            // Glyphs are in drawing order, so a word that runs to the left is read from its end.
            var glyph = _glyphs[word.IsRightToLeft ? word.EndGlyph - 1 - (i - word.FirstGlyph) : i];
            width += glyph.Advance * word.Style.Size / 1000;
            // `Character` is the place in the word of the first one without room, and so the count
            // of those before it. Zero means that none fits.
            if (width > room) return glyph.Character;
        }
        return int.MaxValue;
    }

    /// Words of the other direction stand in reverse among each other.
    private float Place()
    {
        // First the whole line is turned for a paragraph that runs to the left, then stretches of
        // the other direction are turned back.
        if (_isBackwards) _line.Reverse();
        for (int i = 0; i < _line.Count; i++)
        {
            if (_line[i].IsRightToLeft == _isBackwards || _line[i].IsSpace) continue;
            int end = i + 1;
            // Spaces between foreign words belong to the stretch, those after its last word do
            // not. In "a B C d", with B and C running to the left, the result is "a C B d".
            for (int j = end; j < _line.Count && (_line[j].IsSpace || _line[j].IsRightToLeft != _isBackwards); j++)
                if (!_line[j].IsSpace) end = j + 1;
            _line.Reverse(i, end - i);
            i = end - 1;
        }

        float pen = 0;
        foreach (var word in _line)
        {
            float start = pen, size = word.Style.Size;
            // A jump draws nothing and only moves the pen.
            if (word is { Sprite: < 0, FirstGlyph: 0, EndGlyph: 0 }) pen += word.Width;
            if (word.Sprite >= 0)
            {
                // The square leaves 0.05 of the size free on either side, which together make the
                // 1.1 that `Shape` counted.
                Sprites.Add(new PlacedSprite(_markup.Sprites[word.Sprite].Name, new Rect(pen + size * 0.05f, _baseline - size * 0.16f, size, size)));
                pen += word.Width;
            }
            for (int i = word.FirstGlyph; i < word.EndGlyph; i++)
            {
                Glyphs.Add(new PlacedGlyph(_glyphs[i], new Vector2(pen, _baseline), size, word.Style.Color, word.Style.Link));
                pen += _glyphs[i].Advance * size / 1000;
            }
            // One stroke a word, spaces included, so neighbouring strokes meet.
            if (word.Style.Underline) Underlines.Add(new Stroke(new Rect(start, _baseline - size * 0.14f, pen - start, size * 0.07f), word.Style.Color));
            if (word.Style.Link >= 0)
                LinkAreas.Add((new Rect(start, _baseline - size * TypeMetrics.Descent, pen - start, size * TypeMetrics.LineHeight), word.Style.Link));
        }
        return pen;
    }

    private void Align(float width)
    {
        Line before = default;
        foreach (var line in Lines)
        {
            // With 100 to fill, a line of 60 moves by 20 to the centre or by 40 to the right.
            float move = line.Align switch { TextAlign.Center => (width - line.Width) / 2, TextAlign.Right => width - line.Width, _ => 0 };
            if (move != 0)
            {
                foreach (ref var glyph in CollectionsMarshal.AsSpan(Glyphs)[line.FirstGlyph..line.EndGlyph]) glyph.Pen.X += move;
                foreach (ref var sprite in CollectionsMarshal.AsSpan(Sprites)[before.EndSprite..line.EndSprite]) sprite.Area = Moved(sprite.Area, move);
                foreach (ref var stroke in CollectionsMarshal.AsSpan(Underlines)[before.EndUnderline..line.EndUnderline])
                    stroke.Area = Moved(stroke.Area, move);
                foreach (ref var link in CollectionsMarshal.AsSpan(LinkAreas)[before.EndLink..line.EndLink]) link.Area.X += move;
            }
            // Needed for lines that did not move as well, or the next one would shift their
            // sprites and strokes too.
            before = line;
        }

        static Rect Moved(Rect area, float by) => area with { X = area.X + by };
    }

    private static int EndOfWord(ReadOnlySpan<char> text, int start, int limit)
    {
        if (text[start] is TextMarkup.Picture or TextMarkup.Jump) return start + 1;
        // Each wide character is a word by itself, which is what lets a line break between any
        // two.
        if (IsWide(text[start])) return start + 1;
        bool isSpace = IsBreakingSpace(text[start]);
        int end = start + 1;
        while (end < limit && text[end] != '\n' && text[end] is not (TextMarkup.Picture or TextMarkup.Jump) && IsBreakingSpace(text[end]) == isSpace
            && !IsWide(text[end]))
        {
            end++;
            // The hyphen stays with what is before it: "well-known" gives "well-" and "known". One
            // at the very start is not tested, so "-5" stays whole.
            if (text[end - 1] == '-') break;
        }
        return end;
    }

    private static bool MayBreakBetween(char last, char next) =>
        last is '-' or TextMarkup.Picture || IsWide(last) || IsWide(next) || char.IsWhiteSpace(next);

    private static bool IsBreakingSpace(char c) => c != '\u00A0' && char.IsWhiteSpace(c);

    /// Scripts that may break after every character.
    private static bool IsWide(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    /// The first letter of a paragraph decides for it.
    private static bool StartsRightToLeft(ReadOnlySpan<char> text) => text.IndexOf('\n') is >= 0 and var end ? IsRightToLeft(text[..end]) : IsRightToLeft(text);

    /// <summary>
    /// Digits and signs are passed over, so "12 abc" is decided by the a. Without any letter the
    /// answer is false.
    /// </summary>
    public static bool IsRightToLeft(ReadOnlySpan<char> text)
    {
        foreach (char c in text)
        {
            if (c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC') return true;
            if (char.GetUnicodeCategory(c) is UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.OtherLetter) return false;
        }
        return false;
    }
}
