/*
 * Buys a star, clothes and a new picture through the menu, ends the game, and checks in a second
 * session that they are still there. Both sessions share one backend, one clock and one folder of
 * game files, so the second one sees what the first has left. The constructor provides the cards,
 * the frame and the money for it.
 */
using Engine;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Proto;

namespace Play.Tests;

/// What a player of some days does for heroes and for himself, and finds again.
public sealed class HeroLooksTests : IDisposable
{
    private readonly MovedClock _clock = new();
    private readonly SpoiltBackend _backend;

    public HeroLooksTests()
    {
        var past = new BackendPlayer();
        past.Inventory.HeroCards.Add(new Proto.Player.Inventory.Types.HeroCards { Id = CharacterTypeId.Tulve, CardsOwned = 200 });
        past.Inventory.Customizations.PlayerIconFramesV2.Add(2);
        // Lifts the currencies to at least 5000 but leaves the player's experience alone, for that
        // is no money to spend.
        foreach (var held in past.Inventory.GameCurrencies)
            held.Count = Math.Max(held.Count, held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdPlayerXp ? 0 : 5000);
        _backend = new SpoiltBackend(past.Documents, time: _clock);
    }

    public void Dispose() => _backend.Dispose();

    private static Player Me => Rozaru.Player.Get()!;
    private static Proto.Player.Inventory.Types.Hero Nix => Me.Inventory.FindHero(CharacterTypeId.Tulve)!;

    private static (ulong, ulong) Shown => (Me.Inventory.Player.CurrentIconV2, Me.Inventory.Player.CurrentIconFrameV2);

    private static void TapThroughChests(PlayerOfTheGame player)
    {
        // The chest needs a moment to appear; without the wait the loop could find no window and
        // end at once.
        player.Wait(1);
        player.Until(() =>
        {
            if (player.Host.Scenes.FindFirst<OpenChestModal>() is null && player.Host.Scenes.FindFirst<DisplayPrizeModal>() is null) return true;
            player.TapAnywhere();
            return false;
        }, "The end of the chest");
    }

    [Fact]
    public void A_star_new_clothes_and_another_picture_are_there_after_a_new_start()
    {
        string folder;
        (ulong, ulong) shown;
        using (var player = new PlayerOfTheGame(_backend.Address))
        {
            // The folder is noted while the first player runs, since the second has to be started
            // with the same one.
            folder = GameFiles.Folder;
            player.ReachMenu();
            player.Press("Heroes");
            player.Press("Tulve");
            player.Press("Rank up");
            player.Until(() => Nix.StarRank == 2, "The second star");
            player.Press("Collect");      // the player himself has risen
            TapThroughChests(player);

            player.Press("Looks");
            player.Press("FestivalNix");
            player.Press("Buy now");
            player.Press("Buy");
            player.Until(() => Me.Inventory.OwnsHeroSkin(HeroSkinId.FestivalNix), "The clothes");
            TapThroughChests(player);
            player.Press("Wear this");
            player.Until(() => Nix.VisualVariantSkin == "festival", "The new look");
            player.Press("close");
            player.Press("Leave");

            // Taken before the change, because the wait below ends as soon as icon or frame
            // differs. The two assertions then demand that both have changed.
            var before = Shown;
            player.Press("Player icon");
            player.Press("Player icon");
            player.Press("Picture 1");
            player.Press("Frames");
            player.Press("Picture 1");
            player.Press("Use this");
            player.Until(() => Shown != before, "The new picture");
            Assert.NotEqual(before.Item1, Shown.Item1);
            Assert.NotEqual(before.Item2, Shown.Item2);
            shown = Shown;
        }
        // Time passes between the sessions, so what was bought must also outlast a later login.
        _clock.Wait(72);
        using (var player = new PlayerOfTheGame(_backend.Address, folder))
        {
            player.ReachMenu();
            // Compares the star, the skin and the pair of icon and frame at once with what the
            // first session ended with.
            Assert.Equal((2, "festival", shown), (Nix.StarRank, Nix.VisualVariantSkin, Shown));
        }
    }
}
