/*
 * Takes a player from the menu into a dungeon, lets the run be won, lost, left, refused or cut
 * off, and checks what the player finds afterwards. `Enter` leads to the first room, `Fight`
 * starts the fight of the room at hand, and `OpenAgain` closes the game and starts another on the
 * same files and backend. Fights are decided by killing one side in the server's scene, while the
 * tests wait on the client's state and on what is to be read on the screen. Balances and progress
 * are read anew at each use, so they also hold after a restart.
 */
using System.Text.Json.Nodes;
using Engine;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using State = Game.Battle.IPlacementStateHandler.State;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Play.Tests;

/// From the menu into a dungeon and back, whatever happens there.
public sealed class BattleTests : IDisposable
{
    /// <summary>
    /// Not readonly, because one test goes on with a new backend.
    /// </summary>
    private SpoiltBackend _backend = new();
    private PlayerOfTheGame _player;

    public BattleTests() => _player = new PlayerOfTheGame(_backend.Address);

    public void Dispose()
    {
        _player.Dispose();
        _backend.Dispose();
    }

    private static ClientLevelScene? Battle => ClientLevelScene.FindCurrentClientScene();
    /// <summary>
    /// Needs a battle: without one this throws, so `Enter` waits for the scene before it asks for
    /// the state.
    /// </summary>
    private static GameModePlacementRpg Run => (GameModePlacementRpg)Battle!.GameMode;

    /// <summary>
    /// Goes in by the button named in `by`, or else through the next dungeon. `meanwhile` runs
    /// whenever the story's end is checked, so it may run many times and has to bear that.
    /// </summary>
    private void Enter(Action? meanwhile = null, string? by = null)
    {
        _player.ReachMenu();
        if (by is null) _player.EnterNextDungeon();
        else _player.Press(by);
        _player.SkipStory(() =>
        {
            meanwhile?.Invoke();
            return Battle is not null;
        });
        // The scene exists before it is ready, so its own loading and the shell's are both awaited
        // before the state is read.
        _player.Until(() => Battle?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready && Shell.Instance!.IsLoadingScene() == false, "The battle");
        _player.Until(() => Run.CurrentState is State.TeamSelection or State.Placement, "The first room");
        Battle!.LocalPlayer!.HandleTeamSelectorStartButton();
    }

    /// <summary>
    /// Begins by waiting for placement, so it can be called right after a fight while the next room
    /// is still coming.
    /// </summary>
    private void Fight()
    {
        _player.Until(() => Run.CurrentState == State.Placement, "The next room");
        Battle!.LocalPlayer!.HandlePlacementStartButton();
        _player.Until(() => Run.CurrentState == State.Battle, "The fight");
    }

    private void WinAllRooms()
    {
        for (int room = 0; room < Run.NumRooms; room++)
        {
            Fight();
            ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).KillAllRemainingRoomEnemies("test");
            // Without this wait the next `Fight` could begin while the client still shows the old
            // one.
            _player.Until(() => Run.CurrentState != State.Battle, "The end of the fight");
        }
    }

    /// <summary>
    /// A currency that the player has never held has no stack and counts as 0.
    /// </summary>
    private static int Gems => Rozaru.Player.Get()!.Inventory.GetGameCurrency(InventoryExtension.GameCurrencyEnumIdGems)?.Count ?? 0;
    private static int Gold => Rozaru.Player.Get()!.Inventory.GetGameCurrency(InventoryExtension.GameCurrencyEnumIdGold)?.Count ?? 0;
    private static int Energy => Rozaru.Currency.Get()!.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdEnergy);
    /// <summary>
    /// Counts for the campaign's first dungeon, the one a new player enters.
    /// </summary>
    private static int Completed => Rozaru.GameModes.Get()!.GetDungeonProgress(Globals.CampaignGameModeSlotId, 0, 0).Completions;

    /// <summary>
    /// Compares what the hero can have, not what is left, so wounds don't matter. `Single` also
    /// fails if the hero is missing or stands there twice.
    /// </summary>
    private static float Health() =>
        Battle!.LocalPlayer!.ControlledCharacters.Characters.Single(hero => hero.TypeId == CharacterTypeId.CorvanGenericPaladin).MaxHitpoints;

    [Fact]
    public void A_won_dungeon_opens_the_next_and_makes_a_hero_better()
    {
        Enter();
        _player.Until(() => Run.CurrentState == State.Placement, "The first room");
        Assert.True(_player.Host.KeepsAwake);      // the display of who only watches
        float health = Health();
        WinAllRooms();
        _player.Until(() => _player.Sees("Victory!") && _player.Sees("Every star!"), "What the dungeon brought");

        // Winners may say what they think of it.
        Rozaru.Player.Get()!.MetaGameSetup!.RateTheGame = new() { MaxNumTimesToAsk = 1, GooglePlayStoreUrl = "https://store.example/game" };
        Uri? store = null;
        // Catches the link instead of opening it, and answers true because the assigned value
        // isn't null.
        Links.Opener = link => (store = link) is not null;
        _player.Press("Go on");
        // Screens to be tapped away may come before the question, in a number that the test
        // doesn't fix, so it taps whenever it is asked to.
        _player.Until(() =>
        {
            if (_player.Sees("Tap to go on")) _player.TapAnywhere();
            return _player.Sees("Enjoying it?");
        }, "The question");
        _player.Press("Love it");
        _player.ReachMenu();
        Links.Opener = null;
        Assert.False(_player.Host.KeepsAwake);
        Assert.Equal("https://store.example/game", store?.AbsoluteUri);
        Assert.True(Rozaru.Player.Get()!.RateTheGame.HasRated);
        Assert.Equal(1, Completed);
        // The index counts from 0, so 1 is the second dungeon.
        Assert.Equal(1, Rozaru.GameModes.Get()!.GetActiveGameMode(Globals.CampaignGameModeSlotId)!.SelectedPointer.CurrentDungeonIdx);

        _player.Until(() => _player.Sees("Mothilda of the Coat Room rules here."), "The next dungeon's card");
        _player.Press("close");

        // What was won makes a hero better, and that is seen in the next fight.
        _player.Press("Dungeon 1,\nroom 5");
        // Opening what the dungeon brought comes before the level, which is paid from it.
        _player.SeeRewards();
        _player.Press("Heroes");
        _player.Press("CorvanGenericPaladin");
        _player.Press("Level up");
        _player.Until(() => Rozaru.Player.Get()!.Inventory.FindHero(CharacterTypeId.CorvanGenericPaladin)!.Level == 2, "The next level");
        _player.Press("Leave");
        _player.Press("Battle");
        Enter();
        _player.Until(() => Run.CurrentState == State.Placement, "The next dungeon");
        // Measured in a new battle, so the better level must have reached the fight and not just
        // the menu.
        Assert.True(Health() > health);
    }

    [Fact]
    public void A_first_spell_is_seen_and_strikes()
    {
        Enter(() => Rozaru.Player.Get()!.Inventory.Player.Trophies++);      // what is won on the way changes nothing
        Fight();
        var spells = Battle!.LocalPlayer!.PlayerSpells;
        // Taken from the server's scene, so the damage seen at the end was really done there and
        // not merely drawn by the client.
        var target = ServerLevelScene.Instance!.Registry.AllCharacters.First(character => (character.Team & TeamId.AllEnemies) != 0);
        // Tries again until the spell is accepted; the accepted try is the last one, so it is cast
        // once.
        _player.Until(() => spells.TryTriggerPlayerSpell(0, target.Position) == PlayerSpells.ClientSpellTriggerResult.Ok, "The spell");
        _player.Until(() => _player.Host.Scenes.FindAll<RootVfx>()
            .Any(effect => effect.Object.Name.Contains("fireball", StringComparison.OrdinalIgnoreCase) && effect.IsPlaying()), "The fire", 2);
        _player.Until(() => target.HealthMissing > 0, "The damage");
    }

    [Fact]
    public void Who_gives_up_is_back_in_the_menu()
    {
        Enter();
        Fight();
        Battle!.LocalPlayer!.EndLevel(GameOverProperties.ReasonType.Aborted);
        _player.ReachMenu();
        // Giving up must not count as a completed dungeon.
        Assert.Equal(0, Completed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]      // the game is closed before the payment arrives
    public void Who_lost_can_pay_to_go_on(bool isPaid)
    {
        Enter();
        // A lost fight may lead back to placement for another try, so the heroes fall again and
        // again until the offer to go on appears.
        do
        {
            Fight();
            ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).KillAllCharactersInTeamMask(TeamId.AllHeroes, "test");
            _player.Until(() => Run.CurrentState == State.Placement || _player.Sees("Your heroes are down"), "The next try, or the offer to go on");
        }
        while (Run.CurrentState == State.Placement);

        int gems = Gems;
        bool isAsked = false;
        // With `isPaid` false, the payment's call is answered with 504 and remembered in
        // `isAsked`. With `isPaid` true, the condition stops at its first part, and the call goes
        // through.
        _backend.Spoil = path => !isPaid && path == "gameover_continue/consume" && (isAsked = true) ? new(504) : null;
        _player.Press("Pay");
        // Ends when the gems have gone down or, in the other case, when the call has been made and
        // refused.
        _player.Until(() => isAsked || Gems < gems, "The payment");
        OpenAgain();
        // From here the payment can arrive, which the reopened game needs in the case where it
        // didn't before.
        _backend.Spoil = _ => null;
        _player.Until(() => _player.Sees("The game closed in room 1."), "The letter");
        Enter(by: "Go on");
        Fight();
        // Both cases must end with ten gems gone: the price is neither forgotten nor taken twice.
        Assert.Equal(gems - 10, Gems);
        Assert.All(Battle!.LocalPlayer!.ControlledCharacters.Characters, hero => Assert.False(hero.IsDead()));
        Assert.Equal(1, ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).GetResultSoFar().PlacementRpgParams.ContinuesUsed);
    }

    [Fact]
    public void Who_played_what_could_not_be_saved_is_told_so_before_he_plays_on()
    {
        Enter();
        Fight();
        _player.Dispose();
        _backend.Dispose();
        // The game keeps its folder but meets a new backend, so it remembers a run that the
        // backend has no record of.
        _backend = new SpoiltBackend();
        _player = new PlayerOfTheGame(_backend.Address, GameFiles.Folder);
        _player.Until(() => _player.Sees("This run is lost."), "The letter");
        Assert.True(_player.Sees("You get your 5 energy back."));
        // A lost run can't be continued; the way on is a new try.
        Assert.False(_player.CanPress("Go on"));
        Enter(by: "Once more");
    }

    [Fact]
    public void A_server_that_ends_sends_the_player_back_to_the_menu()
    {
        Enter();
        Fight();
        // Takes away the server's scene alone, leaving the client's battle without its other half.
        Scenes.Unload(ServerLevelScene.Instance!.Scene);
        _player.ReachMenu();
        Enter(by: "Go on");      // nothing is lost by that
    }

    /// <summary>
    /// Stops in the middle of the second room's fight, so that one room is won and another is open.
    /// </summary>
    private void FightInSecondRoom()
    {
        Enter();
        Fight();
        ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).KillAllRemainingRoomEnemies("test");
        _player.Until(() => Run.CurrentState != State.Battle, "The end of the fight");
        Fight();
    }

    [Fact]
    public void Who_closes_the_game_in_a_dungeon_reads_how_far_he_was_and_can_go_again()
    {
        FightInSecondRoom();
        int hearts = Run.LivesLeft;
        OpenAgain();
        _player.Until(() => _player.Sees("The game closed in room 2."), "The letter");
        Enter(by: "Go on");
        Assert.Equal(hearts, Run.LivesLeft);      // the first time is free
    }

    [Fact]
    public void Who_goes_home_in_place_of_going_on_keeps_what_the_run_has_brought()
    {
        FightInSecondRoom();
        // What the first room brought in gold, asked of the server before the game closes.
        int found = ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).GetResultSoFar().PlacementRpgParams.NetCurrenciesGained
            .Where(stack => stack.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdGold).Sum(stack => stack.Count);
        // With nothing found, the comparison at the end would hold even if the bag were lost.
        Assert.NotEqual(0, found);
        OpenAgain();
        _player.Until(() => _player.Sees("The game closed in room 2."), "The letter");
        // Read after reopening and before the choice, so the difference is what going home pays
        // out.
        int gold = Gold;
        _player.Press("Go home");
        _player.Until(() => Gold == gold + found, "What lay in the bag");
    }

    /// <summary>
    /// Either part of the note may be the unreadable one, and each is tried alone while the rest
    /// stays valid.
    /// </summary>
    [Theory]
    [InlineData("Config")]
    [InlineData("Result")]
    public void A_run_that_can_no_longer_be_read_keeps_nobody_out(string damaged)
    {
        Enter();
        Fight();
        const string note = "unfinished_run";
        var run = JsonNode.Parse(Preferences.Get(note))!;
        run[damaged] = "////";
        Preferences.Set(note, run.ToJsonString());
        OpenAgain();
        // The menu must be reached in spite of the note, and a new dungeon must open from it.
        _player.ReachQuietMenu();
        Enter();
    }

    [Fact]
    public void A_dungeon_shows_what_it_asks_for_before_it_costs_anything()
    {
        _player.ReachQuietMenu();
        int energy = Energy;
        _player.Press("Disc 1");
        _player.Until(() => _player.Sees("rules here.") && _player.Sees("Lose no heart") && _player.Sees("Your next star"), "The dungeon's card");
        // Looking at the card is free; the price falls due on entering.
        Assert.Equal(energy, Energy);
        Enter();
    }

    private void OpenAgain()
    {
        _player.Dispose();
        _player = new PlayerOfTheGame(_backend.Address, GameFiles.Folder);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]      // before anybody could report it
    public void Who_closes_the_game_after_the_last_room_has_won(bool isCelebrated)
    {
        Enter();
        WinAllRooms();
        // In the other case the game closes as soon as the client has left the last fight, and the
        // win must count just the same.
        if (isCelebrated) _player.Until(() => _player.Sees("Beaten!"), "What is shown first");
        OpenAgain();
        _player.ReachMenu();
        // Awaited rather than asserted, since the win may be reported some time after the menu
        // appears.
        _player.Until(() => Completed == 1, "The dungeon");
    }

    [Fact]
    public void A_dungeon_that_never_appeared_costs_nothing()
    {
        _player.ReachMenu();
        int energy = Energy;
        _player.EnterNextDungeon();
        _player.SkipStory(() => Battle is not null);
        // Closing earlier would prove nothing: the price has to be taken before it can be given
        // back.
        _player.Until(() => Energy < energy, "The price");
        OpenAgain();
        _player.ReachMenu();
        _player.Until(() => Energy == energy, "What it had cost");
        // No letter either, for the player never saw a room of this run.
        Assert.False(_player.Sees("The game closed"));
    }

    [Fact]
    public void A_dungeon_that_is_missing_is_told_in_the_menu()
    {
        _player.ReachMenu();
        // The start succeeds but names a dungeon that the content lacks, so the failure comes
        // while loading and not from the backend.
        _backend.Spoil = path => path == "gamemode/start"
            ? SpoiltBackend.Reply.Of(new GameModeStartResponse { MatchId = "1",
                GameplayConfig = new() { Mode = GameplayConfig.Types.GameModeType.PlacementRpg, ParamsPlacementRpg = new() { DungeonId2 = 1 } } }) : null;
        _player.EnterNextDungeon();
        // The story ends early when the message appears, since no battle will come to end it.
        _player.SkipStory(() => _player.Sees("C5"));
        _player.Until(() => _player.Sees("C5"), "What is wrong");
        _player.Press("OK");
        _backend.Spoil = _ => null;
        // With true answers again the same dungeon must open, so the failed start has left nothing
        // behind that blocks it.
        Enter();
    }

    [Fact]
    public void The_menu_has_its_song_again_when_a_dungeon_is_refused()
    {
        _player.ReachMenu();
        // Shows that the song was playing beforehand, without which the last check would say
        // little.
        Assert.True(Sounds.Room.IsPlaying("play_mus_song"));
        _backend.Spoil = path => path == "gamemode/start"
            ? SpoiltBackend.Reply.Of(new GameModeStartResponse { Error = new() { Error = Error.NotUnlocked } }) : null;
        _player.EnterNextDungeon();
        _player.SkipStory(() => _player.Sees("OK"));
        _player.Until(() => _player.Sees("OK"), "The refusal");
        _player.Press("OK");
        // The song is judged once the loading screen has gone and two more seconds have passed.
        _player.Until(() => !Shell.Instance!.LoadingScreen.IsShown, "The menu");
        _player.Wait(2);
        Assert.True(Sounds.Room.IsPlaying("play_mus_song"));
    }

    [Fact]
    public void Who_knows_a_dungeons_story_isnt_told_it_again()
    {
        _player.ReachMenu();
        _backend.Spoil = path => path == "gamemode/start"
            ? SpoiltBackend.Reply.Of(new GameModeStartResponse { Error = new() { Error = Error.NotUnlocked } }) : null;
        _player.EnterNextDungeon();
        _player.Until(() => _player.Sees("Tap to turn the page"), "The story");
        // The condition never holds, so the story is gone through to its end and counts as known.
        _player.SkipStory(() => false);
        _player.Until(() => _player.Sees("OK"), "The refusal");
        _player.Press("OK");
        _player.EnterNextDungeon();
        // Either one ends the wait; then the assertion tells which came, so a repeated story fails
        // at once and not by running out of time.
        _player.Until(() => _player.Sees("OK") || _player.Sees("Tap to turn the page"), "What comes next");
        Assert.False(_player.Sees("Tap to turn the page"));
    }
}
