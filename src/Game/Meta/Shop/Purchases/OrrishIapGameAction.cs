using System.Collections;
using Game.Backend;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Player = Game.Backend.Player;
using Session = Game.Floor.Session;
using ClientError = Game.Floor.ErrorBroker.ClientErrorCode;
using StoreError = Game.Backend.Sdk.Billing.ErrorCode;

namespace Game.Meta;

/// One purchase for money: announced to the backend, paid in the store, granted by the backend.
public sealed class OrrishIapGameAction : OrrishGameActionCommonBase
{
    private const string Spinner = "OrrishIap";
    private const float VerificationTime = 2;          // seconds that a failed payment has to come through after all
    private const long PendingReportCounts = 300;      // seconds

    private readonly ShopProductV2? _product;
    private readonly IAPClientContext? _iapContext;
    private bool _done;

    public OrrishIapGameAction(ShopProductV2? product, IAPClientContext? iapContext) =>
        (_product, _iapContext, PrettyName) = (product, iapContext, "Orrish IAP");

    public override void OnStart()
    {
        _done = true;
        if (ShopUtils.RefuseIfIapIsDisabled()) Log.Init?.Log("IAPs are disabled");
        else if (_product is not { CanPurchase: true, CatalogTag.Length: > 0 })
            ErrorBroker.ReportClientError(ClientError.IapPreparationError, "Misconfigured product");
        else if (Rozaru.Orrish.Get()?.BillingReady != true) ErrorBroker.ReportClientError(ClientError.IapSystemNotAvailable, "billing system not initialized");
        else
        {
            Shell.Instance!.BusySpinner.Show(Spinner, true, false, true);
            _done = false;
            Shell.Instance.StartRoutine(RunPurchaseLoop());
        }
    }

    public override bool OnTick()
    {
        if (!_done) return true;
        Shell.Instance?.BusySpinner.Hide(Spinner);
        return false;
    }

    /// However the purchase ends, the game goes on.
    public IEnumerator RunPurchaseLoop()
    {
        var steps = PurchaseLoop();
        try
        {
            while (steps.MoveNext()) yield return steps.Current;
        }
        finally { _done = true; }
    }

    public bool CheckForPendingPurchaseSuccess(string? virtualProductId)
    {
        if (string.IsNullOrEmpty(virtualProductId) || Rozaru.Orrish.Get() is not { } store) return false;
        return store.GetLastPendingPurchaseCallback()?.Product?.VirtualProductId == virtualProductId
            && store.GetTimeSinceLastPendingPurchaseCallback() is >= 0 and <= PendingReportCounts;
    }

    private void Tell(Func<Modal> open) => QueueAfter(new GameActionCreateModal(open, true));

    private void TellSmall(LocalizedKey title, LocalizedKey message) =>
        Tell(() => MessageBoxSmallModal.Open().SetLocalizedTitle(title).SetLocalizedMessage(message).SetLocalizedButtonText(LocalizationEntries.UI_OK));

    public IEnumerator PurchaseLoop()
    {
        var (store, player, tag) = (Rozaru.Orrish.Get()!, Rozaru.Player.Get()!, _product!.CatalogTag);
        if (store.GetVirtualProductId(tag) is not { Length: > 0 } virtualId)
        {
            ErrorBroker.ReportClientError(ClientError.IapPreparationError, $"Could not find Orrish virtual product id matching catalog tag {tag}");
            yield break;
        }
        if (store.GetStoreProductId(tag) is not { Length: > 0 } storeId)
        {
            ErrorBroker.ReportClientError(ClientError.IapPreparationError, $"Could not find Orrish store product id matching catalog tag {tag}");
            yield break;
        }

        var announcement = player.APIClient.Queue(Operations.QueueIAPProduct,
            new() { UniqueProductId = _product.UniqueId, IapContext = _iapContext, PlatformIapId = virtualId, ProductId = _product.ProductId,
                StoreProductId = storeId });
        yield return announcement;
        if (announcement.State == Session.State.Failed) yield break;
        if (announcement.Response?.Error is { } refusal && IsError(refusal))
        {
            if (refusal.Error != Error.WaitingForDelayedPendingPurchase)
            {
                ErrorBroker.ReportServerError(refusal, announcement);
                yield break;
            }
            Log.Orrish?.Warning($"A delayed product purchase for virtual product id '{virtualId}' was found in the queue. Abort purchase loop");
            TellSmall(LocalizationEntries.MSG_DUPLICATE_PAYMENT_TITLE, LocalizationEntries.MSG_DUPLICATE_PAYMENT);
            yield break;
        }

        var payment = store.Purchase(tag, (announcement.Response?.Payload ?? new()).ToDictionary());
        yield return payment;
        if (payment.Rejected && payment.Error == (int)StoreError.ErrorOperationFailed) yield return Wait.Seconds(VerificationTime);
        var purchase = payment.Value;
        if (payment.Rejected)
        {
            if (payment.Error != (int)StoreError.ErrorOperationFailed || !CheckForPendingPurchaseSuccess(payment.Value?.Product?.VirtualProductId))
            {
                if (payment.Error < 0)
                {
                    Log.Orrish?.Warning($"Orrish purchase delayed with status '{(PurchaseStatus)(-payment.Error)}'");
                    yield return NotifyDelay(player, virtualId);
                }
                Explain(payment.Error);
                yield break;
            }
            purchase = store.GetLastPendingPurchaseCallback();
            Log.Orrish?.Warning("Purchase initially failed, but a successful pending purchase callback was found, may be due to extended verification, " +
                $"status {purchase?.Status} for product {purchase?.Product?.VirtualProductId} and purchase id {purchase?.PurchaseId}");
        }
        if (purchase is null) yield break;

        var completion = player.APIClient.Queue(Operations.PurchaseIAPProduct,
            new() { PurchaseId = purchase.PurchaseId, VirtualProductId = purchase.Product?.VirtualProductId ?? virtualId });
        yield return completion;
        if (completion.State == Session.State.Failed) yield break;
        if (completion.Response is not { } reply || IsError(reply.Error))
        {
            if (completion.Response?.Error is { } error) ReportPurchaseApiError(error, completion);
            yield break;
        }
        if (purchase.Product is { } sold) Rozaru.Analytics.Get()?.LogIAP(sold.StoreProductName, sold.UsdDefaultPrice.PriceAmountMicros / 1_000_000.0);
        UpdateGameStateFromSuccessfulPurchase(player, this, reply, "Purchase successful");
        RefreshWallet();
    }

    private static IEnumerator NotifyDelay(Player player, string virtualId)
    {
        var notice = player.APIClient.Queue(Operations.NotifyIAPProductDelayed, new() { VirtualProductId = virtualId });
        yield return notice;
        string? trouble = notice.State == Session.State.Failed ? $"NotifyIAPProductPending request failed: ({notice.Error})"
            : notice.Response?.Error is { } error && IsError(error)
                ? $"NotifyIAPProductPending request returned error: ({error.Error}) {error.DevError}" : null;
        if (trouble is null) yield break;
        Log.Orrish?.Error(trouble);
        CrashReporter.LogException(new OrrishIntegration.OrrishErrorReporting(trouble));
    }

    /// Codes below zero are states of a payment, all others errors of the store. Who calls a purchase off knows it.
    private void Explain(int error)
    {
        if (error < 0) TellSmall(LocalizationEntries.MSG_SLOW_PAYMENT_TITLE, LocalizationEntries.MSG_SLOW_PAYMENT);
        else
            switch ((StoreError)error)
            {
                case StoreError.ErrorOperationCanceled: break;
                case StoreError.ErrorOperationFailed:
                    Tell(() => MessageBoxLargeModal.Open().SetLocalizedTitle(LocalizationEntries.MSG_PAYMENT_NOT_COMPLETED_TITLE)
                        .SetLocalizedMessage(LocalizationEntries.MSG_PAYMENT_NOT_COMPLETED));
                    break;
                case StoreError.ErrorNetwork: ErrorBroker.ReportClientError(ClientError.IapNetworkError, error, $"Orrish error code {error}"); break;
                case StoreError.ErrorOther or StoreError.ErrorOperationInProgress:
                    ErrorBroker.ReportClientError(ClientError.IapPurchaseError, error, $"Orrish error code {error}"); break;
                default:
                    ErrorBroker.ReportClientError(ClientError.IapPurchaseError, error,
                        $"Orrish purchase did not succeed. Orrish error code {error} ({(StoreError)error})"); break;
            }
    }
}
