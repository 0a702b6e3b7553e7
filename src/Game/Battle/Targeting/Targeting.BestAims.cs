/*
 * Looks for the aim that catches the most characters, by two methods. For circles, characters are
 * gathered into clusters whose centers are tried from the most valuable down. For lines, cones and
 * paths, a ring of directions round the source is probed and the characters caught by each are
 * counted. Every search sets `result` to none before it stores an aim, or does so through its best
 * so far, so callers can rely on it being overwritten. The circle search works in a static list
 * and must not be nested or run on two threads.
 */
using System.Runtime.InteropServices;

namespace Game.Battle;

/// A crowd of characters.
public record struct TargetCluster(Vector2 center, int numTargets, float totalValue);

/// Searches for the aim that catches the most.
public static partial class Targeting
{
    /// <summary>
    /// With a cluster radius of 100, a body joins when its rim is at most 85 from the center. A
    /// movement multiplier of 1 keeps the center at the plain mean of its members' positions.
    /// </summary>
    private const float SimpleClusteringRadiusMultiplier = 0.85f, SimpleClusteringCenterMovementMultiplier = 1;
    /// <summary>
    /// Sixteen directions lie 22.5 degrees apart. As they start 90 degrees to the side, number 4
    /// points straight ahead.
    /// </summary>
    private const int FanDirections = 16, MostPathDirections = 32;

    private static List<TargetCluster> ReusableClusterResults = new(10);
    /// <summary>
    /// Sorts upwards, so SortClusters has to reverse the list to put the most valuable first.
    /// </summary>
    private static readonly Comparison<TargetCluster> ByValue = (a, b) => a.totalValue.CompareTo(b.totalValue);

    /// Without a function everybody is worth 1.
    public static void PerformSimpleClusterAnalysis(float clusterRadius, Query validTargets, Func<CharacterGo, float>? targetValueFn,
        ref List<TargetCluster> results)
    {
        // The caller's list is emptied and refilled, and its clusters stay in the order they were
        // founded, not sorted by value.
        results.Clear();
        foreach (var character in validTargets.Iterate()) AddToCluster(clusterRadius, character, targetValueFn?.Invoke(character) ?? 1, results);
    }

    /// To the first cluster that is near enough, which moves towards the newcomer, or to one of its own.
    private static void AddToCluster(float clusterRadius, CharacterGo character, float value, List<TargetCluster> clusters)
    {
        var body = CharacterShape.Of(character);
        // Clusters are structs, so they are changed through references into the list's own
        // storage. The list must not grow while the span is in use, which is why a new cluster is
        // added only after the loop.
        foreach (ref var cluster in CollectionsMarshal.AsSpan(clusters))
        {
            if (body.GetDistanceToRim(cluster.center) > clusterRadius * SimpleClusteringRadiusMultiplier) continue;
            // Counted before the center moves, because the step is 1 / numTargets. With members at
            // 0 and 10 the center is 5; a third at 20 moves it by a third of 15, to 10, the mean
            // of all three.
            cluster.numTargets++;
            cluster.totalValue += value;
            cluster.center = Vector2.Lerp(cluster.center, character.Position, SimpleClusteringCenterMovementMultiplier / cluster.numTargets);
            return;
        }
        clusters.Add(new TargetCluster(character.Position, 1, value));
    }

    private static void SortClusters(List<TargetCluster> clusters)
    {
        clusters.Sort(ByValue);
        clusters.Reverse();
    }

    /// Without valid targets, among everybody in the level who may be aimed at.
    public static void CalcBestCircleAimPos(
        CharacterGo source, in CatchArea catchArea, AimAssistDef aimAssistRule, AimFilterDef aimFilter, float targetDetectRange, bool useManualAimRange,
        Query? validTargets, ref AimResult result)
    {
        var clusters = ReusableClusterResults;
        clusters.Clear();
        // A detect range of 0 or less lets everybody through.
        var inRange = new TouchingCircle(source.Position, targetDetectRange);
        if (validTargets is null)
            foreach (var character in new CharacterWalk<TouchingCircle>(source.LevelScene.Registry, null, false, inRange)) Add(character, catchArea);
        else
            foreach (var character in validTargets.Iterate())
                if (inRange.Passes(character)) Add(character, catchArea);
        SortClusters(clusters);

        result = AimResult.NoneResults;
        foreach (var cluster in clusters)
        {
            // The clusters run from high to low, so once one is worth nothing the rest are too.
            if (cluster.totalValue <= 0) break;
            // The aim filter may change or refuse the aim at the center, so the aim that comes out
            // is checked, not the center. The first that holds wins.
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, cluster.center, false, out var aim);
            if (!aim.IsValid() || !DoesPositionFulfilBinaryAimFilter(source, aim, catchArea, aimFilter, false)) continue;
            result = aim;
            break;
        }
        clusters.Clear();

        // The area comes in as a parameter because a local function can't capture an `in`
        // parameter. Whoever can't be aimed at or reached joins with a value of 0: it moves the
        // center, but a cluster of only such characters is never chosen.
        void Add(CharacterGo character, in CatchArea area) =>
            AddToCluster(area.CircleRadius, character,
                CanAimAt(source, character, aimFilter, aimAssistRule) && IsInReach(source, aimFilter, area, character) ? 1 : 0, clusters);
    }

    /// For lines and cones.
    public static void CalcBestAimPosFan(
        CharacterGo source, in CatchArea catchArea, AimAssistDef aimAssistRule, AimFilterDef aimFilter, float targetDetectRange, bool useManualAimRange,
        Query? validTargets, ref AimResult result)
    {
        // The probe goes at least as far as the auto aim range plus the size of the area, even
        // when the detect range is shorter.
        float aimRange = aimFilter.GetAutoAimRange(useManualAimRange), distance = MathF.Max(targetDetectRange, aimRange + catchArea.GetMaxSize());
        if (aimRange > 0) Log.Combat?.Error($"Support for catch area {catchArea.AreaShape} with auto aim range > 0 not yet implemented");

        var (best, most, middle) = (AimResult.NoneResults, 0, Vector2.Zero);
        for (int k = 0; k < FanDirections; k++)
        {
            var aim = Probe(source, aimFilter, catchArea, DirectionOf(source, k, FanDirections), distance);
            if (!aim.IsValid()) continue;

            var (count, sum) = (0, Vector2.Zero);
            foreach (var character in GetCharactersInCatchAreaForAim(source, aim, aimFilter, aimAssistRule, false, validTargets))
                if (IsInReach(source, aimFilter, catchArea, character)) (count, sum) = (count + 1, sum + character.Position);
            // Only a higher count replaces the best, so the earliest direction wins a tie and an
            // empty one never wins. That also keeps the division from meeting a count of 0.
            if (count > most) (best, most, middle) = (aim, count, sum / count);
        }
        result = best;
        if (best.IsNone()) return;

        // Aims again at the mean position of those caught, so that they lie nearer the middle than
        // the fixed direction would put them. The custom area of the winning probe is carried
        // over, and the probe itself stands if this aim comes to none.
        CreateAimResultWithAimFilterModifiers(source, aimFilter, best.CustomCatchArea, middle, false, out var aimAtMiddle);
        if (!aimAtMiddle.IsNone()) result = aimAtMiddle.CopyWithCustomCatchArea(best.CustomCatchArea);
    }

    /// The wider the path, the fewer directions.
    public static void CalcBestPathAimPos(
        CharacterGo source, in CatchArea catchArea, AimAssistDef aimAssistRule, AimFilterDef aimFilter, float targetDetectRange, bool useManualAimRange,
        Query? validTargets, ref AimResult result)
    {
        float distance = PathProbeDistance(catchArea, aimFilter, targetDetectRange, useManualAimRange);
        // The circumference at that distance divided by the width, so that neighbouring paths end
        // about one width apart: 500 * 6.28 / 100 gives 31. A width below 1 counts as 1, which
        // avoids dividing by zero, and a distance of 0 gives no directions and so no aim.
        int directions = (int)MathF.Min(MathF.Round(distance * MathF.Tau / MathF.Max(catchArea.PathWidth, 1)), MostPathDirections);
        TryPaths(source, catchArea, aimAssistRule, aimFilter, distance, directions, validTargets, ref result);
    }

    /// <summary>
    /// The number of directions is fixed here, whatever the width.
    /// </summary>
    public static void CalcBestMultiPathAimPos(
        CharacterGo source, in CatchArea catchArea, AimAssistDef aimAssistRule, AimFilterDef aimFilter, float targetDetectRange, bool useManualAimRange,
        Query? validTargets, ref AimResult result) =>
        TryPaths(source, catchArea, aimAssistRule, aimFilter, PathProbeDistance(catchArea, aimFilter, targetDetectRange, useManualAimRange), FanDirections,
            validTargets, ref result);

    private static float PathProbeDistance(in CatchArea catchArea, AimFilterDef aimFilter, float targetDetectRange, bool useManualAimRange)
    {
        float aimRange = aimFilter.GetAutoAimRange(useManualAimRange);
        if (aimRange > 0) Log.Combat?.Warning("Support for Path catch areas with auto aim range > 0 not yet implemented");
        return MathF.Max(targetDetectRange, aimRange + catchArea.PathScale);
    }

    /// Counts along the straight way, whatever the path does on it.
    private static void TryPaths(
        CharacterGo source, in CatchArea catchArea, AimAssistDef rule, AimFilterDef aimFilter, float distance, int directions, Query? validTargets,
        ref AimResult result)
    {
        result = AimResult.NoneResults;
        int most = 0;
        for (int k = 0; k < directions; k++)
        {
            var direction = DirectionOf(source, k, directions);
            var aim = Probe(source, aimFilter, catchArea, direction, distance);
            if (!aim.IsValid()) continue;

            int count = 0;
            // The aim's own area goes before the ability's, since the aim filter may have given
            // the probe another size.
            var (length, width) = aim.CustomCatchArea.IsNone()
                ? (catchArea.PathScale, catchArea.PathWidth) : (aim.CustomCatchArea.PathScale, aim.CustomCatchArea.PathWidth);
            // The line test knows only geometry, so the aim rules and the reach are checked for
            // each character found.
            foreach (var character in GetCharactersOnLine(source.LevelScene, source.Position, direction, width, length, false, validTargets: validTargets))
                if (CanAimAt(source, character, aimFilter, rule) && IsInReach(source, aimFilter, catchArea, character)) count++;
            if (count > most) (result, most) = (aim, count);
        }
    }

    /// The first one points to the right of where the source looks.
    private static Vector2 DirectionOf(CharacterGo source, int k, int directions) => MathTools.FromAngle(k * 360f / directions + source.ServerAngle - 90);

    /// <summary>
    /// Starts at the rim of the source's body and goes `distance` on from there, so a large source
    /// probes further from its middle. The direction should have length 1, as it is multiplied by
    /// the distance. The aim can be invalid, which callers must check.
    /// </summary>
    private static AimResult Probe(CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, Vector2 direction, float distance)
    {
        var point = CharacterShape.Of(source).GetClosestPointOnRim(source.Position + direction) + direction * distance;
        CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, point, false, out var aim);
        return aim;
    }
}
