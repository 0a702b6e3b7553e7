/*
 * Measures between footprints and snaps world positions to the grid. Distances are taken between
 * bounding rectangles, in cells, so a gap in a footprint's outline counts as part of it. Snapping
 * goes from world space to the grid, rounds and limits there, and converts back. The footprints
 * passed in need a shape, since GetBoundingRect reads its size.
 */
namespace Game.Battle;

/// Distances between footprints on a room's grid, and places that fit one.
public static partial class GridSpaceTools
{
    public static int GetMinSqDistanceBetweenShapes(LocatedGridShape shape1, LocatedGridShape shape2) =>
        DiscreteGeomTools.GetMinSqDistanceBetweenRectangles(shape1.GetBoundingRect(), shape2.GetBoundingRect());

    /// -1 where they overlap.
    public static float GetMinDistanceBetweenShapes(LocatedGridShape shape1, LocatedGridShape shape2) => Root(GetMinSqDistanceBetweenShapes(shape1, shape2));

    public static int GetMinSqDistanceBetweenShapeAndRect(LocatedGridShape shape, RectInt gridSpaceRect) =>
        DiscreteGeomTools.GetMinSqDistanceBetweenRectangles(shape.GetBoundingRect(), gridSpaceRect);

    public static float GetMinDistanceBetweenShapeAndRect(LocatedGridShape shape, RectInt gridSpaceRect) =>
        Root(GetMinSqDistanceBetweenShapeAndRect(shape, gridSpaceRect));

    public static Vector2Int GetMinVectorDistanceBetweenShapes(LocatedGridShape shape1, LocatedGridShape shape2) =>
        DiscreteGeomTools.GetMinVectorDistanceBetweenRectangles(shape1.GetBoundingRect(), shape2.GetBoundingRect());

    /// <summary>
    /// A negative square marks an overlap and has to be caught, as its root would be NaN. A square
    /// of 25 gives 5 cells.
    /// </summary>
    private static float Root(int sqDistance) => sqDistance < 0 ? -1 : MathF.Sqrt(sqDistance);

    /// <summary>
    /// Snaps to the middle of a single cell and knows no room, so the result may lie outside of
    /// one.
    /// </summary>
    public static Vector2 SnapWorldPositionToGridSpace(Vector2 pos) => SnapWorldPositionToGridSpaceInternal(pos, Vector2Int.One, null);

    /// Where the character covers whole cells of the room that it fights in.
    public static Vector2 SnapWorldPositionToGridSpace(Vector2 pos, CharacterGo snapForCharacterSize) =>
        SnapWorldPositionToGridSpaceInternal(pos, snapForCharacterSize.GridSpaceShape.Size, RoomOf(snapForCharacterSize));

    /// <summary>
    /// Null as soon as the level, its game mode or the room layout is missing; snapping then goes
    /// on without limits.
    /// </summary>
    private static RectInt? RoomOf(CharacterGo character) =>
        character.LevelGo?.GameMode?.GetCurrentRoomLayout() is { } room ? new RectInt(0, 0, room.GridSpaceWidth, room.GridSpaceHeight) : null;

    public static Vector2 SnapWorldPositionToGridSpaceInternal(Vector2 worldSpacePos, Vector2Int gridSpaceAreaSize, RectInt? gridSpaceLimitRect)
    {
        Vector2 half = new(gridSpaceAreaSize.X * 0.5f, gridSpaceAreaSize.Y * 0.5f), place = LevelGo.ToGridSpaceSubTile(worldSpacePos);
        // Rounds the lower edge and not the centre, so the area covers whole cells whatever its
        // size. At 4.3, a width of 2 gives 3.3, then 3, and a centre of 4; a width of 1 gives 3.8,
        // then 4, and a centre of 4.5. An edge exactly halfway goes to the even cell.
        place = new Vector2(MathF.Round(place.X - half.X) + half.X, MathF.Round(place.Y - half.Y) + half.Y);
        // The centre has to stay half a footprint away from each wall: 2 cells in a room 10 wide
        // may be centred from 1 to 9.
        if (gridSpaceLimitRect is { } limit)
            place = new Vector2(Limit(place.X, limit.XMin + half.X, limit.XMax - half.X), Limit(place.Y, limit.YMin + half.Y, limit.YMax - half.Y));
        return LevelGo.FromGridSpaceTile(place);
    }

    /// The lower end wins where a footprint is larger than the room.
    private static float Limit(float value, float min, float max) => value < min ? min : value > max ? max : value;

    /// <summary>
    /// In grid space, and the middle of the bounding rectangle, which need not be an occupied cell.
    /// </summary>
    public static Vector2 GetGridSpaceCenter(LocatedGridShape gridSpaceShape) => gridSpaceShape.GetBoundingRect().Center;

    /// <summary>
    /// Points from the centre of the footprint to the given position.
    /// </summary>
    public static Vector2 GetWorldSpaceOffsetFromGridSpaceCenter(Vector2 worldSpacePos, LocatedGridShape gridSpaceShape) =>
        worldSpacePos - LevelGo.FromGridSpaceTile(GetGridSpaceCenter(gridSpaceShape));

    public static float GetWorldSpaceDistanceFromGridSpaceCenter(Vector2 worldSpacePos, LocatedGridShape gridSpaceShape) =>
        GetWorldSpaceOffsetFromGridSpaceCenter(worldSpacePos, gridSpaceShape).Length;
}
