using Game.Battle;

namespace Game.DevTools;

/// A path to be tried with the mouse: which of its points is nearest, and where a step along it ends.
public sealed class PathSequenceTest : Component
{
    private const float SearchRadius = 1000, MaxStrayDist = 100, PathWidth = 100;      // world units

    private readonly PathSequence _path = new([new(100, 100), new(200, 150), new(250, 300), new(180, 350), new(170, 450), new(270, 450),
        new(300, 500)], PathWidth);
    private PathSequence.Trolley _trolley = PathSequence.Trolley.None, _trolley2;
    private Vector2 _lastPoint;

    /// So far the second cursor goes in the next frame.
    public float Movement;

    protected override void OnFirstFrame() => _trolley2 = _path.CreateStartTrolley();

    protected override void Update()
    {
        if (Movement != 0) _path.AdvanceTrolleyOnSegment(_trolley2, Movement, false, out _trolley2);
        Movement = 0;
        _path.DebugDrawPath(0, true);
        if (PlaygroundPointer.Place(this) is { } place)
        {
            _lastPoint = place;
            _path.FindClosestPoint(_lastPoint, SearchRadius, MaxStrayDist, out _trolley);
        }
        if (!_trolley.IsNone)
        {
            _path.DebugDrawTrolley(_trolley, _trolley.Valid ? DebugTools.white : DebugTools.purple);
            DebugTools.DrawCircle(_lastPoint, 20, DebugTools.white);
            DebugTools.Draw2DCross(_lastPoint, 5, DebugTools.white);
        }
        if (!_trolley2.IsNone) _path.DebugDrawTrolley(_trolley2, _trolley2.Valid ? DebugTools.orange : DebugTools.darkOrange);
    }
}

internal static class PlaygroundPointer
{
    /// In the world of the camera of its own scene, while a finger or the left button is down.
    public static Vector2? Place(Component playground) =>
        playground.Host.Input.Pointers is [var pointer, ..]
            && playground.Object.Scene.Roots.Select(static root => root.GetInChildren<Camera>()).OfType<Camera>().FirstOrDefault() is { } camera
            ? (Vector2)camera.ScreenToWorld(new Vector3(pointer.Position.X, pointer.Position.Y, camera.Near)) : null;
}
