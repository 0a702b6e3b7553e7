using Game.Battle;
using Proto;
using Proto.GameData.GameMode;
using FogOfWar = Proto.Orrish.AppConfiguration.Types.Game.Types.FogOfWar;

namespace Game.Client;

/// Decides where one player's battle camera looks, how near it is and what it shows. World units; both sides of a battle have one for every player.
public sealed partial class CameraController
{
    public enum Mode
    {
        None, Fixed, FollowCharacter, FollowSquadFixedX, FollowSquad, FollowSquadFront, FollowSquadBack, FollowSquadBackAndTargets,
        FollowPath, Locked, SquadCamera, FollowGroup, RelativeToRoom,
    }

    /// What zoom 1 shows.
    public static readonly Vector2 CamSize = new(900, 1246.403f);
    private const float ViewHeightOfWidth = 16 / 9f, UsualAspect = 9 / 16f;

    private readonly TimedInterpolator _xInterpolator = new(), _yInterpolator = new(), _zoomInterpolator = new();
    private Mode _mode, _modeBeforeLock;
    private Vector2 _cameraPos, _lockedPosition, _gameModeCameraTranslation;
    private Vector2 _followedPos, _targetPos;         // what is followed, and the point ahead of it that the camera moves to
    private float _currentCameraZoom = 1;
    private bool _snap, _isZooming;
    private Rect _currentCameraRect;
    private Camera? _camera;

    // What is followed
    private PlayerGo? _playerToFollow;
    private CharacterGo? _targetCharacter;
    private CharacterControlGroup? _targetControlGroup;
    private List<CharacterGo>? _targetCharacters;
    private Vector2 _leadingDir;
    private float _leadingDist = 375, _leadingDistOffset;
    private float _smoothFactor = 1.5f;               // share of the way, a second

    // The part of the room, as shares of its width and height
    private Vector2 _normalizedGridSpacePos, _normalizedGridSpaceSize;
    private RoomLayout? _currentRoomLayout;

    // Path
    private List<Vector2> _smoothPath = [];
    private int _currentLineSeqA, _currentLineSeqB = 1;

    // Settings
    private CameraRules? _rules;
    private float _timeToZoom;                        // seconds
    private CameraControllerState? _lastCameraControllerState;
    private FogOfWar? _fogOfWarSettings;
    private Vector2 _currentCameraFocalPosOffset;

    public Mode CurrentMode => _mode;
    public Rect CurrentCameraRect => _currentCameraRect;
    public float CurrentCameraZoom => _currentCameraZoom;
    public float LeadingDist => _leadingDist + _leadingDistOffset;
    public Vector2 CameraPos => _cameraPos + _gameModeCameraTranslation;

    /// The way that the change of a room moves the picture.
    public Vector2 GameModeCameraTranslation
    {
        get => _gameModeCameraTranslation;
        set => _gameModeCameraTranslation = value;
    }

    public Vector2 CameraFocalPos
    {
        get => _cameraPos + _currentCameraFocalPosOffset;
        set => _cameraPos = value - _currentCameraFocalPosOffset;
    }

    /// Servers without a window count with a phone's.
    private float Aspect => (_camera.Exists() ? _camera : BattleView.MainCamera) is { } camera && camera.Exists() ? camera.Aspect : UsualAspect;

    private float ViewWidth => _currentCameraZoom > 0 ? CamSize.X / _currentCameraZoom : CamSize.X;

    public void SetCamera(Camera? camera) => _camera = camera;
    public void SetFogOfWarSettings(FogOfWar? settings) => _fogOfWarSettings = settings;
    public void SnapOnce() => _snap = true;

    public void PositionCameraAt(Vector2 target)
    {
        (_followedPos, _targetPos, _snap) = (target, target, false);
        CameraFocalPos = target;
    }

    public void SetZoomValue(float value, float time)
    {
        _zoomInterpolator.SetPosition(_currentCameraZoom);
        _zoomInterpolator.SetDestination(value, time);
        _currentCameraZoom = _zoomInterpolator.GetCurrentValue();
        _isZooming = true;
    }

    public void LockCamera(Vector2 propPosition)
    {
        if (_mode != Mode.Locked) _modeBeforeLock = _mode;
        (_mode, _lockedPosition) = (Mode.Locked, propPosition);
        _xInterpolator.SetPosition(CameraFocalPos.X);
        _yInterpolator.SetPosition(CameraFocalPos.Y);
        _followedPos = _targetPos = propPosition;
    }

    public void UnlockCamera()
    {
        if (_mode == Mode.Locked) _mode = _modeBeforeLock;
    }

    /// What the level's scripts want. They say it again and again.
    public void SetCameraState(CameraControllerState? state)
    {
        if (state is null || _mode == Mode.None) return;
        if (_lastCameraControllerState is null) _snap = true;
        _lastCameraControllerState = state;

        if (!state.IsLocked) UnlockCamera();
        else if (_mode != Mode.Locked) LockCamera(state.LockedPosition);
        if (state.ZoomValue != CameraControllerState.NoZoom && state.ZoomValue != _currentCameraZoom && !_isZooming)
            SetZoomValue(state.ZoomValue, state.TimeToZoom);
        _leadingDistOffset = state.LeadingDistOffset;
    }
}
