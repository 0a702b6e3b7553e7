using Engine.Ui;
using Game.Battle;
using Game.Battle.Levels;

namespace Game.Client;

// What the battle's scene already calls. None of it is there yet; each moves to a file of its own when it is written.

/// Shows announcements.
public sealed partial class LevelUiEvents(ClientLevelScene scene)
{
    private readonly ClientLevelScene _sceneRef = scene;

    public void Display(UiEvent uiEvent) { }
}

public sealed class LevelTriggerTitle
{
    public LevelTriggerTitle(UiRect levelTitleRoot, Label levelTitleText, TriggerEffect triggerEffectTitle) { }

    public bool IsDone => true;
    public void Update() { }
    public void Hide() { }
}

public sealed partial class LevelTutorialRunner : Component
{
    public bool HasStep => false;
    public bool SkipTutorialAllowed => false;
    public void Setup(LevelUiMaster? levelUi, BottomLayoutDef? bottomLayout, Camera? camera, PlayerGo player) { }
    public void UpdateTutorial(bool isUiReady) { }
    public void End() { }
}
