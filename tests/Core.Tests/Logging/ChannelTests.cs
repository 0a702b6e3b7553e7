/*
 * Checks which lines a channel lets through and how it words them. Channels built directly write
 * to Paper, which keeps the lines in memory under a fixed frame number, so that whole lines can be
 * compared. The threading test takes its channel from a ChannelCollection instead, with a running
 * Host for the frame number and a Listener on the engine's console.
 */
#define EDITOR
using System.Text;
using Engine;
using static Core.Channel;

namespace Core.Tests.Logging;

public class ChannelTests
{
    private readonly Paper _paper = new();

    [Theory]
    [InlineData(Verbosity.Off, "")]
    [InlineData(Verbosity.Error, "E")]
    [InlineData(Verbosity.Warning, "WE")]
    [InlineData(Verbosity.Log, "LWE")]
    [InlineData(Verbosity.Spam, "SLWE")]
    public void The_level_filters(Verbosity level, string written)
    {
        var channel = new StdChannel("Shop", _paper);
        // Announcing the change would put one more line on the paper and spoil the string of
        // letters.
        channel.SetVerbosityLevel(level, logChange: false);
        channel.Spam("x");
        channel.Log("x");
        channel.Warning("x");
        channel.Error("x");
        Assert.Equal(written, string.Concat(_paper.Lines.Select(line => line[0])));
    }

    [Fact]
    public void Lines_have_a_fixed_shape()
    {
        var channel = new StdChannel("Shop", _paper);
        channel.Log("hello");
        channel.Log("hello", new Context("Archer 3"));
        channel.Log("hello", new Context(""));
        channel.WarningFormat("{0} of {1}", 2, "three");
        // A line is frame, channel, context if there is one, and message, joined by " // ". The
        // letter in front is Paper's and tells which method was called.
        Assert.Equal(["L42 // Shop // hello", "L42 // Shop // Archer 3 // hello", "L42 // Shop // hello", "W42 // Shop // 2 of three"], _paper.Lines);
    }

    [Fact]
    public void The_time_since_the_last_line_starts_at_zero()
    {
        var channel = new StdChannel("Loader", _paper);
        channel.IncludeDeltatime();
        channel.Log("first");
        // A TimeSpan prints seven decimals unless it falls on a whole second. The pause makes the
        // second gap differ from zero, so the pattern finds its decimals.
        Thread.Sleep(2);
        channel.Log("second");
        Assert.Equal("L42 // 00:00:00 // Loader // first", _paper.Lines[0]);
        Assert.Matches(@"^L42 // 00:0\d:\d\d\.\d{7} // Loader // second$", _paper.Lines[1]);
    }

    [Fact]
    public void A_change_of_level_is_told_once_even_when_it_silences()
    {
        var channel = new StdChannel("Shop", _paper) { VerbosityLevel = Verbosity.Log };
        channel.VerbosityLevel = Verbosity.Off;
        channel.SetMaxVerbosityLevel(Verbosity.Warning);      // never raises
        // The change to Off is written although Off shuts out ordinary lines. The later cap of
        // Warning lies above Off, so it changes nothing and tells nothing.
        Assert.Equal(["L42 // Shop // Verbosity level changed: Off"], _paper.Lines);
        Assert.Equal(Verbosity.Off, channel.VerbosityLevel);
    }

    [Fact]
    public void A_developers_channel_is_silent_until_raised()
    {
        var channel = new DebugChannel("Ash", _paper);
        channel.Error("x");
        channel.SetVerbosityLevel(Verbosity.Error, logChange: false);
        channel.Error("y");
        // "x" was dropped for good, not held back until the level rose.
        Assert.Equal(["E42 // Ash // y"], _paper.Lines);
    }

    [Fact]
    public void Other_threads_may_write_but_have_no_frame()
    {
        using var host = new Host();
        host.Step(0.1f);
        using var console = new Listener();
        var channel = new ChannelCollection().CreateChannel("Net");
        channel.Log("main");
        // ToList makes the threads once, so that those joined are those started.
        var threads = Enumerable.Range(0, 8).Select(_ => new Thread(() => channel.Log("other"))).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        // One Step has made the frame number 1. "main" is logged before the threads start and so
        // comes first; the other eight are alike, so their order does not matter.
        Assert.Equal("1 // Net // main", console.Lines[0]);
        Assert.Equal(Enumerable.Repeat("-1 // Net // other", 8), console.Lines.Skip(1));
    }

    private sealed record Context(string Text) : ILogContextProvider
    {
        public string ProvideLogContext() => Text;
    }

    /// <summary>
    /// Marks each line with the letter of its method. The list has no lock, so write to it from one
    /// thread.
    /// </summary>
    private sealed class Paper : ILoggerHooks
    {
        public readonly List<string> Lines = [];
        public void Spam(string msg) => Lines.Add("S" + msg);
        public void Log(string msg) => Lines.Add("L" + msg);
        public void Warning(string msg) => Lines.Add("W" + msg);
        public void Error(string msg) => Lines.Add("E" + msg);
        public int GetFrameNum() => 42;
        public StringBuilder GetStringBuilder() => new();
        public void ReturnStringBuilder(StringBuilder builder) { }
    }
}
