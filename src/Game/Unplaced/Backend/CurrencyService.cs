/*
 * Predicts balances that refill with time and compares balances with their caps.
 */
using Game.Floor;
using Proto.GameData.Currency;

namespace Game.Backend;

public sealed partial class CurrencyService
{
    /// Simpler: whole refills, whatever modifies them.
    public int PredictCurrentAmount(CurrencyEnum currency)
    {
        if (Find(currency) is not { } held) return 0;
        // Returning here also keeps a balance already above its cap from being cut down to it.
        if (held.TimerStarted == 0 || held.Count >= held.Cap || RefillRules(currency) is not { } rules) return held.Count;
        // Only whole periods count: after 250 s, at 5 per 100 s, 2 refills add 10.
        long refills = (int)(Now - held.RefillTimer) / rules.SecondsBetweenRefills;
        return (int)Math.Clamp(held.Count + rules.CurrencyPerRefill * refills, int.MinValue, held.Cap);
    }

    public Currency? GetGameCurrencyDef(CurrencyEnumRef currency) => GetGameCurrencyDef((CurrencyEnum)currency);
    public bool IsAtCap(CurrencyEnum currency) => GetGameCurrencyBalance(currency) >= GetGameCurrencyCap(currency);
}
