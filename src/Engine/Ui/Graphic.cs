using System.Runtime.InteropServices;

namespace Engine.Ui;

/// Something of the interface that is seen and can be touched. Its quads are made when it changes, not in every frame.
public abstract class Graphic : Component
{
    protected record struct Quad(Vector2 A, Vector2 B, Vector2 C, Vector2 D, Rect Uv, Color32 Color, int Texture);

    private readonly List<Quad> _quads = [];
    private bool _isDirty = true;
    private Color _color = Color.White;

    public Color Color
    {
        get => _color;
        set { if (_color != value) { _color = value; MarkDirty(); } }
    }

    public float Alpha { get => _color.A; set => Color = _color.WithAlpha(value); }

    /// Stops pointers; what lies behind is not touched there.
    public bool TakesHits { get; set; } = true;

    public Blend Blend { get; set; }
    public Material? Material { get; set; }

    public void MarkDirty() => _isDirty = true;

    protected internal override void OnEnabled() => Host.InterfaceVersion++;
    protected internal override void OnDisabled() => Host.InterfaceVersion++;
    protected internal override void OnResized() => MarkDirty();

    /// Fills the list with quads in the space of this rectangle: lower left, upper left, upper right, lower right.
    protected abstract void Build(List<Quad> quads);

    /// Pictures that the quads were made from may have moved.
    protected virtual bool IsStale => false;

    internal void Draw(Painter painter, float alpha, RectInt? clip)
    {
        if (_isDirty || IsStale)
        {
            _isDirty = false;
            _quads.Clear();
            try { Build(_quads); }
            catch (Exception error) { EngineConsole.Exception(error, ToString()); }
        }
        if (_quads.Count == 0) return;

        ref readonly var place = ref Transform.ToWorld;
        var quads = CollectionsMarshal.AsSpan(_quads);
        for (int first = 0; first < quads.Length;)
        {
            int texture = quads[first].Texture, end = first + 1;
            while (end < quads.Length && quads[end].Texture == texture) end++;
            var state = new DrawState { Texture = texture, Blend = Blend, Clip = clip, Material = Material };
            painter.Add(state, (end - first) * 4, (end - first) * 6, out var vertices, out var indices, out int offset);
            for (int i = first, v = 0, n = 0; i < end; i++, v += 4, n += 6)
            {
                ref var quad = ref quads[i];
                var color = quad.Color;
                if (alpha < 1) color.A = (byte)(color.A * alpha);
                float left = quad.Uv.X, right = left + quad.Uv.Width, top = quad.Uv.Y, bottom = top + quad.Uv.Height;
                vertices[v] = new DrawVertex(place.MultiplyPoint3x4(quad.A), new Vector2(left, bottom), color);
                vertices[v + 1] = new DrawVertex(place.MultiplyPoint3x4(quad.B), new Vector2(left, top), color);
                vertices[v + 2] = new DrawVertex(place.MultiplyPoint3x4(quad.C), new Vector2(right, top), color);
                vertices[v + 3] = new DrawVertex(place.MultiplyPoint3x4(quad.D), new Vector2(right, bottom), color);
                int o = offset + v;
                (indices[n], indices[n + 1], indices[n + 2], indices[n + 3], indices[n + 4], indices[n + 5]) = (o, o + 2, o + 1, o, o + 3, o + 2);
            }
            first = end;
        }
    }

    protected static Quad Box(Rect area, Rect uv, Color32 color, int texture) => new(
        new Vector2(area.X, area.Y), new Vector2(area.X, area.YMax), new Vector2(area.XMax, area.YMax), new Vector2(area.XMax, area.Y), uv, color, texture);

    /// Is a point of the window on this graphic?
    public virtual bool IsHit(Vector2 screen) => Rect.Area.Contains(Transform.PointToLocal(screen));
}
