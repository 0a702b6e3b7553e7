/*
 * Maps three kinds of error to the texts that the player reads. Each kind has its own table and
 * its own GetLocalizedKey overload, so the type of the argument picks the table. A value without
 * an entry gets a general text, one for client errors and another that Session.Error and Error
 * share. ErrorBroker calls these overloads when it fills its modal.
 */
using Proto;
using static Game.Floor.ErrorBroker;

namespace Game.Floor;

/// What the player reads when something failed.
public static partial class LocalizationGlobals
{
    /// <summary>
    /// LoginError and OrrishLoginError share a text, so it doesn't tell which of them occurred. A
    /// key listed twice in such an initializer wouldn't throw: the later line would win.
    /// </summary>
    public static readonly Dictionary<ClientErrorCode, LocalizedKey> ClientErrorMessages = new()
    {
        [ClientErrorCode.FailedToConnectToMultiplayerServer] = General("err:multiplayer_server"),
        [ClientErrorCode.GameServiceLoginFailed] = General("err:game_service"),
        [ClientErrorCode.LoginError] = General("err:login"),
        [ClientErrorCode.OrrishLoginError] = General("err:login"),
        [ClientErrorCode.ConnectionToMultiplayerServerLost] = General("err:multiplayer_server_lost"),
        [ClientErrorCode.FileSystemError] = General("err:access_file_server"),
        [ClientErrorCode.LoginErrorTemp] = General("err:login_temp"),
        [ClientErrorCode.SyncError] = General("err:out_of_sync"),
        [ClientErrorCode.IapPreparationError] = General("err:problem_purchase"),
        [ClientErrorCode.IapPurchaseError] = General("err:purchase_error"),
        [ClientErrorCode.IapPurchaseTempError] = General("err:purchase_not_completed"),
        [ClientErrorCode.IapSystemNotAvailable] = General("err:iap_system_unavailable"),
        [ClientErrorCode.IapNetworkError] = General("err:iap_network_error"),
        [ClientErrorCode.IapSystemDisabled] = General("err:iap_system_disabled"),
    };

    /// <summary>
    /// NotAuthenticated uses the same entry as the two login errors of the client table, so
    /// rewording err:login changes what is read for all three.
    /// </summary>
    public static readonly Dictionary<Session.Error, LocalizedKey> RequestErrorMessages = new()
    {
        [Session.Error.NotAuthenticated] = General("err:login"),
        [Session.Error.LoginConflict] = General("err:already_logged"),
        [Session.Error.IoError] = General("err:network_error"),
        [Session.Error.Aborted] = General("err:request_aborted"),
    };

    /// <summary>
    /// Keyed by Error in spite of its name; the values of Session.Error are in the table above.
    /// Five of the errors here read as err:purchase_error, and only the developer message and the
    /// code of ErrorBroker can set them apart.
    /// </summary>
    public static readonly Dictionary<Error, LocalizedKey> SessionErrorMessages = new()
    {
        [Error.NoRunningMatch] = General("err:match_not_started"),
        [Error.InvalidLevelLoadout] = General("err:card_selection"),
        [Error.PurchaseTempError] = General("err:purchase_error"),
        [Error.PurchaseReceiptError] = General("err:purchase_error"),
        [Error.PurchaseError] = General("err:purchase_error"),
        [Error.TemporarilyDisabled] = General("err:feature_disabled"),
        [Error.MisconfiguredProductError] = General("err:purchase_error"),
        [Error.ProductExpiredError] = General("err:product_not_available"),
        [Error.ProductConstraintsNotSatisfiedError] = General("err:purchase_error"),
        [Error.ReceiptForUnknownProduct] = General("err:unknown_receipt_message"),
    };

    /// <summary>
    /// A missing key gives the fallback and doesn't throw, so a new error value works before it has
    /// a text of its own.
    /// </summary>
    public static LocalizedKey GetLocalizedKey(ClientErrorCode error) => ClientErrorMessages.GetValueOrDefault(error, LocalizationEntries.ERR_CLIENT_ERROR);
    public static LocalizedKey GetLocalizedKey(Session.Error error) => RequestErrorMessages.GetValueOrDefault(error, LocalizationEntries.ERR_SERVER_ERROR);
    public static LocalizedKey GetLocalizedKey(Error error) => SessionErrorMessages.GetValueOrDefault(error, LocalizationEntries.ERR_SERVER_ERROR);
}
