/*
 * Reads one number out of a battle's result; a missing result, a missing part or an unlisted stat
 * gives 0.
 */
using Proto.Level.GameResult;

namespace Game.Floor;

public static class GameResultExtensions
{
    public static int ExtractStat(this GameResult? result, GameResultStat stat) => stat switch
    {
        GameResultStat.RoomsCompleted => result?.PlacementRpgParams?.CompletedRoomIds.Count ?? 0,
        GameResultStat.DamageDealt => (int)(result?.GameplayResult?.TotalDamageDealt ?? 0),
        _ => 0,
    };
}
