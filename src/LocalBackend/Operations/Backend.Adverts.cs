using Proto;
using Proto.Ad;
using Proto.Api.Game;
using Proto.Level.GameResult;
using Rule = Proto.Ad.AdConfig.Types.PlacementRule;
using Stock = Proto.Ad.PlacementTracking.Types.Placement;

namespace LocalBackend;

/// Videos that pay, for developers who simulate them. Players see none.
public sealed partial class Backend
{
    private PlacementTracking Adverts => Account.AdPlacements ??= new();

    private void DefineAdverts() => On(Operations.GetAdReward, RewardAdvert);

    /// Of several rules for one place, the first that fits the player holds.
    private IEnumerable<Rule> OpenAdverts() =>
        ShowsAdverts ? (_world.World.AdConfig?.PlacementRules ?? []).Where(IsOpen).DistinctBy(rule => rule.Id) : [];

    private bool IsOpen(Rule rule) =>
        rule is { MaxStock: > 0, StockRefillAmount: > 0, StockRefillDur.Seconds: > 0 }
        && Inventory.Player.Level >= rule.MinPlayerLevel && (rule.MaxPlayerLevel == 0 || Inventory.Player.Level <= rule.MaxPlayerLevel)
        && Account.TotalNumLogins >= rule.MinSessionCount
        && (rule.UnlockedFeature == 0 || HasFeature(rule.UnlockedFeature)) && (rule.LockedFeature == 0 || !HasFeature(rule.LockedFeature));

    /// New players begin with a full stock.
    private Stock StockOf(Rule rule)
    {
        if (Adverts.Placements.FirstOrDefault(known => known.Id == rule.Id) is not { } stock)
            Adverts.Placements.Add(stock = new Stock { Id = rule.Id, CurrentStock = rule.MaxStock, StockLastUpdateAt = Now });
        long refills = (Now - stock.StockLastUpdateAt) / rule.StockRefillDur.Seconds;
        if (refills <= 0) return stock;
        stock.CurrentStock = (uint)Math.Min(rule.MaxStock, stock.CurrentStock + refills * rule.StockRefillAmount);
        stock.StockLastUpdateAt += refills * rule.StockRefillDur.Seconds;
        return stock;
    }

    private AdPlacementStatus DescribeAdverts() => new()
    {
        AvailablePlacements =
        {
            OpenAdverts().Select(rule => new AdPlacementStatus.Types.Placement
            {
                Id = rule.Id, OrrishPlacementName = rule.OrrishPlacementName, ButtonTextKey = rule.ButtonTextKey, ButtonTextArgs = { rule.ButtonTextArgs }, Stock = StockOf(rule).CurrentStock,
            }),
        },
    };

    private Rule TakeAdvert(PlacementId place)
    {
        var rule = OpenAdverts().FirstOrDefault(rule => rule.Id == place) ?? throw new Refusal(Error.TemporarilyDisabled, "No video is shown here.");
        var stock = StockOf(rule);
        Require(stock.CurrentStock > 0, Error.ProductConstraintsNotSatisfiedError, "All videos of this place were seen; more come later.");
        if (stock.CurrentStock-- == rule.MaxStock) stock.StockLastUpdateAt = Now;
        return rule;
    }

    /// After a battle that was won. It waits until the next one begins.
    private RewardAdBonus? OfferBonus(string match)
    {
        Adverts.PendingAdReward = OpenAdverts().FirstOrDefault(rule => rule.Id == PlacementId.LevelEndBonus && StockOf(rule).CurrentStock > 0) is { } rule
            ? new RewardAdBonus { PlacementId = rule.Id, RewardKey = match, ButtonText = $"GeneralTexts/{rule.ButtonTextKey}", Prize = rule.Reward?.Prize } : null;
        return Adverts.PendingAdReward;
    }

    private GetAdRewardResponse RewardAdvert(GetAdRewardRequest request)
    {
        Require(request.AdRewardReq is not null, Error.InvalidData, "Nobody has seen a video.");
        bool isBonus = request.AdPlacement == PlacementId.LevelEndBonus;
        Require(!isBonus || Adverts.PendingAdReward is { } offered && offered.RewardKey == request.PendingAdRewardKey, Error.InvalidData, "This bonus isn't on offer.");
        var payout = Grant(TakeAdvert(request.AdPlacement).Reward?.Prize ?? new());
        if (isBonus) Adverts.PendingAdReward = null;
        return new() { Prize = payout.Prize, Reward = { payout.ChestRewards }, Status = DescribeAdverts() };
    }
}
