/*
 * Holds what characters collide with: the circles of the characters themselves, wall lines, a path
 * finder's distance field and the limits of the room. ResolveCollisions pushes circles out of
 * overlaps, and TraceCollision tells where a move must end; both take a Mask that picks the kinds
 * of obstacle. The world's constants and limits have to be set first, since AddCircle reads the
 * distance to walls and limits left at zero would pull each enabled circle to the origin.
 */
namespace Game.Battle;

/// Keeps characters inside the room, off its walls and, where asked, out of each other.
public sealed partial class SimpleCollision(LevelGo levelGo)
{
    [Flags]
    public enum Mask { None = 0, CharacterCharacter = 1, CharacterWorld = 2, CharacterDistanceField = 4, CharacterBounds = 8, Everything = -1 }

    public enum CollisionTraceResult { ReachedEnd, StoppedEarly }

    /// Which others stop a character, by how hard they are to push.
    public enum CharacterCharacterCollisionTraceType { AllCollisions, CollisionsWithHeaver, CollisionsWithEqualOrHeavier, CollisionsWithImmovable }

    private readonly LevelGo _levelGo = levelGo;
    private float _environmentDist, _worldBoundMinX, _worldBoundMaxX, _worldBoundMinY, _worldBoundMaxY;      // world units
    private readonly List<CollisionLine> _lines = [];
    private readonly List<CollisionCircle> _circles = [];
    /// <summary>
    /// While this is null, the steps for the distance field do nothing.
    /// </summary>
    private AStar? _pathFinder;

    public float WorldBoundsXMin => _worldBoundMinX;
    public float WorldBoundsXMax => _worldBoundMaxX;
    public float WorldBoundsYMin => _worldBoundMinY;
    public float WorldBoundsYMax => _worldBoundMaxY;

    /// The room that characters keep from walls.
    public void SetWorldConstants(float environmentCollisionSize) => _environmentDist = environmentCollisionSize;

    public void SetWorldLimits(float minX, float maxX, float minY, float maxY) =>
        (_worldBoundMinX, _worldBoundMaxX, _worldBoundMinY, _worldBoundMaxY) = (minX, maxX, minY, maxY);

    public void AddPathFinder(AStar pathFinder) => _pathFinder = pathFinder;

    public void AddCircle(CollisionCircle circle)
    {
        if (_circles.Contains(circle)) return;
        _circles.Add(circle);
        // Raises the friendly radius to at least the distance kept from walls. This happens once,
        // on adding, so a later SetWorldConstants doesn't reach circles already here, and
        // RemoveCircle doesn't undo it.
        circle.FriendlyRadius = MathF.Max(circle.FriendlyRadius, _environmentDist);
    }

    public void RemoveCircle(CollisionCircle circle) => _circles.Remove(circle);

    /// <summary>
    /// The edges count as inside, which matches ResolveBounds: a circle it has put on a limit
    /// passes this test. Only the centre is looked at, not the radius.
    /// </summary>
    public bool IsPointInWorld(Vector2 pos) =>
        pos.X >= _worldBoundMinX && pos.X <= _worldBoundMaxX && pos.Y >= _worldBoundMinY && pos.Y <= _worldBoundMaxY;

    public void DebugDrawCollisionWorld(Vector2 sceneOffset, bool isDrawingServer)
    {
        foreach (var line in _lines)
            DebugTools.DrawLine(sceneOffset + new Vector2(line.X1, line.Y1), sceneOffset + new Vector2(line.X1 + line.Dx, line.Y1 + line.Dy), Color.Magenta);
        foreach (var circle in _circles)
        {
            // Disabled circles stay in the list and are drawn grey; the others are red for the
            // server's world and green for a client's.
            var color = circle.Disabler.IsOpen() ? new Color(0.5f, 0.5f, 0.5f) : isDrawingServer ? Color.Red : Color.Green;
            var center = sceneOffset + circle.Position;
            DebugTools.DrawCircle(center, circle.FriendlyRadius, new Color(color.R * 0.85f, color.G * 0.85f, color.B * 0.85f, 0.85f));
            DebugTools.DrawCircle(center, circle.Radius, color);
            DebugTools.Draw2DCross(center, circle.Radius, color);
            DebugTools.DrawCircle(center, LevelGo.EnvironmentCollisionSizeAvg, color);
        }
    }
}
