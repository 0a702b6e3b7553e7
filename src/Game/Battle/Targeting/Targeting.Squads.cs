/*
 * Judges a control group as a whole, so that squad aiming can skip a player before looking at
 * single members. One test asks about life and team, the other about reach and detect range; the
 * small helpers below them are shared with the random member search. Distances run between shapes
 * rather than centres, so a character's size counts.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public static partial class Targeting
{
    /// Does anybody live, and is anybody on a team that can be aimed at? It need not be the same one.
    public static bool DoesControlGroupFulfilBinaryAimFilter(CharacterGo source, CharacterControlGroup controlGroup, AimFilterDef aimFilter)
    {
        var teams = TeamMaskOf(source, aimFilter.TeamFilter);
        bool anyAlive = false, anyOnTeam = false;
        foreach (var member in controlGroup)
        {
            // Members that are gone are skipped before their state is read. A group that is empty,
            // or has no existing members, fails.
            if (!member.Exists()) continue;
            anyAlive |= member.IsActiveAndNotDead();
            anyOnTeam |= IsTeamInMask(member.Team, teams);
        }
        return anyAlive && anyOnTeam;
    }

    public static bool IsControlGroupInRange(
        CharacterGo source, CharacterControlGroup controlGroup, AimFilterDef aimFilter, in CatchArea catchArea, float targetDetectRangeOrZero,
        bool useManualAimRange)
    {
        // One member is enough, but that same member has to pass both reach and detect range. A
        // detect range of 0 or less sets no limit.
        foreach (var member in controlGroup)
            if (member.Exists() && IsInReach(source, aimFilter, catchArea, member) &&
                (targetDetectRangeOrZero <= 0 || DistanceBetween(source, member) * EnteringSlack <= targetDetectRangeOrZero))
                return true;
        return false;
    }

    /// <summary>
    /// Read once when the class is initialised, so later changes to the table have no effect.
    /// </summary>
    private static readonly float EnteringSlack = SLACK_RANGES[SlackType.Entering];

    private static float DistanceBetween(CharacterGo source, CharacterGo target) => CharacterShape.Of(target).GetDistanceToShape(CharacterShape.Of(source));

    private static bool IsInReach(CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, CharacterGo target) =>
        AttackReachTools.IsWithinAttackReach(source, source.GridSpacePosition, aimFilter, catchArea, target, true);
}
