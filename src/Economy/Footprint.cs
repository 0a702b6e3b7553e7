using Engine;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Economy;

/// The cells of a city that something stands on.
public static class Footprint
{
    /// Turned by a quarter, it is as deep as it was wide.
    public static Vector2Int SizeOf(HomeBaseObject? kind, float yaw)
    {
        var (width, depth) = (kind?.Size?.X ?? 1, kind?.Size?.Y ?? 1);
        return MathF.Round(yaw / 90) % 2 == 0 ? new(width, depth) : new(depth, width);
    }

    public static RectInt Of(CityElement element, HomeBaseObject? kind) =>
        new(new Vector2Int(element.Position?.X ?? 0, element.Position?.Y ?? 0), SizeOf(kind, element.Yaw));
}
