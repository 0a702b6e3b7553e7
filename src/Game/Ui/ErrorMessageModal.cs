/*
 * Asks UIModalService for the dialog by its path and hands back the instance, on which ErrorBroker
 * calls the setters one after another before it returns the dialog to its own caller.
 */
namespace Game.Ui;

/// An error with its code.
public sealed class ErrorMessageModal : Modal
{
    public static ErrorMessageModal Open() => UIModalService.Make<ErrorMessageModal>("System/ErrorMessageModal", true);

    public void SetLocalizedTitle(LocalizedKey title, params object?[] arguments) { }
    public void SetLocalizedMessage(LocalizedKey message, params object?[] arguments) { }
    public void SetLocalizedButtonText(LocalizedKey text, params object?[] arguments) { }
    public void SetClickHandler(Action handler) { }
    public void SetErrorCode(string errorCode) { }
    public void SetDevMessage(string devMessage) { }
}
