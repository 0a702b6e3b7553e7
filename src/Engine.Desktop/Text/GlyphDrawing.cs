using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Desktop;

/// Draws single glyphs, thickened on all sides where an outline is wanted.
internal static class GlyphDrawing
{
    private const float Slant = -0.2f;

    /// Pixels around the pen, y up. Letters are white; only emoji bring colours.
    public readonly record struct Drawn(RectInt Area, Color32[] Pixels, bool IsColored);

    public static Drawn? Draw(FontFile file, ushort glyph, float size, float stroke, bool isItalic)
    {
        using var font = new SKFont(file.Typeface, size) { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, Subpixel = true };
        if (isItalic) font.SkewX = Slant;
        if (file.IsColored) return DrawPicture(font, glyph);

        using var path = font.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty) return null;
        var bounds = path.Bounds;
        bounds.Inflate(stroke + 1, stroke + 1);
        return Draw(bounds, isColored: false, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = stroke * 2 };
            paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            canvas.DrawPath(path, paint);
        });
    }

    private static Drawn? DrawPicture(SKFont font, ushort glyph)
    {
        var glyphs = new[] { glyph };
        var bounds = new SKRect[1];
        font.GetGlyphWidths(glyphs, null, bounds);
        if (bounds[0].IsEmpty) return null;
        return Draw(bounds[0], isColored: true, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            using var builder = new SKTextBlobBuilder();
            builder.AddRun(glyphs, font);
            using var blob = builder.Build();
            if (blob is not null) canvas.DrawText(blob, 0, 0, paint);
        });
    }

    private static Drawn Draw(SKRect bounds, bool isColored, Action<SKCanvas> draw)
    {
        var area = SKRectI.Ceiling(bounds, true);
        var pixels = new Color32[area.Width * area.Height];
        using var surface = SKSurface.Create(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(-area.Left, -area.Top);
        draw(surface.Canvas);
        var handle = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        surface.ReadPixels(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), handle.AddrOfPinnedObject(),
            area.Width * 4, 0, 0);
        handle.Free();
        if (!isColored)
            for (int i = 0; i < pixels.Length; i++) pixels[i] = new Color32(255, 255, 255, pixels[i].A);
        return new Drawn(new RectInt(area.Left, -area.Bottom, area.Width, area.Height), pixels, isColored);
    }
}
