/*
 * Purges the engine's assets on request, and counts and logs each request.
 */
namespace Game.Floor;

public abstract partial class Shell
{
    /// <summary>
    /// Goes up with each call of FlushCaches and isn't set back here; the open setter lets others
    /// start a new count.
    /// </summary>
    public static int CountFlushCaches { get; set; }

    public static void FlushCaches()
    {
        // Counted and logged before the purge, so that the request leaves its trace even if the
        // purge throws.
        CountFlushCaches++;
        Log.Init?.Warning("FlushCaches called");
        Engine.Assets.Purge();
    }
}
