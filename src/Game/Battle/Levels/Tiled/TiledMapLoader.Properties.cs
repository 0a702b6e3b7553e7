/*
 * Reads typed properties out of the map's shared pools. A lookup finds the name's index by binary
 * search, then searches the element's record for that index and checks the type; the typed getters
 * only interpret the raw number that comes back. Colours go another way: they are stored directly
 * on the object or record and have no name.
 */
using Proto.Tiled;
using PropertyType = Proto.Tiled.Properties.Types.Type;

namespace Game.Battle;

/// A map keeps names, values and records of properties once. Elements name their record by its index; 0 is none.
public sealed partial class TiledMapLoader
{
    /// <summary>
    /// Gives the index in the name pool, not the position in the sorted list, or -1. For the pool
    /// [b, a] the sorted list is [1, 0], and "b" gives 0.
    /// </summary>
    public static int GetPropertyNameIndex(Map map, string name)
    {
        var sorted = map.PropertyNamePoolIndex;
        int low = 0, high = sorted.Count - 1;
        while (low <= high)
        {
            // The list must be sorted by this same ordinal comparison; another order would make
            // the search miss names.
            int middle = (low + high) / 2, order = string.CompareOrdinal(map.PropertyNamePool[(int)sorted[middle]], name);
            if (order == 0) return (int)sorted[middle];
            if (order < 0) low = middle + 1;
            else high = middle - 1;
        }
        return -1;
    }

    /// <summary>
    /// Needs rising numbers. The result is a position, which TryGetRawProperty uses for the types
    /// and values beside the names.
    /// </summary>
    public static int GetPropertyIndex(IReadOnlyList<uint> names, uint needle)
    {
        int low = 0, high = names.Count - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2;
            if (names[middle] == needle) return middle;
            if (names[middle] < needle) low = middle + 1;
            else high = middle - 1;
        }
        return -1;
    }

    /// False also for a property of another type.
    public static bool TryGetRawProperty(Map map, uint propertiesIndex, string name, PropertyType type, out long value)
    {
        value = 0;
        // A name that no element of the map uses is in no record either, so the search ends early.
        if (propertiesIndex == 0 || GetPropertyNameIndex(map, name) is not (>= 0 and var nameIndex)) return false;
        var record = map.PropertyPool[(int)propertiesIndex];
        int at = GetPropertyIndex(record.Names, (uint)nameIndex);
        if (at < 0 || record.Types_[at] != type) return false;
        value = record.Values[at];
        return true;
    }

    public static string? GetString(Map map, uint propertiesIndex, string name, string? fallback, bool toLower)
    {
        // The raw value of a string is its index in the value pool. The fallback is returned as
        // given, not lowered.
        if (!TryGetRawProperty(map, propertiesIndex, name, PropertyType.String, out long value)) return fallback;
        string text = map.PropertyValuePool[(int)value];
        return toLower ? text.ToLowerInvariant() : text;
    }

    public static bool TryGetBool(Map map, uint propertiesIndex, string name, out bool value)
    {
        bool found = TryGetRawProperty(map, propertiesIndex, name, PropertyType.Bool, out long raw);
        // A missing property leaves raw at 0, so the value is false then.
        value = raw != 0;
        return found;
    }

    public static bool GetBool(Map map, uint propertiesIndex, string name, bool fallback) =>
        TryGetBool(map, propertiesIndex, name, out bool value) ? value : fallback;

    public static int GetInt(Map map, uint propertiesIndex, string name, int fallback) =>
        TryGetRawProperty(map, propertiesIndex, name, PropertyType.Int, out long value) ? (int)value : fallback;

    public static bool TryGetFloat(Map map, uint propertiesIndex, string name, out float value)
    {
        bool found = TryGetRawProperty(map, propertiesIndex, name, PropertyType.Float, out long raw);
        // The low 32 bits are the float's bit pattern, not its number: 1065353216 stands for 1.
        value = BitConverter.Int32BitsToSingle((int)raw);
        return found;
    }

    public static float GetFloat(Map map, uint propertiesIndex, string name, float fallback) =>
        TryGetFloat(map, propertiesIndex, name, out float value) ? value : fallback;

    public static bool TryGetColor(Proto.Tiled.Object obj, out Color32 color) => TryGetColor(obj.PropertyColor, out color);
    public static bool TryGetColor(Map map, uint propertiesIndex, out Color32 color) =>
        TryGetColor(propertiesIndex == 0 ? 0 : map.PropertyPool[(int)propertiesIndex].Color, out color);

    private static bool TryGetColor(uint argb, out Color32 color)
    {
        color = ColorTools.FromHex(argb);
        // 0 means no colour is set, so fully transparent black can't be asked for; the caller goes
        // on to its next choice.
        return argb != 0;
    }

    public static Proto.Tiled.Object? FindObjectOfType(IEnumerable<Proto.Tiled.Object> objects, string type) => objects.FirstOrDefault(obj => obj.Type == type);
}
