/*
 * Tests the spells a player casts by hand, inside a small dungeon battle. Spell describes a
 * fireball with its limits, and Fight assigns it, places the heroes and starts the battle. The
 * tests then cast through TryExecutePlayerSpell and watch cooldown, stock, price, damage and the
 * bounds of the room. Each run is disposed by the test that asked for it.
 */
using Battles;
using Engine;
using Game.Backend;
using Game.Battle;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.BattleInteractions;
using static Battles.DungeonRun;
using State = Game.Battle.PlayerSpells.PlayerSpellState.State;

public sealed class PlayerSpellTests
{
    private static readonly Vector2 OnFoe = new(450, 1190);

    /// <summary>
    /// A cooldown, stock or price left at 0 doesn't hold a cast back, so a test sets only the limit
    /// it is about. The price is paid in mana from the loot.
    /// </summary>
    private static PlayerSpell Spell(float cooldown = 0, int stock = 0, int price = 0) => new()
    {
        Header = new() { Guid = "test" }, Spell = SpellTypeId.Fireball, CooldownTime = cooldown, Stock = stock,
        SpendSource = PlayerSpell.Types.SpendSource.Loot,
        Price = new GameCurrencyPrice { Items = { new GameCurrencyPriceItem { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdMana, Amount = price } } },
    };

    private static (DungeonRun Run, PlayerSpells Spells) Fight(PlayerSpell spell)
    {
        var run = new DungeonRun([CharacterTypeId.PellixGenericWizard], [[Foe(CharacterTypeId.ShieldlessPig, 4, 8, level: 30)]]);
        run.Player.PlayerSpells.AssignPlayerSpell(spell);
        run.Place();
        // The spell is already assigned and the room filled here, so only the missing start of the
        // battle can refuse the cast.
        Assert.False(run.Player.PlayerSpells.TryExecutePlayerSpell(0, OnFoe, 0), "nothing is cast before the battle");
        run.Fight();
        return (run, run.Player.PlayerSpells);
    }

    [Fact]
    public void A_spell_hits_cools_down_runs_out_and_is_back_in_the_next_room()
    {
        var (run, spells) = Fight(Spell(cooldown: 1, stock: 2));
        using var _ = run;
        float health = run.Foes[0].HealthNormalised;
        Assert.True(spells.TryExecutePlayerSpell(0, run.Foes[0].Position, 0));
        Assert.False(spells.TryExecutePlayerSpell(0, OnFoe, 0), "it cools down");
        // The cooldown of 1 gets a little slack. The fireball may still be on its way then, so the
        // hit is awaited separately.
        Assert.True(run.StepUntil(() => spells.Spells[0].CurrentState == State.Ready, 1.2f));
        Assert.True(run.StepUntil(() => run.Foes[0].HealthNormalised < health, 5));
        // The last of the stock leads to OutOfStock rather than to another cooldown, and only
        // setting up a room fills it again.
        Assert.True(spells.TryExecutePlayerSpell(0, OnFoe, 0));
        Assert.Equal((State.OutOfStock, 0), (spells.Spells[0].CurrentState, spells.Spells[0].RemainingStock));
        spells.OnSetupRoom();
        Assert.Equal((State.Ready, 2), (spells.Spells[0].CurrentState, spells.Spells[0].RemainingStock));
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void A_trained_spell_strikes_harder()
    {
        var (first, trained) = (Damage(level: 1), Damage(level: 10));
        Assert.True(trained > 1.1f * first, $"{trained} after {first}");

        static float Damage(int level)
        {
            var (run, spells) = Fight(Spell());
            using var _ = run;
            // The level comes from the player's inventory, not from the assigned spell, and still
            // counts when added after the battle has begun.
            run.Player.Inventory!.Spells.Add(new Proto.Player.Inventory.Types.Spell { TypeId = SpellTypeId.Fireball, Level = level });
            // Once the hero is hurt the foe has come close and stopped walking, so a fireball
            // aimed at its place will find it there.
            Assert.True(run.StepUntil(() => run.Heroes[0].HealthMissing > 0, 20), "nobody stands still to be struck");
            Assert.True(spells.TryExecutePlayerSpell(0, run.Foes[0].Position, 0), "it isn't cast");
            var (foe, hardest, before) = (run.Foes[0], 0f, 0f);
            // Looks for the largest loss within one step rather than the sum, to tell the spell
            // from the hero's ordinary attacks. The condition is false throughout, so all three
            // seconds are played.
            run.StepUntil(() =>
            {
                (hardest, before) = (Math.Max(hardest, foe.HealthMissing - before), foe.HealthMissing);
                return false;
            }, 3);
            return hardest;
        }
    }

    [Fact]
    public void Mana_from_the_bag_pays_for_it()
    {
        var (run, spells) = Fight(Spell(price: 30));
        using var _ = run;
        // There is no mana yet. Of the 46 collected the cast takes 30, and the 16 left are too few
        // for another.
        Assert.False(spells.TryExecutePlayerSpell(0, OnFoe, 0));
        run.Mode.Loot.OnCurrencyCollected(InventoryExtension.GameCurrencyEnumIdMana, 46);
        Assert.True(spells.TryExecutePlayerSpell(0, OnFoe, 0));
        Assert.Equal(16, run.Mode.Loot.GetNetCurrencyCollected(InventoryExtension.GameCurrencyEnumIdMana));
        Assert.False(spells.TryExecutePlayerSpell(0, OnFoe, 0));
    }

    /// <summary>
    /// Both edges belong to the room, from 0 to 900 across. Only the permission is asked for, so
    /// nothing is cast.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(900, 100, true)]      // the far edge belongs to the room
    [InlineData(900.1f, 100, false)]
    [InlineData(-0.01f, 100, false)]
    public void Only_the_room_is_a_target(float x, float y, bool isInside)
    {
        var (run, spells) = Fight(Spell());
        using var _ = run;
        Assert.Equal(isInside, spells.CanExecutePlayerSpell(spells.Spells[0], new Vector2(x, y)));
    }
}
