/*
 * Offers an update call that does no work.
 */
namespace Game.Battle;

public sealed partial class Pickups
{
    public void Update() { }
}
