/*
 * Keeps what is pending for the client, separated by kind: queues where the single items matter,
 * flags where it only matters that something happened, and a counter for consecutive campaign
 * wins. The fields are readonly, so a reference to a holder stays valid.
 */
using Proto;

namespace Game.Backend;

public sealed partial class PendingClientUpdates
{
    public readonly PendingDataQueue<ChestReward> Chests = new();
    public readonly PendingDataQueue<Prize> Prizes = new();
    public readonly PendingDataFlag UnlockedNewArea = new(), UnlockedNewLevel = new(), CompletedSideQuest = new(), UnlockedNewDungeon = new();
    public readonly PendingDataQueue<ShopPlanReward> ShopPlanRewards = new();
    public readonly PendingDataQueue<ResponseError> ErrorsToShow = new();
    public readonly PendingDataCounter PromotionsConsecutiveCampaignWins = new();
    public readonly PendingDataFlag NeedDownloadExtraBundle = new();
}
