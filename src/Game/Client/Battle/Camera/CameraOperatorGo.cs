using Game.Battle;
using Game.Battle.Network;
using NetMsg;

namespace Game.Client;

/// Points a player's camera. Scripts of the server may take it over.
public sealed partial class CameraOperatorGo : NetworkBehaviour, ITickable
{
    private CameraController _cameraController = new();
    private ExternalCameraState _serverSideExternalCameraControllerState = new();

    public CameraController CameraController => _cameraController;

    public ExternalCameraState ServerSideExternalCameraControllerState
    {
        get
        {
            AssertIsServer();
            return _serverSideExternalCameraControllerState;
        }
    }

    public override SyncCircle SyncCircle => SyncCircle.Inf;
    protected override void OnNetworkSetup() => (_cameraController, _serverSideExternalCameraControllerState) = (new CameraController(), new ExternalCameraState());
    public void ResetCameraController(PlayerGo playerToFollow)
    {
        _cameraController = new CameraController();
        if (LevelScene.GameMode?.GetCurrentRoomLayout() is { } layout) _cameraController.SetRoomLayout(layout);
    }

    public override void PackSpawn(TypedBinaryWriter writer) { }
    public override void UnpackSpawn(TypedBinaryReader reader) { }
    public override void PackUpdate(TypedBinaryWriter writer) => _serverSideExternalCameraControllerState.PackUpdate(writer);

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        var state = new ExternalCameraState();
        state.UnpackUpdate(reader);
        _cameraController.SetCameraState(state);
    }

    public bool ShouldTick() => this.Exists() && Object.IsActive;

    public void Tick()
    {
        if (IsServer) _cameraController.SetCameraState(_serverSideExternalCameraControllerState);
        _cameraController.Tick();
    }
}

/// What the level's scripts want of a camera.
public sealed partial class ExternalCameraState
{
    private readonly DeltaCameraControllerState _state = new() { ZoomValue = -1 };

    public bool IsLocked => _state.IsLocked;
    public Vector2 LockedPosition => _state.LockedPosition;
    public float ZoomValue => _state.ZoomValue;
    public float TimeToZoom => _state.TimeToZoom;
    public float LeadingDistOffset => _state.LeadingDistOffset;

    public void LockCamera(Vector2 position) => (_state.LockedPosition, _state.IsLocked) = (position, true);
    public void UnlockCamera() => _state.IsLocked = false;
    public void SetZoom(float value, float time) => (_state.ZoomValue, _state.TimeToZoom) = (value, time);
    public void SetLeadingDist(float leadingDist) => _state.LeadingDistOffset = leadingDist;
    public void PackUpdate(TypedBinaryWriter writer) => _state.Pack(writer, false);
    public void UnpackUpdate(TypedBinaryReader reader) => _state.Unpack(reader);
}
