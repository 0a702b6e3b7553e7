using SkiaSharp;

namespace Engine.Desktop;

/// Fonts of authors.
internal sealed class FontLoader() : AssetLoader<FontAsset>(".ttf", ".otf")
{
    protected override object Read(AssetFile file)
    {
        var bytes = file.ReadBytes();
        using var data = SKData.CreateCopy(bytes);
        using var typeface = SKTypeface.FromData(data) ?? throw new AssetException($"content/{file.Address} is no font.");
        return new FontAsset(file.Address, bytes);
    }
}
