namespace Game.Floor;

/// What this build may do.
public static class Defines
{
    public static readonly bool
        ALLOW_CHEATS = false,
        ZARVO_DISTRIBUTION = true,
        SERVER = false,
        DEVELOPMENT_BUILD = false,
        PLATFORM_EDITOR = false,
        PLATFORM_STANDALONE = false,
        PLATFORM_STANDALONE_WIN = false,
        PLATFORM_ANDROID = true,
        PLATFORM_IOS = false;
}
