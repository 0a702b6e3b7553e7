/*
 * Books a grid cell for a character in the map that MapOf picks, and answers false without one.
 */
namespace Game.Battle;

public sealed partial class CombatPositionBookings
{
    public bool BookAt(Vector2Int gridSpaceCoord, CharacterGo source, float timeout) =>
        MapOf(source)?.BookAt(gridSpaceCoord, source.SyncedObjectId, timeout) ?? false;
}
