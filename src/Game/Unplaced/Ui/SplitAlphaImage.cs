using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Pictures that are kept as two files, each packed in its own way: one with the colours, one with how solid they are.
public static class SplitAlphaImage
{
    public const string AlphaImageProp = "_AlphaChannel", SplitAlphaKeyword = "SPLIT_ALPHA";

    private const string Shader = "SplitAlpha";
    private const string ColorEnding = "_c.bytes", AlphaEnding = "_a.bytes";

    public static Task<(TextAsset Color, TextAsset Alpha)> LoadAsyncFromAddress(string imageAddress) =>
        LoadAsyncFromAddress(imageAddress + ColorEnding, imageAddress + AlphaEnding);

    /// Fails as the colours did, or else as the other file did.
    public static async Task<(TextAsset Color, TextAsset Alpha)> LoadAsyncFromAddress(string colorAddress, string alphaAddress)
    {
        using var color = Engine.Assets.Load<TextAsset>(colorAddress);
        using var alpha = Engine.Assets.Load<TextAsset>(alphaAddress);
        await color.AsTask();
        await alpha.AsTask();
        if (color.Result is { } colors && alpha.Result is { } solidity) return (colors, solidity);
        throw color.Error ?? alpha.Error ?? new AssetException($"Failed to load split alpha image {colorAddress} {alphaAddress}");
    }

    /// The image needs a material that knows of the second file. It gets one of its own.
    public static void ApplyToUiImage(TextAsset color, TextAsset alpha, Image image)
    {
        if (image.Material is not { Shader: Shader } shared)
        {
            EngineConsole.Error($"Image {image.Object.Name} does not have the proper material for split alpha rendering");
            return;
        }
        if (!Host.Current.TryPart<IPictureDecoder>(out var decoder)) return;      // nothing is drawn here
        var material = image.Material = shared.Copy();
        image.Sprite = CreateSpriteFromTexture(Decode(color));
        material.Switch(SplitAlphaKeyword, true);
        material.Set(AlphaImageProp, Decode(alpha));

        Texture Decode(TextAsset file)
        {
            var (size, pixels) = decoder.Decode(file.Bytes, file.Name);
            return new Texture(file.Name, size, pixels);
        }
    }

    public static Sprite CreateSpriteFromTexture(Texture texture) => new(texture.Name, texture, new RectInt(0, 0, texture.Size.X, texture.Size.Y));
}

/// Shows one such picture, for trying them out.
public sealed class SplitImageTest : Component
{
    public string address = "";

    protected override void OnFirstFrame() => Shell.Instance?.LoadSplitAlphaImageFromAddress(Get<Image>()!, address, null);
}
