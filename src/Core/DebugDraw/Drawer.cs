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

    // Lines

    public void AddLine(float timeout, Color color, Vector2 p1, Vector2 p2) => _lines.AddLineStrip(timeout, color, false, [p1, p2]);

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
