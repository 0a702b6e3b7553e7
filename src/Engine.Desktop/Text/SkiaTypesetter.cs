using System.Text;
using HarfBuzzSharp;

namespace Engine.Desktop;

/// Shapes words with HarfBuzz, and keeps the pictures of their glyphs in the atlas.
internal sealed class SkiaTypesetter(AtlasPages pages) : ITypesetter
{
    private const int ItalicMark = 1 << 16, ThinMark = 1 << 17, FontMask = ItalicMark - 1;

    private record struct Key(int Font, ushort Glyph, short Size, short Stroke);

    private readonly FontBook _fonts = new();
    private readonly Dictionary<Key, GlyphPicture> _pictures = [];
    private readonly HarfBuzzSharp.Buffer _buffer = new();

    public void Wear(FontAsset font) => _fonts.Wear(font.File);

    /// The atlas was emptied.
    public void Forget() => _pictures.Clear();

    public void Shape(ReadOnlySpan<char> word, FontStyle style, bool rightToLeft, List<Glyph> glyphs)
    {
        if (_fonts.IsEmpty) return;
        int main = _fonts.Main(style), first = glyphs.Count;
        for (int start = 0; start < word.Length;)
        {
            int font = -1, end = start;
            while (end < word.Length)
            {
                Rune.DecodeFromUtf16(word[end..], out var rune, out int length);
                int wanted = IsJoined(rune.Value) && font >= 0 ? font : _fonts.For(rune.Value, main, IsPicture(rune.Value, word[(end + length)..]));
                if (font >= 0 && wanted != font) break;
                font = wanted;
                end += length;
            }
            Shape(word[start..end], start, font, style, rightToLeft, glyphs, rightToLeft ? first : glyphs.Count);
            start = end;
        }
    }

    /// Emoji, and signs that ask to be one by the selector after them.
    private static bool IsPicture(int c, ReadOnlySpan<char> next) => c is >= 0x1F000 and <= 0x1FAFF || next is ['\uFE0F', ..];

    /// Marks, joiners and skin tones stay with the character before them.
    private static bool IsJoined(int c) =>
        c is 0x200D or (>= 0xFE00 and <= 0xFE0F) or (>= 0x300 and <= 0x36F) or (>= 0x1F3FB and <= 0x1F3FF) or (>= 0xE0020 and <= 0xE007F);

    private void Shape(ReadOnlySpan<char> run, int start, int font, FontStyle style, bool rightToLeft, List<Glyph> glyphs, int at)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(run);
        _buffer.GuessSegmentProperties();
        _buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        _fonts[font].Shaper.Shape(_buffer);
        var infos = _buffer.GetGlyphInfoSpan();
        var places = _buffer.GetGlyphPositionSpan();
        bool isThin = style.HasFlag(FontStyle.Bold) && !_fonts[font].IsBold;      // a system font without a bold cut
        int key = font | (style.HasFlag(FontStyle.Italic) ? ItalicMark : 0) | (isThin ? ThinMark : 0);
        for (int i = 0; i < infos.Length; i++)
        {
            uint glyph = infos[i].Codepoint;
            int advance = places[i].XAdvance;
            if (glyph == 0)      // no font has it: one "?" for all that makes one sign
            {
                if (i > 0 && infos[i - 1].Cluster == infos[i].Cluster) continue;
                if (_fonts[font].Shaper.TryGetNominalGlyph('?', out glyph)) advance = _fonts[font].Shaper.GetHorizontalGlyphAdvance(glyph);
            }
            glyphs.Insert(at++, new Glyph(key, (ushort)glyph, start + (int)infos[i].Cluster, places[i].XOffset, places[i].YOffset, advance));
        }
    }

    public bool Draw(in Glyph glyph, float pixels, float stroke, out GlyphPicture picture)
    {
        // Whole sizes, scaled the last bit: texts that grow and shrink do not fill the atlas.
        short size = (short)Math.Clamp(pixels < 64 ? MathF.Round(pixels) : MathF.Round(pixels / 8) * 8, 4, 400);
        float ratio = pixels / size;
        var key = new Key(glyph.Font, glyph.Id, size, (short)MathF.Round(stroke / ratio * 8));
        if (!_pictures.TryGetValue(key, out picture)) _pictures[key] = picture = Draw(key);
        var area = picture.Area;
        picture.Area = new Rect(area.X * ratio, area.Y * ratio, area.Width * ratio, area.Height * ratio);
        return area.Width > 0;
    }

    private GlyphPicture Draw(Key key)
    {
        float thicker = (key.Font & ThinMark) != 0 ? key.Size * 0.018f : 0;
        if (GlyphDrawing.Draw(_fonts[key.Font & FontMask], key.Glyph, key.Size, key.Stroke / 8f + thicker, (key.Font & ItalicMark) != 0) is not { } drawn)
            return default;
        var (texture, place) = pages.Add(drawn.Area.Width, drawn.Area.Height, drawn.Pixels);
        var uv = new Rect(place.X / (float)texture.Size.X, place.Y / (float)texture.Size.Y, place.Width / (float)texture.Size.X,
            place.Height / (float)texture.Size.Y);
        return new GlyphPicture(texture.DeviceId, new Rect(drawn.Area.X, drawn.Area.Y, drawn.Area.Width, drawn.Area.Height), uv, drawn.IsColored);
    }
}
