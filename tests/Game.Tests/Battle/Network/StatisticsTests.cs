/*
 * Checks the bookkeeping beside the battle traffic: round-trip statistics, replicated stat
 * collections, the list of known connections and the hex dump of packets. The tests don't build on
 * each other, but RttStats.LatestReport and the connections of NetPacketLogger are static and
 * outlive a test.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Tests.Battle.Network;

public sealed class StatisticsTests
{
    /// <summary>
    /// The single trip of 500 is 1 in 101, 1 in 21 or 1 in 11, so about 0.99, 4.8 and 9.1 percent
    /// of all. It shows up in a percentile once its share exceeds what lies above that percentile:
    /// 1, 5 or 10 percent.
    /// </summary>
    [Theory]
    [InlineData(100, 10, 10, 10)]
    [InlineData(20, 10, 10, 500)]
    [InlineData(10, 10, 500, 500)]
    public void Percentiles_are_walked_from_above(int shortTrips, int p90, int p95, int p99)
    {
        var stats = new RttStats();
        for (int i = 0; i < shortTrips; i++) stats.Add(10);
        stats.Add(500);
        Assert.Equal((p90, p95, p99), stats.GetPercentiles());
    }

    [Fact]
    public void Round_trips_are_summed_up()
    {
        var stats = new RttStats();
        // Without samples the percentiles are 10000, one past the last bucket, while mean and
        // deviation are 0.
        Assert.Equal((0, 0, (10000, 10000, 10000)), (stats.GetMean(), stats.GetStdDev(), stats.GetPercentiles()));
        foreach (int trip in new[] { 40, 60, 80 }) stats.Add(trip);
        // The squares 400, 0 and 400 are divided by all three samples: the root of 266.7 is 16.3,
        // given as 16.
        Assert.Equal((60, 16, 40, 80), (stats.GetMean(), stats.GetStdDev(), stats.MinRtt, stats.MaxRtt));

        var slow = new RttStats();
        // Trips too long for the buckets are counted in the last one.
        slow.Add(12000);
        Assert.Equal((1, 9999), (slow.RttBuckets[9999], slow.GetPercentiles().Item3));
        Assert.Same(slow, RttStats.LatestReport);
    }

    private enum Stat { Kills, Damage, Healing, Steps }

    [Fact]
    public void Statistics_travel_and_merge()
    {
        var mine = new ReplicatedStatCollection();
        // The number 3 is Stat.Steps. On the wire each 02 marks an int, followed by a zigzagged
        // value: one entry, key 3, value 7.
        mine.SetInt(3, 7);
        var writer = new TypedBinaryWriter();
        mine.Serialize(writer);
        Assert.Equal("02-02-02-06-02-0E", BitConverter.ToString(writer.ArraySegment.ToArray()));

        mine.AddFloat(4, 0.25f);
        mine.AddFloat(4, 0.25f);
        mine.SetFloat(5, 0.00005f);
        Assert.Equal((0.5f, 0f), (mine.GetFloat(4), mine.GetFloat(5)));

        // The bytes were written before the floats came in, so theirs holds only the 7 steps.
        // Merged, they make 14, and the kills missing in mine count as 0.
        var theirs = ReplicatedStatCollection<Stat>.Deserialize(new TypedBinaryReader(writer.ArraySegment));
        theirs.SetInt((int)Stat.Kills, 5);
        mine.MergeFrom(theirs, (own, other) => own + other);
        Assert.Equal((5, 14, true), (mine.GetInt(0), mine.GetInt(3), mine.TryGetInt((int)Stat.Healing, out _)));
    }

    [Fact]
    public void A_connection_is_known_once_under_its_last_title()
    {
        // The list is shared by the whole process, so Titles looks only at this host.
        const int Host = -7;      // no transport has it
        NetPacketLogger.AddConnection("first", Host, 1);
        NetPacketLogger.AddConnection("second", Host, 1);
        NetPacketLogger.AddConnection("other", Host, 2);
        Assert.Equal(["second", "other"], Titles());
        NetPacketLogger.RemoveConnection(Host, 1);
        Assert.Equal(["other"], Titles());
        NetPacketLogger.RemoveHost(Host);
        Assert.Empty(Titles());

        static IEnumerable<string> Titles() =>
            NetPacketLogger.Connections.Where(connection => connection.HostId == Host).Select(connection => connection.Title);
    }

    /// <summary>
    /// Offset 16 is printed in hex. A zero byte becomes a dot, a gap follows the eighth byte, and
    /// short lines are padded to sixteen places.
    /// </summary>
    [Fact]
    public void A_dumped_line_shows_numbers_and_texts() =>
        Assert.Equal("? 0010 : 41 00 42 43 44 45 46 47  48                      : A.BCDEFG H       \n", NetPacketLogger.Line(16, "A\0BCDEFGH"u8));
}
