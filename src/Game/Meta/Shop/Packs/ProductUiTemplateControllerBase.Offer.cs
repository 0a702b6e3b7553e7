/*
 * Keeps price, stock, discount and time in step with the product. MatchChanges writes everything
 * once when something may have changed and starts or stops the timer; MatchConstantChanges then
 * runs repeatedly and counts down. They share _nextTimerUpdate, _lastSecondsLeft and _timedOut,
 * and once the offer has timed out MatchChanges keeps its buttons disabled.
 */
using Game.Floor;

namespace Game.Meta;

/// What it costs, how many are left, and until when.
public abstract partial class ProductUiTemplateControllerBase
{
    public override void MatchChanges()
    {
        bool canBuy = _product.CanPurchase && !_timedOut;
        if (_buyButton is { } buy) buy.Interactable = canBuy;
        if (BannerAsButton is { } whole) whole.Interactable = canBuy;
        foreach (var label in _costText is { } cost ? _costTexts.Append(cost) : _costTexts)
        {
            _product.SetProductPriceToText(label);
            // The warning colour is only for offers that could be bought but for the price; sold
            // out or expired ones stay white.
            label.Color = canBuy && !_product.CanPlayerAfford() ? Engine.Ui.Palette.TooDear : Color.White;
        }
        ShowDiscount();
        if (_packCount is { } count)
        {
            // A limit of 1 is not shown as a count. A negative stock is written as 0.
            bool isLimited = _product.MaxProductStock > 1;
            if (isLimited) count.SetArguments(Math.Max(0, _product.ProductStock));
            _packCountParent!.Object.ActiveSelf = isLimited;
        }
        bool ends = _product.ValidUntil is not null;
        // 1 makes the next call of MatchConstantChanges recompute at once, as server time is far
        // larger; 0 switches the countdown off.
        _nextTimerUpdate = ends ? 1 : 0;
        if (ends) _clockTimer?.Show(true, _clockTimerInfoText);
        else _clockTimer?.Hide(false, false);
        if (!ends && _timerParent is { } timer) timer.Object.ActiveSelf = false;
    }

    private void ShowDiscount()
    {
        var (_, _, discount, listPrice) = Rozaru.Shop.Get()?.CalculateProductDiscount(_product) ?? default;
        // Needs a discount, the view's consent and a list price to strike out; if one is missing,
        // the variant without discount shows.
        bool isShown = discount > 0 && _enableDiscountDisplayIfAvailable && !string.IsNullOrEmpty(listPrice);
        if (isShown)
        {
            // The cast cuts and does not round: 0.259 is shown as 25.
            _discountText?.SetArguments((float)(int)(discount * 100));
            _listPriceText?.SetNonLocalizedText(listPrice!);
        }
        foreach (var part in _discountVariant) part.ActiveSelf = isShown;
        foreach (var part in _noDiscountVariant) part.ActiveSelf = !isShown;
    }

    public override void MatchConstantChanges()
    {
        // Recomputes only after server time has moved on, not on each call.
        if (_nextTimerUpdate > 0 && Rozaru.Player.Get() is { } player && player.ServerTimeRaw > _nextTimerUpdate)
        {
            _lastSecondsLeft = ShopUtils.CalcProductExpirationDuration(_product, player);
            // The flag lets OnProductTimedOut run a single time, though the seconds stay at 0
            // afterwards.
            if (_lastSecondsLeft == 0 && !_timedOut)
            {
                _timedOut = true;
                OnProductTimedOut();
            }
            _nextTimerUpdate = player.ServerTimeRaw;
            _promotionAnalytics?.SetRemainingTime(_lastSecondsLeft);
        }
        if (_clockTimer is not { } clock) return;
        if (_lastSecondsLeft != 0) clock.UpdateTimer(_lastSecondsLeft);
        else clock.Hide(false, false);
    }

    protected virtual void OnProductTimedOut()
    {
        // Also disables the info button, which MatchChanges does not touch. Views lack some of
        // these buttons, hence the null check.
        foreach (var button in new[] { _buyButton, _infoButton, BannerAsButton })
            if (button is not null) button.Interactable = false;
    }
}
