/*
 * Plays the clan pages from the player's side: a real client is driven by the words on its buttons
 * and checked by what it shows and what its player state holds. Each test goes through Enter,
 * which readies _past, starts a backend from its documents and leaves the player on the clan page.
 * From there Write types, Told reads and dismisses a message, and Refuse makes the backend turn
 * down one request. A refusal stays in force until _backend.Spoil is set again, so tests clear it
 * before the try that should succeed.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;

namespace Play.Tests;

/// From a clan of one's own to somebody else's, with every refusal on the way.
public sealed class ClanTests : IDisposable
{
    /// <summary>
    /// Id of the currency that the chest pays out and the clan shop takes.
    /// </summary>
    private const ulong Token = 61084307523969;

    /// <summary>
    /// The state the backend starts from. Enter hands over its documents, so whatever a test needs
    /// in the past is played on it before that.
    /// </summary>
    private readonly BackendPlayer _past = new();
    /// <summary>
    /// Set by Enter and used by Dispose, so a test has to pass through Enter.
    /// </summary>
    private SpoiltBackend _backend = null!;

    public void Dispose() => _backend.Dispose();

    /// <summary>
    /// Looked up anew at each use, and there only once the client has logged in.
    /// </summary>
    private static Player Me => Rozaru.Player.Get()!;
    /// <summary>
    /// A currency the player has never held has no entry and counts as 0, so a test can wait for
    /// the first coin.
    /// </summary>
    private static int Count(ulong currency) => Me.Inventory.GetGameCurrency(currency)?.Count ?? 0;

    /// <summary>
    /// Order matters here: _past is filled first, because the backend is built from its documents.
    /// The gold of 2000 covers the 500 that a new clan costs. A test that moves time passes its own
    /// clock.
    /// </summary>
    private PlayerOfTheGame Enter(MovedClock? time = null)
    {
        _past.Inventory.Player.Level = 20;
        _past.Inventory.TutorialsSeen = ulong.MaxValue;
        // Changes an entry that is there already and adds none.
        foreach (var held in _past.Inventory.GameCurrencies)
            if (held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdGold) held.Count = 2000;
        _backend = new SpoiltBackend(_past.Documents, time: time);
        var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        player.Wait(1);
        player.Host.Scenes.FindFirst<DailyLoginBonusModal>()?.Close();      // whoever was away for a week gets one
        player.Press("Clan");
        return player;
    }

    private static void Write(PlayerOfTheGame player, string field, string text)
    {
        // Several fields can share a name while pages lie over each other, so the last running one
        // is taken. Last throws if there is none, which fails the test at once.
        var input = player.Host.Scenes.FindAll<TextField>().Last(known => known.IsRunning && known.Name == field);
        // Emptied first, since typed letters would otherwise join what an earlier try left there.
        // Focus has to come before the typing, and the short wait lets the game read the letters
        // before the next press.
        input.Text = "";
        input.Focus();
        player.Host.Input.Typed.Append(text);
        player.Wait(0.1f);
    }

    /// <summary>
    /// Replaces the whole handler, so only one path is refused at a time and an earlier refusal
    /// ends here. Null for the other paths leaves the answer to the backend itself.
    /// </summary>
    private void Refuse(string path, IMessage reply) => _backend.Spoil = asked => asked == path ? SpoiltBackend.Reply.Of(reply) : null;

    private static void Told(PlayerOfTheGame player, string message, string button = "OK")
    {
        player.Until(() => player.Sees(message), message, 5);
        player.Press(button);
        // Waiting for the message to go keeps the next check honest: two refusals in a row can
        // show the same text, as "CJO" does, and the second would pass on the first one's dialog.
        player.Until(() => !player.Sees(message), $"The end of \"{message}\"");
    }

    [Fact]
    public void A_player_founds_a_clan_leads_it_and_leaves()
    {
        using var player = Enter();
        // Read before the first try, so the sum at the end also shows that none of the refused
        // tries cost anything.
        int gold = Count(InventoryExtension.GameCurrencyEnumIdGold);
        player.Press("Start a clan");
        player.Press("Create");
        Told(player, "Clan name is still empty", "Close");
        // Two letters are too few, but the empty description is named first. The length is
        // complained of only once both fields are filled.
        Write(player, "Clan name", "Ox");
        player.Press("Create");
        Told(player, "About the clan is still empty", "Close");
        Write(player, "Clan description", "Two spoons, <b>one</b> pot.");
        player.Press("Create");
        Told(player, "3 to 20 letters", "Close");
        Write(player, "Clan name", "the night latch");
        player.Press("Create");
        Told(player, "called \"the night latch\" already");
        Write(player, "Clan name", "Soup and Glory");
        // The second and third texts contain the start of what was typed, "Two" from the
        // description and "Soup" from the name, so they also prove that the message quotes the
        // right field.
        foreach (var (refusal, told) in new[] { (Error.ClanNameHasProfanity, "grandmother"), (Error.ClanDescHasProfanity, "not for everybody: \"Two"),
            (Error.ClanNameAndDescHasProfanity, "Neither \"Soup") })
        {
            Refuse("create_clan", new CreateClanResponse { Error = new() { Error = refusal } });
            player.Press("Create");
            Told(player, told);
        }
        _backend.Spoil = _ => null;
        player.Press("next");      // on request
        player.Press("Create");
        player.Until(() => Me.ClanInfo?.Name == "Soup and Glory" && player.Sees("Soup and Glory"), "The hall");
        // From 2000 down to 1500: paid once, in spite of all the tries before.
        Assert.Equal(gold - 500, Count(InventoryExtension.GameCurrencyEnumIdGold));

        player.Press("info");
        player.Until(() => player.Sees("Two spoons, <b>one</b> pot."), "The clan from inside");
        player.Press("Requests");
        player.Until(() => player.Host.Scenes.FindFirst<JoinClanRequestBar>() is not null, "Requests");
        // The bar is pressed by the text of its own first label, as the test can't know who will
        // ask.
        player.Press(player.Host.Scenes.FindFirst<JoinClanRequestBar>()!.Object.GetInChildren<Label>()!.Text);
        player.Until(() => player.Sees("Not in a clan"), "Who asks to come in");
        player.Press("close");
        player.Press("Accept all");
        // Reads the list afresh at each call, so it follows promotions and departures. The leader,
        // here the player himself, is left out.
        MenuClanMemberBar[] Others() =>
            [.. player.Host.Scenes.FindAll<MenuClanMemberBar>().Where(bar => bar.IsRunning && bar.ClanMemberRole != ClanMemberRole.Leader)];
        player.Until(() => Others().Length > 0, "The first members");
        int members = Others().Length;

        // Labels of one or two characters are passed over to reach the name. It is kept as text,
        // because the first bar may be another member's after the promotion.
        string name = Others()[0].Object.GetAllInChildren<Label>().First(label => label.Text.Length > 2).Text;
        player.Press(name);
        player.Press("Promote");
        player.Press("Elder");
        player.Press("Accept");
        player.Until(() => Others().Any(bar => bar.ClanMemberRole == ClanMemberRole.Elder), "The elder");
        player.Press(name);
        Refuse("kick_clan_member", new KickClanMemberResponse { Error = new() { Error = Error.NotUnlocked } });
        player.Press("Send away");
        Told(player, "CKM");
        _backend.Spoil = _ => null;
        player.Press("Send away");
        // Compared with the number from before the refused try, so exactly one member may be
        // missing after both.
        player.Until(() => Others().Length == members - 1, "The empty chair");

        player.Press("bell");
        player.Until(() => player.Sees("What should everybody know?"), "The notice");
        player.Host.Scenes.FindFirst<Game.Ui.DevInputBoxModal>()!.Object.GetInChildren<TextField>()!.Focus();
        player.Host.Input.Typed.Append("Soup at <i>eight</i>");
        player.Wait(0.1f);
        player.Press("OK");
        // Waits for the player state and the page together, as either alone could be ahead of the
        // other.
        player.Until(() => Me.PlayerClanInfo?.ClanMessageInfo.Message == "Soup at <i>eight</i>" && player.Sees("Write here"), "The notice above the chat");

        player.Press("info");
        player.Press("Change");
        Write(player, "Clan description", "Three spoons.");
        player.Press("Save");
        player.Until(() => player.Sees("Three spoons."), "The new description");
        player.Press("Leave");
        player.Press("Yes");
        player.Until(() => Me.ClanInfo is null && player.Sees("Find a clan"), "Other clans");
    }

    [Fact]
    public void A_player_joins_a_clan_and_talks_there()
    {
        using var player = Enter();
        player.Press("Find a clan");
        // Tags in the search have to come back in the message as the letters that were typed.
        Write(player, "Clan name", "<b>nobody</b>");
        player.Press("Find a clan");
        Told(player, "goes by \"<b>nobody</b>\"");
        player.Press("Find a clan");
        Write(player, "Clan name", "long nap");
        player.Press("Find a clan");
        // The clan is still in the list that was found, but asking for its details fails, as when
        // it closes in between.
        Refuse("clan_info", new ClanInfoResponse { Error = new() { Error = Error.ClanNotFound } });
        player.Press("The Long Nap");
        Told(player, "Somebody closed it");
        _backend.Spoil = _ => null;
        player.Press("The Long Nap");
        foreach (var (refusal, told) in new[] { (Error.ClanIsFull, "CJO"), (Error.ClanNotFound, "CJO") })
        {
            Refuse("join_clan", new JoinClanResponse { Error = new() { Error = refusal } });
            player.Press("Join");
            Told(player, told);
        }
        _backend.Spoil = _ => null;
        player.Press("Join");
        player.Until(() => Me.IsClanMember && player.Sees("Write here"), "The hall");

        Write(player, "Chat", "I <3 soup");
        // Held for a moment before the release, so that the game has time to notice the key.
        player.Host.Input.Press(Engine.Key.Enter);
        player.Wait(0.1f);
        player.Host.Input.Release(Engine.Key.Enter);
        // The chat wraps the "<" in noparse, so "I <3 soup" is drawn as written and not read as
        // the start of a tag.
        player.Until(() => player.Sees("I <noparse><</noparse>3 soup"), "What was said");
        player.Press("Battle");
        player.Press("Clan");
        player.Until(() => player.Sees("I <noparse><</noparse>3 soup"), "What was said before");

        // Changed after the message was sent: the bubble has to follow the present name and not
        // keep the old one.
        Me.DisplayName = "Sir Soup";
        player.Until(() => player.Host.Scenes.FindAll<ChatSpeechBubble>().SelectMany(said => said.Object.GetAllInChildren<Label>())
            .Any(label => label.Text == "Sir Soup"), "The new name beside it");

        // The menu opens where a friendly battle was found.
        var before = Game.Meta.MainMenuScene.Instance;
        // The old menu would meet the other two conditions at once, so the wait also asks for an
        // instance other than the one before.
        Shell.Instance!.LoadMainMenuScene(null);
        player.Until(() => Game.Meta.MainMenuScene.Instance != before && player.IsInMenu && player.CanPress("share"), "The hall after a battle");

        player.Press("share");
        player.Press("Team 1");
        player.Until(() => player.Sees("Team: "), "The team");
        // The placeholder must have given way to a real name in the shared text.
        Assert.False(player.Sees("{hero}"));
        player.Press("share");
        player.Until(() => player.Sees("You can share again"), "The wait");

        player.Press("info");
        player.Press("Leave");
        // Set before "Yes", as that is the press that sends the request.
        Refuse("leave_clan", new LeaveClanResponse { Error = new() { Error = Error.GenericError } });
        player.Press("Yes");
        Told(player, "CLE");
        _backend.Spoil = _ => null;
        player.Press("Leave");
        player.Press("Yes");
        player.Until(() => !Me.IsClanMember && player.Sees("Find a clan"), "Other clans");
    }

    [Fact]
    public void A_closed_clan_lets_the_player_in_while_he_looks_at_it()
    {
        var (time, device) = (new MovedClock(), TimeService.Device);
        // Server and device share one clock here, so a single step moves both. The device clock is
        // static and would reach into other tests if it weren't put back at the end.
        TimeService.Device = time;
        try
        {
            using var player = Enter(time);
            player.Press("Find a clan");
            Write(player, "Clan name", "second shelf");
            player.Press("Find a clan");
            player.Press("Second Shelf");
            player.Press("Ask to join");
            Told(player, "Now the clan decides");
            player.Until(() => player.CanPress("Take back"), "The way back");
            // In hours, a little over a day. Nothing is pressed afterwards: the open page itself
            // has to change from "Take back" to "Leave".
            time.Wait(30);
            player.Until(() => player.CanPress("Leave"), "The way out");
            Assert.False(player.CanPress("Take back"));
        }
        finally { TimeService.Device = device; }
    }

    /// On another device, or because somebody let him in.
    [Fact]
    public void Who_is_in_a_clan_already_comes_to_that_one()
    {
        using var player = Enter();
        player.Press("Find a clan");
        Write(player, "Clan name", "long nap");
        player.Press("Find a clan");
        player.Press("The Long Nap");
        // The refusal brings the clan along, and the client has to take it over from there
        // although the reply is an error.
        Refuse("join_clan", new JoinClanResponse { Error = new() { Error = Error.AlreadyMemberOfClan },
            PlayerClanInfo = new() { ClanInfo = new() { ClanDbKey = "owls", Name = "The Night Owls" }, ChestInfo = new(), ClanMessageInfo = new() } });
        string? clan = null;
        // Subscribed before the press, and ??= keeps the first name that arrives, so later changes
        // can't hide a wrong one.
        Me.PlayerClanInfoChangedEvent += (_, now) => clan ??= now?.ClanInfo?.Name;
        player.Press("Join");
        Told(player, "in The Night Owls already");
        Assert.Equal("The Night Owls", clan);
    }

    [Fact]
    public void A_win_counts_for_the_chest_and_the_chest_fills_the_purse_for_the_shop()
    {
        // Set here as well as in Enter, because this test joins and fights on _past before any
        // client is there.
        _past.Inventory.Player.Level = 20;
        _past.Wait(1);
        _past.Login();
        // An open clan takes the player at once, with no one to accept him first.
        var clan = _past.Ask<ClanInfoListResponse>("clan_info_list", new ClanInfoListRequest()).Clans.First(clan => clan.ClanType == ClanType.Open);
        _past.Ask<JoinClanResponse>("join_clan",
            new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = clan.ClanDbKey });
        int before = _past.Ask<PendingNotificationsResponse>("get_pending_notifications", new PendingNotificationsRequest()).PlayerClanInfo.ChestInfo.ArenaWins;
        _past.End(_past.Start(isFirst: true));
        Assert.Equal(before + 1,
            _past.Ask<PendingNotificationsResponse>("get_pending_notifications", new PendingNotificationsRequest()).PlayerClanInfo.ChestInfo.ArenaWins);
        // A week on, the win belongs to the chest of last week, the one that can be collected.
        _past.Wait(24 * 7);
        _past.Login();

        using var player = Enter();
        player.Press("Quests");
        int questions = 0;
        // Counts the questions and returns null, so the real answers still come. The count has to
        // be checked before Refuse, which replaces this handler.
        _backend.Spoil = path =>
        {
            if (path == "clan_chest_info") questions++;
            return null;
        };
        player.Press("Members");
        player.Wait(1);
        player.Press("Last week");
        player.Press("close");
        // Both weeks' lists are served by one question.
        Assert.Equal(1, questions);

        Refuse("consume_clan_chest", new ConsumeClanChestResponse { Error = new() { Error = Error.GenericError } });
        player.Press("Collect");
        Told(player, "CCC");
        _backend.Spoil = _ => null;
        player.Press("Collect");
        player.Until(() => Count(Token) > 0, "Tokens");
        player.SeeRewards();
        player.Until(() => player.Sees("Ends in"), "The next chest");      // and not the chat

        player.Press("Shop");
        player.Press("Chat");
        player.Press("Shop");
        // Read again after the chest, so the price is checked alone: with 20 tokens, 8 must be
        // left.
        int tokens = Count(Token);
        player.Press("clan_gold");
        player.Press("12 <sprite=token-clan>");
        player.Until(() => Count(Token) == tokens - 12, "The bag of gold");
    }
}
