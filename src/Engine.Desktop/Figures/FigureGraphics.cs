using System.Runtime.CompilerServices;
using Engine.Figures;

namespace Engine.Desktop;

/// Draws figures, rooms and other painted solids with shaders of their own, between all other drawing.
public sealed unsafe partial class FigureGraphics(RaylibGraphics graphics) : IFigureGraphics
{
    private readonly ConditionalWeakTable<SolidMesh, SolidBuffer> _buffers = [];
    private readonly Surroundings _figures = new(forRooms: false), _rooms = new(forRooms: true);

    /// One call to the device.
    public void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, in FigureSetting setting, in FigureLook look, Vector3 light)
    {
        using var loan = graphics.Lend();
        var shader = _figures.Use(graphics, setting, graphics.DeviceArea, joints[0].Position);
        FigureShader.Set(shader.Joints, joints);
        FigureShader.Set(shader.Flash, look.Flash);
        FigureShader.Set(shader.Tint, look.Tint);
        FigureShader.Set(shader.Outline, look.Outline);
        FigureShader.Set(shader.Fade, look.Fade);
        FigureShader.Set(shader.Room, light);
        FigureShader.Set(shader.Ramped, setting.Ramp == 0 ? 0 : 1);
        if (setting.Ramp != 0)
        {
            Gl.ActiveTexture(Gl.Texture0 + 2);
            Gl.BindTexture(Gl.Texture2D, (uint)setting.Ramp);
        }
        BufferOf(mesh).Draw();
    }

    internal SolidBuffer BufferOf(SolidMesh mesh)
    {
        if (!_buffers.TryGetValue(mesh, out var buffer)) _buffers.Add(mesh, buffer = new SolidBuffer(mesh));
        return buffer;
    }
}
