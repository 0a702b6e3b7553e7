/*
 * Plays a BackendPlayer against the local backend to check rewarded videos and the offers that a
 * login brings. Watch sends the reward request and StockOf reads how many videos a place has left.
 * Whether there are videos at all depends on showsAdverts, which is off by default. Waiting is
 * counted in hours and moves the player's clock, on which refills and daily offers depend.
 */
using Economy;
using Proto;
using Proto.Ad;
using Proto.Api.Game;

/// Videos that pay, and offers that come by themselves.
public sealed class AdvertTests
{
    /// <summary>
    /// The key stays empty for places on the map. A bonus after a battle needs the RewardKey that
    /// came with its result.
    /// </summary>
    private static GetAdRewardResponse Watch(BackendPlayer player, PlacementId place, string key = "") =>
        player.Ask<GetAdRewardResponse>("ad/reward", new GetAdRewardRequest { AdPlacement = place, AdRewardReq = new(), PendingAdRewardKey = key });

    private static uint StockOf(AdPlacementStatus status, PlacementId place) => status.AvailablePlacements.First(known => known.Id == place).Stock;

    [Fact]
    public void Videos_pay_until_they_are_used_up_and_come_again()
    {
        var player = new BackendPlayer(showsAdverts: true);
        uint stock = StockOf(player.Login().ClientState.AdPlacementStatus, PlacementId.MapGems);
        int gems = player[Currencies.Gems];
        // Every reply carries the new stock, so the count can be followed without another login.
        for (; stock > 0; stock--) Assert.Equal(stock - 1, StockOf(Watch(player, PlacementId.MapGems).Status, PlacementId.MapGems));
        Assert.True(player[Currencies.Gems] > gems);
        Assert.Equal(Error.ProductConstraintsNotSatisfiedError, Watch(player, PlacementId.MapGems).Error.Error);
        player.Wait(4);
        Assert.Null(Watch(player, PlacementId.MapGems).Error);
    }

    [Fact]
    public void A_victory_offers_one_bonus()
    {
        var player = new BackendPlayer(showsAdverts: true);
        var bonus = player.End(player.Start()).ResolvedGameResult.RewardAdBonus;
        // A wrong key must not use the bonus up, since the right one still has to pay on the next
        // line.
        Assert.Equal(Error.InvalidData, Watch(player, PlacementId.LevelEndBonus, "another").Error.Error);
        Assert.Equal(bonus.Prize.GameCurrencies, Watch(player, PlacementId.LevelEndBonus, bonus.RewardKey).Prize.GameCurrencies);
        Assert.Equal(Error.InvalidData, Watch(player, PlacementId.LevelEndBonus, bonus.RewardKey).Error.Error);
    }

    [Fact]
    public void Players_have_no_videos()
    {
        var player = new BackendPlayer();
        Assert.Empty(player.Login().ClientState.AdPlacementStatus.AvailablePlacements);
        Assert.Null(player.End(player.Start()).ResolvedGameResult.RewardAdBonus);
        Assert.Equal(Error.TemporarilyDisabled, Watch(player, PlacementId.MapGems).Error.Error);
    }

    [Fact]
    public void Offers_come_by_themselves_once_a_day_and_never_before_the_third()
    {
        var player = new BackendPlayer();
        // Level 4 is enough for a pack to be in the shop, so on the first two days only the day
        // itself holds the offer back.
        player.Inventory.Player.Level = 4;
        Assert.Null(player.Login().ProductPlacement);
        player.Wait(24);
        Assert.Null(player.Login().ProductPlacement);
        player.Wait(24);
        Assert.Equal(Assert.Single(player.Shop.PackOffers).Product.ProductId, Assert.Single(player.Login().ProductPlacement.Placements).ProductId);
        Assert.Null(player.Login().ProductPlacement);
    }
}
