/*
 * Decides whether one boost is a better or worse version of another, or a different thing.
 * CompareBoostInstances expands both into their definitions and compares them pair by pair;
 * CompareBoostDefs joins the verdicts on targets, effects and durations. All verdicts are merged
 * by CombineComparisonResults, where Same changes nothing and a contradiction gives Mixed for
 * good. Durations depend on the progress of the run, so call SetContext before comparing.
 */
using Game.Floor;
using Proto;
using Proto.GameData.Boosts;

namespace Game.Battle;

/// Tells variants of one boost from different boosts, so that an offer never holds two grades of the same.
public sealed partial class BoostComparer
{
    /// Of the first against the second, for who takes it. `Mixed`: they can't be compared.
    public enum ComparisonResult { Same, Superior, Inferior, Mixed }

    /// <summary>
    /// Working lists, reused by CompareBoostInstances to spare new ones at each call. One comparer
    /// can therefore run only one comparison at a time.
    /// </summary>
    private readonly List<Boost> _xBoosts = [], _yBoosts = [];
    private readonly List<BoostDef> _xBoostDefs = [], _yBoostDefs = [];
    private int _numRoomsCompleted, _numRooms;

    /// <summary>
    /// Until this is called no rooms are left, and positive durations all come out as Same.
    /// </summary>
    public void SetContext(int numRoomsCompleted, int numRooms) => (_numRoomsCompleted, _numRooms) = (numRoomsCompleted, numRooms);

    /// <summary>
    /// Same is neutral, equal verdicts stay, and the rest is Mixed: Superior with Same is Superior,
    /// Superior with Inferior is Mixed. Once Mixed, a result stays so, and the order of merging
    /// doesn't matter.
    /// </summary>
    public static ComparisonResult CombineComparisonResults(ComparisonResult a, ComparisonResult b) =>
        a == b || b == ComparisonResult.Same ? a : a == ComparisonResult.Same ? b : ComparisonResult.Mixed;

    private static ComparisonResult Combine(params ReadOnlySpan<ComparisonResult> results)
    {
        var all = ComparisonResult.Same;
        foreach (var result in results) all = CombineComparisonResults(all, result);
        return all;
    }

    /// The bigger value is the better one.
    private static ComparisonResult CompareValue(double x, double y) =>
        x > y ? ComparisonResult.Superior : x < y ? ComparisonResult.Inferior : ComparisonResult.Same;

    /// <summary>
    /// Pairs are taken as double, so whole and fractional fields can stand in one list. Without
    /// pairs the result is Same.
    /// </summary>
    private static ComparisonResult CompareValues(params ReadOnlySpan<(double X, double Y)> pairs)
    {
        var all = ComparisonResult.Same;
        foreach (var (x, y) in pairs) all = CombineComparisonResults(all, CompareValue(x, y));
        return all;
    }

    /// <summary>
    /// Same and Mixed read alike from both sides, so they stay.
    /// </summary>
    private static ComparisonResult Flip(ComparisonResult result) => result switch
    {
        ComparisonResult.Superior => ComparisonResult.Inferior,
        ComparisonResult.Inferior => ComparisonResult.Superior,
        _ => result,
    };

    public ComparisonResult CompareBoostInstances(BoostInstance x, BoostInstance y)
    {
        var tools = Rozaru.GameData.Get()!.BoostTools;
        BoostTools.GetBoostDefsForBoostInstance(x, tools, _xBoosts, _xBoostDefs);
        BoostTools.GetBoostDefsForBoostInstance(y, tools, _yBoosts, _yBoostDefs);
        var all = ComparisonResult.Same;
        // The shorter list is filled up with null, which weighs as nothing: two helpful boosts
        // against the first alone give Same, then Superior, so Superior. If the extra one harms,
        // it is Inferior. Mixed ends the loop, as nothing can change it any more.
        for (int i = 0; i < Math.Max(_xBoostDefs.Count, _yBoostDefs.Count) && all != ComparisonResult.Mixed; i++)
            all = CombineComparisonResults(all, CompareBoostDefs(_xBoostDefs.ElementAtOrDefault(i), _yBoostDefs.ElementAtOrDefault(i)));
        return all;
    }

    public ComparisonResult CompareBoostDefs(BoostDef? x, BoostDef? y)
    {
        if (x is null && y is null) return ComparisonResult.Same;
        // Having a boost is compared with not having it, so only its bias counts, not its size.
        if (y is null) return CompareToNothing(x!);
        if (x is null) return Flip(CompareToNothing(y));
        // A helpful and a harmful boost are never grades of one another, and the steps below rely
        // on both sides having the same bias.
        if (x.Bias == BoostBias.Invalid || x.Bias != y.Bias) return ComparisonResult.Mixed;
        var all = CombineComparisonResults(CompareBoostTargets(x, y), CompareBoostEffects(x, y));
        return CombineComparisonResults(all, CompareBoostDurations(x, y));
    }

    private static ComparisonResult CompareToNothing(BoostDef boost) => boost.Bias switch
    {
        BoostBias.Positive => ComparisonResult.Superior,
        BoostBias.Negative => ComparisonResult.Inferior,
        _ => ComparisonResult.Mixed,
    };

    /// More or fewer targets don't make a boost better, only different ones make it another.
    private static ComparisonResult CompareBoostTargets(BoostDef x, BoostDef y)
    {
        if (x.Target is not { } a || y.Target is not { } b || a.Team != b.Team) return ComparisonResult.Mixed;
        var all = Combine(CompareTargetFilterLists(a.ElementsAllowed, b.ElementsAllowed, x.Bias),
            CompareTargetFilterLists(a.RolesAllowed, b.RolesAllowed, x.Bias), CompareTargetFilterLists(a.TraitsAllowed, b.TraitsAllowed, x.Bias),
            CompareTargetFilterLists(a.CharactersAllowed, b.CharactersAllowed, x.Bias),
            CompareTargetFilterLists(a.RangesAllowed, b.RangesAllowed, x.Bias));
        // The direction is dropped, but a contradiction isn't: if x allows more elements and y
        // more roles, the lists disagree, and the boosts count as different.
        return all == ComparisonResult.Mixed ? all : ComparisonResult.Same;
    }

    /// Value by value, in their order. To reach more targets is better for a boost that helps, and worse for one that harms.
    public static ComparisonResult CompareTargetFilterLists<T>(IReadOnlyList<T>? x, IReadOnlyList<T>? y, BoostBias bias)
    {
        var broader = bias == BoostBias.Positive ? ComparisonResult.Superior : ComparisonResult.Inferior;
        // An empty or missing list filters nothing, so it reaches more targets than a filled one.
        if (x is not { Count: > 0 }) return y is { Count: > 0 } ? broader : ComparisonResult.Same;
        if (y is not { Count: > 0 }) return Flip(broader);
        // The shorter list must be the beginning of the longer one. For a helpful boost [A, B]
        // against [A] is Superior, while [B, A] against [A] is Mixed, because the first places
        // differ.
        for (int i = 0; i < Math.Min(x.Count, y.Count); i++)
            if (!EqualityComparer<T>.Default.Equals(x[i], y[i])) return ComparisonResult.Mixed;
        return x.Count == y.Count ? ComparisonResult.Same : x.Count > y.Count ? broader : Flip(broader);
    }

    private ComparisonResult CompareBoostDurations(BoostDef x, BoostDef y)
    {
        int left = _numRooms - _numRoomsCompleted;
        // A duration of 0 lasts to the end, and longer ones are cut to the rooms left. With 7 of
        // 10 rooms done, 5 and 0 both give 3 and are Same, while 2 against 0 is shorter: Inferior
        // for a helpful boost, Superior for a harmful one.
        int Rooms(BoostDef boost) => boost.Duration == 0 ? left : Math.Min(boost.Duration, left);
        var longer = CompareValue(Rooms(x), Rooms(y));
        return x.Bias == BoostBias.Positive ? longer : Flip(longer);
    }
}
