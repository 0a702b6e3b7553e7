/*
 * Puts texts on the title, the message and the two buttons of the small box. A text comes as a key
 * with arguments, as the name of an entry that LocalizationGlobals.General looks up, or as a
 * finished Text; the first two go through Say, the last through Show. Captions are found anew by
 * CaptionOf at each call. Build leaves the second button hidden, so its setters bring it into
 * sight before they write on it.
 */
using Game.Floor;
using Proto.L10n;

namespace Game.Ui;

public sealed partial class MessageBoxSmallModal
{
    public MessageBoxSmallModal SetLocalizedTitle(LocalizedKey title, params object?[] arguments) => this.Say(TitleText, title, arguments);
    public MessageBoxSmallModal SetLocalizedTitle(string entry, params object?[] arguments) =>
        this.Say(TitleText, LocalizationGlobals.General(entry), arguments);
    public MessageBoxSmallModal SetLocalizedTitle(Text title) => Show(TitleText, title);

    public MessageBoxSmallModal SetLocalizedMessage(LocalizedKey message, params object?[] arguments) => this.Say(BodyText, message, arguments);
    public MessageBoxSmallModal SetLocalizedMessage(string entry, params object?[] arguments) =>
        this.Say(BodyText, LocalizationGlobals.General(entry), arguments);
    public MessageBoxSmallModal SetLocalizedMessage(Text message) => Show(BodyText, message);

    public MessageBoxSmallModal SetLocalizedButtonText(LocalizedKey text, params object?[] arguments) => this.Say(CaptionOf(OKButton), text, arguments);
    public MessageBoxSmallModal SetLocalizedButtonText(string entry, params object?[] arguments) =>
        this.Say(CaptionOf(OKButton), LocalizationGlobals.General(entry), arguments);
    public MessageBoxSmallModal SetLocalizedButtonText(Text text) => Show(CaptionOf(OKButton), text);

    public MessageBoxSmallModal SetLocalizedButton2Text(LocalizedKey text, params object?[] arguments)
    {
        ShowButton2();
        return this.Say(CaptionOf(Button2), text, arguments);
    }

    public MessageBoxSmallModal SetLocalizedButton2Text(Text text)
    {
        ShowButton2();
        return Show(CaptionOf(Button2), text);
    }

    /// All texts are entries of the general table; the arguments are those of the message.
    public MessageBoxSmallModal SetupLocalized(string title, string message, string? okButton, params object?[] arguments) =>
        SetupLocalized(title, message, okButton, null, null, arguments);

    /// <summary>
    /// Changes only what it is given: with null for both buttons, just the title and the message
    /// are set.
    /// </summary>
    public MessageBoxSmallModal SetupLocalized(string title, string message, string? okButton, string? button2, Action? button2Handler,
        params object?[] arguments)
    {
        // The title gets no arguments; they all go to the message, so a placeholder in the title
        // would stay unfilled.
        SetLocalizedTitle(title);
        SetLocalizedMessage(message, arguments);
        // Null or empty keeps the UI_OK caption from Build.
        if (!string.IsNullOrEmpty(okButton)) SetLocalizedButtonText(okButton);
        // Without a caption the second button is not brought up, and button2Handler is ignored.
        if (string.IsNullOrEmpty(button2)) return this;
        SetLocalizedButton2Text(LocalizationGlobals.General(button2));
        // A null handler is allowed: the button then closes the box.
        return SetClickButton2Handler(button2Handler);
    }

    public MessageBoxSmallModal SetMessage_DevOnly(string message) => Show(BodyText, message);
    public MessageBoxSmallModal SetMessage_DevOnly(string title, string message) => Show(TitleText, title).SetMessage_DevOnly(message);

    private MessageBoxSmallModal Show(LocalizedTextLabel label, Text text)
    {
        label.SetLocalization(text);
        return this;
    }

    /// <summary>
    /// Chosen for plain strings: the text is shown as written, with no lookup.
    /// </summary>
    private MessageBoxSmallModal Show(LocalizedTextLabel label, string plain)
    {
        label.SetNonLocalizedText(plain);
        return this;
    }
}
