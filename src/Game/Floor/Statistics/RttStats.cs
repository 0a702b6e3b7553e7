namespace Game.Floor;

/// The round-trip times of one connection, in milliseconds.
public sealed class RttStats
{
    private const int Buckets = 10000;      // one for each millisecond; the last one also takes every longer trip

    public RttStats() => LatestReport = this;

    /// The one made last. The performance report takes it and leaves nothing.
    public static RttStats? LatestReport { get; set; }

    public int Reconnects;
    public int LatestRtt { get; private set; }
    public int MinRtt { get; private set; }
    public int MaxRtt { get; private set; }
    public int RttSampleCount { get; private set; }
    public long RttSampleSum { get; private set; }
    public long RttSampleSumSq { get; private set; }
    public int[] RttBuckets { get; } = new int[Buckets];

    public void Add(int rtt)
    {
        MinRtt = RttSampleCount == 0 ? rtt : Math.Min(MinRtt, rtt);
        MaxRtt = RttSampleCount == 0 ? rtt : Math.Max(MaxRtt, rtt);
        RttSampleCount++;
        LatestRtt = rtt;
        RttSampleSum += rtt;
        RttSampleSumSq += (long)rtt * rtt;
        RttBuckets[Math.Min(rtt, Buckets - 1)]++;
    }

    public int GetMean() => RttSampleCount == 0 ? 0 : (int)((RttSampleSum + RttSampleCount / 2) / RttSampleCount);

    public int GetStdDev()
    {
        if (RttSampleCount == 0) return 0;
        double mean = (double)RttSampleSum / RttSampleCount;
        return (int)(Math.Sqrt(Math.Max(0, (double)RttSampleSumSq / RttSampleCount - mean * mean)) + 0.5);
    }

    /// The 90th, 95th and 99th.
    public (int, int, int) GetPercentiles()
    {
        int left = RttSampleCount, bucket = Buckets;
        int p99 = WalkDown(0.99f), p95 = WalkDown(0.95f), p90 = WalkDown(0.9f);
        return (p90, p95, p99);

        int WalkDown(float share)
        {
            int most = (int)(RttSampleCount * share);
            while (left > most && bucket > 0)
                if (--bucket > 0) left -= RttBuckets[bucket];
            return bucket;
        }
    }
}
