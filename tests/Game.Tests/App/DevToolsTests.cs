/*
 * Tests the tools that developers look at: the reporting of console messages, the window for
 * exceptions, the log of level triggers and the runner that cuts long jobs into slices. Each test
 * works on a fresh Host, while the listener and the switches of the tools are static; the
 * constructor hooks the listener up and Dispose puts all of them back.
 */
using System.Collections;
using Engine;
using Game.App;
using Game.Battle;
using Game.DevTools;
using Game.Floor;

[Collection("Player")]
public sealed class DevToolsTests : IDisposable
{
    private readonly Host _host = new();
    private readonly List<string> _reported = [];

    public DevToolsTests() => CrashReporter.Listener = _reported.Add;

    public void Dispose()
    {
        CrashReporter.Listener = null;
        ExceptionHandlerWindow.UseFriendlyExceptionHandling = true;
        LevelTriggerLogger.UseLevelTriggerLogger = false;
        _host.Dispose();
    }

    /// <summary>
    /// The error screen is a scene of its own, so the game is over once that scene is loaded.
    /// </summary>
    private bool IsGameOver => _host.Scenes.Find(Globals.NameOf(Globals.SWW_SCENE_PATH)) is not null;

    [Fact]
    public void An_exception_that_nobody_foresaw_ends_on_the_error_screen()
    {
        new SceneObject("Window").Add<ExceptionHandlerWindow>();
        EngineConsole.Info("plain");
        EngineConsole.Warning("x");
        EngineConsole.Error(new IOException("full"), "Saving");
        // Plain information goes out bare, while warnings and errors carry their kind. None of
        // these ends the game; only the exception below does.
        Assert.Equal(["plain", "Warning:x", "Error:Saving: IOException: full"], _reported);
        Assert.False(IsGameOver);

        EngineConsole.Exception(new InvalidOperationException("odd"));
        Assert.True(IsGameOver);
        int known = _reported.Count;
        EngineConsole.Exception(new InvalidOperationException("again"));      // it no longer listens
        Assert.Equal(known, _reported.Count);
    }

    [Fact]
    public void Developers_read_the_newest_error_and_ignore_it()
    {
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        ExceptionHandlerWindow.UseFriendlyExceptionHandling = false;
        var window = new SceneObject("Window").Add<ExceptionHandlerWindow>();
        // This very message is one the window stays closed for, though it is an error.
        EngineConsole.Error("Exception while trying to load consents from local cache");
        Assert.False(window.IsShown);

        for (int i = 0; i < 80; i++) EngineConsole.Info($"line {i}.");
        window.HandleException("odd", "here", ConsoleKind.Error);
        Assert.Equal((true, "(1) Newest: Error: odd"), (window.IsShown, window.TopText));
        Assert.StartsWith("<size=80%>here\n</size>\n<size=80%>Error:odd\nline 79.\n", window.LogText);
        // Of the 80 lines, the newest 62 are kept, 18 to 79.
        Assert.Equal((true, false), (window.LogText.Contains("line 18."), window.LogText.Contains("line 17.")));

        // Ignoring holds for text and stack together: the same error is still counted, as "(2)",
        // but stays hidden, while "odd" from "there" opens the window again.
        window.OnIgnoreThis();
        window.HandleException("odd", "here", ConsoleKind.Error);
        Assert.Equal((false, "(2) Newest: Error: odd"), (window.IsShown, window.TopText));
        window.HandleException("odd", "there", ConsoleKind.Error);
        Assert.True(window.IsShown);
        Assert.False(IsGameOver);
    }

    [Theory]
    [InlineData(110, 1)]
    [InlineData(111, 2)]
    public void Long_lines_of_the_trigger_log_are_broken(int length, int lines)
    {
        LevelTriggerLogger.LogMessage("unheard", "");
        LevelTriggerLogger.UseLevelTriggerLogger = true;
        LevelTriggerLogger.Clear();
        LevelTriggerLogger.LogMessage(new string('m', length), new string('p', 40));
        // With the 40 letters of the second argument, the rows have 150 and 151 characters; the
        // break comes with the 151st.
        Assert.Equal(lines, LevelTriggerLogger.StringLog.Count(c => c == '\n'));
        LevelTriggerLogger.LogTriggerEvent(new TriggerEffect { EffectType = EffectType.SetFade, FadeValue = 0 }, "name", "id", default, []);
        Assert.Contains("Fading to black over 1 seconds", LevelTriggerLogger.StringLog);
    }

    [Fact]
    public void A_long_job_is_done_in_slices()
    {
        var done = new List<string>();
        var runner = new AmortizedRoutineRunner(Job(), 10, "job", null);
        Assert.True(runner.KeepWaiting);
        // The inner routine and the action run within the first slice; the null that Inner yields
        // does not end it.
        Assert.Equal(["first", "inner", "action"], done);
        Assert.True(runner.KeepWaiting);
        // Two polls later the job is through, so Wait.Seconds(100) does not hold it for 100
        // seconds.
        Assert.False(runner.KeepWaiting);
        Assert.Equal(["first", "inner", "action", "last"], done);

        done.Clear();
        var atOnce = new AmortizedRoutineRunner(Inner(), 0, "job", null);
        // Even with 0 as its budget a slice makes progress: one yield takes one poll, and the next
        // finds the end.
        Assert.Equal((true, false), (atOnce.KeepWaiting, atOnce.KeepWaiting));

        IEnumerator Job()
        {
            done.Add("first");
            yield return "section";
            yield return Inner();
            yield return (Action)(() => done.Add("action"));
            yield return "";
            yield return "";      // nothing is open
            yield return 5;       // unknown
            yield return Wait.Seconds(100);
            done.Add("last");
        }

        IEnumerator Inner()
        {
            done.Add("inner");
            yield return null;
        }
    }
}
