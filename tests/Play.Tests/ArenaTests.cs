/*
 * Plays the arena from the menu through search, placement and fight to the result and the
 * recording, by pressing what is on the screen. A test first shapes the stored player in `_past`,
 * then calls `Enter`, which starts a backend on those documents and a game that talks to it.
 * `ReachFight` and `Win` carry a found battle to its end. Waiting is done by `Until` with a
 * condition and a name for what is awaited, and the backend's clock and answers can be bent by a
 * test through `_clock` and `_backend`.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using State = Game.Battle.IPlacementStateHandler.State;

namespace Play.Tests;

/// Against another player, from the search to watching it all again.
public sealed class ArenaTests : IDisposable
{
    private readonly BackendPlayer _past = new();
    /// <summary>
    /// Has no value until `Enter` has run, like the two fields below, so a test calls that before
    /// it touches them.
    /// </summary>
    private MovedClock _clock = null!;
    private SpoiltBackend _backend = null!;
    private PlayerOfTheGame _player = null!;

    /// <summary>
    /// The order matters: the level goes into the stored player before the backend is built on its
    /// documents, the clock starts at that player's time, and the game needs the backend's address.
    /// </summary>
    private void Enter(int level)
    {
        _past.Inventory.Player.Level = level;
        _clock = new MovedClock(_past.GetUtcNow());
        _backend = new SpoiltBackend(_past.Documents, time: _clock);
        _player = new PlayerOfTheGame(_backend.Address);
        _player.ReachQuietMenu();
    }

    /// <summary>
    /// The game goes first, so that it doesn't outlive the backend it calls.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        _backend.Dispose();
    }

    /// <summary>
    /// Null while there is no battle or its scene is still loading, so conditions can ask
    /// `Run?.CurrentState` from the menu on.
    /// </summary>
    private static GameModePlacementRpg? Run =>
        ClientLevelScene.FindCurrentClientScene() is { AsyncLoadingDone: true } battle ? (GameModePlacementRpg)battle.GameMode : null;

    /// <summary>
    /// Sorted by kind, so that two line-ups compare equal whatever order the registry lists them
    /// in.
    /// </summary>
    private static List<CharacterTypeId> Standing(CombatMaths.TeamId team) =>
        [.. ClientLevelScene.FindCurrentClientScene()!.Registry.AllCharacters.Where(character => character.Team == team && character.IsActiveAndNotDead())
            .Select(character => character.TypeId).Order()];

    private void ReachFight()
    {
        // `or` belongs to the pattern and binds tighter than `&&`: the dialog must be closed in
        // either state. A battle may stand at placement already, and then the team selection is
        // passed over.
        _player.Until(() => Run?.CurrentState is State.TeamSelection or State.Placement && Rozaru.Modals.Get()!.IsModalOpen() == false, "An opponent", 40);
        if (Run!.CurrentState == State.TeamSelection) _player.Press("To battle");
        _player.Until(() => Run!.CurrentState == State.Placement, "The arena");
        _player.Press("To battle");
        _player.Until(() => Run!.CurrentState == State.Battle, "The fight");
    }

    /// <summary>
    /// Kills the enemies in the server's scene, then waits for the client to show the outcome. A
    /// name given as `opponent` must be on the result as well.
    /// </summary>
    private void Win(string opponent = "")
    {
        _player.Wait(2);
        ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).KillAllRemainingRoomEnemies("test");
        _player.Until(() => _player.Sees("Victory!") && _player.Sees("Damage done") && _player.Sees(opponent), "What it brought");
    }

    /// By the calls that search: once the first has no body, once those after it.
    [Theory]
    [InlineData("mm/start")]
    [InlineData("mm/poll")]
    public void An_empty_answer_ends_neither_the_game_nor_the_way_out_of_the_search(string path)
    {
        Enter(level: 8);
        // The spoilt answer has status 200 and no body. For other paths the function gives null,
        // so the rest of the search isn't replaced.
        _backend.Spoil = asked => asked == path ? new(200) : null;
        _player.Press("Arena");
        _player.Press("Find an opponent");
        _player.Wait(2);
        _player.Press("Cancel");
        // Cancelling has to close the dialog even though the search got nothing it could read.
        _player.Until(() => Rozaru.Modals.Get()!.IsModalOpen() == false, "The end of the search");
        Assert.True(_player.IsInMenu);
    }

    [Fact]
    public void A_search_that_fails_says_so()
    {
        Enter(level: 8);
        // Here the call fails openly, and the player must get a message to confirm rather than a
        // search that goes on.
        _backend.Spoil = asked => asked == "mm/start" ? new(500) : null;
        _player.Press("Arena");
        _player.Press("Find an opponent");
        _player.Until(() => Rozaru.Modals.Get()!.GetTopModal(true) is ErrorMessageModal, "What went wrong");
        _player.Press("OK");
        _player.Until(() => Rozaru.Modals.Get()!.IsModalOpen() == false, "The end of the search");
    }

    [Fact]
    public void A_battle_against_a_player_brings_trophies_and_is_watched_again()
    {
        Enter(level: 8);
        var me = Rozaru.Player.Get()!;
        // Taken before the battle, to prove at the end that both have grown.
        int trophies = me.Inventory.Player.Trophies, keys = me.Inventory.Rewards.DailyModeKeys;
        _player.Press("Arena");
        _player.Press("Find an opponent");
        // The first search is called off on purpose: the second one must work after it.
        _player.Press("Cancel");
        _player.Until(() => Rozaru.Modals.Get()!.IsModalOpen() == false, "The end of the search");
        Assert.True(_player.IsInMenu);

        _player.Press("Find an opponent");
        ReachFight();
        // Kept to be compared with the line-up in the recording.
        var foes = Standing(CombatMaths.TeamId.Enemies);
        Assert.Equal(Standing(CombatMaths.TeamId.HeroesA).Count, foes.Count);
        _player.Press("Pause");
        _player.Press("Leave the battle");
        Assert.True(_player.Sees("Leave now?"));
        // The fight ends under the open question, which must then vanish by itself, since there is
        // nothing left to leave.
        Win();      // while the player still hesitates
        _player.Wait(1);
        Assert.False(_player.Sees("Leave now?"));
        _player.ReachMenu();
        Assert.True(me.Inventory.Player.Trophies > trophies && me.Inventory.Rewards.DailyModeKeys > keys);

        var game = Shell.Instance;
        _player.Press("Battles");
        _player.Press("video");
        _player.Until(() => Run?.CurrentState == State.Battle, "The same battle again", 40);
        // The recording has to bring the same enemies, not a newly drawn team.
        Assert.Equal(foes, Standing(CombatMaths.TeamId.Enemies));
        _player.Until(() => _player.IsInMenu, "The end of the recording", 40);
        Assert.Same(game, Shell.Instance);      // it hasn't begun anew

        // Nobody has to watch to the end, and it waits for whoever pauses it.
        _player.Press("video");
        _player.Until(() => Run?.CurrentState == State.Battle, "The recording", 40);
        // Held on to, so that it can be asked after leaving whether the scene is really gone.
        var recording = ClientLevelScene.FindCurrentClientScene();
        _player.Press("pause");
        var places = Places();
        _player.Wait(1);
        // Nobody may have moved during that second, which shows that the pause holds the recording
        // still.
        Assert.Equal(places, Places());
        Assert.False(Rozaru.Modals.Get()!.IsModalOpen());
        _player.Press("Leave");
        Assert.False(recording.Exists());
        _player.Until(() => _player.IsInMenu && _player.CanPress("video"), "The list that it was chosen from");

        static List<Vector2> Places() => [.. ClientLevelScene.FindCurrentClientScene()!.Registry.AllCharacters.Select(character => character.Position)];
    }

    [Fact]
    public void Both_sides_are_introduced_and_talk_to_each_other()
    {
        Enter(level: 8);
        // Changed in the configuration that the running game has loaded, so this comes after
        // `Enter` and before the search. With one personality left and both bounds of chattiness
        // equal, chance has little room in what the other side says.
        var emoting = Rozaru.Player.Get()!.GameConfiguration!.World.BotConfig.Emoting;      // of those who always wish luck
        var polite = emoting.Personalities.First(personality => personality.Name == "polite");
        emoting.Personalities.Clear();
        emoting.Personalities.Add(polite);
        emoting.MinChattiness = emoting.MaxChattiness = 100;

        _player.Press("Arena");
        _player.Press("Find an opponent");
        _player.Until(() => Run?.CurrentState is State.TeamSelection or State.Placement && Rozaru.Modals.Get()!.IsModalOpen() == false, "An opponent", 40);
        // Done step by step instead of by `ReachFight`, because the names and the countdown appear
        // between the last press and the fight.
        if (Run!.CurrentState == State.TeamSelection) _player.Press("To battle");
        _player.Until(() => Run!.CurrentState == State.Placement, "The arena");
        _player.Press("To battle");
        string opponent = ServerLevelScene.Instance!.Opponent!.DisplayName;
        _player.Until(() => _player.Sees(opponent) && _player.Sees(Rozaru.Player.Get()!.DisplayName), "Both names", 3);
        _player.Until(() => _player.Sees("Get ready"), "The countdown", 3);
        _player.TapAnywhere();
        // The short limit proves that the tap cuts the countdown off.
        _player.Until(() => Run!.CurrentState == State.Battle, "The fight, at once", 1);
        _player.Until(() => _player.Sees("Good luck!"), "A word from the other side", 4);

        _player.Press("Say");
        _player.Press("Have fun!");
        // What has been said stands on the screen as text and is no longer offered as a button.
        Assert.True(_player.Sees("Have fun!") && !_player.CanPress("Have fun!"));

        Win();
        _player.ReachMenu();
        _player.Press("Battles");
        _player.Press("video");
        // Words of both sides belong to the recording, in the order in which they were spoken.
        _player.Until(() => _player.Sees("Good luck!"), "The other's words again", 40);
        _player.Until(() => _player.Sees("Have fun!"), "The player's own", 5);
    }

    [Fact]
    public void Who_leaves_before_the_first_blow_loses_trophies_and_still_sees_both_teams()
    {
        _past.Inventory.Player.Trophies = 400;      // beginners lose none
        Enter(level: 8);
        _player.Press("Arena");
        _player.Press("Find an opponent");
        _player.Until(() => Run?.CurrentState is State.TeamSelection or State.Placement && Rozaru.Modals.Get()!.IsModalOpen() == false, "An opponent", 40);
        _player.Press("Pause");
        _player.Press("Leave the battle");
        _player.Press("Leave");
        _player.Until(() => _player.Sees("has won."), "What it brought");
        // From 400, this allows a loss of 1 to 20 trophies.
        Assert.InRange(Rozaru.Player.Get()!.Inventory.Player.Trophies, 380, 399);
        var flow = _player.Host.Scenes.FindFirst<ArenaEndModal>()!.LevelFlow!;
        // The teams must be filled in although no fight has taken place that could have supplied
        // them.
        Assert.Equal((3, 3), (flow.OwnTeam.Count, flow.OtherTeam.Count));
        Assert.All(flow.OwnTeam.Concat(flow.OtherTeam), hero => Assert.True(hero.Power > 0));
    }

    /// Looks until somebody wants to play, and says who.
    private string ChooseFriend()
    {
        _player.Press("Friendly");
        // Each look that finds nobody moves the backend's clock on by a quarter of an hour. The
        // twentieth vain look fails the test, after 19 waits or 4.75 hours.
        for (int looks = 1; !SeesFriend(); looks++)
        {
            Assert.True(looks < 20, "Nobody ever wants to play.");
            _clock.Wait(hours: 0.25);
            _player.Press("Look again");
        }
        // Takes the first label of more than two letters as the name, passing over shorter ones.
        return _player.Host.Scenes.FindFirst<FriendlyMatchBar>()!.Object.GetAllInChildren<Label>().First(label => label.Text.Length > 2).Text;
    }

    private bool SeesFriend()
    {
        // Waits for either outcome, so that false means an empty list and not one that is still
        // loading.
        _player.Until(() => _player.CanPress("Join") || _player.Sees("No friend is waiting."), "The list");
        return _player.CanPress("Join");
    }

    [Fact]
    public void Friends_meet_for_fun_by_invitation_and_by_call()
    {
        _past.Inventory.Player.Level = 20;
        _past.Inventory.TutorialsSeen = ulong.MaxValue;
        // The player joins an open clan before the game starts, since the call at the end is made
        // to somebody of the clan.
        var clan = _past.Ask<ClanInfoListResponse>("clan_info_list", new ClanInfoListRequest()).Clans.First(clan => clan.ClanType == ClanType.Open);
        _past.Ask<JoinClanResponse>("join_clan",
            new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = clan.ClanDbKey });
        Enter(level: 20);
        _player.ReachQuietMenu();
        int trophies = Rozaru.Player.Get()!.Inventory.Player.Trophies;

        _player.Press("Arena");
        ChooseFriend();
        // The clock moves while the list stays on the screen, so the invitation pressed next has
        // run out at the backend.
        _clock.Wait(hours: 0.25);      // the list grows old
        _player.Press("Join");
        _player.Until(() => _player.Sees("Somebody was quicker"), "The end of the invitation");
        _player.Press("OK");

        string friend = ChooseFriend();
        _player.Press("Join");
        ReachFight();
        // The result must name the friend who was chosen from the list.
        Win(friend);
        _player.ReachMenu();

        _player.Press("Friendly");
        _player.Press("New battle");
        _player.Press("Somebody of the clan");
        ReachFight();
        Win();
        _player.ReachMenu();
        // Neither of the two friendly wins may have touched the trophies.
        Assert.Equal(trophies, Rozaru.Player.Get()!.Inventory.Player.Trophies);
    }
}
