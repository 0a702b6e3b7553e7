/*
 * Checks the set of channels behind the static Log: its groups, the limit for servers, teardown
 * and rebuilding, and the cost of silent lines. Log is shared by the whole process, so the
 * constructor builds the set and Dispose tears it down around each test.
 */
using static Core.Channel;

namespace Core.Tests.Logging;

public sealed class LogTests : IDisposable
{
    public LogTests() => Log.InitLogger();

    public void Dispose()
    {
        // A test may have destroyed the logger itself.
        if (Log.Initialized) Log.DestroyLogger();
    }

    [Fact]
    public void Every_channel_stands_in_its_group()
    {
        var groups = Log.ChannelCollection().GetAllGroups().ToList();
        Assert.Equal([("System", 27), ("Gameplay", 25), ("Network", 9), ("Debug", 4)], groups.Select(group => (group.Name, group.GetAllChannels().Count())));
        Assert.Equal("Init", groups[0].GetAllChannels().First().Name);
        Assert.Equal("HomeBase", groups[0].GetAllChannels().Last().Name);
        // Frame, name and text make three parts; LevelLoader's lines carry a fourth.
        Assert.Equal(4, Log.LevelLoader.FormatLine("x").Split(" // ").Length);
        Assert.Equal(3, Log.MapLoader.FormatLine("x").Split(" // ").Length);
    }

    [Fact]
    public void A_server_keeps_its_own_channels_talking()
    {
        using var console = new Listener();
        var dynamic = Log.CreateDynamicChannel("Extra");
        Log.LimitServerVerbosity(Verbosity.Spam);
        // The limit lowers levels and does not raise them: Spam leaves Combat at Log.
        Assert.Equal(Verbosity.Log, Log.Combat.VerbosityLevel);

        Log.LimitServerVerbosity(Verbosity.Warning);
        var loud = Log.ChannelCollection().GetAllGroups().SelectMany(group => group.GetAllChannels()).Where(channel => channel.VerbosityLevel == Verbosity.Log);
        // These six keep Log under a limit of Warning. "Extra" is at Log too but missing here, so
        // dynamic channels are not listed in the groups.
        Assert.Equal(["NetSrv", "Quorvel", "ServerLevelScene", "TcpTxSrv", "Ticker", "UdpTxSrv"],
            loud.Select(channel => channel.Name).Order(StringComparer.Ordinal));
        Assert.Equal(Verbosity.Log, dynamic.VerbosityLevel);
        Assert.Empty(console.Lines);
    }

    [Fact]
    public void The_set_can_be_torn_down_and_built_again()
    {
        var old = Log.Init;
        Log.DestroyLogger();
        Assert.False(Log.Initialized);
        // After teardown the property still gives a channel, at Warning, so callers need no null
        // check.
        Assert.Equal(Verbosity.Warning, Log.Init.VerbosityLevel);      // there all the same, for what goes wrong
        // A reference kept from before the teardown must stay usable without throwing.
        old.Log("still writes");

        Log.InitLogger();
        Assert.NotNull(Log.Init);
        Assert.NotSame(old, Log.Init);
    }

    [Fact]
    public void A_silent_line_builds_no_text()
    {
        int built = 0;
        string Text() => $"{++built}";
        Log.Combat.SetVerbosityLevel(Verbosity.Warning, logChange: false);
        // An ordinary string argument would be built before the call. Here the level is asked
        // first, so Text does not run.
        Log.Combat.Log($"hit {Text()}");
        Assert.Equal(0, built);
        Log.Combat.Warning($"missed {Text()}");
        Assert.Equal(1, built);
    }
}
