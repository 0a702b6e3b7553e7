/*
 * Writes one line per remembered score, keyed by action source and level, with the invariant
 * culture so that fractions look alike on any machine.
 */
using System.Globalization;

namespace Game.Battle;

public sealed partial class ActionHistoricalScoring
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        foreach (var (key, scores) in _historicalScores)
            entry.AddLog(string.Create(CultureInfo.InvariantCulture,
                $"Action: ({key.Source}, {key.Level}), MaxScore: {scores.highestTotalScore}, DecayingScore: {scores.decayingHighestTotalScore}"));
    }
}
