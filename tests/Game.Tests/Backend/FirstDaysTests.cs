using Economy;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Features;
using Xunit.Abstractions;

/// What a new player does on the first days, through the operations alone.
public class FirstDaysTests(ITestOutputHelper output)
{
    [Fact]
    public void A_new_player_wins_opens_a_chest_and_trains_a_hero()
    {
        var player = new BackendPlayer();
        int energy = player[Currencies.Energy], gold = player[Currencies.Gold];
        var start = player.Start();
        Assert.Null(start.Error);
        Assert.Equal(energy - 5, player[Currencies.Energy]);
        var end = player.End(start);
        Assert.Null(end.Error);
        Assert.Equal(3, end.ResolvedGameResult.NewStarCount);
        Assert.True(player[Currencies.Gold] > gold);
        Assert.NotNull(end.SnapshotUpdate.ActiveGameModes);

        gold = player[Currencies.Gold];
        Assert.Equal(end.ResolvedGameResult, player.End(start).ResolvedGameResult);      // reported again: nothing more
        Assert.Equal(gold, player[Currencies.Gold]);

        var chest = player.Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign });
        Assert.NotEmpty(chest.Chest.GameCurrencies);
        Assert.Equal(Error.NotUnlocked, player.Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign, ParamInt1 = 9 }).Error.Error);

        var trained = player.Ask<HeroLevelUpResponse>("hero_levelup", new HeroLevelUpRequest { HeroId = CharacterTypeId.Tulve });
        Assert.Equal((null, 2), (trained.Error, trained.Hero.Level));
        Assert.Equal(2, player.Ask<PlayerLevelUpResponse>("levelup", new PlayerLevelUpRequest { CurrentLevel = 1 }).NewLevel);
        Assert.True((player.Inventory.FeaturesMask >> (int)FeatureId.Heroes & 1) == 1);
        output.WriteLine(player.Documents.State.SnapshotUpdate.LoadoutInfo.ToString());
    }

    [Fact]
    public void Who_logs_in_again_is_told_everything()
    {
        var player = new BackendPlayer();
        player.Start();
        var update = player.Login().ClientState.SnapshotUpdate;
        Assert.NotEmpty(update.Inventory.GameCurrencies);
        Assert.NotEmpty(update.ActiveGameModes.GameModes);
        Assert.NotEmpty(update.LoadoutInfo.SavedLoadouts);
    }
}
