using System.Text;
using System.Text.RegularExpressions;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// The dialog of developers: the newest error, where it came from, and what was logged before it.
public sealed partial class ExceptionHandlerWindow
{
    private const int TailLength = 64;

    [GeneratedRegex("Exception while trying to load consents from local cache")]
    private static partial Regex IgnoredErrors { get; }

    [GeneratedRegex(@"^\s*at (.*)\(.*\) in .*?((?:src|tests)/.*):line (\d+)")]
    private static partial Regex StackLine { get; }

    public bool IsShown => _modalGroup.ActiveSelf;

    private void BuildDialog()
    {
        _canvas = Canvas.Create("Exceptions", (int)UiSortingOrder.ExceptionHandlerWindow, Host.Scenes.Lasting);
        _canvas.Transform.SetParent(Transform);
        var group = _canvas.Transform.AddRect("Dialog").Fill();
        _modalGroup = group.Object;
        _backdrop = group.AddRect("Backdrop").Fill().Object.Add<Image>(image => image.Color = Color.Black.WithAlpha(0));

        var small = Kit.Frame(group, "panel");
        _smallVersion = small.Rect.Bottom(320, 20, 20).Object;
        _smallText = Kit.Print(small.Transform, "", 22);
        _smallText.Rect.Fill(36, 150, 36, 30);
        AddButtons(small.Transform, ("More", OnShowLarge), ("Once", OnIgnoreOnce), ("This", OnIgnoreThis), ("All", OnDisableAll));

        var large = Kit.Frame(group, "panel");
        _largeVersion = large.Rect.Fill(20, 20, 20, 70).Object;
        _text = Kit.Print(large.Transform, "", 24);
        _text.Rect.Top(120, 30, 36);
        _versionText = Kit.Print(large.Transform, "", 20, isSecond: true);
        _versionText.Rect.Top(120, 150, 36);
        var window = large.Transform.AddRect("Log").Fill(36, 150, 36, 280);
        window.Object.Add<Image>(night => night.Color = Palette.Night);
        _logText = Kit.Print(Kit.Scroll(window).Content!, "", 22);
        (_logText.Align, _logText.Anchor, _logText.Color) = (TextAlign.Left, TextAnchor.Top, Color.White);
        AddButtons(large.Transform, ("Once", OnIgnoreOnce), ("This", OnIgnoreThis), ("All", OnDisableAll));
        _topText = Kit.Text(_canvas.Transform, "", 20);
        _topText.Rect.Top(60);
        foreach (var literal in new[] { _text, _smallText, _topText }) literal.IsRich = false;
        _canvas.Object.ActiveSelf = _modalGroup.ActiveSelf = false;

        static void AddButtons(Transform parent, params ReadOnlySpan<(string Caption, Action Clicked)> buttons)
        {
            for (int i = 0; i < buttons.Length; i++)
                Kit.Button(parent, "neutral", buttons[i].Caption, buttons[i].Clicked, 26)
                    .Rect.Place(Vector2.Zero, new Vector2(30 + i * 165, 36), new Vector2(155, 100));
        }
    }

    public void HandleException(string logString, string stackTrace, ConsoleKind type)
    {
        _logTail[_logTailNext] = LineOf(logString, type);
        _logTailNext = (_logTailNext + 1) % TailLength;
        CrashReporter.Log(LineOf(logString, type));
        if (type is ConsoleKind.Warning or ConsoleKind.Info || IgnoredErrors.IsMatch(logString)) return;

        _counter++;
        try
        {
            if (_canvas is null) BuildDialog();      // a developer has only just asked for it
            if (!_ignoreAll && !_modalGroup.ActiveSelf) Show(logString, stackTrace.Length > 0 ? stackTrace : Environment.StackTrace, type);
            _topText.Text = $"({_counter}) Newest: {type}: {logString}";
            _canvas!.Object.ActiveSelf = true;
            Shell.ClientInterface.StopTutorial();
        }
        catch (Exception error) { throw SomethingWentWrong.Show("{0}", error.ToString()); }
    }

    private void Show(string logString, string stack, ConsoleKind type)
    {
        _currentExceptionHash = stack.GetHashCode(StringComparison.Ordinal);
        if (_currentExceptionHash != 0 && _ignoredExceptions.Contains(_currentExceptionHash)) return;
        if (ClientLevelScene.FindCurrentClientScene() is not { Registry.AllPlayers.Count: > 1 })
            Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.ExceptionHandlerWindow, 0, 0);
        _modalGroup.ActiveSelf = _smallVersion.ActiveSelf = true;
        _largeVersion.ActiveSelf = false;
        _backdrop.Alpha = 0;
        _text.Text = _smallText.Text = logString;
        _logText.Text = $"<size=80%>{Format(stack)}</size>\n<size=80%>{Tail()}</size>";
        _versionText.Text = Shell.Instance is null ? $"{type}\n(Init not defined)"
            : $"{type}\nClient: <b>{Shell.GetLongVersion()}</b>, Server: <b>{Shell.GetCurrentServerName()}</b>, <b>{Shell.GetServerVersion()}</b>"
            + $"\nPlayer: {(Rozaru.Player.Get()?.DisplayName is { Length: > 0 } name ? $"<noparse>{name}</noparse>" : "Unknown")}"
            + ClientLevelScene.FindCurrentClientScene()?.WhereForDevelopers();
    }

    /// The method first, and where it is below.
    private static string Format(string stack)
    {
        var formatted = new StringBuilder();
        foreach (string line in stack.Split('\n'))
            if (StackLine.Match(line) is { Success: true } match)
                formatted.Append($"{match.Groups[1]}\n<pos=12><color=#cfcfcf>{match.Groups[2]}:{match.Groups[3]}</color>\n");
            else formatted.Append(line).Append('\n');
        return formatted.ToString();
    }

    /// Newest first.
    private string Tail()
    {
        var tail = new StringBuilder();
        for (int i = 1; i < TailLength; i++)
            if (_logTail[(_logTailNext + TailLength - i) % TailLength] is { Length: > 0 } line) tail.Append(line).Append('\n');
        return tail.ToString();
    }

    public void OnIgnoreOnce()
    {
        _modalGroup.ActiveSelf = false;
        Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.ExceptionHandlerWindow, 0);
        _currentExceptionHash = 0;
    }

    public void OnIgnoreThis()
    {
        if (_currentExceptionHash != 0) _ignoredExceptions.Add(_currentExceptionHash);
        OnIgnoreOnce();
    }

    public void OnDisableAll()
    {
        _ignoreAll = true;
        OnIgnoreOnce();
    }

    public void OnShowLarge()
    {
        _backdrop.Alpha = 140 / 255f;
        _smallVersion.ActiveSelf = false;
        _largeVersion.ActiveSelf = true;
    }
}
