/*
 * Judges a spell's present score against the best that the same source has recently reached at the
 * same hierarchy level. The scorer reports each spell score through OnActionScoreCalculated, and
 * the resolver then asks GetScoringResult whether the action is good enough. Tick lowers the
 * remembered best, so a spell that finds no great moment becomes acceptable again with time.
 */
using Proto.Config;
using Result = Proto.Config.BotGameplayPersonality.Types.HistoricalScoringResult;

namespace Game.Battle;

/// Remembers how well each spell could do, and refuses to waste it. The memory fades.
public sealed partial class ActionHistoricalScoring(BotCalibration calibration) : ActionPickerExtensionModuleBase(BotExtensionModule.HistoricalScoring)
{
    private sealed class HistoricalScores
    {
        public float highestTotalScore, decayingHighestTotalScore;
    }

    /// <summary>
    /// Levels are kept apart because a narrow filter and a wide one reach different scores; the
    /// resolver's fallback has its own key, -1.
    /// </summary>
    private readonly Dictionary<(ActionSource Source, int Level), HistoricalScores> _historicalScores = [];
    private readonly float _decayFractionPerSec = calibration.HistoricalScoringDecayFractionPerSecond;
    private readonly float _scoreFractionForGood = calibration.HistoricalScoringFractionForGood,
        _scoreFractionForAverage = calibration.HistoricalScoringFractionForAverage;

    public override float MinSkillLevel { get; } = calibration.HistoricalScoringMinSkillLevel;
    public override float MaxSkillLevel { get; } = calibration.HistoricalScoringMaxSkillLevel;

    public override void Tick()
    {
        // The clamp keeps the factor between 0 and 1. With steps of 0.05 seconds and a decay of
        // 0.2 a second, 0.99 of the memory is left after each step.
        float left = 1 - Maths.Clamp01(Dt.Fixed * _decayFractionPerSec);
        foreach (var scores in _historicalScores.Values) scores.decayingHighestTotalScore *= left;
    }

    public void OnActionScoreCalculated(ActionSource source, int hierarchyLevel, in ActionScore score)
    {
        if (!_isEnabled) return;
        if (!_historicalScores.TryGetValue((source, hierarchyLevel), out var scores))
            _historicalScores[(source, hierarchyLevel)] = scores = new HistoricalScores();
        scores.highestTotalScore = MathF.Max(scores.highestTotalScore, score.TotalScore);
        scores.decayingHighestTotalScore = MathF.Max(scores.decayingHighestTotalScore, score.TotalScore);
    }

    public Result GetScoringResult(ActionSource source, int hierarchyLevel, in ActionScore score)
    {
        // Invalid means that there is nothing to judge by, and the resolver lets such an action
        // pass.
        if (!_isEnabled || !_historicalScores.TryGetValue((source, hierarchyLevel), out var scores)) return Result.Invalid;
        // A best of 100 that has faded to 80 turns a score of 60 into 0.75, where the undimmed
        // best would give 0.6.
        float fraction = score.TotalScore / scores.decayingHighestTotalScore;
        return fraction >= _scoreFractionForGood ? Result.Good : fraction >= _scoreFractionForAverage ? Result.Average : Result.Poor;
    }
}
