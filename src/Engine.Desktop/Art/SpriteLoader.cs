using Engine.Figures;

namespace Engine.Desktop;

/// Loads pictures as sprites: vector art drawn at the window's scale, plain pictures as they are, and portraits of figures.
internal sealed class SpriteLoader(ArtRoom room) : AssetLoader<Sprite>(".svg", ".png", ".jpg", ".webp", ".json")
{
    private sealed record Drawn(VectorArt Art, float Scale, Vector2Int Size, Color32[] Pixels);

    private sealed record Sitter(AssetHandle<Figure> Figure, PortraitKind Kind);

    private readonly AtlasPages _pictures = new();

    protected override bool IsFor(string address) => !address.EndsWith(".json") && base.IsFor(address);

    /// In the background, where the drawing takes its time.
    protected override object Read(AssetFile file)
    {
        if (file.Address.EndsWith(".json"))
        {
            var kind = Portrait.KindOf(file);
            if (kind == PortraitKind.Plinth)
                foreach (var rarity in Enum.GetValues<Rarity>()) file.Need<Prop>(Portrait.PlinthOf(rarity));
            return new Sitter(file.Need<Figure>(file.Address + "[fine]"), kind);
        }
        if (!file.Address.EndsWith(".svg")) return PictureFile.Decode(file);
        var art = new VectorArt(file.ReadBytes(), "content/" + file.Address);
        float scale = room.Scale;
        var (size, pixels) = art.Draw(scale);
        return new Drawn(art, scale, size, pixels);
    }

    protected override Sprite Finish(AssetFile file, object read)
    {
        if (read is Sitter sitter)
        {
            var portrait = Portrait.Draw(sitter.Figure.Result ?? throw sitter.Figure.Error!, sitter.Kind, room.Scale);
            Host.Current.Part<AssetStore>().LetGo(file, sitter.Figure);
            return portrait;
        }
        if (read is Drawn drawn) return room.Hang(file.Address, drawn.Art, drawn.Scale, drawn.Size, drawn.Pixels);
        var (size, pixels) = ((Vector2Int, Color32[]))read;
        var (texture, area) = _pictures.Add(size.X, size.Y, pixels);
        return new Sprite(file.Address, texture, area);
    }

    protected override void Free(Sprite asset)
    {
        if (asset.Texture is TargetTexture portrait) portrait.Destroy();
        else if (!room.TakeDown(asset)) _pictures.Remove(asset.Texture);
    }
}
