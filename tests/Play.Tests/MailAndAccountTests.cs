/*
 * Walks through mail, news, vouchers, the player's profile and accounts by pressing what the
 * screen shows, then compares the game's own data with what the backend answered. Where a refusal
 * is needed, Spoil replaces the reply for a path, and null lets the backend answer as usual. The
 * Spoil functions capture local variables, so a test turns a refusal into a success by assigning
 * the variable, without setting Spoil again. Account tests also change static settings, which
 * Dispose puts back.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.Api.Game;
using InboxItem = Proto.InboxItem;

namespace Play.Tests;

/// Mail, news, codes, languages and accounts, as one long evening at the settings.
public sealed class MailAndAccountTests : IDisposable
{
    private readonly SpoiltBackend _backend = new();

    /// <summary>
    /// These settings are static and outlive the test, so a simulated platform left here would
    /// reach the next one.
    /// </summary>
    public void Dispose()
    {
        (Settings.SimulatedAccounts, GamesPlatform.Active) = ("", new GamesPlatform());
        _backend.Dispose();
    }

    /// <summary>
    /// Types into the last running field, and needs a dialog with one to be open or on its way. The
    /// field is not emptied first, and the text arrives only as the last wait runs frames.
    /// </summary>
    private static void Write(PlayerOfTheGame player, string text)
    {
        player.Until(() => player.Host.Scenes.FindAll<TextField>().Any(field => field.IsRunning), "Something to write in");
        player.Wait(0.5f);
        player.Host.Scenes.FindAll<TextField>().Last(field => field.IsRunning).Focus();
        player.Host.Input.Typed.Append(text);
        player.Wait(0.1f);
    }

    [Fact]
    public void Mail_brings_what_the_backend_gives_and_nothing_else()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        ulong gold = InventoryExtension.GameCurrencyEnumIdGold;
        InboxItem Letter(long id, string title) => new()
        {
            Id = id, Title = new() { Ref = new() { Raw = title } }, Message = new() { Ref = new() { Raw = "For you" } },
            Prize = new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = gold, Count = 70 } } },
        };
        // A copy, so that the 70 gold reach the player only through the reply and not by changing
        // the live inventory here.
        var richer = Rozaru.Player.Get()!.Inventory.Clone();
        int before = Rozaru.Player.Get()!.Inventory.GetGameCurrency(gold)!.Count;
        richer.GetGameCurrency(gold)!.Count += 70;
        InboxAcceptResponse reply = new() { Error = new ResponseError { Error = Error.InvalidItem } };
        _backend.Spoil = path => path switch
        {
            "inbox/list" => SpoiltBackend.Reply.Of(new InboxListResponse { InboxItems = { Letter(1, "Gone"), Letter(2, "Hello"), new InboxItem { Id = 3 } } }),
            "inbox/accept" => SpoiltBackend.Reply.Of(reply),
            _ => null,
        };

        player.Press("more");
        player.Press("Mail");
        player.Until(() => player.Sees("Hello"), "The letters");
        player.Press("Collect");
        player.Until(() => !player.Sees("Gone"), "The end of the letter that was gone");
        // The letter promised 70 gold, but a refused one goes away and leaves the count as it was.
        Assert.Equal(before, Rozaru.Player.Get()!.Inventory.GetGameCurrency(gold)!.Count);

        reply = new() { NewInventory = richer };
        player.Press("Collect");
        player.Until(() => player.IsInMenu && !player.Sees("Hello"), "The end of the mail");
        // The new inventory holds the 70 already. Adding the prize on top of it would make 140 and
        // fail here.
        Assert.Equal(before + 70, Rozaru.Player.Get()!.Inventory.GetGameCurrency(gold)!.Count);
    }

    [Fact]
    public void News_are_read_and_codes_redeemed()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        int unread = Rozaru.Orrish.Get()!.UnreadNewsMessages;
        player.Press("more");
        player.Press("News");
        // This is the name of an object, not words on the screen; Press takes either.
        player.Press("bg:welcome");
        player.Until(() => player.Sees("who can't sleep"), "The paper");
        Assert.Equal(unread - 1, Rozaru.Orrish.Get()!.UnreadNewsMessages);
        player.Press("close");
        // The first close leaves the paper, the second the list of news behind it.
        player.Press("close");

        EnterVoucherModal.Open();
        Write(player, "nonsense");
        player.Press("OK");
        player.Until(() => player.Sees("We don't know this code"), "The refusal");
        player.Press("OK");
        player.Until(() => player.Sees("nonsense"), "What was typed, for another try");
        player.Press("close");
        ulong gold = InventoryExtension.GameCurrencyEnumIdGold;
        int before = Rozaru.Player.Get()!.Inventory.GetGameCurrency(gold)?.Count ?? 0;
        EnterVoucherModal.Open();
        // The space at the end is deliberate input: the code must be accepted with it.
        Write(player, "blanket ");
        player.Press("OK");
        // A player may hold no gold stack yet, which counts as 0. Any change will do, as the size
        // of the gift is not checked.
        player.Until(() => (Rozaru.Player.Get()!.Inventory.GetGameCurrency(gold)?.Count ?? 0) != before, "The gift");
        player.SeeRewards();
    }

    [Fact]
    public void Name_picture_and_language_are_the_players_own()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        // Held through the whole profile part, so new names and pictures must show up in this same
        // object.
        var me = Rozaru.Player.Get()!;
        Error refusal = Error.NameAlreadyTaken;
        _backend.Spoil = path => refusal == Error.Ok ? null : path switch
        {
            "player/change_name" => SpoiltBackend.Reply.Of(new ChangePlayerNameResponse { Error = new ResponseError { Error = refusal } }),
            "set_player_icon" => SpoiltBackend.Reply.Of(new SetPlayerIconResponse { Error = new ResponseError { Error = refusal } }),
            _ => null,
        };
        string name = me.DisplayName;
        PlayerRenaming.Open();
        Write(player, "Mo");
        player.Press("Save");
        player.Until(() => player.Sees("already been taken"), "The refusal");
        player.Press("OK");
        Assert.Equal(name, me.DisplayName);
        refusal = Error.Ok;
        // Nothing is typed again: the dialog must have kept the text through the refusal.
        player.Press("Save");
        // Only the end is compared, since earlier text may stand before what Write added.
        player.Until(() => me.DisplayName.EndsWith("Mo", StringComparison.Ordinal), "The new name");

        ulong picture = me.Inventory.Player.CurrentIconV2;
        refusal = Error.NotUnlocked;
        ChoosePicture();
        player.Press("OK");
        Assert.Equal(picture, me.Inventory.Player.CurrentIconV2);
        refusal = Error.Ok;
        ChoosePicture();
        player.Until(() => me.Inventory.Player.CurrentIconV2 != picture, "The new picture");
        player.Press("close");

        var game = Shell.Instance;
        player.Press("more");
        player.Press("Settings");
        player.Press("English");
        player.Press("Deutsch");
        // A restart makes a new Shell. Null in between doesn't count, or the wait would end before
        // the new one is there.
        player.Until(() => Shell.Instance is { } now && now != game, "The new start");
        player.ReachMenu();
        Assert.True(player.Sees("Geschenke"));
        // The language is static too, and other tests look for English words.
        Engine.Texts.Selected = Engine.Texts.Locales.First(locale => locale.Code == "en");

        void ChoosePicture()
        {
            // Opened only when missing, as the second call finds it still there after the refusal.
            if (player.Host.Scenes.FindFirst<InspectPlayerModal>() is null) InspectPlayerModal.Open()!.Setup(me.DisplayName, "");
            player.Press("Player icon");
            player.Press("Picture 1");
            player.Press("Use this");
        }
    }

    [Fact]
    public void An_account_keeps_the_game_while_another_is_played()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        SettingsModal.Open(SettingsModal.Mode.Account);
        player.Press("Log in");
        // No simulated platform is set yet, so logging in can only say that there are no accounts.
        player.Until(() => player.Sees("No accounts here"), "The plain truth");
        player.Press("OK");
        player.Press("close");

        (Settings.SimulatedAccounts, GamesPlatform.Active) = ("ida", new SimulatedGamesPlatform());
        string own = Rozaru.Orrish.Get()!.GetPlayerId()!;
        Fail("Log in", "C23-4");
        SignIn("Log in", "mo");
        // A first sign-in as mo keeps the game played so far, so the id stays the same. Only ida,
        // listed above as a simulated account, brings another game.
        Assert.Equal(own, Rozaru.Orrish.Get()!.GetPlayerId());
        Fail("DEV: Log in on the web", "C23-102");
        SignIn("DEV: Log in on the web", "ida");
        Assert.NotEqual(own, Rozaru.Orrish.Get()!.GetPlayerId());
        // With an empty name nothing is typed, and the game from before comes back.
        SignIn("Log in", "");
        Assert.Equal(own, Rozaru.Orrish.Get()!.GetPlayerId());

        void Fail(string how, string code)
        {
            SettingsModal.Open(SettingsModal.Mode.Account);
            player.Press(how);
            Write(player, "offline");
            player.Press("Sign in");
            player.Until(() => player.Sees(code), "The failure");
            player.Press("OK");
        }

        void SignIn(string how, string name)
        {
            // After a failure the account page may still be open, and is then used as it is.
            if (!player.Sees(how)) SettingsModal.Open(SettingsModal.Mode.Account);
            var game = Shell.Instance;
            player.Press(how);
            if (name.Length > 0)
            {
                Write(player, name);
                player.Press("Sign in");
            }
            player.Until(() => Shell.Instance is { } now && now != game, "The new start");
            player.ReachMenu();
        }
    }
}
