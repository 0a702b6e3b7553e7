using Game.App;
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
        player.Press("Change team");
        player.Press("Next team");
        var chosen = me.Inventory.Heroes.Select(hero => hero.Id).Take(3).Reverse().ToList();

        player.Press(chosen[0].ToString());
        player.Press("Choose");      // one is no team
        Assert.Equal(Slot.One, me.Inventory.Teams.ActiveSlot);

        foreach (var hero in chosen) player.Press(hero.ToString());
        player.Press("Choose");
        player.Until(() => player.IsInMenu && me.Inventory.Teams.ActiveSlot == Slot.Two, "The second team");
        Assert.Equal(chosen, HeroesPanel.TeamOf(me));
    }
}
