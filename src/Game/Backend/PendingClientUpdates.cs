using Proto;
using Proto.Api.Game;
using Proto.Level.GameResult;
using Proto.Shop;

namespace Game.Backend;

/// What waits to be shown by the menus.
public sealed class PendingClientUpdates
{
    public readonly PendingDataQueue<ChestReward> Chests = new();
    public readonly PendingDataQueue<Prize> Prizes = new();
    public readonly PendingDataQueue<GameResult> GameResults = new();
    public readonly PendingDataQueue<LoginResponse.Types.ProductGift> ProductGifts = new();
    public readonly PendingDataFlag UnlockedNewArea = new(), UnlockedNewLevel = new(), CompletedSideQuest = new(), UnlockedNewDungeon = new();
    public readonly PendingDataQueue<ShopPlanReward> ShopPlanRewards = new();
    public readonly PendingDataQueue<ResponseError> ErrorsToShow = new();
    public readonly PendingDataQueue<ProductPlacement> PlacementsToShow = new();
    public readonly PendingDataCounter ArenaKeys = new();
    public readonly PendingDataQueue<int> ScratchKeys = new();
    public readonly PendingDataFlag ScheduledDealDailyFree = new(), ScheduledDealWeeklyFree = new(), ScheduledDealMonthlyFree = new();
    public readonly PendingDataCounter PromotionsConsecutiveCampaignWins = new();
    public readonly PendingDataFlag NeedDownloadExtraBundle = new();
}
