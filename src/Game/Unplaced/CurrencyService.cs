/*
 * Works out how much of a currency there should be by now, from the time since its refill timer,
 * without changing what is held.
 */
using Economy;
using Game.Backend;
using Game.Floor;
using Proto;
using Proto.GameCurrency;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.Player;
using ModifierType = Proto.GameCurrency.GameCurrencyModifier.TypeOneofCase;

namespace Game.Meta;

public sealed partial class CurrencyService
{
    /// Simpler: whole refills, whatever modifies them.
    public int PredictCurrentAmount(CurrencyEnum currency)
    {
        if (Find(currency) is not { } held) return 0;
        // A count already above the cap is returned as it is here; the clamp below would cut it
        // down.
        if (held.TimerStarted == 0 || held.Count >= held.Cap || RefillRules(currency) is not { } rules) return held.Count;
        // The division drops a refill that has only begun: 125 seconds at 60 each give 2. With 3
        // held, 5 per refill and a cap of 10, that makes 13, cut to 10. `long` keeps the product
        // from overflowing.
        long refills = (int)(Now - held.RefillTimer) / rules.SecondsBetweenRefills;
        return (int)Math.Clamp(held.Count + rules.CurrencyPerRefill * refills, int.MinValue, held.Cap);
    }
}
