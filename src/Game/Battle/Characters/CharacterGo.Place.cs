/*
 * Gives position, footprint and direction in the forms that other code needs. The collision circle
 * holds the position, and the grid cell, located shape and 3D position are worked out from it at
 * each call. The pathfinding offsets follow from the size of the footprint.
 */
namespace Game.Battle;

/// Where a character stands and looks. World units and degrees.
public abstract partial class CharacterGo
{
    public Transform SceneNode => Transform;
    public CollisionCircle CollisionObject => _collision;

    [NotAuthored] public Vector2 Position { get => _collision.Position; set => _collision.Position = value; }
    /// <summary>
    /// The server takes its own position, a client the one kept in _serverPosition, which may
    /// differ from where the client has the character.
    /// </summary>
    public Vector2 AuthPosition => IsServer ? _collision.Position : _serverPosition;
    /// <summary>
    /// Height is turned round and scaled: an altitude of 2 gives z = -200.
    /// </summary>
    public Vector3 Position3D => new(Position.X, Position.Y, -100 * Altitude.FundamentalAltitude);

    /// <summary>
    /// Read from the scene transform, so it can differ from Position, which belongs to the
    /// collision circle.
    /// </summary>
    public Vector2 SceneNodePosition
    {
        get
        {
            var local = Transform.LocalPosition;
            return new Vector2(local.X, local.Y);
        }
    }

    public Vector2Int GridSpacePosition => GetGridSpacePositionForWorldPosition(Position);
    public GridShapeDef GridSpaceShape => _def.GridShape ?? GridShapeDef.UnitSquare;
    public LocatedGridShape LocatedGridSpaceShape => new(GridSpacePosition, GridSpaceShape);
    /// <summary>
    /// Whole-number division: widths 1, 2, 3 and 4 give 0, 0, 1 and 1. An even footprint has no
    /// middle cell, so the lower of the two is taken.
    /// </summary>
    public Vector2Int GridSpacePathfindingPositionOffset => new((GridSpaceShape.Width - 1) / 2, (GridSpaceShape.Height - 1) / 2);

    public Vector2 WorldSpacePathfinderNodeOffset
    {
        get
        {
            var (shape, offset, tile) = (GridSpaceShape, GridSpacePathfindingPositionOffset, CombatMaths.GridSpaceTileSize);
            // The way from the node's middle to the footprint's middle. Width 3 gives 1.5 - 0.5 -
            // 1 = 0, and width 4 gives 2 - 0.5 - 1 = 0.5 tiles.
            return new Vector2((shape.Width / 2f - 0.5f - offset.X) * tile.X, (shape.Height / 2f - 0.5f - offset.Y) * tile.Y);
        }
    }

    /// What keeps near its squad looks for targets from the squad's middle.
    public Vector2 TargetDetectionPosition =>
        !_isPlayerControlled && _stayInsideRadius >= 0 && _ownedBySquad is { } squad ? squad.SquadCenterPosition : Position;

    public float ServerAngle => _serverAngle;
    public Vector2 Forward => new(MathF.Cos(_serverAngle * Maths.Deg2Rad), MathF.Sin(_serverAngle * Maths.Deg2Rad));

    public Vector3 Forward3D
    {
        get
        {
            var (a, e) = (_serverAngle * Maths.Deg2Rad, _elevationAngle * Maths.Deg2Rad);
            // Unlike in Forward, y is negated here. An angle of 90 with no elevation gives (0, -1,
            // 0), and an elevation of 90 gives (0, 0, -1).
            return new Vector3(MathF.Cos(a) * MathF.Cos(e), -MathF.Sin(a) * MathF.Cos(e), -MathF.Sin(e));
        }
    }
}
