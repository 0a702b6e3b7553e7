using Game.Battle.Definitions;

namespace Game.Battle;

public static partial class CombatMaths
{
    private static readonly Comparison<(float Distance, CharacterGo Character)> ByDistance = (a, b) => a.Distance.CompareTo(b.Distance);
    private static readonly List<(float Distance, CharacterGo Character)> _circleGroup = [];

    /// Who stands in the circle, living and active. Not resolved yet.
    public static Query GetAllCharactersInArea(ILevelScene scene, Vector2 center, float radius, TeamId includeTeamMask, int minAltitude, int maxAltitude) =>
        scene.Registry.QueryAllCharacters(true).Living().OnTeam(includeTeamMask)
            .AddSpatialFilter(new CircleFilter(center, radius)).BetweenAltitudes(minAltitude, maxAltitude);

    /// Whose shape the circle touches: those that should be picked first, and the nearest first among equals.
    public static void GetAllCharactersInAreaSorted(IEnumerable<CharacterGo?> validTargets, Vector2 center, float radius, List<CharacterGo> matches, int maxCount,
        TeamId includeTeamMask, bool includeOnTargetPriority, bool includeElevated, SizeComponent.HitTest hitTest)
    {
        for (var priority = CharacterDef.PriorityType.High; priority <= CharacterDef.PriorityType.OnTarget; priority++)
        {
            if (priority == CharacterDef.PriorityType.OnTarget && !includeOnTargetPriority) return;

            _circleGroup.Clear();
            foreach (var character in validTargets)
                if (character is not null && character.IsActiveAndNotDead() && character.PriorityType == priority && IsTeamInMask(character.Team, includeTeamMask)
                    && character.SizeComponent.Shape[hitTest].IntersectsCircle(center, radius))
                    _circleGroup.Add((Vector2.Distance(center, character.Position), character));

            _circleGroup.Sort(ByDistance);
            for (int i = 0; i < _circleGroup.Count && matches.Count < maxCount; i++) matches.Add(_circleGroup[i].Character);
        }
        _circleGroup.Clear();
    }

    public static void DebugDrawAreas(Vector2 center)
    {
        foreach (float diameter in AREAS.Values) DebugTools.DrawCircle(center, diameter / 2, Color.White);
    }

    public static void DebugDrawRanges(Vector2 center) { }
}
