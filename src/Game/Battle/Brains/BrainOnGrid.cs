/*
 * Gives grid brains their walking, booking and idling steps. A TryToWalk method finds a path,
 * starts the movement act and reports whether it did; the two that head for a target also book the
 * goal cell. Bookings are short, so a subclass has to renew them each step, and leaving the brain
 * releases the one held. When another character takes the cell, OnCombatPositionStolen clears the
 * plan and lets the subclass react through OnWayLost.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// What moves its character from cell to cell through a fight, and keeps friends off the cell that it goes to.
public abstract class BrainOnGrid(CharacterGo character, BrainId id) : BrainBase(character, id)
{
    private const int SafePlaceWithin = 3;          // cells
    /// <summary>
    /// Long enough to last from one renewal to the next; an abandoned booking lapses by itself.
    /// </summary>
    private const int BookedFor = 3;                // steps

    protected float _idleCooldown;                  // seconds
    protected bool _hasBookedAttackPosition;
    protected Vector2Int _bookedAttackGridSpacePosition;
    protected List<SyncedObjectId> _combatPositionsStolenFrom = [];

    protected bool IsWalking => _character.IsMoving() && _character.HasLocomotion();

    public override void OnLeaveState() => ReleaseBookedAttackPosition();

    public override void OnCombatPositionStolen(string debugReason)
    {
        ReleaseBookedAttackPosition();
        _character.CombatPositioning.Clear();
        OnWayLost();
    }

    /// The cell that the character walks to belongs to somebody else now.
    protected virtual void OnWayLost() { }

    protected bool IsCoolingDown()
    {
        if (_idleCooldown <= 0) return false;
        // Clamped to 0, and that step still counts as cooling: 0.1 s at a step of 0.05 s blocks
        // two steps.
        _idleCooldown = MathF.Max(0, _idleCooldown - Dt.Fixed);
        return true;
    }

    protected void BookAttackPosition(Vector2Int cell)
    {
        // An earlier booking of another cell is not released here; it runs out once it is no
        // longer renewed.
        _hasBookedAttackPosition = Book(cell, BookedFor * Dt.Fixed);
        if (_hasBookedAttackPosition) _bookedAttackGridSpacePosition = cell;
    }

    protected void ReleaseBookedAttackPosition()
    {
        if (!_hasBookedAttackPosition) return;
        Book(_bookedAttackGridSpacePosition, 0);
        _hasBookedAttackPosition = false;
    }

    /// <summary>
    /// Where the level has no bookings the answer is false, so no cell counts as booked.
    /// </summary>
    private bool Book(Vector2Int cell, float time) =>
        _character.LevelGo.CombatPositionBookings?.BookAt(_character.LocatedGridSpaceShape.AtPosition(cell), _character, time) == true;

    /// Starts the walk to a cell from which the character reaches the target.
    protected bool TryToWalkIntoReach(CharacterGo target, string debugReason)
    {
        if (!_character.HasLocomotion()) return false;
        _character.CombatPositioning.CalcAttackCombatPath(target, out var cell, out var path, out bool success, ref _combatPositionsStolenFrom);
        if (!success)
        {
            // The failed search may have listed victims; they must not be told of a theft that
            // didn't happen.
            _combatPositionsStolenFrom.Clear();
            return false;
        }
        Walk(cell, path, debugReason);
        // Comes before the booking, so that the robbed brains have let go of the cell by then.
        TellRobbedCharacters();
        BookAttackPosition(cell);
        return true;
    }

    protected bool TryToWalkCloser(CharacterGo target, string debugReason)
    {
        if (!_character.HasLocomotion()) return false;
        _character.CombatPositioning.CalcGetCloserCombatPath(target, out var cell, out var path, out bool success);
        if (!success) return false;
        Walk(cell, path, debugReason);
        BookAttackPosition(cell);
        return true;
    }

    /// To the nearest cell that nobody else has, unless it is too far.
    protected bool TryToWalkToSafety(string debugReason)
    {
        if (!_character.HasLocomotion()) return false;
        var room = (_character.LevelGo.GameMode as GameModePlacementRpg)?.GetCurrentRoomLayout();
        // Rings grow outwards from the character's own cell at 0, so the first cell that fits is
        // on the nearest ring.
        for (int radius = 0; radius <= SafePlaceWithin; radius++)
            foreach (var cell in DiscreteGeomTools.GetSquareRingAroundCell(_character.GridSpacePosition, radius))
            {
                // Width and height are exclusive: a width of 8 allows x from 0 to 7.
                if (room is not null && (cell.X < 0 || cell.Y < 0 || cell.X >= room.GridSpaceWidth || cell.Y >= room.GridSpaceHeight)) continue;
                if (!PositionIsSafeToBeIn(cell) || _character.FindGridSpacePathTo(cell) is not { } path) continue;
                Walk(cell, path, debugReason);
                return true;
            }
        return false;
    }

    protected void Walk(Vector2Int cell, GridSpacePath? path, string debugReason) =>
        _character.StartAct(ActSlotId.GridBasedMovement, new GridBasedMovementParameters(cell, path), debugReason);

    /// The walk ends in the cell that the character is about to enter.
    protected void CutWalkShort(string debugReason) => (_character.CurrentAct as GridBasedMovementAct)?.CutShort(debugReason);

    protected void IdleLookingAt(Vector2 point, string debugReason)
    {
        // Restarts nothing if a non-turning idle act already runs, so this can be called again
        // just to turn.
        if (_character.CurrentAct is not IdleAct { DoTurn: false }) _character.StartAct(ActSlotId.Idle, ActParameters.Default, debugReason);
        LookAt(point);
    }

    protected void LookAt(Vector2 point) => _character.SetTargetAngle(MathTools.AngleTowards(_character.Position, point) * Maths.Rad2Deg);

    private void TellRobbedCharacters()
    {
        if (_combatPositionsStolenFrom.Count == 0) return;
        var reason = $"{_character} is stealing it";
        for (int i = 0; i < _combatPositionsStolenFrom.Count; i++)
            _character.FindSyncedObjectWithId<CharacterGo>(_combatPositionsStolenFrom[i])?.CurrentBrain?.OnCombatPositionStolen(reason);
    }
}
