using Proto.GameData.GameMode;
using Proto.Player.Progress;

namespace Game.Meta;

/// What a mode, an area or a dungeon has that was never played. Shared, so nobody changes them.
public static class GameModeTools
{
    public static readonly DungeonAreaProgress EmptyDungeonAreaProgress = new();
    public static readonly DungeonProgress EmptyDungeonProgress = new();
    public static readonly GameModeProgress EmptyGameModeProgress = new();

    public static bool HasDungeonBeenCompletedAtLeastOnce(DungeonProgress progress) => progress.Completions > 0;
    public static bool UsesDungeonAreas(Selector? selector) => selector?.DungeonProgression == Selector.Types.DungeonProgression.AreaDungeonSequential;
}
