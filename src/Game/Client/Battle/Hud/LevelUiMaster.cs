using Engine.Ui;
using Game.Battle;

namespace Game.Client;

/// The battle's interface: one element of each kind, made when first asked for, hidden as long as anybody wants it hidden.
public sealed partial class LevelUiMaster : Component
{
    public enum Element
    {
        EncounterDots, CastleConquest, RaceMode, LevelTimer, InteractionAreas, RaceIntroPlayerName, LevelInfo, PlaybackSpeedButton, CharacterSpeechBubble,
        ConnectionQuality, PlacementRpgUi, BoostSelect, GameplayFader, SlingshotUi, AutoPlayUi, RoomHealthBar, TeamSelector,
    }

    // Authored in the battle's scene
    [Authored] private PlacementRpgLayout? _placementLayout;
    [Authored] private StateButtonSpeed? _gameSpeedButton;
    [Authored] private ScalingButton? _skipTutorialButton;
    [Authored] private FogOfWarUi? _fogOfWarUi;

    public PlacementRpgLayout? PlacementLayout => _placementLayout;
    public StateButtonSpeed? GameSpeedButton => _gameSpeedButton;
    public ScalingButton? SkipTutorialButton => _skipTutorialButton;
    public FogOfWarUi? FogOfWarUi => _fogOfWarUi;
    public SceneObject? StagedFightUiGo => null;
    public SceneObject? SettingsButtonGo => null;

    // Elements, made when first asked for
    public AutoPlayUi? AutoPlayUi => null;
    public BoostSelectUi? BoostSelectUi => null;
    public ConnectionQualityUi? ConnectionQualityUi => null;

    public void SetVisible(Element element, bool visible, string requester) { }
    public bool IsVisible(Element element) => false;
    public void BeginFade(float targetFadeValue, float time) { }
    public void UpdateFadeOverlay() { }
    public void DisplaySpeechBubble(string text, float duration, CharacterGo speaker) { }
}

/// What a player places heroes with, and fights with.
public sealed partial class PlacementRpgLayout : Component
{
    public void SetCanvasInfo(Func<Vector2, Vector2> screenToRootPointConverter, LevelUiMaster? levelUi, GridOverlayBase? gridOverlay, Canvas canvas) { }
    public void UpdateUi(bool allowPlacement, bool selectingBoosts, bool allowSpells, bool allowPickUpHeroes, bool allowTouchKillHeroes) { }
    public void RequestPlacementUiRefresh(string reason) { }
    public void HeroDragCancel() { }
    public void OnOpenSettingsModal() { }
    public void FlashDeathOverlay() { }
}

/// The bar of spells and heroes under a battle in real time, and the part of the screen that the battle has.
public sealed partial class BottomLayoutDef : Component
{
    [Authored] private UiRect? _bottomPanel, _cameraArea;
    [Authored] private List<UiRect> _mapClickAreas = [];

    public UiRect? BottomPanel => _bottomPanel;
    public UiRect? CameraArea => _cameraArea;
    public List<UiRect> MapClickAreas => _mapClickAreas;

    public void SetCanvasInfo(Func<Vector2, Vector2> screenToRootPointConverter, LevelUiMaster? levelUi, Canvas canvas) { }
    public void AssignPlayer(PlayerGo player) { }
    public void UpdateUi(TutorialStep? currentTutorialStep, bool interactionsEnabled, bool isObserver) { }
    public void SetEnabled(bool enable) => Object.ActiveSelf = enable;
    public void OnOpenSettingsModal() { }
    public void CleanupAfterGameplayContinue() { }
}
