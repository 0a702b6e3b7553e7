using Engine.Ui;
using Game.Battle;

namespace Game.Client;

/// The bar of heroes and spells under a battle in real time. It also says which part of the screen the room fills.
public sealed partial class BottomLayoutDef : Component
{
    [Authored] private UiRect _bottomPanel = null!, _cameraArea = null!;
    [Authored] private List<UiRect> _mapClickAreas = [];

    public UiRect BottomPanel => _bottomPanel;
    public UiRect CameraArea => _cameraArea;
    public List<UiRect> MapClickAreas => _mapClickAreas;

    public void SetCanvasInfo(Func<Vector2, Vector2> screenToRootPointConverter, LevelUiMaster? levelUi, Canvas canvas) { }
    public void AssignPlayer(PlayerGo player) { }
    public void UpdateUi(TutorialStep? currentTutorialStep, bool interactionsEnabled, bool isObserver) { }
    public void SetEnabled(bool enable) => Object.ActiveSelf = enable;
    public void OnOpenSettingsModal() { }
    public void CleanupAfterGameplayContinue() { }
}
