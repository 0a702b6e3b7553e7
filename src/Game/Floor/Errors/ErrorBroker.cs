/*
 * Builds a short code from a prefix, a number and optional parts, looks up a localized text for
 * the error and hands both to SomethingWentWrong, which puts up the error screen. The fatal
 * methods return the exception instead of throwing it: a caller that forgets to throw runs on
 * while its scenes are already unloaded. SilentClientError stays in the log and the crash report,
 * without a screen.
 */
using Proto;

namespace Game.Floor;

/// Turns every error into something that the player sees: a dialog, or the error screen. The fatal ones hand back an error for the caller to raise.
public static partial class ErrorBroker
{
    public enum ClientErrorCode
    {
        /// <summary>
        /// The position is the number that players see: LevelFailedToLoad is 3 and shows as C3.
        /// Adding names at the end keeps the known codes stable.
        /// </summary>
        NoError, GenericError, IncompleteResponse, LevelFailedToLoad, FailedToConnectToMultiplayerServer, ResourceError, GameServiceLoginFailed, LoginError,
        NetworkError, ConnectionToMultiplayerServerLost, FileSystemError, LoginErrorTemp, SyncError, LocalSyncError, SceneFailedToLoad, OrrishLoginError,
        IapPreparationError, IapPurchaseError, IapSystemNotAvailable, IapPurchaseAsyncOccurence, IapPurchaseTempError, IapNetworkError, IapSystemDisabled,
        OrrishAuth, LoginFailedMigration, LoginAuthFailed, RestartFailed,
    }

    /// <summary>
    /// The letter tells which enum the number comes from, since they overlap: C for
    /// ClientErrorCode, R for Session.Error, S for Error.
    /// </summary>
    private const string ClientPrefix = "C", RequestPrefix = "R", ServerPrefix = "S";

    /// Letter, number, operation; "-" and more; the call's name on a line of its own.
    public static string CombineErrorValues(string errorPrefix, int errorCode, string? endpointShorthand = null, string? additionalErrorCode = null,
        string? callId = null)
    {
        // A null shorthand adds nothing. With "R", 3, "ab" and call id "x7" the result is "R3ab",
        // a line break and "x7".
        string code = errorPrefix + errorCode.ToString(System.Globalization.CultureInfo.InvariantCulture) + endpointShorthand;
        if (!string.IsNullOrEmpty(additionalErrorCode)) code += "-" + additionalErrorCode;
        return string.IsNullOrEmpty(callId) ? code : code + "\n" + callId;
    }

    /// <summary>
    /// A sub code goes behind the dash: LevelFailedToLoad with 12 gives C3-12, and without one just
    /// C3.
    /// </summary>
    private static string CodeOf(ClientErrorCode code, int? subCode = null) =>
        CombineErrorValues(ClientPrefix, (int)code, null, subCode?.ToString(System.Globalization.CultureInfo.InvariantCulture));
    private static string CodeOf(Session.Error error, ApiCallBase call) =>
        CombineErrorValues(RequestPrefix, (int)error, call.EndpointShorthand, null, call.CallId);
    private static string CodeOf(Error error, ApiCallBase call) => CombineErrorValues(ServerPrefix, (int)error, call.EndpointShorthand, null, call.CallId);

    public static void SilentClientError(ClientErrorCode code, string devMessage, Exception? exception = null)
    {
        EngineConsole.Error($"({CodeOf(code)}) {devMessage}, exception={exception}");
        if (exception is not null) CrashReporter.LogException(exception);
    }

    /// <summary>
    /// An empty userMessage falls back to the localized text of the code; devMessage goes to the
    /// log and the exception.
    /// </summary>
    public static Exception FatalClientError(ClientErrorCode code, string devMessage, string userMessage = "") =>
        SomethingWentWrong.ShowWithErrorCode(CodeOf(code), userMessage.Length > 0 ? userMessage : TextOf(code), devMessage);

    /// <summary>
    /// The address and the session error's name go into the developer's message; the dialog gets
    /// the localized text and the code.
    /// </summary>
    public static Exception FatalSessionRequestError(Session.Error error, ApiCallBase call, string devMessage) =>
        SomethingWentWrong.ShowWithErrorCode(CodeOf(error, call), TextOf(error), $"{error} in {call.Url}: '{devMessage}'");

    private static string TextOf(ClientErrorCode code) => LocalizationGlobals.GetLocalizedKey(code).GetLocalizedString();
    private static string TextOf(Session.Error error) => LocalizationGlobals.GetLocalizedKey(error).GetLocalizedString();
}
