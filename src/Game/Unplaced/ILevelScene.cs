using Proto;

namespace Game.Battle;

public partial interface ILevelScene
{
    GameplayConfig GameplayConfig { get; }

    /// Only the server has them.
    PassiveBonuses? PassiveBonuses => null;

    AStar Pathfinder { get; }
}
