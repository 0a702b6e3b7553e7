/*
 * Spells out four level-related strings as compile-time constants, so callers share one spelling.
 */
namespace Game.Floor;

public static partial class Milestones
{
    public const string LevelStart = "level_start", LevelEnd = "level_end", LevelName = "level_name", Success = "success";
}
