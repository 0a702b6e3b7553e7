/*
 * Fills a menu with pages of buttons and switches for trying out parts of the game. SetupPages
 * makes the pages in order and the Add methods fill them; pages for stories, tutorials, dialogues
 * and reminders come only with a loaded game configuration, and the battle page stays empty
 * outside a battle. Buttons made by AddEntry close the dialog first and hand their action to the
 * Shell, while the switches act at once on static fields, the save game or the running battle.
 * Everything is read when the dialog is built, so a page shows the state of that moment.
 */
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using CombatModifierType = Proto.CombatModifier.Types.CombatModifierType;

namespace Game.DevTools;

/// What developers can try: scenes for one thing each, whatever guides players, a look into the battle, and what is drawn or left out.
[Dialog("Dev/DebugOptionsModal")]
public sealed class DebugOptionsModal : DebugModalBase<DebugOptionsPage>
{
    private static readonly (string Title, string Path)[] _scenes =
    [
        ("Main menu", Globals.MAINMENU_SCENE_PATH), ("Many copies", Globals.PERFORMANCE_TEST_SCENE), ("Effects", Globals.PARTICLE_PLAYGROUND_SCENE_PATH),
        ("Banners", Globals.BANNER_PLAYGROUND_SCENE_PATH),
        ("Pictures", Globals.GALLERY_SCENE_PATH), ("Drawing", Globals.DRAWING_TEST_SCENE_PATH), ("Paths", Globals.PATH_TEST_SCENE_PATH),
        ("Shapes", Globals.SHAPE_TEST_SCENE_PATH),
        ("Waiting matches", Globals.MATCH_WATCH_SCENE_PATH),
    ];

    /// Kept for tools of other houses: this game has nothing to draw for them.
    private static readonly string[] _withoutDrawing =
    [
        nameof(DebugGlobals.ShowAggro), nameof(DebugGlobals.ShowCombatPositioning), nameof(DebugGlobals.ShowDistanceMap),
        nameof(DebugGlobals.ShowOriginalCameraRail), nameof(DebugGlobals.ShowSmoothedCameraRail),
        nameof(DebugGlobals.ShowFoWBlockArea), nameof(DebugGlobals.ShowNetworkStats), nameof(DebugGlobals.ShowTimeInfo),
        nameof(DebugGlobals.ShowSceneUIWhenPlaying), nameof(DebugGlobals.ShowCutouts),
    ];

    /// Of the save game, by their names there.
    private static readonly string[] _options =
    [
        "snap_to_target", "darken_non_targets", "enable_pick_up_heroes", "enable_home_base_developer_map_editor",
    ];

    /// <summary>
    /// Static, so that the choices outlast the dialog, which builds its switches anew from them
    /// each time it opens.
    /// </summary>
    private static bool _flushesCaches, _measuresPools;
    private static bool _switchesLoadout = true;      // between the battles that follow one another

    public static DebugOptionsModal Open() => UIModalService.Open<DebugOptionsModal>();

    protected override DebugOptionsPage GetContextEnumValue() => DebugOptionsPage.Context;

    protected override void SetupPages()
    {
        // Title and enum value need not match: "Scenes" lies under Code, "Drawn" under Graphs,
        // "Battle" under Dungeons. Code that selects a page has to go by the value.
        var scenes = AddPage("Scenes", DebugOptionsPage.Code, false);
        foreach (var (title, path) in _scenes) AddEntry(scenes, title, () => OpenScene(path));
        AddEntry(scenes, "Demonstration", OpenDemonstration);
        AddTools(AddPage("Tools", DebugOptionsPage.Qa, false));
        AddOptions(AddPage("Options", DebugOptionsPage.Features, false));
        AddSwitches(AddPage("Drawn", DebugOptionsPage.Graphs, false), "Show");
        AddBattle(AddPage("Battle", DebugOptionsPage.Dungeons, false));
        // A null anywhere in this chain, with no player or no configuration yet, leaves out all
        // four pages below.
        if (Rozaru.Player.Get()?.GameConfiguration?.World is { } world)
        {
            var stories = AddPage("Stories", DebugOptionsPage.Progress, false);
            foreach (var story in world.StorySequences) AddEntry(stories, WordsOf($"{story.Id}"), () => PlayStory(story.Id));
            var (lessons, talks, hints) = (AddPage("Tutorials", DebugOptionsPage.Tutorials, false), AddPage("Dialogues", DebugOptionsPage.Dialogues, false),
                AddPage("Reminders", DebugOptionsPage.Reminders, false));
            // The title is the id of the last step; a tutorial without steps, or whose last step
            // has an empty id, is listed under its own id.
            foreach (var lesson in world.Tutorials)
                AddEntry(lessons, lesson.Steps.LastOrDefault()?.Id is { Length: > 0 } step ? step : $"{lesson.Id}",
                    () => TutorialRunner.Instance.DebugTryStartTutorial(lesson));
            // The runner is looked up when the entry is carried out, not when the page is built,
            // and without one nothing happens.
            foreach (var talk in world.Dialogues) AddEntry(talks, $"{talk.Id}", () => DialogueRunner.Instance?.DevShowDialogue(talk));
            foreach (var hint in world.Reminders) AddEntry(hints, hint.Id, () => ReminderRunner.Instance?.ShowReminder(hint));
        }
        AddSwitches(AddPage("Recording", DebugOptionsPage.Recording, false), "RecordingModeHide");
        base.SetupPages();
        // Checked after the base has done its setup: if Context is still the current page, the
        // scenes are shown instead, and any other page is left as it is.
        if (CurrentPage == DebugOptionsPage.Context) SetPage(DebugOptionsPage.Code, false);
    }

    /// What it does is seen once the menu is gone.
    private void AddEntry(DebugPage page, string title, Action chosen) => page.AddButton(title, () =>
    {
        // Hooked on before Close, so that a callback raised while closing already finds it.
        // Without a Shell the action is dropped.
        OnClosedCallback += () => Shell.Instance?.AddDelayedAction(chosen);
        Close();
    });

    /// Dialogs of the last one would stay over it.
    private static void OpenScene(string path)
    {
        Rozaru.Modals.Get()?.CloseAllModal(true, true);
        Shell.Instance!.LoadScene(path, false);
    }

    private static void OpenDemonstration()
    {
        // Must be set before the scene is loaded, because DemoLevelSelectScene reads it once, in
        // its first frame.
        DemoLevelSelectScene.LevelsDefinition = Engine.Assets.LoadNow<TextAsset>("Assets/Scenes/Debug/demonstration.json").Result;
        OpenScene(Globals.DEMO_LEVELS_SCENE_PATH);
    }

    private static void PlayStory(Proto.StoryId story)
    {
        // The arguments go in before the load, so that the player scene can find them when it
        // starts; the callback given here leads to the main menu.
        StorySequencePlayerScene.SetSceneArgs(story, () => Shell.Instance!.LoadScene(Globals.MAINMENU_SCENE_PATH, false));
        OpenScene(Globals.STORY_SEQUENCE_PLAYER_SCENE_PATH);
    }

    private void AddTools(DebugPage page)
    {
        AddEntry(page, "Console", () => Rozaru.Console.Get()?.OpenConsole());
        AddEntry(page, "Who and where", () => QaInfoModal.Open());
        AddEntry(page, "Name", () => DevSetPlayerNameModal.Open());
        AddEntry(page, "Server", () => Shell.ClientInterface.ShowDevServerSelectionModal("", true));
        AddEntry(page, "Bot for me", () => DevBotModal.Open().SetUp(DevBotModal.Player.PlayerOne));
        AddEntry(page, "Bot against me", () => DevBotModal.Open().SetUp(DevBotModal.Player.PlayerTwo));
        AddEntry(page, "Save game as text", () =>
        {
            Rozaru.SaveGame.Get()?.WriteSaveGameAsJson();
            MessageBoxSmallModal.Open().SetMessage_DevOnly("Save game as text", $"It lies in {SaveGameWrapper.DumpPath}");
        });
        // Offered only if the touch display exists while the page is built; the switch then keeps
        // to that one instance.
        if (TouchPingUI.Instance is { } touches) page.AddButtonCheck("Show touches", touches.ShowTouchPings, isOn => touches.ShowTouchPings = isOn);
        // The switch is the reverse of the field: on means that friendly handling is off, hence
        // the negation both in reading and in writing.
        page.AddButtonCheck("Explain errors", !ExceptionHandlerWindow.UseFriendlyExceptionHandling,
            isOn => ExceptionHandlerWindow.UseFriendlyExceptionHandling = !isOn);
        page.AddButtonCheck("Stay in the room", DebugGlobals.KeepPlayingSameRoom, isOn => DebugGlobals.KeepPlayingSameRoom = isOn);
        // The inner assignment keeps the choice, and its value, cast to a number, goes on to the
        // host: the enum's numbers are the frame rates themselves.
        page.AddEnumButton(rate => $"{(int)rate} frames a second", DebugGlobals.SelectedFrameRate,
            rate => Host.FramesASecond = (int)(DebugGlobals.SelectedFrameRate = rate));
    }

    private void AddBattle(DebugPage page)
    {
        if (ClientLevelScene.FindCurrentClientScene() is not { } scene) return;
        // Counts through the enum, so it relies on the values between these two having no gaps. A
        // type added between them gets its control by itself, one added outside does not.
        for (var type = CombatModifierType.GlobalDamageScale; type <= CombatModifierType.GlobalAttackSpeed; type++)
            ClientLevelScene.AddDebugMenuCombatTweakable(page, WordsOf($"{type}"), type);
        // Runs whenever the menu is built during a battle, not only when an entry is chosen. The
        // entries below share the one panel found or made here.
        var panel = Host.Scenes.FindFirst<DebugPanel>() ?? new SceneObject("Debug panel").Add<DebugPanel>();
        panel.AssignGameMode(scene.GameMode);
        // Characters of one type are told apart by number from the second on: three of a type
        // "Archer" would be "Archer", "Archer 2" and "Archer 3".
        foreach (var alike in scene.Registry.AllCharacters.GroupBy(character => character.Def.CharTypeId))
            foreach (var (i, character) in alike.Index())
                AddEntry(page, WordsOf($"{alike.Key}") + (i > 0 ? $" {i + 1}" : ""), () =>
                {
                    panel.ShowCharacterStats(character);
                    // Asked for only when another screen is up, since asking again for the current
                    // one is what the entry "Nothing" does.
                    if (panel.CurrentScreen != DebugPanel.DebugScreen.CharacterStats) panel.SetScreen(DebugPanel.DebugScreen.CharacterStats);
                });
        // Cheats belong to the server's side of the battle, so they are listed only where that
        // runs in this process. The value 0 stands for no cheat and is left out.
        if (ServerLevelScene.Instance?.Registry.CheatManager is { } cheats)
            foreach (var cheat in Enum.GetValues<CheatManagerGo.StateCheats>().Where(cheat => cheat != 0))
                page.AddButtonCheck(WordsOf($"{cheat}"), cheats.Has(cheat), _ => cheats.Toggle(cheat));
        if (scene.GameplayConfig.GameModeSlot != Globals.ArenaGameModeSlotId) AddSmokeTest(page);      // there, the next battle would have no opponent
        // Hung under the battle scene's transform, so that the lanes go when the battle does.
        AddEntry(page, "Two lanes", () => new SceneObject("Lanes", scene.Transform).Add<LanesTest>());
        AddEntry(page, "Cheats", () => panel.SetScreen(DebugPanel.DebugScreen.EnabledCheatsInfo));
        AddEntry(page, "Game mode", () => panel.SetScreen(DebugPanel.DebugScreen.GameModeInfo));
        AddEntry(page, "Nothing", () => panel.SetScreen(panel.CurrentScreen));
    }

    private static void AddSmokeTest(DebugPage page)
    {
        page.AddButtonCheck("Flush caches", _flushesCaches, isOn => _flushesCaches = isOn);
        page.AddButtonCheck("Measure pools", _measuresPools, isOn => _measuresPools = isOn);
        page.AddButtonCheck("Other heroes", _switchesLoadout, isOn => _switchesLoadout = isOn);
        // The three choices above are copied into the service at the moment this is switched on.
        // Changing one later takes effect only after switching this off and on again.
        page.AddButtonCheck("Battle after battle", Rozaru.SmokeTest.IsReady(), isOn =>
        {
            if (isOn) Rozaru.SmokeTest.SetService(new SmokeTestService { FlushCaches = _flushesCaches, MeasurePoolUsage = _measuresPools,
                SwitchLoadout = _switchesLoadout });
            else Rozaru.SmokeTest.DestroyService();
        });
    }

    /// "DamageBookings" is "Damage bookings": long names need two lines.
    private static string WordsOf(string name) =>
        string.Concat(name.Select((letter, i) =>
            i > 0 && char.IsUpper(letter) && char.IsLower(name[i - 1]) ? $" {char.ToLowerInvariant(letter)}" : $"{letter}"));

    private static void AddSwitches(DebugPage page, string prefix)
    {
        // GetFields gives public fields only, so a new public static bool with the prefix appears
        // here by itself. The prefix is cut from the title: "RecordingModeHideDebugText" becomes
        // "Debug text". GetValue(null) needs the field to be static.
        foreach (var field in typeof(DebugGlobals).GetFields()
            .Where(field =>
                field.FieldType == typeof(bool) && field.Name.StartsWith(prefix, StringComparison.Ordinal) && !_withoutDrawing.Contains(field.Name)))
            page.AddButtonCheck(WordsOf(field.Name[prefix.Length..]), (bool)field.GetValue(null)!, isOn =>
            {
                // The field is written first, because the two steps after it read the new value.
                field.SetValue(null, isOn);
                ClientLevelScene.MatchRecordingMode();
                // Inactive panels are searched too; otherwise a panel hidden by this switch could
                // not be found to be shown again.
                if (Host.Current.Scenes.FindFirst<DebugPanel>(inactiveToo: true) is { } panel)
                    panel.Object.ActiveSelf = !DebugGlobals.RecordingModeHideDebugText;
            });
    }

    /// What the save game remembers of a developer's habits.
    private static void AddOptions(DebugPage page)
    {
        if (Rozaru.SaveGame.Get() is not { } saves || saves.Load().Dev is not { } options) return;
        foreach (string name in _options)
        {
            // The names have to match the proto definition exactly and belong to bool fields: an
            // unknown name gives null here and fails on the next line, while the page is being
            // built.
            var field = Proto.SaveGame.Types.DevOptions.Descriptor.FindFieldByName(name);
            // "snap_to_target" is shown as "Snap to target".
            page.AddButtonCheck(char.ToUpperInvariant(name[0]) + name[1..].Replace('_', ' '), (bool)field.Accessor.GetValue(options), isOn =>
            {
                field.Accessor.SetValue(options, isOn);
                saves.Save();
            });
        }
    }
}
