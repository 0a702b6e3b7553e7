/*
 * Starts and advances staged fights by name, and keeps their results. Triggers run on the server
 * and log an error if no fight has the name. Tick and Update pass through _stagedFights, which is
 * null in modes without such fights. Results are held in one list that can also be set from
 * outside.
 */
namespace Game.Battle;

/// Fights that follow a script.
public partial class GameModeBase
{
    /// <summary>
    /// Null both when the mode has no fights and when none has this name; the first match wins.
    /// </summary>
    public StagedFightDirector? FindStagedFight(string name) => _stagedFights?.Find(fight => fight.Name == name);

    public void TriggerStagedFight(string name)
    {
        _levelGo.AssertIsServer();
        if (FindStagedFight(name) is { } fight) fight.StartFight();
        else ReportMissing(name);
    }

    public void TriggerNextStageInStagedFight(string name)
    {
        _levelGo.AssertIsServer();
        if (FindStagedFight(name) is { } fight) fight.NextStageInFight();
        else ReportMissing(name);
    }

    private static void ReportMissing(string name) => Log.GameMode?.Error($"Staged fight {name} not found!");

    public List<StagedFightDirector.StagedFightResult> GetStagedFightResults(bool useCacheIfAble)
    {
        // Hands out the kept list itself, not a copy, so a caller's changes to it stay.
        if (useCacheIfAble && _stagedFightResults is not null) return _stagedFightResults;
        _stagedFightResults ??= [];
        foreach (var fight in _stagedFights ?? []) _stagedFightResults.Add(new StagedFightDirector.StagedFightResult(fight));
        return _stagedFightResults;
    }

    public void SetStagedFightResultsCache(List<StagedFightDirector.StagedFightResult>? results, string reason)
    {
        // A missing list leaves the earlier results in place.
        if (results is null)
        {
            Log.GameMode?.Error($"Trying to set StagedFightResults, but its null. Reason provided: '{reason}'");
            return;
        }
        _stagedFightResults = results;
        Log.GameMode?.Log($"Setting StagedFightResults. Reason: '{reason}'");
    }

    private void TickStagedFights(LevelGo.PauseMode pauseMode)
    {
        if (_stagedFights is null) return;
        foreach (var fight in _stagedFights) fight.Tick(pauseMode);
    }

    private void UpdateStagedFights()
    {
        if (_stagedFights is null) return;
        foreach (var fight in _stagedFights) fight.Update();
    }
}
