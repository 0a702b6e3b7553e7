using Proto.Tiled;

namespace Game.Battle;

public sealed partial class TiledMapLoader
{
    public static Bool3 GetBool3(Map map, uint propertiesIndex, string name, Bool3 fallback) =>
        TryGetBool(map, propertiesIndex, name, out bool value) ? new Bool3(value) : fallback;

    public static Color32 GetColor(Map map, uint propertiesIndex) => TryGetColor(map, propertiesIndex, out var color) ? color : default;
}
