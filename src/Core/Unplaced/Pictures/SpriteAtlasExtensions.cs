using Engine;

namespace Core;

/// Looks sprites up by name in a set of them.
public static class SpriteAtlasExtensions
{
    public static Sprite[] GetSprites(this IReadOnlyCollection<Sprite> atlas) => [.. atlas];

    public static Sprite[] GetSpritesSortedByName(this IReadOnlyCollection<Sprite> atlas)
    {
        var sprites = atlas.GetSprites();
        Array.Sort(sprites, static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        return sprites;
    }

    /// Where the name is among sorted sprites, or where it would be.
    public static int BinarySearch(this Sprite[] sprites, string spriteName)
    {
        int low = 0, high = sprites.Length - 1;
        while (low <= high)
        {
            int middle = low + (high - low) / 2, order = string.CompareOrdinal(sprites[middle].Name, spriteName);
            if (order == 0) return middle;
            if (order < 0) low = middle + 1;
            else high = middle - 1;
        }
        return low;
    }

    /// The last of those that share a name.
    public static Dictionary<string, Sprite> GetSpritesAsDict(this IReadOnlyCollection<Sprite> atlas)
    {
        var byName = new Dictionary<string, Sprite>(atlas.Count);
        foreach (var sprite in atlas) byName[sprite.Name] = sprite;
        return byName;
    }
}
