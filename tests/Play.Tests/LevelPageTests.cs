/*
 * Plays one clan story through the screen, for a player saved one level below the one that opens
 * clans. The saved documents are prepared first and handed to the backend, so the level-up happens
 * on the way to the menu. From there on each step waits for the screen that the next one needs.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;

namespace Play.Tests;

/// Levels come in the menu, where all pages are made already.
public sealed class LevelPageTests
{
    private const int ClansOpen = 13;

    [Fact]
    public void Who_reaches_the_level_for_clans_founds_one_leaves_it_and_joins_another()
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = ClansOpen - 1;
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        // Index 11 holds what level 12 needs to reach 13, as the list begins with level 1. Other
        // currencies get 2000 each.
        foreach (var held in past.Inventory.GameCurrencies)
            held.Count = held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdPlayerXp
                ? BackendPlayer.Records.Levels.LevelUpXpRequirements[ClansOpen - 2] : 2000;
        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        Assert.Equal(ClansOpen, Rozaru.Player.Get()!.Inventory.Player.Level);

        player.Press("Clan");
        player.Press("Start a clan");
        foreach (var (field, text) in new[] { ("Clan name", "Soup and Glory"), ("Clan description", "Two spoons.") })
            player.Host.Scenes.FindAll<TextField>().First(known => known.IsRunning && known.Name == field).Text = text;
        player.Press("Create");
        player.Until(() => player.Sees("Soup and Glory") && player.CanPress("Quests"), "The hall of the new clan");

        player.Press("info");
        player.Press("Leave");
        player.Press("Yes");
        player.Until(() => player.CanPress("Find a clan"), "Other clans");

        player.Until(() => player.CanPress("Wet Seats"), "The list");
        player.Press("Wet Seats");
        player.Press("Join");
        // The list shows this name too, so it is the Quests button that tells the hall from the
        // list.
        player.Until(() => player.Sees("Wet Seats") && player.CanPress("Quests"), "The hall of the other clan");
    }
}
