namespace Engine;

/// A band along the way that its object has gone, which fades from its old end.
public sealed class TrailRenderer : Renderer
{
    private const int MostPoints = 512;

    private (Vector3 Place, float Age)[] _points = new (Vector3, float)[32];      // the oldest first
    private RibbonPoint[] _ribbon = new RibbonPoint[33];
    private int _count;

    public float Seconds { get; set; } = 0.5f;
    public float Width { get; set; } = 1;

    /// Factor on the width from the object to the old end.
    public Curve? WidthAlong { get; set; }
    public Color Color { get; set; } = Color.White;
    public ColorGradient? ColorAlong { get; set; }
    public Texture? Texture { get; set; }

    /// The way between two points.
    public float Step { get; set; } = 5;

    /// Off: the trail fades and none is added.
    public bool IsEmitting { get; set; } = true;

    public int Count => _count;

    /// After a jump, so that no band runs across the world.
    public void Clear() => _count = 0;

    protected internal override void OnDisabled() => Clear();

    protected internal override void LateUpdate()
    {
        float delta = Host.Clock.Delta;
        int gone = 0;
        for (int i = 0; i < _count; i++)
            if ((_points[i].Age += delta) > Seconds) gone = i + 1;
        if (gone > 0)
        {
            _count -= gone;
            Array.Copy(_points, gone, _points, 0, _count);
        }

        var place = Transform.Position;
        if (!IsEmitting || (_count > 0 && Vector3.Distance(_points[_count - 1].Place, place) < Step)) return;
        if (_count == MostPoints) Array.Copy(_points, 1, _points, 0, --_count);
        if (_count == _points.Length)
        {
            Array.Resize(ref _points, _count * 2);
            Array.Resize(ref _ribbon, _count * 2 + 1);
        }
        _points[_count++] = (place, 0);
    }

    public override Sphere Reach
    {
        get
        {
            Vector3 min = Transform.Position, max = min;
            for (int i = 0; i < _count; i++) (min, max) = (Vector3.Min(min, _points[i].Place), Vector3.Max(max, _points[i].Place));
            return new Sphere((min + max) / 2, (max - min).Length / 2 + Width);
        }
    }

    public override void Draw(Painter painter, Camera camera)
    {
        int count = 0;
        if (IsEmitting) Add(Transform.Position, 0);
        for (int i = _count - 1; i >= 0; i--)
            if (count == 0 || Vector3.Distance(_ribbon[count - 1].Position, _points[i].Place) > 1e-3f)
                Add(_points[i].Place, _points[i].Age / MathF.Max(1e-6f, Seconds));
        Ribbon.Draw(painter, StateOf(Texture ?? SharedMaterial?.Texture), camera, _ribbon.AsSpan(0, count));

        void Add(Vector3 place, float share) => _ribbon[count++] = new RibbonPoint(
            place, Width * (WidthAlong?.Evaluate(share) ?? 1 - share), (ColorAlong?.Evaluate(share) ?? Color.White) * Color, share);
    }
}
