using System.Runtime.CompilerServices;
using Engine.Figures;

namespace Engine.Desktop;

/// Draws figures, rooms and other painted solids with shaders of their own, between all other drawing.
public sealed unsafe partial class FigureGraphics(RaylibGraphics graphics) : IFigureGraphics
{
    private readonly ConditionalWeakTable<SolidMesh, SolidBuffer> _buffers = [];
    private readonly Surroundings _figures = new(SolidKind.Plain), _ramped = new(SolidKind.Ramped), _rooms = new(SolidKind.Room);

    /// One call to the device.
    public void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, in FigureSetting setting, in FigureLook look, Vector3 light)
    {
        using var loan = graphics.Lend();
        var shader = (setting.Ramp == 0 ? _figures : _ramped).Use(graphics, setting, graphics.DeviceArea, joints[0].Position);
        FigureShader.Set(shader.Joints, joints);
        FigureShader.Set(shader.Flash, look.Flash);
        FigureShader.Set(shader.Tint, look.Tint);
        FigureShader.Set(shader.Outline, look.Outline);
        FigureShader.Set(shader.Fade, look.Fade);
        FigureShader.Set(shader.Room, light);
        if (setting.Ramp != 0)
        {
            Gl.ActiveTexture(Gl.Texture0 + 1);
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
