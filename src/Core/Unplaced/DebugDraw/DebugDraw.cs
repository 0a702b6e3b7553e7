/*
 * Defines debug colours, configures mesh drawers and draws text immediately. Immediate text is
 * built into a fresh mesh, placed by a matrix and flushed within the same call; the viewport form
 * first converts its point to world space. Both use the style last given to
 * SetImmediateModeSettings.
 */
using Engine;

namespace Core.DebugDraw;

public static partial class Colors
{
    public static readonly Color
        Empty = default, Grey30 = Of(76, 76, 76), Grey50 = Of(127, 127, 127), Grey80 = new(0.8f, 0.8f, 0.8f, 1), Grey70 = Of(179, 179, 179),
        Orange = Of(230, 140, 35), DarkOrange = Of(190, 120, 30), BrightOrange = Of(250, 150, 4), Purple = Of(255, 0, 220),
        DarkGreen = Of(7, 67, 15), Green = Of(18, 129, 34), NeonGreen = Of(25, 255, 57),
        Red255 = Of(255, 0, 0), DarkRed = Of(166, 5, 5), BrightRed = Of(255, 45, 45), NeonYellow = Of(255, 251, 45), Yellow = Of(190, 190, 20),
        NeonBlue = Of(200, 200, 255), BrightBlue = Of(20, 177, 230), Blue = Of(18, 121, 230), DarkBlue = Of(60, 66, 180);

    /// <summary>
    /// Each read advances a shared counter, so reads alternate, beginning with Grey80 after a
    /// reset. Keep the colour in a variable if one cell needs it twice.
    /// </summary>
    public static Color CheckerGrey => _checkerIdx++ % 2 == 0 ? Grey80 : Grey50;
    public static void ResetCheckerPattern() => _checkerIdx = 0;
}

public sealed partial class MeshDrawer
{
    public void Setup(float timeout, Material? material) => (Timeout, Material) = (timeout, material);
}

public sealed partial class TextRenderer
{
    private TextStyling? _immediateModeTextStyling;

    public int NativeLineHeight => NativeFontSize + 2 * VPad;
    public void SetImmediateModeSettings(TextStyling? styling) => _immediateModeTextStyling = styling;

    public void DrawTextQuickWorld(string text, Vector3 worldPos)
    {
        // Without graphics the call quietly draws nothing.
        if (!Host.Current.TryPart<IGraphics>(out var graphics)) return;
        _painter ??= new Painter(graphics);
        var mesh = new DebugMesh();
        // The mesh is laid out at the origin because the matrix below carries the whole position.
        GenerateMesh(ReadOnlyString.CreateRef(text), _immediateModeTextStyling, 0, 0, mesh);
        Draw(_painter, mesh, _immediateModeTextStyling, Matrix.Translate(worldPos));
        _painter.Flush();
    }

    /// <summary>
    /// The point lies 0.001 beyond the near plane, so that the text isn't cut off by it.
    /// </summary>
    public void DrawTextQuickViewport(string text, Camera camera, float x, float y) =>
        DrawTextQuickWorld(text, camera.ViewToWorld(new Vector3(x, y, camera.Near + 0.001f)));
}
