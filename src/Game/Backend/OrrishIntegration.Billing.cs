/*
 * Connects to the platform's store, translates the game's catalog tags into products and makes
 * purchases. InitOnce starts the first attempt. Success builds the tag map and raises
 * BillingInitializedEvent; failure sets a time that Update compares with the clock before it calls
 * CheckForBillingReinitialization. Prices, ids and purchases go through FindProduct, which finds
 * nothing until that map has been built.
 */
using System.Text.Json;
using Game.Backend.Sdk;
using Game.Floor;
using static Game.Backend.IOrrishBase;

namespace Game.Backend;

/// The platform's store. It is asked again when it did not answer, ever less often, and then left alone.
public partial class OrrishIntegration
{
    public const string ORRISH_BILLING_CATALOG_TAG_PROPERTY_NAME = "tag";
    public const Billing.Provider Provider = Billing.Provider.PlatformStore;

    /// <summary>
    /// The wait doubles with each retry up to 64 seconds: 1, 2, 4, 8, 16, 32, 64, 64. That makes
    /// nine attempts with the first.
    /// </summary>
    private const int MostRetries = 8, LongestWaitPower = 6;      // 2^6 seconds

    public event BillingInitializedDelegate? BillingInitializedEvent;

    /// <summary>
    /// Needs both the finished InitOnce and the store's answer. Billing below looks at the store's
    /// answer alone.
    /// </summary>
    public bool BillingReady => _ready && _billingReady;
    public Billing? Billing => _billingReady ? _billing : null;

    /// <summary>
    /// Gives 0 while there is no clock; the timestamps kept here treat values below 1 as never.
    /// </summary>
    private long UnixTime => _time?.Get()?.GetUnixTime() ?? 0;

    /// <summary>
    /// Goes ahead only after a failure that left retries over, and while the store is not busy. The
    /// planned time is cleared, so that Update does not start the same retry again.
    /// </summary>
    public bool CheckForBillingReinitialization()
    {
        if (!_retryBillingInit || _billing is not { OperationInProgress: false }) return false;
        _billingAutoReInitTime = 0;
        _numBillingInitRetries++;
        _logger?.Log($"Retrying initialization of Orrish billing, reattempt number {_numBillingInitRetries}");
        InitializeBilling();
        return true;
    }

    private void InitializeBilling() => _billing?.Initialize(OnBillingReady, OnBillingFailed, OnPendingPurchase);

    private void OnBillingFailed(Billing.ErrorCode error, string message)
    {
        _logger?.Log($"Orrish billing init error={error}, message = {message}");
        string report = $"Orrish Billing init failed: ({error})" + Explain(message);
        _logger?.Error($"{report}  , retries={_numBillingInitRetries}");
        _billingReady = false;
        // The count is raised when a retry starts, not here: the first failure sees 0 and waits
        // 2^0 = 1 second, the ninth sees 8 and gives up. Only then does the crash reporter hear of
        // it.
        _retryBillingInit = _numBillingInitRetries < MostRetries;
        _billingAutoReInitTime = _retryBillingInit ? UnixTime + (1L << Math.Min(_numBillingInitRetries, LongestWaitPower)) : 0;
        if (!_retryBillingInit) CrashReporter.LogException(new OrrishErrorReporting(report));
    }

    /// <summary>
    /// Plain text is passed on as it is. A JSON object such as {"Status":503,"Message":"busy"}
    /// becomes "Status=503, Msg=busy". Broken JSON adds nothing to the report, but the caller has
    /// already logged the raw message.
    /// </summary>
    private static string Explain(string message)
    {
        if (!message.StartsWith('{')) return "  " + message;
        try { return JsonSerializer.Deserialize<OrrishErrorResponse>(message) is { } reply ? $"  Status={reply.Status}, Msg={reply.Message}" : ""; }
        catch (JsonException) { return ""; }
    }

    private void OnBillingReady()
    {
        _logger?.Log($"Orrish Billing initialized after {_numBillingInitRetries} retries");
        (_numBillingInitRetries, _billingReady, _retryBillingInit, _billingAutoReInitTime) = (0, true, false, 0);
        // A new map for each success, so tags that the store no longer lists disappear.
        _catalogTagToProductId = [];
        foreach (var product in _billing!.GetProducts())
        {
            // A product without properties is known by its virtual name. One that has properties
            // but no tag gets no entry and cannot be found. If two share a tag, the later one
            // wins.
            if (product.Properties.Count == 0) _catalogTagToProductId[product.VirtualProductName] = product.VirtualProductId;
            else if (product.Properties.TryGetValue(ORRISH_BILLING_CATALOG_TAG_PROPERTY_NAME, out var tag))
                _catalogTagToProductId[tag] = product.VirtualProductId;
        }
        // Comes last, so that listeners already find products and prices.
        OnBillingInitialized();
    }

    public void OnBillingInitialized() => BillingInitializedEvent?.Invoke();

    /// The store reports what was bought outside a purchase that the game waits for.
    private void OnPendingPurchase(PurchaseInfo purchase)
    {
        (_lastPendingPurchaseCallback, _lastPendingPurchaseCallbackTimestamp) = (purchase, UnixTime);
        _logger?.Log(
            $"Pending purchase received for product {purchase.Product?.VirtualProductName} and status {purchase.Status}, purchase id {purchase.PurchaseId}");
    }

    /// <summary>
    /// Null when the map is not built, the tag is unknown or the store no longer lists the id. The
    /// price and id methods below turn that into their own fallback.
    /// </summary>
    private Product? FindProduct(string catalogTag) =>
        _catalogTagToProductId?.TryGetValue(catalogTag, out var id) == true
            ? _billing?.GetProducts().FirstOrDefault(product => product.VirtualProductId == id) : null;

    public string GetLocalizedPrice(string catalogTag) =>
        FindProduct(catalogTag)?.Price.LocalizedPrice ?? LocalizationEntries.UI_NO_PRICE_FOUND.GetLocalizedString();
    public (ulong Micros, string Text) GetProductPrice(string catalogTag) =>
        FindProduct(catalogTag)?.Price is { } price ? (price.PriceAmountMicros, price.LocalizedPrice) : (0, "");
    public string? GetVirtualProductId(string catalogTag) => FindProduct(catalogTag)?.VirtualProductId;
    public string? GetStoreProductId(string catalogTag) => FindProduct(catalogTag)?.StoreProductId;

    /// Settled with the purchase; or with a code of the store, or with its status below zero when it names no purchase yet.
    public MyFirstFuture<PurchaseInfo, int> Purchase(string catalogTag, Dictionary<string, string> payload)
    {
        var purchase = new MyFirstFuture<PurchaseInfo, int>();
        if (FindProduct(catalogTag) is not { } product)
        {
            _logger?.Warning($"Unable to find product from catalog tag {catalogTag}");
            // An unknown tag settles at once with a null value and not with an error, so callers
            // have to check the value too.
            purchase.SetValue(null!);
            return purchase;
        }
        _billing!.Purchase(product, payload, report =>
        {
            // An empty purchase id means that the store accepted the call but names no purchase.
            // The status is then negated to keep it apart from the store's codes: status 2 arrives
            // as -2.
            bool isPaid = report.PurchaseId.Length > 0;
            _logger?.Warning($"Purchase returned {(isPaid ? "success" : "no error")} with status {report.Status} for product {report.Product?.VirtualProductId} and purchase id {report.PurchaseId}");
            if (isPaid) purchase.SetValue(report);
            else purchase.SetError(-(int)report.Status, report);
        }, (error, report) =>
        {
            _logger?.Warning($"Purchase returned error {error} with status {report.Status} for product {report.Product?.VirtualProductId} and purchase id {report.PurchaseId}");
            purchase.SetError((int)error, report);
        });
        return purchase;
    }

    /// <summary>
    /// Without a store the comparison is with null, which gives false.
    /// </summary>
    public bool HasUnconsumedPurchases() => BillingReady && _billing?.GetConsumables().Count > 0;
    public PurchaseInfo? GetLastPendingPurchaseCallback() => _lastPendingPurchaseCallback;
    /// <summary>
    /// -1 means that none has come; a purchase reported at 1000 gives 30 when the clock shows 1030.
    /// </summary>
    public long GetTimeSinceLastPendingPurchaseCallback() => _lastPendingPurchaseCallbackTimestamp < 1 ? -1 : UnixTime - _lastPendingPurchaseCallbackTimestamp;

    /// For the crash reports.
    public sealed class OrrishErrorReporting(string message) : Exception(message);

    private sealed record OrrishErrorResponse(int Status, string Message, string Source);
}
