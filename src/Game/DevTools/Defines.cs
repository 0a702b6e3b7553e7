namespace Game.DevTools;

/// What this build may do.
public static partial class Defines
{
    public const bool ALLOW_CHEATS = false;
    public const bool PLATFORM_STANDALONE = false;
}
