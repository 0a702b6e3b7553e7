/*
 * Trains and ranks heroes, collects quests and leafs through the hero pages by pressing what is on
 * the screen. The tests prepare an account with enough levels, cards or money, act through
 * PlayerOfTheGame, and wait until the client's copy of the inventory or the page shows the result.
 * Several of them tap faster than the game answers or celebrates, to check that taps are neither
 * lost nor paid for twice.
 */
using System.Globalization;
using Core;
using Engine;
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto.GameData.Quests;

namespace Play.Tests;

/// What a player does for his heroes between battles.
public sealed class HeroTests
{
    [Fact]
    public void A_hero_is_trained_on_his_own_page()
    {
        using var backend = new SpoiltBackend();
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachMenu();
        player.Press("Heroes");
        player.Wait(1);
        player.Press("Lv 1");
        player.Until(() => player.Sees("Level up"), "The hero");
        // Read before the level is bought. Behind "Power" comes first the promised gain and then
        // the present power; behind "Your team" comes the team's sum. With 100, a gain of 12 and a
        // team of 300, the pages must later show 112 and 312.
        int power = After<InspectHeroFullScreenModal>("Power", 2), promised = After<InspectHeroFullScreenModal>("Power", 1),
            team = After<HeroesRootPanel>("Your team", 1);
        Assert.True(promised > 0);
        player.Press("Level up");
        // The inventory changes before the labels have to, so the numbers on the page are awaited
        // separately afterwards.
        player.Until(() => Rozaru.Player.Get()!.Inventory.Heroes.Any(trained => trained.Level == 2), "The next level");

        // What the page promised has come, there and in the list behind it.
        player.Until(() => After<InspectHeroFullScreenModal>("Power", 2) == power + promised, "The power that was promised");
        player.CloseAll();
        player.Until(() => After<HeroesRootPanel>("Your team", 1) == team + promised && player.Sees("Lv 2"), "The same in the list");

        // The number that stands so many words after a caption.
        int After<T>(string caption, int words) where T : Component
        {
            // Only labels that are running count, in the order of the tree, so the distance from
            // caption to number depends on the layout of the page. A label added between them
            // would shift it. NumberStyles.Integer takes a leading sign, so "+12" is read as 12.
            var all = player.Host.Scenes.FindFirst<T>()!.Object.GetAllInChildren<Label>().Where(label => label.IsRunning).Select(label => label.Text).ToList();
            return int.Parse(all[all.IndexOf(caption) + words], NumberStyles.Integer, CultureInfo.InvariantCulture);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_skill_is_celebrated_and_the_page_goes_on(bool byKey)
    {
        var past = new BackendPlayer();
        foreach (var trained in past.Inventory.Heroes) trained.Level = 2;      // the next level opens a skill
        // Money is raised to at least 5000 for the training, while the player's experience keeps
        // its value.
        foreach (var held in past.Inventory.GameCurrencies)
            held.Count = Math.Max(held.Count, held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdPlayerXp ? 0 : 5000);

        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachMenu();
        player.Press("Heroes");
        player.Wait(1);
        player.Press("Lv 2");
        player.Press("Level up");
        player.Until(() => player.Host.Scenes.FindFirst<CardLevelUpModal>() is not null, "The celebration");
        // The celebration is left alone for a while before the tap or key that should end it.
        player.Wait(4);
        if (byKey) player.PressEnter();
        else player.TapAnywhere();
        player.Until(() => player.Host.Scenes.FindFirst<CardLevelUpModal>() is null, "The end of the celebration");
        // The tap or key may close only the celebration. The hero's page beneath it must still be
        // open, and the menu must not have been left.
        Assert.True(player.IsInMenu && player.Host.Scenes.FindFirst<InspectHeroFullScreenModal>() is not null);
    }

    [Fact]
    public void A_double_tap_pays_for_one_star()
    {
        var past = new BackendPlayer();
        var hero = past.Inventory.Heroes[0].Id;
        // Cards and money are plentiful, so that a star rank of 2 at the end is not merely the
        // result of running out of them.
        past.Inventory.HeroCards.Add(new Proto.Player.Inventory.Types.HeroCards { Id = hero, CardsOwned = 5000 });
        foreach (var held in past.Inventory.GameCurrencies)
            held.Count = Math.Max(held.Count, held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdPlayerXp ? 0 : 50000);

        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        player.Press("Heroes");
        player.Press(hero.ToString());
        player.Press("Rank up");
        player.Until(() => Trained().StarRank == 2, "The second star");
        // These are bare touches at the button's place, made without waiting for the button to be
        // ready again. Neither may buy a third star.
        player.Touch(Interface.Current.Pointers.PlaceToPress("Rank up")!.Value);      // while the first is celebrated
        player.Touch(Interface.Current.Pointers.PlaceToPress("Rank up")!.Value);
        player.Press("Level up");      // this one needn't wait
        // Waiting for the level gives the two touches before it time to take effect, so the star
        // rank is checked only after they could have done harm.
        player.Until(() => Trained().Level == 2, "The next level");
        Assert.Equal(2, Trained().StarRank);

        // Looks the hero up anew on each call, so a wait sees the current state and not an object
        // from before an update.
        Proto.Player.Inventory.Types.Hero Trained() => Rozaru.Player.Get()!.Inventory.FindHero(hero)!;
    }

    [Fact]
    public void Each_of_four_quick_taps_brings_a_level()
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 10;
        var hero = past.Inventory.Heroes[0].Id;
        // Four levels are to be bought in a row, so the purse is filled well beyond the price of
        // one.
        foreach (var held in past.Inventory.GameCurrencies)
            held.Count = Math.Max(held.Count, held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdPlayerXp ? 0 : 50000);
        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        player.Press("Heroes");
        player.Press(hero.ToString());
        player.Wait(0.5f);
        // The place is worked out once and tapped four times, without waiting for an answer in
        // between. From level 1 that must give 1 + 4 = 5; a swallowed tap would leave the hero
        // lower.
        player.TapQuickly(Interface.Current.Pointers.PlaceToPress("Level up")!.Value, 4);
        player.Until(() => Rozaru.Player.Get()!.Inventory.FindHero(hero)!.Level == 5, "The fifth level");
    }

    /// The next quest slides under the finger, or is still on its way there.
    [Theory]
    [InlineData(0)]
    [InlineData(250)]
    public void Each_of_four_quick_taps_collects_a_quest(int slowness)
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 10;
        // None is collected at the start, so the count at the end comes from the taps alone.
        foreach (var quest in past.Inventory.QuestGroupProgress.SelectMany(group => group.Quests)) quest.State = QuestProgressState.PendingCollect;
        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        player.Press("Quests");
        player.Press("Deeds");      // the others are new each day
        player.Until(() => player.CanPress("Collect"), "The quests");
        player.Wait(0.5f);
        // Delays replies by the given milliseconds. It is set only once the list is open, so login
        // and menu are not slowed down.
        backend.Spoil = _ =>
        {
            Thread.Sleep(slowness);
            return null;
        };
        // All four taps go to the button with the greatest Y. After a reward is collected, the
        // next quest has to take that same place, or be counted while it is still moving there.
        player.TapQuickly(player.Host.Scenes.FindAll<QuestDisplay>().Where(quest => quest.IsRunning).Select(quest => quest.Button.Rect.GetWorldAABox().Center)
            .MaxBy(at => at.Y), 4);
        player.Until(() => Collected() == 4, "Four rewards");

        int Collected() => Rozaru.Player.Get()!.Inventory.QuestGroupProgress.Sum(group => group.Quests.Count(quest => quest.State == QuestProgressState.Collected));
    }

    [Fact]
    public void Arrows_lead_through_the_heroes_as_they_are_listed()
    {
        using var backend = new SpoiltBackend();
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        player.Press("Heroes");
        player.Wait(0.5f);
        // The order is taken from the cards in the list, since the arrows have to follow it.
        var listed = player.Host.Scenes.FindFirst<HeroesPanel>()!.Object.GetAllInChildren<CardsPanelCard>().Select(card => card.Name).ToList();
        player.Press(listed[1]);
        player.Wait(0.5f);
        // The second hero, index 1, is open. "next" must lead to 2, and "previous" twice back over
        // 1 to 0, the first in the list.
        foreach (var (arrow, hero) in new[] { ("next", 2), ("previous", 1), ("previous", 0) })
        {
            var button = player.Host.Scenes.FindAll<ScalingButton>().First(button => button.Name == arrow).Rect;
            player.Touch((Vector2)button.PointToWorld(button.Area.Center));
            // The portrait's first child bears the name of the hero shown, which is compared with
            // the name of his card.
            Assert.Equal(listed[hero], player.Host.Scenes.FindFirst<HeroPortraitItem>()!.heroImage.Transform.Children[0].Name);
        }
    }
}
