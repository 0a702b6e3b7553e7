/*
 * Decides which video placements are open to the player, counts the views left in each, and pays
 * for a view. The rules come from the world's records; the counts and the pending bonus live in
 * the account's AdPlacements. Describe lists the open places, Take spends a view, and OfferBonus
 * sets up the bonus whose key Reward checks later. No timer refills the stock: StockOf brings it
 * up to date when it is asked, so even Describe can write to the account.
 */
using Proto;
using Proto.Ad;
using Proto.Api.Game;
using static LocalBackend.Refusal;
using Rule = Proto.Ad.AdConfig.Types.PlacementRule;
using Stock = Proto.Ad.PlacementTracking.Types.Placement;

namespace LocalBackend;

/// Videos that pay, for developers who simulate them. Players see none.
internal sealed class Adverts : Chapter
{
    private readonly GameModes _modes;

    public Adverts(Session session, GameModes modes) : base(session)
    {
        _modes = modes;
        On(Operations.GetAdReward, Reward);
    }

    private PlacementTracking Tracking => Account.AdPlacements ??= new();

    /// Of several rules for one place, the first that fits the player holds.
    private IEnumerable<Rule> Open() =>
        Session.ShowsAdverts ? (Records.World.AdConfig?.PlacementRules ?? []).Where(IsOpen).DistinctBy(rule => rule.Id) : [];

    /// <summary>
    /// The first line also protects StockOf, which divides by the refill time. A highest level of 0
    /// means no upper limit, and a feature of 0 asks for nothing.
    /// </summary>
    private bool IsOpen(Rule rule) =>
        rule is { MaxStock: > 0, StockRefillAmount: > 0, StockRefillDur.Seconds: > 0 }
        && Inventory.Player.Level >= rule.MinPlayerLevel && (rule.MaxPlayerLevel == 0 || Inventory.Player.Level <= rule.MaxPlayerLevel)
        && Account.TotalNumLogins >= rule.MinSessionCount && (!rule.HasMaxKeysInPool || Inventory.Rewards.ArenaModeKeyPool <= rule.MaxKeysInPool)
        && (rule.UnlockedFeature == 0 || Session.HasFeature(rule.UnlockedFeature)) && (rule.LockedFeature == 0 || !Session.HasFeature(rule.LockedFeature))
        && _modes.IsBetween(rule.UnlockedCampaignLevelRef, rule.LockedCampaignLevelRef) && !Session.HasPaidWithin(rule.MinDurationSinceLastIap);

    /// New players begin with a full stock.
    private Stock StockOf(Rule rule)
    {
        if (Tracking.Placements.FirstOrDefault(known => known.Id == rule.Id) is not { } stock)
            Tracking.Placements.Add(stock = new Stock { Id = rule.Id, CurrentStock = rule.MaxStock, StockLastUpdateAt = Now });
        // Only whole periods count. With a period of 3600 seconds, 9000 seconds bring 2 refills.
        long refills = (Now - stock.StockLastUpdateAt) / rule.StockRefillDur.Seconds;
        if (refills <= 0) return stock;
        stock.CurrentStock = (uint)Math.Min(rule.MaxStock, stock.CurrentStock + refills * rule.StockRefillAmount);
        // Moves on by the periods paid out, not to Now, so a period that has begun isn't lost: of
        // those 9000 seconds, 1800 still count towards the next refill.
        stock.StockLastUpdateAt += refills * rule.StockRefillDur.Seconds;
        return stock;
    }

    public AdPlacementStatus Describe() => new()
    {
        AvailablePlacements =
        {
            Open().Select(rule => new AdPlacementStatus.Types.Placement
            {
                Id = rule.Id, OrrishPlacementName = rule.OrrishPlacementName, ButtonTextKey = rule.ButtonTextKey, ButtonTextArgs = { rule.ButtonTextArgs },
                Stock = StockOf(rule).CurrentStock,
            }),
        },
    };

    public Rule Take(PlacementId place)
    {
        // Asks for the open rules again, so a place that closed after it was described is refused.
        var rule = Open().FirstOrDefault(rule => rule.Id == place) ?? throw new Refusal(Error.TemporarilyDisabled, "No video is shown here.");
        var stock = StockOf(rule);
        Require(stock.CurrentStock > 0, Error.ProductConstraintsNotSatisfiedError, "All videos of this place were seen; more come later.");
        // Compares the stock as it was before this view. Leaving a full stock starts a new refill
        // period; below that, the running period goes on.
        if (stock.CurrentStock-- == rule.MaxStock) stock.StockLastUpdateAt = Now;
        return rule;
    }

    /// After a battle that was won. It waits until the next one begins.
    public RewardAdBonus? OfferBonus(string match)
    {
        // Also assigned when there is nothing to offer, which clears a bonus left from an earlier
        // battle. The view isn't spent here but in Take.
        Tracking.PendingAdReward = Open().FirstOrDefault(rule => rule.Id == PlacementId.LevelEndBonus && StockOf(rule).CurrentStock > 0) is { } rule
            ? new RewardAdBonus { PlacementId = rule.Id, RewardKey = match, ButtonText = $"GeneralTexts/{rule.ButtonTextKey}",
                Prize = rule.Reward?.Prize } : null;
        return Tracking.PendingAdReward;
    }

    private GetAdRewardResponse Reward(GetAdRewardRequest request)
    {
        Require(request.AdRewardReq is not null, Error.InvalidData, "Nobody has seen a video.");
        bool isBonus = request.AdPlacement == PlacementId.LevelEndBonus;
        // Checked before Take, which spends a view. The key ties the bonus to the battle it was
        // offered for.
        Require(!isBonus || Tracking.PendingAdReward is { } offered && offered.RewardKey == request.PendingAdRewardKey, Error.InvalidData,
            "This bonus isn't on offer.");
        var payout = Session.Grant(Take(request.AdPlacement).Reward?.Prize ?? new());
        // Cleared only after the grant: a refusal in Take leaves the bonus pending, while a paid
        // one can't be claimed again with the same key.
        if (isBonus) Tracking.PendingAdReward = null;
        return new() { Prize = payout.Prize, Reward = { payout.ChestRewards }, Status = Describe() };
    }
}
