/*
 * Turns world positions into grid cells and works out a character's destination, velocity and
 * directions. GetLevelTarget asks the game mode and keeps the answer. GetOverallDirectionAndSpeed
 * reads the velocity from the running act, and GetEstimatedFuturePosition extends it in a straight
 * line.
 */
namespace Game.Battle;

/// Where a character is on the grid, and where it is going.
public abstract partial class CharacterGo
{
    /// <summary>
    /// Gives the lowest cell of the footprint when its middle is at worldPos. A 2x2 footprint
    /// centred at (5, 5) in grid space starts at cell (4, 4), and a 1x1 one at (5.5, 5.5) at cell
    /// (5, 5).
    /// </summary>
    public Vector2Int GetGridSpacePositionForWorldPosition(Vector2 worldPos) =>
        Vector2Int.Round(LevelGo.ToGridSpaceSubTile(worldPos) - (Vector2)GridSpaceShape.Size * 0.5f);

    public bool IsWithinSafeRadiusOfGridSpaceCenter() => IsWithinSafeRadiusOfGridSpaceCenter(Position);
    public bool IsWithinSafeRadiusOfGridSpaceCenter(Vector2 position) =>
        GridSpaceTools.GetWorldSpaceDistanceFromGridSpaceCenter(position, LocatedGridSpaceShape) <= SAFE_RADIUS_FROM_GRID_SPACE_CENTER;

    public bool IsInWorld() => LevelGo!.Collision.IsPointInWorld(Position);
    public float GetCollisionHeight() => MathF.Max(_def.CollisionHeight * SizeComponent.GetRenderedScale(), 0);

    /// Where the level sends the character; chosen once.
    public Vector2 GetLevelTarget()
    {
        // The zero vector means that nothing has been chosen yet.
        if (_squadTarget != Vector2.Zero) return _squadTarget;

        var mode = LevelGo!.GameMode;
        if (CombatMaths.IsTeamInMask(_teamId, CombatMaths.TeamId.AllHeroes)) return _squadTarget = mode.GetTeamDestination(_teamId);
        // Other teams head for the destination of the hero team allied to them, and for the mode's
        // default where that team does not exist.
        var ally = CombatMaths.GetAlliedHeroTeam(_teamId);
        return _squadTarget = mode.DoesPlayerTeamExist(ally) ? mode.GetTeamDestination(ally) : mode.GetDefaultEnemyLevelTarget();
    }

    /// <summary>
    /// Remote control wins over all side effects and gives 0.
    /// </summary>
    public float CalculateWalkSpeedMultiplier() => RemoteControl.IsRemoteControlled ? 0 : SideEffectComponent.Factor(static kind => kind.WalkSpeed);

    public Vector2 GetVelocity() => HasLocomotion() && GridBasedMovementAct is { } movement ? movement.CurrentMovementVelocity : Vector2.Zero;

    /// World units a second, with the way up or down as z.
    public Vector3 GetOverallDirectionAndSpeed()
    {
        // A slingshot flight counts even without locomotion; a walk does not. The vertical speed
        // is added in either case.
        var velocity = _currentAct switch
        {
            SlingshotActV2 flight => flight.CurrentVelocity,
            GridBasedMovementAct walk when HasLocomotion() => walk.CurrentMovementVelocity,
            _ => Vector2.Zero,
        };
        return new Vector3(velocity.X, velocity.Y, Altitude.CurrentWorldVelocity);
    }

    /// <summary>
    /// The cast drops the height. At 3 units a second along x, half a second gives 1.5 units
    /// further on.
    /// </summary>
    public Vector2 GetEstimatedFuturePosition(float inSecs) => Position + (Vector2)GetOverallDirectionAndSpeed() * inSecs;

    public Vector2 DirectionToOther(CharacterGo? other) => other.Exists() ? DirectionToOther(other.Position) : Forward;

    /// Where it looks, for the place where it stands.
    public Vector2 DirectionToOther(Vector2 pos)
    {
        var way = pos - Position;
        // The same point has no direction to normalise, so the character keeps looking where it
        // looks.
        return way.X == 0 && way.Y == 0 ? Forward : way.Normalized;
    }

    public Vector2 GetPointOnRimInFront(float distance)
    {
        var shape = SizeComponent.Shape[SizeComponent.HitTest.Shape];
        // The point 1000 units ahead serves only as a far aim, so that the nearest point on the
        // rim is the one in front.
        return shape.GetClosestPointOnRim(shape.Position + Forward * 1000, distance);
    }
}
