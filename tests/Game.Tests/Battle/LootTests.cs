/*
 * Follows loot from the foes that carry it to the totals of a run: when it counts, how much can be
 * held or spent, how it is shared out and what a client learns of it. WithLoot sets up three rooms
 * with the same reward, and Kill fells characters without a fight. Most tests then read the run's
 * Loot, while one gives a reward straight to the helper that divides it among foes.
 */
using Battles;
using Game.Backend;
using Game.Battle;
using Proto;
using Proto.GameCurrency;
using static Battles.DungeonRun;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// What foes drop in a run, and what becomes of it.
public class LootTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldlessPig;
    private static readonly ulong Gold = InventoryExtension.GameCurrencyEnumIdGold, Mana = InventoryExtension.GameCurrencyEnumIdMana;

    /// The same in each of three rooms.
    private static DungeonRun WithLoot(int foes, params (ulong Currency, int Count)[] loot) =>
        new([Wizard], [[.. Enumerable.Range(0, foes).Select(i => Foe(Pig, i, 8))], [Foe(Pig, 4, 8)], [Foe(Pig, 4, 8)]], arrange: (args, world) =>
        {
            // Rewards are found by the id of their room, so they have to be entered for the last
            // three rooms of the world, one by one.
            foreach (var room in world.Rooms.TakeLast(3))
                args.GameConfig.ParamsPlacementRpg.GeneratedLoot[room.Header.Id] =
                    new ChestReward { GameCurrencies = { loot.Select(stack => new GameCurrencyStack { CurrencyEnumId = stack.Currency,
                        Count = stack.Count }) } };
        });

    private static void Kill(IEnumerable<CharacterGo> characters)
    {
        // Copied first, so that a death which changes the list cannot upset the loop.
        foreach (var character in characters.ToArray()) character.DieOnServer(null, TeamId.None, "test", false);
    }

    [Fact]
    public void Mana_counts_at_once_and_gold_when_the_room_is_won()
    {
        using var run = WithLoot(3, (Gold, 100), (Mana, 31));
        var loot = run.Mode.Loot;
        run.Fight();
        Kill(run.Foes.Take(2));
        Assert.Equal(0, loot.GetNetCurrencyCollected(Gold));
        // The third foe still lives, so the room must not be won yet.
        Assert.True(run.StepUntil(() => run.State == State.Battle, 1));
        Kill(run.Foes);
        // No step lies between the last deaths and this line: mana is there in full, gold still
        // waits for the room to be completed.
        Assert.Equal((0, 31), (loot.GetNetCurrencyCollected(Gold), loot.GetNetCurrencyCollected(Mana)));
        Assert.True(run.StepUntil(() => run.State == State.RoomCompleted, 5));
        Assert.Equal((100, 100), (loot.GetNetCurrencyCollected(Gold), loot.GetCurrencyCollectedInRoom(Gold)));

        loot.SpendCurrency(new GameCurrencyPrice { Items = { new GameCurrencyPriceItem { CurrencyEnumId = Mana, Amount = 30 } } });
        loot.SpendCurrency(Mana, 30);                                     // there is only one left
        // 31 less 30 leaves 1, and the second payment takes just that. So 31 were spent, not 60,
        // and the balance stops at 0.
        Assert.Equal((0, 31), (loot.GetNetCurrencyCollected(Mana), loot.GetTotalCurrencySpent(Mana)));
        Assert.Equal([(Gold, 100)], loot.GetAllPermanentNetCurrencyCollected()
            .Select(gain => ((ulong)gain.Currency, gain.Count)));      // mana stays in the run

        run.Fight();
        Kill(run.Foes);
        Assert.True(run.StepUntil(() => run.State == State.RoomCompleted, 5));
        // The total goes on from room to room, but the count for the room begins again.
        Assert.Equal((200, 100), (loot.GetNetCurrencyCollected(Gold), loot.GetCurrencyCollectedInRoom(Gold)));
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void Nobody_has_more_than_the_cap_and_spending_makes_room()
    {
        using var run = WithLoot(1, (Mana, 50));
        var loot = run.Mode.Loot;
        Assert.True(loot.TryGetLootCap(Mana, out int cap));
        // Three rooms with 50 each.
        Assert.Equal(150, cap);                                           // that of all rooms
        loot.OnCurrencyCollected(Mana, 90);
        loot.OnCurrencyCollected(Mana, 90);
        // Twice 90 would be 180, so 30 are lost. Spending 40 then leaves 110, and another 90 fills
        // it up to 150 again.
        Assert.Equal(150, loot.GetNetCurrencyCollected(Mana));
        loot.SpendCurrency(Mana, 40);
        loot.OnCurrencyCollected(Mana, 90);
        Assert.Equal(150, loot.GetNetCurrencyCollected(Mana));
    }

    [Fact]
    public void A_room_gives_its_loot_once()
    {
        using var run = WithLoot(2, (Mana, 10));
        run.Fight();
        Kill([run.Foes[0]]);
        int before = run.Mode.Loot.GetNetCurrencyCollected(Mana);
        // The heroes lose after one foe has fallen, which leads back to placement. In the second
        // try both foes die, and the mana must stay what it was before the defeat.
        Kill(run.Heroes);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20));
        run.Fight();
        Kill(run.Foes);
        Assert.Equal(before, run.Mode.Loot.GetNetCurrencyCollected(Mana));
    }

    [Theory]
    [InlineData(1, 10, 0)]
    [InlineData(2, 100, 1)]
    [InlineData(4, 3, 100)]
    [InlineData(7, 41, 35)]
    public void Everything_hangs_on_somebody_and_on_everybody_first(int foes, int gold, int mana)
    {
        // The rooms get no loot of their own. The run only supplies the foes, and the reward is
        // handed to the helper below.
        using var run = WithLoot(foes);
        run.Place();
        var reward = new ChestReward { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Gold, Count = gold },
            new GameCurrencyStack { CurrencyEnumId = Mana, Count = mana } } };
        for (int i = 0; i < 20; i++)
        {
            // A new helper each round, so nothing is carried over from the last sharing.
            var helper = new LootSpawnerHelper();
            helper.Setup(run.Scene.Registry.QueryAllCharacters(false).OnTeam(TeamId.Enemies), reward, 5);
            var icons = run.Foes.ConvertAll(foe => helper.GetLootSpawns(foe)!);
            int Worth(ulong currency) => icons.Sum(list => list.Where(icon => icon.CurrencyEnumId == currency).Sum(icon => icon.Count));
            // Icons stand for stacks, so their counts are added up. Nothing may be lost or
            // invented by the division.
            Assert.Equal((gold, mana), (Worth(Gold), Worth(Mana)));
            // No foe has more than three icons, so a lone foe with 10 gold must carry it in
            // stacks. If there are at least as many icons as foes, nobody may go without; with
            // fewer, some may.
            Assert.All(icons, list => Assert.InRange(list.Count, icons.Sum(all => all.Count) >= foes ? 1 : 0, 3));
        }
    }

    [Fact]
    public void A_client_knows_what_there_is()
    {
        using var run = WithLoot(2, (Gold, 20), (Mana, 10));
        var client = run.Join();
        run.Fight();
        Kill(run.Foes);
        run.StepUntil(() => run.State == State.Placement, 10);
        // Spent on the run's side only. The steps after it give the news time to reach the client,
        // where 10 less 4 must show as 6.
        run.Mode.Loot.SpendCurrency(Mana, 4);
        run.Step(20);
        var (mine, theirs) = (run.Mode.Loot, ((GameModePlacementRpg)client.GameMode).Loot);
        Assert.Equal((20, 6), (theirs.GetNetCurrencyCollected(Gold), theirs.GetNetCurrencyCollected(Mana)));
        Assert.Equal(mine.GetAllTotalCurrenciesSpent(), theirs.GetAllTotalCurrenciesSpent());
        Nothing.IsWrong(run.Faults);
    }
}
