/*
 * Turns errors into messages for the player. The first two methods return an exception, which a
 * caller can throw; the one for network errors returns its dialog, with a retry button and a way
 * to close it.
 */
using Game.Ui;
using static Game.Floor.LocalizationGlobals;

namespace Game.Floor;

public static partial class ErrorBroker
{
    public static Exception FatalDevError(string format, params object?[] args) => SomethingWentWrong.Show(format, args);

    public static Exception ShowException(string userMessage, string errorCode, string devMessage) =>
        SomethingWentWrong.ShowWithErrorCode(errorCode, userMessage, devMessage);

    public static Modal ReportClientNetworkError(ClientErrorCode code, string devMessage, Action onRetry, Action onClose)
    {
        var modal = ShowModal(GetLocalizedKey(code), CodeOf(code), devMessage);
        modal.SetLocalizedButtonText(LocalizationEntries.UI_RETRY);
        modal.SetClickHandler(onRetry);
        // Hangs on the closing of the dialog, not on the close button, so it isn't tied to one way
        // of closing.
        modal.OnClosedCallback += onClose;
        modal.SetShowCloseButton(true);
        return modal;
    }
}
