/*
 * Keeps three tallies by pool id, fed by PoolEntry as it makes and hands out copies. The Combine
 * methods fold another PoolStats into this one, either by maximum or by a running average, and
 * change only this one. The totals, fractions and CSV text are worked out from the tallies on
 * request.
 */
using System.Globalization;
using System.Text;

namespace Game.Floor;

/// Counts, for each pool, what was made, what was made in need, and how much of it was out at once.
public sealed class PoolStats
{
    // Floats, so that averages fit too.
    private readonly Dictionary<string, float> _poolSizeDict = [], _poolExtensionDict = [], _poolMaxUsageDict = [];

    public void OnAssetLoaded(string id, int count) => _poolSizeDict.AddOrCombine(id, count);
    /// <summary>
    /// PoolEntry reports extension copies to OnAssetLoaded as well, so they are part of the pool
    /// size too.
    /// </summary>
    public void OnAssetPoolExtended(string id, int count) => _poolExtensionDict.AddOrCombine(id, count);

    public void OnGetPooledAsset(string id, int totalUsage)
    {
        if (!_poolMaxUsageDict.TryGetValue(id, out float most) || totalUsage > most) _poolMaxUsageDict[id] = totalUsage;
    }

    public void Reset()
    {
        _poolSizeDict.Clear();
        _poolExtensionDict.Clear();
        _poolMaxUsageDict.Clear();
    }

    public void CombineAsMax(PoolStats other) => Combine(other, CombineDictAsMax);
    /// <summary>
    /// With 8, 4, 0 and 4 in turn the result goes 8, 6, 6, 5: a zero leaves the average as it is,
    /// and the first positive value is taken whole.
    /// </summary>
    public void CombineAsZeroExcludingAverage(PoolStats other) => Combine(other, CombineDictAsZeroExcludingAverage);

    private void Combine(PoolStats other, Action<Dictionary<string, float>, Dictionary<string, float>> rule)
    {
        rule(_poolSizeDict, other._poolSizeDict);
        rule(_poolMaxUsageDict, other._poolMaxUsageDict);
        rule(_poolExtensionDict, other._poolExtensionDict);
    }

    public static void CombineDictAsMax(Dictionary<string, float> dict, Dictionary<string, float> other) =>
        Combine(dict, other, static (a, b) => MathF.Max(a, b ?? 0));

    /// Each level halves the weight of all before it.
    public static void CombineDictAsZeroExcludingAverage(Dictionary<string, float> dict, Dictionary<string, float> other) =>
        Combine(dict, other, static (a, b) => b is > 0 ? a > 0 ? (a + b.Value) * 0.5f : b.Value : MathF.Max(a, 0));

    private static void Combine(Dictionary<string, float> dict, Dictionary<string, float> other, Func<float, float?, float> rule)
    {
        foreach (string id in dict.Keys.ToArray()) dict[id] = rule(dict[id], other.TryGetValue(id, out float b) ? b : null);
        // Ids known only to the other side come in unchanged; TryAdd leaves the ones just combined
        // alone.
        foreach (var (id, b) in other) dict.TryAdd(id, b);
    }

    public float GetTotalPoolSize() => _poolSizeDict.Values.Sum();
    public float GetTotalMaxUsage() => _poolMaxUsageDict.Values.Sum();
    public float GetTotalPoolExpansions() => _poolExtensionDict.Values.Sum();
    /// <summary>
    /// 30 made with a top usage of 20 gives 0.5, half as many again as were needed. With no usage
    /// the float division gives infinity or NaN, not an exception.
    /// </summary>
    public float GetPoolOversizeFraction() => (GetTotalPoolSize() - GetTotalMaxUsage()) / GetTotalMaxUsage();
    public float GetExtendedPoolFraction() => GetTotalPoolExpansions() / GetTotalPoolSize();

    public string GetCsvDataDump()
    {
        var csv = new StringBuilder("id,total_loaded,expansion_loaded,max_usage");
        foreach (var (id, size) in _poolSizeDict)
            csv.Append('\n').Append(id).Append(',').Append(Print(size))
                .Append(',').Append(Print(_poolExtensionDict.GetValueOrDefault(id)))
                .Append(',').Append(Print(_poolMaxUsageDict.GetValueOrDefault(id)));
        return csv.ToString();

        static string Print(float count) => count.ToString("G7", CultureInfo.CurrentCulture);
    }
}
