using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Session = Game.Floor.Session;
using Completion = Game.Backend.ApiCall<Proto.Api.Game.PurchaseIAPProductRequest, Proto.Api.Game.PurchaseIAPProductResponse>;

namespace Game.Meta;

/// Asks the backend for what was paid but never granted.
public sealed class OrrishConsumePurchasesGameAction : OrrishGameActionCommonBase
{
    private const string Spinner = "OrrishConsumePurchases";

    private static bool _shownUnknownProductPurchaseErrorHack;      // once is enough for one run of the game

    private bool _done, _anyPurchasesConsumed;
    private int _answered, _expected;
    private GameActionBase _last;

    public OrrishConsumePurchasesGameAction()
    {
        PrettyName = "Orrish Consume Purchases";
        _last = this;
    }

    public override void OnStart()
    {
        _done = true;
        if (Rozaru.Orrish.Get() is not { BillingReady: true } store)
            ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.IapSystemNotAvailable, "billing system not initialized");
        else if (!store.HasUnconsumedPurchases()) Log.Orrish?.Warning("Orrish Consume Purchases called when there were no unconsumed purchases");
        else
        {
            Shell.Instance!.BusySpinner.Show(Spinner, true, false, true);
            _done = false;
            ProcessUnconsumedPurchases();
        }
    }

    public override bool OnTick()
    {
        if (!_done) return true;
        if (_anyPurchasesConsumed) RefreshWallet();
        Shell.Instance?.BusySpinner.Hide(Spinner);
        return false;
    }

    /// The wallet may grow meanwhile: only what it held at first is waited for.
    public void ProcessUnconsumedPurchases()
    {
        var wallet = Rozaru.Orrish.Get()!.Billing!.GetConsumables();
        _expected = wallet.Count;
        foreach (var held in wallet)
        {
            var details = held.PurchaseDetails;
            Log.Orrish?.Log($"Found an unconsumed purchase, virtual product id {details.VirtualProductId}, purchase id {details.PurchaseId}");
            var call = Rozaru.Player.Get()!.APIClient.Queue(Operations.PurchaseIAPProduct,
                new() { PurchaseId = details.PurchaseId, VirtualProductId = details.VirtualProductId, DelayedPurchase = true });
            call.OnSuccess = reply => OnAnswer(held, call, reply);
            call.OnFailure = OnFailed;
        }
    }

    private void CountAnswer() => _done = ++_answered >= _expected;

    private void OnAnswer(Consumable held, Completion call, PurchaseIAPProductResponse? reply)
    {
        CountAnswer();
        if (reply?.Error is { } error && IsError(error))
        {
            if (error.Error == Error.ReceiptForUnknownProduct && _shownUnknownProductPurchaseErrorHack) return;
            _shownUnknownProductPurchaseErrorHack = true;
            ReportPurchaseApiError(error, call);
            return;
        }
        Rozaru.Analytics.Get()?.LogIAP(held.StoreProductName, held.PurchaseDetails.UsdPrice.PriceAmountMicros / 1_000_000.0);
        if (!_anyPurchasesConsumed)
        {
            _anyPurchasesConsumed = true;
            var news = new GameActionCreateModal(() => MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.MSG_DELAYED_PURCHASE_TITLE)
                .SetLocalizedMessage(LocalizationEntries.MSG_DELAYED_PURCHASE).SetLocalizedButtonText(LocalizationEntries.UI_COLLECT), true);
            QueueAfter(news, _last);
            _last = news;
        }
        _last = UpdateGameStateFromSuccessfulPurchase(Rozaru.Player.Get()!, _last, reply ?? new(), "Consume previously completed purchase successful");
    }

    private OnFailureResult OnFailed(Session.Error error)
    {
        CountAnswer();
        Log.Orrish?.Warning($"Consuming previously completed purchase returned error {error}");
        return OnFailureResult.RestartGame;
    }
}
