using Engine;

namespace Battles;

/// Every picture is a plain square: nobody looks.
public sealed class PlainSprites() : AssetLoader<Sprite>(".png", ".svg")
{
    protected override object Read(AssetFile file) => file.Address;
    protected override Sprite Finish(AssetFile file, object read) =>
        new(file.Address, new Texture(file.Address, new Vector2Int(100, 100), []), new RectInt(0, 0, 100, 100));
}
