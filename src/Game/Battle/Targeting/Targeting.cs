using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Finds out what can be aimed at, and whom a hit catches.
/// Searches share lists and filters, so that they cost no memory: none may start while another one runs.
public static partial class Targeting
{
    private static readonly List<CharacterGo> _matchesCache = new(10), _candidates = new(50);
    private static List<CharacterGo> reusableTargetList = [];
    private static readonly List<(float Stat, int Priority, CharacterGo Character)> SortingMatches = new(50);

    private static int AltitudeOf(CharacterGo character) => character.Altitude.FundamentalAltitude;

    private static TeamId TeamMaskOf(CharacterGo source, TargetTeam filter) => source.LevelScene.GameMode.GetTeamMaskFromFilter(source, filter);
}
