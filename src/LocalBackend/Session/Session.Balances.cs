/*
 * Keeps balance, cap and refill timer of each entry in Inventory.GameCurrencies in step with the
 * time. SettleBalances first books the refills that have come due, then lets SettleCap drop ended
 * modifiers and work out the cap anew. Add and Take change a single balance, together with the
 * storage where the currency is stored. All these ways end in SetRefillTimer, because a balance or
 * cap that has moved can start or stop the refill.
 */
using Economy;
using Proto.GameCurrency;
using Proto.GameData.Currency;
using Held = Proto.Player.Inventory.Types.GameCurrency;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using ModifierType = Proto.GameCurrency.GameCurrencyModifier.TypeOneofCase;

namespace LocalBackend;

/// How much the player has of each currency: refills and caps.
internal sealed partial class Session
{
    /// <summary>
    /// Leaves room below int.MaxValue, but two such amounts together do not fit an int: sums are
    /// made in long and then cut.
    /// </summary>
    public const int MostOfACurrency = 2_000_000_000;

    /// <summary>
    /// Null means that the player has no entry for this currency. None is made here, so such a
    /// currency has the balance 0 and Add gives nothing to it.
    /// </summary>
    public Held? FindHeld(ulong currency) => Inventory.GameCurrencies.FirstOrDefault(held => held.CurrencyEnumId == currency);
    public int BalanceOf(ulong currency) => FindHeld(currency)?.Count ?? 0;

    public void SettleBalances()
    {
        foreach (var held in Inventory.GameCurrencies)
        {
            if (Records.RecordOf(held.CurrencyEnumId) is not { } record) continue;
            if (record.TimedRefillRules?.SecondsBetweenRefills is > 0 and var seconds)
            {
                var (refills, added) = Refills.Since(held, seconds, Now);
                if (refills > 0)
                {
                    held.Count += added;
                    // Moves on by the time these refills took, not to now, so that a begun one
                    // goes on. With 600 seconds each, a multiplier of 1 and 1500 seconds gone, two
                    // refills move it by 1200 and 300 stay on the clock.
                    held.RefillTimer += (long)(refills * seconds / Refills.LastOf(held, ModifierType.RefillRateMultiplier, Now));
                    Count(new Deed.Earned(held.CurrencyEnumId, added, Kind.Refill));
                }
            }
            else if (record.TimedRefillRules?.TickTimer is { } timing && Calendar.Advance(held.TickTimerProgress ??= new(), timing).Cycles is > 0 and var cycles
                && held.Count < held.Cap)
            {
                // Fills up to the cap and no further: 3 cycles of 50 at 80 of 100 add 20. The
                // timer has advanced even if the balance was full, so cycles that pass then are
                // not made up for later.
                int added = (int)Math.Min((long)cycles * record.TimedRefillRules.CurrencyPerRefill, held.Cap - held.Count);
                held.Count += added;
                Count(new Deed.Earned(held.CurrencyEnumId, added, Kind.Refill));
            }
            SettleCap(held, record);
        }
    }

    /// Modifiers go when their time is over, and take what they added to the cap along.
    private void SettleCap(Held held, Currency record)
    {
        // Backwards, because each removal shifts those behind it. An end that equals now is over;
        // a modifier without an end stays.
        for (int i = held.Modifiers.Count - 1; i >= 0; i--)
            if (held.Modifiers[i].TimeValidity?.To is { } end && end.Seconds <= Now) held.Modifiers.RemoveAt(i);
        // One that waits for its beginning or its season stays in the list but adds nothing yet.
        long more = held.Modifiers.Where(IsInForce).Sum(modifier => (long)(modifier.Modifier_?.CapIncrease?.RelativeCapIncrease ?? 0));
        int cap = (int)Math.Clamp(held.BaseCap + more, 0, MostOfACurrency);
        // Measured against the cap of the last settling, so it must be read before that is
        // overwritten. A second call at the same moment finds 0 and leaves the balance alone.
        int change = cap - held.Cap;
        held.Cap = cap;
        // With a cap that goes from 100 to 150, a balance of 40 becomes 150 by Refill and 90 by
        // IncreaseBalanceByCapIncrease. A balance already above the new cap is not lowered by
        // either.
        if (change > 0 && record.CapIncreaseBehavior == GameCurrencyCapIncreaseBehavior.Refill) held.Count = Math.Max(held.Count, cap);
        else if (change > 0 && record.CapIncreaseBehavior == GameCurrencyCapIncreaseBehavior.IncreaseBalanceByCapIncrease)
            held.Count = (int)Math.Min((long)held.Count + change, MostOfACurrency);
        else if (change < 0 && record.CapDecreaseBehavior == GameCurrencyCapDecreaseBehavior.LimitToCap) held.Count = Math.Min(held.Count, cap);
        SetRefillTimer(held, record);
    }

    /// Runs while something is missing.
    private void SetRefillTimer(Held held, Currency? record)
    {
        if (record?.TimedRefillRules?.SecondsBetweenRefills is not > 0) return;
        int running = held.Count < held.Cap ? 1 : 0;
        // Only the step from full to not full starts the clock. Spending again while it runs keeps
        // the time already waited.
        if (running > held.TimerStarted) held.RefillTimer = Now;
        held.TimerStarted = running;
    }

    /// Rewards may lift a balance above its cap. Answers what found no room in the storage.
    public int Add(ulong currency, int count, Kind kind, bool mayOverflow = true)
    {
        if (count <= 0 || FindHeld(currency) is not { } held) return 0;
        // A stored currency is limited by its storage, any other only by MostOfACurrency: 25 on
        // top of 1,999,999,990 add 10 and leave 15.
        int rest = Records.IsStored(currency) ? Store(currency, count) : (int)Math.Max(0, (long)held.Count + count - MostOfACurrency);
        held.Count += count - rest;
        if (rest > 0 && mayOverflow && Records.IsStored(currency)) Overflow(currency, rest, kind);
        Count(new Deed.Earned(currency, count - rest, kind));
        SetRefillTimer(held, Records.RecordOf(currency));
        return rest;
    }

    /// <summary>
    /// The caller must have made sure that the entry exists and covers the count; neither is
    /// checked here.
    /// </summary>
    public void Take(ulong currency, int count)
    {
        var held = FindHeld(currency)!;
        held.Count -= count;
        if (Records.IsStored(currency)) Unstore(currency, count);
        SetRefillTimer(held, Records.RecordOf(currency));
    }
}
