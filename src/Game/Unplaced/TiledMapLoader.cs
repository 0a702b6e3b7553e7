/*
 * Reads typed properties from a Tiled map's property records and supplies a fallback or default
 * when one isn't found.
 */
using Proto.Tiled;
using PropertyType = Proto.Tiled.Properties.Types.Type;

namespace Game.Battle;

public sealed partial class TiledMapLoader
{
    public static Bool3 GetBool3(Map map, uint propertiesIndex, string name, Bool3 fallback) =>
        TryGetBool(map, propertiesIndex, name, out bool value) ? new Bool3(value) : fallback;

    /// <summary>
    /// A missing color gives the default Color32, with no sign to the caller that it was missing.
    /// </summary>
    public static Color32 GetColor(Map map, uint propertiesIndex) => TryGetColor(map, propertiesIndex, out var color) ? color : default;

    /// The first of several records that has it.
    public static bool TryGetRawProperty(Map map, ReadOnlySpan<uint> propertiesIndices, string name, PropertyType type, out long value)
    {
        // Order decides: with indices 5 and 2, record 2 is read only when 5 lacks the property.
        foreach (uint index in propertiesIndices)
            if (TryGetRawProperty(map, index, name, type, out value)) return true;
        // An empty span ends here too.
        value = 0;
        return false;
    }

    /// <summary>
    /// The raw value is a long and is narrowed to int.
    /// </summary>
    public static int GetInt(Map map, ReadOnlySpan<uint> propertiesIndices, string name, int fallback) =>
        TryGetRawProperty(map, propertiesIndices, name, PropertyType.Int, out long value) ? (int)value : fallback;
}
