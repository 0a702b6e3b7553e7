/*
 * Keeps a target point ahead of something that moves along a PathSequence. Start must come first,
 * as it sets the look-ahead and the stray distance that Advance uses. Each Advance moves the
 * stored trolley on to the new position and derives RabbitPos from it.
 */
namespace Game.Battle;

/// Runs a rabbit ahead of whoever follows a path.
public sealed class PathFollower(PathSequence path)
{
    private const float SearchRadius = 500;         // world units

    private readonly PathSequence _path = path;
    private PathSequence.Trolley _follower;
    private float _lookAheadDist, _strayDist;

    public Vector2 RabbitPos { get; private set; }

    public void Start(Vector2 startPosition, float lookAheadDist)
    {
        _follower = new PathSequence.Trolley(false, 0, 0, 0);
        _lookAheadDist = lookAheadDist;
        _path.FindClosestPoint(startPosition, SearchRadius, float.MaxValue, out var closest);
        // The distance from the path at the start is kept for the whole run, and goes into each
        // later progress update.
        _strayDist = closest.Distance;
        Advance(startPosition);
    }

    public void Advance(Vector2 newPos)
    {
        _path.UpdateTrolleyProgress(newPos, _strayDist, _follower, out _follower);
        _path.CalcWorldPosFromTrolley(_follower, out var pos, out var direction);
        // Runs straight on in the direction at the follower's place, so before a bend the rabbit
        // can lie off the path.
        RabbitPos = pos + direction * _lookAheadDist;
    }

    public bool IsAtEnd() => _path.IsAtEnd(_follower);

    public void DebugDraw(float offset)
    {
        _path.DebugDrawPath(offset, true);
        DebugTools.DrawCircle(RabbitPos, 12, Color.White);
        _path.DebugDrawTrolley(_follower, Color.White);
    }
}
