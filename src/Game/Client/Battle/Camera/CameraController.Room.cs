using Game.Battle;
using Proto;

namespace Game.Client;

/// Frames a part of the room so that it fills the screen, with room for the slingshot's pull and the controls at the top.
public sealed partial class CameraController
{
    private const float ForControls = 50;       // world units of a screen as wide as a room; what the slingshot needs below is free above, too

    private float _aspectOfLayout;

    public void SetRoomLayout(RoomLayout? roomLayout)
    {
        (_currentRoomLayout, _aspectOfLayout) = (roomLayout, Aspect);
        if (_mode != Mode.RelativeToRoom || roomLayout is null) return;

        var tile = CombatMaths.GridSpaceTileSize;
        var room = new Vector2(tile.X * roomLayout.GridSpaceWidth, tile.Y * roomLayout.GridSpaceHeight);
        var target = room * _normalizedGridSpacePos;
        var size = RoomForSlingshot(room * _normalizedGridSpaceSize, target, tile);

        float tilt = MathF.Cos(BattleView.CameraAngle * Maths.Deg2Rad);
        float zoom = Math.Min(CamSize.X / size.X, (CamSize.X / Aspect - ForControls) / tilt / size.Y);
        (_followedPos, _targetPos, _snap) = (target, target, true);
        SetZoomValue(zoom, _timeToZoom);
    }

    /// The window may be drawn to another shape.
    private void FollowShape()
    {
        if (_mode == Mode.RelativeToRoom && Aspect != _aspectOfLayout) SetRoomLayout(_currentRoomLayout);
    }

    /// The target stays in the middle, so each side grows with the other.
    private Vector2 RoomForSlingshot(Vector2 size, Vector2 target, Vector2 tile)
    {
        if (_playerToFollow?.Slingshot is not { } slingshot || !slingshot.SlingshotIsEnabled() || _rules?.SlingshotGridSpaceMargin is not { } margin)
            return size;
        var (place, radius) = (slingshot.GetSlingshotGridSpacePosition(), slingshot.GridSpaceLoadingArcRadius);
        var pull = new Rect(place.X - radius, place.Y - radius, radius * 2, radius);
        if (margin.X >= 0) size.X = MathF.Max(size.X, 2 * MathF.Max((pull.XMax + margin.X) * tile.X - target.X, target.X - (pull.XMin - margin.X) * tile.X));
        if (margin.Y >= 0) size.Y = MathF.Max(size.Y, 2 * MathF.Max((pull.YMax + margin.Y) * tile.Y - target.Y, target.Y - (pull.YMin - margin.Y) * tile.Y));
        return size;
    }
}
