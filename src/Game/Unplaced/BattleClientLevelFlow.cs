/*
 * Decides whether the local player has won and holds back analytics events until they can be sent
 * together. StashAnalyticsData collects them and ReportAnalytics sends and drops them, so
 * RetrieveAnalyticsData must come between the two.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Meta;

public sealed partial class BattleClientLevelFlow
{
    private Dictionary<string, Dictionary<string, object>?>? _stashedAnalyticsData;      // by event

    /// <summary>
    /// Without a result or a local player, or when the late join test failed, this counts as not
    /// won.
    /// </summary>
    public static bool CalcDidWin(GameModeBase gameMode, GameOverProperties? gameOverProperties) =>
        gameOverProperties is not null && gameMode.LevelGo.ClientLevelScene is { LocalPlayer: { } player } scene && !scene.LateJoinSafetyTestFailed()
        && CombatMaths.IsTeamInMask(gameOverProperties.WinningTeam, player.Team);

    // Events that wait for the end
    public void StashAnalyticsData(string eventName, Dictionary<string, object>? eventData) => (_stashedAnalyticsData ??= []).Add(eventName, eventData);

    public Dictionary<string, object>? RetrieveAnalyticsData(string eventName) => (_stashedAnalyticsData ?? [])[eventName];

    public void ReportAnalytics()
    {
        // An event stashed without data is left out.
        foreach (var (name, data) in _stashedAnalyticsData ?? [])
            if (data is not null) Rozaru.Analytics.Get()?.SendGameEvent(name, data);
        _stashedAnalyticsData = null;
    }
}
