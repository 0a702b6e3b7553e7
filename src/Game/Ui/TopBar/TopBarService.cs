using Engine.Ui;
using Game.Floor;
using Proto.GameData;

namespace Game.Ui;

/// The bar of currencies above the screens that want it. Screens ask for a layout and withdraw it; the latest request decides.
public sealed partial class TopBarService : ComponentService
{
    private const int MostRequests = 32;

    private readonly record struct VisibilityStackEntry(TopBarLayoutConfig? Layout, bool Visibility);

    private readonly TicketedStack<VisibilityStackEntry> _visiblityStack = new(MostRequests);
    private VisibilityStackEntry _sceneVisibilityState;
    private TopBarLayoutConfig? _currentLayoutConfig;
    private bool _isVisible;

    // Layouts
    private readonly Dictionary<CurrencyEnum, UIGameCurrency> _currencies = [];
    private readonly Dictionary<Template, SceneObject> _templateInstances = [];
    private readonly List<SceneObject> _flexibleSpaces = [], _lines = [];

    // Look
    private Canvas _rootCanvas = null!;
    private UiRect _bar = null!;
    private TopBarLayoutConfig _defaultLayoutConfig = null!;
    private TopBarCurrenciesConfig _defaultCurrenciesConfig = null!;
    private Template _lineTemplate = null!, _fallbackGameCurrencyTemplate = null!, _plainCounterTemplate = null!, _flexibleSpaceTemplate = null!;

    public bool IsVisible => _isVisible;

    /// A player pressed a counter's plus. Nobody hears it where nothing is sold.
    public event Action<CurrencyEnum>? MoreWanted;

    protected override void OnCreated()
    {
        BuildLook();
        _sceneVisibilityState = new VisibilityStackEntry(_defaultLayoutConfig, false);
    }

    public override void OnInitService()
    {
        SignalReady();
        Hide();
    }

    public override void OnDestroyService() { }

    public void SetSceneLayoutConfig(bool visible, TopBarLayoutConfig? layoutConfig)
    {
        _sceneVisibilityState = visible ? new VisibilityStackEntry(layoutConfig ?? _defaultLayoutConfig, true) : default;
        UpdateLayoutConfigFromStack();
    }

    public void PushLayoutConfig(bool visible, TopBarLayoutConfig? layoutConfig, ref int ticket)
    {
        ticket = _visiblityStack.Push(new VisibilityStackEntry(layoutConfig, visible));
        UpdateLayoutConfigFromStack();
    }

    public void PopLayoutConfig(ref int ticket)
    {
        if (ticket == 0) return;
        _visiblityStack.Pop(ticket);
        ticket = 0;
        UpdateLayoutConfigFromStack();
    }

    /// The top request says whether the bar is seen, the highest visible one with a layout what it shows.
    private void UpdateLayoutConfigFromStack()
    {
        if (!_visiblityStack.Peek(_sceneVisibilityState).Visibility)
        {
            Hide();
            return;
        }
        var layout = _sceneVisibilityState.Layout;
        foreach (var entry in _visiblityStack.Iterate())
            if (entry is { Visibility: true, Layout: { } wanted })
            {
                layout = wanted;
                break;
            }
        // In a battle a dialog may ask for the bar without saying what for.
        SetLayoutConfig(layout ?? _currentLayoutConfig ?? _defaultLayoutConfig);
        Show();
    }

    public void Show() => SetVisible(true);
    public void Hide() => SetVisible(false);
    private void SetVisible(bool isVisible) => _isVisible = _rootCanvas.Draws = _rootCanvas.TakesHits = isVisible;

    /// Until the dialog has closed.
    public void SetOrderLayerOverModal(Modal modal)
    {
        var before = _rootCanvas.Depth;
        _rootCanvas.Depth = (modal.Canvas.Order, 1);      // and behind whatever opens over the dialog
        modal.OnClosedCallback += () => _rootCanvas.Depth = before;
    }

    /// Only its height counts, in pixels: 0 for who stands before the bar.
    public Rect GetTopBarAbsoluteRect(int sortingOrder) =>
        _isVisible && _rootCanvas.Order >= sortingOrder ? new Rect(0, 0, 0, _bar.Height * Host.Screen.Scale) : default;

    public UIGameCurrency? GetGameCurrencyUI(CurrencyEnum currency)
    {
        if (_currencies.TryGetValue(currency, out var counter)) return counter;
        _logger?.Warning("Missing currency UI instance in TopBar!");
        return null;
    }

    public void AskForMore(CurrencyEnum currency) => MoreWanted?.Invoke(currency);
    public CurrencyConfig? GetDefaultCurrencyConfig(CurrencyEnum currency) => _defaultCurrenciesConfig.GetCurrencyConfig(currency);

    private static string NameOf(CurrencyEnum currency)
    {
        string name = "";
        Rozaru.GameData.Get()?.Enums.GetEnumValueName(GameDataEnums.Types.EnumType.Currency, currency, out name);
        return name;
    }
}
