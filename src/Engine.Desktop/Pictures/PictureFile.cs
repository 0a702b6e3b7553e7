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
        using var codec = Open(file, name);
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (share < 1) (width, height) = (codec.GetScaledDimensions(share).Width, codec.GetScaledDimensions(share).Height);

        var pixels = new Color32[width * height];
        var handle = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            var result = codec.GetPixels(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), handle.AddrOfPinnedObject());
            if (result != SKCodecResult.Success) throw new AssetException($"{name} is damaged ({result}).");
        }
        finally
        {
            handle.Free();
        }
        return (new Vector2Int(width, height), pixels);
    }

    internal static SKCodec Open(byte[] file, string name)
    {
        var codec = SKCodec.Create(new MemoryStream(file), out var fault)
            ?? throw new AssetException($"{name} is no picture that can be read ({fault}).");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (width <= LongestSide && height <= LongestSide) return codec;
        codec.Dispose();
        throw new AssetException($"{name} is {width} × {height} pixels large; {LongestSide} is the most along a side.");
    }
}
