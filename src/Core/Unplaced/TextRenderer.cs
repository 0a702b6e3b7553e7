/*
 * Draws a string straight away, with the styling that was set beforehand. The viewport variant
 * turns its point into a world position and goes through the world one.
 */
using Engine;

namespace Core.DebugDraw;

public sealed partial class TextRenderer
{
    private TextStyling? _immediateModeTextStyling;

    public int NativeLineHeight => NativeFontSize + 2 * VPad;
    public void SetImmediateModeSettings(TextStyling? styling) => _immediateModeTextStyling = styling;

    public void DrawTextQuickWorld(string text, Vector3 worldPos)
    {
        // Without graphics nothing is drawn and no painter is made.
        if (!Host.Current.TryPart<IGraphics>(out var graphics)) return;
        _painter ??= new Painter(graphics);
        var mesh = new DebugMesh();
        GenerateMesh(ReadOnlyString.CreateRef(text), _immediateModeTextStyling, 0, 0, mesh);
        Draw(_painter, mesh, _immediateModeTextStyling, Matrix.Translate(worldPos));
        _painter.Flush();
    }

    /// <summary>
    /// The point lies 0.001 beyond the near plane, as text in front of it would be cut off.
    /// </summary>
    public void DrawTextQuickViewport(string text, Camera camera, float x, float y) =>
        DrawTextQuickWorld(text, camera.ViewToWorld(new Vector3(x, y, camera.Near + 0.001f)));
}
