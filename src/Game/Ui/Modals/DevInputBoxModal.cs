/*
 * Asks for a line of text and hands it to the opener's callback. Build makes the labels, the field
 * and the OK button, so the setters can only be used on a dialog that has been built; most return
 * the dialog for chaining. Pressing OK reports the text but doesn't close anything.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// A question that is answered by one line of text. It stays open until its opener closes it.
[Dialog("Dev/DevInputBoxModal")]
public sealed class DevInputBoxModal : Modal
{
    private LocalizedTextLabel _titleText = null!, _bodyText = null!, _okButtonText = null!;
    private TextField _inputField = null!;
    private Action<string>? _onClickAction;

    public static DevInputBoxModal Open() => UIModalService.Open<DevInputBoxModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        (_titleText, _bodyText) = (frame.Title, frame.AddMessage());
        _inputField = Kit.Field(frame.AddRoom("Input", 96), "");
        _inputField.Rect.Fill();
        var ok = frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_OK);
        ok.OnClick.AddListener(OnOkPressed);
        // The caption lies inside the button that the frame made, and is kept so that its text can
        // be changed later.
        _okButtonText = ok.Object.GetInChildren<LocalizedTextLabel>()!;
    }

    public DevInputBoxModal SetMessage(string title, string message)
    {
        _titleText.SetNonLocalizedText(title);
        _bodyText.SetNonLocalizedText(message);
        return this;
    }

    public DevInputBoxModal SetLocalizedMessage(LocalizedKey titleKey, LocalizedKey messageKey, string buttonTextKey)
    {
        _titleText.SetLocalizationReference(titleKey);
        _bodyText.SetLocalizationReference(messageKey);
        // An empty key leaves the caption that Build gave the button.
        if (buttonTextKey.Length > 0) _okButtonText.SetLocalizationReference(LocalizationGlobals.General(buttonTextKey));
        return this;
    }

    public DevInputBoxModal SetOkButtonText(string text)
    {
        _okButtonText.SetNonLocalizedText(text);
        return this;
    }

    /// <summary>
    /// Replaces an earlier handler; there is one at a time.
    /// </summary>
    public DevInputBoxModal SetOnClick(Action<string> onClick)
    {
        _onClickAction = onClick;
        return this;
    }

    public void SetInputCharacterLimit(int characters) => _inputField.MostCharacters = characters;
    /// <summary>
    /// Each press reports the text as it stands then, so the handler can be called several times.
    /// Without a handler nothing happens.
    /// </summary>
    public void OnOkPressed() => _onClickAction?.Invoke(_inputField.Text);
}
