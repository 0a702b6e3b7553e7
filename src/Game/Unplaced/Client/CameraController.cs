/*
 * Chooses what the camera follows: a path, one character, a group or a control group. The setters
 * store a mode with its target and starting position, mostly through Follow and
 * FollowControlGroup. Paths of three or more points are first smoothed into a curve.
 */
using Game.Battle;
using Proto.GameData.GameMode;

namespace Game.Client;

public sealed partial class CameraController
{
    public const float AR = 1.3848921f;
    // Path
    private List<Vector2>? _path;

    public void ResetLeadingDistOffset() => _leadingDistOffset = 0;

    /// <summary>
    /// Two points are used directly, and more are smoothed. The list is kept, not copied, and
    /// smoothing adds a point at both ends of it, so it should not be shared. The snap flag goes
    /// with the jump to the start position.
    /// </summary>
    public void SetFollowPath(List<Vector2> path, CharacterControlGroup controlGroup, Vector2 cameraStartPosition, float cameraSmoothing)
    {
        (_path, _mode, _targetControlGroup) = (path, Mode.FollowPath, controlGroup);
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
    /// Keeps the current mode and changes only what it works with.
    /// </summary>
    public void SetControlGroupParameters(CharacterControlGroup controlGroup, Vector2 leadingDir, Vector2 cameraStartPosition) =>
        FollowControlGroup(_mode, controlGroup, leadingDir, cameraStartPosition);

    public void SetFollowGroup(IEnumerable<CharacterGo> characters, Vector2 cameraStartPosition)
    {
        // The characters are copied, so later changes to the caller's sequence have no effect on
        // the group.
        Follow(Mode.FollowGroup, Vector2.Zero, characters: [.. characters]);
        PositionCameraAt(cameraStartPosition);
    }

    /// The curve needs a point before the first and one after the last.
    private void Smooth(List<Vector2> path, float pointsPerSegment)
    {
        // Mirrors the second point about the first: 10 and 14 give 6, so the curve gets a
        // direction at its start.
        path.Insert(0, 2 * path[0] - path[1]);
        path.Add(2 * path[^1] - path[^2]);
        // Each window of four points yields the stretch between its middle two; three original
        // points become five and give two stretches.
        for (int i = 0; i < path.Count - 3; i++) _smoothPath.AddRange(MathTools.CatmulRom(path[i], path[i + 1], path[i + 2], path[i + 3], pointsPerSegment));
        // After the addition above, this is the original last point, which closes the curve
        // exactly at the path's end.
        _smoothPath.Add(path[^2]);
    }

    public CameraRules? CameraRules => _rules;
    public void SetLeadingDistOffset(float offset) => _leadingDistOffset = offset;
    public bool IsLocked() => _mode == Mode.Locked;
}
