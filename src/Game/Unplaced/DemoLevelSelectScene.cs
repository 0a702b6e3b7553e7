/*
 * Builds a scrolling list of level buttons from JSON. `LevelsDefinition` is static and is read
 * once, in `OnFirstFrame`, so setting it later changes nothing in a scene that already stands.
 * Each level gets a button through `AddButton`, and the tutorial gets the last one if it has a
 * path. A level is open if it names no other level as its condition, or if that one is among
 * `_playedLevels`.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Unplaced;

/// The levels of a demonstration. Starting one is still to be written.
public sealed class DemoLevelSelectScene : SceneRoot
{
    /// <summary>
    /// The shape of the JSON; a field that the text leaves out keeps the default given here.
    /// </summary>
    public sealed class DemoLevelListDef
    {
        public string Title = "Untitled", TutorialLevelPath = "";
        public LevelEntry[] Levels = [];
    }

    /// <summary>
    /// `UnlockedBy` is compared with the entries of `_playedLevels`, and empty means open from the
    /// start. An empty `Icon` gives a button without a picture.
    /// </summary>
    public sealed class LevelEntry
    {
        public string DisplayName = "", Path = "", Icon = "", UnlockedBy = "";
    }

    private const float LockedAlpha = 0.2f;

    /// <summary>
    /// Static, so it outlasts the scene, but not the process.
    /// </summary>
    private static readonly List<string> _playedLevels = [];

    private UiRect _buttonGroup = null!;

    /// The list as JSON; whoever opens the scene sets it before.
    public static TextAsset? LevelsDefinition { get; set; }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _buttonGroup = Kit.Scroll(Canvas.Create("Levels").Transform.AddRect("Window").Fill(40, 40, 40, 160)).Content!;
        // Without a definition, "{}" yields an empty list: no level buttons, and the warning about
        // the tutorial. `new()` covers a null result.
        var levels = JsonTools.DeserializeWithErrorParsing<DemoLevelListDef>(LevelsDefinition?.Text ?? "{}", "<unknown>") ?? new();
        // The lock is worked out while the button is made; a standing button doesn't open later.
        foreach (var level in levels.Levels) AddButton(level.DisplayName, level.Icon, level.UnlockedBy.Length == 0 || _playedLevels.Contains(level.UnlockedBy), () => StartLevel(level.Path));
        if (levels.TutorialLevelPath.Length == 0) EngineConsole.Warning("No tutorial level path set");
        else AddButton("Tutorial", "", true, () => StartLevel(levels.TutorialLevelPath));
    }

    private ScalingButton AddButton(string title, string icon, bool unlocked, Action onClick)
    {
        var button = GameKit.Button(_buttonGroup, "go", null, onClick);
        button.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText(title);
        button.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 130));
        if (icon.Length > 0) Kit.Picture(button.Transform, icon, 0.5f).Rect.Place(new Vector2(0, 0.5f), new Vector2(20, 0), new Vector2(80, 80));
        // From here on the button is locked: it stays in the list, but faded and without response.
        if (unlocked) return button;
        button.Interactable = false;
        button.Object.Add<CanvasGroup>(group => group.Alpha = LockedAlpha);
        return button;
    }

    private static void StartLevel(string path) => throw new NotImplementedException("fixme!");

    public void OnBackButtonPressed() => Shell.Instance!.LoadScene("UserResearchMainMenu", false);
}
