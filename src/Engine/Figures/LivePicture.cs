namespace Engine.Figures;

/// A figure as one sees it on the island, in a picture of its own that is drawn anew whenever it has moved on.
public sealed class LivePicture
{
    private const int Samples = 6;      // moments of the motion that its frame has to hold
    private const float Room = 4;       // units around it, for its outline

    private readonly FigurePlayer _player;
    private readonly Vector2 _min;
    private readonly float _pixelsPerUnit;
    private readonly TargetTexture _picture;

    public LivePicture(Figure figure, float pixelsPerUnit, string motion = "Stand", bool turns = false)
    {
        (_player, _pixelsPerUnit) = (new FigurePlayer(figure), pixelsPerUnit);
        var (sin, cos) = MathF.SinCos(ScaleModel.LookDown * Maths.Deg2Rad);
        var (min, max) = (Vector2.One * float.MaxValue, Vector2.One * float.MinValue);
        float seconds = figure.Motion(motion)?.Info.Seconds ?? 0;
        for (int sample = 0; sample < Samples; sample++)
        {
            var player = new FigurePlayer(figure);
            player.Play(motion, fade: 0);
            player.Advance(seconds * sample / Samples);
            player.Place(Matrix.Identity);
            foreach (ref readonly var vertex in figure.Mesh.Vertices.AsSpan())
            {
                var place = player.JointMatrices[(int)vertex.Joint].MultiplyPoint3x4(vertex.Position);
                float reach = turns ? MathF.Sqrt(place.X * place.X + place.Z * place.Z) : 0;
                var (low, high) = turns
                    ? (new Vector2(-reach, place.Y * cos - reach * sin), new Vector2(reach, place.Y * cos + reach * sin))
                    : (new Vector2(place.X, place.Y * cos - place.Z * sin), new Vector2(place.X, place.Y * cos - place.Z * sin));
                (min, max) = (Vector2.Min(min, low), Vector2.Max(max, high));
            }
        }
        (_min, max) = (min - Vector2.One * Room, max + Vector2.One * Room);
        Middle = -_min;
        var size = new Vector2Int((int)MathF.Ceiling((max.X - _min.X) * pixelsPerUnit), (int)MathF.Ceiling((max.Y - _min.Y) * pixelsPerUnit));
        _picture = new TargetTexture(figure.Name, size);
        Sprite = new Sprite(figure.Name, _picture, new RectInt(0, 0, size.X, size.Y)) { PixelsPerUnit = pixelsPerUnit };
        Show(motion, 0.3f);
    }

    public Sprite Sprite { get; }

    /// Where in the picture the middle of its ground lies.
    public Vector2 Middle { get; }

    /// When nobody looks at it any more.
    public void Destroy() => _picture.Destroy();

    /// Goes on by so many seconds, turned by so many degrees. Not while a camera draws.
    public void Show(string motion, float seconds, float yaw = 0)
    {
        _player.Play(motion);
        _player.Advance(seconds);
        _player.Place(Matrix.Rotate(Quaternion.Euler(0, yaw, 0)));
        ScaleModel.Draw(_player, _picture, _min, _pixelsPerUnit);
    }
}
