/*
 * Checks PictureFile.Decode with pictures made in memory. Png draws one whose colours tell each
 * pixel's place, and Damaged spoils such files in several ways. Those must end in an
 * AssetException whose one line starts with the file's name.
 */
using Engine;
using Engine.Desktop;
using SkiaSharp;

namespace Desktop.Tests;

public sealed class PictureFileTests
{
    private static byte[] Png(int width = 40, int height = 30)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) bitmap.SetPixel(x, y, new SKColor((byte)(x * 97), (byte)(y * 53), 7, (byte)(x + 1)));
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    [Fact]
    public void Pixels_come_with_straight_alpha_from_the_top()
    {
        var (size, pixels) = PictureFile.Decode(Png(), "a.png");
        Assert.Equal(new Vector2Int(40, 30), size);
        // Pixel (3, 2) is at index 83; its red is 291 % 256 = 35. With an alpha of only 4,
        // premultiplied colours would be near zero.
        Assert.Equal(new Color32(3 * 97 % 256, 2 * 53, 7, 4), pixels[2 * 40 + 3]);
    }

    public static TheoryData<string, byte[]> Damaged => new()
    {
        { "empty", [] },
        { "text", "not a picture"u8.ToArray() },
        { "only a header", Png()[..40] },
        { "cut off", Png()[..^200] },
        { "far too large", WithWidth(Png(), 1_000_000) },
    };

    [Theory]
    [MemberData(nameof(Damaged))]
    public void A_damaged_picture_is_named_in_a_clear_line(string fault, byte[] file)
    {
        var error = Assert.Throws<AssetException>(() => PictureFile.Decode(file, "heroes/hulda.png"));
        Assert.StartsWith("heroes/hulda.png", error.Message);
        Assert.DoesNotContain('\n', error.Message + fault);
    }

    /// <summary>
    /// Writes the width into the PNG header and renews the header's CRC-32, so that the decoder
    /// meets the huge width and not a wrong checksum. Changes the given array itself.
    /// </summary>
    private static byte[] WithWidth(byte[] png, int width)
    {
        System.Buffers.Binary.BinaryPrimitives.WriteInt32BigEndian(png.AsSpan(16), width);
        uint sum = 0xFFFFFFFF;
        foreach (byte b in png.AsSpan(12, 17))
        {
            sum ^= b;
            for (int i = 0; i < 8; i++) sum = (sum & 1) != 0 ? sum >> 1 ^ 0xEDB88320 : sum >> 1;
        }
        System.Buffers.Binary.BinaryPrimitives.WriteUInt32BigEndian(png.AsSpan(29), ~sum);
        return png;
    }
}
