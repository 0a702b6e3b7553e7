/*
 * Puts a spell that is cooling down on its card and checks the number and the shade shown for the
 * time left. The test moves the spell's timer directly and steps the run once, so that the card
 * can pick up the change.
 */
using Battles;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Proto;
using Proto.GameData.BattleInteractions;
using static Game.Battle.PlayerSpells.PlayerSpellState;

public class PlayerSpellUiTests
{
    [Fact]
    public void A_resting_spell_counts_down()
    {
        using var run = new DungeonRun([CharacterTypeId.PellixGenericWizard], [[DungeonRun.Foe(CharacterTypeId.ShieldlessPig, 4, 8)]]);
        var player = run.Join().LocalPlayer!;
        var spell = new PlayerSpells.PlayerSpellState(new PlayerSpell { Spell = SpellTypeId.Fireball, CooldownTime = 9 }) { CurrentState = State.CoolingDown };
        var card = Assets.LoadNow<Template>("Battle/Hud/PlayerSpellUi").Result!.Instantiate<PlayerSpellUi>(Canvas.Create("Battle").Transform);
        card.Setup(spell, player, true);
        // Of 9 seconds 7.5 are left, shown as 8, and 7.5 / 9 is 0.83. At 7.5 there are 1.5 left,
        // shown as 2, and 1.5 / 9 is 0.17.
        Assert.Equal(("8", 0.83f), After(1.5f));
        Assert.Equal(("2", 0.17f), After(7.5f));

        (string Seconds, float Shade) After(float seconds)
        {
            spell.CooldownTimer.SkipTo(seconds);
            run.Step();
            var picture = card.Transform.Find("Card/Moved")!;
            return (picture.Find("Seconds")!.Object.Get<Label>()!.Text, MathF.Round(picture.Find("Clock")!.Object.Get<Image>()!.Fill, 2));
        }
    }
}
