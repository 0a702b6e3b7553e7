using Engine.Ui;

namespace Game.Meta;

/// Darkens the screen but for a rounded hole, which glides from place to place.
public sealed partial class FocusSpot : Component
{
    public const float DefaultAlpha = 0.5f, DefaultPenumbra = 0.75f;
    private const float FadeDuration = 0.5f;                 // seconds
    private const float SmallMove = 1, SmallChange = 0.01f, OnTheSpot = 0.05f, FromAfar = 4;
    private const int HoleSize = 64;                         // pixels of the picture of the hole

    private record struct State(Vector2 Pos, Vector2 Size, float Squircleness, float Penumbra, float Alpha);

    private Image _top = null!, _left = null!, _center = null!, _right = null!, _bottom = null!, _ring = null!;
    private Texture? _hole;
    private State _current = new(default, default, 1, DefaultPenumbra, 0), _from, _to;
    private float _blendTime = -1;

    public Vector2 Size { get => _current.Size; set => Set(_current with { Size = value }); }

    public float Alpha
    {
        get => _current.Alpha;
        set
        {
            Set(_current with { Alpha = value });
            Object.ActiveSelf = value > SmallChange;
        }
    }

    private void Set(State state) => (_current, _to, _blendTime) = (state, state, -1);

    protected override void OnCreated()
    {
        Rect.Pivot = Vector2.Zero;
        (_top, _left, _right, _bottom) = (Piece(new Vector2(0.5f, 1)), Piece(Vector2.Zero), Piece(new Vector2(1, 0)), Piece(new Vector2(0.5f, 0)));
        _center = Piece(Vector2.Zero);
        _hole = DrawHole();
        _center.Sprite = new Sprite("Hole", _hole, new RectInt(0, 0, HoleSize, HoleSize)) { Border = new Vector4(31, 31, 31, 31) };
        _center.Kind = ImageKind.Sliced;
        _ring = Kit.Picture(Transform, "select");
        _ring.Kind = ImageKind.Sliced;
        _ring.Enabled = false;
        Object.ActiveSelf = false;
    }

    protected override void OnDestroyed() => _hole?.Destroy();

    private Image Piece(Vector2 pivot)
    {
        var rect = Transform.AddRect("FocusSpot");
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (Vector2.Zero, Vector2.Zero, pivot, Vector2.One);
        var image = rect.Object.Add<Image>(piece => piece.TakesHits = false);
        image.Enabled = false;
        return image;
    }

    /// White outside a circle with a soft edge; stretched between its corners it becomes a rounded hole.
    private static Texture DrawHole()
    {
        var pixels = new Color32[HoleSize * HoleSize];
        const float middle = (HoleSize - 1) / 2f;
        for (int y = 0; y < HoleSize; y++)
            for (int x = 0; x < HoleSize; x++)
                pixels[y * HoleSize + x] = Color.White.WithAlpha(Maths.Clamp01(new Vector2(x - middle, y - middle).Length - (HoleSize / 2f - 1.5f)));
        return new Texture("Hole", new Vector2Int(HoleSize, HoleSize), pixels);
    }

    /// `center` and `size` are pixels of the window.
    public void MoveTo(Vector2 center, Vector2 size, float alpha, float squircleness, float penumbra)
    {
        var canvas = (UiRect)Transform.Parent!;
        var to = new State((Vector2)canvas.PointToLocal(center), size / Host.Screen.Scale, squircleness, penumbra, alpha);
        if ((to.Pos - _to.Pos).Length < SmallMove && (to.Size - _to.Size).Length < SmallMove && MathF.Abs(to.Alpha - _to.Alpha) < SmallChange
            && MathF.Abs(to.Squircleness - _to.Squircleness) < SmallChange && MathF.Abs(to.Penumbra - _to.Penumbra) < SmallChange)
            return;

        float near = OnTheSpot * MathF.Min(canvas.Width, canvas.Height);
        if (_current.Alpha < SmallChange || _current.Size.Length <= SmallChange) (_from, _blendTime) = (to with { Size = to.Size * FromAfar, Alpha = 0 }, 0);
        else if ((to.Pos - _to.Pos).Length > near || (to.Size - _to.Size).Length > near || MathF.Abs(to.Alpha - _to.Alpha) >= SmallChange)
            (_from, _blendTime) = (_current, 0);
        else if (_blendTime < 0) _current = to;      // at rest it follows
        _to = to;
        Object.ActiveSelf = MathF.Max(_from.Alpha, _to.Alpha) > SmallChange;
    }

    public void FadeOut()
    {
        if (_to.Alpha == 0) return;
        (_from, _blendTime) = (_current, 0);
        _to = _to with { Alpha = 0, Size = _current.Size * FromAfar };
    }

    protected override void Update()
    {
        if (_blendTime >= 0)
        {
            _blendTime += Clock.UnscaledDelta / FadeDuration;
            if (_blendTime >= 1) (_current, _blendTime) = (_to, -1);
            else _current = Blend(Maths.Clamp01(_blendTime * _blendTime * (3 - 2 * _blendTime)));
        }
        Place();
    }

    private State Blend(float share) =>
        new(Vector2.Lerp(_from.Pos, _to.Pos, share), Vector2.Lerp(_from.Size, _to.Size, share), Maths.Lerp(_from.Squircleness, _to.Squircleness, share),
        Maths.Lerp(_from.Penumbra, _to.Penumbra, share), Maths.Lerp(_from.Alpha, _to.Alpha, share));

    private void Place()
    {
        var (width, height) = (Rect.Width, Rect.Height);
        float left = _current.Pos.X - _current.Size.X / 2, right = _current.Pos.X + _current.Size.X / 2;
        float low = _current.Pos.Y - _current.Size.Y / 2, high = _current.Pos.Y + _current.Size.Y / 2;
        Show(_top, high < height, new Vector2(width / 2, height), new Vector2(width + 1, height - high));
        Show(_left, left >= 0, new Vector2(0, low), new Vector2(left, high - low));
        Show(_right, right < width, new Vector2(width, low), new Vector2(width - right, high - low));
        Show(_bottom, low >= 0, new Vector2(width / 2, 0), new Vector2(width + 1, low));

        float scale = MathF.Min(right - left, high - low) / HoleSize / (_current.Squircleness * _current.Squircleness + 1);
        bool isSeen = scale > 0 && right >= 0 && left <= width && high >= 0 && low <= height;
        _center.Rect.SizeDelta = isSeen ? new Vector2(right - left, high - low) / scale : Vector2.One;
        Show(_center, isSeen, new Vector2(left, low), new Vector2(scale, scale));
        _ring.Enabled = isSeen;
        if (!isSeen) return;
        _ring.Alpha = MathF.Pow(_current.Alpha / DefaultAlpha, 3) * (0.8f + 0.2f * (float)Math.Sin(Clock.UnscaledTime * 5));
        _ring.Rect.Pivot = Vector2.Zero;
        (_ring.Rect.AnchorMin, _ring.Rect.AnchorMax, _ring.Rect.SizeDelta) = (Vector2.Zero, Vector2.Zero, new Vector2(right - left + 8, high - low + 8));
        _ring.Rect.LocalPosition = new Vector3(left - 4, low - 4, 0);
    }

    private void Show(Image piece, bool isSeen, Vector2 place, Vector2 scale)
    {
        piece.Enabled = isSeen;
        if (!isSeen) return;
        piece.Color = Palette.Ink.WithAlpha(_current.Alpha);
        piece.Transform.LocalPosition = place;
        piece.Transform.LocalScale = new Vector3(scale.X, scale.Y, 1);
    }
}
