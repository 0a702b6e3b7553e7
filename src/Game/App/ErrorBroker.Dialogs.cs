/*
 * Turns error codes from the client, the session and the backend into an error modal with a
 * localized message. Each Report method finds the text with KeyOf and the code with CodeOf, and
 * ShowModal builds the dialog from them. The open modal is returned, so a caller can wait for it,
 * as the level-up action does through GameActionWaitForModal.
 */
using Proto;

namespace Game.App;

/// The errors that the game survives.
public static partial class ErrorBroker
{
    /// <summary>
    /// Used for codes that have no text of their own, so a new error code still shows a message.
    /// </summary>
    private static readonly LocalizedKey DefaultClientError = new("GeneralTexts", "err:client_error"), DefaultServerError = new("GeneralTexts", "err:server_error");

    private static LocalizedKey KeyOf(ClientErrorCode code) => LocalizationGlobals.ClientErrorMessages.GetValueOrDefault(code, DefaultClientError);
    /// <summary>
    /// The overload is chosen by the type of the error: a Session.Error is looked up in
    /// RequestErrorMessages, and the backend's Error in SessionErrorMessages.
    /// </summary>
    private static LocalizedKey KeyOf(Session.Error error) => LocalizationGlobals.RequestErrorMessages.GetValueOrDefault(error, DefaultServerError);
    private static LocalizedKey KeyOf(Error error) => LocalizationGlobals.SessionErrorMessages.GetValueOrDefault(error, DefaultServerError);

    public static Modal ReportClientError(ClientErrorCode code, string devMessage) => ShowModal(KeyOf(code), CodeOf(code), devMessage);
    /// <summary>
    /// The extra information goes on a second line below the code, in the same field.
    /// </summary>
    public static Modal ReportClientError(ClientErrorCode code, string clientInfo, string devMessage) => ShowModal(KeyOf(code), CodeOf(code) + "\n" + clientInfo, devMessage);
    public static Modal ReportClientError(ClientErrorCode code, int subCode, string devMessage) => ShowModal(KeyOf(code), CodeOf(code, subCode), devMessage);

    public static Modal ReportClientNetworkError(ClientErrorCode code, string devMessage, Action onRetry, Action onClose)
    {
        // ShowModal hides the close button, so it has to be switched on again afterwards: here the
        // player may give up instead of trying again.
        var modal = ShowModal(KeyOf(code), CodeOf(code), devMessage);
        modal.SetLocalizedButtonText(new LocalizedKey("GeneralTexts", "ui:retry"));
        modal.SetClickHandler(onRetry);
        modal.OnClosedCallback += onClose;
        modal.SetShowCloseButton(true);
        return modal;
    }

    public static Modal ReportSessionRequestError(Session.Error error, ApiCallBase call, string devMessage) => ShowModal(KeyOf(error), CodeOf(error, call), $"{error}: '{devMessage}'");
    public static Modal ReportServerError(Error error, ApiCallBase call) => ShowModal(KeyOf(error), CodeOf(error, call), error.ToString());
    /// <summary>
    /// The text depends on the error code alone; DevError goes into the developers' message.
    /// </summary>
    public static Modal ReportServerError(ResponseError error, ApiCallBase call) => ShowModal(KeyOf(error.Error), CodeOf(error.Error, call), $"{error.Error}: {error.DevError}");

    private static ErrorMessageModal ShowModal(LocalizedKey message, string errorCode, string devMessage)
    {
        var modal = ErrorMessageModal.Open();
        modal.SetLocalizedTitle(new LocalizedKey("GeneralTexts", "ui:error"));
        modal.SetLocalizedMessage(message);
        modal.SetDevMessage(devMessage);
        modal.SetErrorCode(errorCode);
        modal.SetShowCloseButton(false);
        return modal;
    }
}
