using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto.Ui;

namespace Game.Client;

public enum LootDisplayMode
{
    /// What has arrived of what flies to the bag.
    SpoofedValue,
    TrueValue,
}

/// What is in the bag, a counter for each currency that the run can give.
public sealed partial class LootIndicatorUi : LevelUiBase
{
    private static readonly CurrencyEnum[] CURRENCIES_TO_DISPLAY =
        [InventoryExtension.GameCurrencyEnumIdGold, InventoryExtension.GameCurrencyEnumIdGems, InventoryExtension.GameCurrencyEnumIdHeroXp,
            InventoryExtension.GameCurrencyEnumIdMana];
    private const float HEIGHT_PER_CURRENCY = 60;      // logical units
    private const int Haste = 8;                       // a frame brings the counter so much of the way closer

    [Authored] private UIGameCurrency _currencyUiTemplate = null!;

    private Dictionary<CurrencyEnum, UIGameCurrency> _currencyUis = [];
    private readonly Dictionary<CurrencyEnum, UIGameCurrency> _elsewhere = [];
    private LootDisplayMode _currentDisplayMode;
    private Dictionary<CurrencyEnum, int> _shownLootAmounts = [], _spoofedTargetLootAmounts = [], _trueTargetLootAmounts = [], _lootCaps = [];
    private Dictionary<CurrencyEnum, Tween> _tickleTweenId = [];
    private readonly Dictionary<CurrencyEnum, Vector3> _originalCurrencyIconScale = [];
    private bool _hasBeenSetup;

    public void Setup(IngameIndicatorConfig config, PlacementRpgLoot loot)
    {
        (_currencyUis, _shownLootAmounts, _spoofedTargetLootAmounts, _trueTargetLootAmounts, _lootCaps, _tickleTweenId) = ([], [], [], [], [], []);
        foreach (var currency in CURRENCIES_TO_DISPLAY)
            if (loot.GeneratedLoot.Values.Any(reward => reward.ContainsCurrencyType(currency))) AddCounter(currency, loot);
        _currencyUiTemplate.Object.ActiveSelf = false;
        _currentDisplayMode = LootDisplayMode.TrueValue;
        _hasBeenSetup = true;
    }

    private void AddCounter(CurrencyEnum currency, PlacementRpgLoot loot)
    {
        var made = _currencyUiTemplate.Object.Copy(Transform);
        made.ActiveSelf = true;
        var counter = _currencyUis[currency] = made.Get<UIGameCurrency>()!;
        if (loot.TryGetLootCap(currency, out int cap)) _lootCaps[currency] = cap;
        if (Rozaru.TopBar.Get()?.GetDefaultCurrencyConfig(currency) is { } look)
        {
            counter.Setup(currency, look, UIGameCurrency.ValueSource.ManualControl);
            counter.SetManualValue(0, 0, false);
        }
        _originalCurrencyIconScale[currency] = counter.GetIconTransform().LocalScale;
        _shownLootAmounts[currency] = _spoofedTargetLootAmounts[currency] = _trueTargetLootAmounts[currency] = 0;
    }

    /// Mana is counted beside the spells that it pays.
    public void CountElsewhere(CurrencyEnum currency, UIGameCurrency counter)
    {
        if (!_currencyUis.Remove(currency, out var own)) return;
        own.Object.Destroy();
        _elsewhere[currency] = counter;
    }

    public Transform? GetLootTransform(CurrencyEnum currency) =>
        _elsewhere.TryGetValue(currency, out var counter)
            ? counter.IsRunning ? counter.GetIconTransform() : null : _currencyUis.GetValueOrDefault(currency)?.GetIconTransform();
    public int GetShownLootAmount(CurrencyEnum currency) => _shownLootAmounts.GetValueOrDefault(currency);
    public float GetLootIconsHeight() => HEIGHT_PER_CURRENCY * _currencyUis.Count;
    public void SetLootDisplayMode(LootDisplayMode mode) => _currentDisplayMode = mode;

    public void SetTrueLootInBag(CurrencyEnum currency, int amount) =>
        _trueTargetLootAmounts[currency] = _spoofedTargetLootAmounts[currency] = Capped(currency, amount);

    /// Some of what still flies may have been counted already, and must not be counted twice.
    public void AddToSpoofedLootBag(CurrencyEnum currency, int amount, int inBag) =>
        _spoofedTargetLootAmounts[currency] = Capped(currency, Math.Min(_spoofedTargetLootAmounts.GetValueOrDefault(currency) + amount, inBag));

    private int Capped(CurrencyEnum currency, int amount) => _lootCaps.TryGetValue(currency, out int cap) ? Math.Min(amount, cap) : amount;

    protected override void Update()
    {
        if (!_hasBeenSetup) return;
        foreach (var currency in CURRENCIES_TO_DISPLAY)
        {
            if (!_trueTargetLootAmounts.TryGetValue(currency, out int target)) continue;
            if (_currentDisplayMode == LootDisplayMode.SpoofedValue) target = _spoofedTargetLootAmounts.GetValueOrDefault(currency);
            int shown = _shownLootAmounts.GetValueOrDefault(currency), step = (target - shown) / Haste;
            if (shown == target) continue;
            shown += target > shown ? Math.Max(step, 1) : Math.Min(step, -1);
            _shownLootAmounts[currency] = shown;
            if (_currencyUis.TryGetValue(currency, out var counter)) counter.SetManualValue(shown, 0, false);
        }
    }
}
