/*
 * Hands out log channels from one shared collection and takes the log down.
 */
using Engine;

namespace Core;

public static partial class Log
{
    public static ChannelCollection ChannelCollection() => _channels;

    /// A channel in no group: no cap reaches it.
    public static StdChannel CreateDynamicChannel(string name) => _channels.CreateChannel(name);

    public static DebugChannel CreateDynamicDebugChannel(string name) => _channels.CreateDebugChannel(name);

    public static void DestroyLogger()
    {
        EngineConsole.Warning("Destroying Log");
        _channels.Destroy();
        StartQuietly();
        // Set last, so that it ends false whatever the quiet start does to it.
        Initialized = false;
    }
}
