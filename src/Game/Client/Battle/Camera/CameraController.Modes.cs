/*
 * Sets what the camera follows. SetCameraModeFromDef reads the rules of a game mode and picks one
 * of the setters, which go through Follow to replace the mode, the direction and the targets
 * together. Lead, smoothing and zoom come after the mode, because SetFixedMode sets the lead to 0
 * and would wipe out an earlier value.
 */
using Game.Battle;
using Proto.GameData.GameMode;
using static Proto.GameData.GameMode.CameraRules.Types;

namespace Game.Client;

/// What a camera can follow.
public sealed partial class CameraController
{
    private const float LongestZoom = 100;      // seconds

    /// <summary>
    /// Targets that are not named become null, so none is left over from the mode before.
    /// </summary>
    private void Follow(Mode mode, Vector2 leadingDir, CharacterGo? character = null, CharacterControlGroup? group = null,
        List<CharacterGo>? characters = null) =>
        (_mode, _leadingDir, _targetCharacter, _targetControlGroup, _targetCharacters) = (mode, leadingDir, character, group, characters);

    public void SetFixedMode(Vector2 targetPos)
    {
        Follow(Mode.Fixed, Vector2.Zero);
        (_followedPos, _targetPos, _leadingDist) = (targetPos, targetPos, 0);
    }

    public void SetFollowControlGroup(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(Mode.FollowSquad, controlGroup, leadingDir, cameraStartPosition);

    private void FollowControlGroup(Mode mode, CharacterControlGroup group, Vector2 leadingDir, Vector2 start)
    {
        Follow(mode, leadingDir, group: group);
        PositionCameraAt(start);
    }

    public void SetRelativeToRoom(Vector2 normalizedGridSpacePos, Vector2 normalizedGridSpaceSize)
    {
        Follow(Mode.RelativeToRoom, Vector2.Zero);
        (_normalizedGridSpacePos, _normalizedGridSpaceSize) = (normalizedGridSpacePos, normalizedGridSpaceSize);
        // This mode keeps its place in the normalized fields, so the points followed before are
        // cleared.
        _followedPos = _targetPos = Vector2.Zero;
    }

    public void SetCameraModeFromDef(CameraRules rules, PlayerGo playerToFollow, Vector2 leadDir, Vector2 pos)
    {
        (_rules, _playerToFollow) = (rules, playerToFollow);
        // Negative times become 0 and 250 becomes 100.
        _timeToZoom = Math.Clamp(rules.TimeToZoom, 0, LongestZoom);
        switch (rules.Mode)
        {
            // Leaves the present mode and targets alone, though lead, smoothing and zoom below
            // still apply.
            case CameraMode.Invalid: break;
            case CameraMode.Fixed: SetFixedMode(pos); break;
            case CameraMode.RelativeToRoom:
                SetRelativeToRoom(rules.RoomNormalizedGridSpacePosition ?? Vector2.Zero, rules.RoomNormalizedGridSpaceSize ?? Vector2.Zero); break;
            // SquadModeOf is evaluated first, so an unknown mode throws before the targets are
            // replaced.
            default: FollowControlGroup(SquadModeOf(rules.Mode), playerToFollow.ControlledCharacters, leadDir, pos); break;
        }

        // A lead of 0 is a real setting and only a negative one keeps the present lead. Smoothing
        // and zoom count only above 0.
        if (rules.LeadingDistance >= 0) _leadingDist = rules.LeadingDistance;
        if (rules.SmoothingFactor > 0) _smoothFactor = rules.SmoothingFactor;
        if (rules.ZoomValue <= 0) return;
        Log.Camera?.LogFormat("Setting camera zoom {0} from level/mode setup", rules.ZoomValue);
        SetZoomValue(rules.ZoomValue, _timeToZoom);
    }

    /// <summary>
    /// SquadCenter becomes plain FollowSquad, the mode that SetFollowControlGroup uses as well.
    /// </summary>
    private static Mode SquadModeOf(CameraMode mode) => mode switch
    {
        CameraMode.SquadFixedX => Mode.FollowSquadFixedX,
        CameraMode.SquadCenter => Mode.FollowSquad,
        CameraMode.SquadFront => Mode.FollowSquadFront,
        CameraMode.SquadBack => Mode.FollowSquadBack,
        CameraMode.SquadCamera => Mode.SquadCamera,
        CameraMode.SquadBackAndTargets => Mode.FollowSquadBackAndTargets,
        _ => throw new ArgumentOutOfRangeException(nameof(mode), mode, "Cameras know no such mode."),
    };
}
