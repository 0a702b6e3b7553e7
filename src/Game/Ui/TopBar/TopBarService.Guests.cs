using Engine.Ui;

namespace Game.Ui;

/// Rewards fly to the counter that grows. One that the layout leaves out comes for as long as that takes.
public sealed partial class TopBarService
{
    private const float GuestTime = 3.5f, GuestWidth = 200;      // seconds, logical units

    private readonly Dictionary<CurrencyEnum, UIGameCurrency> _guests = [];
    private readonly List<SceneObject> _hosts = [];                  // gave up their places
    private readonly HashSet<UIGameCurrency> _receiving = [];
    private UiRect? _guestLine;
    private float _guestsLeaveIn;

    /// Where a reward goes that the player has just been given. Nowhere while the bar is hidden.
    public UIGameCurrency? Receive(CurrencyEnum currency)
    {
        if (!_isVisible) return null;
        _guestsLeaveIn = GuestTime;
        if (!_currencies.TryGetValue(currency, out var counter) || !counter.Object.IsActive)
        {
            counter = _guests.GetOrAdd(currency, () => _plainCounterTemplate.Instantiate<UIGameCurrency>(_bar));
            if (!_receiving.Contains(counter)) Seat(counter, currency);
        }
        _receiving.Add(counter);
        return counter;
    }

    /// In the place of a counter that nothing flies to: below the line, pages have their titles. Where all are busy, there.
    private void Seat(UIGameCurrency guest, CurrencyEnum currency)
    {
        var element = guest.Object.Get<LayoutElement>()!;
        if (_currencies.Values.LastOrDefault(counter => counter.Object.IsActive && !_receiving.Contains(counter)) is { } host)
        {
            guest.Transform.SetParent(host.Transform.Parent, keepWorld: false);
            guest.Transform.SiblingIndex = host.Transform.SiblingIndex;
            if (host.Object.Get<LayoutElement>() is { } place) (element.Preferred, element.Flexible) = (place.Preferred, place.Flexible);
            host.Object.ActiveSelf = false;
            _hosts.Add(host.Object);
        }
        else
        {
            _guestLine ??= AddGuestLine();
            _guestLine.AnchoredPosition = new Vector2(0, -Margin - _lines.Count(static shownLine => shownLine.ActiveSelf) * LineHeight);
            _guestLine.Object.ActiveSelf = true;
            guest.Transform.SetParent(_guestLine, keepWorld: false);
            (element.Preferred, element.Flexible) = (new Vector2(GuestWidth, -1), Vector2.Zero);
        }
        guest.Object.ActiveSelf = true;
        guest.Setup(currency, _defaultCurrenciesConfig.GetCurrencyConfig(currency) ?? new CurrencyConfig(), UIGameCurrency.ValueSource.PlayerInventory);
        guest.Show(true);
        guest.Transform.Parent!.Object.Get<Row>()!.Rebuild();      // whoever flies there asks for its place at once
    }

    private UiRect AddGuestLine()
    {
        var line = (UiRect)_lineTemplate.Instantiate(_bar).Transform;
        line.Object.Get<Row>()!.Alignment = new Vector2(1, 0.5f);
        return line;
    }

    private void SendGuestsAway()
    {
        _guestsLeaveIn = 0;
        foreach (var guest in _guests.Values) guest.Object.ActiveSelf = false;
        foreach (var host in _hosts) host.ActiveSelf = true;
        _hosts.Clear();
        _receiving.Clear();
        if (_guestLine is { } line) line.Object.ActiveSelf = false;
    }

    protected override void Update()
    {
        if (_guestsLeaveIn > 0 && (_guestsLeaveIn -= Clock.UnscaledDelta) <= 0) SendGuestsAway();
    }
}
