/*
 * Tells where flying rewards should land, read from the target's current position.
 */
namespace Game.Meta;

public sealed partial class ChestInfo
{
    public Vector3 RewardPosition => _flyingObjectsTarget.Position;
}
