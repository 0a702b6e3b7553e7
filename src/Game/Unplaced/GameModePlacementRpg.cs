using Game.Floor;

namespace Game.Battle;

public sealed partial class GameModePlacementRpg
{
    public void ShowPlacementPhase() { }

    public int LivesLost => _states.MaxLives - _states.Lives;

    public RawAssetId GetCurrentDungeonId()
    {
        _levelGo.AssertIsServer();
        return _dungeonWrapper.RawId;
    }
}
