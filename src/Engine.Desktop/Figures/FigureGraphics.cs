using System.Runtime.CompilerServices;
using Engine.Figures;

namespace Engine.Desktop;

/// Draws figures, rooms and other painted solids with shaders of their own, between all other drawing.
public sealed unsafe partial class FigureGraphics(RaylibGraphics graphics) : IFigureGraphics
{
    private readonly ConditionalWeakTable<SolidMesh, SolidBuffer> _buffers = [];
    private readonly Dictionary<SolidKind, Surroundings> _surroundings = [];

    /// One call to the device, or two plainer ones where it has no card.
    public void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, in FigureSetting setting, in FigureLook look, Vector3 light)
    {
        using var loan = graphics.Lend();
        var buffer = BufferOf(mesh);
        var fine = look.Fade < 1 || setting.Grain > 0 ? SolidKind.Fine : SolidKind.Plain;
        var kind = setting.Ramp == 0 ? fine : fine | SolidKind.Ramp;
        if (graphics.SmoothsEdges)
        {
            Use(kind, joints, setting, look, light);
            buffer.Draw();
            return;
        }
        Use(kind | SolidKind.Surface, joints, setting, look, light);
        buffer.DrawSurface();
        Use(fine | SolidKind.Outline, joints, setting, look, light);
        buffer.DrawOutline();
    }

    private void Use(SolidKind kind, ReadOnlySpan<Matrix> joints, in FigureSetting setting, in FigureLook look, Vector3 light)
    {
        var shader = In(kind).Use(graphics, setting, graphics.DeviceArea, joints[0].Position);
        FigureShader.Set(shader.Joints, joints);
        FigureShader.Set(shader.Flash, look.Flash);
        FigureShader.Set(shader.Tint, look.Tint);
        FigureShader.Set(shader.Outline, look.Outline);
        FigureShader.Set(shader.Fade, look.Fade);
        FigureShader.Set(shader.Window, look.Window);
        FigureShader.Set(shader.Room, light);
        if ((kind & SolidKind.Ramp) == 0) return;
        Gl.ActiveTexture(Gl.Texture0 + 1);
        Gl.BindTexture(Gl.Texture2D, (uint)setting.Ramp);
    }

    private Surroundings In(SolidKind kind)
    {
        if (!_surroundings.TryGetValue(kind, out var known)) _surroundings.Add(kind, known = new Surroundings(kind));
        return known;
    }

    internal SolidBuffer BufferOf(SolidMesh mesh)
    {
        if (!_buffers.TryGetValue(mesh, out var buffer)) _buffers.Add(mesh, buffer = new SolidBuffer(mesh));
        return buffer;
    }
}
