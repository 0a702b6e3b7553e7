/*
 * Judges a battle's result on the client, keeps analytics for its end, and starts levels. Event
 * data is stashed by name, can be read back, and is sent and dropped by ReportAnalytics. The
 * service checks team slots and turns dungeon ids or game modes into requests for its other
 * overloads and its queue.
 */
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

public sealed partial class BattleClientLevelFlow
{
    /// <summary>
    /// Null until the first stash and again after a report. Between reports a name can be stashed
    /// once, as Add throws on a duplicate.
    /// </summary>
    private Dictionary<string, Dictionary<string, object>?>? _stashedAnalyticsData;      // by event

    /// <summary>
    /// A win needs game-over properties, a local player in a client scene, no failed late-join
    /// test, and the player's team within the winning mask. If any of these is missing, the answer
    /// is false.
    /// </summary>
    public static bool CalcDidWin(GameModeBase gameMode, GameOverProperties? gameOverProperties) =>
        gameOverProperties is not null && gameMode.LevelGo.ClientLevelScene is { LocalPlayer: { } player } scene && !scene.LateJoinSafetyTestFailed()
        && CombatMaths.IsTeamInMask(gameOverProperties.WinningTeam, player.Team);

    // Events that wait for the end
    public void StashAnalyticsData(string eventName, Dictionary<string, object>? eventData) => (_stashedAnalyticsData ??= []).Add(eventName, eventData);

    /// <summary>
    /// Throws for a name that was never stashed, also when the stash itself is null. A null result
    /// means the event was stashed without data.
    /// </summary>
    public Dictionary<string, object>? RetrieveAnalyticsData(string eventName) => (_stashedAnalyticsData ?? [])[eventName];

    public void ReportAnalytics()
    {
        // Events stashed without data are skipped, and without an analytics service nothing is
        // sent.
        foreach (var (name, data) in _stashedAnalyticsData ?? [])
            if (data is not null) Rozaru.Analytics.Get()?.SendGameEvent(name, data);
        // Cleared even if nothing could be sent, so a second call does not repeat events.
        _stashedAnalyticsData = null;
    }
}

public sealed partial class BattleFlowService
{
    public bool CheckForAndHandleInvalidTeamSlot(SavedLoadout.Types.SavedLoadoutSlot slot)
    {
        // Slot 0 never counts as valid. An index past the saved loadouts gives null and fails like
        // a loadout without heroes, and the player sees a toast.
        if (slot != 0 && _player!.Get()!.SavedLoadouts.ElementAtOrDefault((int)slot) is { Heroes.Count: > 0 }) return true;
        TolvenarkFloatingTextManager.ShowToastText("wrong_team", LocalizationEntries.MSG_MISSING_HEROES_IN_TEAM);
        return false;
    }

    public void PlayLevelByDungeonDev(DungeonId id) => QueueStart(new BattleClientLevelFlow(), new GameModeStartRequest { DungeonId = id }, isDevFlow: true);

    public void OpenBattleStartModalOrPlayLevelAsyncDev(GameModeAssetId id) { }

    /// The mode's first dungeon.
    public void PlayLevel(ActiveGameModeWrapper mode) => PlayLevel(new BattleStartRequest { activeGameModeWrapper = mode });

    public void OpenBattleStartModalOrPlayLevel(ActiveGameModeWrapper mode) => OpenBattleStartModalOrPlayLevel(new BattleStartRequest(mode));
}
