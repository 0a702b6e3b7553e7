using Economy;
using Proto;
using Proto.Api.Game;

/// Every record that a player can meet works for them, at any level and after any absence.
public class BackendRecordsTests
{
    [Fact]
    public void Every_dungeon_can_be_started_and_won_in_turn()
    {
        var player = new BackendPlayer();
        int nodes = BackendPlayer.Records.World.DungeonAreas.Sum(area => area.Nodes.Count);
        for (int i = 0; i < nodes; i++)
        {
            player.Wait(12);
            var start = player.Start();
            if (start.Error is { Error: Error.InvalidItem })      // somebody trades here
            {
                Assert.Null(player.Ask<GameModeTradeResponse>("gamemode/trade", new GameModeTradeRequest { SlotId = BackendPlayer.Campaign }).Error);
                continue;
            }
            Assert.Null(start.Error);
            Assert.Equal(MostStars, player.End(start).ResolvedGameResult.NewStarCount);
        }
        Assert.Equal((BackendPlayer.Records.World.DungeonAreas.Count, 0), (Latest(player).CurrentDungeonAreaIdx, Latest(player).CurrentDungeonIdx));
        Assert.Null(player.Start().Error);      // the last one stays open
    }

    private const int MostStars = 3;

    private static Proto.Player.Progress.GameModePointer Latest(BackendPlayer player) => player.Documents.State.SnapshotUpdate.Progress.SlotProgress[0].Progress.LatestPointer;

    [Fact]
    public void Every_chest_holds_something_for_players_of_any_level()
    {
        var prize = new Prize { ChestPrizes = { BackendPlayer.Records.World.ChestData.Chests.Select(chest => new ChestPrize { Id = chest.Id }) } };
        foreach (int level in (int[])[1, 10, 25, 40])
        {
            var player = new BackendPlayer();
            player.Inventory.Player.Level = level;
            player.Documents.Account.Inbox.Add(new InboxItem { Id = 900, Prize = prize });
            var reply = player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 900 });
            Assert.Null(reply.Error);
            Assert.Equal(prize.ChestPrizes.Count, reply.ChestsRewards.Count);
        }
    }

    [Fact]
    public void A_year_away_costs_nothing_and_time_never_runs_back()
    {
        var player = new BackendPlayer();
        player.End(player.Start());
        int energy = player[Currencies.Energy];
        player.Wait(365 * 24);
        player.Login();
        Assert.Equal(30, player[Currencies.Energy]);
        Assert.InRange(energy, 20, 29);
        Assert.Contains(player.Documents.Account.Inbox, letter => letter.Title.Ref.Name.Entry == "inbox:back_month");
        Assert.Contains(player.Documents.Account.Inbox, letter => letter.Title.Ref.Name.Entry == "inbox:season");      // what was reached on the way

        long now = player.Login().ServerNow;
        player.Start();
        player.SetClockBack(48);
        Assert.Equal(now, player.Login().ServerNow);
        Assert.Equal(25, player[Currencies.Energy]);
        player.Wait(1);      // goes on while the game runs
        Assert.Equal(now + 3600, player.Login().ServerNow);
    }

    [Fact]
    public void The_same_seed_brings_the_same_luck()
    {
        static Proto.Player.Inventory Play()
        {
            var player = new BackendPlayer(seed: 77);
            player.End(player.Start());
            player.Ask<ConsumeRewardResponse>("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign });
            return player.Inventory;
        }
        Assert.Equal(Play(), Play());
    }
}
