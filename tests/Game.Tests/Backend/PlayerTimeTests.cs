using LocalBackend;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;

/// Clocks and time zones that change under the player.
public sealed class PlayerTimeTests
{
    private const int Hour = 3600;

    /// All that is free of charge and comes again: what the shop gives, the boxes, the day's gift, the free turn of the wheel.
    private static int TakeGifts(BackendPlayer player)
    {
        int taken = 0;
        foreach (var product in player.Shop.ProductsV2.Concat(player.Shop.ScheduledDeals.SelectMany(deal => deal.Products)).Where(product => product.Free)
            .ToList())
            if (player.Ask<PurchaseProductResponse>("purchase_product", new PurchaseProductRequest { UniqueProductId = product.UniqueId }).Error is null)
                taken++;
        for (int box = 1; box <= 4; box *= 2)
            if (player.Ask<CollectScratchRewardResponse>("scratch_reward", new CollectScratchRewardRequest { ScratchedSlot = box }).Error is null) taken++;
        if (player.Ask<CollectDailyLoginBonusRewardResponse>("collect_daily_login", new CollectDailyLoginBonusRewardRequest()).Error is null) taken++;
        if (player.Ask<ConsumeDailySpinTicketResponse>("daily_spin/consume", new ConsumeDailySpinTicketRequest { SpinAmount = 1 }).Error is null) taken++;
        return taken;
    }

    [Fact]
    public void Another_time_zone_brings_no_gift_again()
    {
        var player = new BackendPlayer();
        player.Inventory.FeaturesMask = ulong.MaxValue;
        int ofADay = TakeGifts(player);
        Assert.True(ofADay >= 6, $"{ofADay}");

        // At once, and an hour before midnight all day long: the day of the furthest east is the only one that comes early.
        int taken = 0;
        for (int zone = -12; zone <= 14; zone++)
        {
            player.Restart(zone * Hour);
            taken += TakeGifts(player);
        }
        for (int i = 0; i < 24; i++)
        {
            player.Wait(1);
            player.Restart((14 - i) * Hour);
            taken += TakeGifts(player);
        }
        Assert.InRange(taken, 1, ofADay * 2);
    }

    [Fact]
    public void After_a_clock_was_wrong_once_each_day_brings_its_gifts()
    {
        var player = new BackendPlayer();
        player.Wait(365 * 24);
        player.Restart();
        player.SetClockBack(365 * 24);
        TakeGifts(player);
        for (int day = 0; day < 10; day++)
        {
            player.Wait(24);      // closed
            player.Restart();
            Assert.True(TakeGifts(player) > 0, $"Day {day}.");
        }
    }

    /// Even the last day of all, which no calendar goes beyond.
    [Fact]
    public void No_clock_keeps_the_player_out()
    {
        var player = new BackendPlayer();
        player.SetClockBack(-(new DateTime(9999, 12, 31) - player.GetUtcNow().DateTime).TotalHours);
        player.Restart();
        player.SetClockBack(7000 * 365 * 24d);
        player.Restart();
        Assert.NotEmpty(player.Shop.ScheduledDeals);
    }
}
