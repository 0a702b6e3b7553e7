using Engine.Figures;

namespace Engine.Desktop;

public sealed unsafe partial class FigureGraphics
{
    private const float RoomInk = 1.5f;
    private const int FramesToRest = 8;
    private const float MostWrong = 3;      // pixels, while the camera moves

    private readonly List<RoomOnDevice> _roomsOnDevice = [];
    private readonly RoomBackdrop _backdrop = new(graphics);
    private readonly RoomPicture _atRest = new(graphics), _onTheWay = new(graphics);
    private Matrix _lastSeen;
    private int _rested;

    /// Dark corners belong to what is seen in perspective. Without a graphics card, a room is drawn into a picture that follows the camera.
    public void DrawRoom(Room room, in Matrix toWorld)
    {
        if (graphics.SmoothsEdges || graphics.View.Target != 0)
        {
            Paint(room, toWorld, graphics.DeviceArea);
            if (graphics.View.Projection[3, 2] != 0) _backdrop.DrawCorners();
            return;
        }

        PictureOf(room, toWorld).Show();
        Gl.Flush();      // other cores draw it while the figures are prepared
    }

    /// Painting takes as long as many frames. So a camera that has gone too far gets a picture of its own, and finds the other one again where it comes back:
    /// that is painted anew only where it rests elsewhere.
    private RoomPicture PictureOf(Room room, in Matrix toWorld)
    {
        var seen = graphics.ToClip * toWorld;
        _rested = seen == _lastSeen ? _rested + 1 : 0;
        _lastSeen = seen;
        bool rests = _rested >= FramesToRest;
        var view = new Vector2Int(graphics.DeviceArea.Width, graphics.DeviceArea.Height);
        if (_atRest.Fits(room, seen, view, MostWrong) && (_atRest.IsExact || !rests)) return _atRest;

        var picture = rests || !_atRest.Shows(room, view) ? _atRest : _onTheWay;
        if (picture == _onTheWay && picture.Fits(room, seen, view, MostWrong)) return picture;
        Paint(room, toWorld, picture.Begin(room, toWorld));
        picture.End();
        picture.Fits(room, seen, view, MostWrong);
        return picture;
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
            var shader = In(SolidKind.Room).Use(graphics, new FigureSetting(toWorld, room.Light, RoomInk), area, new Vector3(0, 0, 60));
            FigureShader.Set(shader.Joints, [Matrix.Identity]);
            FigureShader.Set(shader.Flash, default(Vector4));
            FigureShader.Set(shader.Tint, default(Vector4));
            FigureShader.Set(shader.Outline, default(Vector4));
            FigureShader.Set(shader.Fade, 1);
            FigureShader.Set(shader.Room, Vector3.One);
            FigureShader.Set(shader.LightArea, room.GroundLightArea);
            onDevice.Draw(shader, this);
        }
        _backdrop.DrawGlows(room, toWorld);
    }
}
