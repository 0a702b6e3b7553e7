namespace Engine;

/// Gathers triangles and sends them to the device in as few calls as their states allow.
public sealed class Painter(IGraphics graphics)
{
    private DrawVertex[] _vertices = new DrawVertex[4096];
    private int[] _indices = new int[8192];
    private int _vertexCount, _indexCount;
    private DrawState _state;

    public IGraphics Graphics { get; } = graphics;

    /// Calls sent since the painter was made.
    public int Calls { get; private set; }

    /// Room for vertices and indices, to be filled at once; indices count from the first of these vertices
    /// and get `offset` added by the caller.
    public void Add(in DrawState state, int vertexCount, int indexCount, out Span<DrawVertex> vertices, out Span<int> indices, out int offset)
    {
        if (_indexCount > 0 && !Same(state, _state)) Flush();
        _state = state;
        if (_vertexCount + vertexCount > _vertices.Length) Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + vertexCount));
        if (_indexCount + indexCount > _indices.Length) Array.Resize(ref _indices, Math.Max(_indices.Length * 2, _indexCount + indexCount));
        vertices = _vertices.AsSpan(_vertexCount, vertexCount);
        indices = _indices.AsSpan(_indexCount, indexCount);
        offset = _vertexCount;
        _vertexCount += vertexCount;
        _indexCount += indexCount;
    }

    /// Four corners: lower left, upper left, upper right, lower right. `uv` has its upper left corner first.
    public void Quad(in DrawState state, Vector3 a, Vector3 b, Vector3 c, Vector3 d, in Rect uv, Color32 color)
    {
        Add(state, 4, 6, out var v, out var i, out int o);
        float left = uv.X, right = uv.X + uv.Width, top = uv.Y, bottom = uv.Y + uv.Height;
        v[0] = new DrawVertex(a, new Vector2(left, bottom), color);
        v[1] = new DrawVertex(b, new Vector2(left, top), color);
        v[2] = new DrawVertex(c, new Vector2(right, top), color);
        v[3] = new DrawVertex(d, new Vector2(right, bottom), color);
        JoinQuads(i, o);
    }

    /// Two triangles for every four corners from `first` on.
    internal static void JoinQuads(Span<int> indices, int first)
    {
        for (int i = 0, o = first; i < indices.Length; i += 6, o += 4)
            (indices[i], indices[i + 1], indices[i + 2], indices[i + 3], indices[i + 4], indices[i + 5]) = (o, o + 2, o + 1, o, o + 3, o + 2);
    }

    /// A rectangle in the space of `place`.
    public void Quad(in DrawState state, in Matrix place, in Rect area, in Rect uv, Color32 color)
    {
        var corner = place.MultiplyPoint3x4(new Vector3(area.X, area.Y, 0));
        var (x, y) = (place.MultiplyVector(new Vector3(area.Width, 0, 0)), place.MultiplyVector(new Vector3(0, area.Height, 0)));
        Quad(state, corner, corner + y, corner + x + y, corner + x, uv, color);
    }

    /// Where the painter stands, to go back to when something fails half way.
    internal (int Vertices, int Indices, int Calls) Mark => (_vertexCount, _indexCount, Calls);

    internal void GoBack((int Vertices, int Indices, int Calls) mark) =>
        (_vertexCount, _indexCount) = mark.Calls == Calls ? (mark.Vertices, mark.Indices) : (0, 0);

    public void Flush()
    {
        if (_indexCount > 0)
        {
            Graphics.Draw(_vertices.AsSpan(0, _vertexCount), _indices.AsSpan(0, _indexCount), _state);
            Calls++;
        }
        _vertexCount = _indexCount = 0;
    }

    private static bool Same(in DrawState a, in DrawState b) =>
        a.Texture == b.Texture && a.Blend == b.Blend && a.DepthTest == b.DepthTest && a.DepthWrite == b.DepthWrite
        && ReferenceEquals(a.Material, b.Material) && Nullable.Equals(a.Clip, b.Clip);
}
