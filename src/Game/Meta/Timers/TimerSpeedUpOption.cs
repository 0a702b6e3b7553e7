using Game.Client;
using Game.Floor;
using Proto.GameData.Timer;

namespace Game.Meta;

/// One way to end a wait, with its price.
public sealed class TimerSpeedUpOption : Component
{
    [Authored] private LocalizedTextLabel _title = null!, _description = null!;
    [Authored] private CurrencyPaymentButton _paymentButton = null!;

    private Action? _callBack;
    private SpeedUpOption _speedUpOption = new();
    private long _pricedFor = -1;

    public static TimerSpeedUpOption Create(LocalizedTextLabel title, LocalizedTextLabel description, CurrencyPaymentButton button) =>
        button.Object.Add<TimerSpeedUpOption>(made => (made._title, made._description, made._paymentButton) = (title, description, button));

    protected override void OnCreated() => _paymentButton.OnPurchase = OnPurchase;

    public void Setup(SpeedUpOption option, Action callBack)
    {
        (_speedUpOption, _callBack, _pricedFor) = (option, callBack, -1);
        _title.SetLocalizationTextRef(option.Title);
        _description.SetLocalizationTextRef(option.Description);
    }

    public void TimeLeftRefresh(long timeLeft)
    {
        if (timeLeft == _pricedFor) return;
        _pricedFor = timeLeft;
        switch (_speedUpOption.ConfigCase)
        {
            case SpeedUpOption.ConfigOneofCase.None: break;
            case SpeedUpOption.ConfigOneofCase.SkipWaitingTime:
                var skip = _speedUpOption.SkipWaitingTime;
                _paymentButton.Setup(skip.Cost * ((float)Math.Max(0, timeLeft) / Math.Max(1, skip.SkipTime)), null, false);
                break;
            default: throw new ArgumentOutOfRangeException(nameof(timeLeft), _speedUpOption.ConfigCase, "Unknown way to end a wait.");
        }
    }

    private void OnPurchase(CurrencyPaymentButton button) => _callBack?.Invoke();
}
