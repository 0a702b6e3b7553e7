using Game.Battle.Levels;

namespace Game.Battle;

/// The paths on which enemies arrive, by name.
public sealed class LevelMarkup
{
    private const string FromLevelSetup = "__level__";

    private readonly Dictionary<string, PathSequence> _precomputedPaths = [];
    private readonly Dictionary<string, PathOptions> _precomputedPathOptions = [];

    public sealed class PathOptions
    {
        public static readonly PathOptions Default = new() { PathAi = PathAi.AiMode };
        public PathAi PathAi;
    }

    /// Rooms bring no paths yet.
    public void BuildFromMap()
    {
        _precomputedPaths.Clear();
        _precomputedPathOptions.Clear();
    }

    public PathSequence? GetPreComputedPath(string name) => _precomputedPaths.GetValueOrDefault(name);
    public PathOptions GetPrecomputedPathOptions(string name) => _precomputedPathOptions.GetValueOrDefault(name, PathOptions.Default);
    public PathSequence? GetEnemyPathFromLevelSetup(string name) => GetPreComputedPath(FromLevelSetup + name);
    public PathOptions GetEnemyPathOptionsFromLevelSetup(string name) => GetPrecomputedPathOptions(FromLevelSetup + name);
}
