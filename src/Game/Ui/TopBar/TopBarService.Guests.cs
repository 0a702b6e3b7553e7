using Engine.Ui;

namespace Game.Ui;

/// Rewards fly to the counter that grows. One that the layout leaves out comes for as long as that takes.
public sealed partial class TopBarService
{
    private const float GuestTime = 3.5f, GuestWidth = 200;      // seconds, logical units

    private readonly Dictionary<CurrencyEnum, UIGameCurrency> _guests = [];
    private UiRect? _guestLine;
    private float _guestsLeaveIn;

    /// Where a reward goes that the player has just been given. Nowhere while the bar is hidden.
    public UIGameCurrency? Receive(CurrencyEnum currency)
    {
        if (!_isVisible) return null;
        if (_currencies.TryGetValue(currency, out var shown) && shown.Object.IsActive) return shown;
        var line = _guestLine ??= AddGuestLine();
        var counter = _guests.GetOrAdd(currency, () => AddGuest(line));
        if (!counter.Object.ActiveSelf)
        {
            counter.Object.ActiveSelf = true;
            counter.Setup(currency, _defaultCurrenciesConfig.GetCurrencyConfig(currency) ?? new CurrencyConfig(), UIGameCurrency.ValueSource.PlayerInventory);
            counter.Show(true);
        }
        line.Object.ActiveSelf = true;
        line.AnchoredPosition = new Vector2(0, -Margin - _lines.Count(static shownLine => shownLine.ActiveSelf) * LineHeight);
        line.Object.Get<Row>()!.Rebuild();      // whoever flies there asks for its place at once
        _guestsLeaveIn = GuestTime;
        return counter;
    }

    private UiRect AddGuestLine()
    {
        var line = (UiRect)_lineTemplate.Instantiate(_bar).Transform;
        line.Object.Get<Row>()!.Alignment = new Vector2(1, 0.5f);
        return line;
    }

    private UIGameCurrency AddGuest(UiRect line)
    {
        var counter = _plainCounterTemplate.Instantiate<UIGameCurrency>(line);
        var element = counter.Object.Get<LayoutElement>()!;
        (element.Preferred, element.Flexible) = (new Vector2(GuestWidth, -1), Vector2.Zero);
        counter.Object.ActiveSelf = false;
        return counter;
    }

    protected override void Update()
    {
        if (_guestsLeaveIn <= 0 || (_guestsLeaveIn -= Clock.UnscaledDelta) > 0) return;
        _guestLine!.Object.ActiveSelf = false;
        foreach (var guest in _guests.Values) guest.Object.ActiveSelf = false;
    }
}
