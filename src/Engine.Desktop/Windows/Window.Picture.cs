using SkiaSharp;

namespace Engine.Desktop;

public sealed partial class Window
{
    /// Saves what is drawn now, as PNG. Ask within a frame, after the drawing: `FramePhase.End` is a good moment.
    public unsafe void SavePicture(string file)
    {
        var size = Graphics.Size;
        var pixels = new Color32[size.X * size.Y];
        Graphics.Read(0, new RectInt(0, 0, size.X, size.Y), pixels);

        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        fixed (Color32* data = pixels)
        {
            using var image = SKImage.FromPixels(new SKImageInfo(size.X, size.Y, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)data);
            using var encoded = image.Encode(SKEncodedImageFormat.Png, 100);
            using var stream = File.Create(file);
            encoded.SaveTo(stream);
        }
    }
}
