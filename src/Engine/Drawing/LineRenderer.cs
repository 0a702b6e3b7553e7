namespace Engine;

/// A band through points.
public sealed class LineRenderer : Renderer
{
    private Vector3[] _points = [];
    private RibbonPoint[] _ribbon = [];

    public float Width { get; set; } = 1;

    /// Factor on the width from the start to the end.
    public Curve? WidthAlong { get; set; }
    public Color Color { get; set; } = Color.White;
    public ColorGradient? ColorAlong { get; set; }
    public bool IsClosed { get; set; }

    /// Points are places in the world, not in the space of the object.
    public bool InWorld { get; set; }

    /// Lies flat across the z axis of the object instead of turning to the camera.
    public bool IsFlat { get; set; }

    public Texture? Texture { get; set; }

    /// How long one repetition of the texture is; 0 stretches it over the whole line.
    public float TextureLength { get; set; }

    /// A copy of them. `SetPoints` and `SetPoint` allocate nothing.
    public Vector3[] Points { get => _points[..Count]; set => SetPoints(value); }
    public int Count { get; private set; }

    public void SetPoints(params ReadOnlySpan<Vector3> points)
    {
        Count = points.Length;
        if (_points.Length < Count) _points = new Vector3[Math.Max(Count, _points.Length * 2)];
        points.CopyTo(_points);
    }

    public Vector3 GetPoint(int index) => _points[Checked(index)];
    public void SetPoint(int index, Vector3 place) => _points[Checked(index)] = place;

    private int Checked(int index) => (uint)index < (uint)Count ? index
        : throw new ArgumentOutOfRangeException(nameof(index), $"The line has {Count} points, no number {index}.");

    public override Sphere Reach
    {
        get
        {
            if (Count == 0) return new Sphere(Transform.Position, 0);
            Vector3 min = _points[0], max = min;
            foreach (var point in _points.AsSpan(0, Count)) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
            var (center, half) = ((min + max) / 2, (max - min) / 2);
            if (InWorld) return new Sphere(center, half.Length + Width);
            ref readonly var toWorld = ref Transform.ToWorld;
            float scale = MathF.Max(toWorld.MultiplyVector(Vector3.Right).Length,
                MathF.Max(toWorld.MultiplyVector(Vector3.Up).Length, toWorld.MultiplyVector(Vector3.Forward).Length));
            return new Sphere(toWorld.MultiplyPoint3x4(center), half.Length * scale + Width);
        }
    }

    public override void Draw(Painter painter, Camera camera)
    {
        if (Count < 2) return;
        if (_ribbon.Length < Count) _ribbon = new RibbonPoint[_points.Length];
        float length = 0;
        for (int i = 0; i < Count; i++)
        {
            var place = InWorld ? _points[i] : Transform.ToWorld.MultiplyPoint3x4(_points[i]);
            if (i > 0) length += Vector3.Distance(_ribbon[i - 1].Position, place);
            _ribbon[i] = new RibbonPoint(place, Width, Color, length);
        }
        var ribbon = _ribbon.AsSpan(0, Count);
        foreach (ref var point in ribbon)
        {
            float share = length > 0 ? point.Along / length : 0;
            if (WidthAlong is { } widths) point.Width *= widths.Evaluate(share);
            if (ColorAlong is { } colors) point.Color = colors.Evaluate(share) * Color;
            point.Along = TextureLength > 0 ? point.Along / TextureLength : share;
        }
        Ribbon.Draw(painter, StateOf(Texture ?? SharedMaterial?.Texture), camera, ribbon, IsClosed, IsFlat ? Transform.Forward : null);
    }
}
