/*
 * Lists the levels described by a JSON text and starts the one chosen. LevelsDefinition has to be
 * set before the first frame, when the buttons are built once; a level started later opens others
 * only when the scene is entered again. StartLevel notes started levels in the static
 * _playedLevels, which outlives the scene but not the program.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// The levels of a demonstration, to be played one after the other.
public sealed partial class DemoLevelSelectScene : SceneRoot
{
    public sealed partial class DemoLevelListDef
    {
        public string TutorialLevelPath = "";
        public LevelEntry[] Levels = [];
    }

    public sealed class LevelEntry
    {
        /// <summary>
        /// UnlockedBy holds the Path of another level, not its DisplayName; empty means open from
        /// the start.
        /// </summary>
        public string DisplayName = "", Path = "", Icon = "", UnlockedBy = "";
    }

    private const float LockedAlpha = 0.2f;

    private static readonly List<string> _playedLevels = [];

    private UiRect _buttonGroup = null!;

    /// The list as JSON; whoever opens the scene sets it before.
    public static TextAsset? LevelsDefinition { get; set; }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var sheet = Canvas.Create("Levels", scene: Scene).Transform;
        GameKit.Icon(sheet, "close", Leave).Rect.Place(Vector2.One, new Vector2(-20, -130), new Vector2(96, 96));
        _buttonGroup = Kit.Scroll(sheet.AddRect("Window").Fill(40, 40, 40, 260)).Content!;
        // With no definition the text is "{}", which gives no levels and no tutorial, so only the
        // warning below remains.
        var levels = JsonTools.DeserializeWithErrorParsing<DemoLevelListDef>(LevelsDefinition?.Text ?? "{}", "<unknown>") ?? new();
        foreach (var level in levels.Levels)
        {
            bool isUnlocked = level.UnlockedBy.Length == 0 || _playedLevels.Contains(level.UnlockedBy);
            AddButton(level.DisplayName, level.Icon, isUnlocked, () => StartLevel(level.Path));
            if (isUnlocked) continue;
            var reason = GameKit.Text(_buttonGroup, 28);
            // If no level in the list has that path, the path itself is shown.
            reason.SetNonLocalizedText($"Opens after {levels.Levels.FirstOrDefault(other => other.Path == level.UnlockedBy)?.DisplayName ?? level.UnlockedBy}");
            reason.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 40));
        }
        if (levels.TutorialLevelPath.Length == 0) EngineConsole.Warning("No tutorial level path set");
        else AddButton("Tutorial", "", true, () => StartLevel(levels.TutorialLevelPath));
    }

    private ScalingButton AddButton(string title, string icon, bool unlocked, Action onClick)
    {
        var button = GameKit.Button(_buttonGroup, "go", null, onClick);
        button.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText(title);
        button.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 130));
        if (icon.Length > 0) Kit.Picture(button.Transform, icon, 0.5f).Rect.Place(new Vector2(0, 0.5f), new Vector2(20, 0), new Vector2(80, 80));
        if (unlocked) return button;
        // The click action is attached to locked buttons as well; this alone keeps it from
        // running.
        button.Interactable = false;
        button.Object.Add<CanvasGroup>(group => group.Alpha = LockedAlpha);
        return button;
    }

    private static void StartLevel(string path)
    {
        // A level counts as played once its battle has started, won or not; a failed start opens
        // nothing. Duplicates in the list do not matter to Contains.
        if (TrialBattle.Start(path)) _playedLevels.Add(path);
    }

    private static void Leave() => Shell.Instance!.LoadScene(Globals.MAINMENU_SCENE_PATH, false);
}
