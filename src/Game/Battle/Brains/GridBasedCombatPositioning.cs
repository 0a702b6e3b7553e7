/*
 * Answers two questions, where to attack from and how to get closer, and keeps one answer for
 * both. Each public Calc method first tries UseLastResult, then searches anew and remembers a
 * success. Failures are not remembered, so the next call searches again. Tick has to run
 * regularly, since it ages the stored answer and measures how long the character has been in its
 * cell. That second figure is read by friends who want to take over its booking.
 */
namespace Game.Battle;

/// Finds the cell from which a character fights, and the way there. Its last answer holds for a moment.
public sealed partial class GridBasedCombatPositioning(CharacterGo character) : CharacterComponentBase(character)
{
    public enum CombatPositionType { InRangeAttackPosition, GetCloserPosition }

    private const float MAX_TIME_SINCE_LAST_RESULT = 0.5f;              // seconds
    private const int NUM_ROWS_TO_SEARCH_AFTER_OWN_POSITION = 2;
    /// <summary>
    /// Takes the place of a negative reach in the attack search.
    /// </summary>
    private const float ReachWithoutAttack = 10000;                     // world units
    /// <summary>
    /// By so much must a friend's way to a cell be longer than one's own before the booking may be
    /// taken.
    /// </summary>
    private const float HeadStartToSteal = 2;                           // cells
    private const float LongestWait = 3;                                // seconds

    private bool _hasLastResult;
    private CombatPositionType _lastResultType;
    private CharacterGo? _lastResultTarget;
    /// <summary>
    /// These and the other _lastResult fields count just while _hasLastResult is true; Clear leaves
    /// some of them as they are.
    /// </summary>
    private Vector2Int _lastResultTargetGridSpacePosition, _lastResultOwnGridSpacePosition, _lastResultGridSpacePositionToMoveTo;
    private CharacterGo.GridSpacePath? _lastResultPath;
    private float _timeSinceLastResult;                                 // seconds
    /// <summary>
    /// Working space of the attack search, kept to avoid a new list per candidate. What the caller
    /// gets is a copy.
    /// </summary>
    private readonly List<SyncedObjectId> _reusableCharactersPositionsStolenFrom = [];
    private Vector2Int _lastCell;
    private float _timeInCell;                                          // seconds

    /// It waits on its way, perhaps for somebody who waits for it.
    private bool IsStuck =>
        _timeInCell > LongestWait && _character.CurrentAct is GridBasedMovementAct { CurrentState: GridBasedMovementAct.State.WaitingAtCurrentTarget };

    public void Tick()
    {
        // Compares with the cell of the previous tick, so _lastCell must be updated afterwards.
        // Any change of cell sets the time back to 0.
        _timeInCell = _character.GridSpacePosition == _lastCell ? _timeInCell + Dt.Fixed : 0;
        _lastCell = _character.GridSpacePosition;
        if (_hasLastResult) _timeSinceLastResult += Dt.Fixed;
    }

    public void Clear() => (_hasLastResult, _lastResultTarget, _lastResultPath) = (false, null, null);

    /// `positionsStolenFrom` gets those who must look for another cell.
    public void CalcAttackCombatPath(CharacterGo target, out Vector2Int moveToGridSpacePos, out CharacterGo.GridSpacePath? path, out bool success,
        ref List<SyncedObjectId> positionsStolenFrom)
    {
        // A reused answer leaves positionsStolenFrom as the caller passed it; a new search clears
        // it before filling it.
        if (UseLastResult(target, CombatPositionType.InRangeAttackPosition, out moveToGridSpacePos, out path, out success)) return;
        success = GenerateNewAttackCombatPath(target, out moveToGridSpacePos, out path, positionsStolenFrom);
        if (success) Remember(target, CombatPositionType.InRangeAttackPosition, moveToGridSpacePos, path);
    }

    public void CalcGetCloserCombatPath(CharacterGo target, out Vector2Int moveToGridSpacePos, out CharacterGo.GridSpacePath? path, out bool success)
    {
        if (UseLastResult(target, CombatPositionType.GetCloserPosition, out moveToGridSpacePos, out path, out success)) return;
        success = GenerateNewGetCloserCombatPath(target, out moveToGridSpacePos, out path);
        if (success) Remember(target, CombatPositionType.GetCloserPosition, moveToGridSpacePos, path);
    }

    private bool UseLastResult(CharacterGo target, CombatPositionType type, out Vector2Int cell, out CharacterGo.GridSpacePath? path, out bool success)
    {
        success = LastResultIsStillValid(target, type);
        (cell, path) = success ? (_lastResultGridSpacePositionToMoveTo, _lastResultPath) : (Vector2Int.Zero, null);
        // There is a single slot, so asking for the other type or another target discards the
        // stored answer even if the new search then fails.
        if (!success) Clear();
        return success;
    }

    private bool LastResultIsStillValid(CharacterGo target, CombatPositionType type)
    {
        // An answer aged exactly 0.5 seconds still holds.
        if (!_hasLastResult || _lastResultType != type || _lastResultTarget != target || _timeSinceLastResult > MAX_TIME_SINCE_LAST_RESULT) return false;
        // The path starts at the character's cell and the reach was measured to the target's, so a
        // step by either makes the answer worthless.
        if (target.GridSpacePosition != _lastResultTargetGridSpacePosition || _character.GridSpacePosition != _lastResultOwnGridSpacePosition) return false;
        // Somebody may have booked or occupied the place since. A cell taken from a friend also
        // fails here for as long as the booking is still in that friend's name.
        foreach (var cell in _character.LocatedGridSpaceShape.AtPosition(_lastResultGridSpacePositionToMoveTo).AllPointsWithin)
            if (!IsFree(cell)) return false;
        return true;
    }

    private void Remember(CharacterGo target, CombatPositionType type, Vector2Int cell, CharacterGo.GridSpacePath? path)
    {
        (_hasLastResult, _lastResultType, _lastResultTarget, _timeSinceLastResult) = (true, type, target, 0);
        (_lastResultTargetGridSpacePosition, _lastResultOwnGridSpacePosition) = (target.GridSpacePosition, _character.GridSpacePosition);
        (_lastResultGridSpacePositionToMoveTo, _lastResultPath) = (cell, path);
    }

    /// No friend means to fight from there, and the character can stand there.
    private bool IsFree(Vector2Int cell) =>
        _character.LevelGo.CombatPositionBookings?.GetHandleAt(cell, _character, out var booker) == true && IsNobodyElse(booker) && CanStandOn(cell);

    /// <summary>
    /// Needs a valid, unblocked pathfinder tile and no permanent occupant but the character itself.
    /// Without an occupancy map, or without an entry for the cell, the tile alone decides.
    /// </summary>
    private bool CanStandOn(Vector2Int cell)
    {
        var level = _character.LevelGo;
        var tile = LevelGo.GridSpaceToPathfinderTile(cell);
        // Validity comes first, so that IsBlocked is not asked about a tile outside the grid.
        if (!level.PathFinder.IsValidCoordinate(tile) || level.PathFinder.IsBlocked(tile)) return false;
        return level.PermanentOccupancyBookings is not { } occupancy || !occupancy.GetHandleAt(cell, out var holder) || IsNobodyElse(holder);
    }

    private bool IsNobodyElse(SyncedObjectId handle) => handle == SyncedObjectId.Invalid || handle == _character.SyncedObjectId;

    /// Lower is better: near cells that the level finds desirable.
    private float CalculateCellCombatScore(Vector2Int cell, int distSqToCell)
    {
        float sum = 0;
        int count = 0;
        if (_character.LevelGo.CombatDesirabilityMap is { } desirability)
            foreach (var part in _character.LocatedGridSpaceShape.AtPosition(cell).AllPointsWithin)
                if (desirability.GetValue(part, out float value)) (sum, count) = (sum + value, count + 1);
        // The distance minus the mean desirability of the covered cells. At a squared distance of
        // 25, with values 1 and 2 under the shape, that is 5 - 1.5 = 3.5. Cells without a value
        // are left out of the mean instead of counting as 0.
        return MathF.Sqrt(distSqToCell) - (count > 0 ? sum / count : 0);
    }

    private float ScoreOf(Vector2Int cell)
    {
        // Straight-line distance from the present cell, not the length of the path, which isn't
        // known yet when scores are compared.
        var way = cell - _character.GridSpacePosition;
        return CalculateCellCombatScore(cell, way.X * way.X + way.Y * way.Y);
    }
}
