/*
 * Opens the dialog named "Generic/MessageBoxSmallModal" through UIModalService, which also gets
 * the caller's asSystem choice. Closing and its callback come from Modal.
 */
using Proto.L10n;

namespace Game.Ui;

/// A short message with one or two answers.
public sealed class MessageBoxSmallModal : Modal
{
    public static MessageBoxSmallModal Open(bool asSystem = false) => UIModalService.Make<MessageBoxSmallModal>("Generic/MessageBoxSmallModal", asSystem);

    /// <summary>
    /// Without further arguments the params array is empty, not null.
    /// </summary>
    public void SetLocalizedTitle(LocalizedKey title, params object?[] arguments) { }
    public void SetLocalizedTitle(Text title) { }
    public void SetLocalizedMessage(LocalizedKey message, params object?[] arguments) { }
    public void SetLocalizedMessage(Text message) { }
    public void SetLocalizedButtonText(LocalizedKey text, params object?[] arguments) { }
    /// <summary>
    /// A plain string picks this overload, a LocalizedKey the one before it.
    /// </summary>
    public void SetLocalizedButtonText(string entry, params object?[] arguments) { }
    public void SetLocalizedButtonText(Text text) { }
    public void SetLocalizedButton2Text(Text text) { }
    public void SetClickHandler(Action handler) { }
    public void SetClickButton2Handler(Action handler) { }
}
