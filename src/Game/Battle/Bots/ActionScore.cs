/*
 * Splits the worth of an action into five kinds that share one scale, and keeps such scores by
 * source. Combine and Multiply return new values and leave their operands alone, so the scorer can
 * build a sum target by target and scale it at the end. ActionScoreResults stores each score with
 * its action, in a list for order and a dictionary for lookup.
 */
using System.Globalization;

namespace Game.Battle;

/// How much good an action does, by what it does.
public struct ActionScore
{
    public static readonly ActionScore Zero = default;

    public float DamageScore, HealingScore, OffensiveSideEffectScore, DefensiveSideEffectScore, PositioningScore;

    /// <summary>
    /// Added up on each read, so it follows direct changes to the fields. Negative parts count
    /// against the rest.
    /// </summary>
    public readonly float TotalScore => DamageScore + HealingScore + OffensiveSideEffectScore + DefensiveSideEffectScore + PositioningScore;

    public readonly ActionScore Combine(in ActionScore other) => new()
    {
        DamageScore = DamageScore + other.DamageScore,
        HealingScore = HealingScore + other.HealingScore,
        OffensiveSideEffectScore = OffensiveSideEffectScore + other.OffensiveSideEffectScore,
        DefensiveSideEffectScore = DefensiveSideEffectScore + other.DefensiveSideEffectScore,
        PositioningScore = PositioningScore + other.PositioningScore,
    };

    /// <summary>
    /// Scales each kind alike, so their shares of the total stay the same as long as the factor is
    /// not 0.
    /// </summary>
    public readonly ActionScore Multiply(float factor) => new()
    {
        DamageScore = DamageScore * factor,
        HealingScore = HealingScore * factor,
        OffensiveSideEffectScore = OffensiveSideEffectScore * factor,
        DefensiveSideEffectScore = DefensiveSideEffectScore * factor,
        PositioningScore = PositioningScore * factor,
    };

    /// <summary>
    /// The invariant culture keeps the decimal point the same on all machines, apart from the
    /// commas between the parts.
    /// </summary>
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{TotalScore} (Dmg:{DamageScore}, Heal:{HealingScore}, OSE:{OffensiveSideEffectScore}, DSE:{DefensiveSideEffectScore}, Pos:{PositioningScore})");
}

/// The scores of several sources, in the order in which they came.
public sealed class ActionScoreResults
{
    private readonly List<ActionSource> _sources = [];
    private readonly Dictionary<ActionSource, (ActionScore Score, BotAction Action)> _results = [];

    /// <summary>
    /// This is the live list: an Add or Reset during a loop over it makes the loop throw.
    /// </summary>
    public IReadOnlyList<ActionSource> GetSources() => _sources;
    /// <summary>
    /// An unknown source gives a zero score and a default action, not an exception.
    /// </summary>
    public (ActionScore Score, BotAction Action) GetScore(ActionSource source) => _results.GetValueOrDefault(source);

    public void Add(ActionSource source, ActionScore score, BotAction action)
    {
        // The dictionary goes first because it throws on a duplicate source; the list is then
        // still untouched and both stay in step. Call Reset before scoring the same sources again.
        _results.Add(source, (score, action));
        _sources.Add(source);
    }

    public void Reset()
    {
        _results.Clear();
        _sources.Clear();
    }
}
