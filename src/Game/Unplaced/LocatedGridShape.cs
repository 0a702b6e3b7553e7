/*
 * Lets the default value stand for an invalid shape, and lets a shape's positions be walked again
 * from the start.
 */
namespace Game.Battle;

public partial struct LocatedGridShape
{
    public static LocatedGridShape Invalid => default;

    public partial struct PositionEnumerator
    {
        /// <summary>
        /// Stands one cell left of the first, as an enumerator does before MoveNext: an XMin of 3
        /// gives 2.
        /// </summary>
        public void Reset() => _current = new Vector2Int(_source.XMin - 1, _source.YMin);
    }
}
