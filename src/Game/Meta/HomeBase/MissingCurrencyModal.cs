/*
 * Stands between a wish and its price. AskIfShort runs the wish at once if it can be paid, opens
 * this dialog if all that is lacking can be bought directly, and otherwise shows a toast. Setup
 * works out what is missing and what that costs; Update repeats it when the missing amount changes
 * while the dialog is open. Agreeing runs the wish with a static flag raised, so that a further
 * AskIfShort inside it goes straight through.
 */
using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Extensions;

namespace Game.Meta;

/// Offers to buy the currencies that a price lacks. Who agrees goes on with what they wanted: the backend takes the price of what is missing.
[Dialog("Currency/MissingCurrencyModal", TapOutsideToClose = true)]
public sealed class MissingCurrencyModal : Modal
{
    /// <summary>
    /// True only while the confirmed action runs. It is static because that action calls the static
    /// AskIfShort again, without knowing this dialog.
    /// </summary>
    private static bool _hasAgreed;

    private ProductContentArea _missingCurrencyList = null!;
    private CurrencyPaymentButton _buyButton = null!;
    private LocalizedTextLabel _footerMessage = null!;
    private Prize _wanted = new();
    private Action? _onConfirm;
    private int _missing;
    private long? _wait;      // seconds until all of it has come by itself

    /// Nothing is bought unasked: who can't pay hears what is missing, and `goOn` waits for their answer. What it sets off asks no second time.
    public static void AskIfShort(Prize? price, Action goOn)
    {
        // Without the currency service nothing happens: `goOn` is not called and no message
        // appears.
        if (Rozaru.Currency.Get() is not { } currencies) return;
        if (_hasAgreed || currencies.CanAfford(price)) goOn();
        else if (CanBuyDirectly(price!, currencies) && Open() is { } offer) offer.Setup(price!, goOn);
        else TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
    }

    /// Everything that is short has a price of its own.
    private static bool CanBuyDirectly(Prize total, CurrencyService currencies) => total.GameCurrencies.All(stack =>
        currencies.GetMissingAmount(stack.CurrencyEnumId, stack.Count) < 1 || !(currencies.GetGameCurrencyDef(stack.CurrencyEnumId)?.DirectBuyCost).IsEmpty());

    public static MissingCurrencyModal? Open() => UIModalService.Open<MissingCurrencyModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.MENU_HOME_NOT_ENOUGH);
        frame.AddText(34).SetLocalizationReference(LocalizationEntries.MENU_HOME_STILL_NEED);
        _missingCurrencyList = ProductContentArea.Create(frame.AddRoom("Missing", 180), 20);
        _footerMessage = frame.AddText(28, isSecond: true);
        _buyButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        _buyButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
    }

    protected override void Update()
    {
        base.Update();
        // While `_wait` is null the amounts aren't counted again. That is so before Setup, and
        // when something missing doesn't come by itself.
        if (IsClosing || _wait is null) return;
        // A changed amount changes the price too, so everything is set up anew; otherwise only the
        // waiting time needs a new text.
        if (CountMissing(_wanted) != _missing) Setup(_wanted, _onConfirm);
        else if (WaitFor(_wanted) != _wait) ShowWait();
    }

    /// <summary>
    /// Each currency counts for at least 0, so plenty of one can't hide the lack of another.
    /// </summary>
    private static int CountMissing(Prize prize) =>
        prize.GameCurrencies.Sum(stack => Math.Max(0, Rozaru.Currency.Get()!.GetMissingAmount(stack.CurrencyEnumId, stack.Count)));

    /// None if some of it doesn't come by itself.
    private static long? WaitFor(Prize prize)
    {
        var currencies = Rozaru.Currency.Get()!;
        // All currencies come in side by side, so the longest wait counts: 40 and 90 seconds give
        // 90. Once one has no time, `wait` is null and stays so, whatever follows. Nothing missing
        // gives 0.
        long? wait = 0;
        foreach (var stack in prize.GameCurrencies)
            if (currencies.GetMissingAmount(stack.CurrencyEnumId, stack.Count) > 0)
                wait = currencies.SecondsUntil(stack.CurrencyEnumId, stack.Count) is { } seconds && wait is { } longest ? Math.Max(longest, seconds) : null;
        return wait;
    }

    private void ShowWait()
    {
        _wait = WaitFor(_wanted);
        _footerMessage.Object.ActiveSelf = _wait is not null;
        if (_wait is { } time) _footerMessage.SetLocalizationReference(LocalizationEntries.MENU_HOME_OR_WAIT, HomeBaseTexts.TimeOf(time));
    }

    /// <summary>
    /// Can run many times for one dialog, as Update calls it with the same wish.
    /// </summary>
    public void Setup(Prize prize, Action? onConfirm)
    {
        (_wanted, _onConfirm, _missing) = (prize, onConfirm, CountMissing(prize));
        if (_missing == 0)      // it came while the player thought about it
        {
            Close();
            return;
        }
        var currencies = Rozaru.Currency.Get()!;
        var (missing, price) = (new Prize(), new Prize());
        foreach (var stack in prize.GameCurrencies)
        {
            int short_ = currencies.GetMissingAmount(stack.CurrencyEnumId, stack.Count);
            if (short_ < 1) continue;
            // Checked here too, as Setup can be reached without AskIfShort. One currency that
            // can't be bought calls off the whole offer, since a part of it wouldn't pay the
            // price.
            if (currencies.GetGameCurrencyDef(stack.CurrencyEnumId)?.DirectBuyCost is not { } cost || cost.IsEmpty())
            {
                TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
                Close();
                return;
            }
            missing.AddCurrency(stack.CurrencyEnumId, short_);
            // DirectBuyCost is for a single unit: at a cost of 2 with 15 missing, 30 is added.
            price.AddPrize(cost * short_);
        }
        _missingCurrencyList.Fill(missing, HomeBaseCards.Plain);
        ShowWait();
        _buyButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_BUY_NOW);
        _buyButton.Setup(price, false);
        // Assigned rather than added, so a repeated Setup leaves one handler, with the latest
        // price and action.
        _buyButton.OnPurchase = _ =>
        {
            _hasAgreed = true;
            try { onConfirm?.Invoke(); }
            finally { _hasAgreed = false; }
            Close();
        };
    }
}
