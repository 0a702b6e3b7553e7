using Game.Floor;

namespace Game.Client;

/// Takes the interface away for those who film a battle, as far as the developers' menu says so.
public sealed partial class ClientLevelScene
{
    /// One thing that hides, and comes back as it was.
    public sealed class RecordingModeEntry
    {
        public readonly SceneObject? RootObject;
        public readonly bool WasEnabled;
        public readonly Action<bool>? EnableFn;

        public RecordingModeEntry(SceneObject? rootObject) => (RootObject, WasEnabled) = (rootObject, rootObject?.ActiveSelf ?? false);
        public RecordingModeEntry(Component? component) : this(component?.Object) { }
        public RecordingModeEntry(SceneObject? rootObject, Action<bool> enableFn) : this(rootObject) => EnableFn = enableFn;
        public RecordingModeEntry(bool wasEnabled, Action<bool> enableFn) => (WasEnabled, EnableFn) = (wasEnabled, enableFn);

        public void Show(bool isShown)
        {
            if (EnableFn is not null) EnableFn(isShown);
            else if (RootObject is not null) RootObject.ActiveSelf = isShown;
        }
    }

    /// Whatever is switched on holds for the next battles, too.
    public static void MatchRecordingMode()
    {
        var (ui, world, texts) = (DebugGlobals.RecordingModeHideUI, DebugGlobals.RecordingModeHideInWorldUI, DebugGlobals.RecordingModeHideDebugText);
        if (_instance is { } scene && (ui || world || texts || scene._recordingModeState is not null)) scene.PropagateRecordingMode(ui, world, texts);
    }

    public void PropagateRecordingMode(bool hideUi, bool hideWorldUi, bool hideDebugText)
    {
        _recordingModeState ??=
        [
            new(_levelUi?.GameSpeedButton is not null,
                isShown => { if (_levelUi?.GameSpeedButton is { } button) button.Object.ActiveSelf = isShown && GameMode.AllowChangingGameSpeed; }),
            new(DebugInfoText),
            new(_levelUi?.StagedFightUiGo),
            new(true, ShowAllElements),
            new(_levelUi?.SettingsButtonGo),
        ];
        PropagateRecordingModeGroup(_recordingModeState, hideUi);
        foreach (var bar in Host.Scenes.FindAll<HealthBar>(inactiveToo: true)) bar.Object.ActiveSelf = !hideWorldUi;
        if (_levelUi?.PlacementLayout is not { } layout || hideUi == _hidesPlacementLayout || hideUi && !layout.Object.ActiveSelf) return;
        _hidesPlacementLayout = hideUi;
        layout.Object.ActiveSelf = !hideUi;
    }

    private void ShowAllElements(bool areShown)
    {
        foreach (var element in Enum.GetValues<LevelUiMaster.Element>()) _levelUi?.SetVisible(element, areShown, "RecordingMode");
    }

    public static void PropagateRecordingModeGroup(List<RecordingModeEntry> group, bool hideUi)
    {
        foreach (var entry in group) entry.Show(!hideUi && entry.WasEnabled);
    }
}
