/*
 * Describes the area an ability or spell reaches: its shape and, for circles and cones, its size.
 * Circles get a size word found by CategoryOf from the AREAS thresholds, cones their angle in
 * degrees.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// Whom an area finds. None where there is none.
    public static StatsOutputData? CreateStatsOutput(CatchArea catchArea, TargetTeam? targetTeam = null)
    {
        // Callers must expect null here, as AddArea does.
        if (catchArea.IsNone()) return null;
        var list = new StatsOutputData(DataType.CatchArea, " ");
        switch (catchArea.AreaShape)
        {
            case CatchArea.Shape.AimTarget: list.Put(StatType.Target, targetTeam is null ? STS_SHAPE_SINGLE : OneOf(targetTeam.Value)); break;
            case CatchArea.Shape.Circle:
                list.Put(StatType.Target, STS_SHAPE_CIRCLE);
                // The thresholds are compared with the diameter: radius 3 is looked up as 6.
                list.Put(StatType.Radius, LocalizationGlobals.GetLocalizedKey(CategoryOf(catchArea.CircleRadius * 2)));
                break;
            case CatchArea.Shape.Line: list.Put(StatType.Target, STS_SHAPE_LINE); break;
            case CatchArea.Shape.Cone:
                list.Put(StatType.Target, STS_SHAPE_CONE);
                list.Put(StatType.Angle, catchArea.ConeAngle, "{0:0}°");
                break;
            case CatchArea.Shape.Path or CatchArea.Shape.MultiplePaths: list.Put(StatType.Target, STS_SHAPE_PATH); break;
            default: throw new ArgumentOutOfRangeException(nameof(catchArea), catchArea.AreaShape, null);
        }
        return list;
    }

    /// <summary>
    /// Any team other than SameTeam reads as an enemy.
    /// </summary>
    private static LocalizedKey OneOf(TargetTeam team) => team == TargetTeam.SameTeam ? STS_TARGET_HERO : STS_TARGET_ENEMY;

    /// <summary>
    /// Returns the last category whose threshold does not exceed the size. With thresholds 1, 2 and
    /// 4, size 3 stops at 4 and keeps the category of 2. This needs AREAS to rise in enum order and
    /// to hold each category.
    /// </summary>
    private static AreaCategory CategoryOf(float size)
    {
        var found = AreaCategory.ExtraTiny;
        foreach (var category in Enum.GetValues<AreaCategory>())
        {
            if (AREAS[category] > size) break;
            found = category;
        }
        return found;
    }
}
