/*
 * Lets a bot play the player's side in a small arena and checks that it casts from its starting
 * spells and from spells assigned later. Arena builds the run, turns the player into a bot and
 * starts the fight; the tests then step until a sign of casting shows. The other tests take parts
 * of the bot's thinking alone: counting affordable actions, adding up pushes on a gate, and
 * printing the log.
 */
using Battles;
using Game.Battle;
using Proto;

/// Bots use spells and special abilities by themselves.
public class BotTests
{
    /// <summary>
    /// The order matters: the player exists after Place, must be marked as a bot with a template
    /// before its bot objects are set up, and has its spells before the fight begins. The caller
    /// disposes of the run.
    /// </summary>
    private static DungeonRun Arena(out PlayerGo bot, params SpellTypeId[] spells)
    {
        var run = new DungeonRun([CharacterTypeId.PellixGenericWizard, CharacterTypeId.BrodmarGenericWarrior],
            [[DungeonRun.Foe(CharacterTypeId.ShieldlessPig, 4, 7, 20), DungeonRun.Foe(CharacterTypeId.ShieldlessPig, 5, 7, 20)]], 10);
        run.Place();
        bot = run.Player;
        (bot.IsBot, bot.BotTemplate) = (true, new() { TemplateId = "placement_prototype" });
        bot.SetUpBotObjects();
        bot.SetInitialSpellSelection([.. spells]);
        run.Fight();
        return run;
    }

    /// Opponents have no mana.
    [Fact]
    public void A_bot_casts_what_it_has_in_hand_at_its_foes()
    {
        using var run = Arena(out var bot, SpellTypeId.Freeze, SpellTypeId.Tornado, SpellTypeId.Lightning, SpellTypeId.WaterWave);
        // The ids of the slots in order, with an empty text for an empty slot. A cast is noticed
        // by any change in this text.
        string Hand() => string.Join(", ", Enumerable.Range(0, PlayerGo.SPELL_SLOTS).Select(slot => bot.GetAssignedSpell(slot)?.Def.Id));
        string before = Hand();
        Assert.True(run.StepUntil(() => Hand() != before, 15), "It cast nothing.");
        // Ten more seconds at 35 steps each, so that faults which follow the first cast also come
        // to light.
        run.Step(35 * 10);
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void A_bot_casts_what_was_brought_into_the_run()
    {
        using var run = Arena(out var bot);
        bot.PlayerSpells.AssignPlayerSpell(new() { Spell = SpellTypeId.Fireball, CooldownTime = 5 });
        // The arena was given no spells, so the one assigned above is expected at index 0.
        Assert.True(run.StepUntil(() => bot.PlayerSpells.Spells[0].NumTimesUsed > 0, 15), "It cast nothing.");
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void A_bot_that_saves_up_knows_what_its_spells_cost()
    {
        using var run = Arena(out var bot);
        foreach (var spell in (SpellTypeId[])[SpellTypeId.Fireball, SpellTypeId.Heal, SpellTypeId.Freeze])
            bot.PlayerSpells.AssignPlayerSpell(new()
            {
                Spell = spell, SpendSource = Proto.GameData.BattleInteractions.PlayerSpell.Types.SpendSource.Loot,
                Price = new() { Items = { new Proto.GameCurrency.GameCurrencyPriceItem { CurrencyEnumId = Economy.Currencies.Mana, Amount = 40 } } },
            });
        var timing = new ActionTiming("timing", bot, new());
        run.Step(35);      // it looks round now and then
        // Other actions may be ready already. Taking this count off below leaves just what the
        // mana adds.
        int without = timing.CalculateNumActionsReady();
        run.Mode.Loot.OnCurrencyCollected(Economy.Currencies.Mana, 90);
        // Three spells cost 40 each and 90 is there: two take 80, and the third would need 120.
        Assert.Equal(2, timing.CalculateNumActionsReady() - without);
    }

    [Fact]
    public void A_gate_adds_up_who_pushes_it()
    {
        var (gate, other) = (new ActionGate("gate", ActionGate.WeakPositive), new object());
        // The push lasts one and a half steps, so it still counts after the first Tick and is gone
        // after the second.
        gate.SetValue(ActionGate.WeakNegative, this, 1.5f * Dt.Fixed);
        Assert.Equal(-1, gate.Value);
        // A length of -1 does not run out in this test. The two pushes give 1 together, and 2 is
        // left once the weak negative one has ended.
        gate.SetValue(ActionGate.StrongPositive, other, -1);
        gate.SetValue(ActionGate.StrongPositive, this, 0);           // no time changes nothing
        Assert.Equal(1, gate.Value);
        gate.Tick();
        Assert.Equal(1, gate.Value);
        gate.Tick();
        Assert.Equal(2, gate.Value);
    }

    [Fact]
    public void Thoughts_are_printed_as_a_tree()
    {
        var log = new ActionPickerLog(3);
        var entry = new ActionPickerLog.LogEntry(new ActionGate("overall", 0));
        entry.AddLog("one");
        entry.AddLog("two");
        entry.CreateSubEntry(new ActionBuffer("buffer")).AddLog("full");
        entry.CreateSubEntry(new ActionBuffer("rest"));
        log.AddEntry(entry);
        // A module with one line and nothing below it is printed in one row, an empty one as [],
        // and others as an indented block. The line endings are made equal because the literal
        // takes those of its source.
        Assert.Equal("""
            Bot AI Snapshot, Cycle 3:
            Module: 'overall' [
                one
                two
                Module: 'buffer' [ full ]
                Module: 'rest' []
            ]
            ----
            """.ReplaceLineEndings("\n"), log.ToString());
    }
}
