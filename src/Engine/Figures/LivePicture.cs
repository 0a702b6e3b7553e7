using System.Runtime.CompilerServices;

namespace Engine.Figures;

/// A figure as one sees it on the island, in a picture of its own that is drawn anew whenever it has moved on.
public sealed class LivePicture
{
    private const int Samples = 6;                                    // moments of the motion that its frame has to hold
    private const float Room = 4;                                     // units around it, for its outline
    private const float ShadowPixels = 0.4f;                          // a unit: few make it soft

    private static readonly ConditionalWeakTable<Figure, Dictionary<string, ThingSize>> Measured = [];

    private readonly FigurePlayer _player;
    private readonly Vector2 _min;
    private readonly float _pixelsPerUnit;
    private readonly ThingSize _size;
    private readonly TargetTexture _picture;
    private readonly Matrix[] _shown;
    private TargetTexture? _shade;
    private float _yaw;
    private Eye _eye = Eye.Plain;

    /// Without a `range`, only the plain eye ever sees it.
    public LivePicture(Figure figure, float pixelsPerUnit, string motion = "Stand", EyeRange? range = null)
    {
        (_player, _pixelsPerUnit) = (new FigurePlayer(figure), pixelsPerUnit);
        _shown = new Matrix[_player.JointMatrices.Length];
        _size = Measure(figure, motion);
        var frame = ScaleModel.FrameOf(_size, range ?? new EyeRange(Eye.Plain.LookDown, Eye.Plain.LookDown));
        _min = frame.Min;
        Middle = -_min;
        Sprite = Make(figure.Name, frame, pixelsPerUnit, out _picture);
    }

    /// Takes a while the first time, so that it may be asked before anybody waits.
    public static ThingSize Measure(Figure figure, string motion = "Stand")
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
                size = size.Including(player.JointMatrices[(int)vertex.Joint].MultiplyPoint3x4(vertex.Position));
        }
        return known[motion] = size;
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
            var (sin, cos) = MathF.SinCos(_eye.LookDown * Maths.Deg2Rad);
            return tip.Y > 1 ? tip.Y * cos - tip.Z * sin : _size.Height * cos;
        }
    }

    public bool CanDo(string motion) => _player.Figure.CanDo(motion);

    /// At the moment of each blow.
    public event Action<FigurePlayer>? Struck { add => _player.Struck += value; remove => _player.Struck -= value; }

    /// What it does now has come to its end.
    public bool IsDone => _player.IsDone;

    /// Goes on by so many seconds, turned by so many degrees. Not while a camera draws.
    /// False when it looks as before: that costs next to nothing.
    public bool Show(string motion, float seconds, float yaw = 0, Eye? eye = null)
    {
        _player.Play(motion);
        _player.Advance(seconds);
        return Draw(yaw, eye ?? Eye.Plain);
    }

    /// A moment of a motion, from 0 to 1.
    public bool ShowAt(string motion, float share, float yaw = 0, Eye? eye = null)
    {
        _player.Play(motion, fade: 0);
        _player.Time = share * (_player.Figure.Motion(motion)?.Info.Seconds ?? 0);
        return Draw(yaw, eye ?? Eye.Plain);
    }

    private bool Draw(float yaw, Eye eye)
    {
        _player.Place(Matrix.Rotate(Quaternion.Euler(0, yaw + eye.Yaw, 0)));
        if (_eye == eye && _player.JointMatrices.SequenceEqual(_shown)) return false;
        (_yaw, _eye) = (yaw, eye);
        _player.JointMatrices.CopyTo(_shown);
        ScaleModel.Draw(_player.Figure.Mesh, _shown, _picture, new RectInt(Vector2Int.Zero, _picture.Size), _min, _pixelsPerUnit, eye);
        ScaleModel.Soften(_picture);
        return true;
    }

    /// The shadow of what it shows now, white, as it lies on the ground, with its middle in that of the picture.
    public Sprite CastShadow()
    {
        float reach = _size.Reach + ScaleModel.ShadowLength * _size.Height + Room;
        var sprite = Make("Shadow", new Rect(-reach, -reach, 2 * reach, 2 * reach), ShadowPixels, out var shade);
        _shade?.Destroy();
        _player.Place(Matrix.Rotate(Quaternion.Euler(0, _yaw, 0)));
        ScaleModel.DrawShadow(_player, _shade = shade, new Vector2(-reach, -reach), ShadowPixels);
        return sprite;
    }

    public void Destroy()
    {
        _picture.Destroy();
        _shade?.Destroy();
    }

    private static Sprite Make(string name, Rect frame, float pixelsPerUnit, out TargetTexture picture)
    {
        var pixels = ScaleModel.PixelsOf(frame, pixelsPerUnit);
        picture = new TargetTexture(name, pixels);
        return new Sprite(name, picture, new RectInt(0, 0, pixels.X, pixels.Y)) { PixelsPerUnit = pixelsPerUnit };
    }
}
