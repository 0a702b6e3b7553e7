/*
 * Adds the characters in a circle to a list that the caller brings, without clearing it first. The
 * plain search goes by position and altitude and keeps the registry's order; the sorted one goes
 * by shape, priority and distance. The sorted one works in the shared _circleGroup, so it must not
 * be entered again while it runs.
 */
namespace Game.Battle;

public static partial class CombatMaths
{
    private static readonly Comparison<(float Distance, CharacterGo Character)> ByDistance = (a, b) => a.Distance.CompareTo(b.Distance);
    private static readonly List<(float Distance, CharacterGo Character)> _circleGroup = [];

    /// Whose place is in the circle, living and active. Their size doesn't count.
    public static void GetAllCharactersInArea(ILevelScene scene, Vector2 center, float radius, TeamId includeTeamMask, int minAltitude, int maxAltitude,
        List<CharacterGo> matches)
    {
        // Squares are compared, which saves a root. The edge is outside: at radius 3 and distance
        // 3, 9 < 9 fails.
        foreach (var character in scene.Registry.AllCharacters)
            if (character.IsActiveAndNotDead() && IsTeamInMask(character.Team, includeTeamMask)
                && MathTools.DistanceSq(center, character.Position) < radius * radius
                && character.Altitude.FundamentalIsBetweenAltitudes(minAltitude, maxAltitude))
                matches.Add(character);
    }

    /// Whose shape the circle touches: those that should be picked first, and the nearest first among equals.
    public static void GetAllCharactersInAreaSorted(IEnumerable<CharacterGo?> validTargets, Vector2 center, float radius, List<CharacterGo> matches,
        int maxCount, TeamId includeTeamMask, bool includeOnTargetPriority, bool includeElevated, SizeComponent.HitTest hitTest)
    {
        // Relies on the enum's order, from High up to OnTarget. Each priority is gathered and
        // sorted by itself, so a far character of an earlier priority still goes before a near one
        // of a later.
        for (var priority = CharacterDef.PriorityType.High; priority <= CharacterDef.PriorityType.OnTarget; priority++)
        {
            if (priority == CharacterDef.PriorityType.OnTarget && !includeOnTargetPriority) return;

            _circleGroup.Clear();
            foreach (var character in validTargets)
                if (character is not null && character.IsActiveAndNotDead() && character.PriorityType == priority
                    && IsTeamInMask(character.Team, includeTeamMask)
                    && character.SizeComponent.Shape[hitTest].IntersectsCircle(center, radius))
                    _circleGroup.Add((Vector2.Distance(center, character.Position), character));

            // The sort isn't stable, so characters at the same distance come in no fixed order.
            _circleGroup.Sort(ByDistance);
            // Entries already in the list count towards maxCount: with 2 in it and a limit of 5,
            // at most 3 are added.
            for (int i = 0; i < _circleGroup.Count && matches.Count < maxCount; i++) matches.Add(_circleGroup[i].Character);
        }
        _circleGroup.Clear();
    }
}
