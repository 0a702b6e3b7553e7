/*
 * Turns the arrival paths of a room from grid cells into world-space sequences and keeps them with
 * their options under a prefixed name. SetPaths empties both dictionaries before it fills them,
 * and the FromLevelSetup lookups add the same prefix again.
 */
namespace Game.Battle;

/// The paths on which enemies arrive, by name.
public sealed class LevelMarkup
{
    /// <summary>
    /// A path "north" is kept as "__level__north", so GetPreComputedPath("north") does not find it,
    /// but GetEnemyPathFromLevelSetup("north") does.
    /// </summary>
    private const string FromLevelSetup = "__level__";

    private readonly Dictionary<string, PathSequence> _precomputedPaths = [];
    private readonly Dictionary<string, PathOptions> _precomputedPathOptions = [];

    public sealed class PathOptions
    {
        public static readonly PathOptions Default = new() { PathAi = PathAi.AiMode };
        public PathAi PathAi;
    }

    public void BuildFromMap()
    {
        _precomputedPaths.Clear();
        _precomputedPathOptions.Clear();
    }

    /// Those of a room, in place of the last one's.
    public void SetPaths(IEnumerable<ArrivalPathDef> paths)
    {
        BuildFromMap();
        foreach (var path in paths)
        {
            // Half a cell is added to aim at the middle: cell (3, 4) becomes (3.5, 4.5) before the
            // conversion. If a name comes twice, the later path wins.
            _precomputedPaths[FromLevelSetup
                + path.Name] = new PathSequence([.. path.Points.Select(cell => LevelGo.FromGridSpaceTile(cell + Vector2.One / 2))], 0);
            _precomputedPathOptions[FromLevelSetup + path.Name] = new PathOptions { PathAi = path.PathAi };
        }
    }

    public PathSequence? GetPreComputedPath(string name) => _precomputedPaths.GetValueOrDefault(name);
    /// <summary>
    /// An unknown name gets the one shared Default, whereas the lookup of the path itself gives
    /// null.
    /// </summary>
    public PathOptions GetPrecomputedPathOptions(string name) => _precomputedPathOptions.GetValueOrDefault(name, PathOptions.Default);
    public PathSequence? GetEnemyPathFromLevelSetup(string name) => GetPreComputedPath(FromLevelSetup + name);
    public PathOptions GetEnemyPathOptionsFromLevelSetup(string name) => GetPrecomputedPathOptions(FromLevelSetup + name);
}
