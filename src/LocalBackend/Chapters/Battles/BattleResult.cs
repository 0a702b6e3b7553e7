/*
 * Holds a battle's outcome and figures once BattleResults.Correct has limited them, with the raw
 * report beside them.
 */
using Proto.Level.GameResult;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

namespace LocalBackend;

/// A report within what can have happened.
internal sealed record BattleResult(Outcome Outcome, int Rooms, int Lives, int Continues, bool HasDeadHeroes, float Damage, IReadOnlyList<KillCount> Kills,
    int Shots, GameResult Report)
{
    public const int MostStars = 3;

    public bool IsWon => Outcome == Outcome.Won;
    /// <summary>
    /// A lost life or a continue holds a win to one star, whatever became of the heroes.
    /// </summary>
    public int Stars(int livesAtStart) => !IsWon ? 0 : Lives < livesAtStart || Continues > 0 ? 1 : HasDeadHeroes ? 2 : MostStars;
}
