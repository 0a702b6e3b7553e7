using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Core;

/// Every log channel of the program. Until `InitLogger` has run they tell only what goes wrong.
public static partial class Log
{
    public const string GroupSystem = "System";
    public const string GroupGameplay = "Gameplay";
    public const string GroupNetwork = "Network";
    public const string GroupDebug = "Debug";

    private static ChannelCollection _channels;
    private static HashSet<Channel> _serverSensitiveChannels = [];

    public static bool Initialized { get; private set; }

    /// Every call makes new channels. Who kept an old one goes on writing through it.
    public static void InitLogger()
    {
        EngineConsole.Warning("Initializing Log");
        _channels = new ChannelCollection();
        Initialized = true;
        CreateChannels();
        _serverSensitiveChannels = [ServerLevelScene, NetServer, UdpTransportServer, Quorvel, QuorvelTransportServer, Ticker];
    }

    /// Lowers all grouped channels but those that tell how the server itself is doing.
    public static void LimitServerVerbosity(Channel.Verbosity maxVerbosity)
    {
        foreach (var group in _channels.GetAllGroups())
            foreach (var channel in group.GetAllChannels())
                if (!_serverSensitiveChannels.Contains(channel)) channel.SetMaxVerbosityLevel(maxVerbosity, logChange: false);
    }

    [MemberNotNull(nameof(_channels))]
    private static void StartQuietly()
    {
        _channels = new ChannelCollection();
        CreateChannels();
        foreach (var group in _channels.GetAllGroups())
            foreach (var channel in group.GetAllChannels()) channel.SetMaxVerbosityLevel(Channel.Verbosity.Warning, logChange: false);
    }
}
