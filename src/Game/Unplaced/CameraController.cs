/*
 * Selects what the camera follows: a path, one character, a group or a control group. Each setter
 * picks a Mode and passes its target on to Follow or FollowControlGroup, except SetFollowPath,
 * which fills the fields itself. The control group setters differ only in their Mode.
 */
using Game.Battle;

namespace Game.Client;

public sealed partial class CameraController
{
    public void ResetLeadingDistOffset() => _leadingDistOffset = 0;

    /// <summary>
    /// The followed and the target position both begin at the given start and _snap is set, so the
    /// two don't start out apart.
    /// </summary>
    public void SetFollowPath(List<Vector2> path, CharacterControlGroup controlGroup, Vector2 cameraStartPosition, float cameraSmoothing)
    {
        (_path, _mode, _targetControlGroup) = (path, Mode.FollowPath, controlGroup);
        // Two points make a straight line with no corner to smooth, so that list is used as it is;
        // longer paths go through Smooth.
        if (path.Count < 2) Log.Level?.Error("Tried to set camera path with not enough points!");
        else if (path.Count == 2) _smoothPath = path;
        else Smooth(path, cameraSmoothing);
        (_followedPos, _targetPos, _snap) = (cameraStartPosition, cameraStartPosition, true);
    }

    public void DebugDrawPaths(Vector2 pathPoint, Vector2 cameraPoint) { }

    public void SetFollowCharacter(CharacterGo character) => Follow(Mode.FollowCharacter, Vector2.Zero, character);

    public void SetFollowControlGroupFixedX(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(Mode.FollowSquadFixedX, controlGroup, leadingDir, cameraStartPosition);

    public void SetFollowControlGroupFront(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(Mode.FollowSquadFront, controlGroup, leadingDir, cameraStartPosition);

    public void SetFollowControlGroupBack(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(Mode.FollowSquadBack, controlGroup, leadingDir, cameraStartPosition);

    public void SetFollowControlGroupBackAndTargets(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(Mode.FollowSquadBackAndTargets, controlGroup, leadingDir, cameraStartPosition);

    public void SetUseControlGroupCamera(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(Mode.SquadCamera, controlGroup, leadingDir, cameraStartPosition);

    /// <summary>
    /// Passes the current _mode on, so the group, direction and start change while the way of
    /// following stays.
    /// </summary>
    public void SetControlGroupParameters(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(_mode, controlGroup, leadingDir, cameraStartPosition);

    public void SetFollowGroup(IEnumerable<CharacterGo> characters, Vector2 cameraStartPosition)
    {
        // The characters are copied to a new collection, so the group doesn't change when the
        // caller's own list does.
        Follow(Mode.FollowGroup, Vector2.Zero, characters: [.. characters]);
        PositionCameraAt(cameraStartPosition);
    }
}
