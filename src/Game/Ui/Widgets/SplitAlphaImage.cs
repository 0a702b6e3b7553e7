using Engine.Ui;

namespace Game.Ui;

/// Pictures that are kept as two files, each packed in its own way: one with the colours, one with how solid they are.
public static class SplitAlphaImage
{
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
        if ((color.Error ?? alpha.Error) is { } fault) throw fault;
        return (color.Result!, alpha.Result!);
    }

    /// Joins both into one picture, so that any image can show it.
    public static void ApplyToUiImage(TextAsset color, TextAsset alpha, Image image)
    {
        if (!Host.Current.TryPart<IPictureDecoder>(out var decoder)) return;      // nothing is drawn here
        var (size, pixels) = decoder.Decode(color.Bytes, color.Name);
        var (alphaSize, solidity) = decoder.Decode(alpha.Bytes, alpha.Name);
        for (int y = 0; y < size.Y; y++)
            for (int x = 0; x < size.X; x++)
                pixels[y * size.X + x].A = solidity[y * alphaSize.Y / size.Y * alphaSize.X + x * alphaSize.X / size.X].R;
        image.Sprite = CreateSpriteFromTexture(new Texture(color.Name, size, pixels));
    }

    public static Sprite CreateSpriteFromTexture(Texture texture) => new(texture.Name, texture, new RectInt(0, 0, texture.Size.X, texture.Size.Y));
}
