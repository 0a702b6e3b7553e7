/*
 * Runs the real menu scene against a local backend and checks what a player sees and touches. The
 * constructor starts the backend in a temporary folder, points the game at it and steps the host
 * until the menu is ready. Nothing moves by itself: tests press, tap or grant something, call Step
 * to let frames pass, and then look at the page, the top dialog or its labels. Services and scenes
 * are shared state, so Dispose takes them down after each test.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using LocalBackend;
using Proto.Api.Game;
using Proto.GameData.Features;
using MainMenuScene = Game.Meta.MainMenuScene;
using Panel = Proto.MainMenuScene.Types.Panel;

/// The menu of a new player, from the game's own start, with fingers in place of a window.
public sealed class MainMenuTests : IDisposable
{
    /// <summary>
    /// MoveTime is long enough for a page or dialog to finish its slide; tests that want the middle
    /// of a slide step for less.
    /// </summary>
    private const float Frame = 1 / 60f, MoveTime = 0.6f;

    private readonly Host _host;
    private readonly BackendServer _backend;
    private readonly MainMenuScene _menu;

    public MainMenuTests()
    {
        // The folder is set before anything is read or saved, so that saves land in a fresh place
        // and the player starts as new.
        string folder = GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        _backend = BackendServer.Start(Path.Combine(folder, "backend"), Path.Combine(ContentIndex.Default.Folder!, "world")).GetAwaiter().GetResult();
        _host = new Host();
        (Settings.DefaultServerUrl, Settings.DefaultServerKey) = (_backend.Address, _backend.Key);
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        // The load is not awaited, because it needs frames to get on and those come from the wait
        // on the next line.
        _ = Shell.LoadSceneAsyncAndActivateRootObjects();
        AwaitNextMenu();
        _menu = MainMenuScene.Instance!;
        Step(MoveTime);
    }

    public void Dispose()
    {
        // The host stops first, so no frame runs against a closed backend.
        _host.Dispose();
        _menu.ClearBookmark();
        _backend.Dispose();
    }

    private void Step(float seconds)
    {
        // Time is rounded up to whole frames: 0.02 seconds takes two.
        for (float time = 0; time < seconds; time += Frame) _host.Step(Frame);
    }

    /// At both ends, or the backend's next answer would take it back.
    private void Grant(Action<Proto.Player.Inventory> grant)
    {
        // The action runs twice, on the backend's inventory and on a copy of the client's. It
        // should create its messages inside, as the callers do, so that the two documents do not
        // share them.
        _backend.Change(documents => grant(documents.State.SnapshotUpdate.Inventory));
        var player = Rozaru.Player.Get()!;
        var inventory = player.Inventory.Clone();
        grant(inventory);
        player.ClientStateSnapshotUpdate(new() { Inventory = inventory }, "test");
    }

    /// <summary>
    /// The normalized position is the page index divided by the number of pages, so the product is
    /// the index, with fractions during a slide.
    /// </summary>
    private float Page => _menu.HorizontalNormalizedPosition * _menu.PanelRoots.Length;

    /// Badges count anew all the time. A page's sum of its tabs leaves a few bytes.
    [Fact]
    public void The_menu_at_rest_leaves_next_to_no_garbage() => Assert.InRange(Garbage.Of(() => _host.Step(Frame), times: 150), 0, 150 * 10);

    [Fact]
    public void Pages_turn_by_button_and_key()
    {
        Assert.Equal((2, Panel.Battle), (Page, _menu.GetCurrentPanel()!.TutorialPanelId));

        _menu.PanelRoots[4].ButtonRoot.OnClick.Invoke();
        Step(0.1f);
        // Somewhere between page 2 and 4: the page slides and does not jump.
        Assert.InRange(Page, 2.5f, 3.9f);
        Step(MoveTime);
        Assert.Equal((4, Panel.Clan), (Page, _menu.GetCurrentPanel()!.TutorialPanelId));
        Assert.False(_menu.PanelRoots[4].ButtonRoot.Interactable);

        // Back on another page leads to the battle page, not out of the menu.
        _menu.OnBackPressed();
        Step(MoveTime);
        Assert.Equal(2, Page);

        // Index 7 is past the end and is held at the last page, 4.
        _menu.SetStateFocusPanel(7, true);
        Step(MoveTime);
        Assert.Equal(4, Page);
    }

    private void Tap(Vector2 at)
    {
        // Frames must pass between down and up, or the game would not see the finger resting
        // before it lifts.
        _host.Input.Touch(0, at, isDown: true);
        Step(0.1f);
        _host.Input.Touch(0, at, isDown: false);
        Step(0.1f);
    }

    [Fact]
    public void One_tap_too_many_after_a_talk_starts_no_dungeon()
    {
        Vector2? found = null;
        // The place is looked up before the talk covers the button, so that the taps below land
        // exactly where PLAY is.
        Assert.True(_host.RunUntil(() => (found = Interface.Current.Pointers.PlaceToPress("PLAY")) is not null));
        var play = found!.Value;
        DialogueRunner.Instance!.DevShowDialogue(new Proto.Dialogue { Steps = { new Proto.Dialogue.Types.DialogueStep(),
            new Proto.Dialogue.Types.DialogueStep() } });
        Step(0.1f);
        // The talk has two steps, so four taps outlast it and the later ones fall on the bare
        // menu.
        for (int taps = 0; taps < 4; taps++)
        {
            Tap(play);
            Step(0.4f);
        }
        Assert.Equal((false, false), (DialogueRunner.Instance.IsShowingDialogue, Rozaru.Modals.Get()!.IsModalOpen()));

        // After a pause the same tap opens the dialog, which shows that the earlier taps were held
        // back and had not simply missed.
        Step(1);
        Tap(play);
        Assert.IsAssignableFrom<BattleStartModal>(Rozaru.Modals.Get()!.GetTopModal(true));
    }

    [Fact]
    public void A_first_card_says_how_many_bring_the_hero()
    {
        const Proto.CharacterTypeId hulda = Proto.CharacterTypeId.DravekGenericBarbarian;
        Grant(inventory => inventory.HeroCards.Add(new Proto.Player.Inventory.Types.HeroCards { Id = hulda, CardsOwned = 1 }));
        var chest = OpenChestModal.Open(new Proto.Prize { HeroCards = { new Proto.HeroCardStack { Id = hulda, Count = 1 } } });
        // Labels still fading in or out are left out, so a text counts once it can be read.
        IEnumerable<string> Seen() => chest.Object.GetAllInChildren<Label>().Where(label => label.Alpha > 0.9f).Select(label => label.Text);
        Step(2);
        Assert.Contains("New hero found!", Seen());
        Step(3);
        // The hero needs 20 cards and one is owned, which leaves 19.
        Assert.Contains("Find 19 cards and Hulda joins you", Seen());
    }

    [Fact]
    public void Keys_frame_what_tells_to_go_on_where_a_reward_has_no_chest()
    {
        var reward = OpenChestModal.Open(new Proto.Prize { HeroCards = { new Proto.HeroCardStack { Id = Proto.CharacterTypeId.DravekGenericBarbarian, Count = 1 } } });
        Step(2);
        static Vector3 MiddleOf(Component part)
        {
            var corners = new Vector3[4];
            part.Rect.GetWorldCorners(corners);
            // Corners 0 and 2 lie opposite each other, so half their sum is the middle.
            return (corners[0] + corners[2]) / 2;
        }
        var hint = reward.Object.GetAllInChildren<Label>().Single(label => label.Text == "Tap to go on");
        var pressed = reward.Object.GetAllInChildren<InvisibleButton>().Single(button => button.Name == "Tap");
        // The button that takes the press has to lie around the hint, within one unit, as the key
        // frame is drawn around the button.
        Assert.Equal(0, Vector3.Distance(MiddleOf(hint), MiddleOf(pressed)), 1f);
    }

    [Fact]
    public void Each_hint_has_its_time_to_be_read()
    {
        var hints = ReminderRunner.Instance!;
        var (first, second) = (new Proto.Reminder { Id = "1", Bubble = new() }, new Proto.Reminder { Id = "2", Bubble = new() });
        hints.SetReminders([first, second]);
        hints.ShowReminder(first);
        Step(4.5f);
        hints.OnReminderDismiss();
        bool IsShown() => _host.Scenes.FindFirst<ReminderSpeechBubble>() is { IsRunning: true };
        Assert.True(_host.RunUntil(() => !IsShown()));
        hints.ShowReminder(second);
        Step(2);
        // If the second hint inherited the first one's time, it would be 6.5 seconds old here and
        // gone.
        Assert.True(IsShown());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_joins_comes_in_person(bool isWithLevel)
    {
        const Proto.CharacterTypeId hulda = Proto.CharacterTypeId.DravekGenericBarbarian;
        Grant(inventory =>
        {
            // This is the state after cards have brought a hero: owned at level 1, no cards left
            // over, and marked as newly unlocked.
            inventory.Heroes.Add(new Proto.Player.Inventory.Types.Hero { Id = hulda, Level = 1, StarRank = 1 });
            inventory.HeroCards.Add(new Proto.Player.Inventory.Types.HeroCards { Id = hulda });
            inventory.NewItems.HeroesAutoUnlocked.Add(hulda);
        });
        var prize = new Proto.Prize { HeroCards = { new Proto.HeroCardStack { Id = hulda, Count = 20 } } };
        Modal? before = isWithLevel ? PlayerLevelUpModal.Open(3, prize, []) : OpenChestModal.Open(prize);
        Step(8);
        var joins = Assert.IsType<HeroJoinsModal>(Rozaru.Modals.Get()!.GetTopModal(true));
        Assert.Contains("Hulda joins you!", Texts(joins));
        Tap(new Vector2(100, 700));
        Step(MoveTime);
        // The hero's dialog lies over the one that gave the prize, and closing it must bring back
        // that same instance, not a new one.
        Assert.Same(before, Rozaru.Modals.Get()!.GetTopModal(true));
        Assert.DoesNotContain(hulda, Rozaru.Player.Get()!.Inventory.NewItems.HeroesAutoUnlocked);      // or the next card would bring her again
    }

    [Fact]
    public void A_dungeon_that_has_opened_is_celebrated_though_its_mark_goes_before()
    {
        var presenter = _host.Scenes.FindFirst<DungeonAreaPresenter>()!;
        // An empty pointer means area 0, dungeon 0, the first dungeon of the campaign.
        Grant(inventory => inventory.NewItems.GameModes.Add(new Proto.Player.NewGameModeItem { GameModeSlotId = Globals.CampaignGameModeSlotId,
            Pointer = new() }));
        presenter.Setup(true);
        Step(0.2f);
        // The mark goes while the celebration is running, and the second Setup must not cut it
        // short.
        Rozaru.Player.Get()!.Inventory.NewItems.GameModes.Clear();
        presenter.Setup(true);      // the backend has heard of it, and answers

        float largest = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            Step(Frame);
            // The node swells for a moment, so the largest scale over two seconds is kept; a
            // single look could miss it.
            largest = MathF.Max(largest, _host.Scenes.FindAll<DungeonAreaDungeonNode>().Max(node => node.Transform.LocalScale.X));
        }
        Assert.True(largest > 1.8f, $"{largest}");
    }

    [Fact]
    public void A_panel_over_a_page_makes_its_button_a_way_back()
    {
        var clan = _menu.PushStack(Panel.Clan)!;
        Assert.Same(clan, _menu.GetCurrentPanel());
        // While a panel lies over the page, the button of page 2 works as back: it wears the back
        // picture and its click takes the panel off.
        Assert.Equal(_menu.BackSprite, _menu.PanelRoots[2].ButtonRoot.Image.Sprite);
        Assert.Null(_menu.PushStack(Panel.Quests));      // nobody answers to that

        _menu.PanelRoots[2].ButtonRoot.OnClick.Invoke();
        Assert.Equal(Panel.Battle, _menu.GetCurrentPanel()!.TutorialPanelId);
        // With nothing left on the stack, a reset must keep the page's own panel.
        _menu.ResetCurrentPanelStack();
        Assert.Equal(Panel.Battle, _menu.GetCurrentPanel()!.TutorialPanelId);
    }

    [Theory]
    [InlineData(Panel.Shop, true, 0)]
    [InlineData(Panel.Heroes, true, 1)]
    [InlineData(Panel.Quests, false, 2)]
    public void Other_screens_lead_to_a_panel(Panel panel, bool exists, int page)
    {
        Assert.Equal(exists, _menu.CanGoToPanelWithToastText(panel));
        _menu.GoToPanel(panel);
        Step(MoveTime);
        // Quests has no panel in this menu, so the request is refused and the page stays at 2,
        // where the menu starts.
        Assert.Equal(page, Page);
    }

    [Fact]
    public void A_lesson_whose_words_hang_nowhere_ends_alone()
    {
        var written = new List<ConsoleKind>();
        void Listen(string text, string stack, ConsoleKind kind) => written.Add(kind);
        EngineConsole.Written += Listen;
        TutorialRunner.Instance.DebugTryStartTutorial(new() { Trigger = new(), Steps = { new Proto.Tutorial.Step { MessageBox = new() } } });
        Step(0.2f);
        // The console event outlives the test, so the listener is taken off before an assertion
        // can end it early.
        EngineConsole.Written -= Listen;
        Assert.False(TutorialRunner.Instance.TutorialInProgress);
        Assert.Contains(ConsoleKind.Error, written);
        Assert.DoesNotContain(ConsoleKind.Exception, written);      // that would end the game
    }

    private void EnterAgain()
    {
        Shell.Instance!.LoadScene(Globals.MAINMENU_SCENE_PATH, false);
        AwaitNextMenu();
    }

    private void AwaitNextMenu() =>
        Assert.True(_host.RunUntil(() =>
            MainMenuScene.Instance != _menu && MainMenuScene.Instance?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready));

    [Theory]
    [InlineData(1, Panel.Heroes)]
    [InlineData(3, Panel.Clan)]      // its hall in the town opens it over the town
    public void The_player_finds_the_menu_as_they_left_it(int page, Panel panel)
    {
        _menu.SetStateFocusPanel(page, true);
        // Heroes is the panel of page 1 itself, while Clan has to be pushed over page 3; both ways
        // must be found again.
        if (_menu.GetCurrentPanel()!.TutorialPanelId != panel) _menu.PushStack(panel);
        Step(MoveTime);
        EnterAgain();
        var menu = MainMenuScene.Instance!;
        Assert.Equal((panel, page), (menu.GetCurrentPanel()!.TutorialPanelId, menu.HorizontalNormalizedPosition * menu.PanelRoots.Length));
    }

    [Fact]
    public void What_switches_the_menu_off_is_there_in_the_same_frame()
    {
        var modals = Rozaru.Modals.Get()!;
        // The query is lazy and runs inside Assert.Empty, so each full-screen dialog is opened,
        // measured and destroyed before the next. No frame is stepped in between.
        var late = from type in typeof(Modal).Assembly.GetTypes()
                   from dialog in type.GetCustomAttributes(typeof(DialogAttribute), inherit: false).Cast<DialogAttribute>()
                   where dialog.FullScreen && IsLate(modals.OpenModal<Modal>(dialog.Name)!)
                   select dialog.Name;
        Assert.Empty(late);

        bool IsLate(Modal modal)
        {
            // An offset from 0 means the dialog is still to slide in, and for that time the menu
            // behind it would be switched off with nothing in its place.
            float x = modal.Root!.AnchoredPosition.X;
            modals.DestroyModal(modal, true);
            return x != 0;
        }
    }

    [Fact]
    public void The_top_bar_follows_the_latest_request()
    {
        var bar = Rozaru.TopBar.Get()!;
        // The bar writes a handle into each variable when a layout is pushed and sets it back to 0
        // when it is popped. The handle tells whose request ends.
        int dialog = 0, screen = 0;
        Assert.True(bar.IsVisible);
        bar.PushLayoutConfig(true, null, ref screen);
        bar.PushLayoutConfig(false, null, ref dialog);
        Assert.False(bar.IsVisible);
        // Taking off the dialog's request brings back the screen's, which shows the bar.
        bar.PopLayoutConfig(ref dialog);
        Assert.Equal((true, 0), (bar.IsVisible, dialog));
        bar.PopLayoutConfig(ref screen);
        Assert.Equal(500, bar.GetGameCurrencyUI(InventoryExtension.GameCurrencyEnumIdGold)!.LastSeenEnergyCount);
        Assert.Equal(0, bar.GetTopBarAbsoluteRect(500).Height);
    }

    [Fact]
    public void Settings_take_effect_at_once_and_are_kept_when_they_close()
    {
        var settings = SettingsModal.Open(SettingsModal.Mode.Standard);
        Step(MoveTime);
        settings.OnMusicPressed();
        Assert.True(Rozaru.SaveGame.Get()!.Load().Options.MuteMusic);
        var more = SettingsModal.Open(SettingsModal.Mode.Advanced);
        Step(MoveTime);
        // The static close takes the settings dialog opened last, so the standard one below must
        // survive.
        SettingsModal.CloseSettingsModalInstance();      // only the last one
        Step(MoveTime);
        Assert.Equal((false, true), (more.Exists(), settings.Exists()));
        settings.OnClosePressed();
        Step(MoveTime);
        Assert.Null(Rozaru.Modals.Get()!.GetTopModal(true));
    }

    [Fact]
    public void A_switch_that_is_on_shows_its_thing_and_is_on_the_disk_at_once()
    {
        var settings = SettingsModal.Open(SettingsModal.Mode.Advanced);
        Step(MoveTime);
        var caption = settings.Object.GetAllInChildren<Label>().First(label => label.Text == "Damage numbers");
        // The label sits inside the button, so the button is found upward from it. The option is
        // stored the other way round: switching damage numbers off sets HideDamageNumbers.
        caption.Object.GetInParents<ScalingButton>()!.OnClick.Invoke();
        Assert.True(SaveGameWrapper.Load(0).Options.HideDamageNumbers);
        // Parsing the file itself shows that the change was written and is not just held in
        // memory.
        using var kept = File.OpenRead(GameFiles.PathOf("save.bin"));
        Assert.True(Proto.SaveGame.Parser.ParseFrom(kept).Options.HideDamageNumbers);
    }

    [Fact]
    public void A_tutorial_taps_a_page_and_says_what_to_show_there()
    {
        _menu.ForceFocusToPanel(Proto.UIElementId.ElementMainmenuBottombarHeroes, Proto.UIElementId.ElementMainmenuHeroespanelCanLevelUp);
        Step(MoveTime);
        Assert.Equal((1, Proto.UIElementId.ElementMainmenuHeroespanelCanLevelUp), (Page, _menu.GetCurrentPanel()!.CenterToElementId));
    }

    [Fact]
    public void A_page_button_whose_page_arrives_under_the_finger_comes_back_up()
    {
        var button = _menu.PanelRoots[3].ButtonRoot;
        var finger = new PointerEvent();
        button.OnClick.Invoke();
        // The press shrinks the button after its click has already started the slide to page 3.
        button.OnPress(finger);
        Assert.Equal(0.85f, button.ScalingRoot.LocalScale.X, 0.01f);
        Step(MoveTime);
        Assert.False(button.Interactable);
        // By now the button is not interactable, yet the release must still undo the shrinking, up
        // to the larger size that the current page's button has.
        button.OnRelease(finger);
        Assert.Equal(_menu.BottomIconMaxScale, button.ScalingRoot.LocalScale.X, 0.01f);
    }

    [Fact]
    public void A_signpost_says_what_opens_a_feature_until_a_level_does()
    {
        _menu.PanelRoots[4].ButtonRoot.OnClick.Invoke();
        Step(MoveTime);
        var post = _menu.GetPanel(Panel.Clan)!.Object.GetInChildren<UnlockFeatureSignpost>()!;
        Assert.Contains("13", post.Object.GetInChildren<Label>()!.Text, StringComparison.Ordinal);

        // The bit alone unlocks the feature but leaves the signpost standing; the change of level
        // makes it check again.
        Grant(inventory => inventory.FeaturesMask |= Rozaru.Features.Get()!.GetFeatureBitMask(FeatureId.Clan));
        Assert.True(post.Object.IsActive);      // it looks again with a level
        Grant(inventory => inventory.Player.Level = 13);
        Assert.False(post.Object.IsActive);
    }

    [Fact]
    public void The_button_of_a_new_feature_appears_and_hops_until_it_is_tapped()
    {
        var page = _menu.GetPanel(Panel.Battle)!.Object;
        // The row is hidden until its feature is unlocked, so inactive objects have to be searched
        // too.
        var button = page.GetAllInChildren<TweenTarget>(inactiveToo: true).Single(hop => hop.Transform.Parent!.Parent!.Name == "wheel-ticket");
        var row = button.Transform.Parent!.Parent!.Object;
        Assert.False(row.ActiveSelf);

        ulong spin = Rozaru.Features.Get()!.GetFeatureBitMask(FeatureId.DailySpin);
        Grant(inventory =>
        {
            // One mask unlocks the feature and the other marks it as new, which is what makes the
            // button hop.
            inventory.FeaturesMask |= spin;
            inventory.NewItems.Features |= spin;
        });
        Step(0.1f);
        // Opening the list shows the row and clears the new mark, but the hop goes on until the
        // button itself is tapped.
        page.GetAllInChildren<MenuList>().First().Get<ButtonBase>()!.OnClick.Invoke();
        Step(0.1f);
        Assert.Equal((true, true, 0ul), (row.IsActive, button.IsPlaying,
            Rozaru.Player.Get()!.Inventory.NewItems.Features));      // the server knows that it was seen

        button.Object.GetInParents<ButtonBase>()!.OnClick.Invoke();
        Step(0.1f);
        Assert.False(button.IsPlaying);
    }

    [Fact]
    public void Gifts_are_handed_out_one_after_another()
    {
        var gifts = Rozaru.Player.Get()!.Pending.ProductGifts;
        // Gifts are looked at when the menu starts, so they are put in before it is entered again.
        gifts.Add(new LoginResponse.Types.ProductGift { SourceGift = new Proto.ProductGift { MessageTitle = "For the lost chest" } });
        gifts.Add(new LoginResponse.Types.ProductGift { SourceGift = new Proto.ProductGift { MessageTitle = "Thank you",
            MessageBody = "You found a fault." } });
        EnterAgain();
        Step(MoveTime);
        var first = Rozaru.Modals.Get()!.GetTopModal(true)!;
        Assert.Equal(["For the lost chest"], Texts(first));      // a title alone is the message
        first.Close();
        // Time for one dialog to leave and the next to come in.
        Step(2 * MoveTime);
        Assert.Equal(["You found a fault.", "Thank you"], Texts(Rozaru.Modals.Get()!.GetTopModal(true)!));
    }

    [Fact]
    public void A_new_season_starts_the_game_anew_once_the_player_knows()
    {
        var player = Rozaru.Player.Get()!;
        // The season starts at the current server time, so it is already due on the next frames.
        player.GameConfiguration.NextSeason = new() { Season = new() { StartTime = new() { Seconds = player.ServerTimeRaw } } };
        Step(MoveTime);
        var box = Rozaru.Modals.Get()!.GetTopModal(true)!;
        Assert.Contains(LocalizationEntries.MSG_NEW_SEASON.GetLocalizedString(), Texts(box));
        box.Close();
        Step(MoveTime);
        // The restart may have taken the modal service down by now, hence the null check.
        Assert.Null(Rozaru.Modals.Get()?.GetTopModal(true));      // there was one alone
        AwaitNextMenu();
        // The restart logs in anew, so there must be a new player object and not the old one with
        // a new season.
        Assert.NotSame(player, Rozaru.Player.Get());
    }

    /// <summary>
    /// Leaves out empty labels and the caption of the OK button, so that tests compare just the
    /// message, in the order of the labels.
    /// </summary>
    private static string[] Texts(Modal modal) =>
        [.. modal.Object.GetAllInChildren<Label>().Select(label => label.Text).Where(text => text.Length > 0 && text != "OK")];
}
