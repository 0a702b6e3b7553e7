/*
 * Holds the queues, counter and flags in which results, gifts, placements, keys and free deals
 * wait for the menus; the fields are readonly, so the containers stay while their contents change.
 */
using Proto.Api.Game;
using Proto.Level.GameResult;
using Proto.Shop;

namespace Game.Backend;

/// What waits to be shown by the menus.
public sealed partial class PendingClientUpdates
{
    public readonly PendingDataQueue<GameResult> GameResults = new();
    public readonly PendingDataQueue<LoginResponse.Types.ProductGift> ProductGifts = new();
    public readonly PendingDataQueue<ProductPlacement> PlacementsToShow = new();
    public readonly PendingDataCounter ArenaKeys = new();
    public readonly PendingDataQueue<int> ScratchKeys = new();
    public readonly PendingDataFlag ScheduledDealDailyFree = new(), ScheduledDealWeeklyFree = new(), ScheduledDealMonthlyFree = new();
}
