/*
 * Owns a player's CameraController and the state in which the server's scripts say what they want
 * of it. On the server, Tick hands that state to the controller before each camera step; on a
 * client, UnpackUpdate does so with what PackUpdate wrote. ResetCameraController swaps in a new
 * controller and lets the game mode set it up, so nobody should hold on to the old one.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Points a player's camera, on both sides of the battle. Scripts of the server may take it over.
public sealed partial class CameraOperatorGo : NetworkBehaviour, ITickable
{
    private const float CrossSize = 50;      // world units

    private CameraController _cameraController = new();
    private CameraControllerState _serverSideExternalCameraControllerState = new();

    public CameraController CameraController => _cameraController;

    public CameraControllerState ServerSideExternalCameraControllerState
    {
        // Scripts write to this object on the server; a client's camera listens only to what
        // UnpackUpdate reads.
        get
        {
            AssertIsServer();
            return _serverSideExternalCameraControllerState;
        }
    }

    public override SyncCircle SyncCircle => SyncCircle.Inf;
    protected override void OnNetworkSetup() =>
        (_cameraController, _serverSideExternalCameraControllerState) = (new CameraController(), new CameraControllerState());

    /// When a scene has loaded, the battle's rules decide what is shown.
    public void ResetCameraController(PlayerGo playerToFollow)
    {
        // A new controller starts in Mode.None, where it ignores scripts, and has forgotten the
        // state they last gave.
        _cameraController = new CameraController();
        var mode = LevelScene.GameMode;
        // The order counts: the level's setup is asked first, the game mode only if that declines,
        // and the squad is followed only if both decline and the mode is still None.
        if (!mode.SetCameraFromLevelSetup(_cameraController, playerToFollow) && !mode.SetCameraMode(_cameraController, playerToFollow)
            && _cameraController.CurrentMode == CameraController.Mode.None)
        {
            _cameraController.SetFollowControlGroup(playerToFollow.ControlledCharacters, mode.GetMirrorWorldTeamDirectionVector(playerToFollow.Team),
                mode.GetTeamSpawnPoint(playerToFollow.Team));
            Log.Camera?.LogFormat("Setting default camera mode {0} as fallback", _cameraController.CurrentMode);
        }
        _cameraController.SetFogOfWarSettings(playerToFollow.FogOfWarConfiguration);
        // The first step then lands on the target instead of easing there from the origin.
        _cameraController.SnapOnce();
    }

    public override void PackSpawn(TypedBinaryWriter writer) { }
    public override void UnpackSpawn(TypedBinaryReader reader) { }
    public override void PackUpdate(TypedBinaryWriter writer) => _serverSideExternalCameraControllerState.PackUpdate(writer);

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        // Made anew for each update, which works because PackUpdate writes the whole state and not
        // just the changes.
        var state = new CameraControllerState();
        state.UnpackUpdate(reader);
        _cameraController.SetCameraState(state);
    }

    public bool ShouldTick() => this.Exists() && Object.IsActive;

    public void Tick()
    {
        // Before the step, so that a lock or zoom already counts in it.
        if (IsServer) _cameraController.SetCameraState(_serverSideExternalCameraControllerState);
        _cameraController.Tick();
    }

    protected override void Update()
    {
        if (!DebugGlobals.ShowCamera) return;
        var color = IsServer ? Color.Yellow : Color.Parse("#A020F0");
        // The rectangle is relative to the level's root, so the root's position is added for
        // drawing.
        var (view, root) = (_cameraController.CurrentCameraRect, (Vector2)LevelScene.RootTransform.Position);
        DebugTools.DrawCircle(root + view.Center, CrossSize, color);
        DebugTools.Draw2DCross(root + view.Center, CrossSize, color);
        DebugTools.Draw2DRect(root + view.Center, view.Size, color);
        DebugTools.DrawLine(root + view.Min, root + view.Max, color);
        DebugTools.DrawLine(root + new Vector2(view.XMin, view.YMax), root + new Vector2(view.XMax, view.YMin), color);
    }
}
