using System.Runtime.InteropServices;

namespace Engine.Ui;

/// What a graphic looks like: quads in the space of its rectangle, and the textures they take.
public sealed class QuadList
{
    internal record struct Run(int End, int Texture);      // up to that vertex

    private readonly List<DrawVertex> _vertices = [];
    private readonly List<Run> _runs = [];

    /// The first so many vertices lie behind the others, and fade before them: else they would show through.
    internal int Behind { get; private set; }

    internal ReadOnlySpan<DrawVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    internal ReadOnlySpan<Run> Runs => CollectionsMarshal.AsSpan(_runs);

    public void Clear()
    {
        _vertices.Clear();
        _runs.Clear();
        Behind = 0;
    }

    public void EndOfBehind() => Behind = _vertices.Count;

    /// `uv` has its upper left corner first.
    public void Add(Rect area, Rect uv, Color32 color, int texture = 0) => Add(
        new DrawVertex(new Vector3(area.X, area.Y, 0), new Vector2(uv.X, uv.YMax), color),
        new DrawVertex(new Vector3(area.X, area.YMax, 0), new Vector2(uv.X, uv.Y), color),
        new DrawVertex(new Vector3(area.XMax, area.YMax, 0), new Vector2(uv.XMax, uv.Y), color),
        new DrawVertex(new Vector3(area.XMax, area.Y, 0), new Vector2(uv.XMax, uv.YMax), color), texture);

    /// Clockwise.
    public void Add(DrawVertex a, DrawVertex b, DrawVertex c, DrawVertex d, int texture = 0)
    {
        int first = _vertices.Count;
        CollectionsMarshal.SetCount(_vertices, first + 4);
        var room = CollectionsMarshal.AsSpan(_vertices)[first..];
        (room[0], room[1], room[2], room[3]) = (a, b, c, d);
        if (_runs.Count > 0 && _runs[^1].Texture == texture) _runs[^1] = new Run(first + 4, texture);
        else _runs.Add(new Run(first + 4, texture));
    }

    /// All that is there, once more in front and moved.
    public void Repeat(Vector2 move)
    {
        int count = _vertices.Count;
        for (int i = 0, run = 0; i < count; i += 4)
        {
            while (_runs[run].End <= i) run++;
            Add(Moved(_vertices[i]), Moved(_vertices[i + 1]), Moved(_vertices[i + 2]), Moved(_vertices[i + 3]), _runs[run].Texture);
        }

        DrawVertex Moved(DrawVertex vertex) => vertex with { Position = vertex.Position + (Vector3)move };
    }
}
