/*
 * Answers questions about timed content from the player's snapshot: expeditions, daily chests, ad
 * banners, modifiers, offers, interactions and reminders. The time checks compare with `Now`, the
 * server's time in seconds, so the device clock plays no part in them. Lookups return the first
 * match, and missing records become null, zero or an empty result.
 */
using Game.Floor;
using Proto;
using Proto.InventoryTransaction;
using Proto.LiveOps;
using Proto.Player;
using Proto.Player.Progress;
using ExpeditionState = Proto.RunningExpeditionTrigger.Types.ExpeditionState;

namespace Game.Client;

/// Trips, offers and whatever else comes and goes with the time.
public sealed partial class MetaGameTools
{
    private const int Hour = 60 * 60;      // seconds

    private long Now => _player.ServerTimeRaw;

    /// Despite its name, the moment at which the trip ends.
    private long ExpeditionEnd => Inventory.Expeditions?.RunningExpeditionStartTime ?? 0;

    /// <summary>
    /// Zero stands for no trip, hence the lower bound.
    /// </summary>
    public bool IsRunningExpeditionFinished() => ExpeditionEnd >= 1 && ExpeditionEnd <= Now;

    /// <summary>
    /// Finished is tested first, as a finished trip also has an end above zero. With an end of
    /// 1000, time 999 is Running and 1000 is CanCollect.
    /// </summary>
    public ExpeditionState GetExpeditionState() =>
        IsRunningExpeditionFinished() ? ExpeditionState.CanCollect : ExpeditionEnd > 0 ? ExpeditionState.Running : ExpeditionState.NotRunning;

    /// After the last one comes the first again.
    public string GetNextDailyModeChestId()
    {
        var cycle = Setup.KeyRewards?.ChestPrizeCycle;
        // With three chests in the cycle and four claimed, 4 % 3 picks index 1, the second. An
        // absent or empty cycle gives an empty id and avoids a remainder by zero.
        return cycle is { Count: > 0 } ? cycle[(Inventory.Rewards?.DailyModeChestsClaimed ?? 0) % cycle.Count].Id : "";
    }

    public AdBannerProgress? GetAdBannerProgressById(string id) => _player.GameProgress.AdBanners?.Progress.FirstOrDefault(banner => banner.AdBannerId == id);
    /// <summary>
    /// A banner without a validity range is active at any time.
    /// </summary>
    public List<AdBanner> GetActiveAdBanners() =>
        [.. _player.Snapshot.AdBanners?.AdBanners_.Where(banner => banner.TimeValidity?.IsInRange(Now) ?? true) ?? []];

    /// Without transaction types, any of that kind. With them, one that is made for one of them.
    public Modifier? GetActiveModifierByType(ModifierType modifierType, IList<InventoryTransactionType>? transactionTypes) =>
        _player.Modifiers.FirstOrDefault(modifier =>
        modifier.ModifierType == modifierType && modifier.ExpireAt > Now
            && (transactionTypes is null || modifier.IncludeIn.Any(transactionTypes.Contains)));

    public ProductPackClientInfo? FindProductInfo(string productId) =>
        _player.ShopInventoryInfo.PackOffers.FirstOrDefault(offer => offer.Product?.ProductId == productId);

    /// <summary>
    /// An interaction without a record yields null, which the two methods below turn into 0.
    /// </summary>
    private Inventory.Types.InteractionTracking? Tracked(PlayerInteraction interaction) =>
        Inventory.Interactions.FirstOrDefault(tracked => tracked.Id == interaction);
    public long TimeOfLastInteraction(PlayerInteraction interaction) => Tracked(interaction)?.LastInteraction ?? 0;
    public int TimesInteracted(PlayerInteraction interaction) => Tracked(interaction)?.Count ?? 0;

    public Inventory.Types.ReminderTracking.Types.Data? GetPlayerReminderData(string id) =>
        Inventory.ReminderTracking?.ReminderData.FirstOrDefault(data => data.Id == id);
    /// <summary>
    /// A reminder without a record is not on cooldown. Shown at 10000 with 2 hours, it is held back
    /// until 17200, when it may show again. The cast makes the product 64-bit, so long cooldowns do
    /// not overflow.
    /// </summary>
    public bool IsReminderOnCooldown(Reminder reminder) =>
        GetPlayerReminderData(reminder.Id) is { } shown && Now < shown.LastShown + (long)reminder.CooldownHours * Hour;
}
