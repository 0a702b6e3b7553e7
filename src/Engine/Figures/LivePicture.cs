using System.Runtime.CompilerServices;

namespace Engine.Figures;

/// A figure as one sees it on the island, in a picture of its own that is drawn anew whenever it has moved on.
public sealed class LivePicture
{
    private const int Samples = 6;                                    // moments of the motion that its frame has to hold
    private const float Room = 4;                                     // units around it, for its outline
    private const float ShadowPixels = 0.4f;                          // a unit: few make it soft

    private static readonly ConditionalWeakTable<Figure, Dictionary<string, (float Reach, float Lowest, float Height)>> Measured = [];

    private readonly FigurePlayer _player;
    private readonly Vector2 _min;
    private readonly float _pixelsPerUnit, _reach, _height;
    private readonly TargetTexture _picture;
    private readonly Matrix[] _shown;
    private TargetTexture? _shade;

    public LivePicture(Figure figure, float pixelsPerUnit, string motion = "Stand")
    {
        (_player, _pixelsPerUnit) = (new FigurePlayer(figure), pixelsPerUnit);
        _shown = new Matrix[_player.JointMatrices.Length];
        var (sin, cos) = MathF.SinCos(ScaleModel.LookDown * Maths.Deg2Rad);
        (_reach, var lowest, _height) = Measure(figure, motion);
        // It fits in whichever way it is turned.
        _min = new Vector2(-_reach, lowest * cos - _reach * sin) - Vector2.One * Room;
        var max = new Vector2(_reach, _height * cos + _reach * sin) + Vector2.One * Room;
        Middle = -_min;
        Sprite = Make(figure.Name, max - _min, pixelsPerUnit, out _picture);
    }

    /// How far it reaches from its middle, down and up. Takes a while the first time, so that it may be asked before anybody waits.
    public static (float Reach, float Lowest, float Height) Measure(Figure figure, string motion = "Stand")
    {
        var known = Measured.GetOrCreateValue(figure);
        if (known.TryGetValue(motion, out var size)) return size;
        var player = new FigurePlayer(figure);
        float seconds = figure.Motion(motion)?.Info.Seconds ?? 0;
        for (int sample = 0; sample < Samples; sample++)
        {
            player.Play(motion, fade: 0);
            player.Time = seconds * sample / Samples;
            player.Place(Matrix.Identity);
            foreach (ref readonly var vertex in figure.Mesh.Vertices.AsSpan())
            {
                var place = player.JointMatrices[(int)vertex.Joint].MultiplyPoint3x4(vertex.Position);
                size = (MathF.Max(size.Reach, place.X * place.X + place.Z * place.Z), MathF.Min(size.Lowest, place.Y), MathF.Max(size.Height, place.Y));
            }
        }
        return known[motion] = size with { Reach = MathF.Sqrt(size.Reach) };
    }

    public Sprite Sprite { get; }

    /// Where in the picture the middle of its ground lies.
    public Vector2 Middle { get; }

    /// How high above the middle of its ground the tip of a sign goes.
    public float Roof
    {
        get
        {
            var tip = _player.Point("sign");
            var (sin, cos) = MathF.SinCos(ScaleModel.LookDown * Maths.Deg2Rad);
            return tip.Y > 1 ? tip.Y * cos - tip.Z * sin : _height * cos;
        }
    }

    public bool CanDo(string motion) => _player.Figure.CanDo(motion);

    /// At the moment of each blow.
    public event Action<FigurePlayer>? Struck { add => _player.Struck += value; remove => _player.Struck -= value; }

    /// What it does now has come to its end.
    public bool IsDone => _player.IsDone;

    /// Goes on by so many seconds, turned by so many degrees, under an eye that has gone round by others. Not while a camera draws.
    /// False when it looks as before: that costs next to nothing.
    public bool Show(string motion, float seconds, float yaw = 0, float eyeYaw = 0)
    {
        _player.Play(motion);
        _player.Advance(seconds);
        return Draw(yaw, eyeYaw);
    }

    /// A moment of a motion, from 0 to 1.
    public bool ShowAt(string motion, float share, float yaw = 0, float eyeYaw = 0)
    {
        _player.Play(motion, fade: 0);
        _player.Time = share * (_player.Figure.Motion(motion)?.Info.Seconds ?? 0);
        return Draw(yaw, eyeYaw);
    }

    private bool Draw(float yaw, float eyeYaw)
    {
        _player.Place(Matrix.Rotate(Quaternion.Euler(0, yaw + eyeYaw, 0)));
        if (_player.JointMatrices.SequenceEqual(_shown)) return false;
        _player.JointMatrices.CopyTo(_shown);
        ScaleModel.Draw(_player, _picture, _min, _pixelsPerUnit, eyeYaw);
        return true;
    }

    /// The shadow of what it shows now, white, with the middle of its ground in the middle of the picture.
    public Sprite CastShadow(float eyeYaw)
    {
        float reach = _reach + ScaleModel.ShadowLength * _height + Room;
        var half = new Vector2(reach, reach * MathF.Sin(ScaleModel.LookDown * Maths.Deg2Rad));
        var sprite = Make("Shadow", half * 2, ShadowPixels, out var shade);
        _shade?.Destroy();
        ScaleModel.DrawShadow(_player, _shade = shade, -half, ShadowPixels, eyeYaw);
        return sprite;
    }

    public void Destroy()
    {
        _picture.Destroy();
        _shade?.Destroy();
    }

    private static Sprite Make(string name, Vector2 size, float pixelsPerUnit, out TargetTexture picture)
    {
        var pixels = new Vector2Int((int)MathF.Ceiling(size.X * pixelsPerUnit), (int)MathF.Ceiling(size.Y * pixelsPerUnit));
        picture = new TargetTexture(name, pixels);
        return new Sprite(name, picture, new RectInt(0, 0, pixels.X, pixels.Y)) { PixelsPerUnit = pixelsPerUnit };
    }
}
