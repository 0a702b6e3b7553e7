using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto;
using Proto.GameData.Dungeons;
using Proto.Ui;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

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
