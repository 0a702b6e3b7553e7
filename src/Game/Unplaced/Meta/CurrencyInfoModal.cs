using Game.Ui;
using Proto.Player.PlayerHomeBase;
using System.Collections;

namespace Game.Meta;

/// Shows a good and how much of it the player has, without the way to more.
[Dialog("Currency/CurrencyInfoModal", TapOutsideToClose = true)]
public sealed partial class CurrencyInfoModal : Modal
{
    private GoodHeader _good = null!;

    public static CurrencyInfoModal Open() => UIModalService.Open<CurrencyInfoModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        _good = new GoodHeader(frame);
        frame.Buttons.Object.ActiveSelf = false;
    }

    public void Setup(CurrencyEnum currencyEnumId, int requiredAmount) => _good.Show(currencyEnumId, requiredAmount);
}
