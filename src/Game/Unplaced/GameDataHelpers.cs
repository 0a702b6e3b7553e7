/*
 * Holds a folder count for the game data base path.
 */
namespace Game.Floor;

public static partial class GameDataHelpers
{
    public const int NumFoldersToGameDataBasePath = 2;
}
