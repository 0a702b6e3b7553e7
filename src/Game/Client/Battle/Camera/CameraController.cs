using Game.Battle;
using Proto;
using Proto.GameData.GameMode;

namespace Game.Client;

/// Decides what part of the battle a camera shows.
public sealed partial class CameraController
{
    private Camera? _camera;

    public Rect CurrentCameraRect { get; private set; }
    public Vector2 GameModeCameraTranslation { get; set; }
    public float CurrentCameraZoom => 1;
    public Vector2 CameraPos => CurrentCameraRect.Center + GameModeCameraTranslation;

    public void SetCamera(Camera? camera) => _camera = camera;
    public void SetCameraModeFromDef(CameraRules rules, PlayerGo playerToFollow, Vector2 leadDir, Vector2 pos) { }
    public void SetCameraState(ExternalCameraState state) { }
    public void Tick() { }

    /// The whole room.
    public void SetRoomLayout(RoomLayout roomLayout) =>
        CurrentCameraRect = new Rect(0, 0, roomLayout.GridSpaceWidth * CombatMaths.GridSpaceTileSize.X, roomLayout.GridSpaceHeight * CombatMaths.GridSpaceTileSize.Y);
}
