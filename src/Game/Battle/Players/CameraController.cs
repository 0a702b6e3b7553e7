using NetMsg;
using Proto;

namespace Game.Battle;

/// Where a player looks. It shows the room as a whole until it learns to follow.
public sealed partial class CameraController
{
    private CameraControllerState _state = new();

    public Camera? Camera { get; set; }
    public Rect CurrentCameraRect { get; private set; }
    public Vector2 GameModeCameraTranslation { get; set; }

    public void SetRoomLayout(RoomLayout roomLayout) =>
        CurrentCameraRect = new Rect(Vector2.Zero, LevelGo.FromGridSpaceTile(new Vector2(roomLayout.GridSpaceWidth, roomLayout.GridSpaceHeight)));

    public void SetCameraState(CameraControllerState state) => _state = state;
    public void Tick() { }
}
