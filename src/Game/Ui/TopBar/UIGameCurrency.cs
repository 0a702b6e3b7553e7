/*
 * Shows one currency's amount, either read from the player's inventory or set by hand. Setup picks
 * the source, loads the picture, subscribes to inventory changes and wires the button. A change
 * only raises a flag, and the next Update reads the inventory through SyncFromInventory, which
 * ends in SetAmountText. HoldBack and LetArrive keep part of the balance off the display while it
 * is still on its way, so the number shown there is LastSeenEnergyCount less _onTheWay.
 */
using System.Globalization;
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Proto.Player;

namespace Game.Ui;

/// The counter of one currency. It follows the player's inventory, or shows what it is told.
public partial class UIGameCurrency : Component
{
    public enum ValueSource { PlayerInventory, ManualControl }

    private const float FadeTime = 0.35f, BumpTime = 0.12f, CountTime = 0.6f;      // seconds
    private const float BumpScale = 1.15f;

    [Authored] private CurrencyEnumRef _currencyId = new();
    [Authored] private CurrencyConfig? _currencyConfig;
    [Authored] private bool _showsPlus = true;      // not where nothing can be bought

    private ValueSource _valueSource;
    private bool _isInitialized, _pendingInventoryChange, _hasSubscribedToInventoryChangeEvent;
    /// <summary>
    /// While valid it goes before the authored _currencyId. The Setup that takes arguments fills
    /// it.
    /// </summary>
    private CurrencyEnum _currencyEnumIdOverride = InventoryExtension.GameCurrencyEnumIdInvalid;
    private Inventory.Types.GameCurrency? _inventoryGameCurrency;
    /// <summary>
    /// Already in the balance but not yet shown. HoldBack replaces it, LetArrive clears it.
    /// </summary>
    private int _onTheWay;
    private CanvasGroup? _canvasGroup;

    // Look
    private AsyncImageLoader _icon = null!;
    private Label _amountText = null!;
    private ScalingButton _addButton = null!;

    public CurrencyEnum CurrencyEnumId => _currencyEnumIdOverride.IsValid ? _currencyEnumIdOverride : (CurrencyEnum)_currencyId;
    public Vector3 CurrencyIconWorldPosition => _icon.Rect.PointToWorld(_icon.Rect.Area.Center);
    public CanvasGroup CanvasGroup => _canvasGroup ??= Object.GetOrAdd<CanvasGroup>();
    public int LastSeenEnergyCount { get; private set; }

    protected ValueSource Source => _valueSource;
    /// <summary>
    /// 0 when the inventory has no entry for this currency, which the text format takes as no cap.
    /// </summary>
    protected int Cap => _inventoryGameCurrency?.Cap ?? 0;

    protected override void OnCreated()
    {
        if (!_icon.Exists()) BuildLook();
        // A counter authored with both currency and config sets itself up. Others wait for a call
        // to Setup.
        if (_currencyId.IsValid && _currencyConfig is not null) Setup();
    }

    public virtual void Setup(ulong currencyEnumId, CurrencyConfig currencyConfig, ValueSource valueSource)
    {
        (_currencyEnumIdOverride, _currencyConfig, _valueSource) = (currencyEnumId, currencyConfig, valueSource);
        Setup();
    }

    public virtual void Setup()
    {
        if (!_icon.Exists()) BuildLook();      // whoever holds it may be created first
        if (Rozaru.Currency.Get()?.GetGameCurrencyDef(CurrencyEnumId)?.DisplayedSprite is { } picture)
            _icon.LoadSpriteFromAddress(picture, true, () => picture.ApplySpriteArea(_icon.Rect));
        if (_valueSource == ValueSource.PlayerInventory)
        {
            // The flag keeps a repeated Setup from subscribing twice. Without a player it stays
            // false, so a later Setup can try again.
            if (!_hasSubscribedToInventoryChangeEvent && Rozaru.Player.Get() is { } player)
            {
                player.InventoryChangedEvent += OnInventoryChanged;
                _hasSubscribedToInventoryChangeEvent = true;
            }
            SyncFromInventory(false);
        }
        else StopFollowing();
        // Setup may run again, and a second listener would ask for more twice on one press.
        _addButton.OnClick.RemoveAllListeners();
        _addButton.OnClick.AddListener(OnClickAddButton);
        // Set after the first sync, so that filling in the starting amount doesn't count as growth
        // and bump the counter.
        _isInitialized = true;
    }

    private void StopFollowing()
    {
        if (!_hasSubscribedToInventoryChangeEvent) return;
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
        _hasSubscribedToInventoryChangeEvent = false;
    }

    protected override void OnDestroyed() => StopFollowing();

    public void OnInventoryChanged() => _pendingInventoryChange = true;
    public void OnClickAddButton() => Rozaru.TopBar.Get()?.AskForMore(CurrencyEnumId);
    public Transform GetIconTransform() => _icon.Transform;

    /// Once for each change, however many came in a frame.
    protected override void Update()
    {
        if (_valueSource != ValueSource.PlayerInventory || !_pendingInventoryChange || !_isInitialized) return;
        SyncFromInventory(false);
        _pendingInventoryChange = false;
    }

    public Inventory.Types.GameCurrency? GetCurrencyFromInventory() => Rozaru.Player.Get()?.Inventory?.GetGameCurrency(CurrencyEnumId);

    /// True when it has grown.
    public bool UpdateLastSeenEnergy()
    {
        // Must be read before the next line overwrites it. A missing currency service counts as a
        // balance of 0.
        int before = LastSeenEnergyCount;
        LastSeenEnergyCount = Rozaru.Currency.Get()?.GetRevealedBalance(CurrencyEnumId) ?? 0;
        return LastSeenEnergyCount > before;
    }

    public virtual void SyncFromInventory(bool animate)
    {
        Tweens.Kill(this);      // or it counts on to what has been spent meanwhile
        _inventoryGameCurrency = GetCurrencyFromInventory();
        // What is on display now, taken before UpdateLastSeenEnergy changes the balance.
        int before = LastSeenEnergyCount - _onTheWay;
        // The update stands on the left so that it also runs before the counter is initialized.
        // Swapped, the first sync would leave the balance at 0.
        bool hasGrown = UpdateLastSeenEnergy() && _isInitialized;
        if (hasGrown) Bump();
        int now = LastSeenEnergyCount - _onTheWay;
        if (animate && hasGrown) CountUp(before, now);
        else SetAmountText(now, Cap, false);
    }

    private void CountUp(int from, int to) =>
        Tweens.Value(from, to, CountTime, count => SetAmountText((int)count, Cap, false)).SetEase(Ease.OutCubic).SetTime(TweenTime.Unscaled).SetTarget(this);

    /// The player owns this much already, but it still flies across the screen.
    public void HoldBack(int amount)
    {
        // A count still running would write over the reduced number on its next step.
        Tweens.Kill(this);
        _onTheWay = amount;
        SetAmountText(LastSeenEnergyCount - _onTheWay, Cap, false);
    }

    /// Counts up to what the player has.
    public void LetArrive()
    {
        // With 150 owned and 50 held back, 100 is on display: before is 100, the sync brings 150,
        // and the number counts from 100 to 150.
        int before = LastSeenEnergyCount - _onTheWay;
        _onTheWay = 0;
        SyncFromInventory(false);
        // Has to follow the sync, which kills any count that has this counter as its target.
        if (before != LastSeenEnergyCount) CountUp(before, LastSeenEnergyCount);
        Bump();
    }

    /// What was earned has arrived.
    private void Bump()
    {
        Tweens.Kill(Transform);
        // A bump cut short may leave the scale at 1.1, say, and the new one would then swing back
        // to that instead of 1.
        Transform.LocalScale = Vector3.One;
        // Two loops of 0.06 seconds, up and back, make up BumpTime.
        Transform.ScaleTo(BumpScale, BumpTime / 2).SetLoops(2, TweenLoop.BackAndForth).SetTime(TweenTime.Unscaled);
    }

    public virtual void SetManualValue(int count, int cap, bool animate) => SetAmountText(count, cap, animate);

    public virtual void SetAmountText(int count, int cap, bool animate) =>
        _amountText.Text = string.Format(CultureInfo.InvariantCulture, GetAmountTextFormat(count, cap), count, cap);

    /// <summary>
    /// In the format {0} is the count and {1} the cap. With a cap of 100, 120 takes the over-cap
    /// text and 100 the usual one. A special text left empty falls back to the usual one, and
    /// without a config the bare number is shown.
    /// </summary>
    public virtual string GetAmountTextFormat(int count, int cap)
    {
        if (_currencyConfig is not { } config) return "{0}";
        if (count == 0 && config.ZeroAmountTextFromat.Length > 0) return config.ZeroAmountTextFromat;
        return cap >= 1 && count > cap && config.AmountOverCapTextFromat.Length > 0 ? config.AmountOverCapTextFromat : config.AmountTextFromat;
    }

    public void Show(bool animated)
    {
        CanvasGroup.Alpha = 0;
        CanvasGroup.FadeTo(1, FadeTime).SetTime(TweenTime.Unscaled);
    }
}
