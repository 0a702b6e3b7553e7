/*
 * Replaces the whole game with an error screen after a failure that it can't survive. Show or
 * ShowWithErrorCode stores the texts in static fields, unloads all scenes and creates a new one
 * with this component, which draws the screen on its first frame and then clears the texts. While
 * _msg is filled an error is already on its way to the screen, so a second one is logged and gets
 * a SomethingWentWrongDoubleException. The exceptions are returned, not thrown; throwing is up to
 * the caller.
 */
using Engine.Ui;

namespace Game.App;

/// The last resort: every scene goes, and a screen says what happened and offers a fresh start.
public sealed class SomethingWentWrong : Component
{
    private const int MostInARow = 3;
    private const double RowGap = 60;      // seconds

    /// <summary>
    /// Static, because the texts must outlive the scenes that are unloaded between the error and
    /// the first frame of the screen.
    /// </summary>
    private static string? _msg, _errorCode, _friendlyMessage;
    private static int _showCounter;
    private static Host? _countedIn;      // the run of the game that the count belongs to
    private static DateTime _lastShown = DateTime.MinValue;
    private static string _versionString = "";
    private bool _isShown;

    public static SomethingWentWrongException ShowWithErrorCode(string errorCode, string friendlyMessage, string devMessage)
    {
        if (!string.IsNullOrEmpty(_msg))
        {
            EngineConsole.Warning($"Double SWW. Second one called with params errorCode={errorCode}, friendlyMessage={friendlyMessage}, devMessage={devMessage}");
            return new SomethingWentWrongDoubleException($"{devMessage} ({errorCode})", _msg);
        }
        (_errorCode, _friendlyMessage) = (errorCode, friendlyMessage);
        return ShowInternal(devMessage);
    }

    public static SomethingWentWrongException Show(string format, params object?[] args)
    {
        // Without arguments the text is left as it is, so braces in a plain message don't make
        // string.Format throw.
        string message = args.Length == 0 ? format : string.Format(System.Globalization.CultureInfo.InvariantCulture, format, args);
        if (string.IsNullOrEmpty(_msg)) return ShowInternal(message);
        EngineConsole.Warning($"Double SWW. Second one called with message devMessage={message}");
        return new SomethingWentWrongDoubleException(message, _msg);
    }

    private static SomethingWentWrongException ShowInternal(string msg)
    {
        // Read now, while the start-up scene is still loaded, and kept for the screen to draw
        // later.
        _versionString = Init.Instance is null ? "" : Init.GetLogableVersionString();
        EngineConsole.Info($"SWW Version: {_versionString}");
        // An empty message would look like no error at all to the guard above, so a question mark
        // stands in.
        _msg = msg.Length > 0 ? msg : "?";
        EngineConsole.Error($"SWW Msg: {msg}");

        if (Host.Current.Scenes.FindFirst<ExceptionHandlerWindow>() is { } window)
        {
            EngineConsole.Info("Removed ExceptionHandlerWindow from scene");
            window.Unhook();
        }

        // The start-up scene goes last: the others lean on its services.
        var scenes = Host.Current.Scenes;
        // False sorts before true, so start-up, menu, level is unloaded as menu, level, start-up.
        // The array is a snapshot, which keeps the loop independent of changes to the list.
        foreach (var scene in scenes.All.OrderBy(scene => scene.Path == Globals.INIT_SCENE_PATH).ToArray()) scenes.Unload(scene);
        scenes.SetActive(scenes.Create(Globals.NameOf(Globals.SWW_SCENE_PATH)));
        new SceneObject("Error screen", scene: scenes.Active).Add<SomethingWentWrong>();
        return new SomethingWentWrongException(_errorCode is { Length: > 0 } ? $"{msg} ({_errorCode})" : msg);
    }

    protected override void OnFirstFrame()
    {
        // The gap is measured from the previous screen, not from the first: screens at 0, 40 and
        // 80 seconds count 1, 2 and 3, while one that comes 61 seconds after the last starts again
        // at 1. A new Host also starts over.
        if (_countedIn != Host || (DateTime.Now - _lastShown).TotalSeconds > RowGap) _showCounter = 0;
        _countedIn = Host;
        _showCounter++;
        _lastShown = DateTime.Now;

        var canvas = Canvas.Create("Error", 31000, Scene);
        canvas.Transform.AddRect("Night").Fill().Object.Add<Image>(image => image.Color = Palette.NightDark);
        var dialog = Kit.Frame(canvas.Transform, "dialog");
        dialog.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(680, 640));
        ((UiRect)Kit.Ribbon(dialog.Transform, Text("ui:oh_no"), 500).Transform.Parent!).Center(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(500, 116));
        // The caller's friendly text wins; otherwise the third screen in a row changes to the
        // second description.
        string message = _friendlyMessage is { Length: > 0 } friendly ? friendly : Text(_showCounter < MostInARow ? "ui:oh_no_desc" : "ui:oh_no_desc_2");
        Kit.Print(dialog.Transform, message, 30).Rect.Fill(72, 280, 72, 90);
        string code = _errorCode is { Length: > 0 } shown ? "Error Code: " + shown : "";
        Kit.Print(dialog.Transform, code, 26, isSecond: true).Rect.Bottom(80, 210, 60);
        // From the third in a row there is no restart button, which ends a loop of restarts that
        // keep failing.
        if (_showCounter < MostInARow)
            Kit.Button(dialog.Transform, "go", Text("ui:restart"), () => Init.RestartGame("from sww", true), 46).Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 60), new Vector2(340, 130));
        Kit.Text(canvas.Transform, _versionString, 24).Rect.Bottom(60, 12, 12);
        (_msg, _errorCode, _friendlyMessage) = (null, null, null);
        // The texts are used up and cleared by now, so from here on they may belong to a later
        // error.
        _isShown = true;

        static string Text(string key) => new LocalizedKey("GeneralTexts", key).GetLocalizedString();
    }

    /// What a later error has to say is not this screen's to clear.
    protected override void OnDestroyed()
    {
        // Destroyed before its first frame, the screen has not cleared the texts; a leftover _msg
        // would make later errors count as double and never be shown.
        if (!_isShown) (_msg, _errorCode, _friendlyMessage) = ("", "", "");
    }
}
