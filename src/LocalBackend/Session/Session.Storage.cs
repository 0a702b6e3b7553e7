/*
 * Keeps the cells of the storage, each holding one currency. RoomFor tells what still fits, Store
 * fills cells and returns what didn't fit, Unstore empties them, and Overflow notes amounts apart
 * from the cells. Store and Unstore leave the balances in GameCurrencies alone, so callers must
 * keep both in step.
 */
using Proto.Player.GameCurrencyStorage;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// Currencies of the storage lie in cells of a size; their balance is the sum of them.
internal sealed partial class Session
{
    public GameCurrencyStorage? Storage => Inventory.GameCurrencyStorages.FirstOrDefault();

    /// <summary>
    /// At least 1: with 0, the loop in ShelveOldGoods would never end.
    /// </summary>
    private int CellSizeOf(ulong currency) => Math.Max(1, Records.RecordOf(currency)?.GameCurrencyStorageStackMaxSize ?? 0);

    /// How much more of it would find a place.
    public long RoomFor(ulong currency)
    {
        if (!Records.IsStored(currency)) return MostOfACurrency - BalanceOf(currency);
        if (Storage is not { } storage) return 0;
        int size = CellSizeOf(currency);
        // Old goods may take more cells than allowed, hence the floor at 0. With size 100, 3 of 5
        // cells used and one of them holding 40 of this currency, there is room for 2 * 100 + 60 =
        // 260.
        return Math.Max(0, storage.CellsMaxCount - storage.Cells.Count) * (long)size
            + storage.Cells.Where(cell => cell.CurrencyEnumId == currency).Sum(cell => (long)Math.Max(0, size - cell.Count));
    }

    /// What somebody owned before there were shelves keeps its place, even if that takes more of them than there are.
    public void ShelveOldGoods()
    {
        if (Storage is not { } storage) return;
        foreach (var held in Inventory.GameCurrencies.Where(held => Records.IsStored(held.CurrencyEnumId)))
        {
            // Only what the cells lack is added, so a second call changes nothing. At size 100,
            // 250 loose become cells of 100, 100 and 50.
            int size = CellSizeOf(held.CurrencyEnumId);
            for (long loose = held.Count - storage.Cells.Where(cell => cell.CurrencyEnumId == held.CurrencyEnumId).Sum(cell => (long)cell.Count); loose
                > 0; loose -= size)
                storage.Cells.Add(new GameCurrencyStorage.Types.Cell { CurrencyEnumId = held.CurrencyEnumId, Count = (int)Math.Min(size, loose) });
        }
    }

    public int Store(ulong currency, int count)
    {
        if (Storage is not { } storage) return count;
        int size = CellSizeOf(currency);
        foreach (var cell in storage.Cells.Where(cell => cell.CurrencyEnumId == currency)) Fill(cell);
        while (count > 0 && storage.Cells.Count < storage.CellsMaxCount)
        {
            var cell = new GameCurrencyStorage.Types.Cell { CurrencyEnumId = currency };
            storage.Cells.Add(cell);
            Fill(cell);
        }
        return count;

        void Fill(GameCurrencyStorage.Types.Cell cell)
        {
            // A cell above the size gets 0 rather than losing something.
            int added = Math.Clamp(size - cell.Count, 0, count);
            cell.Count += added;
            count -= added;
        }
    }

    private void Unstore(ulong currency, int count)
    {
        // From the back, so that RemoveAt doesn't move cells still to be visited. Taking 120 from
        // cells of 100, 100 and 50 removes the last and leaves 30 in the second.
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
        // Each currency has one entry: later amounts are added as long, so that the cap comes
        // before an int could overflow, and the kind of the first stays.
        if (Storage?.Overflows.FirstOrDefault(entry => entry.CurrencyEnumId == currency) is { } known)
            known.Count = (int)Math.Min((long)known.Count + count, MostOfACurrency);
        else
            Storage?.Overflows.Add(new GameCurrencyStorage.Types.OverflowEntry { CurrencyEnumId = currency, Count = count,
                Context = new() { InventoryTransactionTypes = { kind } } });
    }
}
