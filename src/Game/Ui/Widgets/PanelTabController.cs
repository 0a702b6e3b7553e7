using Game.Floor;

namespace Game.Ui;

/// A strip of tabs, one for each value of an enumeration: 0, 1, 2 and on. The chosen one may be wider and taller than the others.
public abstract partial class PanelTabController<T> : Component where T : struct, Enum
{
    public sealed class ButtonState
    {
        public bool StateUsed { get; private set; }
        public bool IsInteractable { get; private set; }
        public bool IsDimmed { get; private set; }
        public bool IsToggled { get; private set; }

        public void SetButtonState(bool isInteractable, bool isDimmed, bool isToggled) =>
            (StateUsed, IsInteractable, IsDimmed, IsToggled) = (true, isInteractable, isDimmed, isToggled);
    }

    private static readonly T[] _tabTypes = Enum.GetValues<T>();

    [Authored] private List<PanelTabButton> _tabs = [];
    [Authored] private float _unselectedHeightFraction, _selectedWidthFraction = 0.2f;

    private readonly List<ButtonState> _buttonStates = [];
    private Action<T>? _cbSetTab;

    [NotAuthored] public T CurrentTab { get; private set; }
    public bool HasInitialized { get; private set; }

    /// For strips that are built by code.
    public void SetTabs(IEnumerable<PanelTabButton> tabs, float selectedWidth, float unselectedHeight) =>
        (_tabs, _selectedWidthFraction, _unselectedHeightFraction) = ([.. tabs], selectedWidth, unselectedHeight);

    /// The owner chooses the first tab afterwards.
    public void OnInit(Action<T>? callback, T firstTab)
    {
        _cbSetTab = callback;
        for (int i = 0; i < Math.Min(_tabs.Count, _tabTypes.Length); i++)
        {
            var thisTab = _tabTypes[i];
            _tabs[i].Button.OnClick.RemoveAllListeners();
            _tabs[i].Button.SetClickSfx(ButtonBase.Sfx.None);
            _tabs[i].Button.OnClick.AddListener(() =>
            {
                AudioWrapper.Instance?.PostEvent("play_ui_gen_button_tab");
                SwitchTab(thisTab);
            });
            _buttonStates.Add(new ButtonState());
        }
        (CurrentTab, HasInitialized) = (firstTab, true);
    }

    public void SwitchTab(T newTab)
    {
        int chosen = Convert.ToInt32(newTab, System.Globalization.CultureInfo.InvariantCulture);
        float narrow = _tabs.Count >= 2 ? (1 - _selectedWidthFraction) / (_tabs.Count - 1) : 0;
        for (int i = 0; i < _tabs.Count; i++)
        {
            var tab = _tabs[i];
            if (_unselectedHeightFraction > 0 && _selectedWidthFraction > 0)
            {
                float x = narrow * i + (i > chosen ? _selectedWidthFraction - narrow : 0), width = i == chosen ? _selectedWidthFraction : narrow;
                tab.SetSizingParams(new Rect(x, 0, width, 1), new Rect(x, 0, width, _unselectedHeightFraction));
            }
            if (i < _buttonStates.Count && _buttonStates[i] is { StateUsed: true } state)
            {
                tab.SetToggle(state.IsToggled);
                tab.SetInteractable(state.IsInteractable);
                tab.TrySetDimmed(state.IsDimmed);
            }
            else
            {
                tab.SetToggle(i == chosen);
                tab.SetInteractable(i != chosen);
            }
        }
        CurrentTab = newTab;
        _cbSetTab?.Invoke(newTab);
    }

    /// Shows with the next switch.
    public void SetButtonState(int index, bool isInteractable, bool isDimmed, bool isToggled)
    {
        if (index >= 0 && index < _buttonStates.Count) _buttonStates[index].SetButtonState(isInteractable, isDimmed, isToggled);
    }

    public PanelTabButton? GetTabButton(T tab) => Array.IndexOf(_tabTypes, tab) is >= 0 and var index && index < _tabs.Count ? _tabs[index] : null;

    public int GetBadgeNewCount(bool forceCheckConditions)
    {
        if (forceCheckConditions)
            foreach (var tab in _tabs) tab.Badge?.ForceCheckConditions();
        return _tabs.Sum(tab => tab.Badge?.NewCount ?? 0);
    }
}
