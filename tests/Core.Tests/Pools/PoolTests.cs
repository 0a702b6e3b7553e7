/*
 * Checks two pools. AmortizedSingleUsePool hands out objects for good and refills its stock a
 * little on each Update; LazyPool lends objects and takes them back. Names supplies the creation
 * methods of the first, and a Listener catches the complaints of the second, which logs instead of
 * throwing.
 */
using Core.Tests.Logging;

namespace Core.Tests.Pools;

public class PoolTests
{
    [Fact]
    public void Stock_is_made_one_a_frame()
    {
        var pool = new Names();
        Assert.True(pool.ConfigurePoolType('a', "Ann", 3, 5));
        // A type can be configured once; the second call is refused.
        Assert.False(pool.ConfigurePoolType('a', "Bob", 9, 9));
        pool.ConfigurePoolType('b', "Ben", 0, 1);
        Assert.Throws<ArgumentOutOfRangeException>(() => pool.ConfigurePoolType('c', "Cat", -1, -1));
        for (int frame = 1; frame <= 5; frame++)
        {
            pool.Update();
            // Three are made at once, then one per Update over both types together, until the
            // targets 5 + 1 = 6 are met.
            Assert.Equal(Math.Min(3 + frame, 6), pool.GetTotalPreCreatedCount());
        }
        pool.EnsurePoolSize('b', 4);
        // EnsurePoolSize fills up at once, without waiting for Update.
        Assert.Equal(4, pool.GetPoolStats('b').CurrentPoolSize);
    }

    [Fact]
    public void A_dry_stock_makes_what_is_asked_for()
    {
        var pool = new Names();
        pool.ConfigurePoolType('a', "Ann", 0, 2);
        Assert.Equal("Ann, ready", pool.Get('a'));
        Assert.Equal("z", pool.Get('z'));
        // The object was made on demand, hence Starved: 1. The unconfigured 'z' is made too but
        // leaves no statistics.
        Assert.Equal("Synced object pool a: [Used: 1] [Created: 1] [Starved: 1] [Buffer: 2]" + Environment.NewLine, pool.GetDebugStats());
        Assert.Equal("", pool.GetDebugStats('z'));
        Assert.Equal(0, pool.GetPoolStats('z').TotalCreated);
    }

    private sealed class Names : AmortizedSingleUsePool<char, string>
    {
        private string _prepared = "";

        protected override string CreateOneOutOfPool(char type) => $"{type}";
        protected override string CreateOneFromPool(Pool pool) => _prepared = pool.Prototype + ", ready";
        /// <summary>
        /// Preparation must directly follow creation, on the same object.
        /// </summary>
        protected override void PreparePooledObject(string obj) => Assert.Equal(_prepared, obj);
    }

    [Fact]
    public void What_comes_back_is_cleared_and_lent_again()
    {
        using var console = new Listener();
        var pool = new LazyPool<List<int>>(list => list.Clear(), initialSize: 1, growBy: 5);
        var first = pool.Take();
        first.V!.Add(1);
        var list = first.V;
        Assert.NotSame(list, pool.TakeWrapperless());

        first.Return();
        // Returning empties the wrapper, so its old holder can not reach a list that is lent to
        // someone else.
        Assert.Null(first.V);
        // Disposing after Return is reported and must not put the list in stock twice.
        first.Dispose();
        Assert.Equal(["Returning pooled object multiple times"], console.Lines);
        Assert.Same(list, pool.TakeWrapperless());
        Assert.Empty(list);
    }

    [Theory]
    [InlineData(0, "Pool of Object is empty")]
    [InlineData(-1, "Unable to grow pool of Object")]
    public void A_pool_that_can_not_grow_says_so(int growBy, string message)
    {
        using var console = new Listener();
        // The caller gets a wrapper around null, not an exception.
        Assert.Null(new LazyPool<object>(null, 0, growBy).Take().V);
        Assert.Equal([message], console.Lines);
    }
}
