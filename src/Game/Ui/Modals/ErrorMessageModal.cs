/*
 * Shows an error with a title, a message and, on demand, its code and a developer text. Build
 * makes all the labels, with the last two hidden until SetErrorCode and SetDevMessage reveal them.
 * The setters return the dialog for chaining and are meant to run before the first frame, when the
 * texts are logged. The button and the back key both close it through OnClosePressed.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// An error with its code. Developers also read what is behind it.
[Dialog("System/ErrorMessageModal")]
public sealed partial class ErrorMessageModal : Modal
{
    public LocalizedTextLabel TitleText { get; set; } = null!;
    public LocalizedTextLabel BodyText { get; set; } = null!;
    public ScalingButton OKButton { get; set; } = null!;
    public Label DevMessageText { get; set; } = null!;

    /// Its key takes the code as its argument.
    public LocalizedTextLabel ErrorCodeText { get; set; } = null!;

    public static ErrorMessageModal Open() => UIModalService.Open<ErrorMessageModal>(systemModal: true);

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        (TitleText, BodyText, ErrorCodeText) = (frame.Title, frame.AddMessage(), frame.AddText(26, isSecond: true));
        // The key is set once here; SetErrorCode later fills in only its argument.
        ErrorCodeText.SetLocalizationReference(LocalizationEntries.ERR_ERROR_CODE);
        ErrorCodeText.Object.ActiveSelf = false;      // until there is one
        // Each part is put right above the buttons, so the order of these calls is the order on
        // screen: message, code, developer text.
        DevMessageText = frame.AddText(24, isSecond: true);
        // Markup characters in a developer's message are shown as they are instead of being read
        // as formatting.
        DevMessageText.IsRich = false;
        OKButton = frame.AddButton<ScalingButton>("go", 1, LocalizationEntries.UI_OK);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Needs the label that Build makes, so it has to come after the base call.
        ShowDevMessage(false);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        OKButton.OnClick.AddListener(OnClosePressed);
        // Logged here rather than on opening, because the opener sets the texts in between.
        EngineConsole.Info($"Showing error modal: Error Code '{ErrorCodeText.Text}', Message '{BodyText.Text}', DevMessage '{DevMessageText.Text}'.");
    }

    public override void OnBackPressed() => OnClosePressed();

    public ErrorMessageModal SetLocalizedTitle(LocalizedKey title, params object?[] arguments) => this.Say(TitleText, title, arguments);
    public ErrorMessageModal SetLocalizedTitleToNotice() => SetLocalizedTitle(LocalizationEntries.UI_TITLE_NOTICE);
    public ErrorMessageModal SetLocalizedMessage(LocalizedKey message, params object?[] arguments) => this.Say(BodyText, message, arguments);

    /// <summary>
    /// A button without a caption is left as it is, and the chain goes on.
    /// </summary>
    public ErrorMessageModal SetLocalizedButtonText(LocalizedKey text, params object?[] arguments) =>
        OKButton.Object.GetInChildren<LocalizedTextLabel>() is { } caption ? this.Say(caption, text, arguments) : this;

    public ErrorMessageModal SetErrorCode(string errorCode)
    {
        ErrorCodeText.SetArguments(errorCode);
        ErrorCodeText.Object.ActiveSelf = true;
        return this;
    }

    public ErrorMessageModal SetDevMessage(string devMessage)
    {
        // The log gets the message whoever plays; only the label depends on the Developer flag.
        // Without a player, the label stays hidden.
        EngineConsole.Info($"Error modal dev message set: {devMessage}");
        bool isDeveloper = Rozaru.Player.Get() is { Developer: true };
        if (isDeveloper) DevMessageText.Text = $"Dev: {devMessage}";
        ShowDevMessage(isDeveloper);
        return this;
    }

    private void ShowDevMessage(bool isShown) => DevMessageText.Object.ActiveSelf = isShown;
}
