/*
 * Holds the build and platform switches as fields read at run time, so code behind a false one is
 * still compiled.
 */
namespace Game.Floor;

public static partial class Defines
{
    public static readonly bool ZARVO_DISTRIBUTION = true, DEVELOPMENT_BUILD = false, PLATFORM_STANDALONE = false, PLATFORM_STANDALONE_WIN = false,
        PLATFORM_ANDROID = true, PLATFORM_IOS = false;
}
