/*
 * Collects debug lines, quads and texts that each carry a timeout, and reaches existing graphs by
 * their id. The overloads lead into one another: coordinates become vectors, and triangles,
 * polylines and polygons end as line strips in _lines. Quads take a pooled mesh and join
 * _quadMeshDrawers. Text differs in that the caller holds an id, by which AddOrUpdateText finds
 * the entry again and reuses its mesh.
 */
using Engine;

namespace Core.DebugDraw;

public sealed partial class Drawer
{
    public void MoveGraph(uint graphId, float x1, float y1, float x2, float y2)
    {
        // An unknown id is ignored, so the caller needn't know whether the graph still exists.
        if (_graphs.TryGetValue(graphId, out var graph)) graph.GraphDrawer.Place(x1, y1, x2, y2);
    }

    /// The last ones, as they were drawn.
    public (float Value, float ShadowValue) GetGraphValues(uint graphId) =>
        _graphs.TryGetValue(graphId, out var graph) ? (graph.LastDataPoint, graph.LastShadowDataPoint) : default;

    public void AddOrUpdateText(ref uint textId, ReadOnlyString text, bool cacheString, float x, float y) =>
        AddOrUpdateText(ref textId, NO_TIMEOUT, text, cacheString, x, y);

    /// <summary>
    /// The id goes both ways: if it has no entry, a new text is added and its id written back. The
    /// caller must keep that id for the next call, or each call adds another text.
    /// </summary>
    public void AddOrUpdateText(ref uint textId, float timeout, ReadOnlyString text, bool cacheString, float x, float y)
    {
        // Without a renderer the id stays untouched, so a later call can still add the text.
        if (_textRenderer is not { } renderer) return;
        if (!_textMeshDrawers.TryGetValue(textId, out var item))
        {
            textId = AddText(timeout, text, cacheString, x, y);
            return;
        }
        // Floor makes negative coordinates round in the same direction as positive ones: -0.5
        // becomes -1, where the cast alone gives 0. As the rounded place is the one compared
        // below, a move within the same whole unit doesn't rebuild the mesh.
        var place = new Vector2Int((int)MathF.Floor(x), (int)MathF.Floor(y));
        // The mesh is kept only if caching is on, a text is stored, and both place and text are
        // unchanged.
        if (!cacheString || item.LastText.Count == 0 || item.LastPos != place || !item.LastText.Compare(text))
        {
            renderer.GenerateMesh(text, _textStyling, place.X, place.Y, item.Mesh);
            // The clone keeps the stored text apart from the caller's, so that reusing a buffer
            // can't hide a change from the comparison above.
            item.SetLastStringAndPosition(cacheString ? text.Clone() : ReadOnlyString.Empty, place);
        }
        // Also reached when the mesh is kept, so an unchanged text still gets its timeout renewed.
        item.SetTimeout(timeout);
    }

    /// <summary>
    /// Gives 0 without a renderer, so don't divide by it unchecked.
    /// </summary>
    public int NativeFontSize => _textRenderer?.NativeFontSize ?? 0;
    public int NativeLineHeight => _textRenderer?.NativeLineHeight ?? 0;
    public void AddLine(float timeout, Color color, Vector3 p1, Vector3 p2) => _lines.AddLineStrip(timeout, color, false, [p1, p2]);

    public void AddLine(float timeout, Color color, float x1, float y1, float x2, float y2) =>
        AddLine(timeout, color, new Vector2(x1, y1), new Vector2(x2, y2));

    /// <summary>
    /// The flag closes the strip: three points give three edges, where a polyline would give two.
    /// </summary>
    public void AddTriangle(float timeout, Color color, Vector2 p1, Vector2 p2, Vector2 p3) => _lines.AddLineStrip(timeout, color, true, [p1, p2, p3]);
    public void AddTriangle(float timeout, Color color, Vector3 p1, Vector3 p2, Vector3 p3) => _lines.AddLineStrip(timeout, color, true, [p1, p2, p3]);

    public void AddTriangle(float timeout, Color color, float x1, float y1, float x2, float y2, float x3, float y3) =>
        AddTriangle(timeout, color, new Vector2(x1, y1), new Vector2(x2, y2), new Vector2(x3, y3));

    public void AddPolyLine(float timeout, Color color, Vector2[] points) => _lines.AddLineStrip(timeout, color, false, points);
    public void AddPolyLine(float timeout, Color color, Vector3[] points) => _lines.AddLineStrip(timeout, color, false, points);
    public void AddPolygon(float timeout, Color color, Vector2[] points) => _lines.AddLineStrip(timeout, color, true, points);
    public void AddPolygon(float timeout, Color color, Vector3[] points) => _lines.AddLineStrip(timeout, color, true, points);

    /// <summary>
    /// The radius counts along each axis, so with radius 1 an arm reaches about 1.41 from the
    /// center; an arm of AddPlus reaches 1.
    /// </summary>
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

    public void AddQuad(float timeout, float x1, float y1, float x2, float y2, Material? materialToBorrow) =>
        AddQuad(timeout, Colors.White, x1, y1, x2, y2, materialToBorrow);

    /// <summary>
    /// The explicit null selects the private overload; without it this method would call itself.
    /// </summary>
    public void AddQuad(float timeout, Color color, float x1, float y1, float x2, float y2) => AddQuad(timeout, color, x1, y1, x2, y2, null);

    private void AddQuad(float timeout, Color color, float x1, float y1, float x2, float y2, Material? material)
    {
        // A pooled mesh may still hold earlier contents, so timeout, material, size and corners
        // are all set before it joins the list.
        var quad = _quadMeshPool.Take();
        quad.Setup(timeout, material);
        // Four corners, and six indices for two triangles.
        quad.Mesh.Resize(4, 6);
        quad.Mesh.SetQuad(0, x1, y1, x2, y2, new Rect(0, 0, 1, 1), color);
        _quadMeshDrawers.Add(quad);
    }
}
