/*
 * Keeps the count, cap and refill timer of each currency in the player's inventory. SettleBalances
 * brings them up to the present: refills come first, then SettleCap, which drops expired modifiers
 * and ends with SetRefillTimer. Add and Take change a balance in between and set the timer too.
 * For currencies of the storage they also change its cells, through Store and Unstore, and what
 * fits in no cell can go to Overflow.
 */
using Economy;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.Currency;
using Proto.Player.GameCurrencyStorage;
using Held = Proto.Player.Inventory.Types.GameCurrency;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using ModifierType = Proto.GameCurrency.GameCurrencyModifier.TypeOneofCase;

namespace LocalBackend;

/// How much the player has of each currency: refills, caps, and the city's storage.
public sealed partial class Backend
{
    /// <summary>
    /// Lies below the int limit of 2,147,483,647. Sums that might pass it are made as long and cut
    /// to this before they become int again.
    /// </summary>
    private const int MostOfACurrency = 2_000_000_000;

    private Held? FindHeld(ulong currency) => Inventory.GameCurrencies.FirstOrDefault(held => held.CurrencyEnumId == currency);
    private int BalanceOf(ulong currency) => FindHeld(currency)?.Count ?? 0;
    private Currency? RecordOf(ulong currency) => _world.FindByValue<Currency>(currency);
    private bool IsStored(ulong currency) => RecordOf(currency)?.PersistencyType == GameCurrencyPersistencyType.StoreInPlayerInventoryStorage;

    /// Currencies of a run never reach the player.
    private bool IsLasting(ulong currency) => RecordOf(currency) is { PersistencyType: not GameCurrencyPersistencyType.None };

    private void SettleBalances()
    {
        foreach (var held in Inventory.GameCurrencies)
        {
            if (RecordOf(held.CurrencyEnumId) is not { } record) continue;
            if (record.TimedRefillRules?.SecondsBetweenRefills is > 0 and var seconds)
            {
                var (refills, added) = Refills.Since(held, seconds, Now);
                if (refills > 0)
                {
                    held.Count += added;
                    // Moves on by the refills counted and not to Now, so that a begun interval is
                    // not lost. At a rate of 2, three refills of 600 seconds move it by 900.
                    held.RefillTimer += (long)(refills * seconds / Refills.LastOf(held, ModifierType.RefillRateMultiplier, Now));
                    CountEarned(held.CurrencyEnumId, added, Kind.Refill);
                }
            }
            else if (record.TimedRefillRules?.TickTimer is { } timing && Advance(held.TickTimerProgress ??= new(), timing).Cycles is > 0 and var cycles && held.Count < held.Cap)
            {
                // Three cycles of 5 with 12 of 20 held add 8, not 15. The condition above advances
                // the timer before it looks at the balance, so cycles that pass while it is full
                // are used up and not saved.
                int added = (int)Math.Min((long)cycles * record.TimedRefillRules.CurrencyPerRefill, held.Cap - held.Count);
                held.Count += added;
                CountEarned(held.CurrencyEnumId, added, Kind.Refill);
            }
            // Comes after the refills, which still see the cap and the modifiers of the last
            // settling.
            SettleCap(held, record);
        }
    }

    /// Modifiers go when their time is over, and take what they added to the cap along.
    private void SettleCap(Held held, Currency record)
    {
        // Goes backwards because RemoveAt shifts the entries behind it. A modifier that ends
        // exactly now is over; one without an end stays.
        for (int i = held.Modifiers.Count - 1; i >= 0; i--)
            if (held.Modifiers[i].TimeValidity?.To is { } end && end.Seconds <= Now) held.Modifiers.RemoveAt(i);
        int cap = (int)Math.Clamp((long)held.BaseCap + held.Modifiers.Sum(modifier => (long)(modifier.Modifier_?.CapIncrease?.RelativeCapIncrease ?? 0)), 0, MostOfACurrency), change = cap - held.Cap;
        held.Cap = cap;
        // Say the cap goes from 100 to 150 with 30 held: Refill makes it 150,
        // IncreaseBalanceByCapIncrease makes it 80. When the cap falls, LimitToCap cuts what lies
        // above it, and other behaviors leave the balance as it is.
        if (change > 0 && record.CapIncreaseBehavior == GameCurrencyCapIncreaseBehavior.Refill) held.Count = Math.Max(held.Count, cap);
        else if (change > 0 && record.CapIncreaseBehavior == GameCurrencyCapIncreaseBehavior.IncreaseBalanceByCapIncrease) held.Count = (int)Math.Min((long)held.Count + change, MostOfACurrency);
        else if (change < 0 && record.CapDecreaseBehavior == GameCurrencyCapDecreaseBehavior.LimitToCap) held.Count = Math.Min(held.Count, cap);
        SetRefillTimer(held, record);
    }

    /// Runs while something is missing.
    private void SetRefillTimer(Held held, Currency? record)
    {
        if (record?.TimedRefillRules?.SecondsBetweenRefills is not > 0) return;
        int running = held.Count < held.Cap ? 1 : 0;
        // Only the step from full to not full starts the timer. Spending again while it runs must
        // not reset it, or each purchase would put off the next refill.
        if (running > held.TimerStarted) held.RefillTimer = Now;
        held.TimerStarted = running;
    }

    /// Rewards may lift a balance above its cap. Answers what found no room in the storage.
    private int Add(ulong currency, int count, Kind kind, bool mayOverflow = true)
    {
        if (count <= 0 || FindHeld(currency) is not { } held) return 0;
        // For a stored currency the rest is what found no cell, for others only what would pass
        // the upper limit.
        int rest = IsStored(currency) ? Store(currency, count) : (int)Math.Max(0, (long)held.Count + count - MostOfACurrency);
        held.Count += count - rest;
        // With mayOverflow false the rest is not recorded, only answered. It is answered in either
        // case, and CountEarned hears just of what was placed.
        if (rest > 0 && mayOverflow && IsStored(currency)) Overflow(currency, rest, kind);
        CountEarned(currency, count - rest, kind);
        SetRefillTimer(held, RecordOf(currency));
        return rest;
    }

    /// <summary>
    /// The currency must have an entry and the balance must cover the count: neither is checked
    /// here.
    /// </summary>
    private void Take(ulong currency, int count)
    {
        var held = FindHeld(currency)!;
        held.Count -= count;
        if (IsStored(currency)) Unstore(currency, count);
        SetRefillTimer(held, RecordOf(currency));
    }

    // Currencies of the storage lie in cells of a size; their balance is the sum of them.

    private GameCurrencyStorage? Storage => Inventory.GameCurrencyStorages.FirstOrDefault();

    /// <summary>
    /// At least 1, because the loop in ShelveOldGoods steps by this size and would not end with 0.
    /// </summary>
    private int CellSizeOf(ulong currency) => Math.Max(1, RecordOf(currency)?.GameCurrencyStorageStackMaxSize ?? 0);

    /// How much more of it would find a place.
    private long RoomFor(ulong currency)
    {
        if (!IsStored(currency)) return MostOfACurrency - BalanceOf(currency);
        if (Storage is not { } storage) return 0;
        int size = CellSizeOf(currency);
        // With cells of 100, two of them free and one of this currency at 70, there is room for 2
        // * 100 + 30 = 230. Both parts stop at 0, since ShelveOldGoods may use more cells than the
        // maximum and a cell may hold more than the size.
        return Math.Max(0, storage.CellsMaxCount - storage.Cells.Count) * (long)size + storage.Cells.Where(cell => cell.CurrencyEnumId == currency).Sum(cell => (long)Math.Max(0, size - cell.Count));
    }

    /// What somebody owned before there were shelves keeps its place, even if that takes more of them than there are.
    private void ShelveOldGoods()
    {
        if (Storage is not { } storage) return;
        foreach (var held in Inventory.GameCurrencies.Where(held => IsStored(held.CurrencyEnumId)))
        {
            int size = CellSizeOf(held.CurrencyEnumId);
            // Only what the cells don't hold yet is shelved, so a second run adds nothing. 250
            // loose with a size of 100 become cells of 100, 100 and 50.
            for (long loose = held.Count - storage.Cells.Where(cell => cell.CurrencyEnumId == held.CurrencyEnumId).Sum(cell => (long)cell.Count); loose > 0; loose -= size)
                storage.Cells.Add(new GameCurrencyStorage.Types.Cell { CurrencyEnumId = held.CurrencyEnumId, Count = (int)Math.Min(size, loose) });
        }
    }

    private int Store(ulong currency, int count)
    {
        if (Storage is not { } storage) return count;
        int size = CellSizeOf(currency);
        // Begun cells are filled before new ones are opened. With a size of 100, a cell at 80 and
        // one free, 130 go in as 20 and 100, and 10 are answered as the rest.
        foreach (var cell in storage.Cells.Where(cell => cell.CurrencyEnumId == currency)) Fill(cell);
        while (count > 0 && storage.Cells.Count < storage.CellsMaxCount)
        {
            var cell = new GameCurrencyStorage.Types.Cell { CurrencyEnumId = currency };
            storage.Cells.Add(cell);
            Fill(cell);
        }
        return count;

        // Lowers the count of the enclosing method, which is how both loops know what is left.
        void Fill(GameCurrencyStorage.Types.Cell cell)
        {
            int added = Math.Clamp(size - cell.Count, 0, count);
            cell.Count += added;
            count -= added;
        }
    }

    private void Unstore(ulong currency, int count)
    {
        // Takes from the last cells first and removes those that become empty, which frees their
        // place; going backwards keeps the remaining indexes right.
        for (int i = Storage!.Cells.Count - 1; i >= 0 && count > 0; i--)
        {
            if (Storage.Cells[i].CurrencyEnumId != currency) continue;
            int taken = Math.Min(Storage.Cells[i].Count, count);
            count -= taken;
            if ((Storage.Cells[i].Count -= taken) == 0) Storage.Cells.RemoveAt(i);
        }
    }

    private void Overflow(ulong currency, int count, Kind kind)
    {
        // There is one entry per currency: later amounts are added to it, and its context keeps
        // the kind of the first. Without a storage nothing is recorded.
        if (Storage?.Overflows.FirstOrDefault(entry => entry.CurrencyEnumId == currency) is { } known) known.Count = (int)Math.Min((long)known.Count + count, MostOfACurrency);
        else Storage?.Overflows.Add(new GameCurrencyStorage.Types.OverflowEntry { CurrencyEnumId = currency, Count = count, Context = new() { InventoryTransactionTypes = { kind } } });
    }
}
