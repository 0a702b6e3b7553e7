namespace Engine;

/// A weight below something that moves: it lags behind, swings, and calms down.
public struct Pendulum
{
    private const int Steps = 4;                  // a frame
    private const float LongestStep = 0.05f;      // seconds

    private Vector3 _weight, _speed;
    private bool _hangs;

    /// Where the weight hangs, as a direction from the hand. `pull` is the way that things fall, and how fast they get faster.
    public Vector3 Swing(Vector3 hand, float length, Vector3 pull, float drag, float seconds)
    {
        var down = pull.Normalized;
        if (!_hangs) (_weight, _speed, _hangs) = (hand + down * length, Vector3.Zero, true);
        float step = MathF.Min(seconds, LongestStep) / Steps;
        for (int i = 0; i < Steps && step > 0; i++)
        {
            _speed += (pull - _speed * drag) * step;
            var before = _weight;
            _weight = hand + (_weight + _speed * step - hand).Normalized * length;
            _speed = (_weight - before) / step;
        }
        return (_weight - hand).Normalized;
    }
}
