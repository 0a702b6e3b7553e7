/*
 * Turns the sprite so that its up axis points along the given direction.
 */
namespace Game.Client;

public sealed partial class SpriteVfx
{
    public void SetDirection(Vector3 forward) => Transform.Rotation = Quaternion.FromTo(Vector3.Up, forward);
}
