/*
 * Puts a folder where log.txt belongs, so that LogFile can't write there, and checks that ten
 * warnings bring a single notice to the console.
 */
using Engine;

namespace Desktop.Tests;

// All tests share the game's folder and console.
[CollectionDefinition(nameof(LogFileTests), DisableParallelization = true), Collection(nameof(LogFileTests))]
public sealed class LogFileTests
{
    [Fact]
    public void A_log_that_cannot_be_written_is_given_up_at_once()
    {
        var (folder, output, terminal) = (GameFiles.Folder, EngineConsole.Output, new StringWriter());
        (GameFiles.Folder, EngineConsole.Output) = (Directory.CreateTempSubdirectory().FullName, terminal);
        // A directory of that name makes opening the file for writing fail on each system alike.
        Directory.CreateDirectory(GameFiles.PathOf("log.txt"));
        using (new LogFile())
            for (int i = 0; i < 10; i++) EngineConsole.Warning("a line");
        (GameFiles.Folder, EngineConsole.Output) = (folder, output);
        Assert.Single(terminal.ToString().Split('\n'), line => line.Contains("nothing is written"));
    }
}
