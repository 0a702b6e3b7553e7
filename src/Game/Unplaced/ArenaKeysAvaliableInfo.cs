/*
 * Starts the key's flight at this object's own position.
 */
namespace Game.Meta;

public sealed partial class ArenaKeysAvaliableInfo
{
    public Vector3 GetKeyFlyFromPoint() => Transform.Position;
}
