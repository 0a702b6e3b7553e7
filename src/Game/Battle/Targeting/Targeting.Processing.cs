/*
 * Applies the rules of a TargetProcessingDef to an aim and gives the place and direction to use.
 * ProcessAimResult turns away characters that are gone and fills in default rules;
 * ProcessAimResultInternal then picks the rule by what is aimed at: a position, the source itself
 * or another character. The matching ProcessRule method computes the place, after which
 * ApplyOffsets and KeepInWorld adjust it, in that order. Changed aims are built by Processed and
 * become position aims, while Unmodified passes the aim on as it came. A refused rule yields
 * NoneResults and skips the adjustments.
 */
using static Game.Battle.AimResult;
using static Game.Battle.TargetProcessingDef;

namespace Game.Battle;

/// Turns what was aimed at into the place that an ability uses.
public static partial class Targeting
{
    public static void ProcessAimResult(CharacterGo source, TargetProcessingDef? processRules, in AimResult aimResult, out AimResult processedAim)
    {
        if (aimResult.Mode == ModeType.Character && !aimResult.Character.Exists()) processedAim = NoneResults;
        else ProcessAimResultInternal(source, processRules ?? DefaultValue, aimResult, false, out processedAim);
    }

    /// <summary>
    /// Character mode needs a character that is not null here. ProcessAimResult has checked that; a
    /// direct caller must do it itself.
    /// </summary>
    public static void ProcessAimResultInternal(CharacterGo source, TargetProcessingDef processRules, in AimResult aimResult, bool allowPathfinderTraces,
        out AimResult processedAim)
    {
        processedAim = NoneResults;
        bool processed;
        switch (aimResult.Mode)
        {
            case ModeType.None: return;
            case ModeType.Position:
                processed = ProcessRuleForAimResultPosition(processRules.GetPositionRule(), source, aimResult, out processedAim);
                break;
            // Stands before the general character case, so that aiming at oneself uses the self
            // rule and skips the archetype check.
            case ModeType.Character when aimResult.Character == source:
                processed = ProcessRuleForAimResultSelf(processRules.GetSelfRule(), source, aimResult, out processedAim);
                break;
            case ModeType.Character:
                if (aimResult.Character!.ArcheType is not (ArcheType.Character or ArcheType.Building))
                    throw new ArgumentOutOfRangeException(nameof(aimResult), aimResult.Character.ArcheType, null);
                processed = ProcessRuleForAimResultCharacter(GetProcessRuleForTarget(source, processRules, aimResult.Character), source, aimResult,
                    out processedAim);
                break;
            default:
                Log.Combat?.Error($"Invalid aim result for character SID {source.SyncedObjectId} of type {source.TypeId}");
                return;
        }
        // A refused aim is NoneResults by now and must not be given a position by the steps below.
        if (!processed) return;

        // Offsets come first because they can push the place over the border; clamping before them
        // would not hold. Both steps also run for Unmodified.
        ApplyOffsets(source, processRules, aimResult, ref processedAim);
        KeepInWorld(source, ref processedAim);
    }

    /// <summary>
    /// A target that is null or gone is treated as a position, and the source is recognised before
    /// its archetype is looked at. Giants have a rule apart from other characters.
    /// </summary>
    public static TargetUsage GetProcessRuleForTarget(CharacterGo source, TargetProcessingDef processRules, CharacterGo? target)
    {
        if (!target.Exists()) return processRules.GetPositionRule();
        if (target == source) return processRules.GetSelfRule();
        return target.ArcheType switch
        {
            ArcheType.Character => target.SizeComponent.IsGiant() ? processRules.GetGiantRule() : processRules.GetCharacterRule(),
            ArcheType.Building => processRules.GetBuildingRule(),
            _ => TargetUsage.Unmodified,
        };
    }

    public static bool ProcessRuleForAimResultSelf(TargetUsage rule, CharacterGo source, in AimResult aimResult, out AimResult processedAim)
    {
        // Far enough out, the point merely picks the side of the rim. For a round body of radius
        // 20 at (0, 0) facing (0, 1), the point (0, 100) leads to (0, 20) in front, and (0, -100)
        // to (0, -20) behind.
        const float Away = 100;     // any point outside the body
        var (body, position, facing) = (CharacterShape.Of(source), source.Position, source.Forward);
        switch (rule)
        {
            case TargetUsage.Unmodified:
                processedAim = aimResult;
                return true;
            case TargetUsage.AsPosition: return Processed(source, aimResult, position, facing, out processedAim);
            case TargetUsage.PlaceMeBehind: return Processed(source, aimResult, body.GetClosestPointOnRim(position - facing * Away), facing, out processedAim);
            case TargetUsage.InFrontOf or TargetUsage.PlaceMeInFrontOf:
                return Processed(source, aimResult, body.GetClosestPointOnRim(position + facing * Away), facing, out processedAim);
            default: return Refuse(rule, source, out processedAim);
        }
    }

    public static bool ProcessRuleForAimResultCharacter(TargetUsage rule, CharacterGo source, in AimResult aimResult, out AimResult processedAim)
    {
        // Compared with a squared length, so it stands for about 0.003 world units, where
        // SamePlace stands for about 0.0003.
        const float SameRimPoint = 1e-5f;
        var (target, from) = (aimResult.Character!, source.Position);
        var body = CharacterShape.Of(target);
        // Goes into the rim lookup for the two PlaceMe rules, where the source itself is to stand;
        // InFrontOf uses the bare rim.
        float radius = CharacterShape.Of(source).EnclosingCircleRadius();
        Vector2 place;
        switch (rule)
        {
            case TargetUsage.Unmodified:
                processedAim = aimResult;
                return true;
            case TargetUsage.InFrontOf:
                place = body.GetClosestPointOnRim(from);
                // Points from the source to the rim. A source standing right on that point has no
                // such direction and keeps its own.
                return Processed(target, aimResult, place, DirectionOr(place - from, SamePlace, source.Forward), out processedAim);
            case TargetUsage.PlaceMeInFrontOf:
                place = body.GetClosestPointOnRim(from, radius);
                // Points from the new place to the target's centre, so whoever is put there looks
                // at the target.
                return Processed(target, aimResult, place, DirectionOr(target.Position - place, SameRimPoint, source.Forward), out processedAim);
            case TargetUsage.AsPosition:
                return Processed(target, aimResult, target.Position, DirectionOr(target.Position - from, SamePlace, source.Forward), out processedAim);
            case TargetUsage.PlaceMeBehind:
                place = body.GetFurthestPointOnRim(from, radius);
                // Looks back at the target from its far side. If place and centre coincide, the
                // target's facing is used, unlike in the other cases, which fall back to the
                // source's.
                return Processed(target, aimResult, place, DirectionOr(target.Position - place, SameRimPoint, target.Forward), out processedAim);
            default: return Refuse(rule, source, out processedAim);
        }
    }

    public static bool ProcessRuleForAimResultPosition(TargetUsage rule, CharacterGo source, in AimResult aimResult, out AimResult processedAim)
    {
        processedAim = aimResult;
        if (rule == TargetUsage.Unmodified) return true;

        var (from, point) = (source.Position, aimResult.Position);
        var way = point - from;
        // A point on the source gives no direction to normalise or to shift along, so the point
        // stays and the source's facing is used. This comes before the rule is examined, so it
        // holds for rules that would be refused further down.
        if (way.SqrLength <= SamePlace) return Processed(aimResult.Character, aimResult, point, source.Forward, out processedAim);

        float radius = CharacterShape.Of(source).EnclosingCircleRadius();
        var direction = way.Normalized;
        // With the source at (0, 0), the point at (100, 0) and a radius of 20, PlaceMeInFrontOf
        // gives (80, 0), AsPosition and InFrontOf (100, 0), and PlaceMeBehind (120, 0).
        return rule switch
        {
            TargetUsage.InFrontOf or TargetUsage.AsPosition => Processed(aimResult.Character, aimResult, point, direction, out processedAim),
            TargetUsage.PlaceMeInFrontOf =>
                Processed(aimResult.Character, aimResult, CalcNewPositionOffsetFromTargetTowardsSource(from, point, radius), direction, out processedAim),
            TargetUsage.PlaceMeBehind => Processed(aimResult.Character, aimResult, point + direction * radius, direction, out processedAim),
            _ => Refuse(rule, source, out processedAim),
        };
    }

    /// The target itself where the distance would go past the source.
    public static Vector2 CalcNewPositionOffsetFromTargetTowardsSource(Vector2 sourcePos, Vector2 targetPos, float distance)
    {
        var way = sourcePos - targetPos;
        float length = way.Length;
        // For points 10 apart, a distance of 4 gives a place 4 from the target and 6 from the
        // source; 10 or more gives the target. A negative distance goes beyond the target, away
        // from the source. The length test also prevents a division by zero.
        return length <= 0 || distance >= length ? targetPos : targetPos + way / length * distance;
    }

    private const float SamePlace = 1e-7f;      // squared distance

    private static Vector2 DirectionOr(Vector2 way, float tolerance, Vector2 otherwise) => way.SqrLength <= tolerance ? otherwise : way.Normalized;

    /// <summary>
    /// Keeps the character for reference although the mode becomes Position, and carries altitude
    /// and catch area over. Returning true lets the rule methods end in a single return.
    /// </summary>
    private static bool Processed(CharacterGo? character, in AimResult aim, Vector2 position, Vector2 direction, out AimResult processedAim)
    {
        processedAim = Create(ModeType.Position, character, position, direction, aim.Altitude, aim.CustomCatchArea);
        return true;
    }

    private static bool Refuse(TargetUsage rule, CharacterGo source, out AimResult processedAim)
    {
        Log.Combat?.Error($"Invalid target processing rule {rule} for character SID {source.SyncedObjectId} of type {source.TypeId}");
        processedAim = NoneResults;
        return false;
    }

    /// The offset towards the source wins.
    private static void ApplyOffsets(CharacterGo source, TargetProcessingDef rules, in AimResult aimResult, ref AimResult processedAim)
    {
        if (rules.DistanceOffsetTowardsSelf == 0 && rules.DistanceOffsetTowardsTarget == 0) return;

        var rim = CharacterShape.Of(source).GetClosestPointOnRim(processedAim.Position);
        if (rules.DistanceOffsetTowardsSelf != 0)
        {
            // For a character aim the offset starts at the target's near rim, which discards the
            // place that the rule computed. With the source's rim at 20, the target's at 100 and
            // an offset of 30, the place is 70.
            var target = aimResult.Mode == ModeType.Character
                ? CharacterShape.Of(aimResult.Character!).GetClosestPointOnRim(source.Position) : processedAim.Position;
            processedAim.Position3D = CalcNewPositionOffsetFromTargetTowardsSource(rim, target, rules.DistanceOffsetTowardsSelf);
            return;
        }
        // Measured from the source's rim along the processed direction, so how far away the target
        // is plays no part. A wall ends it early, a stamp does not.
        TraceCollision(source, rim + processedAim.Direction * rules.DistanceOffsetTowardsTarget, true, out var reached);
        processedAim.Position3D = reached;
    }

    private static void KeepInWorld(CharacterGo source, ref AimResult aim)
    {
        var world = source.LevelGo.Collision;
        // Clamps the axes separately and leaves the direction alone: with bounds from 0 to 1000,
        // an X of 1003 becomes 995.
        aim.Position3D.X = MathTools.Clamp(aim.Position3D.X, world.WorldBoundsXMin + WorldBorder, world.WorldBoundsXMax - WorldBorder);
        aim.Position3D.Y = MathTools.Clamp(aim.Position3D.Y, world.WorldBoundsYMin + WorldBorder, world.WorldBoundsYMax - WorldBorder);
        // Just reports it; the aim is still handed out.
        if (!source.LevelGo.PathFinder.IsValidCoordinate(LevelGo.ToPathFinderTile(aim.Position)))
            Log.Combat?.Warning($"Target Processing produced a position outside of the world, SID {source.SyncedObjectId}");
    }
}
