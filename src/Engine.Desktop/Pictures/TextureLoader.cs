namespace Engine.Desktop;

/// Textures out of picture files.
internal sealed class TextureLoader() : AssetLoader<Texture>(".png", ".jpg", ".webp")
{
    protected override object Read(AssetFile file) => PictureFile.Decode(file);

    protected override Texture Finish(AssetFile file, object read)
    {
        var (size, pixels) = ((Vector2Int, Color32[]))read;
        return new Texture(file.Address, size, pixels);
    }

    protected override void Free(Texture asset) => asset.Destroy();
}
