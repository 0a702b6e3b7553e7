/*
 * Filters characters and puts the best first. A caller fetches the shared filter of a type with
 * GetTargetingFilter, gives it its data and passes it to SortAndFilter, which collects accepted
 * candidates in SortingMatches, sorts them, copies the first ones to the caller's list and clears
 * the filter. GetCharacterAtPosition is such a search around one point. SortTargetList is
 * separate: it reorders a finished list without filtering. Since filters and working lists are
 * shared, one search must end before the next begins, and none may start from inside a filter.
 */
using System.Runtime.InteropServices;
using Game.Client;
using static Game.Battle.AimAssistDef;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

public static partial class Targeting
{
    /// <summary>
    /// Keyed by the exact filter type, which is why the cast in GetTargetingFilter holds. A
    /// filter's data lasts from setting it until SortAndFilter clears it.
    /// </summary>
    private static readonly Dictionary<Type, TargetingFilter> _filters = [];

    /// <summary>
    /// Ascending in both, with the stat deciding among equal priorities. Stats where more is better
    /// are negated to fit: maximum healths of 900 and 400 become -900 and -400, so 900 leads.
    /// </summary>
    private static readonly Comparison<(float Stat, int Priority, CharacterGo Character)> ByPriorityAndStat =
        (a, b) => a.Priority != b.Priority ? a.Priority.CompareTo(b.Priority) : a.Stat.CompareTo(b.Stat);

    /// There is one of each kind, for all searches.
    public static T GetTargetingFilter<T>() where T : TargetingFilter, new()
    {
        if (!_filters.TryGetValue(typeof(T), out var filter)) _filters[typeof(T)] = filter = new T();
        return (T)filter;
    }

    /// Of several at the point, the one next to the source.
    public static CharacterGo? GetCharacterAtPosition(CharacterGo source, AimFilterDef aimFilter, Vector2 worldPos, bool includeOnTargetPriority,
        HitTest hitTest = HitTest.Shape)
    {
        _candidates.Clear();
        // A radius of 0 makes the circle the point itself, so what counts as being there is left
        // to the hit test.
        GetCharactersInCircle(source.LevelScene.Registry, worldPos, 0, includeOnTargetPriority, hitTest).AddTo(_candidates);
        var matches = _matchesCache;
        SortAndFilter(_candidates, GetTargetingFilter<GetCharacterAtPositionFilter>().SetData(aimFilter), source, SortingType.Closest, false, 1, ref matches);
        // Has to be read before the shared list is emptied, which keeps it from holding on to
        // characters between searches.
        var found = matches.Count > 0 ? matches[0] : null;
        matches.Clear();
        _candidates.Clear();
        return found;
    }

    /// The best first. Priorities come before what is sorted by; a count below 0 is no limit.
    public static void SortAndFilter(
        IEnumerable<CharacterGo> possibleMatches, TargetingFilter targetingFilter, CharacterGo? source, SortingType sortMethod, bool sortByPriority,
        int maxCount, ref List<CharacterGo> matches, ICharacterDistanceMeasurer? distanceMeasurer = null)
    {
        // The candidates must not come from this same list, as they would be gone before they are
        // read.
        matches.Clear();
        SortingMatches.Clear();
        // Without a source, distances are measured from the world's origin. That matters for
        // Closest and Furthest, not for the other sortings.
        var sortFrom = source?.Position ?? Vector2.Zero;
        // When neither is asked for, matches keep the order of the candidates.
        bool sorts = sortMethod != SortingType.None || sortByPriority;

        if (possibleMatches is List<CharacterGo> list)
            foreach (var candidate in CollectionsMarshal.AsSpan(list)) Add(candidate);
        else
            foreach (var candidate in possibleMatches) Add(candidate);

        if (sorts) SortingMatches.Sort(ByPriorityAndStat);
        // Five matches with a count of 3 give 3, with -1 all 5, with 0 none.
        int count = maxCount >= 0 ? Math.Min(maxCount, SortingMatches.Count) : SortingMatches.Count;
        for (int i = 0; i < count; i++) matches.Add(SortingMatches[i].Character);
        SortingMatches.Clear();
        // The filter is empty afterwards, so its data must be set again before another search.
        targetingFilter.Clear();

        void Add(CharacterGo? candidate)
        {
            // Unsorted, the first accepted ones are the result, so the filter is not asked once
            // enough are found. When sorting, a later candidate can still be the best and all must
            // be seen. A negative count equals no list size and so does not stop anything.
            if (!candidate.Exists() || !sorts && SortingMatches.Count == maxCount || !targetingFilter.Accept(source, candidate)) return;
            // Without priorities all get 0 and the stat decides. For distances the stat has the
            // target's AggroRange taken off: 300 away with a range of 100 counts as 200 and comes
            // before 250 with none.
            SortingMatches.Add((CalcSortingStat(sortFrom, candidate, sortMethod, distanceMeasurer), sortByPriority ? (int)candidate.PriorityType : 0,
                candidate));
        }
    }

    /// The lower, the better.
    public static float CalcSortingStat(Vector2 sortFrom, CharacterGo target, SortingType sortMethod, ICharacterDistanceMeasurer? distanceMeasurer = null) =>
        sortMethod switch
    {
        SortingType.None => 0,
        SortingType.Closest => DistanceStat(sortFrom, target, distanceMeasurer),
        SortingType.Furthest => -DistanceStat(sortFrom, target, distanceMeasurer),
        SortingType.LeastHealthFraction => target.HealthNormalised,
        SortingType.MostHealthFraction => -target.HealthNormalised,
        SortingType.LeastHealthAbs => target.Hitpoints,
        SortingType.MostHealthAbs => -target.Hitpoints,
        SortingType.LowestMaxHealth => target.MaxHitpoints,
        SortingType.HighestMaxHealth => -target.MaxHitpoints,
        SortingType.HighestDamageOutput => -CombatMaths.CalcDamageOutputStatForTargeting(target),
        SortingType.LowestDamageOutput => CombatMaths.CalcDamageOutputStatForTargeting(target),
        SortingType.MostHealthLostFraction => target.MaxHitpoints > 0 ? -target.HealthMissing / target.MaxHitpoints : 0,
        SortingType.MostHealthLostAbs => -target.HealthMissing,
        _ => throw new ArgumentOutOfRangeException(nameof(sortMethod), sortMethod, null),
    };

    /// Those that draw fire count as nearer.
    private static float DistanceStat(Vector2 from, CharacterGo target, ICharacterDistanceMeasurer? measurer) =>
        (measurer?.MeasureCharacterPointDistance(target, from) ?? MathTools.Distance(from, target.Position)) - target.Def.AggroRange;

    /// <summary>
    /// Sorts in place; a value without a case below leaves the order as it is.
    /// </summary>
    public static void SortTargetList(List<CharacterGo> targets, TargetSortingData referenceData, CombatMaths.TargetFilter sortAlgo)
    {
        var from = referenceData.referencePos;
        switch (sortAlgo)
        {
            case CombatMaths.TargetFilter.HighestLevel: targets.Sort(new SortingTools.TargetLevelDistComparer(from)); break;
            case CombatMaths.TargetFilter.ClosestToCenter: targets.Sort(new SortingTools.TargetDistComparer(from, true)); break;
            case CombatMaths.TargetFilter.FurthestFromCenter: targets.Sort(new SortingTools.TargetDistComparer(from, false)); break;
            case CombatMaths.TargetFilter.LowestHealthAbs: ByHealth(SortingTools.HealthComparisonMode.AbsRemaining, true); break;
            case CombatMaths.TargetFilter.HighestHealthAbs: ByHealth(SortingTools.HealthComparisonMode.AbsRemaining, false); break;
            case CombatMaths.TargetFilter.LowestHealthNormalized: ByHealth(SortingTools.HealthComparisonMode.NormalizedRemaining, true); break;
            case CombatMaths.TargetFilter.HighestHealthNormalized: ByHealth(SortingTools.HealthComparisonMode.NormalizedRemaining, false); break;
            // Health missing runs against health remaining, so the most missing comes first by
            // sorting in descending order.
            case CombatMaths.TargetFilter.MostHealthMissingAbs: ByHealth(SortingTools.HealthComparisonMode.AbsMissing, false); break;
            case CombatMaths.TargetFilter.LeastHealthMissingAbs: ByHealth(SortingTools.HealthComparisonMode.AbsMissing, true); break;
            case CombatMaths.TargetFilter.Random: Dice.Shuffle(targets); break;
            // Needs the whole reference data, where the others make do with its position.
            case CombatMaths.TargetFilter.Perpendicular: targets.Sort(new SortingTools.TargetPerpendicularComparer(referenceData)); break;
        }

        void ByHealth(SortingTools.HealthComparisonMode mode, bool ascending) => targets.Sort(new SortingTools.TargetHealthComparer(mode, ascending, from));
    }
}
