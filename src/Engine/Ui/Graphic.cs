namespace Engine.Ui;

/// Something of the interface that is seen and can be touched. Its quads are made when it changes, and placed when it moves.
public abstract class Graphic : Component
{
    private readonly QuadList _quads = new();
    private DrawVertex[] _placed = [];
    private int _placeVersion = -1, _artVersion = -1;
    private float _placedAlpha;
    private Vector2 _pivot;      // from which the quads are counted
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

    /// Fills the list with quads in the space of this rectangle.
    protected abstract void Build(QuadList quads);

    /// Lies on whole pixels when it stands upright: letters are sharp there.
    protected virtual bool SnapsToPixels => false;

    /// Grows when it looks different.
    internal int Version { get; private set; }

    /// Brings its quads up to date. Answers whether there is anything to draw.
    internal bool Prepare(float alpha, int artVersion)
    {
        if (_isDirty || _artVersion != artVersion || _pivot != Rect.Pivot)
        {
            (_isDirty, _artVersion, _placeVersion, _pivot) = (false, artVersion, -1, Rect.Pivot);
            _quads.Clear();
            Host.Guard(this, static graphic => graphic.Build(graphic._quads));
        }
        var vertices = _quads.Vertices;
        if (vertices.Length > 0 && (_placeVersion != Transform.Version || _placedAlpha != alpha)) Place(vertices, alpha);
        return vertices.Length > 0;
    }

    /// Grows when the pictures on it change.
    internal long TextureVersions(IGraphics graphics)
    {
        long sum = 0;
        foreach (var run in _quads.Runs) sum += graphics.VersionOf(run.Texture);
        return sum;
    }

    internal void Send(Painter painter, RectInt? clip)
    {
        int first = 0;
        foreach (var run in _quads.Runs)
        {
            int count = run.End - first;
            var state = new DrawState { Texture = run.Texture, Blend = Blend, Clip = clip, Material = Material };
            painter.Add(state, count, count / 4 * 6, out var room, out var indices, out int o);
            _placed.AsSpan(first, count).CopyTo(room);
            Painter.JoinQuads(indices, o);
            first = run.End;
        }
    }

    private void Place(ReadOnlySpan<DrawVertex> vertices, float alpha)
    {
        var place = Transform.ToWorld;
        Version++;
        (_placeVersion, _placedAlpha) = (Transform.Version, alpha);
        if (_placed.Length < vertices.Length) _placed = new DrawVertex[vertices.Length * 5 / 4];
        if (SnapsToPixels && place[0, 1] == 0 && place[1, 0] == 0)
        {
            var corner = place.MultiplyPoint3x4(vertices[0].Position);
            place[0, 3] += MathF.Round(corner.X) - corner.X;
            place[1, 3] += MathF.Round(corner.Y) - corner.Y;
        }
        for (int i = 0; i < vertices.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            var color = vertex.Color;
            if (alpha < 1) color.A = (byte)(color.A * (i < _quads.Behind ? alpha * alpha * alpha : alpha));
            _placed[i] = new DrawVertex(place.MultiplyPoint3x4(vertex.Position), vertex.Uv, color);
        }
    }

    /// Is a point of the window on this graphic?
    public virtual bool IsHit(Vector2 screen) => Rect.Area.Contains(Transform.PointToLocal(screen));
}
