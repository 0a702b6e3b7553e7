using SkiaSharp;

namespace Engine.Desktop;

internal sealed class PictureEncoder : IPictureEncoder
{
    public unsafe byte[] ToJpeg(Vector2Int size, ReadOnlySpan<Color32> pixels, int quality)
    {
        fixed (Color32* data = pixels)
        {
            using var image = SKImage.FromPixels(new SKImageInfo(size.X, size.Y, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)data);
            using var encoded = image.Encode(SKEncodedImageFormat.Jpeg, quality);
            return encoded.ToArray();
        }
    }
}
