/*
 * Treats a maximum below 1 as infinite lives, and steps back one room without going under room 0.
 */
namespace Game.Battle;

public sealed partial class PlacementRpgStates
{
    public bool HasInfiniteLives => _maxLives < 1;

    public void DecrementRoom() => GoTo(Math.Max(_currentRoom - 1, 0));
}
