/*
 * Allows interruption only while the character is in the world.
 */
namespace Game.Battle;

public sealed partial class FollowPathAct
{
    public override bool CanBeInterrupted() => _character.IsInWorld();
}
