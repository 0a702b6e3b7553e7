using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Desktop;

/// Pixels out of picture files: PNG, JPEG, WebP and the like.
public static class PictureFile
{
    private const int LongestSide = 8192;

    /// Of a file under content/. `[half]` or `[quarter]` behind its address asks for a smaller picture, where its format can give one.
    internal static (Vector2Int Size, Color32[] Pixels) Decode(AssetFile file)
    {
        float share = file.Part switch
        {
            "" => 1,
            "half" => 0.5f,
            "quarter" => 0.25f,
            _ => throw new AssetException($"{file.Address}[{file.Part}]: a picture is \"half\" or \"quarter\" as large, if not whole."),
        };
        return Decode(file.ReadBytes(), "content/" + file.Address, share);
    }

    /// Straight alpha, rows from the top. Any thread may call it. `name` stands in the message when the file is damaged.
    public static (Vector2Int Size, Color32[] Pixels) Decode(byte[] file, string name, float share = 1)
    {
        using var codec = Open(new MemoryStream(file), name);
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (share < 1) (width, height) = (codec.GetScaledDimensions(share).Width, codec.GetScaledDimensions(share).Height);

        var (size, pixels) = (new Vector2Int(width, height), new Color32[width * height]);
        Read(codec, size, pixels, SKCodecOptions.Default, name);
        return (size, pixels);
    }

    internal static void Read(SKCodec codec, Vector2Int size, Color32[] pixels, SKCodecOptions options, string name)
    {
        var handle = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            var result = codec.GetPixels(new SKImageInfo(size.X, size.Y, SKColorType.Rgba8888, SKAlphaType.Unpremul), handle.AddrOfPinnedObject(), options);
            if (result != SKCodecResult.Success) throw new AssetException($"{name} is damaged ({result}).");
        }
        finally
        {
            handle.Free();
        }
    }

    internal static SKCodec Open(Stream file, string name)
    {
        var codec = SKCodec.Create(file, out var fault)
            ?? throw new AssetException($"{name} is no picture that can be read ({fault}).");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (width <= LongestSide && height <= LongestSide) return codec;
        codec.Dispose();
        throw new AssetException($"{name} is {width} × {height} pixels large; {LongestSide} is the most along a side.");
    }
}
