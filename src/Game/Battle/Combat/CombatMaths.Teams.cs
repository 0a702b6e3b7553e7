namespace Game.Battle;

public static partial class CombatMaths
{
    /// A cell of the battle's grid, in world units.
    public static readonly Vector2 GridSpaceTileSize = new(100, 140);

    /// Is every bit of `team` in the mask? None is in every mask.
    public static bool IsTeamInMask(TeamId team, TeamId mask) => (team & ~mask) == 0;
}
