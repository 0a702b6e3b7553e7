/*
 * Tests PoolManager against a small content folder that holds two templates and three pool
 * entries. The constructor loads the Pools template, makes the manager from it and steps the host
 * once. Tests then fill pools with Fill, take and give back through the static methods of
 * PoolManager, and read the outcome with Count or Stats. xUnit makes a new instance of the class
 * for each test, so every case begins with its own folder and manager.
 */
using Engine;
using Game.Floor;

public sealed class PoolTests : IDisposable
{
    /// <summary>
    /// Spark is bounded at 12, Sign asks to be loaded on start, and Ping is a singleton. Spark and
    /// Sign name no preload size, and the tests below expect 10 for them.
    /// </summary>
    private readonly ContentFolder _content = new(("Spark.template", "/Spark\n"), ("Hit.template", "/Hit\n"), ("Pools.template", """
        /Pools
            PoolManager
                PoolEntryCollection =
                    SerializeEntries =
                        - Id = Spark, AssetReference = Spark, MaxPoolSize = 12, PersistType = Scene
                        - Id = Sign, AssetReference = Spark, PersistType = Scene, PreloadedType = OnStart
                        - Id = Ping, AssetReference = Spark, InstantiateType = Singleton, PreloadedPoolSize = 1
        """));
    private readonly PoolManager _pools;

    public PoolTests()
    {
        _pools = Assets.LoadNow<Template>("Pools").Result!.Instantiate<PoolManager>();
        _content.Host.Step(0.1f);
    }

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// Preload only begins the work, so the host has to step until the manager says it is done; a
    /// pool that never gets there fails the assertion here. An atLeast of -1 asks for no particular
    /// number.
    /// </summary>
    private void Fill(string id, int atLeast = -1)
    {
        PoolManager.Preload(id, minCount: atLeast);
        Assert.True(_content.Host.RunUntil(_pools.IsPreloadingDone));
    }

    /// <summary>
    /// Answers -1 where the manager finds no pool for the id, which keeps that apart from a pool
    /// that is there with 0 things.
    /// </summary>
    private int Count(string id) => _pools.GetPoolingCount(id, out int count) ? count : -1;

    [Theory]
    [InlineData(3, 10)]
    [InlineData(12, 12)]
    [InlineData(20, 12)]       // there may be no more
    [InlineData(-1, 10)]
    public void A_pool_is_filled_once(int atLeast, int expected)
    {
        Fill("Spark", atLeast);
        // The second call asks for 12, yet a pool that holds 10 stays at 10: what is filled is not
        // topped up. Asking for 3 at first gives 10 too, so a smaller wish does not shrink the
        // pool.
        Fill("Spark", 12);
        Assert.Equal(expected, Count("Spark"));
    }

    [Fact]
    public void An_empty_pool_grows_up_to_its_bound()
    {
        Fill("Spark");
        // ToList takes the twelve just once; a lazy query would call Get again each time it is
        // read. Ten were preloaded, so the last two have to be made on demand.
        var taken = Enumerable.Range(0, 12).Select(_ => PoolManager.Get("Spark")!).ToList();
        Assert.Equal(12, taken.Distinct().Count());
        // The count stays 12 while all are lent out, so it includes what is in use. A thirteenth
        // Get gives null and does not throw.
        Assert.Equal((12, true), (Count("Spark"), PoolManager.Get("Spark") is null));
        Assert.Equal((12, 2, 12), (_pools.Stats.GetTotalPoolSize(), _pools.Stats.GetTotalPoolExpansions(), _pools.Stats.GetTotalMaxUsage()));

        PoolManager.ReleaseAll(taken);
        PoolManager.Release(taken[^1]);      // once too often
        // Had the second release put the same thing back twice, two calls in a row could hand out
        // one object to two users.
        Assert.NotSame(PoolManager.Get("Spark"), PoolManager.Get("Spark"));
    }

    [Fact]
    public void A_new_scene_gets_pools_of_its_own()
    {
        Fill("Spark");
        PoolManager.PreloadByGuid("Hit");      // still loading when the scene changes
        var old = Scenes.Active;
        Scenes.Active = _content.Host.Scenes.Create("Battle");
        Scenes.Unload(old);
        Assert.True(_content.Host.RunUntil(_pools.IsPreloadingDone));
        // Spark's things went with the old scene and nobody asked for new ones, hence 0. Sign is
        // preloaded on start, so it has its 10 again without a call.
        Assert.Equal((0, 10), (Count("Spark"), Count("Sign")));
        Fill("Spark");
        Assert.True(PoolManager.Get("Spark").Exists());
        Assert.True(PoolManager.GetByGuid("Hit").Exists());
    }

    [Fact]
    public void What_is_not_ready_can_not_be_taken()
    {
        // An unknown id has no entry to attach, so Entry is null. Spark below is known but still
        // loading, and its exception carries the entry.
        Assert.Null(Assert.Throws<TolvenarkPoolException>(() => PoolManager.Get("Unknown")).Entry);
        PoolManager.Preload("Spark");
        Assert.Equal("Spark", Assert.Throws<TolvenarkPoolException>(() => PoolManager.Get("Spark")).Entry!.Id);

        PoolManager.PreloadByGuid("Missing");
        Assert.True(_content.Host.RunUntil(_pools.IsPreloadingDone));      // nobody waits for what never comes
    }

    [Fact]
    public void A_single_thing_is_lent_to_all()
    {
        Fill("Ping");
        var ping = PoolManager.Get("Ping");
        Assert.Same(ping, PoolManager.Get("Ping"));
        PoolManager.Release(ping);
        Assert.Same(ping, PoolManager.Get("Ping"));
    }

    [Fact]
    public void Waiting_takes_a_frame_at_least()
    {
        int frames = 0;
        _pools.StartRoutine(Wait());
        // Nothing was asked for by the test, yet the routine goes on one frame after it began. Had
        // it never resumed, frames would still be 0.
        for (int i = 0; i < 3; i++) _content.Host.Step(0.1f);
        Assert.Equal(1, frames);

        System.Collections.IEnumerator Wait()
        {
            int start = Clock.Frame;
            yield return _pools.WaitForPreloadCompletion();
            frames = Clock.Frame - start;
        }
    }

    [Theory]
    [InlineData(4f, 0f, 4f, 4f)]
    [InlineData(0f, 6f, 6f, 6f)]
    [InlineData(4f, 6f, 5f, 6f)]
    [InlineData(-1f, null, 0f, 0f)]
    public void Statistics_of_levels_are_combined(float a, float? b, float average, float most)
    {
        // A null b leaves the key out of the other dictionary altogether. Two copies of a are
        // needed because each method writes its result into its first argument. The average skips
        // zeros: 4 and 0 give 4, while 4 and 6 give 5.
        Dictionary<string, float> other = b is { } value ? new() { ["x"] = value } : [], first = new() { ["x"] = a }, second = new() { ["x"] = a };
        PoolStats.CombineDictAsZeroExcludingAverage(first, other);
        PoolStats.CombineDictAsMax(second, other);
        Assert.Equal((average, most), (first["x"], second["x"]));
    }

    [Fact]
    public void Statistics_print_as_a_table()
    {
        var stats = new PoolStats();
        stats.OnAssetLoaded("x", 10);
        stats.OnAssetPoolExtended("x", 5);
        stats.OnGetPooledAsset("x", 12);
        // A smaller use later on must not lower the maximum, which stays 12.
        stats.OnGetPooledAsset("x", 2);
        Assert.Equal("id,total_loaded,expansion_loaded,max_usage\nx,10,5,12", stats.GetCsvDataDump());
    }
}
