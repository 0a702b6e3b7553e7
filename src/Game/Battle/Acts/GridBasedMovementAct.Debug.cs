/*
 * Draws the walk for debugging, when the switch for it is on, the act is still running and there
 * is a path.
 */
using Game.Floor;

namespace Game.Battle;

public sealed partial class GridBasedMovementAct
{
    /// Where it stands and looks, how long it has waited, and the way that lies before it.
    public override void DebugDraw()
    {
        if (!DebugGlobals.ShowGridBasedCharacterMovement || IsDone() || _params?.Path is not { } path) return;
        var place = _character.Position;
        DebugTools.DrawCircle(place, 10, Color.White);
        DebugTools.DrawArrow(place, place + _character.Forward * 40, 8, Color.White);
        // The circle grows with the wait, from 10 units to 40: after 1.5 of 3 seconds its radius
        // is 25.
        if (_waitTimer > 0) DebugTools.DrawCircle(place, 10 + 30 * _waitTimer / MAX_WAIT_TIME, Color.Red);
        // Starts at the point being walked to. Yellow marks cells that the path expects to find
        // booked.
        for (int i = _currentPathIdx; i < path.converted.Length; i++)
        {
            var next = GridSpaceTools.GetGridSpaceRectCenterDrawPos(_character.LocatedGridSpaceShape.AtPosition(path.converted[i].GridSpaceCell)
                .GetBoundingRect());
            DebugTools.DrawLine(place, next, path.converted[i].ExpectBooked ? Color.Yellow : Color.Cyan);
            place = next;
        }
    }
}
