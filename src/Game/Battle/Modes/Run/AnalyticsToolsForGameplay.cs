/*
 * Gives reports a stable form: lists sorted by name, so that the same team or spells look the same
 * whatever order they were picked in, and fixed words for how a battle ended.
 */
using System.Text;
using Game.Floor;
using static Game.Battle.GameOverProperties;
using static Game.Battle.PlayerSpells;

namespace Game.Battle;

/// Turns battle objects into the texts and orders that reports carry.
public static partial class AnalyticsToolsForGameplay
{
    /// <summary>
    /// The invariant culture keeps the order the same on devices set to different languages.
    /// </summary>
    private static readonly StringComparer ByName = StringComparer.InvariantCultureIgnoreCase;
    /// <summary>
    /// Shared by all calls of ConvertPosToString, which must therefore stay on one thread.
    /// </summary>
    private static readonly StringBuilder _sb = new(16);

    public static List<CharacterGo> SortHeroListForAnalytics(IEnumerable<CharacterGo> heroes) => [.. heroes.OrderBy(hero => hero.Def.CharTypeId, ByName)];
    public static List<string> SortSpellIdListForAnalytics(List<PlayerSpellState> spells) => [.. spells.Select(NameOf).Order(ByName)];
    /// <summary>
    /// Sorts by the same key as the list of names, so the same place in both means the same spell.
    /// </summary>
    public static List<PlayerSpellState> SortSpellListForAnalytics(List<PlayerSpellState> spells) => [.. spells.OrderBy(NameOf, ByName)];

    /// <summary>
    /// Needs loaded game data; without it this throws.
    /// </summary>
    private static string NameOf(PlayerSpellState spell) => Rozaru.GameData.Get()!.GetAnalyticsName((RawAssetId)spell.PlayerSpell.Header.Id);

    /// <summary>
    /// Winning or losing doesn't matter for an aborted battle. A new reason needs a case here, or
    /// reporting it throws.
    /// </summary>
    public static string GetAnalyticsBattleResultStr(bool didWin, ReasonType reason) => reason switch
    {
        ReasonType.Completed or ReasonType.Unknown => didWin ? "win" : "defeat",
        ReasonType.Aborted => "quit",
        ReasonType.Forfeited => didWin ? "win_forfeit" : "defeat_forfeit",
        _ => throw new ArgumentOutOfRangeException(nameof(reason), reason, null),
    };

    /// Asked at every touch: only the text itself is new.
    public static string ConvertPosToString(Vector2Int pos) => _sb.Clear().Append(pos.X).Append(':').Append(pos.Y).ToString();
}
