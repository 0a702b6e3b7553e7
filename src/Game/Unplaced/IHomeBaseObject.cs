/*
 * Common view of an object in a home base: its ids, its city data, its yaw and whether it is still
 * unbought.
 */
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

public partial interface IHomeBaseObject
{
    uint Uid { get; }
    ulong ObjectId { get; }
    CityElement LocalData { get; }

    /// Placed, but not bought yet.
    bool IsLocalObject { get; }

    float Yaw { get; }
}
