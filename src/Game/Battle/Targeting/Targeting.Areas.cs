/*
 * Finds the characters in circles, lines, cones and catch areas. The methods that return a walk
 * pair a registry with one of the area tests and settle little more than geometry. Those that fill
 * a list run over such a walk, or over the registry's characters, and add the rules for team,
 * target or aim. Some of them clear the list first and others only add to it, which matters to a
 * caller that gathers from several areas. GetCharacterAtPoint borrows a static list, so it must
 * not run twice at the same time.
 */
using Game.Floor;
using static Game.Battle.CombatMaths;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

/// The characters in an area. What a method returns is walked when it is needed, what takes `matches` fills it at once.
public static partial class Targeting
{
    private const float MarkSize = 25;      // world units, round whoever was found, for developers

    /// `range` lies between the point and the rim of the shape.
    public static CharacterWalk<InCircle> GetCharactersInCircle(GameRegistry registry, Vector2 sourcePos, float range, bool includeOnTargetPriority,
        HitTest hitTest = HitTest.Shape) =>
        new(registry, null, includeOnTargetPriority, new InCircle(sourcePos, range, hitTest));

    /// <summary>
    /// Altitude, team and aim rules are not part of the line test, so callers apply what they need
    /// to the characters that come out.
    /// </summary>
    public static CharacterWalk<OnLine> GetCharactersOnLine(
        ILevelScene scene, Vector2 linePos, Vector2 direction, float width, float length, bool includeOnTargetPriority, HitTest hitTest = HitTest.Shape,
        Query? validTargets = null) =>
        new(scene.Registry, validTargets, includeOnTargetPriority, new OnLine(linePos, direction, width, length, hitTest));

    /// Adds to the matches.
    public static void GetCharactersOnLine(
        ILevelScene scene, Vector2 linePos, Vector2 direction, float width, float length, TeamId includeTeamMask, List<CharacterGo> matches,
        HitTest hitTest = HitTest.Shape)
    {
        // The bool in sixth place picks the overload that returns a walk. The team mask is applied
        // here because that walk has no parameter for it.
        foreach (var character in GetCharactersOnLine(scene, linePos, direction, width, length, true, hitTest))
            if (IsTeamInMask(character.Team, includeTeamMask))
            {
                matches.Add(character);
                if (DebugGlobals.ShowMagic) DebugTools.DrawCircle(character.Position, MarkSize, Color.Yellow);
            }
    }

    /// An aimed character counts wherever it is, as long as it lives.
    public static CharacterWalk<InCatchArea> GetCharactersInCatchArea(ILevelScene scene, in AimResult aimResult, in CatchArea catchArea,
        bool includeOnTargetPriority, Query? validTargets = null) =>
        catchArea.AreaShape == CatchArea.Shape.AimTarget
            ? new(aimResult.Character is { } aimed && aimed.Exists() && !aimed.IsDead() ? aimed : null)
            : new(scene.Registry, validTargets, includeOnTargetPriority, new InCatchArea(aimResult, catchArea));

    /// <summary>
    /// Refills the list with those in the area who also pass the target filter. Two altitudes are
    /// at work: the area's band is relative to the aim, the filter's to the source. With the aim at
    /// 3 and the source at 0, a lower limit of 1 means 4 for the area and 1 for the filter.
    /// </summary>
    public static void GetCharactersInCatchArea(
        CharacterGo source, TargetFilterDef targetFilter, in AimResult aimResult, in CatchArea catchArea, bool includeOnTargetPriority,
        List<CharacterGo> matches)
    {
        matches.Clear();
        // The mask depends on the source and the filter alone, so it is worked out once, before
        // the walk.
        var teams = TeamMaskOf(source, targetFilter.TeamFilter);
        foreach (var character in GetCharactersInCatchArea(source.LevelScene, aimResult, catchArea, includeOnTargetPriority))
            if (DoesTargetFulfilTargetFilter(source, AltitudeOf(source), teams, character, targetFilter)) matches.Add(character);
    }

    /// <summary>
    /// Here the aim filter decides instead of a target filter. It works out the team mask itself
    /// for each character, so none is prepared.
    /// </summary>
    public static void GetCharactersInCatchArea(
        CharacterGo source, AimFilterDef aimFilter, in AimResult aimResult, in CatchArea catchArea, bool includeOnTargetPriority, List<CharacterGo> matches)
    {
        matches.Clear();
        foreach (var character in GetCharactersInCatchArea(source.LevelScene, aimResult, catchArea, includeOnTargetPriority))
            if (DoesTargetFulfilBinaryAimFilter(source, character, aimFilter)) matches.Add(character);
    }

    /// <summary>
    /// Same rules as the list for a target filter, but it stops at the first match and needs no
    /// list.
    /// </summary>
    public static bool HasCharactersInCatchArea(CharacterGo source, TargetFilterDef targetFilter, in AimResult aimResult, in CatchArea catchArea,
        bool includeOnTargetPriority)
    {
        var teams = TeamMaskOf(source, targetFilter.TeamFilter);
        foreach (var character in GetCharactersInCatchArea(source.LevelScene, aimResult, catchArea, includeOnTargetPriority))
            if (DoesTargetFulfilTargetFilter(source, AltitudeOf(source), teams, character, targetFilter)) return true;
        return false;
    }

    /// For a team rather than a character.
    public static void GetCharactersInCatchArea(
        LevelGo? level, TeamId sourceTeam, TargetFilterDef? targetFilter, in AimResult aimResult, in CatchArea catchArea, bool includeOnTargetPriority,
        List<CharacterGo> matches)
    {
        // Cleared before the checks below, so a missing level, filter or game mode gives an empty
        // list and not the matches of an earlier call.
        matches.Clear();
        if (level is null || targetFilter is null || level.GameMode is not { } gameMode) return;

        var teams = gameMode.GetTeamMaskFromFilter(sourceTeam, targetFilter.TeamFilter);
        // No character is the source, so the filter gets null: nobody is left out as oneself,
        // nobody is excused from being untargetable, and altitudes are measured from the aim.
        foreach (var character in GetCharactersInCatchArea(level.LevelScene, aimResult, catchArea, includeOnTargetPriority))
            if (DoesTargetFulfilTargetFilter(null, aimResult.Altitude, teams, character, targetFilter)) matches.Add(character);
    }

    /// In the spell's order, and no more than it takes.
    public static void GetCharactersInCatchAreaForSpell(
        SpellDef spell, LevelGo? level, TeamId sourceTeam, TargetFilterDef? targetFilter, in AimResult aimResult, in CatchArea catchArea,
        bool includeOnTargetPriority, List<CharacterGo> matches, ICollection<CharacterGo>? exclusions = null)
    {
        // The order of the three calls matters. The first one clears and refills the list, so it
        // would undo the work of the others, and the cap comes last so that it cuts only what
        // TakeForSpell has left, in the order it has left it.
        GetCharactersInCatchArea(level, sourceTeam, targetFilter, aimResult, catchArea, includeOnTargetPriority, matches);
        TakeForSpell(spell, aimResult.Position, matches, exclusions);
        CapTargets(spell, matches);
    }

    /// In the aim's own area. An aimed character counts even when it is dead.
    public static CharacterWalk<InAimedArea> GetCharactersInCatchAreaForAim(
        CharacterGo source, in AimResult aimResult, AimFilterDef aimFilter, AimAssistDef aimAssistRule, bool includeOnTargetPriority,
        Query? validTargets = null) =>
        aimResult.CustomCatchArea.AreaShape == CatchArea.Shape.AimTarget
            ? new(aimResult.Character is { } aimed && (validTargets?.Contains(aimed) ?? true) ? aimed : null)
            : new(source.LevelScene.Registry, validTargets, includeOnTargetPriority, new InAimedArea(source, aimResult, aimFilter, aimAssistRule));

    /// <summary>
    /// Builds the walk directly, so an area of shape AimTarget goes through the containment test,
    /// which compares each candidate with the aimed character. Stops at the first one that passes
    /// the aim filter.
    /// </summary>
    public static bool HasAnyCharacterInRange(GameRegistry registry, CharacterGo source, in AimResult aimResult, in CatchArea catchArea, AimFilterDef aimFilter,
        bool includeOnTargetPriority)
    {
        foreach (var character in new CharacterWalk<InCatchArea>(registry, null, includeOnTargetPriority, new InCatchArea(aimResult, catchArea)))
            if (DoesTargetFulfilBinaryAimFilter(source, character, aimFilter)) return true;
        return false;
    }

    /// Only positions count here. The angle is the full opening in degrees.
    public static void GetAllCharactersInCone(ILevelScene scene, Vector2 center, Vector2 forward, float angle, float range, List<CharacterGo> matches,
        TeamId includeTeamMask)
    {
        matches.Clear();
        foreach (var character in scene.Registry.AllCharacters)
        {
            // This loop runs over the registry's plain list and not a walk, so it has to sort out
            // the gone, the inactive and the dead itself.
            if (!character.Exists() || !character.IsActive() || character.IsDead() || !IsTeamInMask(character.Team, includeTeamMask)) continue;

            var way = character.Position - center;
            // Squared lengths spare a square root. A character exactly at the range is out, one
            // exactly on the edge of the angle is in: an opening of 90 accepts up to 45 degrees to
            // either side of forward.
            if (way.SqrLength < range * range && Vector2.Angle(way.Normalized, forward.Normalized) <= angle / 2) matches.Add(character);
        }
    }

    /// <summary>
    /// Returns the first of the sorted candidates round the point, or null when there is none.
    /// </summary>
    public static CharacterGo? GetCharacterAtPoint(ILevelScene scene, Vector2 center, TeamId includeTeamMask, HitTest hitTest = HitTest.Shape)
    {
        const float FingerRadius = 30;
        // The static list saves an allocation per call. It is emptied before use because the
        // search fills it, and again afterwards so that it keeps no characters alive between
        // calls.
        _candidates.Clear();
        GetAllCharactersInAreaSorted(scene.Registry.QueryAllCharacters(true).Iterate(), center, FingerRadius, _candidates, 1, includeTeamMask, true,
            true, hitTest);
        var found = _candidates.Count > 0 ? _candidates[0] : null;
        _candidates.Clear();
        return found;
    }

    /// Adds to the matches.
    public static void GetAllCharactersInArea(
        ILevelScene scene, Vector2 center, float radius, int sourceAltitude, TeamId includeTeamMask, List<CharacterGo> matches,
        int minRelativeAltitude = int.MinValue, int maxRelativeAltitude = int.MaxValue, HitTest hitTest = HitTest.Shape)
    {
        // The altitude limits are relative to sourceAltitude, and their defaults leave both sides
        // open. With a source at 2 and limits of -1 and 1, the band runs from 1 to 3. Characters
        // of priority None are passed over, which the cone search does not do.
        foreach (var character in scene.Registry.AllCharacters)
            if (character.Exists() && character.IsActive() && !character.IsDead() && character.PriorityType != CharacterDef.PriorityType.None &&
                IsTeamInMask(character.Team, includeTeamMask) && IsInBand(character, sourceAltitude, minRelativeAltitude, maxRelativeAltitude) &&
                CharacterShape.Of(character, hitTest).IntersectsCircle(center, radius))
                matches.Add(character);
    }

    /// The nearest first.
    public static void GetTargetsSortedByDistance(
        CharacterGo source, AimFilterDef aimFilter, TargetFilterDef targetFilter, IEnumerable<CharacterGo> possibleTargets,
        ICharacterDistanceMeasurer? distanceMeasurer, List<CharacterGo> matches) =>
        SortAndFilter(
            possibleTargets,
            GetTargetingFilter<GetTargetsSortedByDistanceFilter>()
                .SetData(TeamMaskOf(source, targetFilter.TeamFilter), AltitudeOf(source), targetFilter, aimFilter),
            source, AimAssistDef.SortingType.Closest, false, -1, ref matches, distanceMeasurer);
}
