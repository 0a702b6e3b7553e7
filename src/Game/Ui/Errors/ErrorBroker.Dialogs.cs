using Game.Backend;
using Game.Ui;
using Proto;
using static Game.Floor.LocalizationGlobals;

namespace Game.Floor;

/// The errors that the game survives.
public static partial class ErrorBroker
{
    public static Modal ReportClientError(ClientErrorCode code, string devMessage) => ShowModal(GetLocalizedKey(code), CodeOf(code), devMessage);
    public static Modal ReportClientError(ClientErrorCode code, string clientInfo, string devMessage) =>
        ShowModal(GetLocalizedKey(code), CodeOf(code) + "\n" + clientInfo, devMessage);
    public static Modal ReportClientError(ClientErrorCode code, int subCode, string devMessage) =>
        ShowModal(GetLocalizedKey(code), CodeOf(code, subCode), devMessage);

    public static Modal ReportSessionRequestError(Session.Error error, ApiCallBase call, string devMessage) =>
        ShowModal(GetLocalizedKey(error), CodeOf(error, call), $"{error}: '{devMessage}'");
    public static Modal ReportServerError(Error error, ApiCallBase call) => ShowModal(GetLocalizedKey(error), CodeOf(error, call), error.ToString());
    public static Modal ReportServerError(ResponseError error, ApiCallBase call) =>
        ShowModal(GetLocalizedKey(error.Error), CodeOf(error.Error, call), $"{error.Error}: {error.DevError}");

    /// For developers: every error that has a text, and one of each kind that has none.
    public static void ShowAllModals()
    {
        var call = new ApiCall<Proto.Api.Game.EmptyRequest, Proto.Api.Game.EmptyRequest>("DUMMY", new Uri("about:blank"), new());
        foreach (var code in ClientErrorMessages.Keys.Append((ClientErrorCode)(-1))) ReportClientError(code, "");
        foreach (var error in RequestErrorMessages.Keys.Append((Session.Error)(-1))) ReportSessionRequestError(error, call, "");
        foreach (var error in SessionErrorMessages.Keys.Append((Error)(-1))) ReportServerError(error, call);
    }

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
