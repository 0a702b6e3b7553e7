/*
 * Switches autoplay on through the client's player and then only steps the run, picking boosts
 * where a screen would be needed. Run puts a chosen number of tickets into the inventory before
 * the start; one test has enough for the whole dungeon, the other has a single one and expects
 * autoplay to switch itself off.
 */
using Battles;
using Game.Backend;
using Proto;
using Proto.Player;
using static Game.Battle.IPlacementStateHandler;

/// Whoever switches autoplay on only has to watch.
public class AutoplayTests
{
    private static DungeonRun Run(int tickets, int seed = 1) =>
        DungeonRun.Through("grotto_1", [CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.PellixGenericWizard, CharacterTypeId.Tulve], 30, seed,
            change: args => args.Players[0].Inventory.GameCurrencies.Add(
                new Inventory.Types.GameCurrency { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdAutoPlayTicket, Count = tickets, Cap = 20 }));

    [Theory, InlineData(1), InlineData(2)]
    public void A_dungeon_plays_itself_to_its_end(int seed)
    {
        using var run = Run(20, seed);
        var player = run.Join().LocalPlayer!;
        run.Place();
        run.PickBoosts();
        // The boosts were picked on the server; the client has to catch up and be in placement
        // before autoplay is switched on.
        run.StepUntil(() => player.PlacementRpg!.CurrentState == State.Placement && !player.PlacementRpg.IsSelectingBoost(), 5);
        Assert.True(player.Autoplay!.TrySetNewState(true));
        for (int steps = 0; steps < 35 * 900 && run.State is not (State.DungeonCompleted or State.DungeonFailed); steps++)
        {
            if (run.State == State.Placement) run.PickBoosts();       // there is no screen to press them on
            run.Step();
        }
        Nothing.IsWrong(run.Faults);
        Assert.True(run.State == State.DungeonCompleted,
            $"{run.State} in room {run.Mode.CurrentRoomIndex}, attempt {run.Mode.CurrentRoomAttemptIndex}; autoplay {player.Autoplay.Active}, client in {player.PlacementRpg!.CurrentState}, boosts {player.PlacementRpg.IsSelectingBoost()}");
        // One ticket a room: a dungeon of 5 rooms leaves 15. A room that takes several attempts
        // must still cost only one.
        Assert.Equal(20 - run.Mode.NumRooms, run.Player.VirtualInventory.GetCurrencyAmount(InventoryExtension.GameCurrencyEnumIdAutoPlayTicket));
    }

    [Fact]
    public void The_last_ticket_plays_one_room()
    {
        using var run = Run(1);
        var player = run.Join().LocalPlayer!;
        run.Place();
        run.PickBoosts();
        run.StepUntil(() => player.PlacementRpg!.CurrentState == State.Placement && !player.PlacementRpg.IsSelectingBoost(), 5);
        Assert.True(player.Autoplay!.TrySetNewState(true));
        Assert.True(run.StepUntil(() => run.State == State.Battle, 5));
        // Gives the client time to learn that its only ticket is spent. Autoplay is then off, and
        // without a ticket it refuses to start again.
        run.Step(20);
        Assert.False(player.Autoplay.Active);
        Assert.False(player.Autoplay.TrySetNewState(true));
        Nothing.IsWrong(run.Faults);
    }
}
