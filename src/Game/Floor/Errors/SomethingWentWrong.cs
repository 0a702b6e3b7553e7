/*
 * Takes the game from a failure to a screen that explains it. Show and ShowWithErrorCode log the
 * error, unload the scenes, create the error scene with this component in it and return an
 * exception for the caller. The static fields carry the texts over to OnFirstFrame, which draws
 * the dialog and then empties them. Until then a filled _msg means that an error is pending, and
 * later errors are only logged.
 */
using Engine.Ui;
using Game.DevTools;
using Game.Ui;

namespace Game.Floor;

/// The last resort: every scene goes, and a screen says what happened and offers a fresh start.
public sealed class SomethingWentWrong : Component
{
    private const int MostInARow = 3;
    private const double RowGap = 60;      // seconds

    private static string? _msg, _errorCode, _friendlyMessage;
    /// <summary>
    /// Static, because each error adds a new component, and the count has to outlive it.
    /// </summary>
    private static int _showCounter;
    private static Host? _countedIn;      // the run of the game that the count belongs to
    private static DateTime _lastShown = DateTime.MinValue;
    private static string _versionString = "";
    private bool _isShown;

    public static SomethingWentWrongException ShowWithErrorCode(string errorCode, string friendlyMessage, string devMessage)
    {
        // The first error is still waiting for its frame. It keeps its texts, and the second one
        // is logged and returned with the first message attached.
        if (!string.IsNullOrEmpty(_msg))
        {
            EngineConsole.Warning(
                $"Double SWW. Second one called with params errorCode={errorCode}, friendlyMessage={friendlyMessage}, devMessage={devMessage}");
            return new SomethingWentWrongDoubleException($"{devMessage} ({errorCode})", _msg);
        }
        (_errorCode, _friendlyMessage) = (errorCode, friendlyMessage);
        return ShowInternal(devMessage);
    }

    public static SomethingWentWrongException Show(string format, params object?[] args)
    {
        // Without arguments the text is taken as it is, so braces in it are not read as
        // placeholders.
        string message = args.Length == 0 ? format : string.Format(System.Globalization.CultureInfo.InvariantCulture, format, args);
        if (string.IsNullOrEmpty(_msg)) return ShowInternal(message);
        EngineConsole.Warning($"Double SWW. Second one called with message devMessage={message}");
        return new SomethingWentWrongDoubleException(message, _msg);
    }

    private static SomethingWentWrongException ShowInternal(string msg)
    {
        // An error can come before there is a Shell; the version then stays blank.
        _versionString = Shell.Instance is null ? "" : Shell.GetLogableVersionString();
        EngineConsole.Info($"SWW Version: {_versionString}");
        // Never left empty, because an empty _msg would count as no pending error.
        _msg = msg.Length > 0 ? msg : "?";
        EngineConsole.Error($"SWW Msg: {msg}");

        if (Host.Current.Scenes.FindFirst<ExceptionHandlerWindow>() is { } window)
        {
            EngineConsole.Info("Removed ExceptionHandlerWindow from scene");
            window.Unhook();
        }

        // The start-up scene goes last: the others lean on its services.
        var scenes = Host.Current.Scenes;
        // False sorts before true, which puts the start-up scene at the end.
        foreach (var scene in scenes.All.OrderBy(scene => scene.Path == Globals.INIT_SCENE_PATH).ToArray()) scenes.Unload(scene);
        scenes.SetActive(scenes.Create(Globals.NameOf(Globals.SWW_SCENE_PATH)));
        new SceneObject("Error screen", scene: scenes.Active).Add<SomethingWentWrong>();
        return new SomethingWentWrongException(_errorCode is { Length: > 0 } ? $"{msg} ({_errorCode})" : msg);
    }

    protected override void OnFirstFrame()
    {
        // The count begins anew in another Host, or when over 60 seconds have passed since the
        // last screen. Errors at 0, 40 and 90 seconds are 40 and 50 apart, so they count as three
        // in a row.
        if (_countedIn != Host || (DateTime.Now - _lastShown).TotalSeconds > RowGap) _showCounter = 0;
        _countedIn = Host;
        _showCounter++;
        _lastShown = DateTime.Now;

        var canvas = Canvas.Create("Error", 31000, Scene);
        GameKit.Cover(canvas.Transform, Palette.Night);
        var pattern = Kit.Picture(canvas.Transform, "pattern");
        pattern.Kind = ImageKind.Tiled;
        pattern.Rect.Fill();
        var dialog = GameKit.Dialog(canvas.Transform, new Vector2(680, 540), LocalizationEntries.UI_OH_NO.GetLocalizedString(), ribbonWidth: 500);
        // A friendly text wins whatever the count. Otherwise the first two screens show
        // UI_OH_NO_DESC, and from the third on UI_OH_NO_DESC_2.
        string message = _friendlyMessage is { Length: > 0 } friendly
            ? friendly : (_showCounter < MostInARow ? LocalizationEntries.UI_OH_NO_DESC : LocalizationEntries.UI_OH_NO_DESC_2).GetLocalizedString();
        Kit.Print(dialog, message, 30).Rect.Fill(72, 256, 72, 90);
        string code = _errorCode is { Length: > 0 } shown ? "Error Code: " + shown : "";
        Kit.Print(dialog, code, 26, isSecond: true).Rect.Bottom(40, 212, 60);
        // From the third screen in a row there is no restart button, since restarting has
        // evidently not helped.
        if (_showCounter < MostInARow)
            Kit.Button(dialog, "go", LocalizationEntries.UI_RESTART.GetLocalizedString(), () => Shell.RestartGame("from sww", true), 46)
                .Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 70), new Vector2(340, 130));
        Kit.Text(canvas.Transform, _versionString, 24).Rect.Bottom(60, 12, 12);
        (_msg, _errorCode, _friendlyMessage) = (null, null, null);
        _isShown = true;
    }

    /// What a later error has to say is not this screen's to clear.
    protected override void OnDestroyed()
    {
        // A screen destroyed before its first frame frees the fields, or each later error would
        // pass for a double. One that was shown has emptied them already, and ShowInternal fills
        // them again before it unloads the old screen's scene.
        if (!_isShown) (_msg, _errorCode, _friendlyMessage) = ("", "", "");
    }
}
