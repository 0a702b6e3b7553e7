/*
 * Turns client, session and server errors into an open modal. Each overload finds the player's
 * text with GetLocalizedKey, builds a code with CodeOf and passes both to ShowModal together with
 * a message for developers. ShowModal opens the dialog, fills it and returns it.
 */
using Game.Ui;
using Proto;
using static Game.Floor.LocalizationGlobals;

namespace Game.Floor;

/// The errors that the game survives.
public static partial class ErrorBroker
{
    public static Modal ReportClientError(ClientErrorCode code, string devMessage) => ShowModal(GetLocalizedKey(code), CodeOf(code), devMessage);
    public static Modal ReportClientError(ClientErrorCode code, int subCode, string devMessage) =>
        ShowModal(GetLocalizedKey(code), CodeOf(code, subCode), devMessage);

    /// <summary>
    /// The name of the error goes in front, because several errors can share one player text.
    /// </summary>
    public static Modal ReportSessionRequestError(Session.Error error, ApiCallBase call, string devMessage) =>
        ShowModal(GetLocalizedKey(error), CodeOf(error, call), $"{error}: '{devMessage}'");
    public static Modal ReportServerError(Error error, ApiCallBase call) => ShowModal(GetLocalizedKey(error), CodeOf(error, call), error.ToString());
    /// <summary>
    /// Text and code follow from the inner Error and the call, so DevError reaches only the
    /// developer message.
    /// </summary>
    public static Modal ReportServerError(ResponseError error, ApiCallBase call) =>
        ShowModal(GetLocalizedKey(error.Error), CodeOf(error.Error, call), $"{error.Error}: {error.DevError}");

    private static ErrorMessageModal ShowModal(LocalizedKey message, string errorCode, string devMessage)
    {
        var modal = ErrorMessageModal.Open();
        modal.SetLocalizedTitle(LocalizationEntries.UI_ERROR);
        modal.SetLocalizedMessage(message);
        modal.SetDevMessage(devMessage);
        modal.SetErrorCode(errorCode);
        modal.SetShowCloseButton(false);
        return modal;
    }
}
