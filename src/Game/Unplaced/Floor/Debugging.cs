/*
 * Exposes the crash reporter's keys for reading, the build's platform flags and the names used for
 * level milestones.
 */
namespace Game.Floor;

public static partial class CrashReporter
{
    public static IReadOnlyDictionary<string, string> CustomKeys => _customKeys;
}

public static partial class Defines
{
    /// <summary>
    /// As readonly fields, not constants, these don't make the compiler report branches as
    /// unreachable.
    /// </summary>
    public static readonly bool ZARVO_DISTRIBUTION = true, DEVELOPMENT_BUILD = false, PLATFORM_STANDALONE = false, PLATFORM_STANDALONE_WIN = false,
        PLATFORM_ANDROID = true, PLATFORM_IOS = false;
}

public static partial class Milestones
{
    public const string LevelStart = "level_start", LevelEnd = "level_end", LevelName = "level_name", Success = "success";
}
