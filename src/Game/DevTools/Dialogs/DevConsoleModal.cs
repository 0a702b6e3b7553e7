/*
 * Shows log messages as a scrolling list of striped rows, coloured by kind, with a detail panel
 * for one message. Build makes the list and the panel, which starts hidden. Setup then adds the
 * messages kept so far, and AppendLog adds each later one below them. A click on a row leads to
 * Inspect, which stores the message and shows it in full, and the panel's copy button takes the
 * stored message to the clipboard.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// The engine's last messages, and one of them in full.
[Dialog("Dev/DevConsoleModal", UseDefaultFade = false)]
public sealed class DevConsoleModal : Modal
{
    private const float RowHeight = 64;      // logical units

    private static readonly Color DarkGrayColor = new(0.3f, 0.3f, 0.3f, 1), GrayColor = new(0.5f, 0.5f, 0.5f, 1);

    private UiRect _logsParent = null!, _logInspectParent = null!;
    private Label _logInspectText = null!;
    /// <summary>
    /// Goes up by one with each row, so that neighbours differ: row 0 is dark, row 1 lighter, row 2
    /// dark again.
    /// </summary>
    private int _logCounter;
    private ConsoleLog _inspectedLog;

    public static DevConsoleModal? Open() => Rozaru.Modals.Get()?.OpenModal<DevConsoleModal>();

    protected override void Build()
    {
        var content = Transform.AddRect("Content").Fill();
        GameKit.Cover(content, new Color(0.1f, 0.1f, 0.1f, 0.95f));
        _logsParent = Kit.Scroll(content.AddRect("Logs").Fill(8, 8, 8, 120), 2).Content!;
        CloseButton = GameKit.Icon(content, "close");
        CloseButton.Rect.Place(Vector2.One, new Vector2(-12, -12), new Vector2(96, 96));

        _logInspectParent = content.AddRect("Detail").Fill(8, 8, 8, 120);
        GameKit.Cover(_logInspectParent, DarkGrayColor);
        _logInspectText = Line(Kit.Scroll(_logInspectParent.AddRect("Text").Fill(16, 140, 16, 16)).Content!, "");
        GameKit.Icon(_logInspectParent, "close", () => _logInspectParent.Object.ActiveSelf = false)
            .Rect.Place(new Vector2(1, 0), new Vector2(-20, 20), new Vector2(96, 96));
        // Reads _inspectedLog at the click, so one button serves whichever message is open. The
        // panel is hidden until Inspect has set it.
        var copy = GameKit.Button(_logInspectParent, "neutral", null, () => Host.Part<Clipboard>().Text = _inspectedLog.ToStringFull(), 30);
        copy.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText("Copy");
        copy.Rect.Place(Vector2.Zero, new Vector2(20, 12), new Vector2(260, 116));
        _logInspectParent.Object.ActiveSelf = false;
    }

    private static Label Line(Transform parent, string text)
    {
        // Created empty and filled only after rich text is off, so that angle brackets in a
        // message are shown and not taken for tags.
        var label = Kit.Print(parent, "", 24);
        (label.Align, label.Color, label.IsRich) = (TextAlign.Left, Color.White, false);
        label.Text = text;
        return label;
    }

    public void Setup(IReadOnlyList<ConsoleLog> logRef)
    {
        // The list is gone through once. Messages that come later reach the dialog only through
        // AppendLog.
        foreach (var log in logRef) AppendLog(log);
    }

    public void AppendLog(ConsoleLog log)
    {
        var row = _logsParent.AddRect("Log");
        row.Object.Add<Image>(image => image.Color = LogLineColor(_logCounter++));
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
        // Rows have a fixed height, so they get the shortened text on a line that doesn't wrap;
        // Inspect shows the rest.
        var text = Line(row, log.ToStringShortenedWithTimeStamp());
        text.Rect.Fill(10, 0, 10, 0);
        (text.Color, text.Wraps) = (ColorOf(log.Type), false);
        row.Object.Add<ScalingButton>(button => button.OnClick.AddListener(() => Inspect(log)));
    }

    private void Inspect(ConsoleLog log)
    {
        _inspectedLog = log;
        _logInspectParent.Object.ActiveSelf = true;
        _logInspectText.Text = log.ToStringFull();
    }

    public static Color LogLineColor(int index) => index % 2 != 0 ? GrayColor : DarkGrayColor;

    private static Color ColorOf(ConsoleKind kind) => kind switch
    {
        ConsoleKind.Error or ConsoleKind.Exception => Color.Red,
        ConsoleKind.Warning => new Color(1, 0.92156863f, 0.015686275f, 1),
        _ => Color.White,
    };
}
