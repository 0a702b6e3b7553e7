/*
 * Handles four player operations that the constructor registers: hurrying a timer, buying
 * currencies, raising the storage and moving overflow into it. The handlers check the request
 * first and throw a Refusal where it can't be done, then pay and change the state. Hurrying
 * rewrites the timer's times and lets Town.Settle draw the consequences, so production and
 * building states follow the same path as when time simply passes.
 */
using Proto;
using Proto.Api.Game;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using SpeedUp = Proto.Api.Game.TimerSpeedUpRequest.Types.SpeedUpType;

namespace LocalBackend;

/// The city's storage, currencies that are bought for it, and what hurries its timers.
internal sealed class Storehouse : Chapter
{
    private readonly Town _town;

    public Storehouse(Session session, Town town) : base(session)
    {
        _town = town;
        On(Operations.TimerSpeedUp, HurryTimer);
        On(Operations.BuyCurrency, BuyCurrency);
        On(Operations.GameCurrencyStorageUpgrade, UpgradeStorage);
        On(Operations.GameCurrencyStorageTryRemoveOverflow, EmptyOverflow);
    }

    private TimerSpeedUpResponse HurryTimer(TimerSpeedUpRequest request)
    {
        if (!(Inventory.DurationTimers.Timers_.TryGetValue(request.TimerUid, out var timer)))
            throw new Refusal(Error.InvalidData, $"There is no timer {request.TimerUid}.");
        long left = timer.FinishAt - Now;
        // A timer that ended before the request came is no error: the player pays nothing.
        if (left <= 0) return new();
        if (request.SpeedUpType == SpeedUp.FreeTicket) Require(timer.CanSkipForFree, Error.NotUnlocked, "This takes too long to be free.");
        else
        {
            var option = Records.World.TimersSettings.FirstOrDefault()?.SkipWaitingTime?.SkipWaitingTime;
            Require(request.SpeedUpType == SpeedUp.ForCurrency && option is { SkipTime: > 0 }, Error.MisconfiguredProductError, "Nobody hurries timers.");
            // The price follows the time left, not the whole duration: with SkipTime 60 and 90
            // seconds left it is 1.5 times the cost.
            Session.PayOrBuy(option.Cost * ((float)left / option.SkipTime));
        }
        // As if it had begun earlier: a mine has made all that it would have.
        timer.StartTime -= left;
        // All three times move by what was left, so the length stays the same. A mine timer from 0
        // to 100, hurried at 40, becomes -60 to 40, and settling then finds the full 100 seconds
        // behind it.
        timer.LastUpdate -= left;
        timer.FinishAt = Now;
        // Must follow the change of the times: it turns the finished timer into a ready state,
        // goods or a new request before the answer goes out.
        _town.Settle();
        return new();
    }

    private BuyCurrencyResponse BuyCurrency(BuyCurrencyRequest request)
    {
        const int mostItems = 5, mostUnits = 1_000_000;
        var items = request.RequestedCurrencies?.Items;
        // A missing list fails the count pattern and is refused like an empty one. The upper
        // bounds also limit what the multiplication of the price below has to carry.
        Require(items?.Count is >= 1 and <= mostItems && items.All(item => item.Amount is >= 1 and <= mostUnits), Error.InvalidData,
            $"1 to {mostItems} currencies can be bought at once, up to {mostUnits} each.");
        foreach (var item in items)
        {
            if (Records.RecordOf(item.CurrencyEnumId)?.DirectBuyCost is not { GameCurrencies.Count: > 0 } cost)
                throw new Refusal(Error.InvalidItem, $"{Records.NameOf(item.CurrencyEnumId)} isn't sold.");
            // Room is checked for the whole amount before paying; there is no partial purchase. As
            // items are handled in turn, a currency listed twice is measured against what the
            // first entry left.
            Require(Session.RoomFor(item.CurrencyEnumId) >= item.Amount, Error.CurrencyNotStored,
                $"There is no room for {item.Amount} {Records.NameOf(item.CurrencyEnumId)}.");
            Session.Pay(cost * item.Amount);
            Session.Add(item.CurrencyEnumId, item.Amount, Kind.ShopV2);
        }
        return new();
    }

    private GameCurrencyStorageUpgradeResponse UpgradeStorage(GameCurrencyStorageUpgradeRequest request)
    {
        if (Session.Storage is not { } storage || storage.Uid != request.StorageUid)
            throw new Refusal(Error.InvalidData, $"There is no storage {request.StorageUid}.");
        // Levels go up one at a time, by the entry whose level is exactly one higher; a gap in the
        // rules ends the climb.
        if (Records.Rules.GameCurrencyStorageUpgrades.FirstOrDefault(upgrade => upgrade.UpgradeLevel == storage.UpgradeLevel + 1) is not { } next)
            throw new Refusal(Error.InvalidItem, "The storage has its highest level.");
        Session.PayOrBuy(next.Price);
        (storage.UpgradeLevel, storage.CellsMaxCount) = (next.UpgradeLevel, next.CellsMaxCount);
        return new();
    }

    private GameCurrencyStorageTryRemoveOverflowResponse EmptyOverflow(GameCurrencyStorageTryRemoveOverflowRequest request)
    {
        if (Session.Storage is not { } storage || storage.Uid != request.StorageUid)
            throw new Refusal(Error.InvalidData, $"There is no storage {request.StorageUid}.");
        // Iterates over a copy, since entries that fit completely are removed from the list on the
        // way.
        foreach (var entry in storage.Overflows.ToList())
        {
            int rest = Session.Store(entry.CurrencyEnumId, entry.Count);
            // Only the part that found a place counts as held. Of 50 in overflow with a rest of
            // 20, the held count grows by 30 and the entry keeps 20.
            Session.FindHeld(entry.CurrencyEnumId)!.Count += entry.Count - rest;
            if (rest == 0) storage.Overflows.Remove(entry);
            else entry.Count = rest;
        }
        return new();
    }
}
