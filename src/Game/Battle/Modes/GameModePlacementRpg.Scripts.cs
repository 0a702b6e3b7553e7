using Game.Floor;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// Rooms that have a script. Their staged fights stand ready from the start, on both sides and in the same order; all else comes and goes with the room.
public sealed partial class GameModePlacementRpg
{
    private readonly Dictionary<string, RoomScript> _scripts = [];      // by the rooms' guids

    private void ReadScripts(AssetService data)
    {
        foreach (var instance in Dungeon.RoomChains.SelectMany(static chain => chain.Rooms))
            if (!_scripts.ContainsKey(instance.RoomId) && data.GetAssetRawByGuid<Room>(instance.RoomId, out var room) && RoomScript.Of(room) is { } script)
                _scripts[instance.RoomId] = script;
        _stagedFights = [.. _scripts.Values.SelectMany(static script => script.StagedFights).Select(fight => new StagedFightDirector(_levelGo, fight))];
    }

    /// The heroes of another player keep to no script.
    private RoomScript? CurrentScript => Opponent is null ? _scripts.GetValueOrDefault(GetCurrentRoomGuid()) : null;

    /// Before anybody stands in the room.
    private void PrepareScript(RoomScript? script)
    {
        _levelGo.LevelVariables!.LowerFlagsOfScripts();
        _levelGo.LevelMarkup!.SetPaths(script?.Paths ?? []);
        _enemyLevelModificationHandler = script?.LevelModification is { } levels ? new EnemyLevelModificationHandler(this, new(), levels) : null;
        _enemyStatsModificationHandler = null;
        if (script?.StatsModification is not { } stats) return;
        _enemyStatsModificationHandler = new EnemyStatsModificationHandler(this);
        _enemyStatsModificationHandler.AddModification(stats, GetCurrentRoomName());
    }

    public override float ModifyNonHeroLevel(CombatMaths.TeamId team, float level, string tags) =>
        _enemyLevelModificationHandler?.ModifyEnemyLevel(level, tags) ?? level;

    private static RoomEntity EntityOf(RoomEntity[]? written, int uniqueIndex) =>
        (written is null ? null : Array.Find(written, entity => entity.uniqueIndex == uniqueIndex))?.Copy() ?? new RoomEntity();

    private void StopStagedFights()
    {
        foreach (var fight in _stagedFights ?? []) fight.StopFight();
    }
}
