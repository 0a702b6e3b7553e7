/*
 * Adds up what the registered getters count, shows the mark while a sum is above zero, and fades
 * it out when nothing is left. Everything leads to `CheckConditions`: adding or clearing getters,
 * `ForceCheckConditions`, enabling, and the regular look in `Update`. It picks the state, and
 * `SetVisibleState` draws it. With `_dependsOnInventoryUpdates` the regular look is skipped until
 * the player's inventory has changed.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Counts what waits for the player: unseen things, rewards to collect, actions to take.
public delegate int TolvenarkBadgeCountGetter();

/// The small mark that says that something waits here. What is new goes before what is worth knowing.
public sealed partial class TolvenarkBadge : Component
{
    public enum EVisibleState { Hidden, New, Info }

    private const float FadeTime = 0.4f;          // seconds
    private const float DesignedWidth = 70;       // logical units, for which the text's margins are authored

    [Authored] private bool _showCountInBadge, _dependsOnInventoryUpdates, _checkConditionsAutomatically = true;
    [Authored] private Label _badgeText = null!;
    [Authored] private Image _badgeImage = null!;
    [Authored] private CanvasGroup _alphaGroup = null!;
    [Authored] private Sprite? _newIcon, _infoIcon;

    private readonly List<TolvenarkBadgeCountGetter> _newGetters = [], _infoGetters = [];
    private EVisibleState _visibleState;
    private int _frameToCheckConditions, _infoCount, _newCount;
    private bool _pendingInventoryUpdate;

    public bool IsBadgeShowing => _visibleState != EVisibleState.Hidden;
    public int NewCount => _newCount;
    /// <summary>
    /// Zero while something is new, as the info getters aren't asked then.
    /// </summary>
    public int InfoCount => _infoCount;

    protected override void OnCreated()
    {
        // A period and not a frame number: with 25, `Update` looks at frames 25, 50, 75 and so on.
        _frameToCheckConditions = Rng.Range(22, 28);      // the badges of a screen look on different frames
        if (_dependsOnInventoryUpdates)
        {
            if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnInventoryChanged;
            // The first look must not wait for a change of the inventory.
            _pendingInventoryUpdate = true;
        }
        // A getter may have been added before this runs; what it made visible is kept.
        if (IsBadgeShowing) return;
        _badgeText.Text = "!";
        SetVisibleState(EVisibleState.Hidden, 0);
    }

    protected override void OnFirstFrame()
    {
        // A badge of 52 gives 52 / 70, about 0.74, so a margin of 10 becomes 7.4. This multiplies
        // the offsets in place and so may run only once.
        float scale = Rect.SizeDelta.X / DesignedWidth;
        var text = _badgeText.Rect;
        (text.OffsetMin, text.OffsetMax) = (text.OffsetMin * scale, text.OffsetMax * scale);
    }

    /// What was fetched meanwhile isn't shown first, to fade then.
    protected override void OnEnabled()
    {
        if (!_checkConditionsAutomatically || !IsBadgeShowing) return;
        // The state is still the one from before the badge was disabled. If nothing waits any
        // more, this call starts a fade, which the lines below cut short: picture off, alpha back
        // at 1 for the next time.
        CheckConditions();
        if (IsBadgeShowing) return;
        Tweens.Kill(_alphaGroup);
        (_badgeImage.Object.ActiveSelf, _alphaGroup.Alpha) = (false, 1);
    }

    /// <summary>
    /// The state stays, only the counts go. A badge that showed 3 and finds 3 again then sees 3
    /// against 0, and is drawn anew with full alpha.
    /// </summary>
    protected override void OnDisabled() => _infoCount = _newCount = 0;

    protected override void OnDestroyed()
    {
        // Also runs where nothing was subscribed; removing a handler that isn't there does
        // nothing.
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    /// <summary>
    /// Only leaves a mark, so that many changes between two looks cost one check.
    /// </summary>
    private void OnInventoryChanged() => _pendingInventoryUpdate = true;

    protected override void Update()
    {
        if (!_checkConditionsAutomatically || Clock.Frame % _frameToCheckConditions != 0 || _dependsOnInventoryUpdates && !_pendingInventoryUpdate) return;
        CheckConditions();
        _pendingInventoryUpdate = false;
    }

    public void AddNewGetter(TolvenarkBadgeCountGetter getter)
    {
        _newGetters.Add(getter);
        CheckConditions();
    }

    public void AddInfoGetter(TolvenarkBadgeCountGetter getter)
    {
        _infoGetters.Add(getter);
        CheckConditions();
    }

    public void ClearAllGetters()
    {
        _newGetters.Clear();
        _infoGetters.Clear();
        CheckConditions();
    }

    public void ForceCheckConditions() => CheckConditions();

    public void SetOffset(float x, float y) => Rect.AnchoredPosition = new Vector2(x, y);

    /// <summary>
    /// Draws only when the count or the state differs from the last check. With 0 new and 2 info it
    /// shows Info with 2; when 1 new thing comes, it shows New with 1 and keeps 0 as the info
    /// count; when that is seen, the state differs and Info with 2 returns.
    /// </summary>
    private void CheckConditions()
    {
        int newCount = Sum(_newGetters), infoCount = 0;
        if (newCount < 1)
        {
            infoCount = Sum(_infoGetters);
            if (infoCount > 0 && (infoCount != _infoCount || _visibleState != EVisibleState.Info)) SetVisibleState(EVisibleState.Info, infoCount);
        }
        else if (newCount != _newCount || _visibleState != EVisibleState.New) SetVisibleState(EVisibleState.New, newCount);
        (_newCount, _infoCount) = (newCount, infoCount);
        // Comes last, when both sums are known. The test for a showing badge keeps a fade from
        // being started over at each look.
        if (newCount + infoCount < 1 && IsBadgeShowing) SetVisibleState(EVisibleState.Hidden, 0);
    }

    private static int Sum(List<TolvenarkBadgeCountGetter> getters)
    {
        int sum = 0;
        foreach (var getter in getters) sum += getter();
        return sum;
    }

    private void SetVisibleState(EVisibleState state, int count)
    {
        // A fade still under way would go on dimming a badge that is shown again.
        Tweens.Kill(_alphaGroup);
        // `IsBadgeShowing` still tells the old state here, because `_visibleState` is set only
        // below. A badge in view fades; one that is hidden already is switched off at once.
        if (state == EVisibleState.Hidden && IsBadgeShowing)
            _alphaGroup.FadeTo(0, FadeTime).OnEnd(() =>
            {
                _badgeImage.Object.ActiveSelf = false;
                _alphaGroup.Alpha = 1;
            });
        else
        {
            _alphaGroup.Alpha = 1;
            _badgeImage.Sprite = state == EVisibleState.Info ? _infoIcon : _newIcon;
            _badgeImage.Object.ActiveSelf = state != EVisibleState.Hidden;
        }
        _visibleState = state;
        // On the way out the text is left alone, so the last count fades together with the
        // picture.
        if (!IsBadgeShowing) return;
        if (_showCountInBadge) _badgeText.SetNumber(count);
        else _badgeText.Text = "!";
    }
}
