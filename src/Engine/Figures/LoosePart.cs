namespace Engine.Figures;

using System.Numerics;

/// A part that came off its figure. It falls, tumbles and comes to rest on the floor; or it drifts, once it doesn't fall any more.
/// Places are in the space of the room.
public sealed class LoosePart
{
    private const float UnitsAMetre = 2200 / 9.8f;            // by how fast things fall
    private const float Bounce = 0.34f, Friction = 0.55f, TimeToRest = 0.15f;
    private const float SlowestBounce = 45, SlowestSlide = 198, SlowestSpin = 7.07f;      // where the settings' thresholds are 1
    private const float DeepestRest = 1;                      // units below the floor
    private const float LongestStep = 0.05f;                  // seconds
    private const int Steps = 4;                              // a frame

    private readonly Vector3[] _corners = new Vector3[8];     // around the middle
    private readonly Matrix4x4 _shape;                        // from the joint's space to one around the middle
    private readonly float _inertia;                          // of a ball of this size, for each unit of weight
    private readonly PhysicsSettings _settings = Host.Current.Part<PhysicsSettings>();
    private Vector3 _place, _speed, _spin;
    private Quaternion _turn = Quaternion.Identity;
    private float _calm;
    private bool _isSunk;

    internal LoosePart(string name, (Vector3 Middle, Vector3 Half) box, in Matrix4x4 joint)
    {
        Name = name;
        _place = Vector3.Transform(box.Middle, joint);
        _shape = joint;
        _shape.Translation -= _place;
        float reach = 0;
        for (int i = 0; i < 8; i++)
        {
            _corners[i] = Vector3.TransformNormal(new Vector3((i & 1) == 0 ? -box.Half.X : box.Half.X, (i & 2) == 0 ? -box.Half.Y : box.Half.Y,
                (i & 4) == 0 ? -box.Half.Z : box.Half.Z), joint);
            reach = MathF.Max(reach, _corners[i].LengthSquared());
        }
        _inertia = MathF.Max(1, reach * 0.3f);
    }

    public string Name { get; }
    public Engine.Vector3 Position => _place;
    public Engine.Vector3 Velocity { get => _speed; set => (_speed, IsAtRest) = (value, false); }

    /// Turns a second about each axis, in radians.
    public Engine.Vector3 Spin { get => _spin; set => (_spin, IsAtRest) = (value, false); }

    /// Off: it only drifts.
    public bool Falls { get; set => (field, IsAtRest) = (value, false); } = true;

    /// 0 hides it.
    public float Size { get; set; } = 1;
    public bool IsAtRest { get; private set; }

    /// It stays where it is until it gets a speed.
    public void Rest() => IsAtRest = true;

    internal Matrix4x4 Matrix
    {
        get
        {
            var placed = _shape * Matrix4x4.CreateFromQuaternion(_turn);
            float size = MathF.Max(0.001f, Size);
            if (size != 1) placed *= Matrix4x4.CreateScale(size);
            placed.Translation += _place;
            return placed;
        }
    }

    internal void Step(float seconds)
    {
        if (IsAtRest || seconds <= 0) return;
        float step = MathF.Min(seconds, LongestStep) / Steps;
        for (int i = 0; i < Steps; i++)
        {
            if (Falls) _speed += (Vector3)_settings.Gravity * (UnitsAMetre * step);
            _place += _speed * step;
            float spin = _spin.Length();
            if (spin > 0.01f) _turn = Quaternion.Normalize(Quaternion.Concatenate(_turn, Quaternion.CreateFromAxisAngle(_spin / spin, spin * step)));
            if (Falls) Land(step);
        }
        float calm = 4 * _settings.SleepThreshold;
        bool isCalm = Falls && !_isSunk && _place.Y < 200 && _speed.LengthSquared() < SlowestSlide * SlowestSlide * calm
            && _spin.LengthSquared() < SlowestSpin * SlowestSpin * calm;
        _calm = isCalm ? _calm + seconds : 0;
        if (_calm > TimeToRest) IsAtRest = true;
    }

    /// The floor pushes at the lowest corner, which turns the whole thing.
    private void Land(float step)
    {
        var lowest = Vector3.Zero;
        foreach (var corner in _corners)
        {
            var turned = Vector3.Transform(corner, _turn) * Size;
            if (turned.Y < lowest.Y) lowest = turned;
        }
        float gap = _place.Y + lowest.Y, rise = MathF.Min(MathF.Max(0, -gap), _settings.MaxDepenetrationVelocity * UnitsAMetre * step);
        _place.Y += rise;
        _isSunk = gap + rise < -DeepestRest;
        if (gap > _settings.ContactOffset * UnitsAMetre) return;

        var speed = _speed + Vector3.Cross(_spin, lowest);
        float toFloor = -MathF.Max(0, gap) / step;      // as fast it comes down to it, and no further
        if (speed.Y < toFloor)
        {
            float bounce = speed.Y < -SlowestBounce * _settings.BounceThreshold ? Bounce : 0;
            float push = ((bounce > 0 ? 0 : toFloor) - (1 + bounce) * speed.Y) / (1 + Vector3.Cross(lowest, Vector3.UnitY).LengthSquared() / _inertia);
            Push(new Vector3(0, push, 0), lowest);
            var slide = speed with { Y = 0 };
            float way = slide.Length();
            if (way > 0.01f) Push(slide * (-MathF.Min(Friction * push, way * 0.4f) / way), lowest);
        }
        _spin *= 0.97f;
        _speed.X *= 0.99f;
        _speed.Z *= 0.99f;
    }

    private void Push(Vector3 by, Vector3 at)
    {
        _speed += by;
        _spin += Vector3.Cross(at, by) / _inertia;
    }
}
