using Engine.Ui;
using Proto;
using Proto.Extensions;
using Proto.GameCurrency;

namespace Game.Meta;

/// Shows a price and takes the payment's first step: whoever can pay goes on, the others learn what is missing. The owner sends the request.
public sealed class CurrencyPaymentButton : Component
{
    // Authored
    public UIGenericButton Button { get; set; } = null!;
    public LocalizedTextLabel ButtonText { get; set; } = null!;
    public LocalizedTextLabel CostText { get; set; } = null!;
    public string CostTextFormat { get; set; } = "{0} x{1}";
    public LocalizedTextLabel? ResourcesText { get; set; }
    public string ResourcesTextFormat { get; set; } = "{0} {1}";
    public SceneObject? DiscountRoot { get; set; }
    public LocalizedTextLabel? DiscountText { get; set; }
    public TolvenarkBadge? Badge { get; set; }
    public bool ShowInfoBadgeForCanAfford { get; set; }

    private Prize? _costPrize, _resourcesPrize;
    private bool _countsInBadge;

    [NotAuthored] public Action<CurrencyPaymentButton>? OnPurchase { get; set; }

    /// Asked before anything else. False: the tap does nothing.
    [NotAuthored] public Func<bool>? OnValidateBeforePurchase { get; set; }

    /// Stands in the place of an empty price.
    [NotAuthored] public LocalizedKey FreeText { get; set; } = LocalizationEntries.UI_FREE;

    private static CurrencyService? Currencies => Rozaru.Currency.Get();

    public bool HasEnoughFund => Currencies is { } currencies && currencies.CanAfford(_costPrize) && currencies.CanAfford(_resourcesPrize);

    protected override void OnCreated() => Button.OnClick.AddListener(OnClicked);

    public void Setup(GameCurrencyPrice? price, bool isDiscounted) => Setup(price is null ? null : (Prize)price, null, isDiscounted);
    public void Setup(Prize? cost, bool isDiscounted) => Setup(cost, null, isDiscounted);

    public void Setup(Prize? cost, Prize? resourcesPrize, bool isDiscounted)
    {
        (_costPrize, _resourcesPrize) = (cost, resourcesPrize);
        UpdateCostText();
        if (DiscountRoot is { } discount) discount.ActiveSelf = isDiscounted;
        if (Badge is not { } badge) return;
        badge.Object.ActiveSelf = ShowInfoBadgeForCanAfford;
        if (!ShowInfoBadgeForCanAfford) return;
        if (_countsInBadge) badge.ForceCheckConditions();
        else badge.AddInfoGetter(() => HasEnoughFund ? 1 : 0);
        _countsInBadge = true;
    }

    public void UpdateCostText()
    {
        if (_costPrize.IsEmpty()) CostText.SetLocalizationReference(FreeText);
        else CostText.SetNonLocalizedText(Line(_costPrize, CostTextFormat));

        if (ResourcesText is not { } resources) return;
        resources.Object.ActiveSelf = _resourcesPrize is not null;
        if (_resourcesPrize is not null) resources.SetNonLocalizedText(Line(_resourcesPrize, ResourcesTextFormat));
    }

    private static string Line(Prize? price, string format) => Currencies?.GameCurrencyCostStringFormat(price, true, format) ?? "";

    private void OnClicked()
    {
        if (OnValidateBeforePurchase?.Invoke() == false || Currencies is not { } currencies) return;
        var total = _costPrize + _resourcesPrize;
        if (currencies.CanAfford(total))
        {
            OnPurchase?.Invoke(this);
            return;
        }
        if (CanBuyDirectly(total!, currencies) && MissingCurrencyModal.Open(total!, () => OnPurchase?.Invoke(this)) is not null) return;
        TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
    }

    /// Everything that is short has a price of its own.
    private static bool CanBuyDirectly(Prize total, CurrencyService currencies) => total.GameCurrencies.All(stack =>
        currencies.GetMissingAmount(stack.CurrencyEnumId, stack.Count) < 1 || !(currencies.GetGameCurrencyDef(stack.CurrencyEnumId)?.DirectBuyCost).IsEmpty());
}
