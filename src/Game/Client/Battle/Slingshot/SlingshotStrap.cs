namespace Game.Client;

/// The strap between the tips of the fork. It follows what it is pulled to at once, and swings back when that is let go.
public sealed class SlingshotStrap : Component
{
    private const float BandLength = 100;                   // of the band's own shape, in its units
    private const float ThinnestBand = 0.6f;                // share, when stretched
    private const float PouchHalfWidth = 21;
    private const float MostBehindHero = 36;                // the pouch lies behind whoever sits in it
    private const float Stiffness = 900, Damping = 8;       // of the swing, for each second
    private const float LongestStep = 1 / 60f;              // seconds; a stiff spring needs small ones

    [Authored] private Transform _bone = null!, _pouch = null!, _leftTip = null!, _rightTip = null!, _leftBand = null!, _rightBand = null!;

    private Vector3 _rest, _speed;

    protected override void OnCreated() => _rest = _pouch.LocalPosition = _bone.LocalPosition;

    protected override void LateUpdate()
    {
        var (fork, place) = ((_leftTip.LocalPosition + _rightTip.LocalPosition) / 2, _pouch.LocalPosition);
        if (_bone.LocalPosition == _rest) place = Swing(place);
        else
        {
            var pull = _bone.LocalPosition - fork;
            float stretch = pull.Length - (_rest - fork).Length;
            place = _bone.LocalPosition + pull.Normalized * Math.Clamp(stretch / 2, 0, MostBehindHero);
            _speed = Vector3.Zero;
        }
        _pouch.LocalPosition = place;
        _pouch.LocalRotation = Quaternion.LookRotation((fork - place) with { Y = 0 });
        var side = _pouch.LocalRotation * Vector3.Right * PouchHalfWidth;
        Span(_leftBand, _leftTip.LocalPosition, place - side);
        Span(_rightBand, _rightTip.LocalPosition, place + side);
    }

    private Vector3 Swing(Vector3 place)
    {
        for (float left = MathF.Min(Clock.Delta, 0.1f); left > 0; left -= LongestStep)
        {
            float step = MathF.Min(left, LongestStep);
            _speed += ((_rest - place) * Stiffness - _speed * Damping) * step;
            place += _speed * step;
        }
        return place;
    }

    private void Span(Transform band, Vector3 from, Vector3 to)
    {
        var way = to - from;
        float thickness = Math.Clamp(MathF.Sqrt((_rest - from).Length / MathF.Max(1, way.Length)), ThinnestBand, 1);
        (band.LocalPosition, band.LocalRotation) = (from, Quaternion.LookRotation(way));
        band.LocalScale = new Vector3(thickness, thickness, way.Length / BandLength);
    }
}
