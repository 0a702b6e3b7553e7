namespace Engine;

/// Turns loud moments down as a whole, beginning a little before them: nothing is cut, so nothing crunches.
internal sealed class SoundLimiter
{
    private const float Loudest = 0.8f;      // below full scale: between two samples a wave may rise higher than both
    private const int Ahead = 88;            // 2 ms: so much later everything is heard
    private const float Recovers = 1 / (0.12f * SoundClip.Rate);

    private readonly float[] _waiting = new float[Ahead * 2];
    private int _at;
    private float _gain = 1, _goal = 1, _step;

    public void Limit(Span<float> stereo)
    {
        for (int i = 0; i < stereo.Length; i += 2)
        {
            float peak = MathF.Max(MathF.Abs(stereo[i]), MathF.Abs(stereo[i + 1]));
            _goal = MathF.Min(_goal + Recovers, 1);
            if (peak * _goal > Loudest)
            {
                _goal = Loudest / peak;
                _step = MathF.Max(_step, (_gain - _goal) / Ahead);
            }
            if (_gain > _goal) _gain = MathF.Max(_gain - _step, _goal);
            else (_gain, _step) = (_goal, 0);

            (stereo[i], _waiting[_at]) = (_waiting[_at] * _gain, stereo[i]);
            (stereo[i + 1], _waiting[_at + 1]) = (_waiting[_at + 1] * _gain, stereo[i + 1]);
            _at = (_at + 2) % _waiting.Length;
        }
    }
}
