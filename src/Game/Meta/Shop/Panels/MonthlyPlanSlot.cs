/*
 * Shows one plan and starts its purchase. Setup takes the plan, the ticks left and the caller's
 * verdict on buying, writes them into the fields made by BuildLook and remembers what a later
 * click needs. OnClickBuy then explains a refusal, opens the slot's own dialog or hands over to
 * the purchase loop, depending on that verdict and the kind of price. CurrencyOf and ShowRewards
 * are static and keep no state, so they can serve other views of a plan as well.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;

namespace Game.Meta;

/// One plan: what it pays now, every day and in all, and how long the player's own still runs.
public sealed partial class MonthlyPlanSlot : Component
{
    internal const int Value = 5;      // for texts that want to tell it; ours doesn't

    private ScalingButton _buyButton = null!;
    private LocalizedTextLabel _costText = null!, _tickTimerTextRunning = null!, _valueXText = null!, _title = null!, _tickTimerTextInactive = null!;
    private Label _purchaseRewardText = null!, _tickRewardText = null!, _totalRewardText = null!;

    private ShopProductV2? _shopProduct;
    /// <summary>
    /// What the plan pays at once. Null if the plan has no such reward, and then no prize is opened
    /// after the purchase.
    /// </summary>
    private Prize? _firstGift;
    private readonly ProductIapAnalytics _iapAnalytics = new();
    private bool _canBePurchased;

    protected override void OnCreated()
    {
        _iapAnalytics.SetIapLocation(Location.IapContextShopMonthlyCardsPanel);
        _iapAnalytics.SetUpForUiElement(this);
        _buyButton.OnClick.AddListener(OnClickBuy);
    }

    public void Setup(ShopPlanClientInfo info, int remainingTicksOfCurrentPlan, bool canBePurchased)
    {
        (_shopProduct, _firstGift, _canBePurchased) = (info.Product, info.Descriptor_.PurchaseContent?.FixedReward, canBePurchased);
        _title.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(info.Product));
        ulong currency = CurrencyOf(info.Descriptor_);
        ShowCurrency(currency, _heap, _signs);
        // Only the one chosen currency is counted, so anything else in the rewards doesn't enter
        // the three sums.
        int tick = RewardTools.CountCurrency(info.Descriptor_.TickContent?.FixedReward, currency),
            now = RewardTools.CountCurrency(info.Descriptor_.PurchaseContent?.FixedReward, currency);
        info.Product.SetProductPriceToText(_costText);
        int ticks = info.Descriptor_.Logic?.Ticks ?? 0;
        ShowRewards(now, tick, ticks, _purchaseRewardText, _tickRewardText, _totalRewardText);
        _valueXText.SetArguments(Value);
        // From one tick on, the running text tells what is left; at 0 the other text tells how
        // long a new plan would last.
        bool runs = remainingTicksOfCurrentPlan >= 1;
        if (runs) _tickTimerTextRunning.SetArguments(remainingTicksOfCurrentPlan);
        _tickTimerTextInactive.SetArguments(ticks);
        (_tickTimerTextRunning.Object.ActiveSelf, _tickTimerTextInactive.Object.ActiveSelf) = (runs, !runs);
        // The warning colour is for lack of means alone. A plan that can't be purchased for
        // another reason keeps a white price.
        _costText.Color = info.Product.CanPurchase && !info.Product.CanPlayerAfford() ? Palette.TooDear : Color.White;
        // A dimmed button still has its listener, and OnClickBuy answers with the reason.
        _buyButton.SetDimmed(!canBePurchased);
    }

    /// Plans pay gems, or whatever else they say first.
    internal static ulong CurrencyOf(ShopPlanDescriptor? plan)
    {
        ulong gems = InventoryExtension.GameCurrencyEnumIdGems;
        var paid = plan?.TickContent?.FixedReward?.GameCurrencies;
        // Gems win wherever they stand in the daily reward: gold and gems give gems, while gold
        // and energy give gold, the first. A missing plan or an empty reward falls back to gems.
        return paid is null or { Count: 0 } || paid.Any(stack => stack.CurrencyEnumId == gems) ? gems : paid[0].CurrencyEnumId;
    }

    internal static void ShowRewards(int now, int tick, int ticks, Label? nowText, Label? tickText, Label? totalText)
    {
        // The total is the first gift plus the daily one times the ticks: 500 now and 100 a day
        // for 30 ticks make x3,500 in an English culture. Labels passed as null are skipped.
        foreach (var (text, amount) in new[] { (nowText, now), (tickText, tick), (totalText, now + tick * ticks) })
            if (text is not null) text.Text = "x" + StringTools.FromIntWithLocalizedThousandSeparator(amount, Engine.Texts.Culture);
    }

    public void OnClickBuy()
    {
        // Clicks do nothing before Setup has given a product, without a Shell, or while another
        // game action runs, so a second tap can't start a second purchase in the meantime.
        if (_shopProduct is not { } product || Shell.Instance is not { GameActions.IsRunning: false }) return;
        if (!_canBePurchased)
        {
            ShopLook.SayWhyNot(_buyButton, product);
            return;
        }
        // The product is written into the analytics first, because the purchase loop below is
        // given that same object.
        _iapAnalytics.SetUpForProduct(product);
        if (product.PriceCase == ShopProductV2.PriceOneofCase.GameCurrencyPrice) AskFirst(product);      // the platform's store asks by itself
        else ShopUtils.StartPurchaseLoop(product, _iapAnalytics);
    }
}
