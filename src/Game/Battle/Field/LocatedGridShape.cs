/*
 * Places a shape on the grid and answers which cells it covers. Position is the lowest corner of
 * the bounding rectangle, and the shape is asked in coordinates relative to it. A default value
 * has no shape: IsValid tells, and the extents, the bounds and the cells must not be asked for
 * then.
 */
namespace Game.Battle;

/// A footprint on the grid: a shape with its lowest cell.
public readonly partial struct LocatedGridShape(Vector2Int position, GridShapeDef? gridShape) : IEquatable<LocatedGridShape>
{
    public readonly Vector2Int Position = position;
    public readonly GridShapeDef? GridShape = gridShape;

    public bool IsValid() => GridShape is not null;
    public LocatedGridShape AtPosition(Vector2Int newPosition) => new(newPosition, GridShape);

    public int XMin => Position.X;
    public int YMin => Position.Y;
    public int XMax => Position.X + GridShape!.Width;           // exclusive
    public int YMax => Position.Y + GridShape!.Height;

    public RectInt GetBoundingRect() => new(Position, GridShape!.Size);
    /// <summary>
    /// The point may lie anywhere, hence the _Safe variant; MoveNext asks only for cells within the
    /// bounds.
    /// </summary>
    public bool Contains(Vector2Int point) => GridShape!.OccupiesAt_Safe(point - Position);

    /// The occupied cells, row by row.
    public PositionEnumerator AllPointsWithin => new(this);

    /// <summary>
    /// Two different definitions count as equal if they are equivalent. A footprint without a shape
    /// equals nothing, not even another one without.
    /// </summary>
    public bool Equals(LocatedGridShape other) =>
        Position == other.Position && GridShape is not null && other.GridShape is not null
            && (GridShape == other.GridShape || GridShape.EquivalentTo(other.GridShape));

    public override bool Equals(object? other) => other is LocatedGridShape shape && Equals(shape);
    /// <summary>
    /// Takes just the size of the shape, since equal footprints may have different definition
    /// objects. Those of the same size at the same place share a hash, and Equals separates them.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Position, GridShape?.Size);

    public partial struct PositionEnumerator(LocatedGridShape source)
    {
        private readonly LocatedGridShape _source = source;
        /// <summary>
        /// Begins one cell before the first, because MoveNext steps ahead before it looks.
        /// </summary>
        private Vector2Int _current = new(source.XMin - 1, source.YMin);

        public readonly Vector2Int Current => _current;
        /// <summary>
        /// Returns a copy of the struct, so foreach works without an allocation and leaves the
        /// value it was given unchanged.
        /// </summary>
        public readonly PositionEnumerator GetEnumerator() => this;

        public bool MoveNext()
        {
            while (_current.Y < _source.YMax)
            {
                _current.X++;
                if (_current.X >= _source.XMax) _current = new Vector2Int(_source.XMin, _current.Y + 1);
                // The step may just have gone past the last row, so the row is tested again before
                // the shape is asked. A 2 by 2 shape at (5, 5) without its cell (1, 0) gives (5,
                // 5), (5, 6) and (6, 6).
                if (_current.Y < _source.YMax && _source.GridShape!.OccupiesAt(_current - _source.Position)) return true;
            }
            return false;
        }
    }
}
