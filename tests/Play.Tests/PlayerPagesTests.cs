/*
 * Runs the whole game against a local backend and walks through the player's own pages as a finger
 * would. Each test starts a PlayerOfTheGame on a backend's address, reaches the menu, presses
 * elements by name or text, and waits with Until before it checks the client's state through
 * Rozaru. Where the backend must refuse, count or invent something, the test sets Spoil, which
 * sees a call's path before the real backend does. Tests that need a certain past prepare a
 * BackendPlayer first and hand its Documents to a backend of their own.
 */
using System.Numerics;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.Api.Game;
using Proto.DurationTimer;

namespace Play.Tests;

/// The player's own pages: trophies, name, and waits that can be shortened.
public sealed class PlayerPagesTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees what another one did
    /// to this backend. Tests that need a prepared player leave it idle and start their own.
    /// </summary>
    private readonly SpoiltBackend _backend = new();

    public void Dispose() => _backend.Dispose();

    [Fact]
    public void A_trophy_reward_is_gone_only_when_the_backend_gave_it()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        var inventory = Rozaru.Player.Get()!.Inventory;
        // This changes the client's inventory only. The backend knows nothing of these trophies,
        // so both answers to the collecting have to come from Spoil.
        inventory.Player.MaxTrophies = 30;      // one reward
        ConsumeTrophyProgressRewardResponse reply = new() { Error = new ResponseError { Error = Error.GenericError } };
        // The lambda holds the variable and not its value. Assigning another reply further down is
        // enough to turn the refusal into a success.
        _backend.Spoil = path => path == "tp/consume" ? SpoiltBackend.Reply.Of(reply) : null;

        player.Press("more");
        player.Press("Trophies");
        player.Press("Collect");
        player.Press("OK");
        // After the refusal the button has to be offered again, and the list of consumed rewards
        // has to be empty still; otherwise the player would lose a reward that was never given.
        player.Until(() => player.IsInMenu && player.Sees("Collect"), "The reward, back again");
        Assert.Empty(Rozaru.Player.Get()!.Inventory.ConsumedTrophyRewardIds);

        // A clone, so that the client's own inventory stays as it is until the answer arrives.
        // Were the id added to the original, the reward would be gone without any answer.
        var richer = inventory.Clone();
        richer.ConsumedTrophyRewardIds.Add(1);
        reply = new() { NewInventory = richer };
        player.Press("Collect");
        player.Until(() => player.IsInMenu && !player.Sees("Collect"), "The collected reward");
        Assert.Equal(0, Rozaru.Player.Get()!.MetaGame!.UncollectedTrophyRewardsCount());
    }

    [Fact]
    public void A_finger_that_is_on_the_maps_chest_opens_it_also_when_news_of_the_map_come()
    {
        var past = new BackendPlayer();
        // All 64 bits are set, so no tutorial that has its bit in this mask counts as unseen.
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        past.End(past.Start());
        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        var chest = Engine.Ui.Interface.Current.Pointers.PlaceToPress(graphic => graphic.Object.Get<CampaignChest>() is not null)!.Value;
        player.Host.Input.Touch(0, chest, isDown: true);
        player.Wait(0.1f);
        // The refresh comes while the finger is still down. The release at the same place must
        // nevertheless count as a press on the chest, even if the refresh has renewed what is
        // shown there.
        player.Host.Scenes.FindFirst<CampaignChestsPresenter>()!.RefreshCampaignChests();
        player.Wait(0.1f);
        player.Host.Input.Touch(0, chest, isDown: false);
        player.Until(() => player.Host.Scenes.FindFirst<OpenChestModal>() is not null, "What is in it");
    }

    [Fact]
    public void A_player_gets_another_name()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        PlayerRenaming.Open();
        player.Wait(0.5f);
        player.Host.Scenes.FindAll<Engine.Ui.TextField>().Single(field => field.Name == "Name field").Focus();
        player.Host.Input.Typed.Append("Mo");
        player.Wait(0.1f);
        player.Press("Save");
        player.Until(() => player.IsInMenu && !player.Sees("Save"), "The new name");
        // Only the end is compared, because the typed letters are appended and the field may
        // already hold a name.
        Assert.EndsWith("Mo", Rozaru.Player.Get()!.DisplayName);
    }

    [Fact]
    public void The_profile_tells_what_the_next_level_brings()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        player.Press("Player icon");
        player.Press("Your level");
        player.Until(() => player.Sees("Rewards at level 2"), "What comes next");
        player.Press("OK");
        // Both halves are needed: the profile's text alone could be found while the rewards still
        // lie over it.
        player.Until(() => player.Sees("Foes beaten") && !player.Sees("Rewards at level 2"), "The profile");
    }

    [Fact]
    public void Pages_that_were_closed_no_longer_listen()
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 12;
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        // Each row is a way of presses from the menu to a page that opens as a modal. Its last
        // step also names the wait, so a failure tells which page did not open.
        foreach (string[] way in new string[][] { ["Player icon"], ["Quests"], ["Heroes", "Lv 1"], ["Spells", "Fireball"], ["Clan", "Second Shelf"] })
        {
            foreach (string step in way) player.Press(step);
            player.Until(() => Rozaru.Modals.Get()!.IsModalOpen(), way[^1]);
            player.CloseAll();      // and nobody who is gone listens
        }
    }

    /// Otherwise a slow line is busy with them for many seconds.
    [Fact]
    public void What_is_new_is_reported_as_seen_once()
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 20;
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        past.Login();
        // The number of set bits, which is the number of features marked as new. It is read after
        // Login and before the game starts, as the game's reports may take marks away.
        int marks = BitOperations.PopCount(past.Inventory.NewItems.Features);
        using var backend = new SpoiltBackend(past.Documents);
        int reports = 0;
        // Counts only. Null lets the call through, so the real backend still takes the marks away
        // as it would without the test.
        backend.Spoil = path =>
        {
            if (path == "newitems/consume") reports++;
            return null;
        };
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        // A report may still be under way when the menu is quiet. Counting before the last answer
        // could miss it.
        player.Until(() => !backend.IsAsked, "The last answer");
        // At least one report proves that marks are reported at all; more reports than marks would
        // mean that some were sent repeatedly.
        Assert.InRange(reports, 1, marks);
    }

    [Fact]
    public void A_wait_ends_for_gems()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        var inventory = Rozaru.Player.Get()!.Inventory;
        (inventory.DurationTimers ??= new()).Timers_[77] = new Progress { Uid = 77,
            FinishAt = Rozaru.Player.Get()!.ServerTimeRaw + 1500 };      // a gem for ten minutes
        // An answer without an Error counts as success. The real backend could not give it, since
        // the timer exists in the client's inventory alone.
        _backend.Spoil = path => path == "timer/speed_up" ? SpoiltBackend.Reply.Of(new TimerSpeedUpResponse()) : null;
        bool isDone = false;
        TimerSpeedUpModal.Open().Setup(new ProgressRef { Uid = 77 }, null, () => isDone = true);
        // 1500 seconds at a gem for each 600 make 2.5, rounded up to 3. The few seconds that pass
        // meanwhile do not matter, because the price stays 3 until 1200 are left.
        player.Until(() => player.Sees(" 3"), "The price");
        player.Press("Finish now");
        player.Until(() => isDone && !player.Sees("Finish now"), "The end of the wait");
    }
}
