/*
 * Plays with the town as a finger or mouse does and compares three things: what the scene shows,
 * what the client's inventory holds, and what is left after a new start. The constructor builds a
 * past with a workbench and a lantern, and starts the backend with a clock that goes on from
 * there. Shown reads buildings from the scene and Find reads them from the inventory; they differ
 * while something is carried or has not been accepted. PixelOf and Carry turn places on the ground
 * into touches. A new start means a second PlayerOfTheGame on the same backend, given the first
 * one's folder.
 */
using Engine;
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.Player.PlayerHomeBase;
using HomeBase = Game.Meta.HomeBase;
using State = Game.Battle.IPlacementStateHandler.State;

namespace Play.Tests;

/// A finger on the town: buildings are carried, turned, built and taken down, and stand there after a new start, too.
public sealed class TownTests : IDisposable
{
    /// <summary>
    /// The town's place among the menu's pages; the clan's own page is the next one.
    /// </summary>
    private const int HomePage = 3;

    private readonly MovedClock _clock;
    private readonly SpoiltBackend _backend;
    /// <summary>
    /// The uids stay the same over a new start, while the objects behind them are replaced. The
    /// tests therefore look things up by uid.
    /// </summary>
    private readonly uint _benchUid, _lanternUid;

    public TownTests()
    {
        var past = new BackendPlayer();
        past.Inventory.Player.Level = 12;
        past.Inventory.TutorialsSeen = ulong.MaxValue;
        // Plenty of gold for building, and 100 of each other currency that the inventory lists.
        foreach (var held in past.Inventory.GameCurrencies) held.Count = held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdGold ? 5000 : 100;
        var town = new Town(past);
        (_benchUid, _lanternUid) = (town.Build("Workbench")!.Uid, town.Build("Lantern")!.Uid);
        past.Wait(2);
        town.Visit();
        past.Login();
        // The backend's clock begins at the moment where the past ended. With another time,
        // whatever was started in the past would seem unfinished or long over.
        _clock = new MovedClock(past.GetUtcNow());
        _backend = new SpoiltBackend(past.Documents, time: _clock);
    }

    public void Dispose() => _backend.Dispose();

    /// <summary>
    /// Read through Rozaru each time and not kept, because a new start or an answer may put another
    /// inventory in its place.
    /// </summary>
    private static Proto.Player.PlayerHomeBase.City City => Rozaru.Player.Get()!.HomeBase.Cities[0];
    /// <summary>
    /// Null once the element is gone from the inventory; the tests wait for that after taking
    /// something down or clearing it.
    /// </summary>
    private static CityElement? Find(uint uid) => City.CityElements.FirstOrDefault(element => element.Uid == uid);
    private CityElement Bench => Find(_benchUid)!;
    /// <summary>
    /// A position that is absent counts as cell (0, 0), and so does a coordinate left at its
    /// default.
    /// </summary>
    private static (int X, int Y) CellOf(CityElement element) => (element.Position?.X ?? 0, element.Position?.Y ?? 0);

    /// <summary>
    /// From a place on the ground to the land under the present camera, and on to the screen. It
    /// holds only until the camera moves, so it is worked out just before each touch.
    /// </summary>
    private static Vector2 PixelOf(HomeBase town, Vector2 ground) => (Vector2)town.Land.PointToWorld(town.CameraControl.ToLand(ground));

    /// Carries it by so many cells, by a place that is well within one.
    private static void Carry(PlayerOfTheGame player, uint uid, Vector2 way, float hold = 0.1f)
    {
        var town = player.Host.Scenes.FindFirst<HomeBase>()!;
        // Shifted by 0.3 in both directions, so that start and end lie inside a cell and not on
        // its border. A building at (4, 5) carried by (0, -1) is touched at (4.3, 5.3) and let go
        // at (4.3, 4.3).
        var place = town.HomeBaseObjects.First(building => building.Uid == uid).Place + new Vector2(0.3f, 0.3f);
        player.Drag(PixelOf(town, place), PixelOf(town, place + way), hold);
    }

    /// To the nearest place before it where it may stand.
    private static Vector2Int WayToRoom(PlayerOfTheGame player, uint uid)
    {
        // Goes row by row, and in each row from the middle outwards: (0, -1), (-1, -1), (1, -1),
        // (-2, -1), (2, -1), then (0, -2). If no cell in eight rows is free, First throws and the
        // test ends there.
        var (town, building) = (player.Host.Scenes.FindFirst<HomeBase>()!, Shown(player, uid));
        return (from y in Enumerable.Range(1, 8)
                from x in (int[])[0, -1, 1, -2, 2]
                let way = new Vector2Int(x, -y)
                where town.Grid.CanPlaceObjectToGrid(building.ShownCell + way, building)
                select way).First();
    }

    /// <summary>
    /// The building as the scene shows it, possibly carried. It throws if there is none, so use
    /// Find to ask whether something is gone.
    /// </summary>
    private static HomeBaseBuilding Shown(PlayerOfTheGame player, uint uid) =>
        player.Host.Scenes.FindFirst<HomeBase>()!.HomeBaseObjects.First(building => building.Uid == uid);

    [Fact]
    public void What_is_carried_turned_built_taken_down_and_cleared_is_so_after_a_new_start()
    {
        string folder;
        List<(ulong, (int, int), float)> before;
        using (var player = new PlayerOfTheGame(_backend.Address))
        {
            // Kept for the second player, who has to find the files that this one leaves.
            folder = GameFiles.Folder;
            player.ReachTown();
            // Copied before the move, since Bench gives the new cell as soon as the move is
            // accepted.
            var (x, y) = CellOf(Bench);

            // Held, it comes along at once; what stands in the way keeps it from being put down.
            var way = WayToRoom(player, _benchUid);
            Carry(player, _benchUid, way, hold: 0.8f);
            // Only the scene has changed so far. The inventory follows after put-here, and then
            // has both the new cell and the turn of 90 degrees.
            Assert.Equal(new Vector2Int(x, y) + way, Shown(player, _benchUid).ShownCell);
            player.Press("turn");
            player.Press("put-here");
            player.Until(() => CellOf(Bench) == (x + way.X, y + way.Y) && Bench.Yaw == 90, "The bench in its new place");

            player.Press($"Element {_lanternUid}");
            player.Press("take-down");
            player.Press("Remove");
            // Waits for the inventory to lose the lantern, which happens only when the removal has
            // gone through.
            player.Until(() => Find(_lanternUid) is null, "The end of the lantern");
            player.Press("Done");

            int count = City.CityElements.Count;
            player.Press("Build");
            player.Press("Garden");
            player.Press("buy-lantern");
            player.Press("accept");
            player.Until(() => City.CityElements.Count == count + 1, "A new lantern");
            player.Until(() => player.IsInMenu, "The end of building");

            // From the other side, the same place is in the middle, and everything can be touched.
            var eye = player.Host.Scenes.FindFirst<ScrollAndPinch>()!;
            var middle = eye.PlaceInView;
            player.Press("turn-town");
            player.Until(() => eye.Yaw == HomeBase.TurnedYaw, "The other side");
            player.Wait(0.1f);
            // Compared within a tenth of a cell, since the turned view reckons the same place in
            // another way.
            Assert.InRange((eye.PlaceInView - middle).Length, 0, 0.1f);

            // The new town comes with stumps whose uids the test cannot know, so one is found by
            // the source named in its configuration.
            var stump = City.CityElements.First(element => HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId)!.Header.Source.Contains("Stump",
                StringComparison.Ordinal));
            player.Host.Scenes.FindFirst<HomeBase>()!.FocusOnCityElement(stump, true);
            player.Press($"Element {stump.Uid}");
            player.Press("Remove");
            player.Until(() => Find(stump.Uid)!.State == CityElementState.Cleaning, "Work on the stump");
            // Taken while the stump is being worked on. The state is not part of the snapshot, so
            // the hour that follows does not spoil the comparison.
            before = Everything();
        }

        // No game is running now. The work on the stump ends in the backend's time alone, and the
        // next start finds it ready to be cleared.
        _clock.Wait(hours: 1);
        using (var player = new PlayerOfTheGame(_backend.Address, folder))
        {
            player.ReachTown();
            Assert.Equal(before, Everything());
            player.Until(() => player.Host.Scenes.FindFirst<ScrollAndPinch>()!.Yaw == HomeBase.TurnedYaw,
                "The other side");      // its picture comes in the background
            var stump = City.CityElements.First(element => element.State == CityElementState.ClearReady);
            player.Host.Scenes.FindFirst<HomeBase>()!.FocusOnCityElement(stump, true);
            player.Press($"Element {stump.Uid}");
            player.Until(() => Find(stump.Uid) is null, "Clear ground");
        }
        // Tuples compare by value and lists element by element, so kind, cell, turn and also the
        // order of the elements have to be the same.
        static List<(ulong, (int, int), float)> Everything() => [.. City.CityElements.Select(element => (element.ObjectId, CellOf(element), element.Yaw))];
    }

    [Fact]
    public void Only_what_was_accepted_stays_and_copies_follow_one_another()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();

        // Led there by a quest, before anybody has seen the town: the building opens.
        var quest = new Proto.GameData.Quests.QuestDefinition { Type = Proto.GameData.Quests.QuestType.BuildingReachLevel,
            MetaData = new() { HomeBaseObjectId = Bench.ObjectId } };
        // The page has to be changed first, because GetCurrentPanel below then gives the town's
        // panel, and that one takes the quest's data.
        Game.Meta.MainMenuScene.Instance!.OnPageButton(HomePage);
        Game.Meta.MainMenuScene.Instance!.GetCurrentPanel()!.SetupUsingQuestMetaData(quest);
        player.Until(() => player.Sees("Workbench"), "The workbench");
        player.Wait(1);
        Rozaru.Modals.Get()!.CloseAllModal(true, true);
        player.Until(() => player.IsInMenu, "The town");

        var (x, y) = CellOf(Bench);
        Carry(player, _benchUid, WayToRoom(player, _benchUid), hold: 0.8f);
        player.Press("Cancel");
        player.Until(() => player.IsInMenu, "The end of moving");
        // After Cancel both have to be at the old cell: the building in the scene and the one in
        // the inventory.
        Assert.Equal((new Vector2Int(x, y), (x, y)), (Shown(player, _benchUid).ShownCell, CellOf(Bench)));

        // Who only rests a finger on it neither opens nor lifts it.
        Carry(player, _benchUid, default, hold: 0);
        player.Wait(0.3f);
        // Selecting is possible only while nothing is open or being moved, so this one value
        // covers both.
        Assert.True(player.Host.Scenes.FindFirst<HomeBase>()!.CanSelectObject);

        // A copy may stand where the first one stood, and the next follows without another press.
        int count = City.CityElements.Count;
        (x, y) = CellOf(Find(_lanternUid)!);
        Carry(player, _lanternUid, new Vector2(0, -1), hold: 0.8f);      // its place before is free now
        player.Press("add-more");
        // The first press accepts the copy, the second accepts the next one, which has to appear
        // by itself, without add-more.
        player.Press("accept-Up");
        player.Press("accept-Up");
        player.Until(() => City.CityElements.Count > count, "A second lantern");
        // The cell was noted before the lantern was carried away, so a lantern there shows that
        // the freed place was used.
        Assert.Contains(City.CityElements, element => element.ObjectId == Find(_lanternUid)!.ObjectId && CellOf(element) == (x, y));
    }

    [Fact]
    public void The_wheel_and_two_fingers_bring_the_island_nearer_and_whoever_lives_there_waves()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachTown();
        var (town, input) = (player.Host.Scenes.FindFirst<HomeBase>()!, player.Host.Input);
        // The land is scaled when the view comes nearer, so ratios of this value measure the zoom.
        float Size() => town.Land.LocalScale.X;

        // What lies under the mouse stays there, at once.
        float before = Size();
        input.Move(PixelOf(town, new Vector2(1, 1)));
        input.Scroll = 2;
        player.Wait(0.1f);
        Assert.InRange(Size() / before, 1.2f, 1.3f);
        // The mouse was put over the ground at (1, 1) before the scroll, and that ground has to be
        // under it still, within a tenth of a cell.
        Assert.InRange((town.CameraControl.PlanePosition(input.MousePosition) - new Vector2(1, 1)).Length, 0, 0.1f);

        // One finger rests on a building: that stays where it is, and shut.
        before = Size();
        var (rest, away) = (PixelOf(town, Shown(player, _benchUid).Place), new Vector2(0, -100));
        input.Touch(0, rest, isDown: true);
        input.Touch(1, rest + away, isDown: true);
        // The second finger goes from 100 to 150 pixels away, as the factor runs from 1 to 1 + 60
        // / 120. That spreads the fingers by 1.5, which the range below allows for. One step a
        // frame makes it a movement and not a jump.
        for (int step = 0; step <= 60; step++)
        {
            input.Touch(1, rest + away * (1 + step / 120f), isDown: true);
            player.Wait(PlayerOfTheGame.Frame);
        }
        player.Wait(0.5f);
        Assert.InRange(Size() / before, 1.2f, 1.6f);
        Assert.InRange((town.CameraControl.PlanePosition(rest) - Shown(player, _benchUid).Place).Length, 0, 0.1f);
        before = Size();
        input.Touch(0, rest, isDown: false);
        // Released where the last step left it, at 1.5 times the distance, so that lifting the
        // fingers adds no movement of its own.
        input.Touch(1, rest + away * 1.5f, isDown: false);
        player.Wait(0.5f);
        // Lifting one finger and then the other must not change the zoom, and the building under
        // the first finger must not have been opened.
        Assert.Equal(before, Size());
        Assert.True(town.CanSelectObject);

        // From high up one looks down more steeply, and touches what one sees.
        foreach (var (notches, pitch) in ((float, float)[])[(-100, 60), (100, 40)])
        {
            // A hundred notches out have to end at a pitch of 60 degrees, and a hundred in at 40.
            input.Scroll = notches;
            player.Wait(0.5f);
            Assert.Equal(pitch, town.CameraControl.Pitch, 0.01f);
            town.FocusOnCityElement(Bench, true);
            // Touches have to fit the changed pitch: what is hit at the bench's pixel must belong
            // to the bench.
            Assert.Equal($"Element {_benchUid}",
                Interface.Current.Pointers.Hit(PixelOf(town, Shown(player, _benchUid).Place))?.Object.GetInParents<HomeBaseBuilding>()?.Object.Name);
        }

        // Who lives here may just be walking behind a button: then it is touched again.
        player.Until(() =>
        {
            // Only a villager who is hit at his own place is touched, as a button in front of him
            // would take the touch instead. It is tried anew at each look, until one of them
            // waves.
            var villager = player.Host.Scenes.FindAll<VillagerController>()
                .FirstOrDefault(seen => Interface.Current.Pointers.Hit((Vector2)seen.Transform.Position)?.Object == seen.Object);
            if (villager is not null) player.Touch((Vector2)villager.Transform.Position);
            return villager?.IsWaving == true;
        }, "Somebody who waves");
    }

    [Fact]
    public void Whoever_visits_the_clan_from_the_town_returns_there()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachTown();
        var menu = Game.Meta.MainMenuScene.Instance!;
        // Twice, since the way back has to work again after it was used once.
        for (int visit = 0; visit < 2; visit++)
        {
            menu.PushStack(Proto.MainMenuScene.Types.Panel.Clan);
            player.Until(() => player.Sees("Find a clan"), "The clans");
            player.Wait(0.5f);
            menu.OnBackPressed();
            player.Until(() => player.Sees("Build"), "The town");
        }

        // Its own page has it, too, while it lies over the town.
        menu.PushStack(Proto.MainMenuScene.Types.Panel.Clan);
        // The clan now lies over the town and has its own page as well. Going to that page and
        // back must leave the first one where it was.
        menu.OnPageButton(HomePage + 1);
        player.Until(() => player.Sees("Find a clan"), "The clans' own page");
        player.Wait(1);
        menu.OnPageButton(HomePage);
        player.Until(() => player.Sees("Find a clan"), "The clans over the town");
    }

    /// Wins whatever comes.
    private static void Fight(PlayerOfTheGame player, Func<bool> done)
    {
        player.Until(() => ClientLevelScene.FindCurrentClientScene()?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready, "The battle");
        player.Wait(1);
        Assert.False(Rozaru.Modals.Get()!.IsModalOpen());
        // Taken once the scene is ready and used until the end of the fight. A new battle needs a
        // new call of Fight.
        var (me, run) = (ClientLevelScene.FindCurrentClientScene()!.LocalPlayer!, ClientLevelScene.FindCurrentClientScene()!.LocalPlayer!.PlacementRpg!);
        (State, int) answered = default;
        player.Until(() =>
        {
            // The enemies are removed in the server's scene, which runs in the same process. The
            // client has to learn of it as in any battle.
            if (run.CurrentState == State.Battle) ((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode).KillAllRemainingRoomEnemies("test");
            // Boosts are pressed whenever they are offered. Otherwise the start button is pressed
            // once for each pair of state and room: the comparison reads the old pair before the
            // assignment stores the new one, so a second look at the same pair does nothing.
            if (run.IsSelectingBoost()) ClientLevelScene.FindCurrentClientScene()!.LevelUi?.BoostSelectUi?.PressRandomBoosts();
            else if (answered != (answered = (run.CurrentState, run.CurrentRoomIndex)))
                if (run.CurrentState == State.TeamSelection) me.HandleTeamSelectorStartButton();
                else if (run.CurrentState == State.Placement) me.HandlePlacementStartButton();
            return done();
        }, "The end of the last room");
    }

    [Fact]
    public void Who_wins_the_battle_for_the_nest_clears_it_also_with_a_break()
    {
        uint nest;
        using (var player = new PlayerOfTheGame(_backend.Address))
        {
            player.ReachTown();
            var town = player.Host.Scenes.FindFirst<HomeBase>()!;
            var found = town.HomeBaseObjects.First(building => town.Repository.HasBattleUpgradeRequirement(building));
            nest = found.Uid;
            town.FocusOnCityElement(Bench, true);
            town.CameraControl.CenterToObject(found.Place, true);
            player.Wait(0.5f);
            // The touch goes 40 units above the sign's place, because it is meant for the sign
            // over the nest and not for the ground.
            player.Touch((Vector2)town.Transform.PointToWorld(found.SignPlace + new Vector2(0, 40)));
            Assert.Equal(nest, town.LastInteractedObject!.Uid);      // there the player is after the battle
            player.Press("Ask them");
            // Stops after the first completed room. Leaving the using then closes the game in the
            // middle of the run, and so the letter speaks of room 2.
            Fight(player, () => ClientLevelScene.FindCurrentClientScene()!.LocalPlayer!.PlacementRpg!.CurrentState == State.RoomCompleted);
        }
        // The same backend and the same folder, so that the run that was broken off can be found
        // again.
        using var later = new PlayerOfTheGame(_backend.Address, GameFiles.Folder);
        later.Until(() => later.Sees("The game closed in room 2."), "The letter");
        later.Press("Go on");
        Fight(later, () => later.Sees("3/3"));
        later.Press("Go on");
        later.ReachMenu();
        // Winning does not remove the nest; it only makes it ready. The last touch on it, below,
        // takes it out of the inventory.
        later.Until(() => Find(nest)!.State == CityElementState.ClearReady, "An empty nest");
        later.ReachTown();
        later.Host.Scenes.FindFirst<HomeBase>()!.FocusOnCityElement(Find(nest)!, true);
        later.Press($"Element {nest}");
        later.Until(() => Find(nest) is null, "Clear ground");
    }

    [Fact]
    public void Whatever_is_refused_returns_to_its_place()
    {
        // Refuses each of the three changes to the town with an error of its own kind. Everything
        // else goes through, or the town could not even be loaded.
        _backend.Spoil = path => path switch
        {
            "home_base/object/update" => SpoiltBackend.Reply.Of(new HomeBaseObjectUpdateResponse { Error = new() { Error = Error.InvalidData } }),
            "home_base/object/delete" => SpoiltBackend.Reply.Of(new HomeBaseObjectDeleteResponse { Error = new() { Error = Error.InvalidItem } }),
            "home_base/object/buy" => SpoiltBackend.Reply.Of(new HomeBaseObjectBuyResponse { Error = new() { Error = Error.NotEnoughFunds } }),
            _ => null,
        };
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachTown();
        var home = Shown(player, _benchUid).ShownCell;
        int count = City.CityElements.Count;

        Carry(player, _benchUid, WayToRoom(player, _benchUid), hold: 0.8f);
        player.Press("put-here");
        SeeFault(player);
        // The backend kept the old cell, so the scene must put the bench back there after the
        // message is closed.
        Assert.Equal(home, Shown(player, _benchUid).ShownCell);

        player.Press($"Element {_lanternUid}");
        player.Press("take-down");
        player.Press("Remove");
        SeeFault(player);
        // A refused removal must leave the lantern visible, and not only present in the inventory.
        Assert.True(Shown(player, _lanternUid).IsRunning);
        player.Host.Input.Press(Key.Escape);
        // Some time between press and release, so that the game sees the key held down.
        player.Wait(0.1f);
        player.Host.Input.Release(Key.Escape);

        player.Press("Build");
        player.Press("Garden");
        player.Press("buy-lantern");
        player.Press("accept");
        SeeFault(player);
        // Counts the buildings of the scene and compares them with the inventory from the
        // beginning. A preview that stayed behind after the refused purchase would make one too
        // many.
        Assert.Equal(count, player.Host.Scenes.FindFirst<HomeBase>()!.HomeBaseObjects.Count);
    }

    private static void SeeFault(PlayerOfTheGame player)
    {
        // Waits for the message, closes it and waits for the menu again. Without this, the next
        // press of the test would meet the message and not the town.
        player.Until(() => Rozaru.Modals.Get()!.IsModalOpen(), "The fault");
        player.Wait(0.5f);
        Rozaru.Modals.Get()!.CloseAllModal(true, true);
        player.Until(() => player.IsInMenu, "The town");
    }
}
