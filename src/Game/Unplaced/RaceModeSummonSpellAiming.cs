/*
 * Reports for any player that no position behind the enemy squad was found, with the output set to
 * zero.
 */
namespace Game.Battle;

public sealed partial class RaceModeSummonSpellAiming
{
    public static bool TryGetBackOfEnemySquad(PlayerGo player, out Vector2 position)
    {
        position = Vector2.Zero;
        return false;
    }
}
