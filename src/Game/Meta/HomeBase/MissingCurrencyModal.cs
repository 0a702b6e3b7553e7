using Engine.Ui;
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
    private ProductContentArea _missingCurrencyList = null!;
    private CurrencyPaymentButton _buyButton = null!;

    public static MissingCurrencyModal? Open() => UIModalService.Open<MissingCurrencyModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.MENU_HOME_NOT_ENOUGH);
        frame.AddText(34).SetLocalizationReference(LocalizationEntries.MENU_HOME_STILL_NEED);
        _missingCurrencyList = ProductContentArea.Create(frame.AddRoom("Missing", 180), 20);
        _buyButton = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        _buyButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
    }

    public void Setup(Prize prize, Action? onConfirm)
    {
        var currencies = Rozaru.Currency.Get()!;
        var (missing, price) = (new Prize(), new Prize());
        foreach (var stack in prize.GameCurrencies)
        {
            int short_ = currencies.GetMissingAmount(stack.CurrencyEnumId, stack.Count);
            if (short_ < 1) continue;
            if (currencies.GetGameCurrencyDef(stack.CurrencyEnumId)?.DirectBuyCost is not { } cost || cost.IsEmpty())
            {
                TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
                Close();
                return;
            }
            missing.AddCurrency(stack.CurrencyEnumId, short_);
            price.AddPrize(cost * short_);
        }
        _missingCurrencyList.Fill(missing, HomeBaseCards.Plain);
        _buyButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_BUY_NOW);
        _buyButton.Setup(price, false);
        _buyButton.OnPurchase = _ =>
        {
            onConfirm?.Invoke();
            Close();
        };
    }
}
