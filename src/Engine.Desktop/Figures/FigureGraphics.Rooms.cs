using Engine.Figures;

namespace Engine.Desktop;

public sealed partial class FigureGraphics
{
    private const float RoomInk = 1.5f;
    private const int FramesToRest = 8;

    private readonly List<RoomOnDevice> _roomsOnDevice = [];
    private readonly RoomBackdrop _backdrop = new(graphics);
    private readonly RestingPicture _picture = new();
    private (Room? Room, Matrix ToClip, RectInt Area) _last, _pictured;
    private int _rested;

    /// A room stands still: once the camera rests, the room is drawn into a picture with depth, which is copied from then on.
    /// A camera that only shakes comes back to the same picture.
    public void DrawRoom(Room room, in Matrix toWorld)
    {
        var seen = (room, graphics.ToClip * toWorld, graphics.DeviceArea);
        _rested = seen == _last ? _rested + 1 : 0;
        _last = seen;
        bool isMoving = seen != _pictured && room == _pictured.Room && _rested < FramesToRest;
        if (isMoving || graphics.View.Target != 0 || _picture.IsUseless)
        {
            Paint(room, toWorld, graphics.DeviceArea);
            return;
        }

        if (seen != _pictured)
        {
            Paint(room, toWorld, _picture.Begin(graphics.DeviceArea));
            _picture.End();
            _pictured = seen;
        }
        _picture.Copy(graphics.DeviceArea);
        if (_picture.IsUseless) Paint(room, toWorld, graphics.DeviceArea);
    }

    private RoomOnDevice OnDevice(Room room)
    {
        foreach (var known in _roomsOnDevice)
            if (known.Room == room) return known;

        foreach (var gone in _roomsOnDevice.FindAll(known => known.Room.IsDestroyed))
        {
            gone.Delete();
            _roomsOnDevice.Remove(gone);
        }
        _roomsOnDevice.Add(new RoomOnDevice(room));
        return _roomsOnDevice[^1];
    }

    private void Paint(Room room, in Matrix toWorld, in RectInt area)
    {
        _backdrop.DrawSky(room);
        var onDevice = OnDevice(room);
        using (graphics.Lend())
        {
            var shader = _rooms.Use(graphics, new FigureSetting(toWorld, room.Light, RoomInk), area, new Vector3(0, 0, 60));
            FigureShader.Set(shader.Joints, [Matrix.Identity]);
            FigureShader.Set(shader.Flash, default(Vector4));
            FigureShader.Set(shader.Tint, default(Vector4));
            FigureShader.Set(shader.Outline, default(Vector4));
            FigureShader.Set(shader.Fade, 1);
            FigureShader.Set(shader.Room, Vector3.One);
            FigureShader.Set(shader.LightArea, Room.GroundLightArea);
            onDevice.Draw(shader, this);
        }
        _backdrop.DrawGlows(room, toWorld);
        _backdrop.DrawCorners();
    }
}
