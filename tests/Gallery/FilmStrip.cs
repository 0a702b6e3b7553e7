/*
 * Collects cut-outs of the window in memory and lays them out row by row in one PNG. Take is
 * called once for each picture while the frame can still be read, and Save comes last.
 */
using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Gallery;

/// Pictures of the same place side by side, to see how something moves.
public sealed class FilmStrip(RectInt area, int columns)
{
    private readonly List<SKBitmap> _pictures = [];

    /// `area` counts pixels from the upper left of the window.
    public void Take(IGraphics graphics)
    {
        var size = graphics.Size;
        var pixels = new Color32[size.X * size.Y];
        graphics.Read(0, new RectInt(0, 0, size.X, size.Y), pixels);
        var picture = new SKBitmap(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var bytes = MemoryMarshal.AsBytes(pixels.AsSpan());
        // Copied row by row, as the window's rows are longer than the area's and the bitmap's may
        // be padded. The area must lie inside the window.
        for (int y = 0; y < area.Height; y++)
            bytes.Slice(((area.Y + y) * size.X + area.X) * 4, area.Width * 4).CopyTo(picture.GetPixelSpan()[(y * picture.RowBytes)..]);
        _pictures.Add(picture);
    }

    public void Save(string file)
    {
        // Rounds up, so a last row that is only partly filled still counts: 13 pictures in 2
        // columns need 7 rows.
        int rows = (_pictures.Count + columns - 1) / columns;
        using var sheet = new SKBitmap(columns * area.Width, rows * area.Height);
        using var canvas = new SKCanvas(sheet);
        for (int i = 0; i < _pictures.Count; i++)
            canvas.DrawBitmap(_pictures[i], i % columns * area.Width, i / columns * area.Height, SKSamplingOptions.Default);
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
