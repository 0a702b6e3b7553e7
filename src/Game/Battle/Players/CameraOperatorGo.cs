/*
 * Keeps a camera controller on both sides and feeds it the state that the server holds. On the
 * server, Tick hands that state to the controller each time; PackUpdate writes it out, and a
 * client applies it in UnpackUpdate. ResetCameraController replaces the controller, so read it
 * from the property instead of keeping a reference.
 */
using Game.Battle.Network;
using NetMsg;

namespace Game.Battle;

/// Carries one player's camera. What level scripts ask of it reaches every client.
public sealed partial class CameraOperatorGo : NetworkBehaviour, ITickable
{
    private CameraController _cameraController = new();
    private CameraControllerState _serverSideExternalCameraControllerState = new();

    public CameraController CameraController => _cameraController;

    public CameraControllerState ServerSideExternalCameraControllerState
    {
        get
        {
            AssertIsServer();
            return _serverSideExternalCameraControllerState;
        }
    }

    public override SyncCircle SyncCircle => SyncCircle.Inf;

    protected override void OnNetworkSetup()
    {
        _cameraController = new CameraController();
        _serverSideExternalCameraControllerState = new CameraControllerState();
    }

    public void ResetCameraController(PlayerGo playerToFollow)
    {
        _cameraController = new CameraController();
        var gameMode = LevelScene.GameMode;
        // The level's own setup goes first. The game mode's camera is the fallback when the level
        // reports that it set none.
        if (!gameMode.SetCameraFromLevelSetup(_cameraController, playerToFollow)) gameMode.SetCameraMode(_cameraController, playerToFollow);
    }

    /// <summary>
    /// Nothing is sent at spawn, so a client uses a fresh state until its first update.
    /// </summary>
    public override void PackSpawn(TypedBinaryWriter writer) { }
    public override void UnpackSpawn(TypedBinaryReader reader) { }
    public override void PackUpdate(TypedBinaryWriter writer) => _serverSideExternalCameraControllerState.Pack(writer);

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        // A new state is filled for each update, so nothing is left over from the one before.
        // ZoomValue is set ahead of Unpack, so that a value read there wins.
        var state = new CameraControllerState { ZoomValue = -1 };
        state.Unpack(reader);
        _cameraController.SetCameraState(state);
    }

    public bool ShouldTick() => !IsDestroyed && Object.IsActive;

    public void Tick()
    {
        // This also restores the state after a reset on the server. A client gets it back with the
        // next update.
        if (IsServer) _cameraController.SetCameraState(_serverSideExternalCameraControllerState);
        _cameraController.Tick();
    }
}
