namespace Engine.Figures;

using System.Numerics;

/// Moves one figure: states that fade into each other, an impact on top of them, and parameters that steer them.
/// Places are in the space of the room: x to the right, y up, z towards the viewer.
public sealed partial class FigurePlayer
{
    private const float FadeIntoBlow = 0.1f, Fade = 0.2f;      // seconds
    private const int MostRounds = 1000;

    private readonly Pose _pose, _before, _impact;
    private readonly Springs _springs;
    private readonly Feet _feet;
    private readonly Matrix4x4[] _joints;
    private readonly Motion? _impactMotion;
    private Motion? _motion;
    private Matrix4x4 _place;
    private float _fadeLength, _fadeLeft, _impactTime = float.PositiveInfinity, _unplaced;
    private bool _isPlaced;

    public FigurePlayer(Figure figure)
    {
        Figure = figure;
        (_pose, _before, _impact) = (new Pose(figure.Skeleton), new Pose(figure.Skeleton), new Pose(figure.Skeleton));
        _springs = new Springs(figure.Skeleton, figure.Height);
        _feet = new Feet(figure.Skeleton);
        _joints = new Matrix4x4[_pose.Joints.Length];
        _impactMotion = figure.Motion("Impact");
        _joints.AsSpan().Fill(Matrix4x4.Identity);
        _eyes = figure.Skeleton.IndexOf(EyeFinder.Joint);
    }

    public Figure Figure { get; }

    /// The name by which the present motion was asked for.
    public string State { get; private set; } = "";

    /// Seconds into the present motion; a loop counts on.
    public float Time
    {
        get;
        set => (field, _isPlaced) = (value, false);
    }

    /// 1 is as authored, 0 stands still.
    public float Speed { get; set; } = 1;

    /// How much of an impact shows, from 0 to 1.
    public float ImpactWeight { get; set; } = 1;

    public bool IsDone => _motion is not { Info.Loop: true } && Time >= (_motion?.Info.Seconds ?? 0);

    /// A blow lands or an arrow leaves.
    public event Action<FigurePlayer>? Struck;

    internal Matrix4x4[] Joints => _joints;

    /// For the shader: from each joint's space to that of the room.
    public ReadOnlySpan<Matrix> JointMatrices => System.Runtime.InteropServices.MemoryMarshal.Cast<Matrix4x4, Matrix>(_joints);

    /// How far above the floor the feet are.
    public float FeetHeight => MathF.Max(0, _joints[0].Translation.Y);

    /// Goes over to a motion, at once when `fade` is 0. What plays already goes on unless it is to start again. False when the figure can't do it.
    public bool Play(string state, float? fade = null, bool restart = false)
    {
        if (state == State && !restart && !IsDone) return true;
        if (Figure.Motion(state) is not { } motion) return false;

        float seconds = fade ?? (motion.Info.Hit is null ? Fade : FadeIntoBlow);
        if (_motion is null) seconds = 0;
        if (seconds > 0)
        {
            ShowMotion();
            _pose.CopyTo(_before);
        }
        (_fadeLength, _fadeLeft) = (seconds, seconds);
        float start = motion.Info.Loop && _cycleOffset is { } offset ? offset * motion.Info.Seconds : 0;
        (_motion, State, Time, _returnTo, _progress) = (motion, state, start, null, null);
        return true;
    }

    /// Moves time on. The pose follows in `Place`.
    public void Advance(float seconds)
    {
        Steer();
        _unplaced += seconds;
        _fadeLeft = MathF.Max(0, _fadeLeft - seconds);
        _impactTime += seconds;
        _isPlaced = false;
        if (Speed > 0) Blink(seconds);
        if (_motion is null) return;

        var info = _motion.Info;
        float before = Time;
        Time += seconds * Speed * _pace;
        if (info.Loop && Time > MostRounds * info.Seconds) Time %= info.Seconds;      // after days, a frame would be less than its last digit
        if (_progress is { } share) Time = share * info.Seconds;
        else if (info.Hit is { } hit && before < hit && Time >= hit) Struck.Tell(this);
        if (_returnTo is not null && Time >= info.Seconds) Play(_returnTo);
    }

    /// Poses the figure: `place` leads from its own space (x to its left, y up, z forward) to the room's. Costs nothing when nothing has changed.
    public void Place(in Matrix place)
    {
        if (_isPlaced && _place == place) return;
        (_isPlaced, _place) = (true, place);
        ShowMotion();
        if (_impactMotion is not null && _impactTime < _impactMotion.Info.Seconds)
        {
            _impactMotion.Show(_impactTime, _impact);
            _pose.Add(_impact, ImpactWeight);
        }
        if (place.MultiplyVector(Engine.Vector3.Up).Length is > 0 and var size) _size = size;      // none while a battle loads: his pace would have no end
        Figure.Skeleton.Place(_pose, place, _joints);
        _feet.Step(_joints, _motion is null ? 0 : _motion.Info.Stride * _size / _motion.Info.Seconds * Speed * _pace, _size, _unplaced);
        PlaceEyes();
        _springs.Step(_joints, _size, _unplaced);
        if (_parts is not null) PlaceLooseParts(_unplaced);
        _unplaced = 0;
    }

    /// Where a named point is (hand, weapon, head, chest, feet), or a joint: the feet when the figure has none of this name.
    public Engine.Vector3 Point(string name)
    {
        var (joint, at) = Figure.Point(name);
        return Vector3.Transform(at, _joints[joint]);
    }

    /// The same with the way that it points, and what is up there.
    public Engine.Vector3 Point(string name, out Engine.Vector3 forward, out Engine.Vector3 up)
    {
        var (joint, at) = Figure.Point(name);
        ref readonly var place = ref _joints[joint];
        (forward, up) = (Vector3.TransformNormal(Vector3.UnitZ, place), Vector3.TransformNormal(Vector3.UnitY, place));
        return Vector3.Transform(at, place);
    }

    /// The motion alone, on its way from what came before.
    private void ShowMotion()
    {
        if (_motion is null) _pose.Relax();
        else _motion.Show(Time, _pose);
        if (_fadeLeft <= 0) return;
        float left = _fadeLeft / _fadeLength;
        _pose.FadeFrom(_before, left * left * (3 - 2 * left));
    }
}
