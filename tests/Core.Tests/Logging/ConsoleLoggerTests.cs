/*
 * Checks how ConsoleLogger collects what is written to EngineConsole and how a ConsoleLog prints
 * itself. Start supplies the clock before it starts logging, because StartLogging throws without
 * one. Lines from the main thread are stored at once, while those of other threads wait for the
 * next Host step.
 */
using System.Globalization;
using Engine;

namespace Core.Tests.Logging;

public sealed class ConsoleLoggerTests : IDisposable
{
    private readonly Host _host = new();
    private readonly ConsoleLogger _logger = new();

    public void Dispose()
    {
        // Runs even after a test that never got logging started, and before the host goes.
        _logger.EndLogging();
        _host.Dispose();
    }

    [Fact]
    public void It_needs_a_clock() =>
        Assert.Equal("Missing timestamp getter func", Assert.Throws<InvalidOperationException>(_logger.StartLogging).Message);

    [Fact]
    public void It_keeps_the_latest_hundred()
    {
        Start();
        // A second start must not subscribe twice, or the counts below would be off.
        _logger.StartLogging();
        var told = new List<string>();
        for (int i = 1; i <= 101; i++)
        {
            if (i == 31) _logger.AttachUI(log => told.Add(log.Message));
            EngineConsole.Info($"{i}");
            if (i == 100) Assert.Equal(100, _logger.Logs.Count);
        }
        // The 101st line pushes out the oldest 20: 101 - 20 = 81, starting at "21".
        Assert.Equal(81, _logger.Logs.Count);
        Assert.Equal("21", _logger.Logs[0].Message);
        Assert.Equal(71, told.Count);
    }

    [Fact]
    public void Lines_of_other_threads_arrive_on_the_main_thread()
    {
        Start();
        int main = Environment.CurrentManagedThreadId, told = 0;
        _logger.AttachUI(_ => told = Environment.CurrentManagedThreadId);
        var writer = new Thread(() => EngineConsole.Warning("from afar"));
        writer.Start();
        writer.Join();
        Assert.Empty(_logger.Logs);
        _host.Step(0.1f);
        Assert.Equal(("from afar", main), (_logger.Logs.Single().Message, told));
    }

    [Fact]
    public void Entries_have_a_short_and_a_full_form()
    {
        var culture = CultureInfo.CurrentCulture;
        // The date in the full form follows the current culture, so it is pinned here and put back
        // in finally.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        try
        {
            // 3661 seconds are 1 h, 1 min and 1 s. At 121 characters the message is one over the
            // limit; 120 stay whole.
            var log = new ConsoleLog(3661, new string('a', 121), "trace", ConsoleKind.Warning);
            Assert.Equal("01:01:01: " + new string('a', 120) + "...", log.ToStringShortenedWithTimeStamp());
            Assert.Equal("01:01:01: " + new string('a', 120), (log with { Message = new string('a', 120) }).ToStringShortenedWithTimeStamp());
            Assert.Equal("01/01/1970 01:01:01\nType:Warning\n\nhi\n\nStackTrace:\n\ntrace", (log with { Message = "hi" }).ToStringFull());
        }
        finally { CultureInfo.CurrentCulture = culture; }
    }

    private void Start()
    {
        _logger.SetTimeStampGetter(() => 5);
        _logger.StartLogging();
    }
}
