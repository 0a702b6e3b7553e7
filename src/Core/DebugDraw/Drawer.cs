using Engine;

namespace Core.DebugDraw;

/// Overlays for developers: lines, rectangles, texts and graphs in pixels of the screen, from its lower left. Each goes when its time is up, or by its id.
public sealed partial class Drawer(TextRenderer? textRenderer = null) : IDisposable
{
    public const float NO_TIMEOUT = float.MinValue;      // lines go all the same
    public const uint INVALID_DRAWER_ID = 0;

    private readonly TimedLineBatcher _lines = new();
    private readonly SimplePool<MeshDrawer> _quadMeshPool = new(20, 10, static quad => quad.Clear());
    private readonly List<MeshDrawer> _quadMeshDrawers = [];
    private uint _nextDrawerId = 1;      // of texts and graphs
    private bool _disposed;

    public int NativeFontSize => _textRenderer?.NativeFontSize ?? 0;
    public int NativeLineHeight => _textRenderer?.NativeLineHeight ?? 0;

    // Lines

    public void AddLine(float timeout, Color color, Vector2 p1, Vector2 p2) => _lines.AddLineStrip(timeout, color, false, [p1, p2]);
    public void AddLine(float timeout, Color color, Vector3 p1, Vector3 p2) => _lines.AddLineStrip(timeout, color, false, [p1, p2]);
    public void AddLine(float timeout, Color color, float x1, float y1, float x2, float y2) =>
        AddLine(timeout, color, new Vector2(x1, y1), new Vector2(x2, y2));
    public void AddTriangle(float timeout, Color color, Vector2 p1, Vector2 p2, Vector2 p3) => _lines.AddLineStrip(timeout, color, true, [p1, p2, p3]);
    public void AddTriangle(float timeout, Color color, Vector3 p1, Vector3 p2, Vector3 p3) => _lines.AddLineStrip(timeout, color, true, [p1, p2, p3]);
    public void AddTriangle(float timeout, Color color, float x1, float y1, float x2, float y2, float x3, float y3) =>
        AddTriangle(timeout, color, new Vector2(x1, y1), new Vector2(x2, y2), new Vector2(x3, y3));
    public void AddPolyLine(float timeout, Color color, Vector2[] points) => _lines.AddLineStrip(timeout, color, false, points);
    public void AddPolyLine(float timeout, Color color, Vector3[] points) => _lines.AddLineStrip(timeout, color, false, points);
    public void AddPolygon(float timeout, Color color, Vector2[] points) => _lines.AddLineStrip(timeout, color, true, points);
    public void AddPolygon(float timeout, Color color, Vector3[] points) => _lines.AddLineStrip(timeout, color, true, points);

    public void AddCross(float timeout, Color color, float x, float y, float radius)
    {
        AddLine(timeout, color, x - radius, y - radius, x + radius, y + radius);
        AddLine(timeout, color, x + radius, y - radius, x - radius, y + radius);
    }

    public void AddPlus(float timeout, Color color, float x, float y, float radius)
    {
        AddLine(timeout, color, x, y - radius, x, y + radius);
        AddLine(timeout, color, x - radius, y, x + radius, y);
    }

    // Rectangles

    public void AddQuad(float timeout, float x1, float y1, float x2, float y2, Material? materialToBorrow) =>
        AddQuad(timeout, Colors.White, x1, y1, x2, y2, materialToBorrow);
    public void AddQuad(float timeout, Color color, float x1, float y1, float x2, float y2) => AddQuad(timeout, color, x1, y1, x2, y2, null);

    private void AddQuad(float timeout, Color color, float x1, float y1, float x2, float y2, Material? material)
    {
        var quad = _quadMeshPool.Take();
        quad.Setup(timeout, material);
        quad.Mesh.Resize(4, 6);
        quad.Mesh.SetQuad(0, x1, y1, x2, y2, new Rect(0, 0, 1, 1), color);
        _quadMeshDrawers.Add(quad);
    }

    // Each frame

    /// After everybody has added what this frame shows.
    public void RemoveTimedout(float dt)
    {
        for (int i = _quadMeshDrawers.Count - 1; i >= 0; i--)
        {
            var quad = _quadMeshDrawers[i];
            if (quad.Timeout == NO_TIMEOUT) continue;
            quad.UpdateTimeout(dt);
            if (quad.Timeout >= 0) continue;
            _quadMeshDrawers.RemoveAt(i);
            _quadMeshPool.Return(quad);
        }
        _lines.Update(dt);
        RemoveTimedoutTexts(dt);
    }

    /// Texts lie above lines, these above graphs, and these above rectangles.
    public void Render(Painter painter, in Matrix matrix)
    {
        var plain = new DrawState();
        foreach (var quad in _quadMeshDrawers) quad.Mesh.Draw(painter, plain with { Material = quad.Material }, matrix);
        foreach (var graph in _graphs.Values) graph.GraphDrawer.Draw(painter, matrix);
        _lines.GetMesh().Draw(painter, plain, matrix);
        foreach (var text in _textMeshDrawers.Values) _textRenderer!.Draw(painter, text.Mesh, _textStyling, matrix);
    }

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        _quadMeshDrawers.Clear();
        _textMeshDrawers.Clear();
        _graphs.Clear();
        _textRenderer?.Dispose();
        _textRenderer = null;
    }
}
