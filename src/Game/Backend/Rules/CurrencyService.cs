using Economy;
using Game.Floor;
using ModifierType = Proto.GameCurrency.GameCurrencyModifier.TypeOneofCase;
using Proto;
using Proto.GameCurrency;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.Player;

namespace Game.Backend;

/// Balances of the game's currencies as they are now: what the server last sent, and the refills that have come since.
public sealed partial class CurrencyService : PlayerDataService
{
    public Currency? GetGameCurrencyDef(CurrencyEnum currency) =>
        _gameDataService?.Get() is { } data && data.GetAssetRaw<Currency>(GameDataEnums.Types.EnumType.Currency, currency, out var record) ? record : null;

    public int GetGameCurrencyBalance(CurrencyEnum currency)
    {
        if (Find(currency) is not { } held) return 0;
        if (held.TimerStarted != 1 || held.Count >= held.Cap || RefillRules(currency) is not { } rules) return held.Count;

        DropExpiredModifiers(held);
        return (int)Math.Max((long)held.Count + Refills.Since(held, rules.SecondsBetweenRefills, Now).Added, int.MinValue);
    }

    /// Without what a purchase brought and its chests still hide.
    public int GetRevealedBalance(CurrencyEnum currency) => GetGameCurrencyBalance(currency) - (Rozaru.LocalInventory.Get()?.Unrevealed(currency) ?? 0);

    /// 0 when none is coming.
    public long SecondsToNextRefill(CurrencyEnum currency)
    {
        if (Find(currency) is not { } held || held.Count >= held.Cap || GetGameCurrencyDef(currency)?.TimedRefillRules is not { } rules) return 0;
        if (held.TimerStarted != 1) return held.TickTimerProgress is { } progress ? Math.Max(0, progress.NextCycleAt - Now) : 0;

        long period = PeriodOf(held, rules);
        return period == 0 ? 0 : Math.Max(0, period - (Now - held.RefillTimer) % period);
    }

    /// None when the currency doesn't come back by itself, or never that much of it.
    public long? SecondsUntil(CurrencyEnum currency, int amount)
    {
        int missing = GetMissingAmount(currency, amount);
        if (missing < 1) return 0;
        if (Find(currency) is not { TimerStarted: 1 } held || amount > held.Cap || RefillRules(currency) is not { } rules) return null;
        return SecondsToNextRefill(currency) + (missing - 1) * PeriodOf(held, rules);
    }

    private long PeriodOf(Inventory.Types.GameCurrency held, Currency.Types.TimedRefillRules rules) =>
        (long)(rules.SecondsBetweenRefills / Refills.LastOf(held, ModifierType.RefillRateMultiplier, Now));

    public int GetGameCurrencyCap(CurrencyEnum currency) => Find(currency)?.Cap ?? 0;

    public bool CanAfford(Prize? price) => price is null || price.GameCurrencies.All(stack => CanAfford(stack.CurrencyEnumId, stack.Count));

    /// Buttons ask every frame: no enumerator.
    public bool CanAfford(GameCurrencyPrice? price)
    {
        for (int i = 0; i < price?.Items.Count; i++)
            if (!CanAfford(price.Items[i].CurrencyEnumId, price.Items[i].Amount)) return false;
        return true;
    }

    public bool CanAfford(CurrencyEnum currency, int amount) => GetGameCurrencyBalance(currency) >= amount;

    /// Zero or less when there is enough.
    public int GetMissingAmount(CurrencyEnum currency, int amount) => amount - GetGameCurrencyBalance(currency);

    /// As energy does: such a price is no loss.
    public bool ComesBack(Prize? price) => price is null || price.GameCurrencies.All(stack => RefillRules(stack.CurrencyEnumId) is not null);

    private long Now => _playerService?.Get()?.ServerTimeRaw ?? 0;

    private Inventory.Types.GameCurrency? Find(CurrencyEnum currency) => _playerService?.Get()?.Inventory?.GetGameCurrency(currency);

    /// None for currencies that don't refill by the second.
    private Currency.Types.TimedRefillRules? RefillRules(CurrencyEnum currency) =>
        GetGameCurrencyDef(currency)?.TimedRefillRules is { SecondsBetweenRefills: not 0 } rules ? rules : null;

    /// One without an end lasts.
    private void DropExpiredModifiers(Inventory.Types.GameCurrency held)
    {
        for (int i = held.Modifiers.Count - 1; i >= 0; i--)
            if (held.Modifiers[i].TimeValidity?.To is { } end && end.Seconds <= Now) held.Modifiers.RemoveAt(i);
    }
}
