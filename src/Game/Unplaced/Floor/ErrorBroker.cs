/*
 * Shows errors to the player, either as a final screen or as a modal that can be closed. The fatal
 * methods go through SomethingWentWrong and return an Exception, so that callers can throw the
 * result. The others open a modal with a localized text, an error code and a message for
 * developers.
 */
using Game.Backend;
using Game.Ui;
using Proto;
using static Game.Floor.LocalizationGlobals;

namespace Game.Floor;

public static partial class ErrorBroker
{
    public static Exception FatalDevError(string format, params object?[] args) => SomethingWentWrong.Show(format, args);

    public static Exception ShowException(string userMessage, string errorCode, string devMessage) =>
        SomethingWentWrong.ShowWithErrorCode(errorCode, userMessage, devMessage);

    /// <summary>
    /// Opens the modal first and then adds what lets the player choose: the button calls onRetry,
    /// while onClose is tied to the modal closing.
    /// </summary>
    public static Modal ReportClientNetworkError(ClientErrorCode code, string devMessage, Action onRetry, Action onClose)
    {
        var modal = ShowModal(GetLocalizedKey(code), CodeOf(code), devMessage);
        modal.SetLocalizedButtonText(LocalizationEntries.UI_RETRY);
        modal.SetClickHandler(onRetry);
        modal.OnClosedCallback += onClose;
        modal.SetShowCloseButton(true);
        return modal;
    }

    public static Exception FatalServerError(Error error, string endpointShorthand, string? callId) =>
        SomethingWentWrong.ShowWithErrorCode(CombineErrorValues(ServerPrefix, (int)error, endpointShorthand, null, callId), TextOf(error), error.ToString());

    /// <summary>
    /// The code is made from the error and the call, so a report shows which request failed.
    /// </summary>
    public static Exception FatalServerError(ResponseError error, ApiCallBase call) =>
        SomethingWentWrong.ShowWithErrorCode(CodeOf(error.Error, call), TextOf(error.Error), $"{error.Error}: {error.DevError}");

    private static string TextOf(Error error) => LocalizationGlobals.GetLocalizedKey(error).GetLocalizedString();

    /// <summary>
    /// The extra information goes on a line of its own below the code.
    /// </summary>
    public static Modal ReportClientError(ClientErrorCode code, string clientInfo, string devMessage) =>
        ShowModal(GetLocalizedKey(code), CodeOf(code) + "\n" + clientInfo, devMessage);

    /// For developers: every error that has a text, and one of each kind that has none.
    public static void ShowAllModals()
    {
        // Never sent; it is needed because the error codes are built from a call.
        var call = new ApiCall<Proto.Api.Game.EmptyRequest, Proto.Api.Game.EmptyRequest>("DUMMY", new Uri("about:blank"), new());
        // The value -1 is added as a code without an entry in the table, which shows the fallback
        // text.
        foreach (var code in ClientErrorMessages.Keys.Append((ClientErrorCode)(-1))) ReportClientError(code, "");
        foreach (var error in RequestErrorMessages.Keys.Append((Session.Error)(-1))) ReportSessionRequestError(error, call, "");
        foreach (var error in SessionErrorMessages.Keys.Append((Error)(-1))) ReportServerError(error, call);
    }
}
