using System.Globalization;
using System.Runtime.InteropServices;
using System.Xml;
using SkiaSharp;

namespace Engine.Desktop;

/// A drawing that can be rasterised at any scale. Safe from any thread.
internal sealed class VectorArt
{
    private const int LongestSide = 1400;      // pixels: the height of the window; what is larger is seen in part, and soft

    private readonly SKPicture _picture;

    public Vector2 Size { get; }

    /// Left, bottom, right, top.
    public Vector4 Border { get; }

    /// Nothing is drawn finer.
    public float FinestScale => LongestSide / MathF.Max(Size.X, Size.Y);

    public VectorArt(byte[] file, string name)
    {
        _picture = Read(file, name);
        Size = new Vector2(_picture.CullRect.Width, _picture.CullRect.Height);
        if (Size.X <= 0 || Size.Y <= 0) throw new AssetException($"{name} has no size: expected width, height and viewBox on its root.");
        Border = BorderOf(file, name);
    }

    /// The text takes fifty times as long to read as the picture that was made of it.
    private static SKPicture Read(byte[] file, string name)
    {
        var kept = new Kept(name, Kept.KeyOf(typeof(VectorArt), [file]));
        if (kept.Read() is { } made && SKPicture.Deserialize(made) is { } known) return known;
        try
        {
            using var svg = new Svg.Skia.SKSvg();
            using var picture = (svg.Load(new MemoryStream(file)) ?? throw new FormatException("nothing is drawn in it")).Serialize();
            kept.Write(picture.AsSpan());
            return SKPicture.Deserialize(picture);
        }
        catch (Exception error) { throw new AssetException($"{name} is no vector art: {error.Message}"); }
    }

    /// The root names the fixed borders: data-slice="left top right bottom".
    private static Vector4 BorderOf(byte[] file, string name)
    {
        using var reader = XmlReader.Create(new MemoryStream(file), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        if (reader.MoveToContent() != XmlNodeType.Element || reader.GetAttribute("data-slice") is not { } slice) return default;
        var numbers = slice.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var n = Array.ConvertAll(numbers, number =>
            float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : float.NaN);
        if (n.Length != 4 || n.Any(float.IsNaN)) throw new AssetException($"{name}: data-slice is \"{slice}\"; expected four numbers: left top right bottom.");
        return new Vector4(n[0], n[3], n[2], n[1]);
    }

    /// Straight alpha, rows from the top. The scale comes out a little different where the size must be whole.
    public (Vector2Int Size, Color32[] Pixels) Draw(float scale)
    {
        scale = MathF.Min(scale, FinestScale);
        var size = new Vector2Int(Math.Max(1, (int)MathF.Round(Size.X * scale)), Math.Max(1, (int)MathF.Round(Size.Y * scale)));
        var pixels = new Color32[size.X * size.Y];
        var handle = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var surface = SKSurface.Create(new SKImageInfo(size.X, size.Y, SKColorType.Rgba8888, SKAlphaType.Premul));
            surface.Canvas.Scale(size.X / Size.X, size.Y / Size.Y);
            surface.Canvas.DrawPicture(_picture);
            surface.ReadPixels(new SKImageInfo(size.X, size.Y, SKColorType.Rgba8888, SKAlphaType.Unpremul), handle.AddrOfPinnedObject(), size.X * 4, 0, 0);
        }
        finally
        {
            handle.Free();
        }
        return (size, pixels);
    }
}
