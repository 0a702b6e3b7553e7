/*
 * Sells products through one store instance, StoreStandIn.Instance, that all Billing objects
 * share. Initialize has to succeed first: until then the product and wallet lists are empty and
 * Purchase answers with an error. Initialize and RefreshPurchases answer through Application's
 * queue, so their callbacks run during Application.Update and not inside the call. Purchases that
 * complete as pending go to the handler that was given to Initialize.
 */
namespace Game.Backend.Sdk;

/// The platform's store, with the publisher's catalogue and the wallet of what was paid but not handed out yet.
public sealed class Billing : AsyncService
{
    public enum Provider { Default, Simulator, PlatformStore }

    public enum ErrorCode
    {
        ErrorNetwork, ErrorOther, ErrorNotInitialized, ErrorOperationCanceled, ErrorMigrationFailed, ErrorOperationFailed, ErrorInsufficientItems,
        ErrorOperationInProgress,
    }

    public delegate void SuccessCallback();
    public delegate void ErrorCallback(ErrorCode error, string message);
    public delegate void PurchaseSuccessCallback(PurchaseInfo purchase);
    public delegate void PurchaseErrorCallback(ErrorCode error, PurchaseInfo purchase);

    private readonly StoreStandIn _store = StoreStandIn.Instance;
    private PurchaseSuccessCallback? _onPendingPurchaseSuccess;
    private bool _isInitialized;

    public Billing(Session session, Provider provider, bool migrateOldWallet)
    {
        ArgumentNullException.ThrowIfNull(session);
        // The three named providers are accepted alike and the choice is not kept; a number
        // outside the enum throws.
        if (provider is not (Provider.Default or Provider.Simulator or Provider.PlatformStore))
            throw new InvalidOperationException("Requested billing provider is not available!");
    }

    /// <summary>
    /// True from Initialize until its posted answer runs. Purchase and RefreshPurchases neither set
    /// it nor look at it.
    /// </summary>
    public bool OperationInProgress { get; private set; }

    public void Initialize(SuccessCallback onSuccess, ErrorCallback onError, PurchaseSuccessCallback onPendingPurchaseSuccess)
    {
        Check(onSuccess, onError, nameof(onError));
        ArgumentNullException.ThrowIfNull(onPendingPurchaseSuccess);
        if (OperationInProgress)
        {
            // The running initialization goes on with its own callbacks; those of this second call
            // are not stored.
            Application.Post(() => onError(ErrorCode.ErrorOperationInProgress, "Another operation is in progress"));
            return;
        }
        (OperationInProgress, _isInitialized, _onPendingPurchaseSuccess) = (true, false, onPendingPurchaseSuccess);
        Application.Post(() =>
        {
            // Cleared before the callbacks, so onError may call Initialize again straight away.
            OperationInProgress = false;
            // Disposed while waiting: neither callback is called.
            if (IsDisposed) return;
            if (_store.InitializationError is { } error) onError(error, "The store does not answer");
            else
            {
                _isInitialized = true;
                onSuccess();
            }
        });
    }

    public IReadOnlyList<Product> GetProducts() => _isInitialized ? _store.Products : [];
    /// <summary>
    /// The wallet is copied into a new list, so later changes to the wallet don't alter a list
    /// already handed out.
    /// </summary>
    public IReadOnlyList<Consumable> GetConsumables() => _isInitialized ? [.. _store.Wallet] : [];

    public void Purchase(Product product, IReadOnlyDictionary<string, string> properties, PurchaseSuccessCallback onSuccess, PurchaseErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        var begun = new PurchaseInfo { Product = product, Meta = new PurchaseMeta { Properties = properties } };
        // The error carries the same product and properties, with the status Unavailable, so the
        // caller can tell which purchase failed.
        if (!_isInitialized) Application.Post(() => onError(ErrorCode.ErrorNotInitialized, begun with { Status = PurchaseStatus.Unavailable }));
        else _store.Purchase(begun, onSuccess, onError, pending => _onPendingPurchaseSuccess?.Invoke(pending));
    }

    /// What the backend has handed out leaves the wallet.
    public void RefreshPurchases(SuccessCallback onSuccess, ErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        Application.Post(() =>
        {
            _store.ForgetGranted();
            onSuccess();
        });
    }

    /// <summary>
    /// The pending lambda in Purchase reads this field only when it is called, so a purchase that
    /// ends after disposal finds null and is not reported.
    /// </summary>
    protected override void Dispose(bool disposing) => _onPendingPurchaseSuccess = null;
}
