/*
 * The contract between a character and its brains: hooks that do nothing unless overridden, and
 * checks of whether a place on the grid can be held. IsInSafePositionNow builds on
 * PositionIsSafeToBeIn, so overriding the latter changes both.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Decides for a character while it is its current brain, on the server only. Every visit starts with `OnEnterState`.
public abstract partial class BrainBase(CharacterGo character, BrainId id)
{
    protected readonly CharacterGo _character = character;
    /// <summary>
    /// Brains that shouldn't search for targets by themselves, such as those for arrival, death and
    /// single acts, turn this off in their constructors.
    /// </summary>
    protected bool _enableTargetFinder = true;

    public BrainId Id { get; } = id;
    public bool EnableTargetFinder { get => _enableTargetFinder; set => _enableTargetFinder = value; }

    public virtual void OnEnterState() { }
    public virtual void OnLeaveState() { }
    public virtual void Tick() { }
    public virtual void OnDamageTaken(Combat.DamageParcel damage) { }
    public virtual bool TargetIsValid(CharacterGo target) => true;
    public virtual void OnCombatPositionStolen(string debugReason) { }
    public virtual void DebugDraw() { }
    public virtual bool IsDone() => false;

    /// Nothing stands in the way there, and nobody else holds the place.
    public virtual bool PositionIsSafeToBeIn(Vector2Int gridSpacePos)
    {
        // Without a level or pathfinder nothing can be verified, and the answer is no.
        if (_character.LevelGo is not { PathFinder: { } pathfinder } level) return false;

        var shape = _character.GridSpaceShape;
        // The whole footprint has to be free, counted from gridSpacePos: a shape 2 wide and 1 high
        // at (4, 7) checks (4, 7) and (5, 7).
        for (int y = 0; y < shape.Height; y++)
            for (int x = 0; x < shape.Width; x++)
            {
                var cell = gridSpacePos + new Vector2Int(x, y);
                var tile = LevelGo.GridSpaceToPathfinderTile(cell);
                if (!pathfinder.IsValidCoordinate(tile) || pathfinder.IsBlocked(tile)) return false;
                // A holder of 0 counts as nobody, and the character's own booking doesn't stand in
                // its way.
                if (level.PermanentOccupancyBookings is { } bookings && bookings.GetHandleAt(cell, out var holder)
                    && holder != 0 && holder != _character.SyncedObjectId)
                    return false;
            }
        return true;
    }

    public virtual bool IsInSafePositionNow()
    {
        if (!_character.Blackboard.HasMovedFromInitialPosition) return true;

        float offCenter = GridSpaceTools.GetWorldSpaceDistanceFromGridSpaceCenter(_character.Position, _character.LocatedGridSpaceShape);
        // Too far from the center fails even on a free cell.
        return offCenter <= SAFE_RADIUS_FROM_GRID_SPACE_CENTER && PositionIsSafeToBeIn(_character.GridSpacePosition);
    }

    /// <summary>
    /// A character that can't move counts as stopped, whatever IsMoving says.
    /// </summary>
    public virtual bool HasStoppedMoving() => !_character.CanMove() || !_character.IsMoving();
}
