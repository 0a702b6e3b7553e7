namespace Engine;

/// Shapes words and draws glyphs. The window's assembly brings the real one; without it a plain stand-in measures.
public interface ITypesetter
{
    /// Appends the glyphs of a word in the order they are drawn, in thousandths of the type size.
    void Shape(ReadOnlySpan<char> word, FontStyle style, bool rightToLeft, List<Glyph> glyphs);

    /// Where a glyph's picture is in an atlas, drawn for that many pixels of type size.
    /// `stroke` thickens it on all sides by so many pixels. False where there is nothing to see.
    /// Good until `Screen.ArtVersion` grows.
    bool Draw(in Glyph glyph, float pixels, float stroke, out GlyphPicture picture);

    /// Letters come out of this font from now on, and only those that it lacks out of others.
    void Wear(FontAsset font) { }
}

[Flags]
public enum FontStyle { Plain = 0, Bold = 1, Italic = 2 }

/// One glyph of a word. `X` and `Y` move it from the pen, which goes on by `Advance`.
public record struct Glyph(int Font, ushort Id, int Character, float X, float Y, float Advance);

/// Pixels around the pen, y up, and the piece of the texture that belongs there.
public record struct GlyphPicture(int Texture, Rect Area, Rect Uv, bool IsColored);

/// Measures of the interface's face, in shares of the type size.
public static class TypeMetrics
{
    public const float Ascent = 0.96875f;
    public const float Descent = 0.2412f;
    public const float LineHeight = Ascent + Descent;
}

/// Half a size for each character: enough to lay out text where nobody looks.
internal sealed class PlainTypesetter : ITypesetter
{
    public void Shape(ReadOnlySpan<char> word, FontStyle style, bool rightToLeft, List<Glyph> glyphs)
    {
        for (int i = 0; i < word.Length; i++)
        {
            int at = rightToLeft ? word.Length - 1 - i : i;
            glyphs.Add(new Glyph(0, word[at], at, 0, 0, 500));
        }
    }

    public bool Draw(in Glyph glyph, float pixels, float stroke, out GlyphPicture picture)
    {
        picture = default;
        return false;
    }
}
