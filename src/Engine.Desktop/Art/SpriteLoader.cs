using System.Globalization;
using System.Runtime.InteropServices;
using System.Xml;
using SkiaSharp;

namespace Engine.Desktop;

/// Loads pictures as sprites: vector art drawn at the window's scale, and plain pictures as they are.
public sealed class SpriteLoader(AtlasPages pages, Func<float> scale) : AssetLoader<Sprite>(".svg", ".png", ".jpg", ".webp")
{
    private sealed record Raster(int Width, int Height, Color32[] Pixels, float Scale, Vector4 Border);

    protected override object Read(AssetFile file) => file.Address.EndsWith(".svg") ? ReadVectors(file) : ReadPicture(file);

    protected override Sprite Finish(AssetFile file, object read)
    {
        var (width, height, pixels, pixelsPerUnit, border) = (Raster)read;
        var (texture, area) = pages.Add(width, height, pixels);
        return new Sprite(file.Address, texture, area) { PixelsPerUnit = pixelsPerUnit, Border = border };
    }

    private Raster ReadVectors(AssetFile file)
    {
        using var svg = new Svg.Skia.SKSvg();
        using var bytes = new MemoryStream(file.ReadBytes());
        if (svg.Load(bytes) is not { } picture) throw new AssetException($"content/{file.Address} is no vector art.");
        float size = MathF.Max(1, scale());
        int width = (int)MathF.Ceiling(picture.CullRect.Width * size), height = (int)MathF.Ceiling(picture.CullRect.Height * size);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(size);
        surface.Canvas.DrawPicture(picture);
        return new Raster(width, height, Pixels(surface, width, height), size, BorderOf(file));
    }

    /// The root names the fixed borders: data-slice="left top right bottom".
    private static Vector4 BorderOf(AssetFile file)
    {
        using var reader = XmlReader.Create(new MemoryStream(file.ReadBytes()), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        if (reader.MoveToContent() != XmlNodeType.Element || reader.GetAttribute("data-slice") is not { } slice) return default;
        var numbers = slice.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (numbers.Length != 4) throw new AssetException($"content/{file.Address}: data-slice is \"{slice}\"; expected four numbers: left top right bottom.");
        var n = Array.ConvertAll(numbers, number => float.Parse(number, CultureInfo.InvariantCulture));
        return new Vector4(n[0], n[3], n[2], n[1]);
    }

    private static Raster ReadPicture(AssetFile file)
    {
        var (size, pixels) = PictureFile.Decode(file.ReadBytes(), "content/" + file.Address);
        return new Raster(size.X, size.Y, pixels, 1, default);
    }

    internal static unsafe Color32[] Pixels(SKSurface surface, int width, int height)
    {
        var pixels = new Color32[width * height];
        fixed (Color32* start = pixels)
            surface.ReadPixels(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)start, width * 4, 0, 0);
        return pixels;
    }
}
