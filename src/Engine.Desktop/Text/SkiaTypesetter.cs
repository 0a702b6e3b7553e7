using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Desktop;

/// Shapes words with HarfBuzz and draws their glyphs once into the atlas.
public sealed class SkiaTypesetter(AtlasPages pages) : ITypesetter
{
    private const int ItalicMark = 1 << 16;
    private const float Slant = -0.2f;

    private record struct Key(int Font, ushort Glyph, short Size, short Stroke);
    private record struct Kept(Texture Texture, GlyphPicture Picture, float Size, bool IsEmpty);

    private readonly FontBook _fonts = new();
    private readonly Dictionary<Key, Kept> _pictures = [];
    private readonly HarfBuzzSharp.Buffer _buffer = new();

    public int Version => 1;

    public void Shape(ReadOnlySpan<char> word, FontStyle style, bool rightToLeft, List<Glyph> glyphs)
    {
        int main = _fonts.Main(style), first = glyphs.Count;
        for (int start = 0; start < word.Length;)
        {
            int font = -1, end = start;
            while (end < word.Length)
            {
                System.Text.Rune.DecodeFromUtf16(word[end..], out var rune, out int length);
                int wanted = IsJoined(rune.Value) && font >= 0 ? font : _fonts.For(rune.Value, main);
                if (font >= 0 && wanted != font) break;
                font = wanted;
                end += length;
            }
            Shape(word[start..end], start, font, style, rightToLeft, glyphs, rightToLeft ? first : glyphs.Count);
            start = end;
        }
    }

    /// Marks, joiners and skin tones stay with the character before them.
    private static bool IsJoined(int c) => c is 0x200D or (>= 0xFE00 and <= 0xFE0F) or (>= 0x300 and <= 0x36F) or (>= 0x1F3FB and <= 0x1F3FF) or (>= 0xE0020 and <= 0xE007F);

    private void Shape(ReadOnlySpan<char> run, int start, int font, FontStyle style, bool rightToLeft, List<Glyph> glyphs, int at)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(run);
        _buffer.GuessSegmentProperties();
        _buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        _fonts[font].Shaper.Shape(_buffer);
        var infos = _buffer.GetGlyphInfoSpan();
        var places = _buffer.GetGlyphPositionSpan();
        int key = font | (style.HasFlag(FontStyle.Italic) ? ItalicMark : 0);
        for (int i = 0; i < infos.Length; i++)
            glyphs.Insert(at + i, new Glyph(key, (ushort)infos[i].Codepoint, start + (int)infos[i].Cluster, places[i].XOffset, places[i].YOffset, places[i].XAdvance));
    }

    public bool Draw(in Glyph glyph, float pixels, float stroke, out GlyphPicture picture)
    {
        // Whole sizes, scaled the last bit: texts that grow and shrink do not fill the atlas.
        short size = (short)Math.Clamp(pixels < 64 ? MathF.Round(pixels) : MathF.Round(pixels / 8) * 8, 4, 400);
        float ratio = pixels / size;
        var key = new Key(glyph.Font, glyph.Id, size, (short)MathF.Round(stroke / ratio * 8));
        if (!_pictures.TryGetValue(key, out var kept)) _pictures[key] = kept = Draw(key);
        picture = kept.Picture;
        if (kept.IsEmpty) return false;
        var area = picture.Area;
        picture.Area = new Rect(area.X * ratio, area.Y * ratio, area.Width * ratio, area.Height * ratio);
        return true;
    }

    private Kept Draw(Key key)
    {
        using var font = new SKFont(_fonts[key.Font & (ItalicMark - 1)].Typeface, key.Size) { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, Subpixel = true };
        if ((key.Font & ItalicMark) != 0) font.SkewX = Slant;
        using var path = font.GetGlyphPath(key.Glyph);
        return path is { IsEmpty: false } ? DrawPath(path, key.Stroke / 8f) : DrawColored(font, key.Glyph);
    }

    private Kept DrawPath(SKPath path, float stroke)
    {
        var bounds = path.Bounds;
        bounds.Inflate(stroke + 1, stroke + 1);
        var area = SKRectI.Ceiling(bounds, true);
        using var surface = SKSurface.Create(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = stroke * 2 };
        paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        surface.Canvas.Translate(-area.Left, -area.Top);
        surface.Canvas.DrawPath(path, paint);
        return Keep(surface, area, isColored: false);
    }

    /// Emoji are pictures in their font, of one size; they are scaled.
    private Kept DrawColored(SKFont font, ushort glyph)
    {
        var glyphs = new[] { glyph };
        var bounds = new SKRect[1];
        font.GetGlyphWidths(glyphs, null, bounds);
        var area = SKRectI.Ceiling(bounds[0], true);
        if (area.Width <= 0 || area.Height <= 0) return new Kept { IsEmpty = true };
        using var surface = SKSurface.Create(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var builder = new SKTextBlobBuilder();
        builder.AddRun(glyphs, font);
        using var blob = builder.Build();
        if (blob is null) return new Kept { IsEmpty = true };
        surface.Canvas.DrawText(blob, -area.Left, -area.Top, paint);
        return Keep(surface, area, isColored: true);
    }

    private Kept Keep(SKSurface surface, SKRectI area, bool isColored)
    {
        var pixels = SpriteLoader.Pixels(surface, area.Width, area.Height);
        if (!isColored)
            for (int i = 0; i < pixels.Length; i++) pixels[i] = new Color32(255, 255, 255, pixels[i].A);
        var (texture, place) = pages.Add(area.Width, area.Height, pixels);
        var uv = new Rect(place.X / (float)texture.Size.X, place.Y / (float)texture.Size.Y, place.Width / (float)texture.Size.X, place.Height / (float)texture.Size.Y);
        return new Kept(texture, new GlyphPicture(texture.DeviceId, new Rect(area.Left, -area.Bottom, area.Width, area.Height), uv, isColored), 0, false);
    }
}
