/*
 * Puts teams and spells together by pressing cards, and compares the result with the loadouts that
 * the client holds for the player. Editing starts and ends with the same button, and only a full
 * team is kept. The local helpers read the saved loadouts afresh at each call, so Until can wait
 * for a change to arrive.
 */
using Engine.Figures;
using Engine.Ui;
using Game.Floor;
using Game.Meta;
using Proto;
using Slot = Proto.SavedLoadout.Types.SavedLoadoutSlot;

namespace Play.Tests;

/// Puts teams together from the menu.
public sealed class TeamTests : IDisposable
{
    private readonly SpoiltBackend _backend = new();

    public void Dispose() => _backend.Dispose();

    [Fact]
    public void A_second_team_is_put_together_and_fights()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        var me = Rozaru.Player.Get()!;
        player.Press("Heroes");
        player.Press("Teams");
        // ToList makes a list of its own, which the test can reverse without touching the
        // inventory.
        var chosen = me.Inventory.Heroes.Select(hero => hero.Id).Take(3).ToList();
        // Two rounds, because the second edits a team that was itself just edited. With heroes a,
        // b, c the first round saves c, b, a and the second a, b, c.
        for (int again = 0; again < 2; again++)
        {
            player.Press("Edit team 1");
            // Pressing a hero who is in the team takes him out. HeroesOf gives a new list, so the
            // loop is not disturbed when the team changes under it.
            foreach (var hero in HeroesOf(Slot.One)) player.Press(hero.ToString());
            chosen.Reverse();
            foreach (var hero in chosen) player.Press(hero.ToString());
            player.Press("Edit team 1");
            player.Until(() => HeroesOf(Slot.One).SequenceEqual(chosen), "The team in another order");
        }

        // After two reversals the order is the first one again; this third makes team 2 differ
        // from team 1, so the two cannot be mistaken for each other below.
        chosen.Reverse();
        player.Press("Edit team 2");
        player.Press(chosen[0].ToString());
        player.Press("Edit team 2");      // one is no team
        // Ending the edit with a single hero must save nothing: the first team stays active and
        // the second slot empty.
        Assert.Equal((Slot.One, 0), (me.Inventory.Teams.ActiveSlot, me.SavedLoadouts[(int)Slot.Two].Heroes.Count));

        player.Press("Edit team 2");
        foreach (var hero in chosen) player.Press(hero.ToString());
        player.Press("Choose team 2");
        player.Until(() => player.IsInMenu && me.Inventory.Teams.ActiveSlot == Slot.Two, "The second team");
        Assert.Equal(chosen, HeroesRootPanel.TeamOf(me));

        // They wait where the next battle begins, the leader in front.
        var waiting = player.Host.Scenes.FindFirst<DungeonMap>()!.Object.GetAllInChildren<FigureView>().Select(figure => figure.Address).Reverse();
        // The figures hang in the scene in the opposite order to the team, hence the Reverse
        // above. Addresses are compared, so both the heroes and their order count.
        Assert.Equal(DungeonMap.TeamOf(me), waiting);

        Slot picked = 0;
        // The same choice opened from elsewhere, with team 2 as the current one. The callback must
        // get the slot that was pressed and not the one handed in.
        Shell.ClientInterface.ShowSelectTeamModal(Slot.Two, slot => picked = slot);
        player.Press("Team 1");
        Assert.Equal(Slot.One, picked);

        List<CharacterTypeId> HeroesOf(Slot slot) => [.. me.SavedLoadouts[(int)slot].Heroes.Select(hero => hero.HeroId)];
    }

    [Fact]
    public void Only_the_last_of_two_teams_that_are_opened_in_haste_stays_open()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachQuietMenu();
        player.Press("Heroes");
        player.Press("Teams");
        player.Wait(0.5f);
        foreach (string button in new[] { "Edit team 1", "Edit team 2" })
        {
            // Looked up for each button just before the touch, since opening the first editor may
            // move the second button.
            var at = Interface.Current.Pointers.PlaceToPress(button)!.Value;
            player.Host.Input.Touch(0, at, isDown: true);
            // One frame down and one frame up, so the second button is touched before the first
            // editor has had time to open fully.
            player.Wait(PlayerOfTheGame.Frame);
            player.Host.Input.Touch(0, at, isDown: false);
            player.Wait(PlayerOfTheGame.Frame);
        }
        // Enough time for a late opening of the first team to show itself, if it was not given up.
        player.Wait(2);
        string hero = Rozaru.Player.Get()!.Inventory.Heroes[0].Id.ToString();
        // Each open editor would show a card for this hero, so exactly one card means exactly one
        // editor.
        Assert.Single(player.Host.Scenes.FindAll<LoadoutCard>(), card => card.Name == hero);
    }

    [Fact]
    public void A_spell_that_comes_along_takes_the_place_of_the_one_that_the_player_chose()
    {
        var past = new BackendPlayer();
        // A fourth spell that is not in the team, which takes three. It must be in the documents
        // before the backend is made.
        past.Inventory.Spells.Add(new Proto.Player.Inventory.Types.Spell { TypeId = SpellTypeId.Tornado, Level = 5 });
        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        static List<SpellTypeId> Along() => [.. Rozaru.Player.Get()!.SavedLoadouts[(int)Rozaru.Player.Get()!.Inventory.Teams.ActiveSlot].Spells];
        var before = Along();
        Assert.Equal(3, before.Count);

        player.Press("Heroes");
        player.Press("Spells");
        player.Press("Tornado");
        player.Press(before[1].ToString());      // this one stays at home
        player.Press("Take along");
        // The order counts: from a, b, c with b chosen to stay, the result is a, Tornado, c, and
        // not a, c, Tornado.
        player.Until(() => Along().SequenceEqual([before[0], SpellTypeId.Tornado, before[2]]), "The spell in the other's place");

        player.Press("Leave at home");
        // Leaving Tornado at home brings back the very spell it replaced, at its old place.
        player.Until(() => Along().SequenceEqual(before), "The other one back");
    }
}
