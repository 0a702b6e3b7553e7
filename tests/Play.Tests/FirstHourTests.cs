/*
 * Plays the client through PlayerOfTheGame against a SpoiltBackend and checks which lessons and
 * speeches appear, when they appear, and what is remembered as seen. A test first prepares an
 * account: a new one, the one from Grown(), or a BackendPlayer whose documents it alters. It then
 * starts backend and player and polls with Until, whose callback often makes the next move as well
 * as testing the goal. Run, Me and HasSeen read static client state, so they tell something only
 * while a player is running. Changes to the account have to be made before the backend is built
 * from it.
 */
using Engine;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using LocalBackend;
using Proto;
using Proto.GameData.Quests;
using Proto.Player;
using MainMenuScene = Game.Meta.MainMenuScene;
using Proto.Tutorial;
using Panel = Proto.MainMenuScene.Types.Panel;
using State = Game.Battle.IPlacementStateHandler.State;

namespace Play.Tests;

/// Whoever knows nothing is shown everything, one thing at a time, and whoever wants to know nothing is left alone.
public sealed class FirstHourTests : IDisposable
{
    /// <summary>
    /// Keys is both the stock handed out before the chest lesson and the mark to fall below: fewer
    /// than 10 left shows that a chest was really opened.
    /// </summary>
    private const int GrownUp = 13, Keys = 10;              // the level at which everything is open; what a chest takes

    /// <summary>
    /// xUnit builds a new instance for each test case, so the static flag is on before a test body
    /// runs and off again after it. A test that wants no lessons has to clear it in its own body,
    /// before it starts the player.
    /// </summary>
    public FirstHourTests() => DebugGlobals.EnableTutorials = true;
    public void Dispose() => DebugGlobals.EnableTutorials = false;

    /// <summary>
    /// Null in the menu, while no battle scene exists, and when the battle has another game mode.
    /// The tests use that null as the sign that no dungeon is being played.
    /// </summary>
    private static GameModePlacementRpg? Run => ClientLevelScene.FindCurrentClientScene()?.GameMode as GameModePlacementRpg;
    private static Game.Backend.Player Me => Rozaru.Player.Get()!;
    /// <summary>
    /// Answers false before login instead of throwing, so it can be polled from the first frame. An
    /// assertion that a lesson was not seen therefore means something only once the player is
    /// logged in.
    /// </summary>
    private static bool HasSeen(TutorialId lesson) => Rozaru.Player.Get() is { IsLoggedIn: true } player && player.Inventory.HasSeenTutorial(lesson);

    /// Some dungeons are won, and nothing was explained yet.
    private static Documents Grown()
    {
        // The three runs are started and ended first and the level is written afterwards, so it is
        // 13 whatever the runs earned.
        var player = new BackendPlayer();
        for (int dungeon = 0; dungeon < 3; dungeon++) player.End(player.Start());
        player.Inventory.Player.Level = GrownUp;
        foreach (var cards in player.Inventory.HeroCards) cards.CardsOwned = 1;      // levels take none
        return player.Documents;
    }

    /// A child that reads slowly, fights for itself, and does only what hand and words ask for.
    [Fact]
    public void The_first_dungeon_is_won_by_doing_what_the_screen_says()
    {
        using var backend = new SpoiltBackend();
        using var player = new PlayerOfTheGame(backend.Address);
        var child = new Newcomer(player, reading: 5);
        // Holds the indexes of rooms in which a battle was seen. It is a set because the callback
        // runs many times in the same room; ten different indexes are needed at the end.
        var seen = new HashSet<int>();
        var (hasFlung, hasCast) = (false, false);
        // While a run exists the callback only gathers evidence and returns false. It can succeed
        // only after the dungeon is left, with ten rooms fought, the training lesson seen and a
        // hero above level 1.
        player.Until(() =>
        {
            child.Move();
            if (Run is not { } run)
                return seen.Count == 10 && HasSeen(TutorialId.LevelFirstHero) && Rozaru.Player.Get()!.Inventory.Heroes.Any(hero => hero.Level > 1);
            if (run.CurrentState == State.Battle) seen.Add(run.CurrentRoomIndex);
            // The counters are read from the server's scene, which lives in the same process. It
            // may be missing or have no player yet, and then the next pass tries again.
            if (ServerLevelScene.Instance?.Registry.AllPlayers.FirstOrDefault() is not { } served) return false;
            // The |= keeps what was once found, because these counters can no longer be read when
            // the run is over and its scene is gone.
            hasFlung |= served.ControlledCharacters.Characters.Any(hero => hero.Analytics.ServerStats.GetInt((int)AnalyticsData.Stat.NumTimesSlingshot) > 0);
            hasCast |= served.PlayerSpells.Spells.Any(spell => spell.NumTimesUsed > 0);
            return false;
        }, "A trained hero", 60);
        Assert.True(hasFlung, "Nobody was flung.");
        Assert.True(hasCast, "No spell was cast.");
        // Lessons 19 and 20 are the ones that the boss test below calls placing and picking.
        Assert.All([TutorialId.PlayFirstCampaignLevel, TutorialId.IntroLevel, (TutorialId)19, (TutorialId)20, (TutorialId)21, (TutorialId)22],
            lesson => Assert.True(HasSeen(lesson), $"{lesson}"));
        // Looks for "Tutorial failed" among the player's faults, so a lesson that broke off fails
        // the test even if it was marked as seen.
        AssertLessonsHeld(player);
    }

    /// In this window, the spells' cards are a little larger than the button of the lesson that dims them.
    [Fact]
    public void Enter_alone_leads_through_the_first_room()
    {
        using var backend = new SpoiltBackend();
        using var player = new PlayerOfTheGame(backend.Address);
        player.Host.Screen.Size = new Engine.Vector2Int(708, 1260);
        // Nothing but Enter is pressed. A lesson that Enter cannot pass would keep the room index
        // at 0 until the wait runs out.
        player.Until(() =>
        {
            player.PressEnter();
            return Run is { CurrentRoomIndex: > 0 };
        }, "The second room", 10);
    }

    /// <summary>
    /// Starts from Grown(), whose level opens the pages, and lets the newcomer follow the lessons
    /// from page to page until the clan page, where the last of them belongs.
    /// </summary>
    [Fact]
    public void Each_page_is_shown_to_whoever_comes_for_the_first_time()
    {
        using var backend = new SpoiltBackend(Grown());
        using var player = new PlayerOfTheGame(backend.Address);
        var newcomer = new Newcomer(player);
        TutorialId[] lessons = [(TutorialId)22, (TutorialId)23, TutorialId.LevelFirstHero, (TutorialId)24, (TutorialId)25, (TutorialId)26,
            TutorialId.DailyBonus, TutorialId.ClanIntro];
        player.Until(() =>
        {
            newcomer.Move();
            // Having seen the lessons is not enough. The wait also lasts until none is in
            // progress, so that the faults checked afterwards include those of the last lesson.
            return lessons.All(HasSeen) && MainMenuScene.Instance?.GetCurrentPanel() is ClanPanel && !TutorialRunner.Instance.TutorialInProgress;
        }, "The last page");
        AssertLessonsHeld(player);
    }

    /// What a lesson points at was there.
    private static void AssertLessonsHeld(PlayerOfTheGame player) =>
        Assert.True(!player.Faults.Any(fault => fault.Contains("Tutorial failed")), string.Join('\n', player.Faults));

    /// He had been fought, and once beaten, behind his own speech.
    [Theory]
    [InlineData(0)]
    [InlineData(4)]      // somebody speaks in its first room, too
    public void Who_lets_the_game_play_hears_every_boss_before_he_fights(int dungeon)
    {
        // Numbers of the two lessons that stay unseen here, used as bit positions in
        // TutorialsSeen.
        const int placing = 19, picking = 20;
        var past = new BackendPlayer();
        past.Inventory.Player.Level = GrownUp;
        // Winning this many dungeons makes the next one the one under test: with 0 the loop does
        // nothing and the first is played, with 4 the fifth.
        for (int won = 0; won < dungeon; won++)
        {
            past.End(past.Start());
            past.Wait(1);      // for energy
        }
        // Bit n stands for lesson n. The shifts bind before the |, so the mask has bits 19 and 20,
        // and its complement marks all other lessons as seen. Only these two could still flash up
        // during autoplay.
        past.Inventory.TutorialsSeen = ~(1ul << placing | 1ul << picking);
        using var backend = new SpoiltBackend(past.Documents);
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        // Counts passes in a row on which no "Skip" could be pressed. A press sets it back to 0,
        // so a speech that follows another after a short pause is skipped too; 121 calm passes end
        // the wait.
        int calm = 0;
        player.Until(() =>
        {
            if (Rozaru.Modals.Get()!.IsModalOpen()) Rozaru.Modals.Get()!.CloseAllModal(true, true);      // an offer
            return (calm = player.TryPress("Skip") ? 0 : calm + 1) > 120;
        }, "The end of what the beaten say");
        player.EnterNextDungeon();
        player.SkipStory(() => Run is not null);

        // spoke collects the rooms in which somebody talked. wantsAuto says that autoplay still
        // has to be switched on, and quiet counts placement passes without a speech. Autoplay is
        // asked for only after more than 60 of those, which gives a speech time to begin, and it
        // is asked for again on the next pass if TrySetNewState refuses.
        var (spoke, wantsAuto, quiet) = (new HashSet<int>(), true, 0);
        player.Until(() =>
        {
            // Until the scene has loaded and the local player has his autoplay there is nothing to
            // steer, so such a pass is left out.
            if (Run is not { } run || ClientLevelScene.FindCurrentClientScene() is not { AsyncLoadingDone: true, LocalPlayer: { Autoplay: { } auto } me }) return false;
            if (run.CurrentState == State.TeamSelection) me.HandleTeamSelectorStartButton();
            if (DialogueRunner.Instance!.IsShowingDialogue)
            {
                // This is the heart of the test: a speech may be on screen only during placement.
                // If the battle began behind it, the state would differ and the test would fail
                // here.
                Assert.Equal(State.Placement, run.CurrentState);
                spoke.Add(run.CurrentRoomIndex);
                (wantsAuto, quiet) = (player.TryPress("Skip"), 0);
            }
            else if (wantsAuto && run.CurrentState == State.Placement && ++quiet > 60) wantsAuto = !auto.TrySetNewState(true);
            // A lesson asks for the player's hand, so none may show while autoplay is acting. The
            // message counts rooms from 1, the index from 0.
            Assert.False(BattleLessons.Shown != BattleLesson.None && auto.Active, $"{BattleLessons.Shown} flashes up in room {run.CurrentRoomIndex + 1}");
            if (run.CurrentState != State.Battle) return false;
            // The battle in the last room ends the wait. In earlier rooms the foes are removed on
            // the server instead, so the run gets to the boss without real fights.
            if (run.CurrentRoomIndex == run.NumRooms - 1) return true;
            ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).KillAllRemainingRoomEnemies("test");
            return false;
        }, "The fight with the boss", 300);
        // Reaching the boss does not prove that he spoke, so his room must be among those with a
        // speech. With ten rooms that would be index 9.
        Assert.Contains(Run!.NumRooms - 1, spoke);
    }

    /// Who closed the game before hears the rest, and nobody hears it twice.
    [Fact]
    public void A_land_ends_once_whoever_was_beaten_there_has_spoken()
    {
        var past = new BackendPlayer();
        // The wait stands in the loop's step, so it follows each won dungeon, the fourth included.
        for (int won = 0; won < 4; won++, past.Wait(1)) past.End(past.Start());
        // All 64 bits are set, so no lesson comes between the player and the speeches.
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        using var backend = new SpoiltBackend(past.Documents);
        // Plays until the menu is quiet and returns the words for what was heard, in the order of
        // their first appearance. A text adds its word on each pass while it is visible, so "bell
        // bell end end " is cut down to "bell end".
        string Hear(PlayerOfTheGame player)
        {
            string heard = "";
            int quiet = 0;
            player.ReachMenu();
            player.Until(() =>
            {
                // The screen is read before anything is pressed, because the press below may take
                // the text away before it was noted.
                if (player.Sees("That was my last bell")) heard += "bell ";
                if (player.Sees("Tap to turn the page")) heard += "end ";
                // Being outside the menu counts as unrest just like a press, so the 121 quiet
                // passes must all fall in the menu and follow each other.
                quiet = player.TryPress("Skip", "Yes", "close") || !player.IsInMenu ? 0 : quiet + 1;
                return quiet > 120;
            }, "A quiet menu");
            Assert.True(Sounds.Room.IsPlaying("play_mus_song"));
            return string.Join(' ', heard.Split(' ', StringSplitOptions.RemoveEmptyEntries).Distinct());
        }
        // The first player is disposed before the second logs in to the same backend, which makes
        // the second a restart of the game. He must hear neither text.
        using (var player = new PlayerOfTheGame(backend.Address)) Assert.Equal("bell end", Hear(player));
        using (var player = new PlayerOfTheGame(backend.Address)) Assert.Equal("", Hear(player));
    }

    /// <summary>
    /// A lesson that is broken off must not count as seen. The newcomer plays up to the fling
    /// lesson, and from there the test leaves the battle by the pause menu.
    /// </summary>
    [Fact]
    public void Who_is_asked_to_fling_can_leave_instead()
    {
        using var backend = new SpoiltBackend();
        using var player = new PlayerOfTheGame(backend.Address);
        var newcomer = new Newcomer(player);
        player.Until(() =>
        {
            // Checked before the newcomer moves. Otherwise he would obey the words on the screen
            // and might finish the lesson that is to be left open.
            if (Run?.CurrentState == State.Battle && player.Sees("Drag a hero")) return true;
            newcomer.Move();
            return false;
        }, "The lesson");
        player.Press("Pause");
        player.Press("Leave the battle");
        player.Press("Leave");
        player.Until(() => player.Sees("Until next time!"), "The way home");
        Assert.False(HasSeen(TutorialId.IntroLevel));      // it comes back
    }

    /// <summary>
    /// Leaves one lesson unseen, gives the account what that lesson is about, and then lets the
    /// newcomer follow it to its result.
    /// </summary>
    [Theory]
    [InlineData(TutorialId.KeyChest)]
    [InlineData(TutorialId.InspectHeroUnassignHero)]      // other teams
    [InlineData(TutorialId.ActivateHeroSkill)]
    public void What_comes_later_is_shown_once_it_is_there(TutorialId lesson)
    {
        var past = Grown();
        var inventory = past.State.SnapshotUpdate.Inventory;
        // Clears just the bit of the lesson under test, so that no other lesson gets in its way.
        inventory.TutorialsSeen = ~(1ul << (int)lesson);
        inventory.Rewards.DailyModeKeys = Keys;
        // The archer is added only if the account lacks him, since a second entry with the same id
        // would be a duplicate. His skills come from the game's records, and his level is set with
        // the others' below.
        var archer = BackendPlayer.Records.World.Heroes.Heroes_.First(hero => hero.Id == CharacterTypeId.OswennaGenericArcher);
        if (inventory.Heroes.All(hero => hero.Id != archer.Id))
            inventory.Heroes.Add(new Inventory.Types.Hero { Id = archer.Id, StarRank = 1,
                PassivesOwned = { archer.Passives.Select(id => new Inventory.Types.Passive { Id = id }) } });
        foreach (var hero in inventory.Heroes) hero.Level = 5;
        // Enum.GetValues is ordered by value, so Skip(1) leaves out the lowest element. The others
        // get 500 essences, which a skill may cost.
        foreach (var element in Enum.GetValues<ElementalType>().Skip(1))
            inventory.ElementalTokens.Add(new Inventory.Types.ElementalToken { ElementalType = element, TokenType = TokenType.Essence, NumberOwned = 500 });

        using var backend = new SpoiltBackend(past);
        using var player = new PlayerOfTheGame(backend.Address);
        // The chest lesson is awaited from wherever the login leads. The other two are about
        // heroes, so the test goes to their page before the newcomer takes over.
        if (lesson != TutorialId.KeyChest)
        {
            player.ReachQuietMenu();
            player.Until(() =>
            {
                player.TryPress("Skip", "Heroes");      // somebody may speak first
                return MainMenuScene.Instance?.GetCurrentPanel() is HeroesRootPanel;
            }, "The heroes");
        }
        var newcomer = new Newcomer(player);
        player.Until(() =>
        {
            newcomer.Move();
            // The lesson must be marked as seen and also have had its effect: keys were spent, or
            // a skill has risen above level 0, or the teams page is open and no lesson is running.
            return HasSeen(lesson) && lesson switch
            {
                TutorialId.KeyChest => Me.Inventory.Rewards.DailyModeKeys < Keys,
                TutorialId.ActivateHeroSkill => Me.Inventory.Heroes.Any(hero => hero.PassivesOwned.Any(skill => skill.Level > 0)),
                _ => MainMenuScene.Instance?.GetCurrentPanel()?.GetTutorialPanelId() == Panel.Teams && !TutorialRunner.Instance.TutorialInProgress,
            };
        }, "What the lesson is about", 2);
        AssertLessonsHeld(player);
    }

    [Fact]
    public void An_offer_waits_until_nobody_explains_anything()
    {
        var past = Grown();
        // Only the clan lesson is left, and it is the one that has to hold the offer back.
        past.State.SnapshotUpdate.Inventory.TutorialsSeen = ~(1ul << (int)TutorialId.ClanIntro);
        // Four full words mark 256 dialogues as seen, so that no speech takes the place of the
        // lesson or the offer.
        past.State.SnapshotUpdate.Inventory.DialoguesSeenBitmask.Add(Enumerable.Repeat(ulong.MaxValue, 4));
        // The time is counted in seconds: 5 * 24 * 3600 = 432,000.
        past.Account.TamperLog.CreatedTime -= 5 * 24 * 3600;      // offers are for who has been here for some days
        // The property is static and keeps its value between tests in the same process, so it is
        // set again here. Reflection takes null as the target of a static property.
        typeof(MainMenuScene).GetProperty(nameof(MainMenuScene.FirstVisitToMainMenu))!.SetValue(null, true);      // as if the game had just been started
        using var backend = new SpoiltBackend(past);
        using var player = new PlayerOfTheGame(backend.Address);
        player.Until(() => player.CanPress("close"), "Today's gift");
        player.Press("close");
        player.Until(() => player.Sees("Later"), "The lesson");
        // The order is what is tested: with the lesson on screen a second passes and no window may
        // open; once the lesson is put off, the offer has to come.
        player.Wait(1);
        Assert.False(Rozaru.Modals.Get()!.IsModalOpen());
        player.Press("Later");
        player.Until(() => Rozaru.Modals.Get()!.IsModalOpen(), "The offer");
    }

    /// That counts from the day on which it was done: tomorrow there are new quests.
    [Fact]
    public void Who_has_found_something_out_alone_is_never_shown_it()
    {
        var past = Grown();
        var inventory = past.State.SnapshotUpdate.Inventory;
        // The account shows the deeds without their lessons: a collected quest in each group, a
        // claimed chest, a trained hero and a skill of level 1.
        foreach (var group in inventory.QuestGroupProgress) group.Quests[0].State = QuestProgressState.Collected;
        inventory.Rewards.DailyModeChestsClaimed = 1;
        (inventory.Heroes[0].Level, inventory.Heroes[1].PassivesOwned[0].Level) = (2, 1);
        using var backend = new SpoiltBackend(past);
        using var player = new PlayerOfTheGame(backend.Address);
        player.Until(() => HasSeen(TutorialId.KeyChest), "What is remembered");
        // Lesson 19 belongs to a move in battle, which the account cannot show. It is reported
        // directly, and no battle is needed for that.
        BattleLessons.Finish(BattleLesson.Move);
        Assert.All([(TutorialId)24, TutorialId.LevelFirstHero, TutorialId.ActivateHeroSkill, (TutorialId)19],
            lesson => Assert.True(HasSeen(lesson), $"{lesson}"));
        // Lessons without a matching deed must stay unseen; otherwise marking all of them at once
        // would pass the test as well.
        Assert.All([(TutorialId)21, (TutorialId)25, TutorialId.DailyBonus, TutorialId.ClanIntro], lesson => Assert.False(HasSeen(lesson), $"{lesson}"));
    }

    [Fact]
    public void A_touch_before_its_time_uses_up_no_lesson()
    {
        // Undoes what the constructor has set, before the player starts. The quest page is then
        // opened without lessons, and lesson 24 must still be waiting afterwards.
        DebugGlobals.EnableTutorials = false;
        using var backend = new SpoiltBackend(Grown());
        using var player = new PlayerOfTheGame(backend.Address);
        player.ReachQuietMenu();
        player.Press("Quests");
        player.Until(() => player.Sees("Today"), "The quests");
        Assert.False(HasSeen((TutorialId)24));
    }

    [Fact]
    public void Whoever_skips_everything_can_still_do_everything()
    {
        using var backend = new SpoiltBackend(Grown());
        using var player = new PlayerOfTheGame(backend.Address);
        // Presses away whatever can be put off or closed, until more than 90 passes in a row offer
        // nothing to press.
        void Skip()
        {
            int quietFrames = 0;      // the next one may have something to say
            player.Until(() =>
            {
                // While the backend is being asked, passes do not count as quiet, since the answer
                // may open another window.
                if (backend.IsAsked) quietFrames = 0;
                if (!player.TryPress("Later", "Got it", "Skip", "close")) return ++quietFrames > 90;
                quietFrames = 0;
                return false;
            }, "A quiet page");
        }
        // A window with "close" may lie over the menu, so either sign will do; Skip() then clears
        // it away.
        player.Until(() => player.IsInMenu || player.CanPress("close"), "The menu");
        Skip();
        // Pairs the caption of a page's button with the type of its panel. Each page is cleared
        // before the next is pressed, and the round ends on the battle page, from where the next
        // dungeon is entered.
        foreach (var (page, panel) in new[] { ("Shop", typeof(ShopPanel)), ("Heroes", typeof(HeroesRootPanel)), ("Home", typeof(HomeBasePanel)),
            ("Clan", typeof(ClanPanel)), ("Battle", typeof(BattlePanel)) })
        {
            player.Press(page);
            player.Until(() => MainMenuScene.Instance!.GetCurrentPanel()!.GetType() == panel, page, 3);
            Skip();
        }
        player.EnterNextDungeon();
        player.Until(() => Run?.CurrentState == State.Placement, "The next dungeon");
    }
}
