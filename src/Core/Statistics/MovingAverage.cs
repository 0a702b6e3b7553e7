/*
 * Averages over a ring of the last `sampleNum` samples, which has to be at least 1. `Value` stays
 * 0 until the ring is full.
 */
namespace Core;

/// The average of the last samples, as soon as there are enough.
public sealed class MovingAverage(int sampleNum)
{
    private readonly int _sampleNum = sampleNum;
    private readonly float[] _samples = new float[sampleNum];
    private int _sampleIdx, _totalSamplesSubmitted;
    private float _value;

    public bool CalculatedAverage => _totalSamplesSubmitted == _sampleNum;
    public float Value => _value;

    public void SubmitSample(float sample)
    {
        _samples[_sampleIdx] = sample;
        // With three slots the fourth sample overwrites the first.
        _sampleIdx = (_sampleIdx + 1) % _sampleNum;
        if (_totalSamplesSubmitted < _sampleNum) _totalSamplesSubmitted++;
        if (!CalculatedAverage) return;

        // Summed afresh each time, so rounding errors don't build up.
        float sum = 0;
        foreach (float each in _samples) sum += each;
        _value = sum / _sampleNum;
    }
}
