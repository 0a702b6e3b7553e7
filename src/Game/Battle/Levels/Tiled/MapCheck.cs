/*
 * Tests the sizes, pool indices and tile counts of a map so that later code can use them without
 * checks of its own. FindFault returns a description of the first fault it meets, and its order
 * matters, since later tests build on earlier ones.
 */
using Proto.Tiled;

namespace Game.Battle;

/// Looks whether the parts of a tile map fit together, before anything is built on their numbers.
internal static class MapCheck
{
    private const uint MostTiles = 4096;        // along a side; far beyond any room

    /// None if the map is sound.
    public static string? FindFault(Map map)
    {
        // In unsigned arithmetic 0 - 1 wraps to the largest number, so one comparison refuses both
        // 0 and 4097 while 4096 passes. It also keeps Width * Height below from overflowing.
        if (map.Width - 1 >= MostTiles || map.Height - 1 >= MostTiles) return $"a map of {map.Width} x {map.Height} tiles";
        if (map.TileWidth == 0 || map.TileHeight == 0) return $"tiles of {map.TileWidth} x {map.TileHeight} pixels";
        if (map.PropertyNamePoolIndex.Any(index => index >= map.PropertyNamePool.Count)) return "a property name that is not in the pool";
        foreach (var record in map.PropertyPool)
        {
            if (record.Types_.Count != record.Names.Count || record.Values.Count != record.Names.Count) return "a property record of unequal lists";
            // Only strings refer to the value pool. As ulong, a negative index becomes huge and is
            // refused too.
            for (int i = 0; i < record.Names.Count; i++)
                if (record.Types_[i] == Properties.Types.Type.String && (ulong)record.Values[i] >= (ulong)map.PropertyValuePool.Count)
                    return "a property value that is not in the pool";
        }
        foreach (uint properties in PropertiesOf(map))
            if (properties != 0 && properties >= map.PropertyPool.Count) return $"properties {properties} of {map.PropertyPool.Count}";
        foreach (var layer in map.Layers)
            if (layer.TileLayer is { } tiles && tiles.Tiles.Count < map.Width * map.Height)
                return $"layer {layer.Name} with {tiles.Tiles.Count} tiles of {map.Width * map.Height}";
        return null;
    }

    /// <summary>
    /// Gathers the property numbers of the map, its layers and their objects, and its tile sets and
    /// their tiles.
    /// </summary>
    private static IEnumerable<uint> PropertiesOf(Map map) =>
        map.Layers.SelectMany(layer => (layer.ObjectGroup?.Objects ?? []).Select(thing => thing.Properties).Prepend(layer.Properties))
            .Concat(map.TileSets.SelectMany(set => set.Tiles.Select(tile => tile.Properties).Prepend(set.Properties)))
            .Prepend(map.Properties);
}
