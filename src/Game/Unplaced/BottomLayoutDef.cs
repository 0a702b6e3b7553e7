namespace Game.Client;

public sealed partial class BottomLayoutDef
{
    /// Where a drag from a place of the room leaves the touchable part at its upper edge.
    public Vector2 GetLastValidDragPosition(Vector2 pointer, Vector2 start)
    {
        var from = (Vector2)(_assignedPlayer?.ClientLevelScene?.Camera?.WorldToScreen(start) ?? start);
        Span<Vector3> corners = stackalloc Vector3[4];
        GetWorldCorners(corners);
        var way = (pointer - from).Normalized;
        return way.Y == 0 ? from : from + way * ((corners[1].Y - from.Y) / way.Y);
    }
}
