namespace Game.Floor;

/// What this build may do.
public static partial class Defines
{
    public static readonly bool
        ALLOW_CHEATS = false,
        SERVER = false,
        PLATFORM_EDITOR = false;
}
