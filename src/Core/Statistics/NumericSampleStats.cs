/*
 * Updates its figures with each sample, so memory stays constant however many arrive. `Clear`
 * starts over.
 */
namespace Core;

/// Mean, range and spread of samples that are not kept.
public sealed class NumericSampleStats
{
    private double _sqrDiffSum;
    private uint _numSamples;

    public double Last { get; private set; }
    public double Mean { get; private set; }
    public double Min { get; private set; }
    public double Max { get; private set; }
    public double Sum { get; private set; }
    public uint NumSamples => _numSamples;
    /// <summary>
    /// Divides by N, not N - 1: the samples count as the whole population.
    /// </summary>
    public double Variance => _numSamples > 0 ? _sqrDiffSum / _numSamples : 0;
    public double StdDev => _numSamples > 1 ? Math.Sqrt(Variance) : 0;

    public void AddSample(double value)
    {
        Last = value;
        // The first sample sets the range; starting from 0 would distort it.
        if (_numSamples++ == 0)
        {
            Mean = Min = Max = Sum = value;
            return;
        }
        double fromOldMean = value - Mean;
        Mean += fromOldMean / _numSamples;
        // Multiplies the distances from the old and the new mean. After 2, a 4 moves the mean to 3
        // and adds 2 * 1, so the variance is 2 / 2 = 1.
        _sqrDiffSum += fromOldMean * (value - Mean);
        Min = Math.Min(Min, value);
        Max = Math.Max(Max, value);
        Sum += value;
    }

    public void Clear()
    {
        Last = Mean = Min = Max = Sum = _sqrDiffSum = 0;
        _numSamples = 0;
    }

    public string GetDebugString() =>
        string.Format("mean={0:0.0000}, stddev={1:0.0000}, range={2:0.0000}-{3:0.0000}, N={4}", Mean, StdDev, Min, Max, NumSamples);
}
