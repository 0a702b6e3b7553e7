using System.Runtime.CompilerServices;
using Engine.Figures;

namespace Engine.Desktop;

public sealed partial class FigureGraphics
{
    private const float RoomInk = 1.5f;

    private readonly ConditionalWeakTable<Room, RoomOnDevice> _roomsOnDevice = [];
    private readonly RoomBackdrop _backdrop = new(graphics);
    private readonly RestingPicture _picture = new();
    private (Room? Room, Matrix ToClip, RectInt Area) _last;

    /// A room stands still: while the camera rests, it is drawn once into a picture with depth, which is copied from then on.
    public void DrawRoom(Room room, in Matrix toWorld)
    {
        var seen = (room, graphics.ToClip * toWorld, graphics.DeviceArea);
        bool rests = _last == seen && graphics.View.Target == 0 && !_picture.IsUseless;
        if (!rests)
        {
            _picture.Forget();
            _last = seen;
            Paint(room, toWorld, graphics.DeviceArea);
            return;
        }
        if (!_picture.IsReady)
        {
            var size = _picture.Begin(graphics.DeviceArea);
            Paint(room, toWorld, size);
            _picture.End();
        }
        _picture.Copy(graphics.DeviceArea);
    }

    private void Paint(Room room, in Matrix toWorld, in RectInt area)
    {
        _backdrop.DrawSky(room);
        var onDevice = _roomsOnDevice.GetValue(room, room => new RoomOnDevice(room));
        using (graphics.Lend())
        {
            var shader = _rooms.Use(graphics, new FigureSetting(toWorld, room.Light, RoomInk), area, new Vector3(0, 0, 60));
            FigureShader.Set(shader.Joints, [Matrix.Identity]);
            FigureShader.Set(shader.Flash, default(Vector4));
            FigureShader.Set(shader.Tint, default(Vector4));
            FigureShader.Set(shader.Fade, 1);
            FigureShader.Set(shader.Room, Vector3.One);
            FigureShader.Set(shader.LightArea, Room.GroundLightArea);
            onDevice.Draw(shader, BufferOf);
        }
        _backdrop.DrawGlows(room, toWorld);
        _backdrop.DrawCorners();
    }
}
