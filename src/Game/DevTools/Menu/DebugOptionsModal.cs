using Game.Meta;

namespace Game.DevTools;

/// What developers can try: scenes for one thing each, whatever guides players, a look into the battle, and what is drawn or left out.
public sealed class DebugOptionsModal : DebugModalBase<DebugOptionsPage>
{
    private static readonly (string Title, string Path)[] _scenes =
    [
        ("Main menu", Globals.MAINMENU_SCENE_PATH), ("Many copies", Globals.PERFORMANCE_TEST_SCENE), ("Effects", Globals.PARTICLE_PLAYGROUND_SCENE_PATH), ("Banners", Globals.BANNER_PLAYGROUND_SCENE_PATH),
        ("Pictures", Globals.GALLERY_SCENE_PATH), ("Drawing", Globals.DRAWING_TEST_SCENE_PATH), ("Paths", Globals.PATH_TEST_SCENE_PATH), ("Shapes", Globals.SHAPE_TEST_SCENE_PATH),
    ];

    public static DebugOptionsModal Open() => UIModalService.Open<DebugOptionsModal>("Dev/DebugOptionsModal");

    protected override DebugOptionsPage GetContextEnumValue() => DebugOptionsPage.Context;

    protected override void SetupPages()
    {
        var scenes = AddPage("Scenes", DebugOptionsPage.Code, false);
        foreach (var (title, path) in _scenes) AddEntry(scenes, title, () => Shell.Instance!.LoadScene(path, false));
        AddBattle(AddPage("Battle", DebugOptionsPage.Dungeons, false));
        if (Rozaru.Player.Get()?.GameConfiguration?.World is { } world)
        {
            var (lessons, talks, hints) = (AddPage("Tutorials", DebugOptionsPage.Tutorials, false), AddPage("Dialogues", DebugOptionsPage.Dialogues, false), AddPage("Reminders", DebugOptionsPage.Reminders, false));
            foreach (var lesson in world.Tutorials) AddEntry(lessons, lesson.Steps.LastOrDefault()?.Id is { Length: > 0 } step ? step : $"{lesson.Id}", () => TutorialRunner.Instance.DebugTryStartTutorial(lesson));
            foreach (var talk in world.Dialogues) AddEntry(talks, $"{talk.Id}", () => DialogueRunner.Instance?.DevShowDialogue(talk));
            foreach (var hint in world.Reminders) AddEntry(hints, hint.Id, () => ReminderRunner.Instance?.ShowReminder(hint));
        }
        AddSwitches(AddPage("Drawn", DebugOptionsPage.Graphs, false), "Show");
        AddSwitches(AddPage("Recording", DebugOptionsPage.Recording, false), "RecordingModeHide");
        base.SetupPages();
        if (CurrentPage == DebugOptionsPage.Context) SetPage(DebugOptionsPage.Code, false);
    }

    /// What it does is seen once the menu is gone.
    private void AddEntry(DebugPage page, string title, Action chosen) => page.AddButton(title, () =>
    {
        OnClosedCallback += () => Shell.Instance?.AddDelayedAction(chosen);
        Close();
    });

    private void AddBattle(DebugPage page)
    {
        if (ClientLevelScene.FindCurrentClientScene() is not { } scene) return;
        var panel = Host.Scenes.FindFirst<DebugPanel>() ?? new SceneObject("Debug panel").Add<DebugPanel>();
        panel.AssignGameMode(scene.GameMode);
        foreach (var character in scene.Registry.AllCharacters)
            AddEntry(page, $"{character.Def.CharTypeId}", () =>
            {
                panel.ShowCharacterStats(character);
                if (panel.CurrentScreen != DebugPanel.DebugScreen.CharacterStats) panel.SetScreen(DebugPanel.DebugScreen.CharacterStats);
            });
        AddEntry(page, "Cheats", () => panel.SetScreen(DebugPanel.DebugScreen.EnabledCheatsInfo));
        AddEntry(page, "Game mode", () => panel.SetScreen(DebugPanel.DebugScreen.GameModeInfo));
        AddEntry(page, "Nothing", () => panel.SetScreen(panel.CurrentScreen));
    }

    private static void AddSwitches(DebugPage page, string prefix)
    {
        foreach (var field in typeof(DebugGlobals).GetFields().Where(field => field.FieldType == typeof(bool) && field.Name.StartsWith(prefix, StringComparison.Ordinal)))
            page.AddButtonCheck(field.Name[prefix.Length..], (bool)field.GetValue(null)!, isOn => field.SetValue(null, isOn));
    }
}
