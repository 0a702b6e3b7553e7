namespace Game.Battle;

/// The pictures that tile maps name.
[Authored]
public sealed partial class LevelAtlasSprites
{
    public List<Entry> Sprites = [];

    [Authored]
    public sealed class Entry
    {
        public string Name = "";
        public Sprite? Sprite;

        /// Of the picture against the pixels of the map.
        public Vector2 Scale = Vector2.One;
    }
}
