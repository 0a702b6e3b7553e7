namespace Game.Client;

/// The outline of an axe's way: out to both sides, ahead, and round.
public sealed class AxeSweepVfx : RootVfx
{
    private const float halfCircleLineThickness = 5, HalfCircleStretch = 2.1f;

    public float Width = 8, Radius = 30, Length = 100;      // the radius is an angle in degrees
    public LineVfx? LineOut, LineUp, LineDown, LineBack;
    [Authored] private SpriteRenderer? _halfCircle;

    private readonly List<LineVfx> _lines = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        Setup(Radius, Length);
    }

    public void Setup(float radius, float length)
    {
        (Radius, Length) = (radius, length);
        var (sin, cos) = MathF.SinCos((Radius + 90) * Maths.Deg2Rad);
        Vector2 left = new Vector2(cos, sin) * Length, right = new(-left.X, left.Y), ahead = new(0, Length);
        DrawSide(LineOut, LineUp, left, ahead);
        DrawSide(LineBack, LineDown, right, ahead);

        if (_halfCircle is not { Sprite: { } sprite }) return;
        _halfCircle.Transform.LocalPosition = new Vector3(0, left.Y + Length, 0);
        float scale = 2 * MathF.Abs(left.X) / (sprite.Size.X - halfCircleLineThickness) * HalfCircleStretch;
        _halfCircle.Transform.LocalScale = new Vector3(scale, scale, 0);
    }

    private void DrawSide(LineVfx? slanted, LineVfx? straight, Vector2 corner, Vector2 ahead)
    {
        if (slanted is null) return;
        slanted.Width = Width;
        slanted.SetEnds(Vector2.Zero, corner);
        if (straight is null) return;
        straight.SetEnds(corner, corner + ahead);
        straight.Width = Width;
    }

    public void DrawCurve(Vector2 from, Vector2 to, float radius)
    {
        if (LineOut is null) return;
        int count = (int)Math.Clamp(MathF.Abs(radius) * MathF.PI / 50, 16, 60);
        while (_lines.Count <= count)
        {
            _lines.Add(LineOut.Object.Copy(Transform).Get<LineVfx>()!);
            MarkCachedChildComponentsDirty();
        }
        var last = from;
        for (int i = 1; i <= count; i++)
        {
            var next = PathVfx.OnCurve(from, to, radius, i / (float)count);
            _lines[i - 1].SetEnds(last, next);
            last = next;
        }
    }
}
