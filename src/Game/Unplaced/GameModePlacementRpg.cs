/*
 * Gives the current dungeon's raw id, on the server only; ShowPlacementPhase does nothing.
 */
using Game.Floor;

namespace Game.Battle;

public sealed partial class GameModePlacementRpg
{
    public void ShowPlacementPhase() { }

    public RawAssetId GetCurrentDungeonId()
    {
        _levelGo.AssertIsServer();
        return _dungeonWrapper.RawId;
    }
}
