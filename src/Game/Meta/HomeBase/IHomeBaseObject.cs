using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// Something that takes up cells of the city.
public interface IHomeBaseObject
{
    uint Uid { get; }
    ulong ObjectId { get; }
    HomeBaseObject? Config { get; }
    CityElement LocalData { get; }

    /// Placed, but not bought yet.
    bool IsLocalObject { get; }

    /// Its lowest cell, where the backend has it.
    Vector2Int GridPosition { get; }
    float Yaw { get; }
    Vector2Int SizeOnGrid { get; }
}
